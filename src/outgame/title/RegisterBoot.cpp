#include "outgame/title/RegisterBoot.h"

#include "core/Toolbox.h"
#include "core/boot/BootSystem.h"
#include "core/dispatch/DelayExec.h"
#include "core/dispatch/DelayExecManager.h"
#include "core/dispatch/ThreadManager.h"
#include "core/dispatch/UpdateDispatcher.h"
#include "core/save/SavedataManager.h"
#include "engine/app/Application.h"
#include "engine/app/ScriptRunner.h"
#include "network/Certification.h"
#include "outgame/title/GameInitializer.h"
#include "outgame/title/GameSystem.h"
#include "player/SaveDataManager.h"
#include "ui/boot/BootApp.h"
#include "ui/boot/SceneManager.h"
#include "ui/boot/SceneState.h"
#include "ui/boot/SoftwareReset.h"

#include <malloc.h>
#include <map>

// Who has played on this device, by their viewer ids. Only scripts give it away.
static std::map<int, std::pair<std::string, int>> players;

static void PlayAs(int viewerId)
{
    auto& store = *Toolbox::SavedataManager;
    players[Certification::ViewerId()] = {store.GetString(eSaveKey::UDID), Certification::ShortUdid()};
    auto [udid, shortUdid] = viewerId ? players.at(viewerId) : std::pair("", 0);
    Certification::InitializeFileds();
    SaveDataManager::Instance()->GameDeleteAll();
    store.SetString(eSaveKey::UDID, udid);
    Certification::SetViewerId(viewerId);
    Certification::SetShortUdid(shortUdid);
    SoftwareReset::exec();
}

// What the program keeps on its heap, in bytes. It tells all of it when MALLOC_ARENA_MAX is 1.
static std::string PrintMemory(const std::string&)
{
    auto heap = mallinfo2();
    return std::to_string(heap.uordblks + heap.hblkhd);
}

void RegisterBoot()
{
    ScriptRunner::AddPrint("memory", &PrintMemory);
    // Whatever is under way breaks off, as if the program had been closed and opened again.
    ScriptRunner::AddStep("restart", [](const std::string&) { SoftwareReset::exec(); });
    // Another program covers the screen, until the player comes back.
    ScriptRunner::AddStep("window", [](const std::string& state) {
        if (state != "hidden" && state != "shown")
            throw ScriptError("a window is hidden or shown");
        ApplicationListener::TellAll([&](auto& listener) { listener.OnApplicationPause(state == "hidden"); });
    });
    // Somebody else plays on this device: who never did, or the player with this viewer id, who did before.
    ScriptRunner::AddStep("newcomer", [](const std::string&) { PlayAs(0); });
    ScriptRunner::AddStep("player", [](const std::string& viewerId) {
        if (!players.contains(std::atoi(viewerId.c_str())))
            throw ScriptError("nobody with the viewer id '" + viewerId + "' has played here");
        PlayAs(std::atoi(viewerId.c_str()));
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
