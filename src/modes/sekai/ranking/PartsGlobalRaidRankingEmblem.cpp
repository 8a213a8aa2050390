/*
 * Draws the player's rank as a shield with digits, a title and the raid's dates. Initialize picks
 * sprites and colours by the kind of ranking and leaves the particles off; whoever calls it turns
 * them on afterwards with SetParticleActive. Rank 0 stands for no rank, and shows a text in place
 * of the digits.
 */
#include "modes/sekai/ranking/PartsGlobalRaidRankingEmblem.h"

#include "core/text/ConstText.h"
#include "core/text/EngRankingUtility.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/util/ColorUtil.h"
#include "data/master/sekai/MasterSekaiSchedule.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UISprite.h"
#include "modes/arena/PartsRankingEmblem.h"
#include "modes/sekai/SekaiUtility.h"
#include "player/UserData.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsGlobalRaidRankingEmblem, rankingTitleLabel, termLabel, rankSprites, rankUnitSprite, emblemSprite, exceptionLabel,
       rankGrid, particleAll, particleInClan)

static eColorGradation ColorOf(bool isInClan)
{
    // One colour serves the title, the dates and the text for no rank, so that they match the
    // shield.
    return isInClan ? eColorGradation::GlobalRaidRankingInClan : eColorGradation::GlobalRaidRankingAllUser;
}

void PartsGlobalRaidRankingEmblem::Initialize(bool isInClan, int rank)
{
    emblemSprite->SetSpriteName(isInClan ? "global_raid_emblem01" : "global_raid_emblem00");
    // An emblem filled again may still have the particles of the other ranking, so both go off
    // first.
    SetParticleActive(false, false, 0);
    SetRankNum(rank, isInClan);
    rankingTitleLabel->SetText(ColorUtil::EnchantCode(
        ColorOf(isInClan),
        ConstText::Name(isInClan ? eTextId::IN_CLAN_RANKING_TITLE : eTextId::WHOLE_USER_RANKING_TITLE)));
    setTermText(ColorOf(isInClan));
}

void PartsGlobalRaidRankingEmblem::SetParticleActive(bool isAll, bool isInClan, int rank)
{
    // Without a rank both stay off, whatever the flags say.
    particleAll->SetActive(rank > 0 && isAll);
    particleInClan->SetActive(rank > 0 && isInClan);
}

// The text and the digits exclude each other: both sides are switched before the early return, so
// a change from rank 12 to 0 leaves no old digits visible. The prefix picks the set of digits that
// goes with the shield, and the sprite after the number comes from the same set.
void PartsGlobalRaidRankingEmblem::SetRankNum(int rank, bool isInClan)
{
    const std::string PREFIX = isInClan ? "global_raid_num01_" : "global_raid_num00_";
    exceptionLabel->SetActive(rank == 0);
    rankGrid->SetActive(rank != 0);
    rankUnitSprite->SetActive(rank != 0);
    exceptionLabel->SetText(ColorUtil::EnchantCode(ColorOf(isInClan), ConstText::Name(eTextId::CLAN_BATTLE_OUT_RANKING)));
    if (rank == 0)
        return;
    ShowRankDigits(rank, PREFIX, rankSprites, *rankGrid);
    rankUnitSprite->SetSpriteName(PREFIX + "place" + EngRankingUtility::GetRankingSpriteSuffix(rank));
}

void PartsGlobalRaidRankingEmblem::setTermText(eColorGradation gradation)
{
    // The dates are those of the raid that is on now, not of one handed in. With none on, the
    // label is hidden, and it comes back once there is a schedule again.
    auto schedule = SekaiUtility::GetCurrentSchedule(UserData::Instance()->NowUnixTime());
    termLabel->SetActive(bool(schedule));
    if (!schedule)
        return;
    using DateTimeUtils::ToStringFormatDateTimeWithoutYears;
    termLabel->SetText(ColorUtil::EnchantCode(
        gradation, ConstText::Format(eTextId::TILED,
                                     ToStringFormatDateTimeWithoutYears(DateTime::Parse(schedule->start_time), false),
                                     ToStringFormatDateTimeWithoutYears(DateTime::Parse(schedule->end_time), true))));
}
