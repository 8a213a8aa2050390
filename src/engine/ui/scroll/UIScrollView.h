// Lets a finger move what a panel shows: the content follows it, runs on for a while and springs back at its ends. It
// stands on the panel's object, and moves that one way and the panel's region the other, so the region stays in place.
// Whatever shall take the drags has a collider and a UIDragScrollView.
#pragma once

#include "engine/base/Callback.h"
#include "engine/ui/UIRect.h"

#include <optional>

class SpringPanel;
class UIScrollBar;

class UIScrollView : public Component {
public:
    NAMED_ENUM_IN_CLASS(Movement, HORIZONTAL, VERTICAL, UNRESTRICTED)

    Movement movement = Movement::VERTICAL;
    Pivot contentPivot = Pivot::TOP_LEFT;   // where the content begins, and lies when it is smaller than the view
    Ref<UIScrollBar> horizontalScrollBar, verticalScrollBar;

    // Off while the content goes on beyond what stands there now: then no edge holds it.
    bool restrictWithinPanel = true;

    Action<> onDragStarted, onDragFinished;
    Action<> onStoppedMoving;   // it came to rest after a drag

    Rect Bounds() const;            // of the content, seen from its own object
    void SetBounds(Rect content);   // by who knows better than the widgets that stand there now
    Rect View() const;              // what is seen of it, without the panel's soft borders; likewise

    // Each leaves the other axis alone when only one can move.
    void ResetPosition();                                                        // to the content's beginning
    void SetDragAmount(float right, float down, bool updateScrollBars = true);   // 0 to 1, from the upper left
    void MoveRelative(Vector2 by, bool updateScrollBars = true);
    bool RestrictWithinBounds(bool isInstant);   // false when there was nothing to correct

    void SpringTo(Vector2 position, float strength, Action<> onFinished = nullptr);
    void DisableSpring();
    void UpdateScrollbars();

    Vector2 currentMomentum;   // units a second
    bool IsDragging() const { return isDragging; }
    bool IsRunningOn() const { return isRunningOn && currentMomentum != Vector2(); }

    // A finger or the wheel.
    void Press(bool isPressed, int fingerId = 0);
    void Drag(Vector2 by, int fingerId = 0);
    void Scroll(float steps);

    void Fields(FieldList& list) override;

private:
    void Start() override;
    void LateUpdate() override;

    UIPanel& FindPanel() const;
    Vector2 Movable(Vector2 by) const;
    Vector2 Correction() const;
    void OnScrollBar();

    mutable Ref<UIPanel> panel;
    std::optional<Rect> knownBounds;
    Ref<SpringPanel> spring;
    Vector2 dragged;   // in this frame
    int finger = -1;   // that holds it
    bool isDragging = false;
    bool isSpringHeld = false;   // it goes on after a mere tap
    bool isRunningOn = false;
};
