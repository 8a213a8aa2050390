#include "outgame/album/RegisterAlbum.h"

#include "outgame/album/PartsDialogComicView.h"

void RegisterAlbum()
{
    REGISTER(PartsDialogComicView);
}
