#include "network/RegisterNetwork.h"

#include "core/util/Cryptographer.h"
#include "engine/net/HttpRequest.h"
#include "network/ApiManager.h"
#include "network/BootNetwork.h"
#include "network/NetworkManager.h"
#include "network/NetworkUI.h"
#include "network/URLScheme.h"

void RegisterNetwork()
{
    REGISTER(ApiManager);
    REGISTER(BootNetwork);
    REGISTER(NetworkManager);

    RegisterNet();
    Cryptographer::AddLaunchSettings();
    NetworkUI::AddLaunchSettings();
    URLScheme::AddLaunchSettings();
}
