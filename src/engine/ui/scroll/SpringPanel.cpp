/*
 * Goes a part of the remaining way in each frame, until less than 0.5 is left; then Arrive covers
 * the rest, disables the component and runs the handler once.
 */
#include "engine/ui/scroll/SpringPanel.h"

#include "engine/scene/World.h"
#include "engine/ui/scroll/UIScrollView.h"

void SpringPanel::Begin(Vector2 position, float newStrength, Action<> newOnFinished)
{
    target = position;
    strength = newStrength;
    onFinished = std::move(newOnFinished);
    SetEnabled(true);
    if (strength >= AT_ONCE)
        Arrive();
}

void SpringPanel::LateUpdate()
{
    constexpr float CLOSE_ENOUGH = 0.5f;
    if (strength == 0)
        return;   // it has no target yet
    Vector2 way = target - sceneObject->LocalPosition().XY();
    way = way * (1 - std::exp(-strength * World::Current().UnscaledDeltaTime()));
    GetComponent<UIScrollView>()->MoveRelative(way);
    if ((target - sceneObject->LocalPosition().XY()).Length() < CLOSE_ENOUGH)
        Arrive();
}

void SpringPanel::Arrive()
{
    SetEnabled(false);
    GetComponent<UIScrollView>()->MoveRelative(target - sceneObject->LocalPosition().XY());
    // Taken out before it runs, so that a handler may call Begin and its new one isn't lost.
    std::exchange(onFinished, nullptr)();
}
