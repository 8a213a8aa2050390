/*
 * Registers three tutorial dialogs as samples, with null in place of the callbacks.
 */
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenTutorial(eTutorialId::TALENT_BLOOMING, nullptr));
SAMPLE_DIALOG(OpenTutorialAdventure(31, nullptr, nullptr, false));
SAMPLE_DIALOG(OpenUnitTutorial());
