// A line from whoever uses a skill to where its effect appears.
#pragma once

#include "modes/battle/effects/SkillEffectCtrl.h"

NAMED_ENUM(eBattleSkillSortType, TARGET_FRONT, TARGET_BACK, OWNER_FRONT, OWNER_BACK, ALL_FRONT, ALL_BACK)

class LineEffectController final : public SkillEffectCtrl {
public:
    void Begin(BattleCameraEffect& camera) override;
    bool _Update() override;
    void SetSortOrderBack() override;
    void SetSortOrderFront() override;

    void Fields(FieldList& list) override;

private:
    void SortLine();

    Ref<ParticleSystem> LineRenderer;   // drawn to the right, LENGTH long, from its own place
    eBattleSkillSortType sortType = eBattleSkillSortType::ALL_FRONT;
    Vector3 offset;                     // of its beginning, from where the owner stands
    float duration = 0;

    static constexpr float LENGTH = 100;
};
