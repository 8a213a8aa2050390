// The phases of the battle against the special boss of a story event.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzSpecialBattle {
    COLUMNS(
        int event_id = 0;
        int mode = 0;            // from 1
        int purpose_type = 0;    // an eRizuzuzSpecialPurpose
        int purpose_count = 0;   // the points that it takes
        int trigger_hp = 0;      // the share of the boss's HP at which the phase ends, in percent
        int story_id_mode_start = 0, story_id_mode_end = 0, wave_group_id = 0;
        int unnecessary_defeat_chara = 0;   // an enemy that may survive
        double story_start_second = 0, action_start_second = 0;
        int hp_gauge_color_flag = 0, start_idle_trigger = 0;
        double appear_time = 0;
        double detail_boss_bg_size = 0, detail_boss_bg_height = 0;
    )
    PRIMARY_KEY(event_id, mode)
};

}

class MasterRizuzuzSpecialBattle final : public MasterTable<Master::RizuzuzSpecialBattle> {
public:
    RowsWith<int> GetListWithEventId{this, "event_id"};
};
