// A floor of the drawn tower, as its plate and the panel of its details need it.
#pragma once

#include "engine/base/Fields.h"

struct TowerFloorData {
    static constexpr int INVALID_ADDITIONAL_PARTS_IDX = -1;
    NAMED_ENUM_IN_CLASS(eState, Block, Lock, Challenge, Clear)   // Lock: above the one that comes next

    int FloorNum = 0;   // from 1
    bool IsExistExtra = false;
    bool IsBossFloor = false;
    bool IsExistStory = false;   // who clears it unlocks one
    bool IsExistNewFurniture = false, IsExistFurnitureLvUp = false;
    bool IsExistExNewFurniture = false, IsExistExFurnitureLvUp = false;   // of its extra quest
    int ReachedClanMemeberNum = 0;     // who stand there
    int ReachedExClanMemeberNum = 0;   // who have cleared its extra quest
    Vector3 Pos;
    eState State = eState::Block;
    int AdditionalPartsIdx = INVALID_ADDITIONAL_PARTS_IDX;   // of the decoration
};
