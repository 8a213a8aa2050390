// Runs the game initializer once the framework and the network stand, and tells everybody when the game is ready.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class GameSystem final : public Component {
public:
    static bool Initialize() { return isInitialized; }
    static bool HasBegun();   // and the first view was asked for

private:
    void Wake() override;
    void Start() override;
    Routine InitializeGame();

    static inline bool isInitialized = false;
};

// Waits in "_Splash" for the game to be ready, then starts the first view.
class SplashController final : public Component {
public:
    static void setSplashAction(Action<> action) { splashAction = std::move(action); }

private:
    void Start() override;
    Routine WaitForGame();

    static inline Action<> splashAction;
};
