/*
 * Plays a movie on a scene object. Its size is read from and written to the object's local scale,
 * its sorting order to the controller, so neither is stored a second time here.
 */
#include "sound/movie/MoviePlayerForObj.h"

#include "engine/movie/MovieScreen.h"

FIELDS(MoviePlayerForObj, movieController, screenObject)

Ref<MovieController> MoviePlayerForObj::MovieController() const { return movieController; }
int MoviePlayerForObj::SortingOrder() const { return movieController->sortingOrder; }
void MoviePlayerForObj::SetSortingOrder(int order) { movieController->sortingOrder = order; }
Vector2 MoviePlayerForObj::ScreenSize() const { return screenObject->LocalScale().XY(); }
void MoviePlayerForObj::SetScreenSize(Vector2 size) { screenObject->SetLocalScale(size); }

void MoviePlayerForObj::AdjustScreenSize(Vector2 dispRectSize, bool isPanScan)
{
    SetScreenSize(isPanScan ? dispRectSize : FittedSize(dispRectSize));
}
