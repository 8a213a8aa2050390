/*
 * Runs the fixed lists of ResourceCommon through the ResourceManager. The resident resources are
 * loaded on the spot, one after the other. The common ones are first all registered and queued,
 * then loaded together by a single StartLoad(), which gets the callback. The check walks the same
 * two lists, so what it asks for is what gets loaded.
 */
#include "resource/ResourceCommon.h"

#include "resource/AssetHandle.h"
#include "resource/ResourceManager.h"

void ResourceCommon::SetupRegidentPreinResourceAtGameInitialize()
{
    for (eResourceId id : regidentPreinResourceLoadAtFirstArray) {
        ResourceManager::Instance()->SetRegidentPreinResource(id);
        ResourceManager::Instance()->LoadResourceImmediately(id);
    }
}

// Some of them are empty in this world, and nobody misses them.
void ResourceCommon::CreateInstanceAndLoadInitialize(Action<> finishCallback)
{
    ResourceManager& resources = *ResourceManager::Instance();
    for (eBundleId id : bundleIdAndIndexToRegistLoadArray) {
        resources.RegistCommonAsset(id);
        resources.AddLoadBundleId(id);
    }
    for (eResourceId id : resourceToRegistAndLoadArray) {
        resources.RegistCommonAsset(id);
        resources.AddLoadResourceId(id, nullptr, false, false);
    }
    resources.StartLoad(std::move(finishCallback));
}

bool ResourceCommon::CheckInitializeResourcesAreDownloaded()
{
    // No handle at all counts like a file that has to be downloaded again: both make the answer
    // false.
    auto isThere = [](const Shared<AssetHandle>& handle) { return handle && !handle->IsReDownloadAsset(); };
    for (eBundleId id : bundleIdAndIndexToRegistLoadArray)
        if (!isThere(ResourceManager::GetAssetHandle(id)))
            return false;
    for (eResourceId id : resourceToRegistAndLoadArray)
        if (!isThere(ResourceManager::GetAssetHandle(id)))
            return false;
    return true;
}
