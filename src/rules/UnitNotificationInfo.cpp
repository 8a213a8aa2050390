#include "rules/UnitNotificationInfo.h"

#include "player/UserData.h"
#include "rules/UnitEquipment.h"

using UnitDefine::UnitContentsCategory;

static List<int> SlotsWith(const List<NoticeEquipStatus>& slots, bool (*test)(const NoticeEquipStatus&))
{
    List<int> found;
    for (int i = 0; i < slots.Count(); i++)
        if (test(slots[i]))
            found.Add(i);
    return found;
}
static bool CanEquipSlot(const NoticeEquipStatus& slot) { return slot.CanEquip(); }
static bool CanEnhanceSlot(const NoticeEquipStatus& slot) { return slot.IsEnhance; }
static bool CanGoOverLimit(const NoticeEquipStatus& slot)
{
    return slot.OverLimitStatus == UnitDefine::UniqueEquipOverLimitStatus::POSSIBLE;
}

bool NoticeEquipStatus::CanEquip() const
{
    return CraftCost < 0 ? IsEquip : UserData::Instance()->TotalGold() >= CraftCost;
}

bool UnitNotificationInfo::IsNoticeEquip() const { return !SlotsWith(SlotList, CanEquipSlot).IsEmpty(); }
bool UnitNotificationInfo::IsNoticeUniqueEquip() const { return !SlotsWith(UniqueSlotList, CanEquipSlot).IsEmpty(); }
bool UnitNotificationInfo::IsNoticeUniqueEnhance() const { return !IsNoticeSlotsUniqueEnhance().IsEmpty(); }
bool UnitNotificationInfo::IsNoticeEnhance(bool isGoldCheck) const
{
    return !IsNoticeSlotsEnhance(isGoldCheck).IsEmpty();
}

bool UnitNotificationInfo::IsNoticeUniqueOverLimit(bool isGoldCheck) const
{
    return !SlotsWith(UniqueSlotList, CanGoOverLimit).IsEmpty() &&
           (!isGoldCheck || UnitUtility::IsEnoughEnhanceUseGold());
}

List<int> UnitNotificationInfo::IsNoticeSlotsEnhance(bool isGoldCheck) const
{
    List<int> slots = SlotsWith(SlotList, CanEnhanceSlot);
    return !slots.IsEmpty() && isGoldCheck && !UnitUtility::IsEnoughEnhanceUseGold() ? List<int>() : slots;
}

List<int> UnitNotificationInfo::IsNoticeSlotsUniqueEnhance() const { return SlotsWith(UniqueSlotList, CanEnhanceSlot); }

static int FirstOf(const List<int>& slots) { return slots.IsEmpty() ? -1 : slots[0]; }
int UnitNotificationInfo::IsNoticeSlotEnhance(bool isGoldCheck) const
{
    return FirstOf(IsNoticeSlotsEnhance(isGoldCheck));
}
int UnitNotificationInfo::IsNoticeUniqueSlotEnhance() const { return FirstOf(IsNoticeSlotsUniqueEnhance()); }

bool UnitNotificationInfo::IsSkillEnhance(int skillId) const
{
    for (const auto& [id, skill] : SkillInfo)
        if (skill.IsEnhance && (!skillId || id == skillId))
            return true;
    return false;
}

bool UnitNotificationInfo::Has(UnitContentsCategory category) const
{
    switch (category) {
    case UnitContentsCategory::EQUIP:
        return IsNoticeEquip();
    case UnitContentsCategory::PROMOTION:
        return IsNoticePromotion;
    case UnitContentsCategory::EVOLUTION:
        return IsNoticeEvolution;
    case UnitContentsCategory::UNLOCK:
        return IsNoticeUnlock;
    case UnitContentsCategory::SKILL:
        return IsSkillEnhance();
    case UnitContentsCategory::ENHANCE:
        return IsNoticeEnhance(true);
    case UnitContentsCategory::LEVEL_UP:
        return IsNoticeLevelUp;
    case UnitContentsCategory::NORMAL_EQUIP:
        return IsNoticePromotion || IsNoticeEquip() || IsNoticeEnhance(true);
    case UnitContentsCategory::UNIQUE_EQUIP:
        return IsNoticeUniqueEquip();
    case UnitContentsCategory::UNIQUE_ENHANCE:
        return IsNoticeUniqueEnhance();
    case UnitContentsCategory::UNIQUE_OVER_LIMIT:
        return IsNoticeUniqueOverLimit(true);
    case UnitContentsCategory::UNIQUE_ALL:
        return IsNoticeUniqueEquip() || IsNoticeUniqueEnhance() || IsNoticeUniqueOverLimit(true);
    case UnitContentsCategory::EQUIP_ALL:
        return Has(UnitContentsCategory::NORMAL_EQUIP) || Has(UnitContentsCategory::UNIQUE_ALL);
    default:
        return false;
    }
}
