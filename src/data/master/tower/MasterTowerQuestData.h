// The floors of the tower.
#pragma once

#include "data/master/tower/TowerFloor.h"

namespace Master {

struct TowerQuestData : TowerFloor {
    COLUMNS_ON(TowerFloor,
        int tower_quest_id = 0;
        int floor_image_type = 0, floor_image_add_type = 0;   // how it looks from outside
        int open_tower_ex_quest_id = 0;                       // the extra quest that it opens, or 0
        int boss_floor_flg = 0;
        int recovery_hp_rate = 0, recovery_tp_rate = 0, start_tp_rate = 0;
        int odds_group_id = 0;   // of further treasure boxes
    )
    PRIMARY_KEY(tower_quest_id)

    bool IsExistExtra() const { return open_tower_ex_quest_id != 0; }
};

}

class MasterTowerQuestData final : public MasterTable<Master::TowerQuestData> {
public:
    RowWith<int> GetWithFloorNum{this, "floor_num"};

    int CalcMaxFloorForArea(int areaId);           // how many floors there are up to the top of this area
    List<int> SearchAdditionalRewardQuestList();   // the quests that give furniture
};
