/*
 * Sets up a button for each service, marks the accounts that are linked already and begins an
 * attempt when a button is tapped. The tap stores the service in the attempt before it calls
 * onChoose, so the next step can read it there.
 */
#include "outgame/account/PartsLinkServices.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "network/StartTasks.h"
#include "outgame/account/AccountLink.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsLinkServices, buttons, labels, completeLabels)

// The game service of the other system counts as this one's.
static bool IsLinked(const AccountLink::Service& service)
{
    const auto& linked = GameStartCheckTask::TypesOfDataLinkedSocialAccount;
    return linked.Contains(service.account) ||
           (service.type == AccountLink::ServiceType::PLATFORM &&
            linked.Contains(SocialServiceUtility::ACCOUNT_TYPE::GAME_CENTER));
}

void PartsLinkServices::Initialize(Action<> onChoose)
{
    for (int i = 0; i < buttons.Count(); i++) {
        // Buttons, labels and marks share the index of SERVICES, so the lists in the scene must
        // keep its order and not be longer.
        const AccountLink::Service& service = AccountLink::SERVICES[i];
        std::string name = ConstText::Name(service.name);
        labels[i]->SetText(service.buttonText, name);
        completeLabels[i]->SetActive(IsLinked(service));
        // Type and name are captured by value, as the loop's locals are gone when the tap comes.
        buttons[i]->onClick = {Bind(this, [type = service.type, name, onChoose] {
            auto attempt = DataTransferTempData::CreateInstance();
            attempt->FromServiceType = type;
            attempt->SeletedPlatformName = name;
            onChoose();
        })};
    }
}
