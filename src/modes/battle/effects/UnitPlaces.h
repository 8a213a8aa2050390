// Where the parts of a unit are, as the battle's field measures.
#pragma once

#include "battle/unit/UnitCtrl.h"

namespace UnitPlaces {

Vector3 Feet(const UnitCtrl& unit);   // of its figure, which may stand beside another one of its kind
Vector3 BoneOf(const UnitCtrl& unit, const std::string& bone);   // its feet, when there is none
inline Vector3 Center(const UnitCtrl& unit) { return BoneOf(unit, "Center"); }
Vector3 ScaleOf(const UnitCtrl& unit);   // of effects that are meant for a person and appear at it

}
