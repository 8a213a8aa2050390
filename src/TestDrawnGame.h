// A game whose frames are drawn whole, for benchmarks. Nobody sees them.
#pragma once

#include "TestPlayingGame.h"
#include "engine/render/Card.h"
#include "engine/render/TestScreen.h"
#include "engine/ui/Letters.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/scroll/UIScrollView.h"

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
