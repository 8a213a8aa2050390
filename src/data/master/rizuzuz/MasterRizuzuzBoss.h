// The bosses of story events.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzBoss {
    COLUMNS(
        int boss_id = 0, event_id = 0, area_id = 0;
        int difficulty = 0;   // an eRizuzuzBossDifficulity
        std::string quest_name;
        std::string start_time, end_time;

        int use_ticket_num = 0;                    // for a try; the special boss has a table of its own for them
        int daily_limit = 0;                       // how often it can be defeated each day; 0: any number
        int oneblow_count_of_skip_condition = 0;   // so often at one blow before it can be skipped; 0: never
        int required_skip_ticket_count = 0;
        int retire_flag = 0;   // above 0: the battle can be given up

        int limit_time = 0, wave_group_id_1 = 0, background_1 = 0;
        std::string wave_bgm_sheet_id_1, wave_bgm_que_id_1;
        int story_id_wavestart_1 = 0, story_id_waveend_1 = 0;

        int team_exp = 0, unit_exp = 0, love = 0;
        int clear_reward_group = 0, event_boss_treasure_box_id_1 = 0;
        std::string reward_gold_coefficient;
        int reward_gold_limit = 0;

        int position_x = 0, position_y = 0, icon_id = 0;   // of its point on the map
        int disp_on_bg = 0;                                // not 0: it stands there itself
        double map_position_x = 0, map_position_y = 0, map_size = 0, map_aura_size = 0;

        int detail_bg_id = 0, detail_bg_position = 0;
        double detail_boss_bg_size = 0, detail_boss_bg_height = 0, deatail_aura_size = 0;
        int boss_position_x = 0, boss_position_y = 0, result_boss_position_y = 0;
    )
    PRIMARY_KEY(boss_id)
};

}

class MasterRizuzuzBoss final : public MasterTable<Master::RizuzuzBoss> {};
