// A treasure box: it pops out of a fallen enemy, and later flies to the header, where it is counted.
#pragma once

#include "modes/battle/effects/SkillEffectCtrl.h"

class TreasureEffectController final : public SkillEffectCtrl {
public:
    void ResetParameter(const SceneObject& original) override;
    void StartMove(Vector3 target, Action<> onArrival);
    bool IsMotionFinished() const { return clock >= DROP_TIME; }

    bool _Update() override;   // lives until it has arrived

private:
    static constexpr float DROP_TIME = 0.5f;

    Vector3 target, direction;
    float speed = 0;   // 0 as long as it lies there
    Action<> onArrival;
};
