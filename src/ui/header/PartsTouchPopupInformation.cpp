/*
 * Shows itself at a place and hides one frame later, unless StartDraw has replaced the waiting
 * routine by then.
 */
#include "ui/header/PartsTouchPopupInformation.h"

void PartsTouchPopupInformation::StartDraw(Vector2 place)
{
    sceneObject->SetLocalPosition({place.x, place.y, 0});
    SetActive(true);
    StopRoutine(drawIE);
    drawIE = StartRoutine(HideSoon());
}

Routine PartsTouchPopupInformation::HideSoon()
{
    co_await NextFrame();
    SetActive(false);
}
