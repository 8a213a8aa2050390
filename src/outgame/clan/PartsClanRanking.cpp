#include "outgame/clan/PartsClanRanking.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "engine/ui/UISprite.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "player/UserData.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanRanking, rankNode, gradeSprite, gradeLabel, rankTitleLabel, rankLabel, lastRankTitleLabel,
       lastRankLabel)

static void ShowRank(CustomUILabel& title, CustomUILabel& label, const Master::ClanBattleSchedule& season, int rank)
{
    title.SetText(eTextId::CLAN_MONTH_RANK_TITLE, DateTimeUtils::ToShortMonthName(season.release_month));
    if (rank == 0)
        label.SetText(eTextId::CLAN_BATTLE_NOT_PARTICIPATE);
    else
        label.SetText(eTextId::RANK_NUM, rank);
}

void PartsClanRanking::Show(int ranking, int gradeRank, std::optional<int> lastRanking)
{
    constexpr float HALF_A_LINE = 13;
    auto seasons = MasterDataManager::Instance()->masterClanBattleSchedule;
    auto season = seasons->GetDesignationPeriodSchedule(UserData::Instance()->NowUnixTime());
    SetActive(bool(season));
    if (!season)
        return;
    ClanBattleUtil::SetGrade(*gradeLabel, *gradeSprite, gradeRank);
    ShowRank(*rankTitleLabel, *rankLabel, *season, ranking);
    if (ClanBattleUtil::IsAggregateTermFromMaster())
        rankLabel->SetText(eTextId::CLAN_BATTLE_AGGREGATING);

    auto last = lastRanking ? seasons->Get(season->last_clan_battle_id) : nullptr;
    lastRankTitleLabel->SetActive(bool(last));
    lastRankLabel->SetActive(bool(last));
    rankNode->SetLocalPosition({0, last ? 0 : -HALF_A_LINE, 0});
    if (last)
        ShowRank(*lastRankTitleLabel, *lastRankLabel, *last, *lastRanking);
}
