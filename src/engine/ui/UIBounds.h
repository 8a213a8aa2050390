// The room that an object takes with everything on it.
#pragma once

#include "engine/scene/SceneObject.h"

// Around all widgets on the object and below it, seen from another object. Hidden ones don't count; without any it has
// no size.
Rect BoundsOf(const SceneObject& object, const SceneObject& seenFrom);

// One object's own rectangle, seen from itself: of its widget or panel, or the screen for the root.
Rect RectOf(const SceneObject& object);
