// Gives every loadable thing by its id and, where an id stands for many, its index: templates, pictures, data.
//
//     Ref<ViewTitle> title = resourceMgr->InstantiateAndGetComponent<ViewTitle>(eResourceId::VIEW_TITLE, sceneObject);
//     Ref<Texture> icon = resourceMgr->LoadResourceImmediately<Texture>(eResourceId::ICON_ITEM, itemId);
//
// What is loaded stays in a cache until the screen changes. Whoever needs much at once queues it, and the manager works
// the queue off without holding up the frames:
//
//     resourceMgr->AddLoadResourceId(eResourceId::ICON_ITEM, itemId, Bind(this, &Shop::OnIcon));
//     resourceMgr->StartLoad(Bind(this, &Shop::OnAllLoaded));
//
// A missing resource gives null and a logged message that says which file to write, never an error.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "engine/scene/SceneObject.h"
#include "resource/ResourceIcons.h"

class AssetHandle;
class AssetManager;
class ResourcesManager;
enum class eBundleId : int;
enum class eDialogId : int;
enum class eResourceId : int;
enum class eUnloadType : uint8_t;
enum class eViewId : int;

struct ResourceIdAndIndex {
    eResourceId ResourceId{};
    int64_t ResourceIndex = 0;
};

class ResourceManager final : public ManagerSingleton<ResourceManager>, public ResourceIcons {
public:
    // An index may hold two numbers, such as an item and its level. -1 says that there is no second one.
    static int64_t CreateIndex(int64_t index0, int64_t index1);
    static std::pair<int64_t, int64_t> SeparateIndex(int64_t index);
    static std::string MakePathNameByIndex(const std::string& format, int64_t index);   // {0} and {1} are the two

    // At once. `isNothingToError` false: it may well be missing, so don't log it.
    Ref<Object> LoadResourceImmediately(eResourceId id, int64_t index = 0, bool isNothingToError = true);
    template <class T>
    Ref<T> LoadResourceImmediately(eResourceId id, int64_t index = 0, bool isNothingToError = true)
    {
        return dynamic_cast<T*>(LoadResourceImmediately(id, index, isNothingToError).Get());
    }
    Ref<Object> LoadResourceImmediatelyNoPreload(eResourceId id, int64_t index = 0, bool isCacheOnly = false,
                                                 bool isNothingToError = true);
    bool LoadAssetBundleImmediately(eBundleId id, int64_t index = 0);

    // A new scene object from the template; null when there is none.
    Ref<SceneObject> LoadImmediately(eResourceId id, Ref<SceneObject> parent = nullptr, int64_t index = 0);
    template <class T>
    Ref<T> InstantiateAndGetComponent(eResourceId id, Ref<SceneObject> parent = nullptr, int64_t index = 0)
    {
        // A class without a written template is known here, whatever the table says.
        const ClassInfo* wanted = nullptr;
        if constexpr (!std::is_abstract_v<T>)
            wanted = &ClassOf<T>();
        Ref<SceneObject> object = Instantiate(id, parent, index, wanted);
        return object ? object->GetComponent<T>() : nullptr;
    }

    // Queued, in this order, once StartLoad was called. Callbacks get null for what is missing; an instantiate request
    // takes what is loaded by then, and never answers when that is nothing or its parent is gone.
    void AddLoadResourceId(eResourceId id, int64_t index, Action<Ref<Object>> finishCallback, bool ableAbandon = false,
                           bool isNothingToError = true);
    void AddLoadResourceId(eResourceId id, Action<Ref<Object>> finishCallback, bool ableAbandon = false,
                           bool isNothingToError = true)
    {
        AddLoadResourceId(id, 0, std::move(finishCallback), ableAbandon, isNothingToError);
    }
    void AddLoadBundleId(eBundleId id, int64_t index = 0, bool ableAbandon = false);
    void AddInstantiateSceneObject(eResourceId id, int64_t index, Ref<SceneObject> parent,
                                   Action<Ref<SceneObject>> finishCallback);

    // The callback comes once nothing else is queued, also of what came after it.
    void StartLoad(Action<> finishCallback = nullptr);
    void StartLoadIsRequested(Action<> finishCallback);   // at once when nothing is queued
    bool IsExistRequestedJob() const { return !requestList.IsEmpty(); }
    bool IsStartLoadExecuting() const { return loadRoutine.IsRunning(); }

    // The template of a screen, for the view manager. `isCreateList` keeps its bundles open over the coming view
    // change, until ResetPreLoadBundleNameListUnloadFlag.
    void AddLoadViewId(eViewId viewId, bool isCreateList, Action<Ref<SceneObject>> viewResourceObjCallback);
    void AddLoadDialogId(eDialogId dialogId);   // makes it ahead of its first opening
    void ResetPreLoadBundleNameListUnloadFlag();

    // Questions, which load nothing.
    Ref<Object> Get(eResourceId id, int64_t index = 0) const;
    const Dictionary<int64_t, Ref<Object>>* GetResourceIndexDictionary(eResourceId id) const;   // null: nothing cached
    bool IsExistResourceInCache(eResourceId id, int64_t index = 0);
    static bool IsUseAssetBundle();
    static bool IsExistResource(eResourceId id, int64_t index = 0);   // whether it can be downloaded, or was
    static bool IsExistResource(eBundleId id, int64_t index = 0);
    static bool IsExistAssetBundleInManifest(const std::string& bundleFilename);
    static bool IsDownloaded(const std::string& bundleName);
    static bool IsEachTimeDownload(const std::string& assetName);   // fetched when needed, not by the first download
    static bool IsThumbnailEachTimeDownload(eResourceId id, int64_t index);
    static std::string GetBundleFilenameWithPreloadBundle(eResourceId id, int64_t index);
    static std::string GetAssetName(eResourceId id, int64_t index = 0);
    static std::string GetAssetName(eBundleId id, int64_t index = 0);
    static Shared<AssetHandle> GetAssetHandle(eResourceId id, int64_t index = 0);   // null: in no manifest
    static Shared<AssetHandle> GetAssetHandle(eBundleId id, int64_t index = 0);
    static int GetAssetDataSize(eResourceId id, int64_t index = 0);
    static int GetAssetDataSize(eBundleId id, int64_t index = 0);
    static List<std::string> LoadManifest(const std::string& path);   // the first column of a downloaded list

    // What survives screen changes.
    void RegistCommonAsset(eResourceId id, int64_t index = 0);
    void RegistCommonAsset(eBundleId id, int64_t index = 0);
    void SetNoUnloadInViewResourceId(eResourceId id, int64_t index = 0) { RegistCommonAsset(id, index); }
    void RegistTemporaryAsset(eResourceId id, int64_t index = 0);
    void SetRegistTemporaryAsset(bool isUnloadTemporary, eResourceId id, int64_t index = 0);
    void SetUnloadType(eBundleId id, int64_t index, eUnloadType type);
    void SetRegidentPreinResource(eResourceId id, int64_t index = 0);   // what is cached of it stays for the whole run

    // Giving back. `isUnloadTypeNoneOnly` leaves bundles open that survive screen changes.
    void UnloadResourceId(eResourceId id, int64_t index = 0, bool isUnloadTypeNoneOnly = false);
    void UnloadResourceIdWithAttachedBundle(eResourceId id, int64_t index = 0, bool isUnloadTypeNoneOnly = false);
    void UnloadResourceAllEqualResourceId(eResourceId id, bool isWithPreloadBundle = false,
                                          bool isUnloadTypeNoneOnly = false);
    void UnloadResourceIdAssetBundleKeep(eResourceId id, int64_t index = 0);
    void UnloadBundleId(eBundleId id, int64_t index = 0, bool isUnloadTypeNoneOnly = false);

    // The steps of a screen change, in the view manager's hands: first RemoveRequestAbleAbandon, then the wait, then
    // one of the clears, and RemoveAssetForceTemporary once the new screen is there.
    void RemoveRequestAbleAbandon();
    Routine WaitLoadCompleteForViewChangeRoutine();
    void ClearForViewChange();
    Routine ClearForViewChangeAsync();   // the same over some frames; started already, the caller may wait for it
    static inline Action<> OnClear;      // in either: motion/runtime/VxRootManager.cpp forgets what is gone, too
    void ClearForViewTitle();
    void RemoveAssetForceTemporary();
    void SetRemoveAssetForceTemporary(bool enable);
    void KickUnloadUnusedAssets(Action<> finishCallback = nullptr);

    bool IsAllCommonAssetBundleDownloaded = false;

private:
    struct Request {
        enum Type { RESOURCE, BUNDLE, INSTANTIATE, STARTLOAD };

        Type type;
        eResourceId id{};
        int64_t index = 0;
        bool ableAbandon = false;   // a screen change drops it
        bool isNothingToError = true;
        Action<Ref<Object>> onLoaded{};
        std::string bundleFileName{};
        Ref<SceneObject> parent{};
        Action<Ref<SceneObject>> onInstantiated{};
        Action<> onStartLoad{};
    };
    using Cache = Dictionary<eResourceId, Dictionary<int64_t, Ref<Object>>>;

    void onInit() override;

    Ref<SceneObject> Instantiate(eResourceId id, Ref<SceneObject> parent, int64_t index, const ClassInfo* wanted);
    Ref<Object> Load(eResourceId id, int64_t index, const ClassInfo* wanted, bool isNothingToError);
    void LoadAttachedResources(eResourceId id, int64_t index, bool isNothingToError);
    Ref<Object> LoadWithoutCache(eResourceId id, int64_t index, bool isCacheOnly, const ClassInfo* wanted,
                                 bool isNothingToError);
    void ReportMissing(eResourceId id, int64_t index, const std::string& problem);
    void dataDicSet(eResourceId id, int64_t index, Ref<Object> object);
    void dataDicRemove(eResourceId id, int64_t index);

    void ProtectBundle(const std::string& fileName);
    void ProtectAttachedBundles(eResourceId id);
    void CloseBundle(const std::string& fileName, bool isUnloadTypeNoneOnly);

    void Queue(Request request);
    Routine LoadRoutine();
    Shared<Request> NextRequest() const;
    void Run(const Request& request);
    Routine ClearOverFrames();
    void ClearCache();
    Routine SweepUnusedAssets(Action<> finishCallback);

    Ref<ResourcesManager> quendoResourcesMgr;
    Ref<AssetManager> assetMgr;

    Cache dataDic;
    List<Shared<Request>> requestList;
    List<ResourceIdAndIndex> regidentPreinResourceList;
    List<std::string> viewPreLoadBundleNameList;
    HashSet<std::string> reportedProblems;   // each is logged once
    Routine loadRoutine;
    bool isUnloadUnusedAssetsExecuting = false;
};
