/*
 * Hands the arena's component classes to the engine's REGISTER macro, one by one: lists, plates,
 * dialogs, the emblem and the two top screens. Each class named in the function must be declared
 * by one of the includes, and several headers declare more than one of them.
 */
#include "modes/arena/RegisterArena.h"

#include "engine/scene/Class.h"
#include "modes/arena/PartsArenaOwnInfo.h"
#include "modes/arena/PartsDialogBulkArenaYesterdayResult.h"
#include "modes/arena/PartsDialogBulkRankingUp.h"
#include "modes/arena/PartsOpponentInfoPlate.h"
#include "modes/arena/PartsRankingEmblem.h"
#include "modes/arena/ViewGrandArenaTop.h"
#include "modes/arena/ViewNormalArenaTop.h"
#include "modes/arena/history/PartsDialogArenaBattleHistory.h"
#include "modes/arena/history/PartsDialogGrandArenaHistoryDetail.h"
#include "modes/arena/ranking/PartsDialogArenaRanking.h"
#include "modes/arena/ranking/PartsDialogSelectGroup.h"
#include "modes/arena/ranking/PartsRankingListController.h"

// The names stand in alphabetical order, which gives a new class its place.
void RegisterArena()
{
    REGISTER(PartsArenaBattleHistoryList);
    REGISTER(PartsArenaBattleHistoryListController);
    REGISTER(PartsArenaOpponentInfoPlate);
    REGISTER(PartsArenaOwnInfo);
    REGISTER(PartsDialogArenaBattleHistory);
    REGISTER(PartsDialogArenaRanking);
    REGISTER(PartsDialogBulkArenaYesterdayResult);
    REGISTER(PartsDialogBulkRankingUp);
    REGISTER(PartsDialogGrandArenaHistoryDetail);
    REGISTER(PartsDialogMoveGroupConfirm);
    REGISTER(PartsDialogSelectGroup);
    REGISTER(PartsGrandArenaOpponentInfoPlate);
    REGISTER(PartsGroupListPlate);
    REGISTER(PartsGroupListPlateController);
    REGISTER(PartsRankingEmblem);
    REGISTER(PartsRankingListController);
    // Their base ViewArenaTop is not listed: its pure virtual methods keep it from being created.
    REGISTER(ViewGrandArenaTop);
    REGISTER(ViewNormalArenaTop);
}
