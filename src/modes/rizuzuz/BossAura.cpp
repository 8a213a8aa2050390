/*
 * Makes the aura effect for hard and very hard bosses and keeps it on a bone of the boss's figure.
 * CreateBossAura loads and sizes it once; TrackTarget is a routine that then moves it frame by
 * frame. A null aura ends that routine at once, so the result of the first can go straight into
 * the second.
 */
#include "modes/rizuzuz/BossAura.h"

#include "data/RizuzuzDefine.h"
#include "engine/particle/ParticleSystem.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"

Ref<SceneObject> RizuzuzUtility::CreateBossAura(Ref<SceneObject> parent, eRizuzuzBossDifficulity difficulty, int depth,
                                                float scale)
{
    using Difficulity = eRizuzuzBossDifficulity;
    if (difficulty != Difficulity::HARD && difficulty != Difficulity::VERY_HARD)
        return nullptr;
    bool isHard = difficulty == Difficulity::HARD;
    Ref<SceneObject> aura = ResourceManager::Instance()->LoadImmediately(
        isHard ? eResourceId::RIZUZUZ_HARD_BOSS_AURA_VER142 : eResourceId::RIZUZUZ_VERY_HARD_BOSS_AURA_VER142, parent);
    if (!aura)
        return nullptr;
    for (Ref<ParticleSystem> flames : aura->GetComponentsInChildren<ParticleSystem>(true)) {
        flames->sceneObject->SetLocalScale(flames->sceneObject->LocalScale() * scale);
        flames->SetSortingOrder(depth);
    }
    return aura;
}

Routine RizuzuzUtility::TrackTarget(Ref<SceneObject> aura, Ref<UnitSkeletonController> figure)
{
    // Both are tested again after every wait, since either can go away between two frames.
    while (aura && figure) {
        Skeleton& skeleton = figure->GetSkeleton();
        const Bone* bone = skeleton.FindBone(RizuzuzDefine::BOSS_AURA_BONE_NAME);
        if (!bone)
            bone = skeleton.FindBone(RizuzuzDefine::BOSS_AURA_BONE_DEFAULT_NAME);
        // With neither bone found, the aura stays where it was and the search is repeated next
        // frame.
        if (bone)
            aura->SetLocalPosition(BattleUnitBaseSkeletonController::BoneWorldToLocalPos(*bone, *figure->sceneObject));
        co_await NextFrame();
    }
}
