/*
 * Hands the drawing size to the Renderer, which also answers for it, and the wishes for full
 * screen and staying awake to the Window, while remembering the last of these wishes here.
 */
#include "engine/app/Screen.h"

#include "engine/app/Window.h"
#include "engine/render/Renderer.h"

#include <algorithm>

static bool isFullScreen = false;
static int sleepTimeout = Screen::SYSTEM_SLEEP;

int Screen::Width() { return Renderer::Width(); }
int Screen::Height() { return Renderer::Height(); }
bool Screen::IsFullScreen() { return isFullScreen; }

void Screen::SetResolution(int width, int height, bool fullScreen)
{
    // At least one pixel each way, as PlaceInWindow divides by both.
    Renderer::Resize(std::max(width, 1), std::max(height, 1));
    if (isFullScreen != fullScreen)
        Window::SetFullScreen(fullScreen);
    isFullScreen = fullScreen;
}

Rect Screen::PlaceInWindow(int windowWidth, int windowHeight)
{
    // The tighter side decides: 640x360 in a 1280x800 window is doubled to 1280x720 and starts 40
    // pixels down.
    float scale = std::min(static_cast<float>(windowWidth) / Width(), static_cast<float>(windowHeight) / Height());
    float width = std::round(Width() * scale), height = std::round(Height() * scale);
    return {std::floor((windowWidth - width) / 2), std::floor((windowHeight - height) / 2), width, height};
}

int Screen::SleepTimeout() { return sleepTimeout; }

void Screen::SetSleepTimeout(int seconds)
{
    sleepTimeout = seconds;
    Window::KeepAwake(seconds == NEVER_SLEEP);
}
