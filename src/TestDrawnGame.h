// A game whose frames are drawn whole, for benchmarks. Nobody sees them.
#pragma once

#include "TestPlayingGame.h"
#include "engine/render/Card.h"
#include "engine/render/TestScreen.h"
#include "engine/ui/Letters.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/scroll/UIScrollView.h"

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
