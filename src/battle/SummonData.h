// Whom a skill calls onto the field, and how it comes.
#pragma once

#include "battle/unit/UnitDefines.h"
#include "engine/base/Math.h"

class Skill;
class UnitCtrl;

enum class eSummonSide : int { OURS = 1, OTHER };   // as seen from its owner

struct SummonData {
    int SummonId = 0;   // an enemy's, or a unit's that is as strong as its owner makes it
    UnitCtrl& Owner;
    const ::Skill& Skill;
    eSummonSide SummonSide = eSummonSide::OURS;
    eSummonType SummonType{};
    Vector3 TargetPosition;     // where it stands, or where its flight ends
    Vector3 FromPosition;       // of a flight
    float MoveSpeed = 0;        // of a flight; up to 1 it is there at once
    bool UseRespawnPos = true;  // or the battle chooses its lane
    eUnitRespawnPos RespawnPos{};

    bool IsFlying() const { return MoveSpeed > 1; }
};
