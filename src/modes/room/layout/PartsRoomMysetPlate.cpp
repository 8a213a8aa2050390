/*
 * Shows one slot and handles its buttons. Clearing, renaming and saving take the same path: a
 * button opens a dialog, the dialog's callback adds a request, and the callback given to Exec
 * changes the slot, redraws the plate and opens a result. Trying on sends nothing here and only
 * switches the state of the room. SetData must come before a button is pressed, as the handlers
 * read mysetParam without a check.
 */
#include "modes/room/layout/PartsRoomMysetPlate.h"

#include "core/text/TextId.h"
#include "modes/room/RoomController.h"
#include "modes/room/camera/RoomCapture.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomRequests.h"
#include "modes/room/layout/PartsRoomMysetIcon.h"
#include "modes/room/layout/RoomMysetDialogs.h"
#include "network/ApiManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogListingObject.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRoomMysetPlate, mysetIcon, setNameLabel, setNum, clearBtn, renameBtn, writeBtn, writeBtnLabel, setDecideBtn)

void PartsRoomMysetPlate::Wake()
{
    FindManagers();
    clearBtn->onClick = {Bind(this, &PartsRoomMysetPlate::onClickClearBtn)};
    renameBtn->onClick = {Bind(this, &PartsRoomMysetPlate::onClickRenameBtn)};
    writeBtn->onClick = {Bind(this, &PartsRoomMysetPlate::onClickSaveBtn)};
    setDecideBtn->onClick = {Bind(this, &PartsRoomMysetPlate::onClickSetDecideBtn)};
}

void PartsRoomMysetPlate::SetData(Shared<RoomMysetUIData::Param> param)
{
    mysetParam = param;
    ShowData();
}

void PartsRoomMysetPlate::ShowData()
{
    bool hasLayout = mysetParam->HasLayout();
    setNameLabel->SetText(mysetParam->ShownName());
    setNum->RightText()->SetTextNum(mysetParam->AreaSetCount());
    mysetIcon->SetIconByTexture(mysetParam->ThumbTexture.get());
    writeBtnLabel->SetText(hasLayout ? eTextId::ROOM_MYSET_REWRITE_BTN : eTextId::ROOM_MYSET_SAVE_BTN);
    // An empty slot can't be cleared or tried on, but it can still be named and written.
    clearBtn->SetEnabled(hasLayout);
    setDecideBtn->SetEnabled(hasLayout);
}

void PartsRoomMysetPlate::onClickClearBtn()
{
    Dialogs::OpenRoomMysetClearConfirm(*mysetParam, Bind(this, &PartsRoomMysetPlate::clearExec));
}

void PartsRoomMysetPlate::clearExec()
{
    apiMgr->AddRoomMysetDeletePostParam({.mysetIndex = mysetParam->MysetElement.mysetIndex});
    apiMgr->Exec(Bind(this, [this] {
        // The name isn't touched, so a slot that was renamed keeps its name when its layout goes.
        mysetParam->MysetElement.mysetLayout = nullptr;
        mysetParam->MysetElement.mysetUpdateTime.clear();
        // ShowData reads the thumbnail, so the picture has to go before the plate is redrawn.
        RoomAllDataManager::Instance()->MysetUIData->DeleteThumbTexture(mysetParam->MysetElement.mysetIndex);
        ShowData();
        Dialogs::OpenRoomMysetResult(eTextId::ROOM_MYSET_CLEAR, eTextId::ROOM_MYSET_CLEAR_EXEC,
                                     mysetParam->ShownName());
    }));
}

void PartsRoomMysetPlate::onClickRenameBtn()
{
    Dialogs::OpenRoomMysetRename(*mysetParam, Bind(this, &PartsRoomMysetPlate::renameExec));
}

void PartsRoomMysetPlate::renameExec(const std::string& name)
{
    apiMgr->AddRoomMysetRenamePostParam({.mysetIndex = mysetParam->MysetElement.mysetIndex, .newName = name});
    // The name is captured by value, since the reference may no longer be valid when the answer
    // comes.
    apiMgr->Exec(Bind(this, [this, name] {
        // Closing comes before the result is opened; the other way round, the result itself could
        // be the one that closes.
        dialogMgr->CloseOne();
        mysetParam->MysetElement.mysetName = name;
        ShowData();
        Dialogs::OpenRoomMysetResult(eTextId::ROOM_MYSET_RENAME, eTextId::ROOM_MYSET_RENAME_EXEC);
    }));
}

void PartsRoomMysetPlate::onClickSaveBtn()
{
    // Taken once, before the question, so the player is asked about the very picture that is
    // stored later.
    Picture capture = RoomCapture::Take(RoomDefine::ROOM_MYSET_ICON_WIDTH, RoomDefine::ROOM_MYSET_ICON_HEIGHT);
    Dialogs::OpenRoomMysetWriteConfirm(*mysetParam, capture, Bind(this, &PartsRoomMysetPlate::saveExec, capture));
}

void PartsRoomMysetPlate::saveExec(const Picture& capture)
{
    auto all = RoomAllDataManager::Instance();
    // The layout is built before the request and goes into the slot after it, so both hold the
    // same state even if the floor changes meanwhile.
    auto layout = MakeShared<RoomWholeLayoutForMyset>();
    layout->backgroundTheme = all->BgData->ItemID;
    layout->floorLayout = MakeShared<RoomFloorLayoutForMyset>(
        all->GenerateRoomFloorLayoutForMyset(RoomCurrentDataManager::Instance()->FloorID));
    // Two callbacks share this string: the one of the request writes the server's time into it,
    // and the one given to Exec reads it. The first must therefore run before the second.
    auto time = MakeShared<std::string>();
    apiMgr->AddRoomMysetSavePostParam(
        {.mysetIndex = mysetParam->MysetElement.mysetIndex,
         .backgroundTheme = layout->backgroundTheme,
         .floorLayout = layout->floorLayout},
        Bind(apiMgr, [time](const RoomMysetSaveReceiveParam& answer) { *time = answer.MysetUpdateTime; }));
    apiMgr->Exec(Bind(this, [=, this] {
        // Asked before the new layout is put in; afterwards each save would look like a rewrite.
        bool isRewrite = mysetParam->HasLayout();
        mysetParam->MysetElement.mysetLayout = layout;
        mysetParam->MysetElement.mysetUpdateTime = *time;
        // The picture is stored with the same time as the slot. A slot that is later read with
        // another time, say 11:00 instead of 10:00, doesn't use it.
        all->MysetUIData->SaveThumbTexture(mysetParam->MysetElement.mysetIndex, capture, *time);
        ShowData();
        Dialogs::OpenRoomMysetResult(isRewrite ? eTextId::ROOM_MYSET_REWRITE : eTextId::ROOM_MYSET_SAVE,
                                     isRewrite ? eTextId::ROOM_MYSET_REWRITE_EXEC : eTextId::ROOM_MYSET_SAVE_EXEC,
                                     mysetParam->ShownName());
    }));
}

// The room shows it as soon as its pictures are there.
void PartsRoomMysetPlate::onClickSetDecideBtn()
{
    // Noted before the state changes, so that whatever the new state runs on entry already finds
    // the number.
    RoomAllDataManager::Instance()->MysetUIData->TriedOn = mysetParam->MysetElement.mysetIndex;
    RoomController::Instance()->ChangeState(RoomController::eState::MysetConfirm);
}
