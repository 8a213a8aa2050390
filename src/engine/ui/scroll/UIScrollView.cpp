/*
 * Scrolls by shifting its own object and the panel's clip offset against each other. A finger
 * moves the content through Press and Drag, while LateUpdate measures its speed. After the release
 * LateUpdate lets the content run on and slow down, and RestrictWithinBounds calls it back from
 * beyond an end, by way of a SpringPanel. MoveRelative has the bars follow unless told not to, and
 * a bar that is set moves the content through OnScrollBar.
 */
#include "engine/ui/scroll/UIScrollView.h"

#include "engine/scene/World.h"
#include "engine/ui/UIBounds.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/scroll/SpringPanel.h"
#include "engine/ui/scroll/UIScrollBar.h"

#include <algorithm>

FIELDS(UIScrollView, movement, contentPivot, Optional(horizontalScrollBar), Optional(verticalScrollBar),
       restrictWithinPanel)

// What is lost of the speed, and how much faster beyond an end; a second's part is e to the minus this.
static constexpr float FRICTION = 3, FRICTION_BEYOND_END = 25;
static constexpr float LEAST_SPEED = 20;
static constexpr float RESISTANCE_BEYOND_END = 0.4f;   // how much of a drag the content still follows there
static constexpr float RETURN_STRENGTH = 13;
static constexpr float WHEEL_SPEED = 900;

void UIScrollView::Start()
{
    for (Ref<UIScrollBar> bar : {horizontalScrollBar, verticalScrollBar})
        if (bar)
            bar->onChange.Add(Bind(this, &UIScrollView::OnScrollBar));
    UpdateScrollbars();
}

// A template may place the object anywhere. From then on the region's centre says where on the screen it lies.
UIPanel& UIScrollView::FindPanel() const
{
    if (!panel) {
        panel = GetComponent<UIPanel>();
        Vector2 place = sceneObject->LocalPosition().XY();
        // The region's middle in the object's own space stays where it was, since place is added
        // here and taken off by the offset. Later moves then only need to set the offset to
        // -place.
        panel->SetClipRegion(panel->ClipCenter() + panel->ClipOffset() + place, panel->ClipSize());
        panel->SetClipOffset(-place);
    }
    return *panel;
}

Rect UIScrollView::Bounds() const { return knownBounds ? *knownBounds : BoundsOf(*sceneObject, *sceneObject); }

void UIScrollView::SetBounds(Rect content)
{
    knownBounds = content;
    UpdateScrollbars();
}

Rect UIScrollView::View() const
{
    const UIPanel& region = FindPanel();
    Rect view = region.LocalRect();
    Vector2 soft = region.IsClipping() ? region.ClipSoftness() : Vector2();
    return {view.x + soft.x, view.y + soft.y, view.width - 2 * soft.x, view.height - 2 * soft.y};
}

Vector2 UIScrollView::Movable(Vector2 by) const
{
    return {movement == Movement::VERTICAL ? 0 : by.x, movement == Movement::HORIZONTAL ? 0 : by.y};
}

void UIScrollView::MoveRelative(Vector2 by, bool updateScrollBars)
{
    if (by == Vector2())
        return;
    UIPanel& region = FindPanel();
    Vector3 place = sceneObject->LocalPosition() + by;
    sceneObject->SetLocalPosition(place);
    region.SetClipOffset(-place.XY());
    if (updateScrollBars)
        UpdateScrollbars();
}

// How far the content has to move so that it fills the view, or lies at its place in it when it is smaller.
static float Correct(float low, float spare, float pivot)
{
    // low is the content's edge seen from the view's. Content of 200 in a view of 300 has 100 to
    // spare: with pivot 1 its low edge belongs at 100.
    if (spare >= 0)
        return spare * pivot - low;
    // Content of 1000 in 300 may have its edge from -700 to 0: at 20 it goes back by 20, at -730
    // on by 30.
    return std::clamp(low, spare, 0.0f) - low;
}

Vector2 UIScrollView::Correction() const
{
    if (!restrictWithinPanel)
        return {};
    Rect content = Bounds(), view = View();
    Vector2 pivot = PartsOf(contentPivot);
    return Movable({Correct(content.x - view.x, view.width - content.width, pivot.x),
                    Correct(content.y - view.y, view.height - content.height, pivot.y)});
}

void UIScrollView::ResetPosition()
{
    Vector2 pivot = PartsOf(contentPivot);
    SetDragAmount(pivot.x, 1 - pivot.y);
}

void UIScrollView::SetDragAmount(float right, float down, bool updateScrollBars)
{
    DisableSpring();
    currentMomentum = {};
    Rect content = Bounds(), view = View();
    Vector2 spare{view.width - content.width, view.height - content.height}, pivot = PartsOf(contentPivot);
    // Content that fits goes to its pivot. For larger content, 0 down means part 1, its upper end.
    Vector2 part{spare.x < 0 ? right : pivot.x, spare.y < 0 ? 1 - down : pivot.y};
    MoveRelative(Movable({view.x + spare.x * part.x - content.x, view.y + spare.y * part.y - content.y}),
                 updateScrollBars);
}

bool UIScrollView::RestrictWithinBounds(bool isInstant)
{
    constexpr float ROUNDING = 0.1f;
    Vector2 by = Correction();
    // Gaps this small come from rounding and would only start a needless spring.
    if (by.Length() < ROUNDING)
        return false;
    currentMomentum = {};
    if (isInstant) {
        DisableSpring();
        MoveRelative(by);
    } else {
        SpringTo(sceneObject->LocalPosition().XY() + by, RETURN_STRENGTH, onStoppedMoving);
    }
    return true;
}

void UIScrollView::SpringTo(Vector2 position, float strength, Action<> onFinished)
{
    if (!spring)
        spring = GetComponent<SpringPanel>();
    if (!spring)
        spring = sceneObject->AddComponent<SpringPanel>();
    // LateUpdate must not run the content on while the spring pulls it.
    currentMomentum = {};
    isRunningOn = false;
    spring->Begin(position, strength, std::move(onFinished));
}

void UIScrollView::DisableSpring()
{
    if (spring)
        spring->SetEnabled(false);
}

// Bars show the part of the way that the content has gone, from the upper left.
void UIScrollView::UpdateScrollbars()
{
    if (!horizontalScrollBar && !verticalScrollBar)
        return;
    Rect content = Bounds(), view = View();
    auto show = [](Ref<UIScrollBar> bar, float gone, float contentSize, float viewSize) {
        if (!bar)
            return;
        bar->SetBarSize(contentSize > 0 ? viewSize / contentSize : 1);
        // Without notify, or the bar's handler would move the content in turn.
        bar->SetValue(contentSize > viewSize ? gone / (contentSize - viewSize) : 0, false);
    };
    show(horizontalScrollBar, view.x - content.x, content.width, view.width);
    show(verticalScrollBar, content.y + content.height - view.y - view.height, content.height, view.height);
}

void UIScrollView::OnScrollBar()
{
    SetDragAmount(horizontalScrollBar ? horizontalScrollBar->Value() : 0,
                  verticalScrollBar ? verticalScrollBar->Value() : 0, false);
}

// The finger that came first holds it.
void UIScrollView::Press(bool isPressed, int fingerId)
{
    if (isPressed && finger < 0 && IsTakingPart()) {
        finger = fingerId;
        // A press stops a spring. If no drag follows, the release lets it go on to its target.
        isSpringHeld = spring && spring->IsEnabled();
        DisableSpring();
        currentMomentum = dragged = {};
    } else if (!isPressed && finger == fingerId) {
        finger = -1;
        // Set before the handlers run, because one that calls SpringTo sets it to false again.
        isRunningOn = isDragging || !isSpringHeld;
        if (std::exchange(isDragging, false))
            onDragFinished();
        else if (isSpringHeld && spring)
            spring->SetEnabled(true);
    }
}

void UIScrollView::Drag(Vector2 by, int fingerId)
{
    if (!IsTakingPart() || finger != fingerId)
        return;
    if (!std::exchange(isDragging, true))
        onDragStarted();
    // Taken before the move: beyond an end, a drag of 10 moves the content by 4.
    Vector2 gap = Correction();
    by = Movable(by);
    by = {by.x * (gap.x != 0 ? RESISTANCE_BEYOND_END : 1), by.y * (gap.y != 0 ? RESISTANCE_BEYOND_END : 1)};
    dragged = dragged + by;
    MoveRelative(by);
}

void UIScrollView::Scroll(float steps)
{
    if (!IsTakingPart() || finger >= 0)
        return;
    DisableSpring();
    Vector2 by = movement == Movement::HORIZONTAL ? Vector2{steps, 0} : Vector2{0, -steps};
    // Steps add up. One of them starts at 900 and, with a friction of 3, carries the content about
    // 300 if no end is near.
    currentMomentum = currentMomentum + by * WHEEL_SPEED;
    isRunningOn = true;
}

void UIScrollView::LateUpdate()
{
    float seconds = World::Current().UnscaledDeltaTime();
    // The time is a divisor below.
    if (seconds <= 0)
        return;
    if (finger >= 0) {   // the speed at which it will be let go
        constexpr float LATEST_FRAME = 0.6f;
        // At an even drag the speed reaches 0.6, 0.84 and 0.936 of the finger's in three frames;
        // when the finger rests, 0.4 of it remains each time.
        currentMomentum = Lerp(currentMomentum, dragged * (1 / seconds), LATEST_FRAME);
        dragged = {};
        return;
    }
    if (!isRunningOn)
        return;
    MoveRelative(currentMomentum * seconds);
    // Asked after the move, so the frame that passes an end is already braked hard: in a sixtieth
    // of a second about a third of the speed is lost.
    float friction = Correction() == Vector2() ? FRICTION : FRICTION_BEYOND_END;
    currentMomentum = currentMomentum * std::exp(-friction * seconds);
    if (currentMomentum.Length() >= LEAST_SPEED)
        return;
    currentMomentum = {};
    isRunningOn = false;
    // Beyond an end the spring gets onStoppedMoving and runs it on arrival, so it isn't run here
    // too.
    if (!RestrictWithinBounds(false))
        onStoppedMoving();
}
