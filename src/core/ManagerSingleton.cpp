/*
 * Fills a holder's references from what the manager classes have published, so it has to run after
 * their CreateInstance pass.
 */
#include "core/ManagerSingleton.h"

// The type of the member passed in decides which manager it gets; one that isn't published leaves
// it empty.
template <class T>
static void FindPublished(Ref<T>& manager)
{
    manager = publishedManager<T>;
}

void ManagerReferences::FindManagers()
{
    FindPublished(apiMgr);
    FindPublished(blockLayerMgr);
    FindPublished(dialogMgr);
    FindPublished(downloadMgr);
    FindPublished(effectMgr);
    FindPublished(imageEffectMgr);
    FindPublished(loadingMgr);
    FindPublished(masterDataMgr);
    FindPublished(movieMgr);
    FindPublished(resourceMgr);
    FindPublished(saveDataMgr);
    FindPublished(soundMgr);
    FindPublished(skeletonMgr);
    FindPublished(threadMgr);
    FindPublished(touchMgr);
    FindPublished(tutorialMgr);
    FindPublished(viewMgr);
    FindPublished(webViewMgr);
    FindPublished(viewAnimationMgr);
}
