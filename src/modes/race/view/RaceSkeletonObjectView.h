// Who runs, and who stands in the way
#pragma once

#include "modes/race/view/RaceObjectView.h"

class UnitSkeletonController;
enum class eSkeletonBinaryAnimationId : int;

class RaceSkeletonObjectView : public RaceObjectView {
public:
    void DeactiveView() override;

    void ChangeAnime(eSkeletonCharacterAnimeId animeId, bool isLoop) override;
    void FlipSkeleton(bool flag) override;
    void OffSkeleton() override;

    void Fields(FieldList& list) override;

protected:
    // On a failed load it returns early and the controller stays null. On success the figure is
    // left unflipped at SKELETON_SCALE, so a caller flips or scales it afterwards.
    void LoadSkeleton(int unitId, int rarity, std::initializer_list<eSkeletonBinaryAnimationId> motions,
                      eSkeletonCharacterAnimeId first);
    void ShowAlpha(float alpha) override;
    void SetScale(float scale);

    Ref<SceneObject> skeletonRootTrans;
    Ref<UnitSkeletonController> skeletonController;   // null while its figure is missing

private:
    // Kept apart from the scale, so that SetScale takes a plain size and the direction survives a
    // change of it.
    bool isFlip = false;
};

class RaceEnemyView final : public RaceSkeletonObjectView {
public:
    void Init(Ref<EntityFieldView> fieldView, const Shared<IEntityLogic>& logic) override;

private:
    // LoadSkeleton asks for this too, so the figure itself gets the offset.
    int calcDepth() const override { return RaceObjectView::calcDepth() + RaceDefine::ENEMY_DEPTH_OFFSET; }
};
