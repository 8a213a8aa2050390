// The enemies on each floor of the tower.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct TowerWaveGroupData {
    COLUMNS(
        int id = 0, wave_group_id = 0, odds = 0;
        List<int> COLUMN(enemy_id) enemyIdArray = List<int>(5);   // 0 where there is none
    )
    PRIMARY_KEY(wave_group_id)

    int ValidEnemyIdNum() const
    {
        int count = 0;
        for (int id : enemyIdArray)
            count += id != 0;
        return count;
    }
};

}

class MasterTowerWaveGroupData final : public MasterTable<Master::TowerWaveGroupData> {};
