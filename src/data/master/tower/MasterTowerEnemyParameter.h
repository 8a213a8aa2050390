// The enemies of the tower.
#pragma once

#include "data/master/enemy/MasterEnemyParameter.h"

namespace Master {

struct TowerEnemyParameter : EnemyParameter {
    COLUMNS_ON(EnemyParameter,
        int enemy_color = 0;   // of its icon
    )
    PRIMARY_KEY(enemy_id)
};

}

class MasterTowerEnemyParameter final : public MasterTable<Master::TowerEnemyParameter> {};
