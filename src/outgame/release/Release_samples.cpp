/*
 * Registers sample release dialogs with fixed ids: a feature, the tower, and areas and stories
 * both alone and several in one dialog.
 */
#include "data/eSystemId.h"
#include "outgame/release/ReleaseDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenReleaseContent({static_cast<int>(eSystemId::NORMAL_ARENA)}, nullptr));
SAMPLE_DIALOG(OpenTowerUnlock(nullptr));
SAMPLE_DIALOG(OpenReleaseArea({11001}, nullptr));
SAMPLE_DIALOG(OpenReleaseArea({11001, 11018}, nullptr));
SAMPLE_DIALOG(OpenReleaseStory({2001002}, nullptr));
SAMPLE_DIALOG(OpenReleaseStory({2001002, 1001002, 3001001}, nullptr));
