/*
 * Works out sizes and positions for large pictures from the screen's proportions. Backgrounds and
 * stills are made large enough to cover the screen and may reach beyond it, while
 * FitBGFullPictureView keeps the whole picture visible. Positions and the sizes of stills use the
 * restoring values of ScreenWrapper, because the user interface around them is fitted to the safe
 * area.
 */
#include "ui/screen/UITextureFitting.h"

#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"

#include <cmath>

static constexpr float BG_WIDTH = 1280, BG_HEIGHT = 960, BG_ASPECT = BG_WIDTH / BG_HEIGHT;
static constexpr float STILL_WIDTH = 1280, STILL_HEIGHT = 720, STILL_ASPECT = STILL_WIDTH / STILL_HEIGHT;
static constexpr float LIMIT_WIDE_ASPECT = 2.1653333f;
static constexpr float EFFECTS_MADE_FOR_WIDTH = 1408;

static void Fit(UITexture& picture, float width, float height, Vector3 position)
{
    constexpr float INACCURACY = 0.01f;   // 959.9999 are 960: a row less would leave a gap
    picture.SetSize(static_cast<int>(width + INACCURACY), static_cast<int>(height + INACCURACY));
    picture.sceneObject->SetLocalPosition(position);
}

static Vector2 FullScreen() { return ViewManager::Instance()->ActiveScreenSizeInUIRoot(); }

void UITextureFitting::FitBG(UITexture& picture)
{
    Vector2 screen = FullScreen();
    Vector3 position{0, ScreenWrapper::GetRestoreUiOffsetY(), 0};
    // The side that would leave a gap decides: 1280 x 720 gives 1280 x 960, and 900 x 720 gives
    // 960 x 720.
    if (ScreenWrapper::GetAspect() >= BG_ASPECT)
        Fit(picture, screen.x, screen.x * BG_HEIGHT / BG_WIDTH, position);
    else
        Fit(picture, screen.y * BG_WIDTH / BG_HEIGHT, screen.y, position);
}

void UITextureFitting::FitBGRotation(UITexture& picture)
{
    float width = FullScreen().x;
    // The picture's height has to span the screen's width, and the offset goes along x: a width of
    // 1280 gives 1706 x 1280.
    Fit(picture, width * BG_WIDTH / BG_HEIGHT, width, {ScreenWrapper::GetRestoreUiOffsetY(), 0, 0});
}

void UITextureFitting::FitBGStillUnit(UITexture& picture, int displayOffsetY)
{
    float aspect = ScreenWrapper::GetAspect(), height = ViewManager::Instance()->ActiveScreenHeight();
    // Larger by smaller, so never below 1: at 2:1 it is 1.125, which makes 1440 x 810.
    float scale = std::max(aspect, STILL_ASPECT) / std::min(aspect, STILL_ASPECT);
    // At exactly 16:9 the scale would be 1; this makes the still at least one unit higher than a
    // screen of 720.
    scale = std::max(scale, (height + 1) / height) * ScreenWrapper::GetRestoreUiSafeAreaRate();
    Fit(picture, scale * STILL_WIDTH, scale * STILL_HEIGHT,
        {0, ScreenWrapper::GetRestoreUiOffsetY() + StillOffsetY(displayOffsetY), 0});
}

float UITextureFitting::StillOffsetY(int displayOffsetY)
{
    // 0 up to 16:9 and 1 at the limit, so halfway between them half of the offset is used. Beyond
    // the limit it goes on growing.
    float wide = std::max(ScreenWrapper::GetAspect() - STILL_ASPECT, 0.0f) / (LIMIT_WIDE_ASPECT - STILL_ASPECT);
    return static_cast<float>(displayOffsetY) * wide;
}

void UITextureFitting::FitBGStillUnitRotation(UITexture& picture)
{
    // At 2:1 the height becomes 1440, the width of such a screen when it is 720 high.
    float scale = std::max(ScreenWrapper::GetAspect(), STILL_ASPECT) * ScreenWrapper::GetRestoreUiSafeAreaRate();
    Fit(picture, scale * STILL_WIDTH, scale * STILL_HEIGHT, {ScreenWrapper::GetRestoreUiOffsetY(), 0, 0});
}

bool UITextureFitting::FitBGFullPictureView(UITexture& picture, int width, int height)
{
    Vector2 screen = FullScreen();
    float aspect = static_cast<float>(width) / static_cast<float>(height);
    Vector3 position{0, ScreenWrapper::GetRestoreUiOffsetY(), 0};
    // On 1280 x 720 a square picture becomes 720 x 720 and returns true; one of 4:1 becomes 1280 x
    // 320 and returns false.
    bool isHeightDecisive = aspect <= ScreenWrapper::GetAspect();
    if (isHeightDecisive)
        Fit(picture, aspect * screen.y, screen.y, position);
    else
        Fit(picture, screen.x, screen.x / aspect, position);
    return isHeightDecisive;
}

void UITextureFitting::FitHorizontal(UITexture& picture, int width, int height)
{
    int screenWidth = static_cast<int>(FullScreen().x);
    // Multiplied first, since a whole-number height / width would lose the proportion: 500 * 1280
    // / 2000 is 320.
    picture.SetSize(screenWidth, height * screenWidth / width);
    picture.sceneObject->SetLocalPosition({0, ScreenWrapper::GetRestoreUiOffsetY(), 0});
}

float UITextureFitting::CalcEffectScale(int width) { return static_cast<float>(width) / EFFECTS_MADE_FOR_WIDTH; }
