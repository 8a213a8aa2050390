/*
 * Registers the screens and parts of the jukebox, and adds a script step that checks the music.
 * RegisterJukebox does both in one call.
 */
#include "outgame/jukebox/RegisterJukebox.h"

#include "engine/app/ScriptRunner.h"
#include "outgame/jukebox/PartsDialogJukeboxConfirm.h"
#include "outgame/jukebox/PartsJukeboxMusicList.h"
#include "outgame/jukebox/PartsJukeboxMusicListController.h"
#include "outgame/jukebox/ViewJukeboxList.h"
#include "outgame/jukebox/ViewJukeboxTop.h"
#include "ui/screen/ViewManager.h"

void RegisterJukebox()
{
    // What the player hears now, by its sheet
    ScriptRunner::AddStep("music", [](const std::string& sheet) {
        // The names must match exactly. The sheet's name is copied first, so the message tells the
        // same one that was compared. A match lets the step end quietly.
        if (std::string now = ViewManager::Instance()->NowAudioPlayBack.CueSheetName; now != sheet)
            throw std::runtime_error("it is " + now + " that plays");
    });
    REGISTER(PartsDialogJukeboxConfirm);
    REGISTER(PartsJukeboxDetailTextController);
    REGISTER(PartsJukeboxDetailTextPlate);
    REGISTER(PartsJukeboxMusicList);
    REGISTER(PartsJukeboxMusicListController);
    REGISTER(PartsJukeboxMusicListPlate);
    REGISTER(ViewJukeboxList);
    REGISTER(ViewJukeboxTop);
}
