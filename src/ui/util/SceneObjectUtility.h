// Puts objects under a parent, turned as it is.
#pragma once

#include "engine/scene/SceneObject.h"

class FixedTransform;

namespace SceneObjectUtility {

void SetTransformParentInit(SceneObject& child, Ref<SceneObject> parent);   // in its very place and size
void SetTransformParent(SceneObject& child, Ref<SceneObject> parent);       // as far from it as from the old one
void SetTransformParent(SceneObject& child, Ref<SceneObject> parent, Vector3 position, Vector3 scale);

// Children by name or path go before grandchildren.
Ref<SceneObject> FindChild(std::string_view name, const SceneObject& target);

void SetLayer(int layer, const Ref<SceneObject>& object);   // with all below it; nothing when there is none

}

namespace TransformUtility {

inline void ResetLocal(SceneObject& object) { object.InitTransform(); }
void ResetLocal(FixedTransform& unit);   // its object keeps its depth

}
