#include "outgame/menu/RegisterMenu.h"

#include "outgame/menu/ViewMenuAlbum.h"
#include "outgame/menu/ViewMenuTop.h"

void RegisterMenu()
{
    REGISTER(ViewMenuAlbum);
    REGISTER(ViewMenuTop);
}
