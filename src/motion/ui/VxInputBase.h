// A device that presses widgets: fingers, keys, the mouse, or a ray that points at them. For each kind there are ten,
// one for each finger or player. Widgets ask what it does to them. Each state shows its beginning for one frame.
#pragma once

#include "motion/ui/VxCollisionManager.h"
#include "motion/ui/VxUITypes.h"

class VxUIManager;

class VxInputBase {
public:
    VxInputBase(VxUIManager& manager, VxInputTypes type, int inputIndex)
        : uiManager(manager), type(type), inputIndex(inputIndex)
    {
    }
    virtual ~VxInputBase() = default;

    VxInputTypes Type() const { return type; }
    int InputIndex() const { return inputIndex; }
    bool Enable() const { return enable; }
    void SetEnable(bool value);   // a press that is under way is dropped
    void Update();                // once a frame, before the widgets ask

    VxInputRangeTypes GetDown(const VxUIBase& widget) const { return Ask(StateTypes::Down, true, widget); }
    VxInputRangeTypes GetDownLoop(const VxUIBase& widget) const { return Ask(StateTypes::Down, false, widget); }
    VxInputRangeTypes GetUp(const VxUIBase& widget) const { return Ask(StateTypes::Wait, true, widget); }
    bool IsLost() const
    {
        return !enable || (state == StateTypes::Wait && !isFirstFrame);
    }   // nobody hears of its release

protected:
    enum class StateTypes { Wait, Down, Select };

    void Enter(StateTypes newState);
    virtual void Sample() {}       // reads the device
    virtual void UpdateWait() {}   // each frame but the first of the state
    virtual void UpdateDown() {}
    virtual void UpdateSelect() {}
    virtual VxInputRangeTypes RangeOf(const VxUIBase& widget) const = 0;
    void FindHits(Vector2 pixel, Ref<SceneObject> front);   // which the user interface has found there

    VxUIManager& uiManager;
    float stateTime = 0;   // in seconds
    VxCollisionManager::HitList hitObjectList;

private:
    VxInputRangeTypes Ask(StateTypes wanted, bool isBeginning, const VxUIBase& widget) const
    {
        return enable && state == wanted && isFirstFrame == isBeginning ? RangeOf(widget) : VxInputRangeTypes::None;
    }

    const VxInputTypes type;
    const int inputIndex;
    bool enable = false;
    StateTypes state = StateTypes::Wait;
    bool isFirstFrame = false;
};
