// The icon that stands for a player in a clan's lists: his favourite character.
#pragma once

#include "engine/scene/Component.h"

class UnitIcon;
struct UnitDataForView;

// Makes it in its place the first time. Who has no favourite has an empty one.
void ShowFavoriteUnit(Ref<UnitIcon>& icon, Ref<SceneObject> place, const Shared<UnitDataForView>& unit, int viewerId);
