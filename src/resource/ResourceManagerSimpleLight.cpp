#include "resource/ResourceManagerSimpleLight.h"

#include "engine/base/Log.h"
#include "resource/BuiltInResources.h"
#include "resource/ResourceDefine.h"

Ref<Object> ResourceManagerSimpleLight::LoadResource(eResourceId id, int64_t index)
{
    const ResourceDefineRecord* record = ResourceDefineData::GetResourceDefineRecordFromPreinStaticData(id);
    BuiltInResource result = record ? LoadBuiltInResource(*record, index) : BuiltInResource{nullptr, "it has no row"};
    if (!result.object)
        Log::Error("the title can't load the resource " + NameOf(id) + ": " + result.problem);
    return result.object;
}

Ref<SceneObject> ResourceManagerSimpleLight::Instantiate(eResourceId id, int64_t index, Ref<SceneObject> parent)
{
    Ref<Object> loaded = LoadResource(id, index);
    auto* original = dynamic_cast<SceneObject*>(loaded.Get());
    if (!original)
        return nullptr;
    Ref<SceneObject> object = SceneObject::Instantiate(*original, parent);
    object->SetLocalScale({1, 1, 1});
    return object;
}
