/*
 * Plays a movie in a UI widget: the controller's material is drawn by rawImage, and the panel
 * gives the sorting order. Size changes go through SetScreenSize, which keeps a collider in step.
 */
#include "sound/movie/MoviePlayerForUI.h"

#include "engine/input/BoxCollider.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"

FIELDS(MoviePlayerForUI, movieController, rawImage)

void MoviePlayerForUI::Wake()
{
    MoviePlayerBase::Wake();
    rawImage->SetMaterial(movieController->GetMaterial());
}

int MoviePlayerForUI::SortingOrder() const { return rawImage->Panel()->SortingOrder(); }
void MoviePlayerForUI::SetSortingOrder(int order) { rawImage->Panel()->SetSortingOrder(order); }

Vector2 MoviePlayerForUI::ScreenSize() const
{
    return {static_cast<float>(rawImage->Width()), static_cast<float>(rawImage->Height())};
}

void MoviePlayerForUI::SetScreenSize(Vector2 size)
{
    rawImage->SetSize(static_cast<int>(std::lround(size.x)), static_cast<int>(std::lround(size.y)));
    // The collider is optional. It takes the unrounded size, the widget whole numbers.
    if (Ref<BoxCollider> collider = rawImage->GetComponent<BoxCollider>())
        collider->size = size;
}

void MoviePlayerForUI::AdjustScreenSize(Vector2 dispRectSize, bool isPanScan)
{
    Vector2 whole = FittedSize(dispRectSize);
    // With a fitted size of 1000 by 562.5 in a rectangle of 1000 by 1000, part is (0.5625, 1).
    Vector2 part = isPanScan ? Vector2{whole.y / dispRectSize.y, whole.x / dispRectSize.x} : Vector2{1, 1};
    SetScreenSize(isPanScan ? dispRectSize : whole);
    // Centres the part, here from 0.21875. Without pan scan this is the full 0, 0, 1, 1, which
    // undoes an earlier cut.
    rawImage->SetUVRect({(1 - part.x) / 2, (1 - part.y) / 2, part.x, part.y});
}

bool MoviePlayerForUI::IsTargetForReycast() const
{
    Ref<BoxCollider> collider = rawImage->GetComponent<BoxCollider>();
    return collider && collider->IsEnabled();
}

void MoviePlayerForUI::SetIsTargetForReycast(bool value)
{
    if (Ref<BoxCollider> collider = rawImage->GetComponent<BoxCollider>())
        collider->SetEnabled(value);
}
