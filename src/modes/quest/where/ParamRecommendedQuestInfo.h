// What a unit still lacks for its rank and where that is, then what of its equipment can be enhanced: the lines of one
// list, in two sections.
#pragma once

#include "modes/quest/where/ParamEquipEnchant.h"

struct ParamRecommendedQuestInfo {
    enum class eType { QuestTitle, QuestHead, Quest, EquipEnchantTitle, EquipEnchant };

    static List<ParamRecommendedQuestInfo> ListOf(int unitId);
    static void Refresh(List<ParamRecommendedQuestInfo>& lines, int unitId);   // takes away what is done meanwhile

    eType Type;
    int ItemId = 0;       // the piece of a head, the material of a quest
    int RequireNum = 0;   // for all places that need it
    int QuestId = 0;
    ParamEquipEnchant Enchant = {};
};
