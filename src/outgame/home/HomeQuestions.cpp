#include "outgame/home/HomeQuestions.h"

#include "ui/dialog/DialogManager.h"
#include "ui/text/ConstText.h"
#include "ui/text/TextId.h"

void HomeQuestions::OpenPending(eTextId title, Action<> onClosed)
{
    DialogManager::Instance()->OpenSubmit(ConstText::Name(title), ConstText::Name(eTextId::VIEW_TO_COME),
                                          {.label = DialogSubmit::eButtonLabel::CLOSE, .onClose = std::move(onClosed)});
}

void HomeQuestions::OpenChargesStamina() { OpenPending(eTextId::STAMINA); }
void HomeQuestions::OpenChargesGold(Action<> onClosed) { OpenPending(eTextId::PRESENT_GOLD_SHOP_TEXT, std::move(onClosed)); }
void HomeQuestions::OpenChargesJewel(Action<> onClosed) { OpenPending(eTextId::JEWEL_STORE_TITLE, std::move(onClosed)); }
