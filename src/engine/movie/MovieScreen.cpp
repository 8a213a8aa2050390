#include "engine/movie/MovieScreen.h"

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

void MovieScreen::LateUpdate()
{
    Vector3 size = sceneObject->LossyScale();
    drawable.isVisible = IsMaterialAvailable() && size.x != 0 && size.y != 0;
    drawable.toWorld = sceneObject->ToWorld();
    drawable.layer = sceneObject->layer;
    drawable.sortingLayer = sortingLayer;
    drawable.sortingOrder = sortingOrder;
}
