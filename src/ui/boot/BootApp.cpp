/*
 * Start only launches a routine: the boot waits frame by frame for Toolbox::BootSystem, then picks
 * the scene; a seed loads its scene and goes.
 */
#include "ui/boot/BootApp.h"

#include "core/Toolbox.h"
#include "core/boot/BootSystem.h"
#include "engine/scene/World.h"
#include "ui/boot/SceneManager.h"

void BootApp::Start() { StartRoutine(WaitForFramework()); }

Routine BootApp::WaitForFramework()
{
    while (!Toolbox::BootSystem)
        co_await NextFrame();
    if (BootScene.empty())
        Toolbox::SceneManager->ChangeScene(SceneType::_Splash, "");
    else
        Toolbox::SceneManager->ChangeScene(BootScene);
}

void SceneSeed::Start() { StartRoutine(Load()); }

Routine SceneSeed::Load()
{
    if (!World::Current().Find(scene)) {
        auto load = World::Current().LoadScene(scene, true);
        // Waits for one frame's end even if the load is done at once.
        do
            co_await EndOfFrame();
        while (!load->IsDone());
    }
    sceneObject->Destroy();
}
