/*
 * Opens a full-size dialog with last month's clan battle ranking. OpenClanBattleRanking wraps the
 * current clan battle's id in a parameter object, whose constructor sets the title and the close
 * button; the dialog then hands that id to its ranking panel, which does the rest.
 */
#include "modes/clan_battle/ranking/PartsDialogClanBattleRanking.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/ranking/ClanBattleRankingPanel.h"
#include "modes/clan_battle/ranking/ClanRankingDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"

FIELDS(PartsDialogClanBattleRanking, rankings)

ParamDialogClanBattleRanking::ParamDialogClanBattleRanking(int nowClanBattleId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CLAN_BATTLE_RANKING), NowClanBattleId(nowClanBattleId)
{
    // The title names the month of the previous clan battle, found through the current one's
    // schedule entry. Without an entry, id 0 is passed to MonthName.
    auto season = masterDataMgr->masterClanBattleSchedule->Get(nowClanBattleId);
    SetTitle(ConstText::Format(eTextId::CLAN_BATTLE_RANKING_MONTH_RESULT,
                               ClanBattleUtil::MonthName(season ? season->last_clan_battle_id : 0)));
    SetOneButtonParam(eTextId::CLOSE, false);
}

void Dialogs::OpenClanBattleRanking(int clanBattleId)
{
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::CLAN_BATTLE_RANKING,
                                                  MakeShared<ParamDialogClanBattleRanking>(clanBattleId));
}

void PartsDialogClanBattleRanking::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // A parameter of another type starts nothing. The panel gets the current id together with
    // LAST_MONTH, not the previous battle's id.
    if (auto param = given.As<ParamDialogClanBattleRanking>())
        rankings->Begin(param->NowClanBattleId, ClanBattleRankingPanel::eMonth::LAST_MONTH, nullptr, nullptr);
}

// One above the dialog's own depth.
void PartsDialogClanBattleRanking::SetDepth(int depth) { rankings->SetDepth(depth + 1); }
// The glow is on from the end of the opening until the closing starts, so it is off during both
// transitions.
void PartsDialogClanBattleRanking::FinishShow() { rankings->SetGlowing(true); }
void PartsDialogClanBattleRanking::StartHide() { rankings->SetGlowing(false); }
