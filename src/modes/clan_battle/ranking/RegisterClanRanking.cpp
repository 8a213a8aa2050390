/*
 * Registers the clan ranking's panel, plates, scroll controllers, dialogs and view with the
 * scene's classes, in one call. Params and plain structs aren't among them, as code creates those
 * directly.
 */
#include "modes/clan_battle/ranking/RegisterClanRanking.h"

#include "engine/scene/Class.h"
#include "modes/clan_battle/ranking/ClanBattleRankingPanel.h"
#include "modes/clan_battle/ranking/PartsClanBattleRankingEmblem.h"
#include "modes/clan_battle/ranking/PartsClanBattleRankingPlate.h"
#include "modes/clan_battle/ranking/PartsClanBattleRankingScrollController.h"
#include "modes/clan_battle/ranking/PartsClanBattleRankingSelf.h"
#include "modes/clan_battle/ranking/PartsDialogClanBattleRanking.h"
#include "modes/clan_battle/ranking/PartsDialogClanBattleRankingRelease.h"
#include "modes/clan_battle/ranking/PartsDialogClanBattleRankingReward.h"
#include "modes/clan_battle/ranking/ViewClanBattleRanking.h"

// A new scene class of the ranking needs its header above and a line here.
void RegisterClanRanking()
{
    REGISTER(ClanBattleRankingPanel);
    // No header above bears this name; the class comes in with one of the others.
    REGISTER(PartsClanBattleBossRankingPlate);
    REGISTER(PartsClanBattleDamageRankingRewardPlate);
    REGISTER(PartsClanBattleDamageRankingRewardScrollController);
    REGISTER(PartsClanBattleRankingEmblem);
    // This one, too, is declared in a header of another name.
    REGISTER(PartsClanBattleRankingHub);
    REGISTER(PartsClanBattleRankingPlate);
    REGISTER(PartsClanBattleRankingScrollController);
    REGISTER(PartsClanBattleRankingSelf);
    REGISTER(PartsDialogClanBattleRanking);
    REGISTER(PartsDialogClanBattleRankingRelease);
    REGISTER(PartsDialogClanBattleRankingReward);
    REGISTER(ViewClanBattleRanking);
}
