/*
 * Turns the frame's fingers and mouse pointer into notifications for the TouchReceiver components
 * of the object that lies in front. Dispatch enters through the one active dispatcher, whose
 * Process first updates the hover and then, for each finger that is down, picks an object and goes
 * on to Press, Hold or Release by phase. These keep their state in the finger's UITouch slot,
 * which starts afresh with a press, and speak through Tell. Receivers may call the static
 * functions meanwhile, so focus and hover are changed before anyone is told.
 */
#include "engine/ui/input/UIDispatcher.h"

#include "engine/app/Screen.h"
#include "engine/base/Log.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/Input.h"
#include "engine/input/Physics.h"
#include "engine/render/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIWidget.h"
#include "engine/ui/input/TouchReceiver.h"

#include <algorithm>
#include <tuple>

FIELDS(UIDispatcher, holdDelay, dragThreshold, clickThreshold, layerMask)

static UIDispatcher* activeDispatcher = nullptr;

void UIDispatcher::OnEnable() { activeDispatcher = this; }

void UIDispatcher::OnDisable()
{
    // With two dispatchers the one enabled last is active, and switching off the other must not
    // take it away.
    if (activeDispatcher == this)
        activeDispatcher = nullptr;
    for (UITouch& touch : touches)
        touch = {};
    hovered = selected = nullptr;
}

// A receiver may destroy itself and others meanwhile; one that fails doesn't keep the others from hearing.
template <class... Args>
static void Tell(Ref<SceneObject> object, void (TouchReceiver::*notification)(Args...),
                 std::type_identity_t<Args>... args)
{
    // A receiver may remove components, so the index moves on only while the same component still
    // stands at it. When B of A, B, C removes itself at index 1, C slides to 1 and is told next.
    // The Ref turns false when the object is destroyed, which ends the loop.
    for (size_t i = 0; object && object->IsActive() && i < object->Components().size();) {
        Component* component = object->Components()[i];
        try {
            if (auto* receiver = dynamic_cast<TouchReceiver*>(component))
                (receiver->*notification)(args...);
        } catch (const std::exception& error) {
            Log::Error(component->ClassName() + " on '" + component->sceneObject->Path() +
                       "', touched: " + error.what());
        }
        if (object && i < object->Components().size() && object->Components()[i] == component)
            i++;
    }
}

// What is drawn later compares greater.
using DrawingOrder = std::tuple<int, int, int, int>;
constexpr int REARMOST = std::numeric_limits<int>::min();
constexpr float LEAST_TOUCHED_ALPHA = 0.5f / 255;   // what is only there to be touched lies just above

static DrawingOrder OrderIn(const UIPanel* panel, int depth)
{
    if (!panel)
        return {REARMOST, 0, 0, depth};
    return {panel->SortingLayer(), panel->SortingOrder(), panel->Depth(), depth};
}

// An object that only holds widgets lies where the rearmost of them does: a button among them lies in front of it.
static DrawingOrder OrderOf(const Collider& collider, const UIPanel* panel)
{
    const SceneObject& object = *collider.sceneObject;
    if (collider.sortingLayer != Collider::NOT_DRAWN)
        return {collider.sortingLayer, collider.sortingOrder, 0, REARMOST};
    if (Ref<UIWidget> widget = object.GetComponent<UIWidget>())
        return OrderIn(panel, widget->Depth());
    DrawingOrder rearmost = OrderIn(panel, REARMOST);
    // The starting value would win every std::min, so the first widget replaces it. It stays only
    // for an object without widgets, which then lies behind the widgets of its panel.
    bool hasWidget = false;
    object.EachComponent(false, [&](Component& component) {
        if (auto* widget = dynamic_cast<UIWidget*>(&component)) {
            DrawingOrder order = OrderIn(widget->Panel(), widget->Depth());
            rearmost = hasWidget ? std::min(rearmost, order) : order;
            hasWidget = true;
        }
        return true;
    });
    return rearmost;
}

// A camera that draws into a texture is not touched.
template <class Visit>
static void EachCameraFrontFirst(int layerMask, Visit visit)
{
    const std::vector<Camera*>& cameras = Camera::All();
    for (size_t i = cameras.size(); i-- > 0;)
        if (!cameras[i]->target && (cameras[i]->cullingMask & layerMask) && !visit(*cameras[i]))
            return;
}

// Distances to two colliders in one plane may differ by rounding: with a best of 1000, up to
// 1000.01 still counts as equally near.
static constexpr float ROUNDING = 1.00001f;

// Drawing order decides first and distance only between equals, so a collider nearer to the camera
// can still lose to one drawn in front of it. The next camera is asked only when those before it
// found nothing.
UIDispatcher::Hit UIDispatcher::Pick(Vector2 pixel) const
{
    Hit best;
    DrawingOrder bestOrder;
    float bestDistance = 0;
    EachCameraFrontFirst(layerMask, [&](Camera& camera) {
        Ray ray = Physics::RayThrough(camera, pixel);
        Physics::EachHit(ray, camera.farPlane, camera.cullingMask & layerMask, [&](Collider& collider, float distance) {
            Ref<UIRect> rect = collider.sceneObject->GetComponentInParent<UIRect>();
            auto* panel = dynamic_cast<UIPanel*>(rect.Get());
            panel = panel || !rect ? panel : rect->Panel();
            // What is transparent, or clipped away at the point that was hit, lets the touch
            // through to what lies behind.
            if ((rect && rect->FinalAlpha() < LEAST_TOUCHED_ALPHA) || (panel && !panel->Shows(ray.At(distance))))
                return true;
            DrawingOrder order = OrderOf(collider, panel);
            bool isNearer = distance <= bestDistance * ROUNDING;   // of two in one plane, the later one
            if (!best.collider || order > bestOrder || (order == bestOrder && isNearer)) {
                best = {&collider, &camera};
                bestOrder = order;
                bestDistance = distance;
            }
            return true;
        });
        return !best.collider;
    });
    return best;
}

Ref<SceneObject> UIDispatcher::ObjectAt(Vector2 pixel)
{
    Hit hit = activeDispatcher ? activeDispatcher->Pick(pixel) : Hit();
    return hit.collider ? hit.collider->sceneObject : nullptr;
}

Ref<SceneObject> UIDispatcher::Touched(int fingerId)
{
    return activeDispatcher ? activeDispatcher->touches[fingerId].current : nullptr;
}

Rect UIDispatcher::ScreenRect(const SceneObject& object)
{
    std::array<Vector3, 4> corners;
    if (Ref<BoxCollider> box = object.GetComponent<BoxCollider>()) {
        Vector3 half = box->size * 0.5f;
        corners = {Vector3{-half.x, -half.y}, {-half.x, half.y}, {half.x, half.y}, {half.x, -half.y}};
        for (Vector3& corner : corners)
            corner = object.ToWorld().Point(box->center + corner);
    } else if (Ref<UIWidget> widget = object.GetComponent<UIWidget>()) {
        corners = widget->WorldCorners();
    } else {
        return {};
    }
    Rect place;
    // The first camera in front that draws the object's layer is used. Corners reaching from (100,
    // 200) to (300, 250) give {100, 200, 200, 50}.
    EachCameraFrontFirst(1 << object.layer, [&](Camera& camera) {
        Vector3 low = camera.WorldToScreen(corners[0]), high = low;
        for (Vector3 corner : corners) {
            Vector3 pixel = camera.WorldToScreen(corner);
            low = {std::min(low.x, pixel.x), std::min(low.y, pixel.y)};
            high = {std::max(high.x, pixel.x), std::max(high.y, pixel.y)};
        }
        place = {low.x, low.y, high.x - low.x, high.y - low.y};
        return false;
    });
    return place;
}

// Takes the finger's ray into the object's units and follows it to z = 0. A start of (5, 3, -10)
// with direction (0, 0, 1) gives a factor of -10 and the point (5, 3, 0). A ray parallel to the
// plane gives its start.
Vector3 UITouch::PointOn(const SceneObject& object) const
{
    if (!camera)
        return {};
    Ray ray = Physics::RayThrough(*camera, position);
    Matrix4 toLocal = object.ToLocal();
    Vector3 start = toLocal.Point(ray.origin), direction = toLocal.Direction(ray.direction);
    return direction.z == 0 ? start : start - direction * (start.z / direction.z);
}

void UIDispatcher::Dispatch()
{
    if (activeDispatcher)
        activeDispatcher->Process();
}

void UIDispatcher::Process()
{
    // Tell skips inactive objects, so the focus is dropped here without an OnSelect.
    if (selected && !selected->IsActive())
        selected = nullptr;
    // Runs before the fingers, so it sees isDown as the last frame left it: other objects can
    // light up only one frame after the release.
    UpdateHover();
    for (const Touch& finger : Input::Touches()) {
        UITouch& touch = touches[finger.fingerId];
        if (finger.phase == Touch::BEGAN) {
            touch = {};
            touch.fingerId = finger.fingerId;
            touch.position = finger.position;
            touch.isDown = true;
        }
        if (!touch.isDown)
            continue;   // it went down before this dispatcher came
        // Taken before the position is overwritten. The sum is the way from the press, so a finger
        // that returns has a totalDelta of zero again.
        touch.delta = finger.position - touch.position;
        touch.totalDelta = touch.totalDelta + touch.delta;
        touch.position = finger.position;
        Hit hit = Pick(touch.position);
        touch.current = hit.collider ? hit.collider->sceneObject : nullptr;

        currentTouch = &touch;
        if (finger.phase == Touch::BEGAN) {
            // Kept for the whole touch, so PointOn measures with the camera that showed the press,
            // even when another one's object lies under the finger now.
            touch.camera = hit.camera;
            Press(touch);
        } else if (finger.phase == Touch::ENDED || finger.phase == Touch::CANCELLED) {
            Release(touch, finger.phase == Touch::CANCELLED);
        } else {
            Hold(touch);
        }
        currentTouch = nullptr;
    }
}

void UIDispatcher::Press(UITouch& touch)
{
    if (selected != touch.current)
        Select(nullptr);
    touch.pressed = touch.current;
    // Set before the receivers are told, so that one of them can take the click back.
    touch.isClickPending = true;
    Tell(touch.current, &TouchReceiver::OnPressNow);
    Tell(touch.pressed, &TouchReceiver::OnPress, true);
    Tell(touch.pressed, &TouchReceiver::OnPressDown);
}

void UIDispatcher::Drag(UITouch& touch)
{
    // Passing the threshold once ends the click, even if the finger returns. The two thresholds
    // are independent: with 5 for dragging and 20 for clicking, a move of 12 pixels drags and
    // still clicks.
    if (touch.totalDelta.Length() > clickThreshold)
        touch.isClickPending = false;
    if (!touch.isDragging && touch.totalDelta.Length() > dragThreshold) {
        touch.isDragging = true;
        Tell(touch.pressed, &TouchReceiver::OnDragStart);
    }
    // Only this frame's movement is reported: after 8 pixels without a drag, a move to 90 sends
    // 82.
    if (touch.isDragging && touch.delta != Vector2())
        Tell(touch.pressed, &TouchReceiver::OnDrag, touch.delta);
}

void UIDispatcher::Hold(UITouch& touch)
{
    touch.heldSeconds += World::Current().UnscaledDeltaTime();
    Tell(touch.current, &TouchReceiver::OnPressNow);
    // Comes before the check for a long press, so a drag that starts in this frame prevents it.
    Drag(touch);
    if (touch.isClickPending && !touch.isDragging && touch.current == touch.pressed && touch.heldSeconds > holdDelay) {
        // Lets the long press come once and no click follow it.
        touch.isClickPending = false;
        Tell(touch.pressed, &TouchReceiver::OnLongPress);
    }
}

void UIDispatcher::Release(UITouch& touch, bool isCancelled)
{
    Tell(touch.current, &TouchReceiver::OnPressNow);
    Drag(touch);
    if (touch.isDragging)
        Tell(touch.pressed, &TouchReceiver::OnDragEnd);
    Tell(touch.pressed, &TouchReceiver::OnPress, false);
    touch.isDown = false;
    // A click needs the finger to come up over the object it went down on. The focus moves first,
    // so OnSelect comes before OnClick.
    if (touch.isClickPending && !isCancelled && touch.pressed && touch.pressed == touch.current) {
        Select(touch.pressed);
        Tell(touch.pressed, &TouchReceiver::OnClick);
    }
}

// While the mouse is down nothing else lights up under it.
void UIDispatcher::UpdateHover()
{
    Vector2 pointer = Input::PointerPosition();
    Rect screen{0, 0, static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
    Ref<SceneObject> over = screen.Contains(pointer) ? ObjectAt(pointer) : nullptr;
    if (touches[0].isDown && over != touches[0].pressed)
        over = nullptr;
    if (over == hovered)
        return;
    Ref<SceneObject> left = std::exchange(hovered, over);
    Tell(left, &TouchReceiver::OnHover, false);
    Tell(over, &TouchReceiver::OnHover, true);
}

UITouch* UIDispatcher::CurrentTouch() { return activeDispatcher ? activeDispatcher->currentTouch : nullptr; }

bool UIDispatcher::IsHighlighted(const SceneObject& object)
{
    return activeDispatcher && activeDispatcher->hovered.Get() == &object;
}

Ref<SceneObject> UIDispatcher::Selected() { return activeDispatcher ? activeDispatcher->selected : nullptr; }

void UIDispatcher::Select(Ref<SceneObject> object)
{
    if (!activeDispatcher || activeDispatcher->selected == object)
        return;
    // A receiver told of its loss may itself select something. If A, losing to B, selects C, the
    // inner call tells B that it lost and C that it won; the outer one then finds C instead of B
    // and stays silent.
    Ref<SceneObject> left = std::exchange(activeDispatcher->selected, object);
    Tell(left, &TouchReceiver::OnSelect, false);
    if (activeDispatcher && activeDispatcher->selected == object)
        Tell(object, &TouchReceiver::OnSelect, true);
}
