// What the panel of a floor tells: its enemies as they are now, and what it gives.
#pragma once

#include "data/TowerDefine.h"
#include "modes/battle/UnitInfoVerSkeleton.h"

namespace Master {
struct TowerFloor;
}

struct FloorDetailInfoData {
    // How an enemy stands. One that nobody has met is as the tables say, and only persons have TP then.
    struct Condition {
        int hp = TowerDefine::INVALID_ENEMY_HP, maxHp = TowerDefine::INVALID_ENEMY_HP;
        float tpRate = 0;
    };
    // The conditions follow the floor's enemies; an enemy without one, or without a row in the tables, is left out.
    FloorDetailInfoData(const Master::TowerFloor& floor, const List<Condition>& conditions);

    List<UnitInfoVerSkeletonData> unitInfoDatas;
    int BackGroundId = 0;
    List<int> rewardIcons, rewardNums;
    int additionalRewardId = 0;   // furniture, or 0
    bool IsClearPartyEnable = false;   // others tell how they have won
};
