#include "outgame/home/HomeQuestions.h"

#include "ui/dialog/DialogManager.h"
#include "ui/text/ConstText.h"
#include "ui/text/TextId.h"

void HomeQuestions::OpenPending(eDialogId dialog, Action<> onClosed)
{
    DialogManager::Instance()->OpenSubmit(NameOf(dialog), ConstText::Name(eTextId::VIEW_TO_COME),
                                          {.label = DialogSubmit::eButtonLabel::CLOSE, .onClose = std::move(onClosed)});
}

void HomeQuestions::OpenChargesStamina() { OpenPending(eDialogId::BULK_CONFIRM_SMALL); }
void HomeQuestions::OpenChargesGold(Action<> onClosed) { OpenPending(eDialogId::GOLD_SHOP, std::move(onClosed)); }
void HomeQuestions::OpenChargesJewel(Action<> onClosed) { OpenPending(eDialogId::CHARGE_JEWEL, std::move(onClosed)); }
