// What opens the stories of a world raid.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct SekaiUnlockStoryCondition {
    COLUMNS(
        int story_id = 0, sekai_id = 0;
        int condition_entry = 0;           // 1: the story with which it begins
        int condition_fix_reward_id = 0;   // the damage that all must have dealt, in sekai_boss_fix_reward, or 0
        std::string condition_time;
    )
    PRIMARY_KEY(story_id)
};

}

class MasterSekaiUnlockStoryCondition final : public MasterTable<Master::SekaiUnlockStoryCondition> {};
