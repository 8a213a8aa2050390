#include "outgame/album/RegisterAlbum.h"

#include "outgame/album/PartsDialogComicView.h"
#include "outgame/album/ViewCartoon.h"
#include "outgame/album/ViewTermBook.h"
#include "outgame/album/memory/PartsMemoryExtraPlate.h"
#include "outgame/album/memory/PartsMemoryMovie.h"
#include "outgame/album/memory/PartsMemoryStill.h"
#include "outgame/album/memory/UnitStillClip.h"
#include "outgame/album/memory/ViewMemoryList.h"

void RegisterAlbum()
{
    REGISTER(PartsDialogComicView);
    REGISTER(PartsMemoryExtraPlate);
    REGISTER(PartsMemoryExtraPlateController);
    REGISTER(PartsMemoryExtraPlateHeader);
    REGISTER(PartsMemoryLogoPlate);
    REGISTER(PartsMemoryMovie);
    REGISTER(PartsMemoryPlateController);
    REGISTER(PartsMemoryPlateList);
    REGISTER(PartsMemoryPlates);
    REGISTER(PartsMemoryStill);
    REGISTER(UnitStillClip);
    REGISTER(ViewCartoon);
    REGISTER(ViewMemoryList);
    REGISTER(ViewTermBook);
}
