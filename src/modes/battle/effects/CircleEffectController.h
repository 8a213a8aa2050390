// Pieces that go around a unit, behind it and before it in turn. They come and go one by one as long as the circle lasts.
#pragma once

#include "battle/effect/CircleEffectChild.h"
#include "modes/battle/effects/SkillEffectCtrl.h"

class CircleEffectController final : public SkillEffectCtrl {
public:
    void AddEffect(int number);         // so many more, if there are as many
    void DisableTop(bool isLeftDir);    // the one farthest to where the unit looks goes

    void ResetParameter(const SceneObject& original) override;   // nobody is there yet
    void Begin(BattleCameraEffect&) override;
    void SetSortOrderBack() override { SortPieces(); }
    void SetSortOrderFront() override;
    bool _Update() override;
    void Pause() override;
    void Resume() override;

    void Fields(FieldList& list) override;

private:
    void SortPieces();
    int OrderOfUnit() const;

    List<Ref<CircleEffectChild>> Children;
    float Radius = 0, Roll = 10, Yaw = 0;   // the angles in degrees
    float angularVelocity = 180;            // degrees a second
};
