/*
 * Passes the emblem screen, its dialogs and their parts to REGISTER.
 */
#include "outgame/emblem/RegisterEmblem.h"

#include "outgame/emblem/PartsDialogSelectEmblem.h"
#include "outgame/emblem/PartsDialogSort.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "outgame/emblem/PartsEmblemContent.h"
#include "outgame/emblem/PartsEmblemListScrollController.h"
#include "outgame/emblem/PartsEmblemSortButton.h"
#include "outgame/emblem/ViewEmblem.h"

void RegisterEmblem()
{
    REGISTER(ViewEmblem);
    REGISTER(PartsDialogSelectEmblem);
    REGISTER(PartsDialogSort);
    // Has no header of its own: it comes with PartsDialogSort.h, and that dialog instantiates it
    // from a resource, one for each filter it lacks.
    REGISTER(PartsSortTypeToggle);
    REGISTER(PartsEmblemAndUserInfo);
    REGISTER(PartsEmblemContent);
    REGISTER(PartsEmblemListScrollController);
    REGISTER(PartsEmblemSortButton);
}
