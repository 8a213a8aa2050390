// All that can make a unit stronger at once: what it can put on, sweets up to the player's level, and the skills that the
// gold is enough for. What the player has already chosen counts as a part of it.
#pragma once

#include "data/UnitRequests.h"
#include "rules/UnitCraft.h"

struct AutomaticEnhancePostParam;

struct RecommendedPlan {
    RecommendedPlan(int unitId, const UnitUtility::Materials& chosenSweets, const List<SkillLevelUpDetail>& chosenSkills);
    bool IsEmpty() const { return shown.materials.Count() == 0 && shown.gold == 0; }
    AutomaticEnhancePostParam Request() const;

    UnitUtility::CraftPlan shown;   // what comes on top of his choice

private:
    int unitId;
    UnitUtility::Materials sweets, equipment;
    List<int> slots;
    List<SkillLevelUpDetail> skills;
};
