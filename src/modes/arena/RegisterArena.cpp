#include "modes/arena/RegisterArena.h"

#include "engine/scene/Class.h"
#include "modes/arena/PartsDialogBulkArenaYesterdayResult.h"
#include "modes/arena/PartsDialogBulkRankingUp.h"
#include "modes/arena/PartsOpponentInfoPlate.h"
#include "modes/arena/PartsRankingEmblem.h"
#include "modes/arena/ViewGrandArenaTop.h"
#include "modes/arena/ViewNormalArenaTop.h"

void RegisterArena()
{
    REGISTER(PartsArenaOpponentInfoPlate);
    REGISTER(PartsDialogBulkArenaYesterdayResult);
    REGISTER(PartsDialogBulkRankingUp);
    REGISTER(PartsGrandArenaOpponentInfoPlate);
    REGISTER(PartsRankingEmblem);
    REGISTER(ViewGrandArenaTop);
    REGISTER(ViewNormalArenaTop);
}
