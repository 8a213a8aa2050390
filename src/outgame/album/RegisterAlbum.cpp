#include "outgame/album/RegisterAlbum.h"

#include "data/master/etc/MasterTips.h"
#include "outgame/album/AlbumDialogs.h"
#include "outgame/album/PartsDialogComicView.h"
#include "ui/dialog/DialogSamples.h"

void RegisterAlbum()
{
    REGISTER(PartsDialogComicView);
    SAMPLE_DIALOG(OpenComicViewing(Master::Tips{{}, 1, 100101, 1, "One More Knot"}));
}
