// The game's managers: components of the scene "_Game" that are reached by their class, `DialogManager::Instance()`.
// They start in three passes: all publish themselves, all look for the others, all run onInit.
#pragma once

#include "engine/scene/Component.h"

class AchievementImpl;
class ApiManager;
class BlockLayerManager;
class DialogManager;
class DownloadManager;
class EffectManager;
class ImageEffectManager;
class LoadingManager;
class MasterDataManager;
class MovieManager;
class ResourceManager;
class SaveDataManager;
class SkeletonManager;
class SoundManager;
class ThreadManager;
class TouchManager;
class TutorialManager;
class ViewAnimationManager;
class ViewManager;
class WebViewManager;

template <class T>
inline Ref<T> publishedManager;

class ManagerBase : public Component {
public:
    virtual void CreateInstance() = 0;
    virtual void CacheManagerInstance() = 0;
    virtual void Init() = 0;
};

// What managers, views, dialogs and their parts know of the managers; empty where one is missing from the scene.
class ManagerReferences {
protected:
    void FindManagers();

    Ref<ApiManager> apiMgr;
    Ref<BlockLayerManager> blockLayerMgr;
    Ref<DialogManager> dialogMgr;
    Ref<DownloadManager> downloadMgr;
    Ref<EffectManager> effectMgr;
    Ref<ImageEffectManager> imageEffectMgr;
    Ref<LoadingManager> loadingMgr;
    Ref<MasterDataManager> masterDataMgr;
    Ref<MovieManager> movieMgr;
    Ref<ResourceManager> resourceMgr;
    Ref<SaveDataManager> saveDataMgr;
    Ref<SoundManager> soundMgr;
    Ref<SkeletonManager> skeletonMgr;
    Ref<ThreadManager> threadMgr;
    Ref<TouchManager> touchMgr;
    Ref<TutorialManager> tutorialMgr;
    Ref<ViewManager> viewMgr;
    Ref<WebViewManager> webViewMgr;
    Ref<ViewAnimationManager> viewAnimationMgr;
};

template <class T>
class ManagerSingleton : public ManagerBase, protected ManagerReferences {
public:
    static Ref<T> Instance() { return publishedManager<T>; }

    void CreateInstance() override
    {
        if (!publishedManager<T>.IsSet())
            publishedManager<T> = static_cast<T*>(this);
    }
    void CacheManagerInstance() override { FindManagers(); }
    void Init() override { onInit(); }

protected:
    virtual void onInit() = 0;
    virtual void onDestroy() {}

private:
    void OnDestroy() final
    {
        publishedManager<T> = nullptr;   // whatever it held
        onDestroy();
    }
};
