#include "ui/screen/ViewStandIn.h"

#include "ui/screen/ViewManager.h"
#include "ui/text/TextId.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewStandIn, nameLabel, messageLabel, backButton)

void ViewStandIn::StartView()
{
    nameLabel->SetText(NameOf(viewMgr->CurrentViewId()));
    messageLabel->SetText(isBroken ? eTextId::VIEW_BROKEN : eTextId::VIEW_TO_COME);
    backButton->onClick = {Bind(this, &ViewStandIn::OnBackKey)};
    callbackStartView();
}
