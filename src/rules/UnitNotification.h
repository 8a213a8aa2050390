// Finds out what can be done with the units now, for the badges (UnitNotificationInfo.h): after each answer that
// changed what the player has, and while a screen tries something out.
#pragma once

#include "data/UnitDefine.h"
#include "rules/UnitGrowth.h"

namespace UnitUtility {

// Some kinds are about one unit. SKILL_TARGET_UNIT counts with this gold, and with so many more levels of the unit.
// Nothing happens before the master data is there, nor in a tutorial. RARITY and UNLOCK are only updated with ALL.
void UpdateUnitNotification(UnitDefine::UnitNotificationType type, int unitId = 0, int64_t localGold = -1,
                            bool isRefresh = false, int levelOffset = 0);
void UpdateLevelUpNotification(int unitId, const Materials* chosenItems = nullptr);   // as if these had been used
void UpdateSkillNotification(const UnitData& preview, int64_t gold);                  // as if it were like this
void CheckSkillNoticeInfo(const UnitData& unit);                                      // after its skills were raised

struct RarityUpLack {
    bool isMax = false, isMaterialShort = false, isGoldShort = false;
    explicit operator bool() const { return isMax || isMaterialShort || isGoldShort; }
    eTextId Reason() const;   // NONE: nothing is lacking
};
RarityUpLack LackForRarityUp(int unitId);
inline bool IsRarityUpEnable(int unitId) { return !LackForRarityUp(unitId); }
bool CanReleaseUnit(int unitId);   // the materials are there for a new unit; gold plays no part

}
