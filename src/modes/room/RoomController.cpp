/*
 * Runs the player's own room on top of the shared controller: it fills the table of states,
 * connects the item buttons, and turns taps and long presses into a chosen or a carried item.
 * Touches pass through a fixed row of checks, in which collecting something comes before choosing.
 * The chosen item is kept as SelectItemIndex, and the other methods look it up through
 * SelectItem(), so the index must be set before they are called. On leaving, changed floors are
 * gathered in UnsentFloors and sent together.
 */
#include "modes/room/RoomController.h"

#include "data/master/room/MasterRoomEffect.h"
#include "data/master/room/MasterRoomItem.h"
#include "modes/room/RoomEffectManager.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomScaling.h"
#include "modes/room/RoomTouchManager.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/character/RoomJointManager.h"
#include "modes/room/character/RoomStateGameChara.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomGridManager.h"
#include "modes/room/data/RoomRequests.h"
#include "modes/room/gift/RoomStateGameGift.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/layout/RoomStateGameMysetConfirmOwn.h"
#include "modes/room/state/RoomStateGameIdle.h"
#include "modes/room/state/RoomStateGameItem.h"
#include "modes/room/state/RoomStateGameNewItem.h"
#include "modes/room/ui/RoomItemButtonManager.h"
#include "modes/room/ui/RoomUIManager.h"
#include "network/ApiManager.h"
#include "sound/SoundManager.h"
#include "ui/widget/TouchManager.h"

// The base holds the one controller of whichever room is open. The cast yields null if that is of
// another class, so callers that can run in any room must check the result.
Ref<RoomController> RoomController::Instance()
{
    return dynamic_cast<RoomController*>(RoomControllerBaseSingleton::Instance().Get());
}

// Fills the table from which updateState takes its objects. A state in which the controller itself
// has nothing to do gets RoomStateGameEmpty, since the object is used there without a check for
// null.
void RoomController::EntryStateExec()
{
    EntryState(eState::Wait, std::make_unique<RoomStateGameEmpty>(*this));
    EntryState(eState::Starting, std::make_unique<RoomStateGameStartingOwn>(*this));
    EntryState(eState::Usually, std::make_unique<RoomStateGameUsually>(*this));
    EntryState(eState::SelectItemFromArea, std::make_unique<RoomStateGameSelectItemFromArea>(*this));
    EntryState(eState::SelectItemEnableMoveFromArea,
               std::make_unique<RoomStateGameSelectItemEnableMoveFromAreaOwn>(*this));
    EntryState(eState::SelectItemEnableMoveFromWarehouse,
               std::make_unique<RoomStateGameSelectItemEnableMoveFromWarehouseOwn>(*this));
    EntryState(eState::SelectItemEnableMoveFromShop,
               std::make_unique<RoomStateGameSelectItemEnableMoveFromShopOwn>(*this));
    // One class serves all three origins of a carried item. Each object is told the selection
    // state that belongs to its origin, so an item from the shop is paired with the shop's state
    // and not with that of the area.
    for (auto [grabbed, released] : {std::pair{eState::GrabItemMovingFromArea, eState::SelectItemEnableMoveFromArea},
                                     {eState::GrabItemMovingFromWarehouse, eState::SelectItemEnableMoveFromWarehouse},
                                     {eState::GrabItemMovingFromShop, eState::SelectItemEnableMoveFromShop}})
        EntryState(grabbed, std::make_unique<RoomStateGameGrabItemMovingFromAreaOwn>(*this, released));
    EntryState(eState::MysetConfirm, std::make_unique<RoomStateGameMysetConfirmOwn>(*this));
    EntryState(eState::GrabCharaMoving, std::make_unique<RoomStateGameGrabCharaMovingOwn>(*this));
    EntryState(eState::GiveGiftCharaSelect, std::make_unique<RoomStateGameGiveGiftCharaSelectOwn>(*this));
    EntryState(eState::GiveGiftRunConf, std::make_unique<RoomStateGameEmpty>(*this));
    EntryState(eState::GiveGiftRunWait, std::make_unique<RoomStateGameGiveGiftRunWaitOwn>(*this));
    EntryState(eState::GiveGiftAnimeWait, std::make_unique<RoomStateGameEmpty>(*this));
    EntryState(eState::FullDisp, std::make_unique<RoomStateGameFullDisp>(*this));
    EntryState(eState::End, std::make_unique<RoomStateGameEmpty>(*this));
    // This comes last because it looks up the entry and runs its Init at once.
    ChangeStateNow(eState::Starting);
}

void RoomController::StartApiExec(Action<> successCallback, Action<int> refusedCallback)
{
    apiMgr->AddRoomStartPostParam({});
    apiMgr->Exec(std::move(successCallback), std::move(refusedCallback));
}

// Runs at the end of the load routine, when the downloads are there and the last floor's resources
// are gone.
void RoomController::create()
{
    RoomItemButtonManager::Instance()->Create();
    RoomItemManager::Instance()->Create();
    RoomCharacterManager::Instance()->Create();
    RoomGridManager::Instance()->Create();
    RoomJointManager::Instance()->Create();
    auto effects = RoomEffectManager::Instance();
    effects->AddEffectData(RoomDefine::eEffectID::SetUp);
    for (int i = 0; i < 7; i++)
        effects->AddEffectData(RoomDefine::eEffectID::LevelUp);
    RoomUIManager::Instance()->Initialize(true, RoomAllDataManager::Instance()->FloorMax);
    // The buttons get their callbacks only after their manager has run its Create above.
    createCallback();
}

// Adds the buttons of the own room to those that the base connects. Each row names a method of the
// state's base class, so a press can mean something different in each state, without a choice
// being made here.
void RoomController::createCallback()
{
    RoomControllerBaseSingleton::createCallback();
    struct {
        eRoomItemButton button;
        Press press;
        bool isAlsoDisabled = false;   // then it says why
    } const BUTTONS[] = {
        {eRoomItemButton::LVUP,           &RoomStateGameBase::OnClickItemBtnLevelUp, true},
        {eRoomItemButton::RECEIPT,        &RoomStateGameBase::OnClickItemBtnReceipt, true},
        {eRoomItemButton::RECEIPTINVALID, &RoomStateGameBase::OnClickItemBtnReceipt, true},
        {eRoomItemButton::MOVE,           &RoomStateGameBase::OnClickItemBtnMove},
        {eRoomItemButton::REVERSE,        &RoomStateGameBase::OnClickItemBtnReverse},
        {eRoomItemButton::SET,            &RoomStateGameBase::OnClickItemBtnSet},
        {eRoomItemButton::CANCEL,         &RoomStateGameBase::OnClickItemBtnCancel},
        {eRoomItemButton::SETBUY,         &RoomStateGameBase::OnClickItemBtnBuySet},
        {eRoomItemButton::RECEIPTBUY,     &RoomStateGameBase::OnClickItemBtnBuyReceipt},
        {eRoomItemButton::LVUPCANCEL,     &RoomStateGameBase::OnClickItemBtnLvUpStop},
        {eRoomItemButton::JUKEBOX,        &RoomStateGameBase::OnClickItemBtnJukebox, true},
    };
    auto buttons = RoomItemButtonManager::Instance();
    buttons->SetCallbackFuncForGiftCancel(Bind(this, [this] { OnPress(&RoomStateGameBase::OnClickItemBtnCancel); }));
    for (const auto& row : BUTTONS) {
        // The pointer is copied into the callback, because the table is local and ends with this
        // method.
        Action<> press = Bind(this, [this, press = row.press] { OnPress(press); });
        buttons->SetCallbackFuncForButton(row.button, press);
        if (row.isAlsoDisabled)
            buttons->SetDisableCallbackFuncForButton(row.button, press);
    }
}

// A refused update doesn't hold the player back. It goes along with the next one.
void RoomController::FinishView(Action<> finishCallback)
{
    // The comparison relies on the order of eState: the selecting and grabbing states for the
    // warehouse and the shop must stay next to each other. An item that is still being carried
    // goes back first, so that the layout gathered below doesn't contain it.
    if (State() >= eState::SelectItemEnableMoveFromWarehouse && State() <= eState::GrabItemMovingFromShop)
        PutBackNewItem();
    ChangeState(eState::End);
    auto all = RoomAllDataManager::Instance();
    auto current = RoomCurrentDataManager::Instance();
    if (current->IsUpdateApiAny())
        all->KeepUnsentFloor(current->FloorID, current->IsUpdateApi(eRoomUpdateFlag::Theme));
    // With nothing to send, the view may close at once. The callback then runs before this method
    // returns.
    if (all->UnsentFloors.Count() == 0) {
        finishCallback();
        return;
    }
    // Each floor adds its own request, and the single Exec below sends them all.
    for (const auto& [floorId, hasNewBackground] : all->UnsentFloors)
        AddUpdateMineRoomApi(floorId, hasNewBackground);
    // The floors are forgotten only on success. Clearing them before the answer would lose the
    // changes when the server refuses.
    apiMgr->Exec(Bind(this, [all, finishCallback] {
                     all->UnsentFloors.Clear();
                     finishCallback();
                 }),
                 Bind(this, [finishCallback](int) { finishCallback(); }));
}

// Only adds the request, the caller has to run Exec. The layout is taken as it is at this moment.
// If the background hasn't changed, INVALID_VALUE goes in place of its serial id.
void RoomController::AddUpdateMineRoomApi(int floorId, bool hasNewBackground)
{
    auto all = RoomAllDataManager::Instance();
    apiMgr->AddRoomUpdatePostParam({
        .floorNumber = floorId,
        .layout = MakeShared<RoomFloorLayout>(all->GenerateRoomFloorLayout(floorId)),
        .backgroundTheme = hasNewBackground ? all->MyBgData->SerialID : RoomDefine::INVALID_VALUE,
    });
}

void RoomController::Choose(Ref<RoomItemBase> item)
{
    soundMgr->PlaySe(eSE::ROOM_SELECT_OBJECT);
    item->SelectOn();
    item->TouchExec();
}

// Answers true only if another item has been chosen and its buttons are open. The checks have side
// effects, so their order matters: an icon wins over a character, and a character over an item.
bool RoomController::TouchCheck()
{
    if (!touchCheckManager())
        return false;
    // In the other states a tap only drops the selection.
    if (State() != eState::Usually && State() != eState::SelectItemFromArea) {
        SelectItemOff(true);
        return false;
    }
    if (touchCheckIcon())
        return false;
    if (touchCheckChara()) {
        SelectItemOff(true);
        return false;
    }
    // This has already moved the selection to the touched item, or dropped it, so SelectItem()
    // below is the new one.
    if (!touchCheckItem())
        return false;
    // The tap was used up by collecting, so the item doesn't stay chosen.
    if (touchCheckObject(SelectItem())) {
        SelectItemOff(true);
        return false;
    }
    openItemButtonByAreaItemTouch();
    Choose(SelectItem());
    return true;
}

// Lifts what lies under the finger. A character goes before an item, and an item with something to
// collect gives that instead of being lifted.
bool RoomController::LongPressCheck()
{
    auto touch = RoomTouchManager::Instance();
    bool isIdle = State() == eState::Usually || State() == eState::SelectItemFromArea;
    if (!isIdle || !touchCheckManager() || !touchMgr->IsLongPress() || (!touch->IsSelectItem() && !touch->CharaIns()))
        return false;
    SelectItemOff(true);
    if (touch->CharaIns())
        return RoomStateGameGrabCharaMovingOwn::Grab(*this, touch->CharaIns());
    // The index has just been reset, so the item is looked up by the touch and not through
    // SelectItem().
    if (touchCheckObject(RoomItemManager::Instance()->GetRoomItem(touch->ItemIndex())))
        return true;
    // The change can't wait for the next Update, because the press of the move button below is
    // meant for this state.
    ChangeStateNow(eState::SelectItemFromArea);
    SelectItemIndex = touch->ItemIndex();
    SelectItemType = SelectItem()->ItemType();
    Choose(SelectItem());
    // Goes the same way as a tap on the move button, and then lets the finger that is still down
    // carry the item on.
    OnPress(&RoomStateGameBase::OnClickItemBtnMove);
    RoomStateGameSelectItemEnableMoveFromAreaOwn::Grab(*this);
    return true;
}

// The first case that fits wins. A running level-up hides all else, and a jukebox that has levels
// gets the level buttons. For example, a removable item at its highest level with a full warehouse
// gets MOVE_INFO_LVMAX_RECEIPTINVALID.
static eRoomItemButtonGroup GroupOf(const RoomItemBase& item, bool canRise, bool isFull)
{
    using enum eRoomItemButtonGroup;
    const RoomItemSetData& data = *item.WorkItemData();
    const Master::RoomItem& master = *data.MasterItem;
    if (item.IsNowLevelUp())
        return MOVE_INFO_LVUPCANCEL_LVUPSHORTEN;
    bool isRemovable = master.enableRemove;
    if (canRise)
        return !isRemovable ? MOVE_INFO_LVUP : isFull ? MOVE_INFO_LVUP_RECEIPTINVALID : MOVE_INFO_LVUP_RECEIPT;
    // Reached only when the item can't rise now, so having levels at all means showing the
    // maximum.
    if (master.EnableLevelUp())
        return !isRemovable ? MOVE_INFO_LVMAX : isFull ? MOVE_INFO_LVMAX_RECEIPTINVALID : MOVE_INFO_LVMAX_RECEIPT;
    if (data.MasterEffect1 && data.MasterEffect1->jukebox)
        return !isRemovable ? MOVE_INFO_JUKEBOX
               : isFull     ? MOVE_INFO_RECEIPTINVALID_JUKEBOX
                            : MOVE_INFO_RECEIPT_JUKEBOX;
    return !isRemovable ? MOVE_INFO : isFull ? MOVE_INFO_RECEIPTINVALID : MOVE_INFO_RECEIPT;
}

void RoomController::openItemButtonByAreaItemTouch()
{
    auto all = RoomAllDataManager::Instance();
    Ref<RoomItemBase> item = SelectItem();
    auto buttons = RoomItemButtonManager::Instance();
    // The warehouse counts as full when the total equals the limit: 300 of 300 is full, 299 is
    // not.
    buttons->SetButtonGroup(GroupOf(*item, canItemLevelUp(*item->WorkItemData()),
                                    all->CountWarehouseAllItemTotal() >= all->StoreHouseItemMax()));
    // Only one item can be levelled at a time, so a level-up anywhere turns this button off for
    // the others.
    buttons->SetRoomItemButtonValid(eRoomItemButton::LVUP, !all->SearchNowLvUpItem());
    buttons->SetRoomItemButtonValid(eRoomItemButton::LVUPMAX, false);
    // Turned off, it still answers a tap, through the callback for disabled buttons set in
    // createCallback.
    buttons->SetRoomItemButtonValid(eRoomItemButton::RECEIPTINVALID, false);
    buttons->SetItemParam(item->ItemID(), item->Level(), SelectItemIndex);
    buttons->OpenRoomItemButton(false);
}

// One check decides both the colour and the buttons, so they can't disagree. Both buttons are set,
// whichever of them is on show.
void RoomController::UpdateSetButton()
{
    bool isValid = SelectItem()->IsMovePos(TouchPos, SelectItemDirType);
    setObjectColor(isValid);
    for (eRoomItemButton set : {eRoomItemButton::SET, eRoomItemButton::SETBUY})
        RoomItemButtonManager::Instance()->SetRoomItemButtonValid(set, isValid);
}

void RoomController::ItemBtnReverse()
{
    using enum RoomDefine::DirType;
    Ref<RoomItemBase> item = SelectItem();
    SelectItemDirType = SelectItemDirType == Right ? Left : Right;
    // The place depends on the direction as well as on the size, so it is worked out again with
    // the new direction before the item moves.
    TouchPos = RoomUtil::TouchXYToFloorPos(TouchPos, SelectItemDirType, item->Width(), item->Height());
    item->SetMovePos(TouchPos);
    item->MoveDirType(SelectItemDirType);
    // An item that fitted before may not fit once it is turned.
    UpdateSetButton();
}
