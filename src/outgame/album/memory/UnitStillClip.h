// Shows a part of a picture, given in the picture's own pixels.
#pragma once

#include "engine/ui/UITexture.h"

class UnitStillClip final : public Component {
public:
    void SetDrawRect();   // anew, after the picture has changed
    void Fields(FieldList& list) override;

    Ref<UITexture> thisTexture;
    UITexture::Aspect aspect{};       // unless FREE, one side of the range follows the other, and the widget's shape
    Vector2 startPoint, range;

private:
    void Start() override { SetDrawRect(); }
};
