/*
 * Shows the selected piece of equipment in detail, and decides what its two buttons do. SetItemId
 * copies the slot, paints icon, name and values, and then has Judge turn the slot's status into
 * one UnitEquipmentInfo with an alert text. That info is kept in infoStatus, which picks the main
 * button's text, whether it is enabled, its action and the notice shown when it is disabled. The
 * left button looks for the piece, or raises the limit of a unique one that is worn. The work
 * itself is left to the actions set by the owner.
 */
#include "outgame/unit/detail/PartsEquipmentDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/ItemUtil.h"
#include "data/UnitDefine.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/inventory/MasterUniqueEquipmentEnhanceData.h"
#include "network/ApiManager.h"
#include "outgame/equipment/PartsEquipmentStatusGrid.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/item/ItemRequests.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEquipmentDetail, equipmentContentsButton, statusGrid, selectEquipmentIcon, selectItemName, alertLabel,
       equipmentContentsLabel, getItemLabel, unknownInfoLabel, getItemButton, lockEnhanceObject, noticeIcon,
       overLimitNoticeIcon)

enum class PartsEquipmentDetail::UnitEquipmentInfo {
    // The values are used as indices into CONTENTS_BUTTONS, so a new one needs a row at the same
    // place there. ITEM_INFO_STRENGTH is 2 and takes the third row, which has no notice and so
    // enables the button.
    ITEM_INFO_NONE,
    ITEM_INFO_EQUIPMENT,
    ITEM_INFO_STRENGTH,
    ITEM_INFO_CRAFT_EQUIPMENT,
    ITEM_INFO_LV_SHORTAGE,
    // The button stays visible but is disabled: there isn't enough gold.
    ITEM_INFO_NO_BUTTON,
    // In spite of its name this stands for a worn piece that has no enhancement levels at all.
    ITEM_INFO_STRENGTH_LV_SHORTAGE,
    ITEM_INFO_STRENGTH_MAX,
    // Replaces what Judge has found for a worn piece as long as enhancing isn't released.
    ITEM_INFO_NOT_RELEASE_ENHANCE,
    ITEM_INFO_UNKNOWN_EQUIPMENT,
    ITEM_INFO_RANK_SHORTAGE
};

// What the button says by UnitEquipmentInfo, and why it does nothing. Without a notice it can be tapped.
static constexpr struct {
    eTextId text, notice;
} CONTENTS_BUTTONS[] = {
    {eTextId::BUTTON_TEXT_EQUIPMENT, eTextId::NOTICE_DONT_HAVE_EQUIPMENT},
    {eTextId::BUTTON_TEXT_EQUIPMENT, eTextId::NONE},
    {eTextId::BUTTON_TEXT_STRENGTH, eTextId::NONE},
    {eTextId::BUTTON_TEXT_EQUIPMENT, eTextId::NONE},
    {eTextId::BUTTON_TEXT_EQUIPMENT, eTextId::NOTICE_UNIT_LV_SHORTAGE},
    {eTextId::BUTTON_TEXT_EQUIPMENT, eTextId::ALERT_GOLD},
    {eTextId::BUTTON_TEXT_STRENGTH, eTextId::ALERT_TEXT_NO_STRENGHT},
    {eTextId::BUTTON_TEXT_STRENGTH, eTextId::NOTICE_EQUIPMENT_STRENGTH_MAX},
    {eTextId::BUTTON_TEXT_STRENGTH, eTextId::UNRELEASE_FUNCTION},
    {eTextId::BUTTON_TEXT_EQUIPMENT, eTextId::NOTICE_UNKNOWN_ITEM},
    {eTextId::BUTTON_TEXT_EQUIPMENT, eTextId::NOTICE_UNIQUE_EQUIP_RANK_SHORTAGE},
};

void PartsEquipmentDetail::Wake()
{
    FindManagers();
    equipmentContentsButton->onClick = {Bind(this, &PartsEquipmentDetail::onClickEquipmentContents)};
    // infoStatus is read at the tap, so the notice fits the piece shown then.
    equipmentContentsButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(NoticeOf(infoStatus)); })};
    getItemButton->onClick = {Bind(this, &PartsEquipmentDetail::onClickGetItem)};
    getItemButton->onDisabledClick = {Bind(this, &PartsEquipmentDetail::onDisableGetItem)};
}

static bool IsThereYet(int uniqueEquipId)
{
    auto equipment = ItemUtil::GetEquipmentData(uniqueEquipId);
    return equipment && equipment->IsEnableCraft();
}

void PartsEquipmentDetail::SetItemId(int newUnitId, int newSlotIndex, bool isUnique)
{
    unitId = newUnitId;
    slotIndex = newSlotIndex;
    IsUnique = isUnique;
    const UnitData& unit = UnitUtility::OwnUnit(unitId);
    const List<EquipSlot>& slots = isUnique ? unit.UniqueEquipSlot : unit.EquipSlot;
    // An ordinary slot only has to exist. A unique one must also have data and be craftable
    // already, or it is shown as unknown.
    bool isKnown = slotIndex < slots.Count() && (!isUnique || IsThereYet(slots[slotIndex].Id));
    slot = isKnown ? slots[slotIndex]
                   : EquipSlot{.Id = UnitDefine::UNKNOWN_EQUIPMENT_ID,
                               .Status = static_cast<int>(UnitDefine::UnitEquipmentStatus::UNKNOWN)};
    // slot is a copy, so this changes what is shown and not the unit's own data. The values below
    // are then those of level 1.
    if (isUnique && !slot.IsSlot)
        slot.EnhancementLevel = 1;   // as it will be

    ShowIcon();
    selectItemName->SetText(UnitUtility::GetEquipmentDataIncludedUnknownData(slot.Id)->Name);
    // The unit is passed on only for a unique piece that is known; otherwise it is 0.
    statusGrid->SetEquipItemStatus(slot.Id, slot.EnhancementLevel, 0, isUnique && isKnown ? unitId : 0);
    // Comes last, since it judges the slot as it has been set above.
    setInfoStatusAndUI();
}

void PartsEquipmentDetail::ShowIcon()
{
    ItemIcon& icon = *selectEquipmentIcon;
    icon.SetId(slot.Id, eInventoryType::Equip);
    // How many the player has is shown only for an ordinary piece that isn't worn yet.
    icon.SetMode(slot.IsSlot || IsUnique ? ItemIcon::Mode::NONE : ItemIcon::Mode::ONLY_POSSESSION_NUMBER);
    icon.SetPossessionNum(UserData::Instance()->SearchPossession(eInventoryType::Equip, slot.Id));
    // The icon is used again for each selected slot, so stars from the one before have to go.
    // Ordinary worn pieces get theirs back below.
    icon.SetNoStar();
    if (slot.Id == UnitDefine::UNKNOWN_EQUIPMENT_ID) {
        if (IsUnique)
            icon.SetLockUnique();
    } else if (slot.IsSlot && IsUnique)
        icon.SetLevel(slot.EnhancementLevel);
    else if (slot.IsSlot)
        icon.SetStar(slot.EnhancementLevel, UnitUtility::EnhanceLevelMax(slot.Id));
}

// Nothing to say when anybody can wear it.
std::string PartsEquipmentDetail::FromLevel() const
{
    int level = UnitUtility::GetEquipmentDataIncludedUnknownData(slot.Id)->RequireLevel;
    // An ordinary piece names its level even if that is 1; a unique one is silent up to 1.
    return IsUnique && level <= 1 ? "" : ConstText::Format(eTextId::ALERT_TEXT_EQUIPMENT_LV, level);
}

std::string PartsEquipmentDetail::FromRank() const
{
    return ConstText::Format(eTextId::NOTICE_UNIQUE_EQUIP_RANK_SHORTAGE, UnitUtility::UniqueEquipRank());
}

PartsEquipmentDetail::Finding PartsEquipmentDetail::Judge() const
{
    using enum UnitDefine::UnitEquipmentStatus;
    using enum UnitEquipmentInfo;
    auto status = UnitDefine::UnitEquipmentStatus(slot.Status);
    bool isHeld = UserData::Instance()->SearchPossession(eInventoryType::Equip, slot.Id) > 0;
    // Checked before the status, because the missing rank is to be named instead of missing
    // materials. If 7 were needed, a unit of rank 6 would get this warning, but not if the player
    // already holds the piece.
    if (IsUnique && status != EQUIPPED && status != UNKNOWN && !isHeld &&
        UnitUtility::OwnUnit(unitId).PromotionLevel < UnitUtility::UniqueEquipRank())
        return {ITEM_INFO_RANK_SHORTAGE, FromRank(), true};
    switch (status) {
    case EQUIPPED:
        return IsUnique ? JudgeUniqueWorn() : JudgeWorn();
    case CAN_EQUIP:
        return {ITEM_INFO_EQUIPMENT, FromLevel()};
    case CAN_CRAFT:
    case CAN_EQUIP_LV_SHORTAGE:
    case CAN_CRAFT_LV_SHORTAGE:
        // Gold goes before level: a player who lacks both reads about the gold, and the button is
        // disabled.
        if (UserData::Instance()->TotalGold() < UnitUtility::CalcNeededCraftCost(slot.Id))
            return {ITEM_INFO_NO_BUTTON, ConstText::Name(eTextId::ALERT_GOLD), true};
        // With a level shortage the text becomes a warning, but the info is the same as for
        // CAN_CRAFT, so the button can still be tapped.
        return {ITEM_INFO_CRAFT_EQUIPMENT, FromLevel(), status != CAN_CRAFT};
    case LV_SHORTAGE:
        return {ITEM_INFO_LV_SHORTAGE, FromLevel(), true};
    case NO_POSSESION:
        return {ITEM_INFO_NONE, ConstText::Name(eTextId::EQUIPMENT_CRAFT_MATERIAL_SHORTAGE), true};
    case NO_POSSESION_CANNOT_CRAFT:
        // Unlike the case above there is no alert, as the piece can't be crafted. The disabled
        // button is the same.
        return {ITEM_INFO_NONE};
    default:
        return {ITEM_INFO_UNKNOWN_EQUIPMENT};
    }
}

PartsEquipmentDetail::Finding PartsEquipmentDetail::JudgeWorn() const
{
    using enum UnitEquipmentInfo;
    int highest = UnitUtility::EnhanceLevelMax(slot.Id);
    // A highest level of 0 must be caught first, or the comparison below would call the piece
    // fully enhanced.
    if (highest == 0)
        return {ITEM_INFO_STRENGTH_LV_SHORTAGE, ConstText::Name(eTextId::ALERT_TEXT_NO_STRENGHT)};
    if (slot.EnhancementLevel >= highest)
        return {ITEM_INFO_STRENGTH_MAX, ConstText::Name(eTextId::ALERT_TEXT_STRENGTH_MAX)};
    return {ITEM_INFO_STRENGTH, FromLevel()};
}

PartsEquipmentDetail::Finding PartsEquipmentDetail::JudgeUniqueWorn() const
{
    using enum UnitEquipmentInfo;
    // The limit depends on the slot and on the piece's rank. Reaching it isn't enough for the
    // maximum: IsEquipEnhanceSlot must also say that nothing more can be done.
    int limit = masterDataMgr->masterUniqueEquipmentEnhanceData->LimitLevel(slotIndex, slot.Rank);
    if (slot.EnhancementLevel >= limit && !UserData::Instance()->IsEquipEnhanceSlot(unitId, slotIndex, true))
        return {ITEM_INFO_STRENGTH_MAX, ConstText::Name(eTextId::ALERT_TEXT_UNIQUE_STRENGTH_MAX)};
    return {ITEM_INFO_STRENGTH};
}

void PartsEquipmentDetail::setInfoStatusAndUI()
{
    using enum UnitEquipmentInfo;
    Finding found = Judge();
    // Only the info is replaced. The alert below still comes from Judge, so a worn piece keeps its
    // own text beside the lock.
    infoStatus = slot.IsSlot && !UserUtil::CheckReleaseContents(eSystemId::UNIT_EQUIP_ENHANCE)
                     ? ITEM_INFO_NOT_RELEASE_ENHANCE
                     : found.info;
    setAlert(found.alert, found.isWarning);
    // Needs infoStatus, so it can't move above the assignment.
    updateLeftButton();

    auto [text, notice] = CONTENTS_BUTTONS[static_cast<int>(infoStatus)];
    equipmentContentsLabel->SetText(text);
    equipmentContentsButton->SetEnabled(notice == eTextId::NONE);
    lockEnhanceObject->SetActive(infoStatus == ITEM_INFO_NOT_RELEASE_ENHANCE);
    // Emptied for every other info, or the text would remain from the slot selected before.
    unknownInfoLabel->SetText(infoStatus == ITEM_INFO_UNKNOWN_EQUIPMENT ? NoticeOf(infoStatus) : "");
    noticeIcon->SetActive(infoStatus == ITEM_INFO_STRENGTH ||
                          (IsUnique && UserData::Instance()->IsSelecSlotUniqueEquip(unitId, slotIndex)));
}

// What the player has made and not yet put on isn't made again.
void PartsEquipmentDetail::updateLeftButton()
{
    using enum UnitEquipmentInfo;
    using enum UnitDefine::UniqueEquipOverLimitStatus;
    bool canRise = IsUnique && slot.IsSlot;
    // For anything but a worn unique piece the limit counts as IMPOSSIBLE, so it neither disables
    // the button nor lights the notice.
    auto limit = canRise ? UserData::Instance()->IsOverLimitEnhanceSlot(unitId, slotIndex) : IMPOSSIBLE;
    getItemLabel->SetText(canRise ? eTextId::BTN_TEXT_OVER_LIMIT : eTextId::UNIT_FIND_MEMORIES);
    // An ordinary piece that can be put on may still be looked for; a unique one in that state may
    // not.
    getItemButton->SetEnabled(limit != MAX && infoStatus != ITEM_INFO_UNKNOWN_EQUIPMENT &&
                              infoStatus != ITEM_INFO_RANK_SHORTAGE &&
                              !(IsUnique && infoStatus == ITEM_INFO_EQUIPMENT));
    overLimitNoticeIcon->SetActive(limit == POSSIBLE);
}

void PartsEquipmentDetail::setAlert(const std::string& text, bool isWarning)
{
    alertLabel->ResetColor();
    // The warning colour is written into the text itself, so the label's own colour is reset first
    // and stays the same for both kinds.
    alertLabel->SetText(isWarning ? ColorUtil::EnchantCode(eColorGradation::Alert, text) : text);
}

void PartsEquipmentDetail::onClickEquipmentContents()
{
    using enum UnitEquipmentInfo;
    // These three are the infos without a notice in CONTENTS_BUTTONS. For the others the button is
    // disabled and the tap goes to onDisabledClick.
    if (infoStatus == ITEM_INFO_EQUIPMENT)
        actions.requestEquipment();
    else if (infoStatus == ITEM_INFO_CRAFT_EQUIPMENT)
        actions.requestCraftEquipment();
    else if (infoStatus == ITEM_INFO_STRENGTH)
        actions.enhance();
}

std::string PartsEquipmentDetail::NoticeOf(UnitEquipmentInfo info) const
{
    using enum UnitEquipmentInfo;
    // The table can't serve these cases: this text needs the rank filled in, the next comes from
    // the release conditions, and an unknown unique piece has words of its own.
    if (info == ITEM_INFO_RANK_SHORTAGE)
        return FromRank();
    if (info == ITEM_INFO_NOT_RELEASE_ENHANCE)
        return UserUtil::GetUnreleaseContentsText(eSystemId::UNIT_EQUIP_ENHANCE);
    if (info == ITEM_INFO_UNKNOWN_EQUIPMENT && IsUnique)
        return ConstText::Name(eTextId::NOTICE_UNKNOWN_UNIQUE_EQUIPMENT);
    return ConstText::Name(CONTENTS_BUTTONS[static_cast<int>(info)].notice);
}

// The clan only gives what he has had before: that is asked once.
void PartsEquipmentDetail::onClickGetItem()
{
    auto temp = TempData::Instance();
    // Unit and slot are noted before any of the ways below is taken, whichever it is.
    temp->SelectedUnitId = unitId;
    temp->SelectedSlotId = slotIndex;
    if (IsUnique && slot.IsSlot)
        return actions.overLimit();
    if (temp->IsItemEquipDataListReceived)
        return actions.getItem();
    apiMgr->AddPictureBookPostParam({.mode = PictureBookPostParam::MODE_EQUIP_ONLY});
    apiMgr->Exec(Bind(this, [this] {
        // Set only when the answer has come. After a failed request the next tap asks again, and
        // the search doesn't open without the list.
        TempData::Instance()->IsItemEquipDataListReceived = true;
        actions.getItem();
    }));
}

void PartsEquipmentDetail::onDisableGetItem()
{
    // A worn piece comes first: its button is disabled because the limit is at MAX. Next is a
    // unique piece that is held but not worn, and the rest get the same notice as the main button.
    viewMgr->OpenNoticeWindow(slot.IsSlot ? ConstText::Name(eTextId::UNIQUE_EQUIP_RANKUP_MAX_NOTIFICATION)
                              : infoStatus == UnitEquipmentInfo::ITEM_INFO_EQUIPMENT
                                  ? ConstText::Name(eTextId::NOTICE_HAVE_UNIQUE_EQUIPMENT)
                                  : NoticeOf(infoStatus));
}
