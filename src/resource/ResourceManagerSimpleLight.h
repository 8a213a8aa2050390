// Loads what the title shows before the lists of downloads and their table of resources are read, by the program's own
// table. What is downloaded comes from the files that the last run has left; it goes with this loader.
#pragma once

#include "engine/scene/SceneObject.h"

enum class eResourceId : int;

class ResourceManagerSimpleLight {
public:
    ResourceManagerSimpleLight() = default;
    ResourceManagerSimpleLight(const ResourceManagerSimpleLight&) = delete;
    ~ResourceManagerSimpleLight() { UnloadAssetBundleAll(); }

    Ref<Object> LoadResource(eResourceId id, int64_t index = 0);   // null when it is missing or damaged: the log tells

    template <class T>
    Ref<T> LoadTemplateAndInstantiate(eResourceId id, int64_t index, Ref<SceneObject> parent)
    {
        Ref<SceneObject> object = Instantiate(id, index, parent);
        return object ? object->GetComponent<T>() : nullptr;
    }

    void UnloadAssetBundleAll();

private:
    Ref<SceneObject> Instantiate(eResourceId id, int64_t index, Ref<SceneObject> parent);
};
