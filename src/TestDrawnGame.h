// A game whose frames are drawn whole, for benchmarks. Nobody sees them.
#pragma once

#include "TestPlayingGame.h"
#include "engine/render/Card.h"
#include "engine/render/TestScreen.h"
#include "engine/ui/Letters.h"
#include "engine/ui/UIPanel.h"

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
