#include "server/ScriptStep.h"

#include "engine/app/Clock.h"
#include "engine/app/LaunchSettings.h"
#include "engine/app/ScriptRunner.h"
#include "engine/net/HttpRequest.h"
#include "server/Players.h"

static LaunchSetting<std::string> ownServer("own-server", "",
                                            "takes the orders of scripts; the server that starts the program sets it");

// No frame passes meanwhile.
static void OrderServer(const std::string& order)
{
    if ((*ownServer).empty())
        throw ScriptError("this program has no server of its own; start it with ./play");
    HttpRequest request = HttpRequest::Post(*ownServer + "control", {}, order);
    while (!request.Update())
        Clock::WaitForWork();
    if (!request.IsOk())
        throw ScriptError("the server refuses: " + (request.Body().empty() ? request.Error() : request.Body()));
}

void RegisterServer()
{
    LaunchSettings::Add(ownServer);
    LaunchSettings::Add(Players::firstStep);
    ScriptRunner::AddStep("server", OrderServer);
}
