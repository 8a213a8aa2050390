/*
 * Lays two bands along the edges of a 16:9 picture and shows, hides or fades them together. One of
 * the Init methods has to run first: it places the bands and decides isUseBand, and while that is
 * false SetActive and Fade return at once. Fade goes through SetActive, which ends an earlier fade
 * before the new one starts.
 */
#include "ui/screen/PartsBand.h"

#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"

#include <cmath>

FIELDS(PartsBand, bandA, bandB, tweenAlphaArray)

static void PlaceBand(UISprite& band, Pivot inner, Vector3 position, float width, float height)
{
    band.SetPivot(inner);
    band.sceneObject->SetLocalPosition(position);
    // Rounded up, so that a width of 139.2 becomes 140 and leaves no open line. The pivot lies on
    // the inner edge, so the surplus goes outwards and not over the picture.
    band.SetSize(static_cast<int>(std::ceil(width)), static_cast<int>(std::ceil(height)));
}

void PartsBand::InitLeftRight()
{
    sceneObject->SetActive(false);
    isUseBand = ScreenWrapper::IsLongerThanBaseWidth();
    if (!isUseBand)
        return;
    auto views = ViewManager::Instance();
    float restore = ScreenWrapper::GetRestoreUiSafeAreaRate();
    float height = views->ActiveScreenHeight() * restore, half = views->ActiveScreenWidth() * restore / 2;
    // On 1560 by 720 with a rate of 1, edge is 720 * 16 / 9 / 2 = 640 and half is 780, so each
    // band is 140 wide.
    float edge = height * ViewDefine::BASE_GAME_SCREEN_ASPECT_RATIO / 2;   // of the picture
    PlaceBand(*bandA, Pivot::RIGHT, {-edge, 0, 0}, half - edge, height);
    PlaceBand(*bandB, Pivot::LEFT, {edge, 0, 0}, half - edge, height);
    sceneObject->SetLocalPosition(ScreenWrapper::GetRestoreUiOffsetYVector3());
}

void PartsBand::InitTopBottom()
{
    auto views = ViewManager::Instance();
    float width = views->ActiveScreenWidthInUIRoot(), half = views->ActiveScreenHeightInUIRoot() / 2;
    float edge = width / ViewDefine::BASE_GAME_SCREEN_ASPECT_RATIO / 2;
    // On a screen wider than the picture half - edge is negative, and the band gets height 0.
    PlaceBand(*bandA, Pivot::BOTTOM, {0, edge, 0}, width, std::max(half - edge, 0.0f));
    PlaceBand(*bandB, Pivot::TOP, {0, -edge, 0}, width, std::max(half - edge, 0.0f));
    sceneObject->SetLocalPosition(ScreenWrapper::GetRestoreUiOffsetYVector3());
    isUseBand = true;
}

void PartsBand::SetActive(bool show)
{
    if (!isUseBand)
        return;
    for (const auto& tween : tweenAlphaArray) {
        tween->SetEnabled(false);
        tween->SetCurrentValue(1);
    }
    sceneObject->SetActive(show);
}

void PartsBand::Fade(float seconds, float from, float to)
{
    if (!isUseBand)
        return;
    SetActive(true);
    for (const auto& tween : tweenAlphaArray) {
        tween->duration = seconds;
        tween->from = from;
        tween->to = to;
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}
