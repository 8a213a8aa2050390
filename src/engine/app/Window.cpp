/*
 * Turns what SDL tells of the one window into calls to Input, Application and the listeners. Open
 * has to come first, as the window and the finger table it sets up are shared by the rest.
 * HandleEvents empties SDL's queue, and HandleEvent sorts each event: positions go through
 * ToScreen to pixels of the game, presses through MoveFinger, keys through KeyName. While the
 * window is out of sight HandleEvents doesn't return, so its caller stands still.
 */
#include "engine/app/Window.h"

#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/input/Input.h"

#include <SDL.h>
#include <algorithm>
#include <array>
#include <stdexcept>
#include <utility>

static SDL_Window* window = nullptr;
static bool isShown = false;
static bool isOutOfSight = false;
static std::string ownClipboard;   // without a screen

// The system numbers fingers as it likes, the game from 0 to 9. The mouse is a finger, too.
constexpr SDL_FingerID NO_FINGER = -1, MOUSE = -2;
// The index is the game's number for a finger, the value the system's id; NO_FINGER marks a free
// place.
static std::array<SDL_FingerID, 10> fingers;

[[noreturn]] static void ThrowWindowError(const std::string& what)
{
    throw std::runtime_error(what + ": " + SDL_GetError());
}

void Window::Open(int width, int height, bool isHidden)
{
    // The hints are set before SDL_Init, which reads some of them. Without this one SDL would turn
    // SIGINT and SIGTERM into SDL_QUIT.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");   // the other way needs desktop OpenGL, which not every X has
    // Otherwise a touch would come a second time as a mouse event and take two fingers.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    // A driver named in the environment wins over the hint below, and whoever asks for offscreen
    // there gets it without the complaint further down.
    bool isDriverChosen = SDL_getenv("SDL_VIDEODRIVER");
    if (isHidden)
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_Init(SDL_INIT_VIDEO))
        ThrowWindowError("can't reach a screen");
    if (!isHidden && !isDriverChosen && SDL_GetCurrentVideoDriver() == std::string("offscreen"))
        throw std::runtime_error("there is no screen here; --headless --script FILE plays without one");

    // SDL uses these when it makes the window, so they must be set before SDL_CreateWindow.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    uint32_t flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    flags |= isHidden ? SDL_WINDOW_HIDDEN : 0;
    window = SDL_CreateWindow("Starloom", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags);
    if (!window)
        ThrowWindowError("can't open a window for OpenGL ES 3");
    isShown = !isHidden;
    isOutOfSight = false;
    SDL_StopTextInput();   // until a text field has the focus
    fingers.fill(NO_FINGER);
}

void Window::Close()
{
    if (window)
        SDL_DestroyWindow(std::exchange(window, nullptr));
    isShown = false;
    SDL_Quit();
}

bool Window::IsShown() { return isShown; }
SDL_Window* Window::Handle() { return window; }

Vector2 Window::PixelSize()
{
    int width = 1, height = 1;
    SDL_GL_GetDrawableSize(window, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

// From parts of the window, y downwards, to pixels of the game's screen.
static Vector2 ToScreen(float x, float y)
{
    // In a window of 800 x 400 pixels a game of 640 x 360 is 711 wide and begins at 44.4. So x =
    // 0.5 becomes (400 - 44.4) / 711 * 640 = 320, and y = 0.25 becomes 0.75 * 400 / 400 * 360 =
    // 270. A point on the black bars comes out below 0 or beyond the size.
    Vector2 size = Window::PixelSize();
    Rect place = Screen::PlaceInWindow(static_cast<int>(size.x), static_cast<int>(size.y));
    return {(x * size.x - place.x) / place.width * Screen::Width(),
            ((1 - y) * size.y - place.y) / place.height * Screen::Height()};
}

static Vector2 MouseToScreen(int x, int y)
{
    int width = 1, height = 1;
    // The mouse counts in window units, which can be larger than pixels on a high-DPI display; as
    // parts of the window they fit both. The half aims at the middle of a unit.
    SDL_GetWindowSize(window, &width, &height);
    return ToScreen((x + 0.5f) / width, (y + 0.5f) / height);
}

static int FindFinger(SDL_FingerID id)
{
    auto found = std::find(fingers.begin(), fingers.end(), id);
    return found == fingers.end() ? -1 : static_cast<int>(found - fingers.begin());
}

static void MoveFinger(uint32_t event, SDL_FingerID id, Vector2 position)
{
    bool isDown = event == SDL_FINGERDOWN || event == SDL_MOUSEBUTTONDOWN;
    // A press looks for the first free place, the others for the place their id took. So an
    // eleventh finger finds none, nor does a mouse moving without its button down, and both are
    // dropped.
    int finger = FindFinger(isDown ? NO_FINGER : id);
    if (finger < 0)
        return;
    if (isDown) {
        fingers[finger] = id;
        Input::FingerDown(finger, position);
    } else if (event == SDL_FINGERMOTION || event == SDL_MOUSEMOTION) {
        Input::FingerMove(finger, position);
    } else {
        fingers[finger] = NO_FINGER;
        Input::FingerUp(finger, position);
    }
}

static std::string KeyName(SDL_Keycode key)
{
    bool isBack = key == SDLK_AC_BACK || key == SDLK_ESCAPE;
    return isBack ? "Escape" : key == SDLK_KP_ENTER ? "Return" : SDL_GetKeyName(key);
}

static void HandleKey(const SDL_KeyboardEvent& event)
{
    SDL_Keycode key = event.keysym.sym;
    // Pasting needs a field that takes text; elsewhere Ctrl+V is a key like others. Repeats of a
    // held key count as presses, except for Escape.
    if (key == SDLK_v && event.keysym.mod & KMOD_CTRL && SDL_IsTextInputActive())
        Input::TypeText(Window::Clipboard());
    else if (std::string name = KeyName(key); !event.repeat || name != "Escape")   // one press closes one dialog
        Input::PressKey(name);
    if (!event.repeat)
        Input::HoldKey(KeyName(key));
}

static void SetOutOfSight(bool on)
{
    // Minimizing may bring both MINIMIZED and HIDDEN, but listeners hear only of a change.
    if (std::exchange(isOutOfSight, on) != on)
        ApplicationListener::TellAll([on](auto& listener) { listener.OnApplicationPause(on); });
}

static void HandleWindowEvent(uint8_t event)
{
    switch (event) {
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN:
        SetOutOfSight(true);
        break;
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED:
    case SDL_WINDOWEVENT_SHOWN:
        SetOutOfSight(false);
        break;
    case SDL_WINDOWEVENT_FOCUS_GAINED:
        SetOutOfSight(false);   // some systems tell nothing else
        ApplicationListener::TellAll([](auto& listener) { listener.OnApplicationFocus(true); });
        break;
    case SDL_WINDOWEVENT_FOCUS_LOST:
        // The releases may go to another window now, so whatever is held ends here. The table is
        // emptied too, or old ids would keep their places.
        Input::CancelFingers();
        Input::ReleaseKeys();
        fingers.fill(NO_FINGER);
        ApplicationListener::TellAll([](auto& listener) { listener.OnApplicationFocus(false); });
        break;
    }
}

static void HandleEvent(const SDL_Event& event)
{
    switch (event.type) {
    case SDL_QUIT:
        Application::Quit();
        break;
    case SDL_WINDOWEVENT:
        HandleWindowEvent(event.window.event);
        break;
    case SDL_APP_LOWMEMORY:
        ApplicationListener::TellAll([](auto& listener) { listener.OnLowMemory(); });
        break;
    case SDL_MOUSEMOTION:
        Input::PointerMove(MouseToScreen(event.motion.x, event.motion.y));
        MoveFinger(event.type, MOUSE, MouseToScreen(event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
            MoveFinger(event.type, MOUSE, MouseToScreen(event.button.x, event.button.y));
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        MoveFinger(event.type, event.tfinger.fingerId, ToScreen(event.tfinger.x, event.tfinger.y));
        break;
    case SDL_KEYDOWN:
        HandleKey(event.key);
        break;
    case SDL_KEYUP:
        Input::ReleaseKey(KeyName(event.key.keysym.sym));
        break;
    case SDL_TEXTINPUT:
        Input::TypeText(event.text.text);
        break;
    case SDL_TEXTEDITING:
        Input::Compose(event.edit.text);
        break;
    case SDL_TEXTEDITING_EXT:
        Input::Compose(event.editExt.text);
        // The text of the extended event lies on the heap, and its receiver has to free it.
        SDL_free(event.editExt.text);
        break;
    }
}

void Window::HandleEvents()
{
    SDL_Event event;
    while (SDL_PollEvent(&event))
        HandleEvent(event);
    // Each wait ends after 100 ms at the latest, to ask again whether the program is quitting. The
    // event that brings the window back ends the loop, and what is queued behind it waits for the
    // next call.
    while (isOutOfSight && !Application::IsQuitting())
        if (SDL_WaitEventTimeout(&event, 100))
            HandleEvent(event);
}

void Window::SetVSync(bool on)
{
    if (window)
        SDL_GL_SetSwapInterval(on);
}

void Window::SetFullScreen(bool on)
{
    if (window)
        SDL_SetWindowFullscreen(window, on ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

void Window::KeepAwake(bool on)
{
    if (window)
        on ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

double Window::RefreshTime()
{
    SDL_DisplayMode mode = {};
    // SDL gives a rate of 0 when it doesn't know it. A rate of 144 makes 1 / 144 = 0.0069 s.
    bool isKnown = window && !SDL_GetWindowDisplayMode(window, &mode) && mode.refresh_rate > 0;
    return 1.0 / (isKnown ? mode.refresh_rate : 60);
}

std::string Window::Clipboard()
{
    if (!isShown)
        return ownClipboard;
    char* text = SDL_GetClipboardText();
    std::string result = text ? text : "";
    SDL_free(text);
    return result;
}

void Window::SetClipboard(const std::string& text)
{
    ownClipboard = text;
    if (isShown)
        SDL_SetClipboardText(text.c_str());
}

void Window::BeginTextInput(Rect field)
{
    if (!isShown)
        return;
    int width = 1, height = 1;
    // SDL wants window units with y from the top, the game counts y from the bottom. With 800 x
    // 400 units for 640 x 360 the scale is 1.11, and a field at y = 10 with height 40 has its top
    // at 400 - 50 * 1.11 = 344.
    SDL_GetWindowSize(window, &width, &height);
    Rect place = Screen::PlaceInWindow(width, height);
    float scale = place.width / Screen::Width();
    SDL_Rect shown = {static_cast<int>(place.x + field.x * scale),
                      static_cast<int>(height - place.y - (field.y + field.height) * scale),
                      static_cast<int>(field.width * scale), static_cast<int>(field.height * scale)};
    SDL_SetTextInputRect(&shown);
    SDL_StartTextInput();
}

void Window::EndTextInput()
{
    if (isShown)
        SDL_StopTextInput();
}
