// A game whose frames are drawn whole, for benchmarks. Nobody sees them.
#pragma once

#include "TestPlayingGame.h"
#include "engine/input/Input.h"
#include "engine/render/Card.h"
#include "engine/render/TestScreen.h"
#include "engine/ui/Letters.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "network/ApiManager.h"

#include <ctime>

// In milliseconds, of this thread: the server has others.
inline double CpuTime(const std::function<void()>& work)
{
    auto now = [] {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec) / 1e6;
    };
    double before = now();
    work();
    return now() - before;
}

struct DrawnGame : TestScreen, PlayingGame {
    explicit DrawnGame(const std::string& changes = "") : TestScreen(1280, 720), PlayingGame(changes)
    {
        Renderer::SetGlyphs(&Letters::Atlas());
        world.onDraw = [] {
            UIPanel::UpdateAll();
            Renderer::DrawFrame();
            glFinish();
        };
    }

    // Sends what was asked for, and waits for the answers.
    void Exec()
    {
        static bool isDone;
        isDone = false;
        ApiManager::Instance()->Exec([] { isDone = true; });
        FramesUntil([] { return isDone; });
    }
    // As after the title: with all that the server knows of the player
    void LogInAndLoad()
    {
        LogIn();
        ApiManager::Instance()->AddLoadIndexPostParam({.carrier = "Debian"});
        Exec();
    }
    // Until this screen is there, from the menu. `go` is for those that ask the server first.
    double TimeFor(eViewId view, const std::function<void()>& go = nullptr)
    {
        Go(eViewId::MENU);
        return CpuTime([&] {
            go ? go() : ViewManager::Instance()->ChangeView(view);
            FramesUntil(
                [view] {
                    auto views = ViewManager::Instance();
                    return views->CurrentViewId() == view && !views->IsChanging();
                },
                3600);
        });
    }
};

// A list that flies past, up and down, by two lines each frame
struct FlyingList {
    Ref<UIScrollView> view;
    float line, end;   // how high a line is, and how far the list goes
    float step = 2 * line, travelled = 0;

    void GoOn()
    {
        if (travelled + step < 0 || travelled + step > end)
            step = -step;
        travelled += step;
        view->MoveRelative({0, step});
    }
};

// A finger that drags a map to and fro, a frame at a time
class DraggingFinger {
public:
    explicit DraggingFinger(TestGame& world) : world(world) { Input::FingerDown(0, {640 + x, 300}); }
    ~DraggingFinger() { Input::FingerUp(0, {640 + x, 300}); }
    DraggingFinger(const DraggingFinger&) = delete;

    void GoOn()
    {
        x += frames++ / 60 % 2 == 0 ? 4 : -4;
        Input::FingerMove(0, {640 + x, 300});
        world.Frames(1, 1 / 30.0f);
        mostDrawCalls = std::max(mostDrawCalls, Renderer::DrawCallCount());
    }
    int mostDrawCalls = 0;

private:
    TestGame& world;
    float x = 0;
    int frames = 0;
};
