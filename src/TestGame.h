// The game for one test: with all classes known, or booted up to its first screen.
#pragma once

#include "RegisterAll.h"
#include "core/Toolbox.h"
#include "core/boot/GameSystem.h"
#include "core/boot/SceneManager.h"
#include "engine/app/Preferences.h"
#include "engine/app/TestFolder.h"
#include "engine/scene/TestWorld.h"

struct TestGame : TestWorld {
    TestGame() { RegisterAll(); }
};

struct BootedGame {
    BootedGame()
    {
        world.LoadScene("_Boot");
        FramesUntil([this] { return IsBooted(); });
    }

    // The game stands, and its first view was asked for.
    bool IsBooted()
    {
        return Toolbox::BootSystem && GameSystem::Initialize() &&
               Toolbox::SceneManager->ActiveSceneType() == SceneType::_Splash && !world.Find("SplashController") &&
               !world.Find("BlankScene");
    }

    // Answers whether it came about, within ten seconds of game time unless said otherwise.
    bool FramesUntil(const std::function<bool()>& isThere, int most = 600)
    {
        for (int i = 0; i < most && !isThere(); i++)
            world.Frames(1);
        return isThere();
    }

    TestFolder folder;
    Preferences preferences{folder.path};
    TestGame world;
};
