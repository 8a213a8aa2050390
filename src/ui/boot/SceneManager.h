// Changes between the engine's few scenes, always through the empty scene "_Blank": there the old scene's assets are
// released before the next one loads.
#pragma once

#include "engine/scene/Component.h"

// The members are the names of the scenes.
NAMED_ENUM(SceneType, None, _Splash, Main, Quest, Arena, GrandArena, Expedition, Adventure, GAMESCENE_TYPE_MAX,
           _SoftwareReset, TYPE_MAX)

struct SceneChangeParameter {
    SceneType BeforeScene = SceneType::None;
    SceneType NextScene = SceneType::None;
    std::string NextState;
    bool KeepAssets = false;
};

class SceneManager final : public Component {
public:
    SceneType ActiveSceneType() const { return activeSceneType; }
    SceneType BeforeSceneType() const { return beforeSceneType; }
    int ActiveSceneId() const { return 0; }   // no scene has one yet

    void ChangeScene(SceneType type, const std::string& activeState);
    void ChangeScene(const std::string& nextScene, const std::string& activeState = "");   // an unknown name is an error

    SceneChangeParameter changeParameter;

private:
    void Start() override;

    SceneType beforeSceneType = SceneType::None;
    SceneType activeSceneType = SceneType::None;
};

// Does the second half of a change, in "_Blank".
class BlankScene final : public Component {
private:
    void Start() override;
    Routine Change();
    Routine CleanUp();
    Routine LoadLevel();
};
