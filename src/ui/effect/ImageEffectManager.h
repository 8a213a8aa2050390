// Where screens find the effects on the whole picture.
#pragma once

#include "core/ManagerSingleton.h"

class VignettingEffect;

class ImageEffectManager final : public ManagerSingleton<ImageEffectManager> {
public:
    Ref<VignettingEffect> CurVignettingEffect() const { return curVignettingEffect; }

    void Fields(FieldList& list) override;

private:
    void onInit() override {}

    Ref<VignettingEffect> curVignettingEffect;
};
