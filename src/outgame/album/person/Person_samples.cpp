/*
 * Registers both dialogs as samples, each opened for unit 100101.
 */
#include "outgame/album/person/PersonDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenLoveRankDialog(100101));
SAMPLE_DIALOG(OpenCharacterVoices(100101));
