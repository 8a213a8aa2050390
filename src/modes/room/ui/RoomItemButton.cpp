/*
 * Slides a panel with two text lines and a row of buttons in and out, and fills it for the item at
 * hand. SetButtonDataList gives each kind a slot and takes its look from BUTTON_INFO and its
 * actions from two dictionaries. SetValid and SetLabel then find the button by its kind, so they
 * come after the list. While the panel is active, Update keeps the rest time behind the lower line
 * current.
 */
#include "modes/room/ui/RoomItemButton.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UISprite.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/item/RoomItemFloorProductItem.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/ui/RoomUIManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(RoomItemButton::ItemButton, button, icon, text)
FIELDS(RoomItemButton, buttons, buttonUIGrid, uiLabelTop, uiLabelBottom)

using eButtonSE = CustomUIButton::eButtonSE;

static constexpr Vector3 OUTSIDE{0, -100, 0};

struct ButtonInfo {
    eRoomItemButton kind;
    const char* imageName;
    eTextId text;
    eButtonSE sound = eButtonSE::OK;
};

// Looked up by the number of the kind, so the rows must stand in the order of eRoomItemButton. A
// new kind needs its row at the same place, or the later buttons show the wrong picture and text.
static constexpr ButtonInfo BUTTON_INFO[] = {
    {eRoomItemButton::INFO,           "room_btnicon_info",       eTextId::ROOM_INFO},
    {eRoomItemButton::LVUP,           "room_btnicon_lvup",       eTextId::ROOM_LVUP},
    {eRoomItemButton::RECEIPT,        "room_btnicon_house",      eTextId::ROOM_RECEIPT},
    {eRoomItemButton::MOVE,           "room_btnicon_move",       eTextId::ROOM_MOVE},
    {eRoomItemButton::REVERSE,        "room_btnicon_reverse",    eTextId::ROOM_REVERSE},
    {eRoomItemButton::LVUPCANCEL,     "room_btnicon_lvupcancel", eTextId::ROOM_STOP},
    {eRoomItemButton::SET,            "room_btnicon_put",        eTextId::SET_LABEL,  eButtonSE::ROOM_ITEM_SET},
    {eRoomItemButton::CANCEL,         "room_btnicon_cancel",     eTextId::CANCEL,     eButtonSE::CANCEL},
    {eRoomItemButton::RECEIPTBUY,     "room_btnicon_house",      eTextId::RECEIPT_BUY},
    {eRoomItemButton::SETBUY,         "room_btnicon_put",        eTextId::SET_BUY},
    {eRoomItemButton::LVUPSHORTEN,    "room_btnicon_lvupshort",  eTextId::ROOM_COMPELETE_IMMIDIATE},
    {eRoomItemButton::LVUPMAX,        "room_btnicon_lvup",       eTextId::ROOM_LV_MAX},
    {eRoomItemButton::SETINVALID,     "room_btnicon_put",        eTextId::ROOM_DISABLE_SET},
    {eRoomItemButton::RECEIPTINVALID, "room_btnicon_house",      eTextId::ROOM_DISABLE_RECEIPT},
    {eRoomItemButton::JUKEBOX,        "room_btnicon_jukebox",    eTextId::BGM},
};

void RoomItemButton::Wake()
{
    FindManagers();
    slidePosition.emplace(sceneObject, OUTSIDE, sceneObject->LocalPosition());
}

// No touch comes between while it moves.
void RoomItemButton::Open()
{
    SetActive(true);
    activeFlag = true;
    blockLayerMgr->SetBlockCommon(true);
    // The panel is tested before use, so the block is lifted even if the panel is gone when the
    // slide ends.
    slidePosition->SlideIn(Bind(blockLayerMgr, [layer = blockLayerMgr, panel = Ref<RoomItemButton>(this)] {
        layer->SetBlockCommon(false);
        if (panel)
            panel->finishOpenFlag = true;
    }));
    if (RoomUIManager::Instance()->GetRightObjectIsShow())
        RoomUIManager::Instance()->UpdateUIType(eRoomUIType::HIDE);
    buttonUIGrid->Reposition();
}

void RoomItemButton::Close()
{
    activeFlag = finishOpenFlag = false;
    blockLayerMgr->SetBlockCommon(true);
    slidePosition->SlideOut(Bind(blockLayerMgr, [layer = blockLayerMgr, panel = Ref<RoomItemButton>(this)] {
        layer->SetBlockCommon(false);
        // The flag is read when the slide ends, not when it starts: a panel that was opened again
        // meanwhile stays active.
        if (panel)
            panel->SetActive(panel->activeFlag);
    }));
}

// Also drops the item whose time was shown. ShowRestTimeOf must therefore come after this, and it
// relies on the effect text kept here.
void RoomItemButton::SetTexts(const std::string& top, const std::string& bottom)
{
    uiLabelTop->SetActive(!top.empty());
    uiLabelTop->SetText(top);
    uiLabelBottom->SetActive(!bottom.empty());
    uiLabelBottom->SetText(bottom);
    effectName = bottom;
    roomItem = nullptr;
    deliveryTime = 0;
}

void RoomItemButton::ShowRestTimeOf(int itemIndex)
{
    // An item of another type gives null from the cast, and Update then counts its time as 0.
    roomItem = dynamic_cast<RoomItemFloorProductItem*>(RoomItemManager::Instance()->GetRoomItem(itemIndex).Get());
    deliveryTime = 0;
}

void RoomItemButton::Update()
{
    int seconds = roomItem && !roomItem->IsNowLevelUp() ? roomItem->ReceiptTime() : 0;
    // The label is written only when the number changes: going from 0 to 90 adds the time, another
    // 90 does nothing, 89 writes it anew, and 0 leaves the effect alone.
    if (std::exchange(deliveryTime, seconds) != seconds)
        uiLabelBottom->SetText(effectName + (seconds > 0 ? ConstText::Format(eTextId::ROOM_REST_TIME,
                                                                              RoomUtil::ParseTime(seconds))
                                                         : ""));
}

void RoomItemButton::SetButtonDataList(const List<eRoomItemButton>& kinds)
{
    buttonTypeDict.Clear();
    // With three kinds, slots 0 to 2 are filled and the cells of the others are hidden; kinds
    // beyond the last slot are left out.
    for (int i = 0; i < buttons.Count(); i++) {
        buttons[i].button->sceneObject->Parent()->SetActive(i < kinds.Count());   // its cell
        if (i < kinds.Count())
            setButtonData(i, kinds[i]);
    }
    buttonUIGrid->Reposition();
}

void RoomItemButton::setButtonData(int slot, eRoomItemButton kind)
{
    const ButtonInfo& info = BUTTON_INFO[static_cast<int>(kind)];
    const ItemButton& shown = buttons[slot];
    shown.icon->SetSpriteName(info.imageName);
    shown.icon->MakePixelPerfect();
    shown.text->SetText(info.text);
    shown.button->ChangeEnabledSE(info.sound);
    // The actions are fetched here, so one that is registered later reaches the button only when
    // the list is set again.
    shown.button->onClick = {eventDelegateDatas.Get(kind, nullptr)};
    shown.button->onDisabledClick = {eventDisableDelegateDatas.Get(kind, nullptr)};
    buttonTypeDict.Set(kind, slot);
    // A slot may still be grey from its last use. Whoever wants it grey again says so after this.
    SetValid(kind, true);
}

void RoomItemButton::SetLabel(eRoomItemButton kind, eTextId text)
{
    buttons[buttonTypeDict[kind]].text->SetText(text);
}

void RoomItemButton::SetValid(eRoomItemButton kind, bool isValid)
{
    // A kind that isn't among the present buttons is passed over, so callers needn't know what is
    // shown.
    if (const int* slot = buttonTypeDict.TryGet(kind))
        buttons[*slot].button->SetEnabled(isValid);
}
