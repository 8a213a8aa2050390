/*
 * Registers the component classes of the boot scenes, the dispatchers and the managers still
 * pending.
 */
#include "core/boot/RegisterBoot.h"

#include "core/boot/BootApp.h"
#include "core/boot/BootSystem.h"
#include "core/boot/GameInitializer.h"
#include "core/boot/GameSystem.h"
#include "core/boot/PendingManagers.h"
#include "core/boot/SceneManager.h"
#include "core/boot/SceneState.h"
#include "core/boot/SoftwareReset.h"
#include "core/dispatch/DelayExecManager.h"
#include "core/dispatch/ThreadManager.h"
#include "core/dispatch/UpdateDispatcher.h"

void RegisterBoot()
{
    REGISTER(BlankScene);
    REGISTER(BootApp);
    REGISTER(BootSystem);
    REGISTER(DebugSeed);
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

// The pending list has no separators between its names, so the semicolon belongs to this macro:
// AchievementImpl becomes REGISTER(AchievementImpl); and so on. A class taken out of that list
// loses its registration here too and needs a line of its own above.
#define REGISTER_PENDING(Class) REGISTER(Class);
    PENDING_MANAGERS(REGISTER_PENDING)
}
