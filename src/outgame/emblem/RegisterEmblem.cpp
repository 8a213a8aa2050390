#include "outgame/emblem/RegisterEmblem.h"

#include "outgame/emblem/EmblemDialogs.h"
#include "outgame/emblem/PartsDialogSort.h"
#include "ui/dialog/DialogSamples.h"

void RegisterEmblem()
{
    REGISTER(PartsDialogSort);
    REGISTER(PartsSortTypeToggle);
    SAMPLE_DIALOG(OpenSortDialog(SortDefine::eSortFilterType::NONE, {}, nullptr, true));
}
