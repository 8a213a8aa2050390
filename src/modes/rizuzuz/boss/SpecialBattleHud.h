// What the screen of a battle tells of the special boss's rounds.
#pragma once

#include "engine/scene/SceneObject.h"

class PartsRuzederPointCounter;

namespace SpecialBattleHud {

// A new round has begun: which one, and what it takes. False if it is the first one of this battle.
bool ShowNextMode(Ref<SceneObject> view);

// How many points are still missing in the present round
Ref<PartsRuzederPointCounter> ShowPoints(Ref<SceneObject> parent, int points);

std::string AimOf(int purposeType);   // in words

}
