// The quests of the main story, normal and hard, and those for unique equipment.
#pragma once

#include "data/master/quest/AreaQuest.h"

namespace Master {

struct QuestData final : AreaQuest {
    COLUMNS_ON(AreaQuest,
        int position_x = 0, position_y = 0, icon_id = 0;   // on the map
        int love = 0;                                      // the bond that it gives
        int daily_limit = 0;                               // how often it can be played each day
        int clear_reward_group = 0;                        // in quest_reward_data, for the first clear
        List<int> COLUMN(story_id_wavestart) waveStartStoryIds = List<int>(3),
            COLUMN(story_id_waveend) waveEndStoryIds = List<int>(3);
        int quest_detail_bg_id = 0, quest_detail_bg_position = 0;
    )
    PRIMARY_KEY(quest_id)

    SystemIdDefine::AreaType area_type() const override
    {
        using namespace SystemIdDefine;
        if (area_id >= AREA_ID_ELITE_MIN && area_id <= AREA_ID_ELITE_MAX)
            return AreaType::HARD;
        return area_id == AREA_ID_UNIQUE_EQUIP ? AreaType::UNIQUE_EQUIP : AreaType::NORMAL;
    }
    bool IsMainQuest() const { return area_type() != SystemIdDefine::AreaType::UNIQUE_EQUIP; }
};

}

class MasterQuestData final : public MasterTable<Master::QuestData> {};
