/*
 * Prepares and opens one of two item panels, for a placed or chosen item, a saved layout or a
 * gift. Callers first gather the item, the button group and the grey buttons in buttonParam;
 * OpenRoomItemButton uses them up. Each opening goes through ChangePanel, which closes the open
 * panel and turns to the other, then fills that one, slides it in and fades the footer out.
 * CloseRoomItemButton brings the footer back.
 */
#include "modes/room/ui/RoomItemButtonManager.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/room/MasterRoomItem.h"
#include "modes/room/RoomEffectPackData.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/gift/RoomGiftInfomationSimple.h"
#include "modes/room/ui/RoomUIManager.h"
#include "ui/header/FooterController.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(RoomItemButtonManager, roomItemButton, roomGiftInfo)

static constexpr float FOOTER_FADE_TIME = 0.1f;

// The order within a list is the order of the slots on the panel, whatever the name of the group
// says. The table is static, so the returned reference stays good after the call.
const List<eRoomItemButton>& RoomItemButtonManager::ButtonsOf(eRoomItemButtonGroup group)
{
    using enum eRoomItemButton;
    using eGroup = eRoomItemButtonGroup;
    // clang-format off
    static const Dictionary<eRoomItemButtonGroup, List<eRoomItemButton>> GROUPS{
        {eGroup::MOVE_INFO,                            {MOVE, INFO}},
        {eGroup::MOVE_INFO_JUKEBOX,                    {MOVE, INFO, JUKEBOX}},
        {eGroup::MOVE_INFO_RECEIPT,                    {MOVE, INFO, RECEIPT}},
        {eGroup::MOVE_INFO_RECEIPT_JUKEBOX,            {MOVE, INFO, JUKEBOX, RECEIPT}},
        {eGroup::MOVE_INFO_RECEIPTINVALID,             {MOVE, INFO, RECEIPTINVALID}},
        {eGroup::MOVE_INFO_RECEIPTINVALID_JUKEBOX,     {MOVE, INFO, JUKEBOX, RECEIPTINVALID}},
        {eGroup::MOVE_INFO_LVUP_RECEIPT,               {MOVE, INFO, LVUP, RECEIPT}},
        {eGroup::MOVE_INFO_LVUP_RECEIPTINVALID,        {MOVE, INFO, LVUP, RECEIPTINVALID}},
        {eGroup::MOVE_INFO_LVUP,                       {MOVE, INFO, LVUP}},
        {eGroup::MOVE_INFO_LVUPCANCEL_LVUPSHORTEN,     {MOVE, INFO, LVUPCANCEL}},   // not the other one
        {eGroup::MOVE_INFO_LVMAX_RECEIPT,              {MOVE, INFO, LVUPMAX, RECEIPT}},
        {eGroup::MOVE_INFO_LVMAX,                      {MOVE, INFO, LVUPMAX}},
        {eGroup::MOVE_INFO_LVMAX_RECEIPTINVALID,       {MOVE, INFO, LVUPMAX, RECEIPTINVALID}},
        {eGroup::CANCEL_REVERSE_SET,                   {CANCEL, REVERSE, SET}},
        {eGroup::CANCEL_RECEIPTBUY_REVERSE_SETBUY,     {CANCEL, RECEIPTBUY, REVERSE, SETBUY}},
        {eGroup::CANCEL_RECEIPTINVALID_REVERSE_SETBUY, {CANCEL, RECEIPTINVALID, REVERSE, SETBUY}},
        {eGroup::CANCEL_RECEIPTBUY_REVERSE_SETINVALID, {CANCEL, RECEIPTBUY, REVERSE, SETINVALID}},
        {eGroup::CANCEL_RECEIPTBUY_SETBUY,             {CANCEL, RECEIPTBUY, SETBUY}},
        {eGroup::CANCEL_RECEIPTINVALID_SETBUY,         {CANCEL, RECEIPTINVALID, SETBUY}},
        {eGroup::CANCEL_RECEIPTBUY_SETBUYINVALID,      {CANCEL, RECEIPTBUY, SETINVALID}},
        {eGroup::CANCEL_SET,                           {CANCEL, SET}},
        {eGroup::INFO,                                 {INFO}},
        {eGroup::GIFTCANCEL,                           {}},
        {eGroup::MYSET_CANCEL_SET,                     {CANCEL, SET}},
    };
    // clang-format on
    return GROUPS[group];
}

// Forgets what was prepared for an opening and starts again with the first panel. Only panels that
// are open or on their way in are closed.
void RoomItemButtonManager::Create()
{
    buttonParam = {};
    nowUseIdx = 0;
    for (Ref<RoomItemButton> panel : roomItemButton)
        if (panel->ActiveFlag())
            panel->Close();
}

void RoomItemButtonManager::SetItemParam(int itemId, int itemLevel, int itemIndex)
{
    buttonParam.ItemId = itemId;
    buttonParam.ItemLevel = itemLevel;
    buttonParam.ItemIndex = itemIndex;
}

void RoomItemButtonManager::SetButtonGroup(eRoomItemButtonGroup group)
{
    buttonParam.ButtonGroupArray = ButtonsOf(group);
}

void RoomItemButtonManager::SetRoomItemButtonValid(eRoomItemButton kind, bool isEnable)
{
    // Kept for the next opening as well, since filling a panel makes all its buttons valid again.
    // The panel in use changes at once, if it has such a button.
    if (isEnable)
        buttonParam.Invalid.Remove(kind);
    else
        buttonParam.Invalid.Add(kind);
    roomItemButton[nowUseIdx]->SetValid(kind, isEnable);
}

void RoomItemButtonManager::SetCallbackFuncForButton(eRoomItemButton kind, Action<> callback)
{
    // Both panels get the action, because either may be the next to open. It reaches a button when
    // its panel is filled, so register it before opening.
    for (Ref<RoomItemButton> panel : roomItemButton)
        panel->SetCallbackFuncForButton(kind, callback);
}

void RoomItemButtonManager::SetDisableCallbackFuncForButton(eRoomItemButton kind, Action<> callback)
{
    for (Ref<RoomItemButton> panel : roomItemButton)
        panel->SetDisableCallbackFuncForButton(kind, callback);
}

// The other one of the two comes up when one is open.
void RoomItemButtonManager::ChangePanel()
{
    // The gift display hangs on whichever panel last showed it, so it is hidden first and can't
    // turn up among the buttons of an item.
    roomGiftInfo->SetActive(false);
    if (!IsActiveItemButton())
        return;
    roomItemButton[nowUseIdx]->Close();
    // Turns 0 into 1 and 1 into 0, which takes exactly two panels in the list. If none was open,
    // the index stays and the same panel is used again.
    nowUseIdx = 1 - nowUseIdx;
}

void RoomItemButtonManager::SetCallbackFuncForGiftCancel(Action<> callback)
{
    roomGiftInfo->BtnCancel()->onClick = {std::move(callback)};
}

void RoomItemButtonManager::OpenGiveGiftButton(int giftId)
{
    ChangePanel();
    RoomItemButton& panel = *roomItemButton[nowUseIdx];
    // The group is empty, so all button cells are hidden; the way to cancel is the gift display's
    // own button.
    panel.SetButtonDataList(ButtonsOf(eRoomItemButtonGroup::GIFTCANCEL));
    panel.SetTexts("", "");
    // As a child of the panel it slides in and out together with it.
    roomGiftInfo->sceneObject->SetParent(panel.sceneObject, false);
    roomGiftInfo->SetActive(true);
    panel.Open();
    roomGiftInfo->SetData(giftId);
    FooterController::Instance()->ForceFadeout(FOOTER_FADE_TIME);
}

void RoomItemButtonManager::OpenRoomItemButton(bool showRestItemNum)
{
    ChangePanel();
    updateRoomItemButton(showRestItemNum);
    roomItemButton[nowUseIdx]->Open();
    FooterController::Instance()->ForceFadeout(FOOTER_FADE_TIME);
}

void RoomItemButtonManager::OpenRoomMysetButton(const std::string& mysetName, const std::string& alert)
{
    ChangePanel();
    RoomItemButton& panel = *roomItemButton[nowUseIdx];
    panel.SetButtonDataList(ButtonsOf(eRoomItemButtonGroup::MYSET_CANCEL_SET));
    // Filling the slots gives SET its usual words, so the other ones must follow the list.
    panel.SetLabel(eRoomItemButton::SET, eTextId::ROOM_MYSET_KEEP_BTN);
    // Without an alert the name takes the lower line and the upper one is hidden. With an alert
    // the name moves up and the alert stands below.
    if (alert.empty())
        panel.SetTexts("", mysetName);
    else
        panel.SetTexts(mysetName, alert);
    panel.Open();
    FooterController::Instance()->ForceFadeout(FOOTER_FADE_TIME);
}

// One line is enough for what does nothing.
void RoomItemButtonManager::updateRoomItemButton(bool showRestItemNum)
{
    // Taken out and reset in one step, so group, item and grey buttons count for one opening only.
    // The next caller has to set them again, or gets a panel without buttons.
    ButtonParam param = std::exchange(buttonParam, {});
    RoomItemButton& panel = *roomItemButton[nowUseIdx];
    panel.SetButtonDataList(param.ButtonGroupArray);
    // Must come after the list, which has just made each button valid.
    for (eRoomItemButton kind : param.Invalid)
        panel.SetValid(kind, false);

    auto item = RoomUtil::GetRoomItemConsiderationChangeItem(param.ItemId);
    std::string name = item->name;
    if (showRestItemNum) {
        auto stored = RoomAllDataManager::Instance()->FetchWarehouseDataList(param.ItemId, param.ItemLevel);
        // The one in hand counts too: with 2 in the warehouse it says 3, and with no entry there
        // it says 1.
        name = ConstText::Format(eTextId::ROOM_ITEM_REST_VAL, name, (stored ? stored->Count() : 0) + 1);
    }
    std::string effect = RoomEffectPackData(param.ItemId, param.ItemLevel).GetEeffectText(false);
    if (effect.empty()) {
        panel.SetTexts("", name);
        // Leaves before the rest time is set up; SetTexts has already dropped the item of an
        // earlier opening.
        return;
    }
    if (item->EnableLevelUp())
        name += ConstText::Format(eTextId::LEVEL, param.ItemLevel);
    panel.SetTexts(name, effect);
    // Comes last, since SetTexts would clear the item again.
    panel.ShowRestTimeOf(param.ItemIndex);
}

void RoomItemButtonManager::CloseRoomItemButton(bool showRoomUI)
{
    for (Ref<RoomItemButton> panel : roomItemButton)
        if (panel->ActiveFlag())
            panel->Close();
    // Opening a panel hid the room's own controls. With false they stay as they are, and the
    // caller has to see to them.
    if (showRoomUI)
        RoomUIManager::Instance()->UpdateUIType(eRoomUIType::NORMAL);
    FooterController::Instance()->RestoreFadein();
}

bool RoomItemButtonManager::canCloseRoomItemButton() const
{
    // After a change of panels the one sliding out no longer counts as active, so the answer comes
    // from the one sliding in. With none open it is false.
    for (Ref<RoomItemButton> panel : roomItemButton)
        if (panel->ActiveFlag())
            return panel->FinishOpenFlag();
    return false;
}
