/*
 * Shows a clan's rank and grade for the clan battle season that covers the present time, and on
 * request its rank in the season before. Show looks the season up in the master data, and ShowRank
 * turns each rank into a title with the month and a text below it.
 */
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

// Without a season nobody has fought.
static void ShowRank(CustomUILabel& title, CustomUILabel& label, int month, bool wasHeld, int rank)
{
    title.SetText(eTextId::CLAN_MONTH_RANK_TITLE, DateTimeUtils::ToShortMonthName(month));
    if (!wasHeld)
        label.SetText(eTextId::CLAN_RANKING_NOT_HELD);
    else if (rank == 0)
        label.SetText(eTextId::CLAN_BATTLE_NOT_PARTICIPATE);
    else
        label.SetText(eTextId::RANK_NUM, rank);
}

void PartsClanRanking::Show(int ranking, int gradeRank, std::optional<int> lastRanking)
{
    constexpr float HALF_A_LINE = 13;
    auto seasons = MasterDataManager::Instance()->masterClanBattleSchedule;
    auto season = seasons->GetDesignationPeriodSchedule(UserData::Instance()->NowUnixTime());
    gradeSprite->SetActive(bool(season));
    if (season)
        ClanBattleUtil::SetGrade(*gradeLabel, *gradeSprite, gradeRank);
    // Between seasons the calendar month stands in for the season's, so that the title still has a
    // month to name.
    int month = season ? season->release_month : UserData::Instance()->NowDateTime().Month();
    ShowRank(*rankTitleLabel, *rankLabel, month, bool(season), ranking);
    // Has to follow ShowRank, because it overwrites the rank written there while results are still
    // being added up.
    if (season && ClanBattleUtil::IsAggregateTermFromMaster())
        rankLabel->SetText(eTextId::CLAN_BATTLE_AGGREGATING);

    lastRankTitleLabel->SetActive(lastRanking.has_value());
    lastRankLabel->SetActive(lastRanking.has_value());
    // Without the second rank its two labels are hidden, and the node moves by -13 to make up for
    // the missing line.
    rankNode->SetLocalPosition({0, lastRanking ? 0 : -HALF_A_LINE, 0});
    if (!lastRanking)
        return;
    auto last = season ? seasons->Get(season->last_clan_battle_id) : nullptr;
    // Used if no earlier season is found. January wraps round: month 1 gives 12, month 5 gives 4.
    int monthBefore = month == 1 ? 12 : month - 1;
    ShowRank(*lastRankTitleLabel, *lastRankLabel, last ? last->release_month : monthBefore, bool(last), *lastRanking);
}
