// Where screens find the effects on the whole picture.
#pragma once

#include "core/ManagerSingleton.h"

class MotionBlur;
class UIShake;
class VignettingEffect;

// Holds references to the effects without creating them or choosing between them. They are filled
// through Fields and only read here, so a getter returns an unset Ref when its field was not
// given.
class ImageEffectManager final : public ManagerSingleton<ImageEffectManager> {
public:
    Ref<UIShake> CurUIShake() const { return curUIShake; }
    Ref<VignettingEffect> CurVignettingEffect() const { return curVignettingEffect; }
    Ref<MotionBlur> CurMotionBlur() const { return curMotionBlur; }

    void Fields(FieldList& list) override;

private:
    void onInit() override {}

    Ref<UIShake> curUIShake;
    Ref<VignettingEffect> curVignettingEffect;
    Ref<MotionBlur> curMotionBlur;
};
