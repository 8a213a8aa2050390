#include "outgame/album/RegisterAlbum.h"

#include "outgame/album/PartsDialogComicView.h"
#include "outgame/album/ViewCartoon.h"
#include "outgame/album/ViewTermBook.h"

void RegisterAlbum()
{
    REGISTER(PartsDialogComicView);
    REGISTER(ViewCartoon);
    REGISTER(ViewTermBook);
}
