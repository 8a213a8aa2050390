#include "outgame/title/RegisterBoot.h"

#include "core/boot/BootSystem.h"
#include "core/dispatch/DelayExec.h"
#include "core/dispatch/DelayExecManager.h"
#include "core/dispatch/ThreadManager.h"
#include "core/dispatch/UpdateDispatcher.h"
#include "engine/app/ScriptRunner.h"
#include "network/Certification.h"
#include "outgame/title/GameInitializer.h"
#include "outgame/title/GameSystem.h"
#include "player/SaveDataManager.h"
#include "ui/boot/BootApp.h"
#include "ui/boot/SceneManager.h"
#include "ui/boot/SceneState.h"
#include "ui/boot/SoftwareReset.h"

void RegisterBoot()
{
    // Whatever is under way breaks off, as if the program had been closed and opened again.
    ScriptRunner::AddStep("restart", [](const std::string&) { SoftwareReset::exec(); });
    // Somebody else begins to play on this device.
    ScriptRunner::AddStep("newcomer", [](const std::string&) {
        Certification::InitializeFileds();
        SaveDataManager::Instance()->GameDeleteAll();
        SoftwareReset::exec();
    });
    REGISTER(BlankScene);
    REGISTER(BootApp);
    REGISTER(BootSystem);
    REGISTER(DebugSeed);
    REGISTER(DelayExec);
    REGISTER(DelayExecManager);
    REGISTER(GameInitializer);
    REGISTER(GameSeed);
    REGISTER(GameSystem);
    REGISTER(NetworkSeed);
    REGISTER(SceneManager);
    REGISTER(SceneState);
    REGISTER(SoftwareResetScene);
    REGISTER(SplashController);
    REGISTER(SystemSeed);
    REGISTER(ThreadManager);
    REGISTER(UpdateDispatcher);
}
