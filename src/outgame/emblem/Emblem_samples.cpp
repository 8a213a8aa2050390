#include "outgame/emblem/EmblemDialogs.h"
#include "outgame/emblem/SortDefine.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenSortDialog(SortDefine::eSortFilterType::NONE, {}, nullptr, true));
