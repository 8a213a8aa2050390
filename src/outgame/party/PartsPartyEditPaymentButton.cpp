/*
 * Passes the clicks of its button on to the two public callbacks.
 */
#include "outgame/party/PartsPartyEditPaymentButton.h"

#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPartyEditPaymentButton, button, label)

void PartsPartyEditPaymentButton::Wake()
{
    // The lambda looks up onClick when the tap comes, so the owner may set it after Wake.
    button->onClick = {Bind(this, [this] { onClick(); })};
    button->onDisabledClick = {Bind(this, [this] { onClickDisable(); })};
}

void PartsPartyEditPaymentButton::SetText(const std::string& text) { label->SetText(text); }
void PartsPartyEditPaymentButton::SetEnable(bool isEnabled) { button->SetEnabled(isEnabled); }
