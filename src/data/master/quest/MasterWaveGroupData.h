// The waves of enemies. Rows of the same group are different forms of one wave.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct WaveGroupData {
    COLUMNS(
        int id = 0, wave_group_id = 0;
        int odds = 0;   // of this form
        List<int> enemy_id = List<int>(5), drop_gold = List<int>(5), drop_reward_id = List<int>(5);
    )
    PRIMARY_KEY(id)

    struct EnemyInfo {
        int EnemyId, Gold, EnemyDropId;
    };
    List<EnemyInfo> EnemyInfos() const   // also of the empty places, whose enemy is 0
    {
        List<EnemyInfo> infos;
        for (int i = 0; i < enemy_id.Count(); i++)
            infos.Add({enemy_id[i], drop_gold[i], drop_reward_id[i]});
        return infos;
    }
};

}

class MasterWaveGroupData final : public MasterTable<Master::WaveGroupData> {
public:
    RowsWith<int> GetWaveGroup{this, "wave_group_id"};
};
