// A panel on which a finger moves something else, as the tower's floors: along one axis or both, within limits. What
// was let go glides on and settles on a grid; what was tapped comes to the focus. Positions count in the panel's units,
// from its centre.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/ui/input/TouchReceiver.h"

// What is moved
class BaseTouchControlledObject : public Component {
public:
    virtual void ReceiveCtrlPos(Vector3 /*offset*/) {}   // in the world, from where it stood at first
    virtual void ProcessEndMovement() {}                 // it has settled
};

class TouchControllerPanel final : public Component, public TouchReceiver, private ManagerReferences {
public:
    NAMED_ENUM_IN_CLASS(eMoveKind, Horizontal, Vertical, Both)

    void Init(Vector2 leftTopLimit, Vector2 rightBottomLimit, float horizontalGap, float verticalGap,
              bool isDisableByDialog);
    float VerticalFitGap() const { return fitGap.y; }

    // From 0, where it stood at first, to 1 for the whole height of the limits
    void TeleportByVerticalRate(float rate);
    void JumpByVerticalRate(float rate);   // glides there

    void Teleport();                               // brings what was touched last to the focus
    void SetCtrlPosY(float y) { ctrlPos.y = y; }   // moves nothing yet

    void Fields(FieldList& list) override;

private:
    enum class eState { None, Drag, Slip, Fit, Jump };

    void OnPress(bool pressed) override;
    void OnDrag(Vector2 pixels) override;
    void Update() override;

    void Slip();
    void Fit();
    void JumpTo(Vector2 target);
    void Move(Vector2 way);
    void Publish();
    void EndMovement();
    Vector2 AlongAxes(Vector2 way) const;   // without what moveKind forbids
    Vector2 Limited(Vector2 position) const;
    Vector2 Snapped(Vector2 position) const;
    bool IsInBlockArea(Vector2 position) const;

    eMoveKind moveKind = eMoveKind::Both;
    List<Ref<BaseTouchControlledObject>> ctrlObjList;
    Vector2 forcusPos;
    Ref<SceneObject> tabBlockAreaLeftTop, tabBlockAreaRightBottom;   // taps between these corners don't jump

    Vector2 leftTopLimitPos, rightBottomLimitPos;
    Vector2 fitGap{0.2f, 0.2f};
    bool isDisableByDialog = false;

    eState state = eState::None;
    Vector2 ctrlPos;
    Vector2 deltaPos;   // the latest movement, which goes on after the release
    Vector2 fitTargetPos;
    Vector2 touchStartPos, touchPos, prevPos;
    bool isPressed = false;
};
