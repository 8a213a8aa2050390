#include "outgame/tutorial/RegisterTutorial.h"

#include "outgame/tutorial/DialogTutorial.h"
#include "outgame/tutorial/PartsDialogBulkUnitTutorial.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "ui/dialog/DialogSamples.h"

void RegisterTutorial()
{
    REGISTER(DialogTutorial);
    REGISTER(PartsDialogBulkUnitTutorial);
    SAMPLE_DIALOG(OpenTutorial(eTutorialId::TALENT_BLOOMING, nullptr));
    SAMPLE_DIALOG(OpenUnitTutorial());
}
