// Loads what a figure is made of: its data, the skeleton that it shares with others, and the object that plays it.
#pragma once

#include "data/UnitDefine.h"
#include "engine/base/Callback.h"
#include "engine/scene/SceneObject.h"
#include "engine/skeleton/SkeletonDataAsset.h"
#include "skeleton/SkeletonManager.h"

class FileAsset;
enum class eUnloadType : uint8_t;

struct SkeletonResourceSet {
    SkeletonResourceSet(eSkeletonType type, int skinId, int trgIdx0, int trgIdx1);

    SkeletonResourceInfo Info;
    int64_t ResourceIndex;   // of both
    int SkinId, UnitId;
    int TrgIdx0, TrgIdx1;
    Ref<SkeletonDataAsset> Skelton;
    Ref<FileAsset> Animation;   // the shared skeleton; null for figures that bring their own
    Ref<SceneObject> Controller;   // belongs to whoever asked

    // Makes the figure of these two in the size that its kind has. An error without data.
    void Build() const;
};

namespace SkeletonResourceLoader {

// By which a unit's figure is found. With USER_DATA_RARITY it looks as the player has chosen for his own.
int GetSkinId(eSkeletonType skeletonType, int unitId, int rarity,
              UnitDefine::eSkinType skin = UnitDefine::eSkinType::Sd);

// The figure's files go by the first index, or by both: most pass the skin's id and 0. The second is the colour of enemies
// that have several; -1 for none. Answers before it returns when it isn't to load in the background.
void Load(eSkeletonType skeletonType, int skinId, int trgIdx0, int trgIdx1, Ref<SceneObject> parent,
          Action<Shared<SkeletonResourceSet>> callback, bool isAsync);
Shared<SkeletonResourceSet> LoadImmediately(eSkeletonType skeletonType, int skinId, int trgIdx0, int trgIdx1,
                                            Ref<SceneObject> parent);

// Keeps the loaded figure over changes of the screen.
void RegistCommon(eSkeletonType skeletonType, int skinId);
void SetUnloadType(eSkeletonType skeletonType, int skinId, eUnloadType unloadType);
void UnloadResource(eSkeletonType skeletonType, int skinId, bool isUnloadTypeNoneOnly);

// The loaded figure, ready to move. When its files are missing, which the log tells, it is null and nobody is called.
template <class Controller>
Ref<Controller> CreateController(const SkeletonResourceSet& set, const Action<Ref<Controller>>& callback)
{
    if (!set.Controller)
        return nullptr;
    if (!set.Skelton) {
        set.Controller->Destroy();
        return nullptr;
    }
    Ref<Controller> controller = set.Controller->template GetComponent<Controller>();
    controller->Create(set);
    callback(controller);
    return controller;
}

// Both together; the skin's id is the first index. Nobody is called when the parent is gone by then.
template <class Controller>
void LoadController(eSkeletonType skeletonType, int skinId, int trgIdx1, Ref<SceneObject> parent,
                    Action<Ref<Controller>> callback)
{
    Load(skeletonType, skinId, skinId, trgIdx1, parent,
         Bind(SkeletonManager::Instance(), [callback](Shared<SkeletonResourceSet> set) { CreateController(*set, callback); }),
         true);
}

}
