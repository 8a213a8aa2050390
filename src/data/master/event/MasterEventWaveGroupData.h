// The waves of enemies in story events, and what each enemy gives.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct EventWaveGroupData {
    COLUMNS(
        int id = 0, wave_group_id = 0, difficulty = 0, wave = 0;
        int match_lv_min = 0, match_lv_max = 0;
        List<int> enemy_id = List<int>(5), drop_gold = List<int>(5), reward_group_id = List<int>(5);
        List<int> disp_reward_type = List<int>(5), disp_reward_id = List<int>(5);   // shown before the battle
        List<int> reward_lot_count = List<int>(5), reward_odds = List<int>(5);
    )
    PRIMARY_KEY(id)
};

}

class MasterEventWaveGroupData final : public MasterTable<Master::EventWaveGroupData> {};
