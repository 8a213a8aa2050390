// What furniture has made is collected by a tap on it or on its balloon, and what has risen comes to its new level. One
// thing rises at a time, in the whole house.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/MissionDefine.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomItemDetail.h"
#include "modes/room/RoomController.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomTouchManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomRequests.h"
#include "modes/room/item/RoomItemFloorProductItem.h"
#include "modes/room/item/RoomItemIconBase.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/ui/RoomDialogs.h"
#include "modes/room/ui/RoomItemButtonManager.h"
#include "network/ApiManager.h"
#include "outgame/mission/MissionData.h"
#include "player/UserData.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonRewardGetSingle.h"
#include "ui/download/DownloadManager.h"
#include "ui/screen/ViewManager.h"

// A tap on a balloon counts as a tap on its item, which is found through the index that the icon
// carries. The selection and its buttons go only if touchCheckObject has started something;
// otherwise they stay as they are.
bool RoomController::touchCheckIcon()
{
    Ref<RoomItemIconBase> icon = RoomTouchManager::Instance()->ItemIcon();
    if (!icon || !touchCheckObject(RoomItemManager::Instance()->GetRoomItem(icon->ItemIndex)))
        return false;
    SelectItemOff(true);
    RoomItemButtonManager::Instance()->CloseRoomItemButton(true);
    return true;
}

// True means that a request is on its way and the tap is used up. Collecting comes before
// finishing a level-up, so an item with both ready needs two taps.
bool RoomController::touchCheckObject(Ref<RoomItemBase> item)
{
    // The cast gives null for furniture that makes nothing, which then goes on to the level-up
    // test.
    auto maker = dynamic_cast<RoomItemFloorProductItem*>(item.Get());
    if (maker && maker->ProductNum() > 0)
        execProductItemReceiveSingleApi(item);
    else if (item->IsLevelUpPossible())
        execLevelUpEndApi(item);
    else
        return false;
    soundMgr->PlaySe(eSE::ROOM_SELECT_OBJECT);
    return true;
}

// All of it may have gone to the present box.
void RoomController::execProductItemReceiveSingleApi(Ref<RoomItemBase> item)
{
    // Shared by both callbacks, which run after this method has returned: the first stores the
    // answer, the second reads it.
    auto answer = MakeShared<RoomReceiveItemReceiveParam>();
    apiMgr->AddRoomReceiveItemPostParam(
        {{.serialId = item->SerialID()}},
        Bind(this, [answer](const RoomReceiveItemReceiveParam& collected) { *answer = collected; }));
    apiMgr->Exec(Bind(this, [this, item, answer] {
        soundMgr->PlaySe(eSE::SYS_RECIEVE_GIFT);
        item->ItemScal().StartScalAnimation();
        // The list must be tested before its first entry is read. One serial id was sent, and one
        // reward is shown.
        if (answer->RewardList.IsEmpty())
            viewMgr->OpenNoticeWindow(eTextId::ALERT_ITEM_MAX_OVER);
        else
            Dialogs::OpenRoomGetProductItemSingle(answer->RewardList[0], answer->AddPresentCount > 0);
    }));
}

void Dialogs::OpenRoomGetProductItemSingle(const InventoryInfo& itemData, bool isSendPresent)
{
    auto param = MakeShared<ParamDialogCommonRewardGetSingle>();
    param->SetTitle(eTextId::MISSION_REWARD_ACCEPT);
    param->HeaderTextID = eTextId::ROOM_EXEC_SINGLE_RECEIPT_PRODUCT_ITEM;
    param->RewardInfo = itemData;
    param->IsPlayIconEffect = true;
    // The same text that the caller shows as a notice when the reward list is empty; here it only
    // accompanies the reward.
    if (isSendPresent)
        param->SetAlert(eTextId::ALERT_ITEM_MAX_OVER);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_REWARD_ITEM_GET_SINGLE, param);
}

// The new level is shown only after the server has agreed. The item travels in the callback
// because touchCheckIcon clears the selection right after the request is sent.
void RoomController::execLevelUpEndApi(Ref<RoomItemBase> item)
{
    apiMgr->AddRoomLevelUpEndPostParam({{.serialId = item->SerialID()}});
    apiMgr->Exec(Bind(this, [this, item] { levelUpComplete(item); }));
}

// It looks different at its new level, so there is something to download first.
void RoomController::levelUpComplete(Ref<RoomItemBase> item)
{
    RoomResourceManager::Instance()->AddDownloadItemAsset(item->ItemID(), item->Level());
    // The new look is applied in the callback, after the download, so that its assets are there
    // when LevelUpExec runs.
    downloadMgr->ExecuteDownloadAssetBundle(Bind(item, [item] {
        item->UpdateConnect();
        item->LevelUpExec();
    }));
}

// Judges mission conditions only: any other trigger type counts as fulfilled here.
static bool IsMissionReceived(int triggerType, int missionId)
{
    if (triggerType != RoomDefine::BY_MISSION_ID)
        return true;
    const Shared<UserMissionInfo>* mission =
        UserData::Instance()->UsualMissionData->StationaryMissionData.TryGet(missionId);
    // A mission that the player does not have fails, and so does one that is finished but whose
    // reward has not been received.
    return mission && (*mission)->MissionStatus == static_cast<int>(eMissionStatusType::AlreadyReceive);
}

// With a maxLevel of 5, an item at level 4 may rise and one at level 5 may not. The detail is
// tested for null before its two conditions are read, and both conditions must hold.
bool RoomController::canItemLevelUp(const RoomItemSetData& item)
{
    auto detail = item.MasterDetail;
    return item.Level < item.MasterItem->maxLevel && detail &&
           IsMissionReceived(detail->levelUpType, detail->levelUpId) &&
           IsMissionReceived(detail->levelUpType2, detail->levelUpId2);
}

void RoomController::AskToLevelUp()
{
    // An item that has finished rising but has not been tapped still blocks the next one; only the
    // notice differs. So the player learns whether to collect or to wait.
    if (auto rising = RoomAllDataManager::Instance()->SearchNowLvUpItem()) {
        viewMgr->OpenNoticeWindow(rising->IsLevelUpProgressComplete() ? eTextId::ROOM_HAS_ALREADY_LVUP_COMPLETE
                                                                      : eTextId::ROOM_HAS_NOT_COMPLETE_LVUP_ITEM);
        return;
    }
    Dialogs::OpenRoomItemLvupConfirm(SelectItem()->ItemID(), SelectItem()->Level(),
                                     Bind(this, &RoomController::execLevelUpStartApi));
}

// What the player has moved before goes along: the server raises only what it knows to stand there.
void RoomController::execLevelUpStartApi()
{
    auto current = RoomCurrentDataManager::Instance();
    // Added before the level-up request and sent by the same Exec, so the layout precedes the
    // request that depends on it.
    if (current->IsUpdateApiAny())
        AddUpdateMineRoomApi(current->FloorID, current->IsUpdateApi(eRoomUpdateFlag::Theme));
    apiMgr->AddRoomLevelUpStartPostParam({.floorNumber = current->FloorID, .serialId = SelectItem()->SerialID()});
    // The marks are cleared only on success, unlike in SendLayout. After a refusal they are still
    // set, so the changes go along with a later update.
    apiMgr->Exec(Bind(this, [this, current] {
        current->ClearUpdateApiEnable();
        RoomItemButtonManager::Instance()->CloseRoomItemButton(true);
        // These two calls need the selected item, so they must come before SelectItemOff resets
        // the index.
        SelectItem()->StartSelectAnime();
        SelectItem()->UpdateConnect();
        SelectItemOff(true);
        ChangeStateUsually();
    }));
}

void RoomController::AskToStopLevelUp()
{
    Ref<RoomItemBase> item = SelectItem();
    auto detail = item->WorkItemData()->MasterDetail;
    // Without detail data, or with an item type of 0, no dialog opens and the buttons stay.
    if (!detail || detail->levelUpItemType1 == 0)
        return;
    RoomItemButtonManager::Instance()->CloseRoomItemButton(true);
    // The half is rounded down: 5 gives 2, and 1 gives 0.
    Dialogs::OpenRoomLvUpStop(*item->WorkItemData(), detail->levelUpItemNum1 / 2,
                              Bind(this, &RoomController::execLevelUpStopApi), Bind(this, [this, item] {
                                  // Runs when the player decides against stopping. The item may
                                  // have finished rising while the dialog was open; then the
                                  // selection is dropped. Otherwise the buttons closed above are
                                  // opened again.
                                  if (item->IsLevelUpPossible())
                                      itemSelectOffByLevelUpStop();
                                  else
                                      openItemButtonByAreaItemTouch();
                              }));
}

void RoomController::execLevelUpStopApi()
{
    auto presents = MakeShared<int>(0);
    // Taken before the request, so that the result dialog can set the old amount beside the new
    // one, for example 120 beside 150.
    int coins = UserData::Instance()->RoomCoin();
    // Copied now, because the selection is already gone when the result dialog asks for the name.
    std::string name = SelectItem()->WorkItemData()->MasterItem->name;
    apiMgr->AddRoomLevelUpStopPostParam(
        {{.serialId = SelectItem()->SerialID()}},
        Bind(this, [presents](const RoomLevelUpStopReceiveParam& answer) { *presents = answer.AddPresentCount; }));
    // Success and refusal both release the item and return to the usual state; only success shows
    // a result.
    apiMgr->Exec(Bind(this, [this, presents, coins, name] {
                     itemSelectOffByLevelUpStop();
                     Dialogs::OpenRoomLvUpStopResult(name, coins, UserData::Instance()->RoomCoin(), *presents > 0);
                 }),
                 Bind(this, [this](int) { itemSelectOffByLevelUpStop(); }));
}

// SelectItemOff returns the item it has released, or null. The state changes in either case, so
// the player is not left in a menu without an item.
void RoomController::itemSelectOffByLevelUpStop()
{
    if (Ref<RoomItemBase> item = SelectItemOff(true)) {
        item->StopSelectAnime();
        item->UpdateConnect();
    }
    ChangeStateUsually();
}
