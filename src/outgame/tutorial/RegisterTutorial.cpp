#include "outgame/tutorial/RegisterTutorial.h"

#include "data/eSystemId.h"
#include "outgame/tutorial/DialogTutorial.h"
#include "outgame/tutorial/DialogTutorialAdventure.h"
#include "outgame/tutorial/PartsDialogBulkUnitTutorial.h"
#include "outgame/tutorial/PartsDialogReleaseSystemContent.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "ui/dialog/DialogSamples.h"

void RegisterTutorial()
{
    REGISTER(DialogTutorial);
    REGISTER(DialogTutorialAdventure);
    REGISTER(PartsDialogBulkUnitTutorial);
    REGISTER(PartsDialogReleaseSystemContent);
    REGISTER(TutorialManager);
    SAMPLE_DIALOG(OpenReleaseContent({static_cast<int>(eSystemId::NORMAL_ARENA)}, nullptr));
    SAMPLE_DIALOG(OpenTutorial(eTutorialId::TALENT_BLOOMING, nullptr));
    SAMPLE_DIALOG(OpenTutorialAdventure(31, nullptr, nullptr, false));
    SAMPLE_DIALOG(OpenUnitTutorial());
}
