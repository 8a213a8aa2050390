/*
 * Passes each load on to the resource manager, either into its queue or as a call that is finished
 * on return. The mode is fixed for the whole group, and Start closes the group by setting the
 * loaded flag.
 */
#include "resource/ResourceLoadContext.h"

#include "resource/ResourceManager.h"

void ResourceLoadContext::LoadAssetBundle(eBundleId id, int64_t index)
{
    if (id == eBundleId())
        return;
    if (isAsync)
        ResourceManager::Instance()->AddLoadBundleId(id, index);
    else
        ResourceManager::Instance()->LoadAssetBundleImmediately(id, index);
}

void ResourceLoadContext::LoadResource(eResourceId id, int64_t index, Action<Ref<Object>> callback)
{
    if (isAsync)
        ResourceManager::Instance()->AddLoadResourceId(id, index, callback);
    else
        callback(ResourceManager::Instance()->LoadResourceImmediately(id, index));
}

void ResourceLoadContext::InstantiateResource(eResourceId id, int64_t index, Ref<SceneObject> parent,
                                              Action<Ref<SceneObject>> callback)
{
    // At once, only the cache is asked, so a LoadResource for the same id and index must come
    // before. Otherwise the callback stays uncalled.
    auto manager = ResourceManager::Instance();
    if (isAsync)
        manager->AddInstantiateSceneObject(id, index, parent, callback);
    else if (auto* original = dynamic_cast<SceneObject*>(manager->Get(id, index).Get()))
        callback(SceneObject::Instantiate(*original, parent));
}

void ResourceLoadContext::LoadAndInstantiateResource(eResourceId id, int64_t index, Ref<SceneObject> parent,
                                                     Action<Ref<SceneObject>> callback)
{
    LoadResource(id, index);
    InstantiateResource(id, index, parent, callback);
}

void ResourceLoadContext::Start(Action<> finishCallBack)
{
    auto manager = ResourceManager::Instance();
    // The lambda holds the shared flag and not this object, which may be gone by then. The flag
    // comes first, so that finishCallBack already finds IsLoaded true.
    Action<> finish = Bind(manager, [loaded = isLoaded] { *loaded = true; });
    finish += finishCallBack;
    if (isAsync)
        manager->StartLoad(finish);
    else
        finish();
}
