/*
 * Fills a dialog that sets a unit without its unique equipment beside the same unit wearing it:
 * icons, costs, parameters and main skill. The opener packs the ids, the unit and the costs into
 * one parameter object; InitializeParam stores it in param, and the Show methods then read it from
 * there. The equipment is put on only for a trial: ShowStatus changes the unit, recalculates it
 * and puts it back. Equipping for good is left to the caller's callback behind the right button.
 */
#include "outgame/equipment/PartsDialogUniqueEquipmentConfirm.h"

#include "battle/SkillUtility.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/UnitDefine.h"
#include "data/UnitStatus.h"
#include "data/eParamType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillData.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITable.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "outgame/equipment/EquipmentDialogs.h"
#include "outgame/item/ItemIcon.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

FIELDS(PartsDialogUniqueEquipmentConfirm, beforeIconParent, afterIconParent, scrollView, statusTable, useGoldObject,
       useEquipObject, useGoldNum, possessionNum, useEquipArray, equipStatus, statusNames, statusBefores, statusAfters,
       beforeSkillName, beforeSkillInformation, afterSkillName, afterSkillInformation)

static constexpr int GOLD_KEY = 12, ENHANCED_SKILL = 10;

ParamDialogUniqueEquipmentConfirm::ParamDialogUniqueEquipmentConfirm()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_UNIQUE_EQUIPMENT_CONFIRM)
{
}

// skillId is the id that the main skill has with the equipment, since the dialog takes 10 off it
// for the text before: given 1012, it shows 1002 and then 1012. The unit is shared with the
// caller, so the trial in ShowStatus works on the caller's own object.
void Dialogs::OpenUniqueEquipment(int equipId, const Shared<UnitData>& unit,
                                  const Dictionary<int, InventoryData>& useItems, int skillId, int skillLevel,
                                  Action<> equipCallback)
{
    auto param = MakeShared<ParamDialogUniqueEquipmentConfirm>();
    param->EquipId = equipId;
    param->Default = unit;
    param->UseItemDic = useItems;
    param->SkillId = skillId;
    param->SkillEnhanceLv = skillLevel;
    param->SetTitle(eTextId::CONFIRM_EQUIP_UNIQUE_EQUIPMENT);
    // Cancel carries no callback, so only the right button reaches equipCallback.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::BUTTON_TEXT_EQUIPMENT, std::move(equipCallback));
    DialogManager::Instance()->OpenBigCommon(eDialogId::UNIQUE_EQUIPMENT_CONFIRM, param);
}

void PartsDialogUniqueEquipmentConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // Must come first, because the Show methods below read param and not the argument.
    param = given.As<ParamDialogUniqueEquipmentConfirm>();
    ShowIcons(*param->Default);
    ShowCosts();
    // Leaves the unit as it was, and ShowSkill relies on that: its texts start from the unit's
    // totals without the new equipment.
    ShowStatus(*param->Default);
    // Before: the smaller id and an empty equipment list, so that only the unit's present totals
    // count. The enhancement level is the same in both texts.
    ShowSkill(param->SkillId - ENHANCED_SKILL, {}, *beforeSkillName, *beforeSkillInformation);
    ShowSkill(param->SkillId, EquipmentWhenWorn(), *afterSkillName, *afterSkillInformation);
    // The rows have to be switched on or off before the table arranges them, and the scroll view
    // goes back to its start only once the content has its final layout.
    statusTable->Reposition();
    scrollView->ResetPosition();
}

void PartsDialogUniqueEquipmentConfirm::SetDepth(int depth)
{
    auto panel = scrollView->GetComponent<UIPanel>();
    // One above the dialog, so that the scrolled content isn't drawn behind it.
    panel->SetDepth(depth + 1);
    panel->SetSortingOrder(depth + 1);
}

void PartsDialogUniqueEquipmentConfirm::ShowIcons(const UnitData& unit)
{
    auto fill = [&](Ref<UnitIcon>& icon, Ref<SceneObject> parent, bool hasUniqueEquip) {
        // The icons are made once and kept; a second call with other data fills the same two
        // again.
        if (!icon) {
            icon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, parent);
            icon->SetScale(eUnitIconScale::NORMAL);
        }
        icon->SetUnitIcon(unit.Id, unit.UnitRarity, unit.SkinData ? unit.SkinData->IconSkinId : 0, unit.PromotionLevel,
                          hasUniqueEquip);
        icon->SetUniqueEquip(hasUniqueEquip);
    };
    fill(beforeIcon, beforeIconParent, false);
    fill(afterIcon, afterIconParent, true);
    PartsStarControl::StartTiming = World::Current().UnscaledTime();   // so that both blink together
}

void PartsDialogUniqueEquipmentConfirm::ShowCosts()
{
    // Null when no gold is needed; the whole gold part is hidden then and its labels stay
    // untouched.
    const InventoryData* gold = param->UseItemDic.TryGet(GOLD_KEY);
    useGoldObject->SetActive(gold);
    if (gold) {
        useGoldNum->SetTextCurrency(gold->Stock);
        possessionNum->SetTextCurrency(UserData::Instance()->TotalGold());
    }

    int count = 0;
    // Gold has its own place above, so it is passed over here and takes up no icon. Materials
    // beyond the number of icons aren't shown.
    for (const auto& [id, item] : param->UseItemDic) {
        if (id == GOLD_KEY || count >= useEquipArray.Count())
            continue;
        Ref<ItemIcon> icon = useEquipArray[count++];
        icon->SetActive(true);
        icon->SetMode(ItemIcon::Mode::ONLY_POSSESSION_NUMBER);
        icon->SetId(id, item.Type);
        // The number is the Stock of the cost entry, that is the amount used up, and not what the
        // player owns.
        icon->SetPossessionNum(item.Stock);
    }
    useEquipObject->SetActive(count > 0);
    // count now stands at the first unused icon; the rest are hidden, or they would keep showing
    // what they held before.
    for (; count < useEquipArray.Count(); count++)
        useEquipArray[count]->SetActive(false);
}

// The unit wears the equipment for a moment, to see what it would be worth.
void PartsDialogUniqueEquipmentConfirm::ShowStatus(UnitData& unit)
{
    // The new total followed by the gain: 1200 and 150 give 1350 and then the plus text with 150.
    auto withGain = [](int64_t before, int64_t gain) {
        return ToStringCurrency(before + gain) + ConstText::Format(eTextId::PLUS_NUM, ToStringCurrency(gain));
    };
    auto show = [&](int row, eTextId name, int64_t before, int64_t gain) {
        statusNames[row]->SetText(name);
        statusBefores[row]->SetTextCurrency(before);
        statusAfters[row]->SetText(withGain(before, gain));
        equipStatus[row]->SetActive(true);
    };

    // Both start equal, so a unit without a unique slot shows a power gain of 0.
    int powerBefore = unit.Power, powerAfter = powerBefore;
    if (!unit.UniqueEquipSlot.IsEmpty()) {
        // Slot and skills are kept here, because the trial overwrites both.
        EquipSlot slot = unit.UniqueEquipSlot[0];
        List<SkillLevelInfo> skills = unit.MainSkill;
        // The same values as in EquipmentWhenWorn, worn and at level 1, so that power and
        // parameters speak of the same state.
        unit.UniqueEquipSlot[0].IsSlot = true;
        unit.UniqueEquipSlot[0].EnhancementLevel = 1;
        if (!skills.IsEmpty())
            unit.MainSkill[0].SkillId += ENHANCED_SKILL;
        UnitUtility::CalcParamAndSkill(unit, nullptr, true);
        powerAfter = unit.Power;
        unit.UniqueEquipSlot[0] = slot;
        unit.MainSkill = skills;
        // Putting the slot and skills back isn't enough: power is a calculated value and would
        // stay that of the trial. The parameter rows below read the unit's totals as well.
        UnitUtility::CalcParamAndSkill(unit, nullptr, true);
    }
    // Power is shown even when it gains nothing, unlike the parameters below.
    show(0, eTextId::BATTLE_POWER, powerBefore, powerAfter - powerBefore);

    int row = 1;
    List<EquipSlot> worn = EquipmentWhenWorn();
    // Walks the enum by number, so each value from HP to ACCURACY has to be a parameter with a
    // name in the dictionary.
    for (int type = static_cast<int>(eParamType::HP); type <= static_cast<int>(eParamType::ACCURACY); type++) {
        // Worked out from the equipment alone; the unit's total is only the value it is added to.
        // Parameters without a gain take no row, and with 6 rows there is room for 5 of them after
        // power.
        int gain = UnitUtility::CalcEquipParameter(eParamType(type), {}, worn);
        if (gain > 0 && row < equipStatus.Count())
            show(row++, UnitDefine::ParameterKindDictionary()[eParamType(type)], unit.GetTotalParam(eParamType(type)),
                 gain);
    }
    for (; row < equipStatus.Count(); row++)
        equipStatus[row]->SetActive(false);
}

List<EquipSlot> PartsDialogUniqueEquipmentConfirm::EquipmentWhenWorn() const
{
    return {{.Id = param->EquipId, .IsSlot = true, .EnhancementLevel = 1}};
}

// The strength handed to the effect text is the unit's total plus what the worn list gives: 500
// and 40 make 540, and an empty list leaves 500. A skill without master data empties both labels,
// so no earlier text remains.
void PartsDialogUniqueEquipmentConfirm::ShowSkill(int skillId, const List<EquipSlot>& worn, CustomUILabel& name,
                                                  CustomUILabel& information)
{
    auto skill = MasterDataManager::Instance()->masterSkillData->Get(skillId);
    auto strength = [&](eParamType type) {
        return static_cast<int>(param->Default->GetTotalParam(type)) + UnitUtility::CalcEquipParameter(type, {}, worn);
    };
    name.SetText(skill ? skill->name : "");
    information.SetText(skill
                            ? skill->description + "\n" +
                                  SkillUtility::EffectTextOf(skillId, param->SkillEnhanceLv, strength(eParamType::ATK),
                                                             strength(eParamType::MAGIC_ATK))
                            : "");
}
