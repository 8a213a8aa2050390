/*
 * Splits a scene change into two halves joined by changeParameter. ChangeScene notes where to go
 * and loads "_Blank"; the BlankScene there waits for the manager, unloads the assets unless
 * KeepAssets is set, loads the target, passes NextState to its "StateMachine" object and destroys
 * itself.
 */
#include "ui/boot/SceneManager.h"

#include "core/Toolbox.h"
#include "engine/scene/World.h"
#include "resource/AssetManager.h"
#include "ui/boot/SceneState.h"

void SceneManager::Start()
{
    changeParameter.KeepAssets = false;
    Toolbox::SceneManager = this;
}

void SceneManager::ChangeScene(SceneType type, const std::string& activeState)
{
    // activeSceneType is read twice as the old scene before it is overwritten.
    changeParameter.BeforeScene = activeSceneType;
    changeParameter.NextScene = type;
    changeParameter.NextState = activeState;
    beforeSceneType = activeSceneType;
    activeSceneType = type;
    World::Current().LoadScene("_Blank");
}

void SceneManager::ChangeScene(const std::string& nextScene, const std::string& activeState)
{
    const int64_t* type = NamesOf(SceneType()).ValueOf(nextScene);
    if (!type)
        throw std::invalid_argument("there is no scene type '" + nextScene + "'");
    ChangeScene(static_cast<SceneType>(*type), activeState);
}

void BlankScene::Start()
{
    // LoadLevel replaces the scene that this object stands in, and Change still has work to do
    // after that.
    sceneObject->SurviveSceneLoads();
    StartRoutine(Change());
}

Routine BlankScene::Change()
{
    while (!Toolbox::SceneManager)
        co_await NextFrame();
    co_await CleanUp();
    co_await LoadLevel();
    const std::string& state = Toolbox::SceneManager->changeParameter.NextState;
    // With an empty state the machine is left alone.
    if (auto machine = World::Current().Find("StateMachine"); machine && !state.empty())
        machine->GetComponent<SceneState>()->ChangeState(state);
    sceneObject->Destroy();
}

Routine BlankScene::CleanUp()
{
    if (!Toolbox::SceneManager->changeParameter.KeepAssets)
        Toolbox::AssetManager->UnloadAssetAll();
    co_await NextFrame();
}

Routine BlankScene::LoadLevel()
{
    auto load = World::Current().LoadScene(NameOf(Toolbox::SceneManager->changeParameter.NextScene));
    while (!load->IsDone())
        co_await NextFrame();
}
