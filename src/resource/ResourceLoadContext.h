// A group of loads, written down once and run at once or through the queue.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/SceneObject.h"

enum class eBundleId : int;
enum class eResourceId : int;

class ResourceLoadContext {
public:
    explicit ResourceLoadContext(bool isAsync) : isAsync(isAsync) {}

    void LoadAssetBundle(eBundleId id, int64_t index = 0);
    void LoadResource(eResourceId id, int64_t index, Action<Ref<Object>> callback = nullptr);
    void InstantiateResource(eResourceId id, int64_t index, Ref<SceneObject> parent,
                             Action<Ref<SceneObject>> callback = nullptr);   // silent when it isn't loaded
    void LoadAndInstantiateResource(eResourceId id, int64_t index, Ref<SceneObject> parent,
                                    Action<Ref<SceneObject>> callback = nullptr);
    void Start(Action<> finishCallBack = nullptr);

    bool IsAsync() const { return isAsync; }
    bool IsLoaded() const { return *isLoaded; }

private:
    bool isAsync;
    Shared<bool> isLoaded = MakeShared<bool>(false);   // the queue may still hold it when this object is gone
};
