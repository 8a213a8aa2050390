// Where everybody stands on a dungeon's course, and how large he is there.
#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Math.h"

NAMED_ENUM(eDungeonUnitDirection, RIGHT, LEFT)

namespace DungeonDefine {

constexpr int ENEMY_UNIT_DEPTH = 50, UNIT_DEPTH = 60;
constexpr Vector3 CHARA_INIT_CENTER_POS{0, 30, 0};

// Figures look to the right; bosses are drawn the other way round.
constexpr float CHARA_SINGULAR_SCALE = 0.8f, SILHOUETTE_SINGULAR_SCALE = 40, BOSS_SINGULAR_SCALE = 1.2f;
constexpr eDungeonUnitDirection Opposite(eDungeonUnitDirection direction)
{
    using enum eDungeonUnitDirection;
    return direction == LEFT ? RIGHT : LEFT;
}
constexpr Vector3 ScaleTo(eDungeonUnitDirection direction, float scale)
{
    return {direction == eDungeonUnitDirection::RIGHT ? scale : -scale, scale, 1};
}

}
