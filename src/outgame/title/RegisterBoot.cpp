#include "outgame/title/RegisterBoot.h"

#include "core/boot/BootSystem.h"
#include "core/dispatch/DelayExec.h"
#include "core/dispatch/DelayExecManager.h"
#include "core/dispatch/ThreadManager.h"
#include "core/dispatch/UpdateDispatcher.h"
#include "outgame/title/GameInitializer.h"
#include "outgame/title/GameSystem.h"
#include "ui/boot/BootApp.h"
#include "ui/boot/SceneManager.h"
#include "ui/boot/SceneState.h"
#include "ui/boot/SoftwareReset.h"

void RegisterBoot()
{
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
