/*
 * Brings up the framework's root: it takes hold of the boot camera, waits frame by frame for the
 * managers, and only then registers itself. The camera is static, so it can pass from one root
 * object to the next.
 */
#include "core/boot/BootSystem.h"

#include "core/Toolbox.h"
#include "engine/app/Application.h"

FIELDS(BootSystem, dontVsync, maxFramerate)

void BootSystem::Wake()
{
    // The camera of an earlier root may have been kept alive. It has to go before bootCam is
    // overwritten, or nothing here could reach it any more.
    if (bootCam)
        bootCam->Destroy();
    bootCam = sceneObject->Find("BootCamera");
    VisibleBootCamera(true);
    sceneObject->SurviveSceneLoads();
}

void BootSystem::Start() { StartRoutine(WaitForManagers()); }

Routine BootSystem::WaitForManagers()
{
    // The order of these waits doesn't matter: a manager that is already there costs no frame.
    // BootNetwork and NetworkManager aren't awaited here; isFrameWorkLoaded() asks for them as
    // well.
    while (!Toolbox::DeviceManager)
        co_await NextFrame();
    while (!Toolbox::SavedataManager)
        co_await NextFrame();
    while (!Toolbox::QualityManager)
        co_await NextFrame();
    while (!Toolbox::SceneManager)
        co_await NextFrame();
    while (!Toolbox::AssetManager)
        co_await NextFrame();
    while (!Toolbox::ResourcesManager)
        co_await NextFrame();
    while (!Toolbox::AudioManager)
        co_await NextFrame();

    if (dontVsync) {
        Application::SetVSync(false);
        Application::SetTargetFrameRate(maxFramerate);
    }
    Toolbox::BootSystem = this;
}

void BootSystem::VisibleBootCamera(bool enable)
{
    if (bootCam)
        bootCam->SetActive(enable);
}

void BootSystem::KeepBootCamera()
{
    if (!bootCam)
        return;
    bootCam->SetActive(true);
    // As a child the camera would be destroyed together with this object, so it becomes a root of
    // its own first.
    bootCam->SetParent(nullptr);
    bootCam->SurviveSceneLoads();
}

// A phone sends the restarted game to the background instead; here nobody could find it again.
void BootSystem::ApplicationQuit() { ForceQuit(); }

void BootSystem::ForceQuit() { Application::Quit(); }
