// Lets an animator colour a figure.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class SkeletonController;

// Nothing is coloured until Init has given a figure. The colour is a field, changed from outside
// and only read here.
class AnimatorSkeletonController final : public Component {
public:
    void Init(Ref<SkeletonController> figure) { skeleton = figure; }
    void Fields(FieldList& list) override;

private:
    void LateUpdate() override;

    Color color = WHITE;
    Ref<SkeletonController> skeleton;
};
