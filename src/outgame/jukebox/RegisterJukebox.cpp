#include "outgame/jukebox/RegisterJukebox.h"

#include "outgame/jukebox/PartsDialogJukeboxConfirm.h"

void RegisterJukebox()
{
    REGISTER(PartsDialogJukeboxConfirm);
    REGISTER(PartsJukeboxDetailTextController);
    REGISTER(PartsJukeboxDetailTextPlate);
}
