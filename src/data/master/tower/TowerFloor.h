// What the floors of the tower and its extra quests have in common.
#pragma once

#include "data/master/table/MasterTable.h"
#include "engine/base/Math.h"

namespace Master {

struct TowerFloor {
    COLUMNS(
        int tower_area_id = 0;
        int floor_num = 0;   // counted through all areas
        int stamina = 0, stamina_start = 0;
        int limit_time = 0;   // of the battle, in seconds
        int clp_flag = 0;     // 1: a party that cleared it already may be used

        List<int> COLUMN(reward_image) rewardImages = List<int>(5), COLUMN(reward_count) rewardNums = List<int>(5);
        uint8_t additional_reward_type = 0;   // the bits of 1: new furniture, and of 2: furniture of a higher level
        int additional_reward_id = 0;         // the furniture, or 0
        int fix_reward_group_id = 0, chest_id = 0;

        int wave_group_id = 0;
        List<int> enemy_position_x = List<int>(5), enemy_local_position_y = List<int>(5);
        List<double> COLUMN(enemy_size) enemySizes = List<double>(5);
        int background = 0, bg_position = 0;
        std::string wave_bgm;
    )

    List<Vector2> enemyPositions() const
    {
        List<Vector2> positions;
        for (int i = 0; i < enemy_position_x.Count(); i++)
            positions.Add({static_cast<float>(enemy_position_x[i]), static_cast<float>(enemy_local_position_y[i])});
        return positions;
    }
};

}
