// What burns around the stronger bosses of story events.
#pragma once

#include "engine/scene/Routine.h"

class UnitSkeletonController;
enum class eRizuzuzBossDifficulity : int;

namespace RizuzuzUtility {

// Null for those that have none. The depth is that of all that is drawn in the scene.
Ref<SceneObject> CreateBossAura(Ref<SceneObject> parent, eRizuzuzBossDifficulity difficulty, int depth, float scale);

// Keeps it on a figure that has the same parent, as long as both are there.
Routine TrackTarget(Ref<SceneObject> aura, Ref<UnitSkeletonController> figure);

}
