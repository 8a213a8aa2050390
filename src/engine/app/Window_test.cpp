/*
 * Checks the way from SDL's events to Input and the listeners, with a hidden window of 800 x 400.
 * Mouse and Happen only put events into SDL's queue; Frame lets Window hand them on and then
 * begins a frame of Input, after which the touches can be looked at.
 */
#include "engine/app/Window.h"

#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/TestWorld.h"

#include <SDL.h>
#include <gtest/gtest.h>

struct EventListener : Component, ApplicationListener {
    void OnApplicationPause(bool isPaused) override { heard += isPaused ? "paused " : "resumed "; }
    void OnApplicationFocus(bool hasFocus) override { heard += hasFocus ? "focused " : "unfocused "; }
    std::string heard;
};

struct Windows : testing::Test {
    Windows()
    {
        Window::Open(800, 400, true);
        // Opening the window may queue events of its own, which a test would take for its own.
        SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
        Input::Reset();
    }
    ~Windows() override
    {
        Window::Close();
        Screen::SetResolution(1280, 720, false);
    }

    void Mouse(uint32_t type, int x, int y)
    {
        SDL_Event event = {};
        event.type = type;
        if (type == SDL_MOUSEMOTION) {
            event.motion.x = x;
            event.motion.y = y;
        } else {
            event.button.button = SDL_BUTTON_LEFT;
            event.button.x = x;
            event.button.y = y;
        }
        SDL_PushEvent(&event);
    }
    void Happen(uint8_t what)
    {
        SDL_Event event = {};
        event.type = SDL_WINDOWEVENT;
        event.window.event = what;
        SDL_PushEvent(&event);
    }
    void Frame()
    {
        Window::HandleEvents();
        Input::BeginFrame();
    }
    TestWorld world;
};

TEST_F(Windows, TakeTheMouseForAFingerOnTheGamesScreen)
{
    Screen::SetResolution(640, 360, false);   // shown 711 pixels wide, between black bars
    Mouse(SDL_MOUSEMOTION, 10, 10);
    Frame();
    EXPECT_EQ(0, Input::Touches().Count());
    Mouse(SDL_MOUSEBUTTONDOWN, 400, 100);
    Frame();
    ASSERT_EQ(1, Input::Touches().Count());
    EXPECT_EQ(0, Input::Touches()[0].fingerId);
    // The click is at 400 of 800, the middle, so at 320 of 640. It is 100 of 400 from the top, so
    // 300 from the bottom, and 300 * 360 / 400 = 270.
    EXPECT_NEAR(320, Input::Touches()[0].position.x, 1);
    EXPECT_NEAR(270, Input::Touches()[0].position.y, 1);
    Mouse(SDL_MOUSEBUTTONUP, 400, 100);
    Frame();
    EXPECT_EQ(Touch::ENDED, Input::Touches()[0].phase);
}

TEST_F(Windows, TellTheProgramWhatHappensToThem)
{
    Ref<EventListener> listener = SceneObject::Create("listener")->AddComponent<EventListener>();
    Happen(SDL_WINDOWEVENT_FOCUS_LOST);
    // All four are queued before HandleEvents runs. Without the RESTORED behind it, this one would
    // keep HandleEvents waiting.
    Happen(SDL_WINDOWEVENT_MINIMIZED);
    Happen(SDL_WINDOWEVENT_RESTORED);
    Happen(SDL_WINDOWEVENT_FOCUS_GAINED);
    Frame();
    EXPECT_EQ("unfocused paused resumed focused ", listener->heard);
    // A listener that isn't active is left out, so the text stays as it was.
    listener->SetActive(false);
    Happen(SDL_WINDOWEVENT_FOCUS_LOST);
    Frame();
    EXPECT_EQ("unfocused paused resumed focused ", listener->heard);
}
