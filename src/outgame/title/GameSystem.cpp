/*
 * Two routines wait frame by frame for each other's conditions. GameSystem runs the initializer
 * once its needs are met and then sets isInitialized; SplashController waits for that flag, calls
 * the splash action and removes itself.
 */
#include "outgame/title/GameSystem.h"

#include "core/Toolbox.h"
#include "engine/scene/World.h"
#include "outgame/title/GameInitializer.h"
#include "ui/boot/SceneManager.h"

void GameSystem::Wake()
{
    // The flag is static and would outlast a software reset, so each new GameSystem takes it back.
    isInitialized = false;
    sceneObject->SurviveSceneLoads();
}

bool GameSystem::HasBegun()
{
    World& world = World::Current();
    // SplashController's object goes only after its action was called, so its absence tells that
    // the first view was asked for.
    return Toolbox::BootSystem && isInitialized && Toolbox::SceneManager->ActiveSceneType() == SceneType::_Splash &&
           !world.Find("SplashController") && !world.Find("BlankScene");
}

void GameSystem::Start() { StartRoutine(InitializeGame()); }

Routine GameSystem::InitializeGame()
{
    while (!Toolbox::BootSystem)
        co_await NextFrame();
    while (GameInitializer::IsInstanceEmpty())
        co_await NextFrame();
    while (!Toolbox::BootNetwork)
        co_await NextFrame();
    co_await GameInitializer::Instance()->CoroutineInit();
    isInitialized = true;
}

void SplashController::Start() { StartRoutine(WaitForGame()); }

Routine SplashController::WaitForGame()
{
    while (!Toolbox::BootSystem)
        co_await NextFrame();
    while (!GameSystem::Initialize())
        co_await NextFrame();
    splashAction();
    sceneObject->Destroy();
}
