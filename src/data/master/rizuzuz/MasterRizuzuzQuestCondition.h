// What opens the quests of story events: other quests and bosses.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzQuestCondition {
    COLUMNS(
        int quest_id = 0, event_id = 0;
        List<int> condition_quest_id = List<int>(2), condition_boss_id = List<int>(2);
        int condition_main_quest_id = 0;   // of the main story
        List<int> release_quest_id = List<int>(2), release_boss_id = List<int>(2);
    )
    PRIMARY_KEY(quest_id)
};

}

class MasterRizuzuzQuestCondition final : public MasterTable<Master::RizuzuzQuestCondition> {};
