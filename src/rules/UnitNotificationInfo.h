// What can be done with a unit now: the badges of its screens.
#pragma once

#include "data/UnitDefine.h"

// One place for equipment
struct NoticeEquipStatus {
    bool CanEquip() const;   // with the player's gold

    bool IsEquip = false;
    bool IsEnhance = false;
    int CraftCost = -1;   // in gold; -1: nothing has to be made
    UnitDefine::UniqueEquipOverLimitStatus OverLimitStatus{};   // of unique equipment
};

struct SkillNoticeInfo {
    int SkillLevel = 0;
    bool IsEnhance = false;
};

struct UnitNotificationInfo {
    bool Has(UnitDefine::UnitContentsCategory category) const;

    bool IsNoticeEquip() const;
    bool IsNoticeEnhance(bool isGoldCheck) const;
    bool IsNoticeUniqueEquip() const;
    bool IsNoticeUniqueEnhance() const;
    bool IsNoticeUniqueOverLimit(bool isGoldCheck) const;
    bool IsSkillEnhance(int skillId = 0) const;   // 0: any
    List<int> IsNoticeSlotsEnhance(bool isGoldCheck) const;   // the places
    List<int> IsNoticeSlotsUniqueEnhance() const;
    int IsNoticeSlotEnhance(bool isGoldCheck) const;   // the first of them, or -1
    int IsNoticeUniqueSlotEnhance() const;

    bool IsNoticeEvolution = false;   // it can have another star
    bool IsNoticeUnlock = false;
    bool IsNoticePromotion = false;
    bool IsNoticeLevelUp = false;
    List<NoticeEquipStatus> SlotList = List<NoticeEquipStatus>(6);
    List<NoticeEquipStatus> UniqueSlotList;
    Dictionary<int, SkillNoticeInfo> SkillInfo;
    int UnitLevel = 0;
};
