/*
 * Finds a resource's row in the built-in table and loads it at once, opening its bundle first when
 * the row says that it is downloaded. Instantiate builds on LoadResource and makes a copy of the
 * template it gets. A bundle that can't be opened gives null without an error in the log.
 */
#include "resource/ResourceManagerSimpleLight.h"

#include "engine/base/Log.h"
#include "engine/scene/Assets.h"
#include "resource/AssetManager.h"
#include "resource/BuiltInResources.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourceManager.h"

Ref<Object> ResourceManagerSimpleLight::LoadResource(eResourceId id, int64_t index)
{
    const ResourceDefineRecord* record = ResourceDefineData::GetResourceDefineRecordFromPreinStaticData(id);
    bool isDownloaded = record && record->LoadType != eResourceLoadType::PREIN;
    if (isDownloaded && !Toolbox::AssetManager->OpenBundleForTitle(ResourceManager::GetAssetName(id, index)))
        return nullptr;
    // Has to live while the line below loads, so it is a named local.
    Assets::UseDownloads use(isDownloaded);
    BuiltInResource result = record ? LoadBuiltInResource(*record, index) : BuiltInResource{nullptr, "it has no row"};
    if (!result.object)
        Log::Error("the title can't load the resource " + NameOf(id) + ": " + result.problem);
    return result.object;
}

void ResourceManagerSimpleLight::UnloadAssetBundleAll()
{
    if (Toolbox::AssetManager)
        Toolbox::AssetManager->CloseBundlesOfTitle();
}

Ref<SceneObject> ResourceManagerSimpleLight::Instantiate(eResourceId id, int64_t index, Ref<SceneObject> parent)
{
    Ref<Object> loaded = LoadResource(id, index);
    auto* original = dynamic_cast<SceneObject*>(loaded.Get());
    // Null comes here both when nothing was loaded and when it is no scene object, such as an
    // atlas.
    if (!original)
        return nullptr;
    Ref<SceneObject> object = SceneObject::Instantiate(*original, parent);
    object->SetLocalScale({1, 1, 1});
    return object;
}
