// Tells how periods and seasons have ended, each once on this device.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "player/SaveDataManager.h"
#include "ui/dialog/DialogManager.h"

static std::string KeyOf(const RankResult& result)
{
    return std::to_string(result.ClanBattleId) + "_" + std::to_string(result.Period);
}

static std::string NameOf(const RankResult& result)
{
    return result.Period != 0 && !ClanBattleUtil::IsOnePeriodSeason(result.ClanBattleId)
               ? ConstText::Format(eTextId::CLAN_BATTLE_PERIOD_NUM, ClanBattleUtil::CreateOrdinalNumberText(result.Period))
               : DateTimeUtils::ToShortMonthName(ClanBattleUtil::GetClanBattleMonth(result.ClanBattleId));
}

static void Tell(const RankResult& result, Action<> next)
{
    using ClanBattleUtil::CreateOrdinalNumberText;
    DialogManager::Instance()->OpenSubmit(
        ConstText::Format(eTextId::CLAN_BATTLE_RANKING_ANNOUNCE, NameOf(result)),
        CreateOrdinalNumberText(result.ClanRank),
        {.onClose = next});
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
            Tell(season, finishProcess);
        else
            finishProcess();
    });
    auto save = SaveDataManager::Instance();
    if (period.ClanRank == 0 || save->ClanBattleReadRankingPeriod() == KeyOf(period))
        return tellSeason();
    save->SetClanBattleReadRankingPeriod(KeyOf(period));
    Tell(period, tellSeason);
}
