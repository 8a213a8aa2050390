// The clans that have invited the player, and whether they may.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class ClanInfomationController;
class CustomUIButton;
class CustomUILabel;

class ClanInvites final : public Component, private ManagerReferences {
public:
    void Initialize(Action<> onUpdated);   // loads the list the first time
    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void CreateInviteClanList();
    void ShowSetting();

    Ref<ClanInfomationController> infomationController;
    Ref<CustomUIButton> inviteSettingButton, reloadButton;
    Ref<SceneObject> nothingLabel;
    Ref<CustomUILabel> settingInfoInviteLabel;

    Action<> onUpdateList;
    bool isInit = false;
};
