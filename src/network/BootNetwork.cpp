#include "network/BootNetwork.h"

#include "core/Toolbox.h"
#include "network/NetworkManager.h"
#include "network/URLScheme.h"

FIELDS(BootNetwork, autoSetup)

void BootNetwork::Start() { StartRoutine(Boot()); }

Routine BootNetwork::Boot()
{
    while (!Toolbox::BootSystem || !Toolbox::NetworkManager)
        co_await NextFrame();
    URLScheme::URLSchemeStart();
    Toolbox::BootNetwork = this;
    if (autoSetup)
        co_await SetupNetwork();
}

Routine BootNetwork::SetupNetwork()
{
    if (!IsDoneGameStartCheck)
        co_await Toolbox::NetworkManager->Login();
}
