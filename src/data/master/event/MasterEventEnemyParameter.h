// The enemies of story events. They have no names.
#pragma once

#include "data/master/enemy/MasterEnemyParameter.h"

namespace Master {

struct EventEnemyParameter : Enemy {
    COLUMNS_ON(Enemy,
        int enemy_id = 0, hp = 0;
    )
    PRIMARY_KEY(enemy_id)
};

}

class MasterEventEnemyParameter final : public MasterTable<Master::EventEnemyParameter> {};
