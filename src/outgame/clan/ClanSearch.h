// The clans that suit what the player looks for.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class ClanInfomationController;
class CustomUIButton;
class CustomUILabel;

class ClanSearch final : public Component, private ManagerReferences {
public:
    void Initialize(Action<> onSearched);   // searches the first time
    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void clanSearch(Action<> onSearched = nullptr);
    void updateSettingInformation();
    void initClanList();
    void onClickSearch();

    Ref<ClanInfomationController> infomationController;
    Ref<CustomUIButton> buttonClanSearch, buttonReload;
    Ref<SceneObject> nothingLabel;
    Ref<CustomUILabel> settingInfoLabel;   // what he looks for

    bool isInit = false;
};
