// The number of a floor, large over the screen: the player has come there, somebody big waits there, or it was the
// last. Each of the three has a template of its own.
#pragma once

#include "ui/util/AnimationBase.h"

class Animator;
class CustomUILabel;
class UIPanel;

class FloorArrivedAnimController final : public AnimationBase {
public:
    void Setup(int floorNum);
    bool IsPlaying() const;

    void Fields(FieldList& list) override;

private:
    void initialize() override {}
    void setDepth(int depth) override;
    Routine updateAnimation() override;

    Ref<UIPanel> curPanel;
    Ref<Animator> floorArrivedAnim;
    std::string animName;
    Ref<CustomUILabel> numLabel;
};
