// The game for one test: with all classes known, or booted and on an empty screen.
#pragma once

#include "RegisterAll.h"
#include "core/Singleton.h"
#include "core/Toolbox.h"
#include "engine/app/Application.h"
#include "engine/app/Preferences.h"
#include "engine/app/Screen.h"
#include "engine/app/ScriptRunner.h"
#include "engine/app/TestClock.h"
#include "engine/app/TestFolder.h"
#include "engine/input/Input.h"
#include "engine/scene/TestWorld.h"
#include "outgame/title/GameSystem.h"
#include "ui/screen/ViewManager.h"

#include <malloc.h>
#include <sanitizer/allocator_interface.h>

// What the process holds. The tests' sanitizer has a heap of its own, of which the C library knows nothing.
inline size_t HeldMemory()
{
#if __has_feature(address_sanitizer)
    return __sanitizer_get_current_allocated_bytes();
#else
    return mallinfo2().uordblks;
#endif
}

struct TestGame : TestWorld {
    TestGame() { RegisterAll(); }

    // Those of the object, as the game starts them
    static void StartManagers(const SceneObject& object)
    {
        for (auto step : {&ManagerBase::CreateInstance, &ManagerBase::CacheManagerInstance, &ManagerBase::Init})
            for (Ref<ManagerBase> manager : object.GetComponentsInChildren<ManagerBase>())
                ((*manager).*step)();
    }
};

// On a device of its own, or on one whose files outlive it.
struct BootedGame {
    explicit BootedGame(const std::string& device = "") : preferences(device.empty() ? folder.path : device)
    {
        Input::Reset();
        Screen::SetResolution(1280, 720, false);
        Application::SetTargetFrameRate(60);
        world.LoadScene("_Boot");
        FramesUntil(GameSystem::HasBegun);
        if (auto views = ViewManager::Instance()) {
            views->ChangeForceView(eViewId::NONE);
            FramesUntil([views] { return !views->IsChanging(); });
        }
    }

    ~BootedGame() { Singletons::DeleteAll(); }

    bool FramesUntil(const std::function<bool()>& isThere, int most = 600) { return world.FramesUntil(isThere, most); }

    // Steps as ScriptRunner.h tells them. The screen must be connected.
    void Play(const std::string& steps)
    {
        ScriptRunner([this] {
            world.Frames(1);
            return true;
        }).Play("test", steps);
    }

    TestClock clock;
    TestFolder folder;
    Preferences preferences;
    TestGame world;
};
