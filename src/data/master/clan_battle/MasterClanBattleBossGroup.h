// The bosses that a clan meets on one lap, each with its battle, its looks and what it gives.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanBattleBossGroup {
    COLUMNS(
        int clan_battle_boss_group_id = 0, order_num = 0;

        int position_x = 0, position_y = 0;   // of its point on the map
        double scale_ratio = 0;               // of its figure there
        int map_position_x = 0, map_position_y = 0, cursor_position = 0, chest_id = 0;

        int wave_group_id = 0, background = 0;
        std::string wave_bgm;   // the cue and its sheet
        int limit_time = 0, min_carry_over_time = 0;

        int quest_detail_bg_id = 0, quest_detail_bg_position = 0;
        double quest_detail_monster_size = 0;
        int quest_detail_monster_height = 0, quest_detail_rehearsal_label_height = 0;
        double battle_report_monster_size = 0;
        int battle_report_monster_height = 0, result_boss_position_y = 0;

        int fix_reward_id = 0, damage_rank_id = 0, last_attack_reward_id = 0;
        double reward_gold_coefficient = 0, score_coefficient = 0;
        int limited_mana = 0;
    )
    PRIMARY_KEY(clan_battle_boss_group_id, order_num)
};

}

class MasterClanBattleBossGroup final : public MasterTable<Master::ClanBattleBossGroup> {
public:
    RowWith<int> GetWithClanBattleBossGroupId{this, "clan_battle_boss_group_id"};
    RowsWith<int> GetListWithClanBattleBossGroupIdOrderByOrderNumAsc{this, "clan_battle_boss_group_id", "order_num"};
};
