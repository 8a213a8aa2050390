#include "outgame/album/RegisterAlbum.h"

#include "data/master/etc/MasterTips.h"
#include "outgame/album/AlbumDialogs.h"
#include "outgame/album/PartsDialogComicView.h"
#include "outgame/album/ViewCartoon.h"
#include "outgame/album/ViewTermBook.h"
#include "ui/dialog/DialogSamples.h"

void RegisterAlbum()
{
    REGISTER(PartsDialogComicView);
    REGISTER(ViewCartoon);
    REGISTER(ViewTermBook);
    SAMPLE_DIALOG(OpenComicViewing(Master::Tips{{}, 1, 100101, 1, "One More Knot"}));
}
