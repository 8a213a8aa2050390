// An event may have signs of its own for what every battle against a boss tells: he comes, the time is up, how it ended.
#pragma once

#include "engine/scene/SceneObject.h"

enum class eBattleCategory : int;
enum class eResourceId : int;

namespace EventSigns {

Ref<SceneObject> Show(eResourceId sign, Ref<SceneObject> parent);   // null: the chosen event has no such sign
bool ShowBoss(eBattleCategory category, Ref<SceneObject> view);      // false: everybody's sign is to be shown

}
