/*
 * Shows the comic dialog as a sample, with a row written by hand.
 */
#include "data/master/etc/MasterTips.h"
#include "outgame/album/AlbumDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenComicViewing(Master::Tips{{}, 1, 100101, 1, "One More Knot"}));
