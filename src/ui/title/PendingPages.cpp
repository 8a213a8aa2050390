/*
 * Opens a dialog with the given title, one text shared by all pages and a close button, and passes
 * onClosed on to it.
 */
#include "ui/title/PendingPages.h"

#include "ui/dialog/DialogManager.h"
#include "ui/text/ConstText.h"
#include "ui/text/TextId.h"

void PendingPages::Open(eTextId title, Action<> onClosed)
{
    DialogManager::Instance()->OpenSubmit(ConstText::Name(title), ConstText::Name(eTextId::VIEW_TO_COME),
                                          {.label = DialogSubmit::eButtonLabel::CLOSE, .onClose = std::move(onClosed)});
}
