#include "server/ScriptStep.h"

#include "core/device/CustomPreference.h"
#include "engine/app/Clock.h"
#include "engine/app/LaunchSettings.h"
#include "engine/app/ScriptRunner.h"
#include "engine/net/HttpRequest.h"
#include "server/ClanBattle.h"
#include "server/Players.h"
#include "server/Raid.h"

// No frame passes meanwhile.
static void OrderServer(const std::string& order)
{
    std::string server = CustomPreference::GetOwnServerURL();
    if (server.empty())
        throw ScriptError("this program has no server of its own; start it with ./play");
    HttpRequest request = HttpRequest::Post(server + "control", {}, order);
    while (!request.Update())
        Clock::WaitForWork();
    if (!request.IsOk())
        throw ScriptError("the server refuses: " + (request.Body().empty() ? request.Error() : request.Body()));
}

void RegisterServer()
{
    LaunchSettings::Add(Players::firstStep);
    LaunchSettings::Add(Players::firstQuest);
    LaunchSettings::Add(Players::firstClan);
    LaunchSettings::Add(ClanBattle::bossLife);
    LaunchSettings::Add(Raid::life);
    ScriptRunner::AddStep("server", OrderServer);
}
