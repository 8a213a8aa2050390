// Which quests must be cleared before another one opens.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct QuestConditionData {
    COLUMNS(
        int quest_id = 0;
        List<int> condition_quest_id = List<int>(5), release_quest_id = List<int>(5);   // 0 where there is none
    )
    PRIMARY_KEY(quest_id)
};

}

class MasterQuestConditionData final : public MasterTable<Master::QuestConditionData> {};
