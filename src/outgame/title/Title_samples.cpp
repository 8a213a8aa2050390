/*
 * Lists sample calls of the title's dialogs, with null callbacks and made-up sizes.
 */
#include "outgame/title/TitleDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenTitleMenu());
SAMPLE_DIALOG(OpenAgreementConfirm(nullptr, nullptr));
SAMPLE_DIALOG(OpenSelectionDownloadMethod(187654321, 5 << 20, nullptr, nullptr, nullptr));
