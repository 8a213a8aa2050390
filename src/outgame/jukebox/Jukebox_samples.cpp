/*
 * Registers a sample of the song dialog for each of its three types, with nothing to run on
 * confirmation.
 */
#include "outgame/jukebox/JukeboxDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenDialogJukeboxConfirm(1, 0, true, eJukeboxDialogType::DETAIL, nullptr));
SAMPLE_DIALOG(OpenDialogJukeboxConfirm(2, 1, true, eJukeboxDialogType::CHANGE, nullptr));
SAMPLE_DIALOG(OpenDialogJukeboxConfirm(3, 0, false, eJukeboxDialogType::PURCHASE, nullptr));
