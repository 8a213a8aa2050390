// One saved layout, or an empty place for one: the player names it, saves his floor there, forgets it, or tries it on.
#pragma once

#include "core/ManagerSingleton.h"
#include "modes/room/layout/RoomMysetUIData.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
class PartsDialogListingObject;
class PartsRoomMysetIcon;

class PartsRoomMysetPlate final : public CustomUIScrollContentObject, private ManagerReferences {
public:
    void SetData(Shared<RoomMysetUIData::Param> param);
    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void ShowData();
    void onClickClearBtn();
    void clearExec();
    void onClickRenameBtn();
    void renameExec(const std::string& name);
    void onClickSaveBtn();
    void saveExec(const Picture& capture);
    void onClickSetDecideBtn();

    Ref<PartsRoomMysetIcon> mysetIcon;
    Ref<CustomUILabel> setNameLabel;
    Ref<PartsDialogListingObject> setNum;
    Ref<CustomUIButton> clearBtn, renameBtn, writeBtn;
    Ref<CustomUILabel> writeBtnLabel;
    Ref<CustomUIButton> setDecideBtn;

    Shared<RoomMysetUIData::Param> mysetParam;
};
