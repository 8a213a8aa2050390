/*
 * Keeps one drawable square in step with its scene object. The constructor sets the corners and
 * material once, and LateUpdate copies the transform, layer and sorting. It also asks HasOwnSize
 * whether movie and screen pixels match, and smooths the picture only when they don't.
 */
#include "engine/movie/MovieScreen.h"

#include "engine/render/Camera.h"

FIELDS(MovieScreen, sortingLayer, sortingOrder)

MovieScreen::MovieScreen()
{
    drawable.isVisible = false;
    drawable.material = GetMaterial();
    drawable.vertices = {{.position = {-0.5f, -0.5f}, .uv = {0, 1}},
                         {.position = {-0.5f, 0.5f}, .uv = {0, 0}},
                         {.position = {0.5f, 0.5f}, .uv = {1, 0}},
                         {.position = {0.5f, -0.5f}, .uv = {1, 1}}};
    drawable.Changed();
}

bool MovieScreen::HasOwnSize() const
{
    // The first camera that sees the object's layer decides; without one the picture is smoothed.
    for (const Camera* camera : Camera::All())
        if (camera->cullingMask >> sceneObject->layer & 1) {
            Vector3 size = camera->WorldToScreen(sceneObject->ToWorld().Point({0.5f, 0.5f})) -
                           camera->WorldToScreen(sceneObject->ToWorld().Point({-0.5f, -0.5f}));
            // Half a pixel of difference is allowed, for rounding in the transforms.
            return std::abs(size.x - LastMovie().width) < 0.5f && std::abs(size.y - LastMovie().height) < 0.5f;
        }
    return false;
}

void MovieScreen::LateUpdate()
{
    Vector3 size = sceneObject->LossyScale();
    drawable.isVisible = IsMaterialAvailable() && size.x != 0 && size.y != 0;
    if (drawable.isVisible)
        SetSmooth(!HasOwnSize());
    drawable.toWorld = sceneObject->ToWorld();
    drawable.layer = sceneObject->layer;
    drawable.sortingLayer = sortingLayer;
    drawable.sortingOrder = sortingOrder;
}
