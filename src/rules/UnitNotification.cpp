#include "rules/UnitNotification.h"

#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/inventory/MasterEquipmentEnhanceData.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/inventory/MasterUniqueEquipmentEnhanceData.h"
#include "data/master/inventory/MasterUniqueEquipmentRankup.h"
#include "data/master/skill/MasterSkillCost.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitRarity.h"
#include "data/master/unit/MasterUnlockUnitCondition.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/OwnUnits.h"
#include "rules/TutorialState.h"
#include "rules/UnitEquipment.h"
#include "rules/UnitNotificationInfo.h"

using UnitDefine::UniqueEquipOverLimitStatus;
using UnitDefine::UnitEquipmentStatus;
using UnitDefine::UnitNotificationType;

static MasterDataManager& Tables() { return *MasterDataManager::Instance(); }
static int64_t Gold() { return UserData::Instance()->TotalGold(); }
static int HeldItems(int id) { return UserData::Instance()->SearchPossession(eInventoryType::Item, id); }

static UnitNotificationInfo& InfoOf(int unitId, int level)
{
    auto& all = UserData::Instance()->UnitNotification;
    if (!all.ContainsKey(unitId))
        all.Add(unitId, MakeShared<UnitNotificationInfo>())->UnitLevel = level;
    return *all[unitId];
}
static UnitNotificationInfo& InfoOf(const UnitData& unit) { return InfoOf(unit.Id, unit.UnitLevel); }

static bool CanBeEnhanced(const EquipSlot& slot)
{
    auto equipment = UnitUtility::GetEquipmentDataIncludedUnknownData(slot.Id);
    return equipment && equipment->PromotionLevel >= 2 &&
           slot.EnhancementLevel < Tables().masterEquipmentEnhanceData->LevelMax(equipment->PromotionLevel - 1);
}

// What can be put into an empty place. False when nothing can.
static bool NoteEmptySlot(const EquipSlot& slot, NoticeEquipStatus& notice)
{
    notice = {};
    switch (UnitEquipmentStatus(slot.Status)) {
    case UnitEquipmentStatus::CAN_CRAFT:
    case UnitEquipmentStatus::CAN_CRAFT_LV_SHORTAGE:
        notice.CraftCost = UnitUtility::CalcNeededCraftCost(slot.Id);
        [[fallthrough]];
    case UnitEquipmentStatus::CAN_EQUIP:
    case UnitEquipmentStatus::CAN_EQUIP_LV_SHORTAGE:
        return notice.IsEquip = true;
    default:
        return false;
    }
}

static void UpdateSlots(const UnitData& unit, bool canEnhance)
{
    UnitNotificationInfo& info = InfoOf(unit);
    bool isAllFillable = true;
    UnitUtility::Materials needed;
    for (int i = 0; i < unit.EquipSlot.Count(); i++) {
        const EquipSlot& slot = unit.EquipSlot[i];
        if (NoteEmptySlot(slot, info.SlotList[i]))
            needed.Set(slot.Id, needed.Get(slot.Id, 0) + 1);
        else if (slot.Status == static_cast<int>(UnitEquipmentStatus::EQUIPPED))
            info.SlotList[i].IsEnhance = canEnhance && CanBeEnhanced(slot);
        else
            isAllFillable = false;
    }
    info.IsNoticePromotion = isAllFillable && unit.PromotionLevel < UnitUtility::GetUnitMaxRank(unit.Id) &&
                             UnitUtility::IsPromotionPossible(needed);
}

static void NoteUniqueEquipment(const EquipSlot& slot, int index, int unitLevel, NoticeEquipStatus& notice)
{
    auto& levels = *Tables().masterUniqueEquipmentEnhanceData;
    if (slot.EnhancementLevel >= levels.LevelMax(index)) {
        notice.OverLimitStatus = UniqueEquipOverLimitStatus::MAX;
        return;
    }
    if (slot.EnhancementLevel < levels.LimitLevel(index, slot.Rank))
        notice.IsEnhance = UnitUtility::IsEnoughUniqueEnhanceUseGold(index, slot.EnhancementPt);

    auto& rankups = *Tables().masterUniqueEquipmentRankup;
    auto rankup = rankups.Get(slot.Id, slot.Rank);
    if (slot.Rank > rankups.GetMaxEquipRank(slot.Id))
        notice.OverLimitStatus = UniqueEquipOverLimitStatus::MAX;
    else if (rankup && unitLevel >= rankup->UnitLevel)
        if (auto materials = UnitUtility::CreateUniqueEquipmentRankupPostData(slot.Id, slot.Rank);
            materials && Gold() >= materials->gold)
            notice.OverLimitStatus = UniqueEquipOverLimitStatus::POSSIBLE;
}

static void UpdateUniqueSlots(const UnitData& unit, bool canEnhance, int moreLevels = 0)
{
    List<NoticeEquipStatus>& notices = InfoOf(unit).UniqueSlotList;
    if (notices.IsEmpty())
        notices.Resize(UnitUtility::GetUniqueEquipSlotNum(unit.Id));
    for (int i = 0; i < std::min(notices.Count(), unit.UniqueEquipSlot.Count()); i++) {
        const EquipSlot& slot = unit.UniqueEquipSlot[i];
        NoteEmptySlot(slot, notices[i]);
        if (canEnhance && slot.Status == static_cast<int>(UnitEquipmentStatus::EQUIPPED))
            NoteUniqueEquipment(slot, i, unit.UnitLevel + moreLevels, notices[i]);
    }
}

static void UpdateEquipment(const UnitData& unit, bool isRefresh)
{
    if (isRefresh)
        UnitUtility::UpdateUnitEquipmentSlot(unit.Id);
    bool canEnhance = UserUtil::CheckReleaseContents(eSystemId::UNIT_EQUIP_ENHANCE);
    UpdateSlots(unit, canEnhance);
    UpdateUniqueSlots(unit, canEnhance);
}

UnitUtility::RarityUpLack UnitUtility::LackForRarityUp(int unitId)
{
    auto next = Tables().masterUnitRarity->Get(unitId, OwnUnit(unitId).UnitRarity + 1);
    if (!next)
        return {.isMax = true};
    return {.isMaterialShort = HeldItems(next->unit_material_id) < next->consume_num,
            .isGoldShort = Gold() < next->consume_gold};
}

eTextId UnitUtility::RarityUpLack::Reason() const
{
    using enum eTextId;
    if (isMax)
        return ALERT_EVOLUTION_MAX;
    if (isMaterialShort)
        return isGoldShort ? ALERT_UNIT_MATERIAL_AND_GOLD : ALERT_UNIT_MATERIAL;
    return isGoldShort ? ALERT_GOLD : NONE;
}

static void UpdateRarity(const UnitData& unit)
{
    UnitNotificationInfo& info = InfoOf(unit);
    info.IsNoticeUnlock = false;   // a new unit has that badge from before
    info.IsNoticeEvolution = UnitUtility::IsRarityUpEnable(unit.Id);
}

static bool HasMaterialsFor(const Master::UnlockUnitCondition& condition)
{
    if (condition.ConsumeMaterialNum() > 0 && HeldItems(condition.MaterialId()) < condition.ConsumeMaterialNum())
        return false;
    for (auto item : condition.Item())
        if (HeldItems(item.Id) < item.Num)
            return false;
    for (auto equipment : condition.Equip())
        if (UserData::Instance()->SearchPossession(eInventoryType::Equip, equipment.Id) < equipment.Num)
            return false;
    return true;
}

bool UnitUtility::CanReleaseUnit(int unitId)
{
    auto condition = Tables().masterUnlockUnitCondition->Get(unitId);
    return !UserData::Instance()->IsMyUnit(unitId) && condition && HasMaterialsFor(*condition);
}

// Here the last gold is not enough: some must be left.
static void UpdateUnlocks()
{
    for (auto condition : Tables().masterUnlockUnitCondition->dictionary()) {
        auto unit = Tables().masterUnitData->Get(condition->unit_id);
        if (!unit || unit->OnlyDispOwned > 0 || UserData::Instance()->IsMyUnit(condition->unit_id))
            continue;
        int gold = condition->ConsumeGold();
        InfoOf(condition->unit_id, 1).IsNoticeUnlock = HasMaterialsFor(*condition) && (gold < 1 || gold < Gold());
    }
}

static void UpdateSkills(const UnitData& unit, int64_t gold, int levelOffset)
{
    auto& notices = InfoOf(unit).SkillInfo;
    for (const List<SkillLevelInfo>* skills : {&unit.UnionBurst, &unit.MainSkill, &unit.ExSkill})
        for (const SkillLevelInfo& skill : *skills) {
            auto cost = Tables().masterSkillCost->Get(skill.SkillLevel + 1);
            bool canRise = skill.SkillLevel < unit.UnitLevel + levelOffset && cost && gold >= cost->cost;
            notices.Set(skill.SkillId, {skill.SkillLevel, canRise});
        }
}

static void UpdateSkills(const UnitData& unit)
{
    UnitNotificationInfo& info = InfoOf(unit);
    info.IsNoticeUnlock = false;
    if (UserUtil::CheckReleaseContents(eSystemId::UNIT_SKILL_LVUP))
        UpdateSkills(unit, Gold(), 0);
    else
        info.SkillInfo.Clear();
}

static void UpdateLevelUp(const UnitData& unit, int64_t expInItems, const UnitUtility::Materials* chosenItems = nullptr)
{
    const ExpLevels& levels = *Tables().masterExperienceUnit;
    int teamLevel = UserData::Instance()->UserInfo->TeamLevel;
    int64_t exp = unit.UnitExp, gain = 0;
    if (chosenItems)
        for (const auto& [itemId, count] : *chosenItems)
            gain += static_cast<int64_t>(Tables().masterItemData->Get(itemId)->Value) * count;

    int level = unit.UnitLevel;
    while (level < teamLevel && levels[level + 1] && exp + gain >= levels[level + 1]->total_exp)
        level++;
    if (chosenItems)
        UpdateUniqueSlots(unit, UserUtil::CheckReleaseContents(eSystemId::UNIT_EQUIP_ENHANCE), level - unit.UnitLevel);
    InfoOf(unit).IsNoticeLevelUp =
        level < teamLevel && levels[level + 1] && exp + expInItems >= levels[level + 1]->total_exp;
}

static bool CanUpdate()
{
    return MasterDataManager::Instance() && Tables().IsSetupFinished() && !TutorialState::IsStartTutorial();
}

void UnitUtility::UpdateUnitNotification(UnitNotificationType type, int unitId, int64_t localGold, bool isRefresh,
                                         int levelOffset)
{
    if (!CanUpdate())
        return;

    auto& units = UserData::Instance()->UnitParameterDictionary;
    auto one = units.Get(unitId, nullptr);
    auto forAll = [&](auto update) {
        for (const auto& [id, unit] : units)
            update(*unit->UniqueData);
    };
    auto updateEquipment = [&](const UnitData& unit) { UpdateEquipment(unit, isRefresh); };

    switch (type) {
    case UnitNotificationType::ALL:
        forAll(updateEquipment);
        forAll(UpdateRarity);
        UpdateUnlocks();
        forAll([](const UnitData& unit) { UpdateSkills(unit); });
        forAll([expInItems = calcStrengthItemExp()](const UnitData& unit) { UpdateLevelUp(unit, expInItems); });
        break;
    case UnitNotificationType::EQUIP:
        forAll(updateEquipment);
        break;
    case UnitNotificationType::SPECIFIC_EQUIP:
        if (one)
            updateEquipment(*one->UniqueData);
        break;
    case UnitNotificationType::SKILL:
        forAll([](const UnitData& unit) { UpdateSkills(unit); });
        break;
    case UnitNotificationType::SKILL_TARGET_UNIT:
        if (one && UserData::Instance()->UnitNotification.ContainsKey(unitId))
            UpdateSkills(*one->UniqueData, localGold == -1 ? Gold() : localGold, levelOffset);
        break;
    case UnitNotificationType::LEVEL_UP:
        if (!one)
            break;
        UpdateLevelUp(*one->UniqueData, calcStrengthItemExp());
        if (isRefresh)
            UpdateUnitEquipmentSlot(unitId);
        UpdateUniqueSlots(*one->UniqueData, UserUtil::CheckReleaseContents(eSystemId::UNIT_EQUIP_ENHANCE));
        break;
    default:
        break;
    }
}

void UnitUtility::UpdateLevelUpNotification(int unitId, const Materials* chosenItems)
{
    if (CanUpdate() && UserData::Instance()->IsMyUnit(unitId))
        UpdateLevelUp(OwnUnit(unitId), calcStrengthItemExp(), chosenItems);
}

void UnitUtility::UpdateSkillNotification(const UnitData& preview, int64_t gold)
{
    if (CanUpdate())
        UpdateSkills(preview, gold, 0);
}

void UnitUtility::CheckSkillNoticeInfo(const UnitData& unit)
{
    auto info = UserData::Instance()->UnitNotification.Get(unit.Id, nullptr);
    if (!info)
        return;
    for (const List<SkillLevelInfo>* skills : {&unit.UnionBurst, &unit.MainSkill, &unit.ExSkill})
        for (const SkillLevelInfo& skill : *skills)
            if (info->SkillInfo.ContainsKey(skill.SkillId)) {
                info->SkillInfo.Clear();
                return UpdateUnitNotification(UnitNotificationType::SKILL);
            }
}
