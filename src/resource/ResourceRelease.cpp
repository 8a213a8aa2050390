// How the resource manager gives back what it loaded, and what a screen change does to it.
#include "core/save/SavedataManager.h"
#include "resource/AssetManager.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourceManager.h"
#include "resource/ResourcesManager.h"

// Takes a null handle, so that callers can pass on a lookup's result unchecked.
static void SetUnloadFlag(Shared<AssetHandle> handle, eUnloadType type)
{
    if (handle)
        handle->unloadFlag = type;
}

void ResourceManager::RegistCommonAsset(eResourceId id, int64_t index)
{
    SetUnloadFlag(GetAssetHandle(id, index), eUnloadType::Common);
}

void ResourceManager::RegistCommonAsset(eBundleId id, int64_t index)
{
    SetUnloadFlag(GetAssetHandle(id, index), eUnloadType::Common);
}

// Common outranks Temp here: a resource that has to stay open isn't made temporary by a later
// call. SetRegistTemporaryAsset below has no such check and overwrites whatever flag is there.
void ResourceManager::RegistTemporaryAsset(eResourceId id, int64_t index)
{
    if (auto handle = GetAssetHandle(id, index); handle && handle->unloadFlag != eUnloadType::Common)
        handle->unloadFlag = eUnloadType::Temp;
}

void ResourceManager::SetRegistTemporaryAsset(bool isUnloadTemporary, eResourceId id, int64_t index)
{
    SetUnloadFlag(GetAssetHandle(id, index), isUnloadTemporary ? eUnloadType::Temp : eUnloadType::None);
}

void ResourceManager::SetUnloadType(eBundleId id, int64_t index, eUnloadType type)
{
    SetUnloadFlag(GetAssetHandle(id, index), type);
}

void ResourceManager::SetRegidentPreinResource(eResourceId id, int64_t index)
{
    // Only noted, not loaded: ClearCache keeps the entry if it is in the cache by then.
    regidentPreinResourceList.Add({id, index});
}

// Keeps a file's bundle open until the flags are taken back.
void ResourceManager::ProtectBundle(const std::string& fileName)
{
    auto handle = assetMgr->GetAssetHandle(fileName);
    // What is Common already must not get into the list: ResetPreLoadBundleNameListUnloadFlag sets
    // every listed file to None and would take away a flag that RegistCommonAsset gave.
    if (!handle || handle->unloadFlag == eUnloadType::Common)
        return;
    handle->unloadFlag = eUnloadType::Common;
    viewPreLoadBundleNameList.Add(fileName);
}

void ResourceManager::ProtectAttachedBundles(eResourceId id)
{
    List<eResourceId> found{id};   // each once: a downloaded table may lead round in circles
    // The list grows while it is walked, hence the index and the fresh Count(). If A needs B and B
    // needs A, it goes from {A} to {A, B}, B adds nothing, and the loop ends after two rounds. The
    // bundle of `id` itself is protected only if a row on the way names it.
    for (int i = 0; i < found.Count(); i++)
        if (const ResourceDefineRecord* record = ResourceDefineData::GetResourceDefineRecord(found[i])) {
            for (eBundleId bundle : record->PreloadBundle)
                ProtectBundle(GetAssetName(bundle));
            for (eResourceId attached : record->PreloadResource) {
                ProtectBundle(GetAssetName(attached));
                found.AddIfNoContains(attached);
            }
        }
}

void ResourceManager::ResetPreLoadBundleNameListUnloadFlag()
{
    // Belongs after the unloading that the files had to survive. From then on the next screen
    // change may close them.
    for (const std::string& fileName : viewPreLoadBundleNameList)
        SetUnloadFlag(assetMgr->GetAssetHandle(fileName), eUnloadType::None);
    viewPreLoadBundleNameList.Clear();
}

void ResourceManager::CloseBundle(const std::string& fileName, bool isUnloadTypeNoneOnly)
{
    auto handle = assetMgr->GetAssetHandle(fileName);
    // Without a reference the bundle isn't open and there is nothing to close. With
    // isUnloadTypeNoneOnly, both Common and Temp bundles stay open.
    if (handle && handle->reference && (!isUnloadTypeNoneOnly || handle->unloadFlag == eUnloadType::None))
        assetMgr->CloseBundle(*handle);
}

void ResourceManager::UnloadBundleId(eBundleId id, int64_t index, bool isUnloadTypeNoneOnly)
{
    CloseBundle(GetAssetName(id, index), isUnloadTypeNoneOnly);
}

void ResourceManager::UnloadResourceId(eResourceId id, int64_t index, bool isUnloadTypeNoneOnly)
{
    CloseBundle(GetAssetName(id, index), isUnloadTypeNoneOnly);
    // The cached object goes even if the flag has kept the bundle open above.
    dataDicRemove(id, index);
}

void ResourceManager::UnloadResourceIdWithAttachedBundle(eResourceId id, int64_t index, bool isUnloadTypeNoneOnly)
{
    // Only the bundles that the row names directly, with the index of the resource itself; what is
    // in PreloadResource stays.
    if (const ResourceDefineRecord* record = ResourceDefineData::GetResourceDefineRecord(id))
        for (eBundleId bundle : record->PreloadBundle)
            UnloadBundleId(bundle, index, isUnloadTypeNoneOnly);
    UnloadResourceId(id, index, isUnloadTypeNoneOnly);
}

void ResourceManager::UnloadResourceAllEqualResourceId(eResourceId id, bool isWithPreloadBundle,
                                                       bool isUnloadTypeNoneOnly)
{
    const auto* cached = GetResourceIndexDictionary(id);
    if (!cached)
        return;
    auto indexes = *cached;   // it changes underneath
    for (const auto& [index, object] : indexes)
        if (isWithPreloadBundle)
            UnloadResourceIdWithAttachedBundle(id, index, isUnloadTypeNoneOnly);
        else
            UnloadResourceId(id, index, isUnloadTypeNoneOnly);
}

// The bundle stays open, whatever its flag.
void ResourceManager::UnloadResourceIdAssetBundleKeep(eResourceId id, int64_t index) { dataDicRemove(id, index); }

void ResourceManager::RemoveRequestAbleAbandon()
{
    requestList.RemoveAll([](const Shared<Request>& request) { return request->ableAbandon; });
}

Routine ResourceManager::WaitLoadCompleteForViewChangeRoutine()
{
    // Shared with the callback, which may outlive this routine. When nothing is requested the
    // callback comes at once, and the loop doesn't wait a single frame.
    auto isComplete = MakeShared<bool>(false);
    StartLoadIsRequested(Bind(this, [isComplete] { *isComplete = true; }));
    while (!*isComplete)
        co_await NextFrame();
}

void ResourceManager::ClearForViewChange()
{
    ClearCache();
    OnClear();
    assetMgr->UnloadAssetAll();
    // A sweep that is still running would make the kick below return at once; with the flag down a
    // new one starts.
    isUnloadUnusedAssetsExecuting = false;
    KickUnloadUnusedAssets();
}

Routine ResourceManager::ClearForViewChangeAsync() { return StartRoutine(ClearOverFrames()); }

// A step a frame, so that a screen change which isn't covered keeps moving.
Routine ResourceManager::ClearOverFrames()
{
    // The same steps in the same order as in ClearForViewChange: a change to one belongs in the
    // other too. Other code runs between them and can find the cache already empty while the
    // bundles are still open.
    ClearCache();
    co_await NextFrame();
    OnClear();
    co_await EndOfFrame();
    assetMgr->UnloadAssetAll();
    co_await EndOfFrame();
    isUnloadUnusedAssetsExecuting = false;
    KickUnloadUnusedAssets();
    co_await EndOfFrame();
}

void ResourceManager::ClearCache()
{
    // The old entries are held here until the resident ones are back in the new cache. A resident
    // id of which nothing has been loaded has no entry in it and is passed over.
    Cache old = std::move(dataDic);
    dataDic.Clear();
    for (auto [id, index] : regidentPreinResourceList)
        if (const auto* indexes = old.TryGet(id))
            dataDicSet(id, index, indexes->Get(index, nullptr));
    // Waiting requests are dropped too, even those for resident resources.
    requestList.Clear();
}

void ResourceManager::ClearForViewTitle()
{
    IsAllCommonAssetBundleDownloaded = false;
    assetMgr->ClearAssetCacheAssetBundle();
    ClearForViewChange();
}

void ResourceManager::KickUnloadUnusedAssets(Action<> finishCallback)
{
    // The callback means only that the caller needn't wait: it comes at once, before the running
    // sweep ends.
    if (isUnloadUnusedAssetsExecuting) {
        finishCallback();
        return;
    }
    isUnloadUnusedAssetsExecuting = true;
    StartRoutine(SweepUnusedAssets(finishCallback));
}

// Every asset has an owner that frees it, so that nothing is left to sweep; whoever waits for it waits a frame.
Routine ResourceManager::SweepUnusedAssets(Action<> finishCallback)
{
    co_await NextFrame();
    // The flag is still up during the callback, so a kick from inside it returns at once instead
    // of starting a second sweep.
    finishCallback();
    isUnloadUnusedAssetsExecuting = false;
}

void ResourceManager::RemoveAssetForceTemporary()
{
    if (!assetMgr->loaded)
        return;
    // Collected first, since UnloadResourceId takes entries out of the dictionary that the loops
    // walk through.
    List<ResourceIdAndIndex> temporary;
    for (const auto& [id, indexes] : dataDic)
        for (const auto& [index, object] : indexes)
            if (auto handle = GetAssetHandle(id, index); handle && handle->unloadFlag == eUnloadType::Temp)
                temporary.Add({id, index});
    for (auto [id, index] : temporary)
        UnloadResourceId(id, index);
    // Reaches the temporary bundles that no cached object belongs to, which the loop above can't
    // find.
    quendoResourcesMgr->RemoveAssetForceTemporary();
}

void ResourceManager::SetRemoveAssetForceTemporary(bool enable)
{
    if (enable)
        Toolbox::SavedataManager->SetBool(eSaveKey::StopRemoveTempAsset, true);
    else
        Toolbox::SavedataManager->DeleteKey(eSaveKey::StopRemoveTempAsset);
}
