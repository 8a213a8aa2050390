/*
 * Registers a sample of each emblem dialog, with fixed arguments and no callbacks.
 */
#include "outgame/emblem/EmblemDialogs.h"
#include "outgame/emblem/SortDefine.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenSortDialog(SortDefine::eSortFilterType::NONE, nullptr, true));
SAMPLE_DIALOG(OpenSelectEmblem({10000001, 10000007, 10000010, 10000015}, 10000007, nullptr));
