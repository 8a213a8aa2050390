#include "network/RegisterNetwork.h"

#include "core/util/Cryptographer.h"
#include "engine/app/ScriptRunner.h"
#include "engine/net/HttpRequest.h"
#include "network/ApiManager.h"
#include "network/BootNetwork.h"
#include "network/NetworkManager.h"
#include "network/NetworkUI.h"
#include "network/URLScheme.h"
#include "player/UserData.h"

#include <iostream>

// `requests` tells from now on when the server is asked and when it has answered, for whoever kills the program.
static void TellRequests(bool isAnswered)
{
    auto user = UserData::Instance();
    std::cout << (isAnswered ? "answered" : "asking");
    if (user && user->UserInfo)
        std::cout << " at " << user->NowDateTime().ToString("yyyy/MM/dd HH:mm:ss");
    std::cout << std::endl;
    ScriptRunner::LookNow();
}

void RegisterNetwork()
{
    ScriptRunner::AddStep("requests", [](const std::string&) { ApiManager::onBatch = &TellRequests; });
    REGISTER(ApiManager);
    REGISTER(BootNetwork);
    REGISTER(NetworkManager);

    RegisterNet();
    Cryptographer::AddLaunchSettings();
    NetworkUI::AddLaunchSettings();
    URLScheme::AddLaunchSettings();
}
