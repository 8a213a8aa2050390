// The scene "_Boot": seeds that open the three scenes of the framework and the game, and the driver that leaves for the
// first real scene once the framework stands.
#pragma once

#include "engine/scene/Component.h"

class BootApp final : public Component {
public:
    static inline std::string BootScene;   // the scene to open after the next boot instead of the splash

private:
    void Start() override;
    Routine WaitForFramework();
};

// Opens one scene beside the others, unless its root is there already, and removes itself.
class SceneSeed : public Component {
protected:
    explicit SceneSeed(const char* scene) : scene(scene) {}

private:
    void Start() override;
    Routine Load();

    const char* scene;
};

class SystemSeed final : public SceneSeed {
public:
    SystemSeed() : SceneSeed("_System") {}
};

class GameSeed final : public SceneSeed {
public:
    GameSeed() : SceneSeed("_Game") {}
};

class DebugSeed final : public Component {   // development builds open a scene of tools here
    void Start() override { sceneObject->Destroy(); }
};

class NetworkSeed final : public SceneSeed {
public:
    NetworkSeed() : SceneSeed("_Network") {}
};
