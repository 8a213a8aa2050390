/*
 * Both questions end in the same closable notice and differ only in its title. The caller's
 * callback is moved through OpenPending into the dialog's onClose, so nothing here keeps it
 * afterwards.
 */
#include "outgame/home/HomeQuestions.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "ui/dialog/DialogManager.h"

static void OpenPending(eTextId title, Action<> onClosed)
{
    DialogManager::Instance()->OpenSubmit(ConstText::Name(title), ConstText::Name(eTextId::VIEW_TO_COME),
                                          {.label = DialogSubmit::eButtonLabel::CLOSE, .onClose = std::move(onClosed)});
}

void HomeQuestions::OpenChargesGold(Action<> onClosed) { OpenPending(eTextId::PRESENT_GOLD_SHOP_TEXT, std::move(onClosed)); }
void HomeQuestions::OpenChargesJewel(Action<> onClosed) { OpenPending(eTextId::JEWEL_STORE_TITLE, std::move(onClosed)); }
