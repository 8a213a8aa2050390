// The extra quests that some floors of the tower open.
#pragma once

#include "data/master/tower/TowerFloor.h"

namespace Master {

struct TowerExQuestData : TowerFloor {
    COLUMNS_ON(TowerFloor,
        int tower_ex_quest_id = 0;
    )
    PRIMARY_KEY(tower_ex_quest_id)
};

}

class MasterTowerExQuestData final : public MasterTable<Master::TowerExQuestData> {
public:
    RowWith<int> GetWithFloorNum{this, "floor_num"};

    List<int> SearchAdditionalRewardQuestList();   // the quests that give furniture
};
