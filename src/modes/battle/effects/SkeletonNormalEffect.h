// An effect that carries a figure with motions of its own, and goes with the last of them.
#pragma once

#include "modes/battle/effects/SkillEffectCtrl.h"
#include "skeleton/BattleSkeletonController.h"

class SkeletonNormalEffect : public SkillEffectCtrl {
public:
    // Where the figure stands among the particles and the units
    NAMED_ENUM_IN_CLASS(eSortOrder, DEFAULT, FOREMOST, FRONT, BACK, TOP_BACK)
    NAMED_ENUM_IN_CLASS(eSortOrderType, FRONT_OF_FX, BACK_OF_FX)

    void ResetParameter(const SceneObject& original) override;
    void Begin(BattleCameraEffect& camera) override;
    bool _Update() override;
    void SetSortOrderBack() override;
    void SetSortOrderFront() override;
    void Pause() override;
    void Resume() override;

    void Fields(FieldList& list) override;

protected:
    using Motion = eSkeletonCharacterAnimeId;

    virtual Routine Course();   // from its beginning to its end, in the battle's steps
    void Play(Motion motion, bool isLoop);
    void Strike();   // to be heard, too
    bool IsMoving() const { return unitSkeletonController && unitSkeletonController->IsPlayAnimeBattle(); }
    bool HasArrived() const;

private:
    void SetDepth();

    int skillId = 0, index = 0;   // which figure
    Ref<SceneObject> figure;      // below it, as large as that is to be
    eSortOrder sortOrder{};
    eSortOrderType sortOrderType = eSortOrderType::BACK_OF_FX;
    bool isFrontSort = false;     // before everybody, unless `sortOrder` says more
    bool Roop = false;            // its motion goes on until its particles are over

    Ref<UITweener> PositionTween;   // of those in its list, the one that leads it to its end

    Ref<BattleSkeletonController> unitSkeletonController;
    Routine course;
};

// Flies to the middle of the field after its first motion, and strikes there.
class RidurSylphEffect final : public SkeletonNormalEffect {
private:
    Routine Course() override;
};
