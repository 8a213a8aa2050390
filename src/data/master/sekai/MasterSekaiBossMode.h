// The battles against the boss of a world raid.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct SekaiBossMode {
    // Rows are found by sekai_boss_mode_id, a column that the stages in SekaiTopData carry too.
    // The enemy's level is a text, so it has to be parsed before anyone can calculate with it.
    COLUMNS(
        int sekai_boss_mode_id = 0, sekai_enemy_id = 0;
        std::string sekai_enemy_level;
        int limit_time = 0, background = 0;
        std::string sheet_id, que_id;   // the music
        int quest_detail_bg_id = 0, quest_detail_bg_position = 0;
        double quest_detail_monster_size = 0;
        int quest_detail_monster_height = 0, result_boss_position_y = 0;
        int reward_gold_coefficient = 0, limited_mana = 0, score_coefficient = 0;
    )
    PRIMARY_KEY(sekai_boss_mode_id)
};

}

class MasterSekaiBossMode final : public MasterTable<Master::SekaiBossMode> {};
