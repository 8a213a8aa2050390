// A field on the ground: as wide as it reaches, with a rim that tells whose it is.
#pragma once

#include "modes/battle/effects/SkillEffectCtrl.h"

class FieldDataBase;

class FieldEffectCtrl final : public SkillEffectCtrl {
public:
    // The template that its author wants for it; null: nothing is to be seen.
    static Ref<SceneObject> OriginalOf(const FieldDataBase& field);
    void Cover(const FieldDataBase& field);
    void Fields(FieldList& list) override;

private:
    int GroundOrder() const override;

    Ref<SceneObject> rimOfPlayer, rimOfEnemies;
};
