// Loads what the title shows before the downloaded table of resources is there, by the program's own table.
#pragma once

#include "engine/scene/SceneObject.h"

enum class eResourceId : int;

class ResourceManagerSimpleLight {
public:
    Ref<Object> LoadResource(eResourceId id, int64_t index = 0);   // null, and a logged message, when it is missing

    template <class T>
    Ref<T> LoadTemplateAndInstantiate(eResourceId id, int64_t index, Ref<SceneObject> parent)
    {
        Ref<SceneObject> object = Instantiate(id, index, parent);
        return object ? object->GetComponent<T>() : nullptr;
    }

    void UnloadAssetBundleAll() {}   // it opens none: nothing is downloaded yet

private:
    Ref<SceneObject> Instantiate(eResourceId id, int64_t index, Ref<SceneObject> parent);
};
