// What must be done before a boss of a story event opens: quests and other bosses, 0 for none.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzBossCondition {
    COLUMNS(
        int boss_id = 0, event_id = 0;
        List<int> condition_quest_id = List<int>(2), condition_boss_id = List<int>(2);
        int condition_gacha_step = 0;
        std::string force_unlock_time;
        List<int> release_quest_id = List<int>(2), release_boss_id = List<int>(2);
    )
    PRIMARY_KEY(boss_id)
};

}

class MasterRizuzuzBossCondition final : public MasterTable<Master::RizuzuzBossCondition> {};
