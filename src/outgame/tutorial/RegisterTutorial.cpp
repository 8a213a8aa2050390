#include "outgame/tutorial/RegisterTutorial.h"

#include "outgame/tutorial/DialogTutorial.h"
#include "outgame/tutorial/DialogTutorialAdventure.h"
#include "outgame/tutorial/PartsDialogBulkUnitTutorial.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "ui/dialog/DialogSamples.h"

void RegisterTutorial()
{
    REGISTER(DialogTutorial);
    REGISTER(DialogTutorialAdventure);
    REGISTER(PartsDialogBulkUnitTutorial);
    SAMPLE_DIALOG(OpenTutorial(eTutorialId::TALENT_BLOOMING, nullptr));
    SAMPLE_DIALOG(OpenTutorialAdventure(1, nullptr, nullptr, false));
    SAMPLE_DIALOG(OpenUnitTutorial());
}
