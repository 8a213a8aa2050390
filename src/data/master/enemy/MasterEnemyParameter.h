// An enemy as it stands in a battle: which unit it is, how strong, and how well it knows its skills.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

// What all enemies have, whichever table tells of them.
struct Enemy {
    COLUMNS(
        int unit_id = 0, level = 0, rarity = 0, promotion_level = 0;
        int atk = 0, magic_str = 0, def = 0, magic_def = 0, physical_critical = 0, magic_critical = 0,
            wave_hp_recovery = 0, wave_energy_recovery = 0, dodge = 0, physical_penetrate = 0, magic_penetrate = 0,
            life_steal = 0, hp_recovery_rate = 0, energy_recovery_rate = 0, energy_reduce_rate = 0, accuracy = 0;
        int union_burst_level = 0;
        List<int> main_skill_lv = List<int>(10), ex_skill_lv = List<int>(5);
        int resist_status_id = 0;   // 0: withstands no ailment
    )
};

struct EnemyParameter : Enemy {
    COLUMNS_ON(Enemy,
        int enemy_id = 0, hp = 0;
        std::string name;
    )
    PRIMARY_KEY(enemy_id)
};

}

class MasterEnemyParameter final : public MasterTable<Master::EnemyParameter> {
public:
    // Also those of story events, of the tower and of the world raid. The HP of the latter don't fit in here: 0.
    Row GetFromAllKind(int enemyId);

private:
    Dictionary<int, Row> others;
};
