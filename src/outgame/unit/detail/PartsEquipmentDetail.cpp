#include "outgame/unit/detail/PartsEquipmentDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/UnitData.h"
#include "data/UnitDefine.h"
#include "data/eSystemId.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "outgame/equipment/PartsEquipmentStatusGrid.h"
#include "outgame/item/ItemIcon.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/UnitEquipment.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEquipmentDetail, equipmentContentsButton, selectEquipmentIcon, selectItemName, alertLabel,
       equipmentContentsLabel, statusGrid, getItemButton, lockEnhanceObject)

enum class PartsEquipmentDetail::UnitEquipmentInfo {
    ITEM_INFO_NONE,
    ITEM_INFO_EQUIPMENT,
    ITEM_INFO_CRAFT_EQUIPMENT,
    ITEM_INFO_LV_SHORTAGE,
    ITEM_INFO_NO_BUTTON,
    ITEM_INFO_STRENGTH,
    ITEM_INFO_STRENGTH_LV_SHORTAGE,
    ITEM_INFO_STRENGTH_MAX,
    ITEM_INFO_NOT_RELEASE_ENHANCE,
    ITEM_INFO_UNKNOWN_EQUIPMENT
};

// What the button says by UnitEquipmentInfo, and why it does nothing
static constexpr struct {
    eTextId text, notice;
} CONTENTS_BUTTONS[] = {
    {eTextId::BUTTON_TEXT_EQUIPMENT, eTextId::NOTICE_DONT_HAVE_EQUIPMENT},
    {eTextId::BUTTON_TEXT_EQUIPMENT, eTextId::NONE},
    {eTextId::BUTTON_TEXT_EQUIPMENT, eTextId::NONE},
    {eTextId::BUTTON_TEXT_EQUIPMENT, eTextId::NOTICE_UNIT_LV_SHORTAGE},
    {eTextId::BUTTON_TEXT_EQUIPMENT, eTextId::ALERT_GOLD},
    {eTextId::BUTTON_TEXT_STRENGTH, eTextId::NONE},
    {eTextId::BUTTON_TEXT_STRENGTH, eTextId::ALERT_TEXT_NO_STRENGHT},
    {eTextId::BUTTON_TEXT_STRENGTH, eTextId::NOTICE_EQUIPMENT_STRENGTH_MAX},
    {eTextId::BUTTON_TEXT_STRENGTH, eTextId::UNRELEASE_FUNCTION},
    {eTextId::BUTTON_TEXT_EQUIPMENT, eTextId::NOTICE_UNKNOWN_ITEM},
};

void PartsEquipmentDetail::Wake()
{
    FindManagers();
    equipmentContentsButton->onClick = {Bind(this, &PartsEquipmentDetail::onClickEquipmentContents)};
    equipmentContentsButton->onDisabledClick = {Bind(this, &PartsEquipmentDetail::onClickDisableEquipmentContents)};
    getItemButton->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::NOTICE_UNKNOWN_ITEM); })};
}

void PartsEquipmentDetail::SetCallbackAction(Action<> onGetItem, Action<> onEquipment, Action<> onCraftEquipment,
                                             Action<> onEnhance)
{
    openEnchant = std::move(onEnhance);
    getItemButton->onClick = {std::move(onGetItem)};
    requestEquipment = std::move(onEquipment);
    requestCraftEquipment = std::move(onCraftEquipment);
}

void PartsEquipmentDetail::SetItemId(const EquipSlot& slot)
{
    selectEquipmentIcon->SetId(slot.Id, eInventoryType::Equip);
    selectEquipmentIcon->SetMode(slot.IsSlot ? ItemIcon::Mode::NONE : ItemIcon::Mode::ONLY_POSSESSION_NUMBER);
    selectEquipmentIcon->SetPossessionNum(UserData::Instance()->SearchPossession(eInventoryType::Equip, slot.Id));
    selectEquipmentIcon->SetNoStar();
    selectItemName->SetText(UnitUtility::GetEquipmentDataIncludedUnknownData(slot.Id)->Name);
    statusGrid->SetEquipItemStatus(slot.Id, slot.EnhancementLevel);
    setInfoStatusAndUI(slot);
}

void PartsEquipmentDetail::setInfoStatusAndUI(const EquipSlot& slot)
{
    using enum UnitDefine::UnitEquipmentStatus;
    using enum UnitEquipmentInfo;
    std::string fromLevel = ConstText::Format(eTextId::ALERT_TEXT_EQUIPMENT_LV,
                                              UnitUtility::GetEquipmentDataIncludedUnknownData(slot.Id)->RequireLevel);
    auto set = [this](UnitEquipmentInfo info, const std::string& alert, bool isWarning) {
        infoStatus = info;
        setAlert(alert, isWarning);
    };
    auto status = UnitDefine::UnitEquipmentStatus(slot.Status);
    switch (status) {
    case EQUIPPED:
        set(ITEM_INFO_STRENGTH, fromLevel, false);
        ShowWhetherItCanBeEnhanced(slot);
        break;
    case CAN_EQUIP:
        set(ITEM_INFO_EQUIPMENT, fromLevel, false);
        break;
    case CAN_CRAFT:
    case CAN_EQUIP_LV_SHORTAGE:
    case CAN_CRAFT_LV_SHORTAGE:
        if (UserData::Instance()->TotalGold() < UnitUtility::CalcNeededCraftCost(slot.Id))
            set(ITEM_INFO_NO_BUTTON, ConstText::Name(eTextId::ALERT_GOLD), true);
        else
            set(ITEM_INFO_CRAFT_EQUIPMENT, fromLevel, status != CAN_CRAFT);
        break;
    case LV_SHORTAGE:
        set(ITEM_INFO_LV_SHORTAGE, fromLevel, true);
        break;
    case NO_POSSESION:
        set(ITEM_INFO_NONE, ConstText::Name(eTextId::EQUIPMENT_CRAFT_MATERIAL_SHORTAGE), true);
        break;
    case NO_POSSESION_CANNOT_CRAFT:
        set(ITEM_INFO_NONE, fromLevel, false);
        break;
    default:
        set(ITEM_INFO_UNKNOWN_EQUIPMENT, "", false);
    }
    equipmentContentsLabel->SetText(CONTENTS_BUTTONS[static_cast<int>(infoStatus)].text);
    equipmentContentsButton->SetEnabled(infoStatus == ITEM_INFO_EQUIPMENT || infoStatus == ITEM_INFO_CRAFT_EQUIPMENT ||
                                        infoStatus == ITEM_INFO_STRENGTH);
    lockEnhanceObject->SetActive(infoStatus == ITEM_INFO_NOT_RELEASE_ENHANCE);
    getItemButton->SetEnabled(infoStatus != ITEM_INFO_UNKNOWN_EQUIPMENT);
}

void PartsEquipmentDetail::ShowWhetherItCanBeEnhanced(const EquipSlot& slot)
{
    using enum UnitEquipmentInfo;
    int levelMax = UnitUtility::EnhanceLevelMax(slot.Id);
    selectEquipmentIcon->SetStar(slot.EnhancementLevel, levelMax);
    if (!UserUtil::CheckReleaseContents(eSystemId::UNIT_EQUIP_ENHANCE)) {
        infoStatus = ITEM_INFO_NOT_RELEASE_ENHANCE;
    } else if (levelMax == 0) {
        infoStatus = ITEM_INFO_STRENGTH_LV_SHORTAGE;
        setAlert(ConstText::Name(eTextId::ALERT_TEXT_NO_STRENGHT), false);
    } else if (slot.EnhancementLevel >= levelMax) {
        infoStatus = ITEM_INFO_STRENGTH_MAX;
        setAlert(ConstText::Name(eTextId::ALERT_TEXT_STRENGTH_MAX), false);
    }
}

void PartsEquipmentDetail::setAlert(const std::string& text, bool isWarning)
{
    alertLabel->ResetColor();
    alertLabel->SetText(isWarning ? ColorUtil::EnchantCode(eColorGradation::Alert, text) : text);
}

void PartsEquipmentDetail::onClickEquipmentContents()
{
    if (infoStatus == UnitEquipmentInfo::ITEM_INFO_EQUIPMENT)
        requestEquipment();
    else if (infoStatus == UnitEquipmentInfo::ITEM_INFO_CRAFT_EQUIPMENT)
        requestCraftEquipment();
    else if (infoStatus == UnitEquipmentInfo::ITEM_INFO_STRENGTH)
        openEnchant();
}

void PartsEquipmentDetail::onClickDisableEquipmentContents()
{
    viewMgr->OpenNoticeWindow(CONTENTS_BUTTONS[static_cast<int>(infoStatus)].notice);
}
