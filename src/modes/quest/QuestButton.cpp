/*
 * Shows a way as open or closed, switching the cover and the button together; the reason is set
 * apart from that, by its own call.
 */
#include "modes/quest/QuestButton.h"

#include "engine/ui/UISprite.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(QuestButton, Button, Disable, Label, LockIcon, Campaign, NoticeBadge, ClanBattleHeld)

void QuestButton::SetOpen(bool isOpen)
{
    Disable->SetActive(!isOpen);
    Button->SetEnabled(isOpen);
}

void QuestButton::SetReason(const std::string& reason)
{
    Label->SetActive(!reason.empty());
    Label->SetText(reason);
}
