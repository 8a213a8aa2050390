// The emblem above the notice of a new player level.
#pragma once

#include "engine/scene/Component.h"

class Animator;
class ParticleSystem;
class UIPanel;

class TeamLevelUpAnimation final : public Component {
public:
    void Play();   // from the beginning
    void Stop();
    void SetDepth(int depth);

    void Fields(FieldList& list) override;

private:
    void Wake() override;

    Ref<UIPanel> panel;
    Ref<Animator> animator;

    List<Ref<ParticleSystem>> rendererList;
    List<int> defaultSortingOrders;   // theirs, above the panel's
};
