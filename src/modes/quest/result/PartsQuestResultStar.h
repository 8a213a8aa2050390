// The stars that a victory was worth: they land one by one. It rains petals for all three.
#pragma once

#include "engine/scene/Component.h"

class Animator;
class ParticleSystem;

class PartsQuestResultStar final : public Component {
public:
    void Initialize();
    Routine PlayAnime(int starNum);
    void SetAnimeEnd(int starNum);   // all of them have landed
    Routine PlayExitAnime(int starNum);

    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> grid;
    Ref<ParticleSystem> petals;
    List<Ref<Animator>> animators;   // from left to right
};
