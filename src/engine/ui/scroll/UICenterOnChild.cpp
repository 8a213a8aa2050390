/*
 * Chooses a child and has the scroll view spring to it. Recenter runs after each drag, and at the
 * start unless a child is chosen already; it picks the active child nearest to where the flick
 * points, and CenterOn does the rest. The view is looked up on first use, where the drag handler
 * is added just once.
 */
#include "engine/ui/scroll/UICenterOnChild.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/scroll/UIScrollView.h"

FIELDS(UICenterOnChild, springStrength)

void UICenterOnChild::Start()
{
    FindScrollView();
    if (!centered)
        Recenter();
}

UIScrollView& UICenterOnChild::FindScrollView()
{
    if (!scrollView) {
        scrollView = sceneObject->GetComponentInParent<UIScrollView>();
        scrollView->onDragFinished += Bind(this, &UICenterOnChild::Recenter);
    }
    return *scrollView;
}

// From the middle of the view to the child.
static Vector2 WayTo(const SceneObject& child, const UIScrollView& view)
{
    Rect seen = view.View();
    Vector2 place = view.sceneObject->ToLocal().Point(child.Position()).XY();
    return place - Vector2{seen.x + seen.width / 2, seen.y + seen.height / 2};
}

// A flick goes to the next one in its direction, even if it was short.
void UICenterOnChild::Recenter()
{
    constexpr float FLICK_SECONDS = 0.25f;
    UIScrollView& view = FindScrollView();
    // Content moves against the way one looks, hence the minus: a speed of -1000 aims 250 to the
    // right, nearer to a page at 400 than to the one at 0.
    Vector2 wanted = view.currentMomentum * -FLICK_SECONDS;
    Ref<SceneObject> nearest;
    float least = 0;
    for (int i = 0; i < sceneObject->ChildCount(); i++) {
        SceneObject& child = *sceneObject->Child(i);
        if (!child.IsActiveSelf())
            continue;
        float distance = (WayTo(child, view) - wanted).Length();
        if (!nearest || distance < least) {
            nearest = &child;
            least = distance;
        }
    }
    if (nearest)
        CenterOn(nearest);
}

void UICenterOnChild::CenterOn(Ref<SceneObject> child)
{
    UIScrollView& view = FindScrollView();
    centered = child;
    Vector2 way = WayTo(*child, view);
    Vector2 place = view.sceneObject->LocalPosition().XY();
    bool isLying = view.movement == UIScrollView::Movement::HORIZONTAL;
    bool isStanding = view.movement == UIScrollView::Movement::VERTICAL;
    // The content moves by the opposite of the way, and keeps its place across the movement.
    Vector2 target{isStanding ? place.x : place.x - way.x, isLying ? place.y : place.y - way.y};
    onCenter(child);
    view.SpringTo(target, springStrength, onFinished);
}
