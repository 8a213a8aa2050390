// Carries a value from a start to an end, along a curve. Its owner feeds it the time:
//
//     blend.SetBlend(shown, wanted, 0.5f);
//     blend.Update(deltaTime);              once a frame; shows the time reached in the one before
//     Show(blend.CurrentValue());
#pragma once

#include "engine/base/Math.h"

class VxBlendBase {
public:
    // "Up" starts slowly, "Down" ends slowly; those with a 2 do so even more.
    enum class BlendTypes { Linear, Up, Down, UpDown, Up2, Down2, UpDown2 };

    explicit VxBlendBase(BlendTypes type) : blendType(type) {}

    float CurrentBlendTime() const { return currentBlendTime; }
    float BlendTime() const { return blendTime; }
    void SetCurrentBlendTime(float time) { currentBlendTime = time; }
    void SetPause(bool value) { isPaused = value; }   // time and value stand still

protected:
    float Progress() const;        // from 0 to 1
    float FixedProgress() const;   // the same along the curve

    BlendTypes blendType;
    float currentBlendTime = 0, blendTime = 0;
    bool isPaused = false;
};

template <class T>
class VxBlend final : public VxBlendBase {
public:
    using VxBlendBase::VxBlendBase;

    void SetBlend(T start, T end, float time)
    {
        startValue = currentValue = start;
        endValue = end;
        blendTime = time;
        currentBlendTime = 0;
    }

    void Update(float deltaTime)
    {
        currentValue = CurrentValue();
        isOver = Progress() >= 1 || startValue == endValue;
        if (!isPaused && currentBlendTime <= blendTime)
            currentBlendTime += deltaTime;
    }

    T CurrentValue() const;
    bool IsOver() const { return isOver; }   // as of the last update
    T EndValue() const { return endValue; }

private:
    T startValue{}, endValue{}, currentValue{};
    bool isOver = false;
};

using VxBlendValue = VxBlend<float>;
using VxBlendIntValue = VxBlend<int>;   // goes in whole steps, towards the start
using VxBlendVector = VxBlend<Vector3>;
