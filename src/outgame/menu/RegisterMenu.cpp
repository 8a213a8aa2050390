/*
 * Registers both menu views, and the launch setting for the developers' button.
 */
#include "outgame/menu/RegisterMenu.h"

#include "outgame/menu/ViewMenuAlbum.h"
#include "outgame/menu/ViewMenuTop.h"

void RegisterMenu()
{
    ViewMenuTop::AddLaunchSettings();
    REGISTER(ViewMenuAlbum);
    REGISTER(ViewMenuTop);
}
