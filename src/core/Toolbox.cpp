/*
 * Empties the framework's registry, tells whether it is filled, and passes camera and quit
 * requests on to the boot system once that has registered.
 */
#include "core/Toolbox.h"

#include "core/boot/BootSystem.h"
#include "engine/app/Application.h"

void Toolbox::Clear()
{
    BootSystem = nullptr;
    BootNetwork = nullptr;
    SceneManager = nullptr;
    NetworkManager = nullptr;
    AssetManager = nullptr;
    SavedataManager = nullptr;
    DeviceManager = nullptr;
    QualityManager = nullptr;
    ResourcesManager = nullptr;
    AudioManager = nullptr;
    MovieManager = nullptr;
    DebugManager = nullptr;
}

bool Toolbox::isFrameWorkLoaded()
{
    // MovieManager and DebugManager are left out: Clear() empties them too, but the framework
    // counts as loaded without them.
    return BootSystem && BootNetwork && SceneManager && NetworkManager && AssetManager && SavedataManager &&
           DeviceManager && QualityManager && ResourcesManager && AudioManager;
}

void Toolbox::KeepBootCamera()
{
    if (BootSystem)
        BootSystem->KeepBootCamera();
}

void Toolbox::VisibleBootCamera(bool enable)
{
    if (BootSystem)
        BootSystem->VisibleBootCamera(enable);
}

void Toolbox::ApplicationQuit()
{
    // Before the boot system has registered, or after Clear(), quitting must still work, so it
    // goes straight to the application.
    if (BootSystem)
        BootSystem->ApplicationQuit();
    else
        Application::Quit();
}
