#include "outgame/tutorial/RegisterTutorial.h"

#include "outgame/tutorial/DialogTutorial.h"
#include "outgame/tutorial/DialogTutorialAdventure.h"
#include "outgame/tutorial/PartsDialogBulkUnitTutorial.h"
#include "outgame/tutorial/TutorialManager.h"

void RegisterTutorial()
{
    REGISTER(DialogTutorial);
    REGISTER(DialogTutorialAdventure);
    REGISTER(PartsDialogBulkUnitTutorial);
    REGISTER(TutorialManager);
}
