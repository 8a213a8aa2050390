#include "outgame/account/PartsLinkServices.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "network/StartTasks.h"
#include "outgame/account/AccountLink.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsLinkServices, buttons, labels, completeLabels)

void PartsLinkServices::Initialize(Action<> onChoose)
{
    for (int i = 0; i < buttons.Count(); i++) {
        const AccountLink::Service& service = AccountLink::SERVICES[i];
        std::string name = ConstText::Name(service.name);
        labels[i]->SetText(service.buttonText, name);
        completeLabels[i]->SetActive(GameStartCheckTask::TypesOfDataLinkedSocialAccount.Contains(service.account));
        buttons[i]->onClick = {Bind(this, [type = service.type, name, onChoose] {
            auto attempt = DataTransferTempData::CreateInstance();
            attempt->FromServiceType = type;
            attempt->SeletedPlatformName = name;
            onChoose();
        })};
    }
}
