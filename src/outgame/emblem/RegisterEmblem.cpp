#include "outgame/emblem/RegisterEmblem.h"

#include "outgame/emblem/PartsDialogSort.h"

void RegisterEmblem()
{
    REGISTER(PartsDialogSort);
    REGISTER(PartsSortTypeToggle);
}
