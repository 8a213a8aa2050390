// Lets the digits of the total damage light up, one after the other from the last one on.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class Animator;

class PartsBossTotalDamageNumAnimation final : public Component {
public:
    void PlayNormalAnim(int count);
    void PlayNormalUBAnim(int count);
    void PlayComboUBAnim(int count);
    void PlayLargeUBAnim(int count);

    void Fields(FieldList& list) override;

private:
    Routine Play(const char* state, float interval, int count);

    List<Ref<Animator>> animators;   // the last digit first
};
