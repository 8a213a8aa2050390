/*
 * Expresses the screen's size in three scales, each built on the one before: the device's safe
 * area gives that of the game, and this gives that of the user interface. The full resolutions are
 * then the safe areas with their margins added back, and the rates and offsets compare the two. As
 * the device's margins are 0 here, the rates come to 1 and the offsets to 0.
 */
#include "ui/screen/ScreenWrapper.h"

#include "core/Toolbox.h"
#include "core/device/QualityManager.h"
#include "engine/app/Screen.h"
#include "ui/screen/ViewManager.h"

static constexpr float BASE_ASPECT = ViewDefine::BASE_GAME_SCREEN_ASPECT_RATIO;

static Vector2 DrawnSize() { return {static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())}; }
static Vector2 DeviceSize()
{
    // Until there is a QualityManager the drawn size stands in, so device and game have the same
    // scale.
    return Toolbox::QualityManager ? Toolbox::QualityManager->deviceResolution() : DrawnSize();
}

Rect ScreenWrapper::GetDeviceSafeArea() { return {0, 0, DeviceSize().x, DeviceSize().y}; }

Rect ScreenWrapper::GetGameSafeArea()
{
    Rect area = GetDeviceSafeArea();
    Vector2 device = DeviceSize(), game = GetGameResolution();
    float x = game.x * area.x / device.x, y = game.y * area.y / device.y;
    // The margin x is taken off at both sides, y at one edge only. SizeAround adds them back in
    // the same way, so the two must change together.
    return {x, y, game.x - 2 * x, game.y - y};
}

Rect ScreenWrapper::GetUiSafeArea()
{
    Rect area = GetGameSafeArea();
    Vector2 base = GetBaseUiResolution();
    // Scaled so that the safe area itself measures the base resolution; the margins come on top of
    // it.
    return {base.x * area.x / area.width, base.y * area.y / area.height, base.x, base.y};
}

static Vector2 SizeAround(Rect safeArea) { return {safeArea.width + 2 * safeArea.x, safeArea.height + safeArea.y}; }

Vector2 ScreenWrapper::GetDeviceResolution() { return SizeAround(GetDeviceSafeArea()); }
Vector2 ScreenWrapper::GetGameResolution() { return DrawnSize(); }
Vector2 ScreenWrapper::GetUiResolution() { return SizeAround(GetUiSafeArea()); }

Vector2 ScreenWrapper::GetBaseUiResolution()
{
    auto views = ViewManager::Instance();
    return views ? Vector2{views->ActiveScreenWidth(), views->ActiveScreenHeight()} : DrawnSize();
}

float ScreenWrapper::GetAspect() { return DrawnSize().x / DrawnSize().y; }

float ScreenWrapper::GetUiSafeAreaRate()
{
    Rect area = GetUiSafeArea();
    // With a height of 720 and a margin of 80 this is 720 / 800 = 0.9.
    return area.height / (area.y + area.height);
}

float ScreenWrapper::GetRestoreUiSafeAreaRate() { return 1 / GetUiSafeAreaRate(); }
Vector3 ScreenWrapper::GetUiScaleVector3() { return {GetUiSafeAreaRate(), GetUiSafeAreaRate(), 1}; }
Vector3 ScreenWrapper::GetRestoreUiScaleVector3()
{
    return {GetRestoreUiSafeAreaRate(), GetRestoreUiSafeAreaRate(), 1};
}
// A margin at one edge only moves the middle of the area by half of it.
float ScreenWrapper::GetUiOffsetY() { return GetUiSafeArea().y * 0.5f; }
float ScreenWrapper::GetRestoreUiOffsetY() { return -GetUiOffsetY(); }
Vector3 ScreenWrapper::GetUiOffsetYVector3() { return {0, GetUiOffsetY(), 0}; }
Vector3 ScreenWrapper::GetRestoreUiOffsetYVector3() { return {0, GetRestoreUiOffsetY(), 0}; }

bool ScreenWrapper::IsLongerThanBaseWidth()
{
    Vector2 size = GetUiResolution();
    return size.x / size.y >= BASE_ASPECT;
}

static float AspectInUIRoot(const ViewManager& views)
{
    return views.ActiveScreenWidthInUIRoot() / views.ActiveScreenHeightInUIRoot();
}

float ScreenWrapper::GetWideAspectRatioForWideScreen()
{
    auto views = ViewManager::Instance();
    // A screen of 2:1 gives 1.78 / 2, about 0.89; narrower ones are capped at 1.
    return views ? std::min(1.0f, BASE_ASPECT / AspectInUIRoot(*views)) : 1;
}

float ScreenWrapper::GetWideRateIPhoneXIsOneDefaultIsZero()
{
    float beyond = AspectInUIRoot(*ViewManager::Instance()) - BASE_ASPECT;
    return std::max(beyond, 0.0f) / (ViewDefine::MAX_GAME_SCREEN_ASPECT_RATIO - BASE_ASPECT);
}
