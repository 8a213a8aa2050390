/*
 * Makes the release dialogs, their cards and the scroll controller known through REGISTER; a new
 * one is added here too.
 */
#include "outgame/release/RegisterRelease.h"

#include "outgame/release/PartsDialogReleaseContent.h"
#include "outgame/release/PartsDialogReleaseSystemContent.h"

void RegisterRelease()
{
    REGISTER(PartsDialogReleaseContent);
    REGISTER(PartsDialogReleaseSystemContent);
    REGISTER(PartsReleaseContentListConroller);
    REGISTER(PartsReleaseContentPlate);
    REGISTER(ReleaseContentPlate);
}
