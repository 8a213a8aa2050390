/*
 * Gives a race object a skeleton figure and passes animation, direction, scale, alpha and removal
 * on to it. LoadSkeleton fills the controller that the other methods work on. Each of them tests
 * it first, so a view whose figure failed to load still runs, just without one. The enemy's view
 * builds on this with a figure from its spec, turned round.
 */
#include "modes/race/view/RaceSkeletonObjectView.h"

#include "modes/race/rules/RaceHurdleLogic.h"
#include "skeleton/UnitSkeletonController.h"

using Motions = eSkeletonBinaryAnimationId;

FIELDS_ON(RaceObjectView, RaceSkeletonObjectView, skeletonRootTrans)

void RaceSkeletonObjectView::LoadSkeleton(int unitId, int rarity, std::initializer_list<Motions> motions,
                                          eSkeletonCharacterAnimeId first)
{
    skeletonController =
        UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL, unitId, rarity, skeletonRootTrans);
    if (!skeletonController)
        return;
    // The motion sets go in before PlayAnime, as the first animation may come from one of them.
    for (Motions set : motions)
        skeletonController->LoadAnimationIDImmediately(set);
    skeletonController->PlayAnime(first, true);
    skeletonController->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
    skeletonController->SetDepth(calcDepth());
    FlipSkeleton(false);
}

void RaceSkeletonObjectView::DeactiveView()
{
    if (skeletonController)
        skeletonController->Destroy();
    RaceObjectView::DeactiveView();
}

void RaceSkeletonObjectView::ChangeAnime(eSkeletonCharacterAnimeId animeId, bool isLoop)
{
    if (skeletonController)
        skeletonController->PlayAnime(animeId, isLoop);
}

void RaceSkeletonObjectView::FlipSkeleton(bool flag)
{
    isFlip = flag;
    // Going through SetScale applies the new sign, but also puts any other scale back to
    // SKELETON_SCALE.
    SetScale(RaceDefine::SKELETON_SCALE);
}

void RaceSkeletonObjectView::SetScale(float scale)
{
    // Only x is mirrored: a scale of 0.5 becomes (-0.5, 0.5, 0.5) when flipped.
    if (skeletonController)
        skeletonController->sceneObject->SetLocalScale({isFlip ? -scale : scale, scale, scale});
}

void RaceSkeletonObjectView::OffSkeleton()
{
    if (skeletonController)
        skeletonController->SetActive(false);
}

void RaceSkeletonObjectView::ShowAlpha(float alpha)
{
    RaceObjectView::ShowAlpha(alpha);
    if (skeletonController)
        skeletonController->SetCurColor(skeletonController->CurColor().WithAlpha(alpha));
}

void RaceEnemyView::Init(Ref<EntityFieldView> fieldView, const Shared<IEntityLogic>& logic)
{
    RaceSkeletonObjectView::Init(fieldView, logic);
    LoadSkeleton(logic.As<RaceEnemyLogic>()->Spec().skeletonId, 1, {Motions::BATTLE}, eSkeletonCharacterAnimeId::IDLE);
    // Has to come after LoadSkeleton, which ends by setting the flip to false.
    FlipSkeleton(true);   // towards those who come
}
