// The resource manager's queue.
#include "engine/app/Clock.h"
#include "engine/base/Log.h"
#include "resource/AssetManager.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewDefine.h"

// Queues what the resource needs ahead of the resource itself: first its preload bundles, then its
// attached resources. Since LoadRoutine takes requests in the order of the list, they have had
// their turn when the main one is loaded. Only the main request carries finishCallback, so it is
// called once however many resources are attached. An id without a record is queued alone.
void ResourceManager::AddLoadResourceId(eResourceId id, int64_t index, Action<Ref<Object>> finishCallback,
                                        bool ableAbandon, bool isNothingToError)
{
    if (const ResourceDefineRecord* record = ResourceDefineData::GetResourceDefineRecord(id)) {
        for (eBundleId bundle : record->PreloadBundle)
            AddLoadBundleId(bundle, ResourceDefineData::ModificationBundleIndex(bundle, index), ableAbandon);
        for (eResourceId attached : record->PreloadResource)
            Queue({Request::RESOURCE, attached, ResourceDefineData::ModificationResourceIndex(attached, index),
                   ableAbandon, isNothingToError});
    }
    Queue({Request::RESOURCE, id, index, ableAbandon, isNothingToError, std::move(finishCallback)});
}

// Queues nothing when asset bundles are not in use, so callers need not ask first.
void ResourceManager::AddLoadBundleId(eBundleId id, int64_t index, bool ableAbandon)
{
    if (IsUseAssetBundle())
        Queue({.type = Request::BUNDLE, .ableAbandon = ableAbandon, .bundleFileName = GetAssetName(id, index)});
}

// The original must have been loaded by a request queued earlier: Run only looks it up and does
// not load it.
void ResourceManager::AddInstantiateSceneObject(eResourceId id, int64_t index, Ref<SceneObject> parent,
                                                Action<Ref<SceneObject>> finishCallback)
{
    Queue({.type = Request::INSTANTIATE, .id = id, .index = index, .parent = parent,
           .onInstantiated = std::move(finishCallback)});
}

void ResourceManager::AddLoadViewId(eViewId viewId, bool isCreateList,
                                    Action<Ref<SceneObject>> viewResourceObjCallback)
{
    // The callback gets null when the loaded object is not a SceneObject.
    eResourceId view = ViewDefine::viewDataDic[viewId].resourceId;
    AddLoadResourceId(view, Bind(this, [viewResourceObjCallback](Ref<Object> loaded) {
        viewResourceObjCallback(dynamic_cast<SceneObject*>(loaded.Get()));
    }));
    // Happens at once, while the view itself is loaded later, when the queue reaches it.
    if (isCreateList) {
        viewPreLoadBundleNameList.Clear();
        ProtectBundle(GetAssetName(view));
        ProtectAttachedBundles(view);
    }
}

void ResourceManager::AddLoadDialogId(eDialogId dialogId)
{
    Ref<DialogManager> dialogs = DialogManager::Instance();
    eResourceId resource = DialogDefine::ResourceOf(dialogId);
    // The load has to be queued before the instantiation, which finds its original only once that
    // is loaded.
    AddLoadResourceId(resource, nullptr);
    AddInstantiateSceneObject(resource, 0, dialogs->sceneObject, Bind(dialogs, [dialogs, dialogId](Ref<SceneObject> made) {
        dialogs->Entry(dialogId, made, eDialogDepthLevel::MIN);
    }));
}

// Requests are shared, so that LoadRoutine can hold one while callbacks change the list, and can
// remove exactly that one afterwards.
void ResourceManager::Queue(Request request) { requestList.Add(MakeShared<Request>(std::move(request))); }

// The callback becomes a request of its own, which NextRequest holds back until the others are
// done. One routine at most is running; it also picks up what is queued while it runs.
void ResourceManager::StartLoad(Action<> finishCallback)
{
    if (finishCallback)
        Queue({.type = Request::STARTLOAD, .onStartLoad = std::move(finishCallback)});
    if (!loadRoutine.IsRunning())
        loadRoutine = StartRoutine(LoadRoutine());
}

// With nothing requested the callback runs within this call; otherwise it comes in a later frame.
// Callers must cope with both.
void ResourceManager::StartLoadIsRequested(Action<> finishCallback)
{
    if (IsExistRequestedJob())
        StartLoad(std::move(finishCallback));
    else
        finishCallback();
}

// Begins with the next frame, so that whoever starts it may still add to the queue. In every frame it does at least one
// request, and more as long as there is time.
Routine ResourceManager::LoadRoutine()
{
    // The time is checked after a request, never during one, so a frame can overrun by the last
    // request. With requests of 30 ms each, the routine does three (90 ms, above about 67 ms) and
    // then waits.
    constexpr double MAX_LOADING_DURATION = 1.0 / 15;
    co_await NextFrame();
    double frameStart = Clock::Now();
    while (Shared<Request> request = NextRequest()) {
        try {
            // A request that throws must still reach the removal below, or NextRequest would
            // return it again without end.
            Run(*request);
        } catch (const std::exception& error) {   // the others are to be loaded all the same
            Log::Error("a callback of a loaded resource has failed: " + std::string(error.what()));
        }
        requestList.Remove(request);   // that very one: its callback may have changed the queue
        if (Clock::Now() - frameStart > MAX_LOADING_DURATION) {
            co_await NextFrame();
            frameStart = Clock::Now();
        }
    }
}

// Those that wait for the end come last.
Shared<ResourceManager::Request> ResourceManager::NextRequest() const
{
    // With the list STARTLOAD a, bundle, STARTLOAD b, resource, the order is bundle, resource, a,
    // b. Work that a callback adds also goes before the STARTLOAD requests still waiting.
    for (const Shared<Request>& request : requestList)
        if (request->type != Request::STARTLOAD)
            return request;
    return requestList.IsEmpty() ? nullptr : requestList[0];
}

void ResourceManager::Run(const Request& request)
{
    switch (request.type) {
    case Request::RESOURCE:
        request.onLoaded(LoadResourceImmediatelyNoPreload(request.id, request.index, false, request.isNothingToError));
        break;
    case Request::BUNDLE:
        assetMgr->OpenBundle(request.bundleFileName);
        break;
    case Request::INSTANTIATE:
        // A parent that was never given passes this check; only one that was given and has since
        // been destroyed ends the request.
        if (request.parent.IsSet() && !request.parent)
            break;   // whoever wanted it is gone
        // If there is no such original, or it is not a SceneObject, onInstantiated is not called.
        if (auto* original = dynamic_cast<SceneObject*>(Get(request.id, request.index).Get()))
            request.onInstantiated(SceneObject::Instantiate(*original, request.parent));
        break;
    case Request::STARTLOAD:
        request.onStartLoad();
        break;
    }
}
