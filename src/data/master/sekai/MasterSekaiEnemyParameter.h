// The bosses of world raids.
#pragma once

#include "data/master/enemy/MasterEnemyParameter.h"

namespace Master {

struct SekaiEnemyParameter : Enemy {
    COLUMNS_ON(Enemy,
        int sekai_enemy_id = 0;
        std::string name;
        std::string hp;   // a whole number, too large for a column of numbers
    )
    PRIMARY_KEY(sekai_enemy_id)
};

}

class MasterSekaiEnemyParameter final : public MasterTable<Master::SekaiEnemyParameter> {};
