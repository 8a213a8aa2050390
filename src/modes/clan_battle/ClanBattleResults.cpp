// Tells how periods and seasons have ended, each once on this device.
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/ranking/ClanRankingDialogs.h"
#include "player/SaveDataManager.h"
#include "ui/dialog/DialogManager.h"

static std::string KeyOf(const RankResult& result)
{
    return std::to_string(result.ClanBattleId) + "_" + std::to_string(result.Period);
}

// First the last period, then the season, of which one with a single period has nothing else to tell.
void ClanBattleUtil::OpenRankingRewardDialog(Action<> finishProcess)
{
    RankResult period, season;
    for (const RankResult& result : ClanBattleTempData::Instance()->ClanBattleTopInfo.LastRankResult)
        if (result.ClanRank != 0)
            (result.Period == 0 ? season : period) = result;

    Action<> tellSeason = Bind(DialogManager::Instance(), [season, finishProcess] {
        auto save = SaveDataManager::Instance();
        bool isNew = season.ClanRank != 0 && save->ClanBattleReadRankingAll() != KeyOf(season);
        if (isNew)
            save->SetClanBattleReadRankingAll(KeyOf(season));
        if (isNew && !IsOnePeriodSeason(season.ClanBattleId))
            Dialogs::OpenParamDialogClanBattleRankingRelease(season, finishProcess);
        else
            finishProcess();
    });
    auto save = SaveDataManager::Instance();
    if (period.ClanRank == 0 || save->ClanBattleReadRankingPeriod() == KeyOf(period))
        return tellSeason();
    save->SetClanBattleReadRankingPeriod(KeyOf(period));
    Dialogs::OpenParamDialogClanBattleRankingRelease(period, tellSeason);
}
