// The way to the tower, while a season runs.
#pragma once

#include "modes/quest/PartsButtonCircle.h"

class Animator;

class PartsTowerButtonCircle final : public PartsButtonCircle {
public:
    static Ref<PartsTowerButtonCircle> Load(Ref<SceneObject> parent);

    void StartAnimation() override;
    void Fields(FieldList& list) override;

private:
    void Initialize();

    Ref<SceneObject> animationPos;
    Ref<Animator> animator;
};
