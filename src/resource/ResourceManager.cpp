/*
 * Loads resources at once and keeps them in a cache by id and index. A load first brings in what
 * the resource table attaches to the id, then asks the cache, and only then goes to the program's
 * own resources or to a downloaded bundle. What was found is stored, and a failure is logged and
 * leaves no entry. The static questions below work on names made from id and index, and look these
 * up among the asset handles.
 */
#include "resource/ResourceManager.h"

#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/Assets.h"
#include "resource/AssetManager.h"
#include "resource/BuiltInResources.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourcesManager.h"

// The first number takes the low 30 bits and the second those above: 5 and 2 give 2 * 2^30 + 5 =
// 2147483653. The first must lie between 0 and 2^30 - 1, or its bits run into the second. A second
// number of 0 gives the same index as -1.
int64_t ResourceManager::CreateIndex(int64_t index0, int64_t index1)
{
    return index1 == -1 ? index0 : index0 | index1 << 30;
}

// Undoes CreateIndex: 2147483653 gives 5 and 2. Only 20 bits of the second number come back, so it
// must stay below 1048576. An index without a second number gives 0 for it, not -1.
std::pair<int64_t, int64_t> ResourceManager::SeparateIndex(int64_t index)
{
    return {index & ((1 << 30) - 1), index >> 30 & ((1 << 20) - 1)};
}

std::string ResourceManager::MakePathNameByIndex(const std::string& format, int64_t index)
{
    auto [index0, index1] = SeparateIndex(index);
    return Format(format, index0, index1);
}

void ResourceManager::onInit()
{
    assetMgr = Toolbox::AssetManager;
    quendoResourcesMgr = Toolbox::ResourcesManager;
    regidentPreinResourceList.Clear();
    ClearForViewTitle();
}

Ref<Object> ResourceManager::LoadResourceImmediately(eResourceId id, int64_t index, bool isNothingToError)
{
    return Load(id, index, nullptr, isNothingToError);
}

// The attached resources are seen to even when the resource itself is cached, as their bundles may
// have been closed since. `wanted` counts only on a miss, because a cached object is returned
// whatever its class.
Ref<Object> ResourceManager::Load(eResourceId id, int64_t index, const ClassInfo* wanted, bool isNothingToError)
{
    LoadAttachedResources(id, index, isNothingToError);
    if (Ref<Object> cached = Get(id, index))
        return cached;
    Ref<Object> loaded = LoadWithoutCache(id, index, false, wanted, isNothingToError);
    dataDicSet(id, index, loaded);
    return loaded;
}

// Attached resources come through here, which is what ends the preloading after one level. With
// isCacheOnly no bundle is opened for the load, but what comes with the program is still loaded
// and stored.
Ref<Object> ResourceManager::LoadResourceImmediatelyNoPreload(eResourceId id, int64_t index, bool isCacheOnly,
                                                              bool isNothingToError)
{
    if (Ref<Object> cached = Get(id, index))
        return cached;
    Ref<Object> loaded = LoadWithoutCache(id, index, isCacheOnly, nullptr, isNothingToError);
    dataDicSet(id, index, loaded);
    return loaded;
}

// One level deep: what the attached resources need themselves is not looked at.
void ResourceManager::LoadAttachedResources(eResourceId id, int64_t index, bool isNothingToError)
{
    // An id without a row is passed over here, and LoadWithoutCache names the problem afterwards.
    const ResourceDefineRecord* record = ResourceDefineData::GetResourceDefineRecord(id);
    if (!record)
        return;
    // Each attached bundle or resource turns the index into its own before it is loaded. The
    // results aren't looked at, so a missing one doesn't stop the main load.
    for (eBundleId bundle : record->PreloadBundle)
        LoadAssetBundleImmediately(bundle, ResourceDefineData::ModificationBundleIndex(bundle, index));
    for (eResourceId attached : record->PreloadResource)
        LoadResourceImmediatelyNoPreload(attached, ResourceDefineData::ModificationResourceIndex(attached, index),
                                         false, isNothingToError);
}

Ref<Object> ResourceManager::LoadWithoutCache(eResourceId id, int64_t index, bool isCacheOnly, const ClassInfo* wanted,
                                              bool isNothingToError)
{
    const ResourceDefineRecord* record = ResourceDefineData::GetResourceDefineRecord(id);
    BuiltInResource result;
    std::string bundle = GetAssetName(id, index);
    if (!record) {
        // PREIN is tested before the manifest, so such a resource is taken from the program even
        // if a bundle has its name.
        result.problem = "no row of the resource table has this id";
    } else if (record->LoadType == eResourceLoadType::PREIN || !IsExistResource(id, index)) {
        result = LoadBuiltInResource(*record, index, wanted);   // what isn't in the lists comes with the program
    } else if (isCacheOnly ? assetMgr->HasObjectList(bundle) : assetMgr->OpenBundle(bundle)) {
        // Must stay in scope during the load below, which differs from the one above only by this.
        Assets::UseDownloads use(true);
        result = LoadBuiltInResource(*record, index, wanted);
    } else {
        result.problem = "its bundle '" + bundle + "' isn't on this device: download it first";
    }
    // Despite its name, isNothingToError true means that a miss is logged. With isCacheOnly a miss
    // is an ordinary answer and stays quiet.
    if (!result.object && isNothingToError && !isCacheOnly)
        ReportMissing(id, index, result.problem);
    return result.object;
}

void ResourceManager::ReportMissing(eResourceId id, int64_t index, const std::string& problem)
{
    // Index 0 is left out of the name. The reason isn't part of the key, so a resource that later
    // fails for another reason isn't logged again. Failed loads aren't cached, and without this
    // each retry would write a line.
    std::string resource = NameOf(id) + (index ? " " + std::to_string(index) : "");
    if (reportedProblems.Add(resource))
        Log::Error("the resource " + resource + " can't be loaded: " + problem);
}

bool ResourceManager::LoadAssetBundleImmediately(eBundleId id, int64_t index)
{
    // Gives false without asking the asset manager when bundles aren't in use. A failure isn't
    // logged here.
    return IsUseAssetBundle() && assetMgr->OpenBundle(GetAssetName(id, index));
}

Ref<SceneObject> ResourceManager::LoadImmediately(eResourceId id, Ref<SceneObject> parent, int64_t index)
{
    return Instantiate(id, parent, index, nullptr);
}

Ref<SceneObject> ResourceManager::Instantiate(eResourceId id, Ref<SceneObject> parent, int64_t index,
                                              const ClassInfo* wanted)
{
    Ref<Object> original = Load(id, index, wanted, true);
    // The cached object serves as the template and the caller gets a copy. A resource that is no
    // scene object, such as a texture, gives null.
    auto* templateObject = dynamic_cast<SceneObject*>(original.Get());
    return templateObject ? SceneObject::Instantiate(*templateObject, parent) : nullptr;
}

// What is there stays. A load that failed leaves nothing, so that the next one can succeed.
void ResourceManager::dataDicSet(eResourceId id, int64_t index, Ref<Object> object)
{
    if (!object)
        return;
    if (!dataDic.ContainsKey(id))
        dataDic.Add(id, {});
    auto& indexes = dataDic[id];
    // Asked again because the entry may have been filled since the caller's own look, and the
    // first object stays.
    if (!Get(id, index))
        indexes.Set(index, object);
}

void ResourceManager::dataDicRemove(eResourceId id, int64_t index)
{
    if (auto* indexes = dataDic.TryGet(id)) {
        indexes->Remove(index);
        // An id without entries must not remain, since GetResourceIndexDictionary tells by null
        // that nothing is cached. `indexes` is dead after this.
        if (indexes->Count() == 0)
            dataDic.Remove(id);
    }
}

Ref<Object> ResourceManager::Get(eResourceId id, int64_t index) const
{
    const auto* indexes = dataDic.TryGet(id);
    return indexes ? indexes->Get(index, nullptr) : nullptr;
}

// Points into the cache itself, so it must not be kept over an unload: removing the last index of
// the id destroys the dictionary.
const Dictionary<int64_t, Ref<Object>>* ResourceManager::GetResourceIndexDictionary(eResourceId id) const
{
    return dataDic.TryGet(id);
}

bool ResourceManager::IsExistResourceInCache(eResourceId id, int64_t index)
{
    return static_cast<bool>(LoadResourceImmediatelyNoPreload(id, index, true));
}

bool ResourceManager::IsUseAssetBundle()
{
    // May be asked before there is a resources manager, and the answer is then no.
    return Toolbox::ResourcesManager && Toolbox::ResourcesManager->IsUseAssetBundle();
}

bool ResourceManager::IsExistAssetBundleInManifest(const std::string& bundleFilename)
{
    return static_cast<bool>(Toolbox::AssetManager->GetAssetHandle(bundleFilename));
}

// False doesn't mean that the resource is missing: one that comes with the program is in no
// manifest, and LoadWithoutCache takes false as the sign to look there.
bool ResourceManager::IsExistResource(eResourceId id, int64_t index)
{
    return IsUseAssetBundle() && IsExistAssetBundleInManifest(GetAssetName(id, index));
}

bool ResourceManager::IsExistResource(eBundleId id, int64_t index)
{
    return IsUseAssetBundle() && IsExistAssetBundleInManifest(GetAssetName(id, index));
}

bool ResourceManager::IsDownloaded(const std::string& bundleName)
{
    return Toolbox::ResourcesManager->isExistsAssetFile(bundleName);
}

bool ResourceManager::IsEachTimeDownload(const std::string& assetName)
{
    auto handle = Toolbox::AssetManager->GetAssetHandle(assetName);
    // A name in no manifest gives false, just like one of the common category.
    return handle && !AssetManager::isDownloadHandle(AssetBundleEditorTag::ARRAY_DOWNLOAD_CATEGORY_COMMON, *handle);
}

bool ResourceManager::IsThumbnailEachTimeDownload(eResourceId id, int64_t index)
{
    return IsEachTimeDownload(GetBundleFilenameWithPreloadBundle(id, index));
}

// Where bundles are attached, the first one stands for the resource, and the others aren't
// considered. Without a row or an attached bundle, it is the resource's own name.
std::string ResourceManager::GetBundleFilenameWithPreloadBundle(eResourceId id, int64_t index)
{
    const ResourceDefineRecord* record = ResourceDefineData::GetResourceDefineRecord(id);
    return record && !record->PreloadBundle.IsEmpty() ? GetAssetName(record->PreloadBundle[0], index)
                                                      : GetAssetName(id, index);
}

std::string ResourceManager::GetAssetName(eResourceId id, int64_t index)
{
    return ResourceDefineData::GetBundleFilename(id, index);
}

std::string ResourceManager::GetAssetName(eBundleId id, int64_t index)
{
    return ResourceDefineData::GetBundleFilename(id, index);
}

Shared<AssetHandle> ResourceManager::GetAssetHandle(eResourceId id, int64_t index)
{
    return Toolbox::AssetManager->GetAssetHandle(GetAssetName(id, index));
}

Shared<AssetHandle> ResourceManager::GetAssetHandle(eBundleId id, int64_t index)
{
    return Toolbox::AssetManager->GetAssetHandle(GetAssetName(id, index));
}

// 0 also stands for a resource in no manifest, so sizes can be summed up without asking first.
int ResourceManager::GetAssetDataSize(eResourceId id, int64_t index)
{
    auto handle = GetAssetHandle(id, index);
    return handle ? handle->datasize : 0;
}

int ResourceManager::GetAssetDataSize(eBundleId id, int64_t index)
{
    auto handle = GetAssetHandle(id, index);
    return handle ? handle->datasize : 0;
}

List<std::string> ResourceManager::LoadManifest(const std::string& path)
{
    List<std::string> names;
    // The names keep the order of the rows, and duplicates stay in.
    for (const List<std::string>& fields : Utility::ConvertCSV(AssetManager::LoadFileToString(path), false))
        names.Add(fields[0]);
    return names;
}
