// What all quests have that lie in an area: those of the main story and those for training.
#pragma once

#include "data/SystemIdDefine.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct AreaQuest {
    COLUMNS(
        int quest_id = 0, area_id = 0;
        std::string quest_name;
        int limit_team_level = 0;   // that the player needs
        int stamina = 0, stamina_start = 0;
        int team_exp = 0, unit_exp = 0;
        int limit_time = 0;          // of the battle, in seconds
        int rank_reward_group = 0;   // in quest_reward_data

        List<int> background = List<int>(3), wave_group_id = List<int>(3);   // of each wave
        List<std::string> COLUMN(wave_bgm_sheet_id) bgmSheetName = List<std::string>(3),
            COLUMN(wave_bgm_que_id) bgm = List<std::string>(3);

        List<int> COLUMN(enemy_image) enemy_icons = List<int>(5), COLUMN(reward_image) reward_icons = List<int>(5);
        std::string start_time, end_time;
    )
    PRIMARY_KEY(quest_id)

    virtual ~AreaQuest() = default;
    virtual SystemIdDefine::AreaType area_type() const = 0;
};

}
