/*
 * Fills the pennant that shows a rank. The general Initialize picks the colours and title and then
 * shows either digits or a text in their place; the one for a RankResult works out the title,
 * calls the general one and adds the grade and the rank within the clan. Whether there is a rank
 * is kept in isRankIn, which SetParticleActive reads later, so an Initialize has to come first.
 */
#include "modes/clan_battle/ranking/PartsClanBattleRankingEmblem.h"

#include "core/text/ConstText.h"
#include "core/text/EngRankingUtility.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UISprite.h"
#include "modes/clan_battle/ClanBattleTopInfo.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "ui/util/NumSpriteUtil.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanBattleRankingEmblem, emblemSprite, rankingTitleLabel, exceptionLabel, rankGrid, rankSprites, rankUnitSprite,
       particle, rankingReleaseObj, clanRankSprite, clanRankLabel, inClanRankingLabel)

void PartsClanBattleRankingEmblem::Initialize(bool isInClan, int rank, bool isAggregate, const std::string& title)
{
    using enum eColorGradation;
    emblemSprite->SetSpriteName(isInClan ? "clanBattle_emblem01" : "clanBattle_emblem00");
    rankingTitleLabel->SetText(
        ColorUtil::EnchantCode(isInClan ? ClanBattleRankingTitleIn : ClanBattleRankingTitleAll, title));
    rankingReleaseObj->SetActive(false);
    // While the ranking is being added up, a rank is not shown even if there is one: rank 12 with
    // isAggregate leads to the text.
    isRankIn = rank > 0 && !isAggregate;
    rankGrid->SetActive(isRankIn);
    rankUnitSprite->SetActive(isRankIn);
    exceptionLabel->SetActive(!isRankIn);
    if (isRankIn)
        SetRankNum(rank, isInClan);
    else
        SetException(isInClan, isAggregate);
    // The glow starts off after each set-up and waits for a call of SetParticleActive from
    // outside.
    SetParticleActive(false);
}

void PartsClanBattleRankingEmblem::SetException(bool isInClan, bool isAggregate)
{
    using enum eColorGradation;
    // Two reasons lead here, and aggregating goes first: a rank of 0 says little until the
    // counting is done.
    eTextId text = isAggregate ? eTextId::CLAN_BATTLE_AGGREGATING : eTextId::CLAN_BATTLE_OUT_RANKING;
    exceptionLabel->SetText(ColorUtil::EnchantCode(isInClan ? ClanBattleRankingTextIn : ClanBattleRankingTextAll,
                                                   ConstText::Name(text)));
    exceptionLabel->SetEffectColor(ColorUtil::Color(isInClan ? eColor::OUTLINE_CLAN_BATTLE_IN_CLAN
                                                             : eColor::OUTLINE_CLAN_BATTLE_ALL_CLAN));
}

void PartsClanBattleRankingEmblem::SetRankNum(int rank, bool isInClan)
{
    constexpr float ROOM = 3;   // in digits; more of them are smaller
    const std::string PREFIX = isInClan ? "clan_num01_" : "clan_num00_";
    NumSpriteUtil::SetNumSprite(rank, PREFIX, rankSprites);
    rankGrid->Reposition();
    // Up to three digits keep their full size; four are drawn at 3 / 4 = 0.75 and five at 0.6, so
    // that the number stays as wide as three.
    float size = std::min(1.0f, ROOM / static_cast<float>(std::to_string(rank).size()));
    rankGrid->sceneObject->SetLocalScale({size, size, 1});
    rankUnitSprite->SetSpriteName(PREFIX + "place" + EngRankingUtility::GetRankingSpriteSuffix(rank));
}

void PartsClanBattleRankingEmblem::Initialize(const RankResult& result)
{
    using namespace ClanBattleUtil;
    // Period 0 is the whole battle. In a battle with one period, that period's result is the whole
    // one as well.
    bool isOnePeriod = IsOnePeriodSeason(result.ClanBattleId), isWhole = result.Period == 0 || isOnePeriod;
    std::string part = result.Period == 0 ? ConstText::Name(eTextId::CLAN_BATTLE_TOTAL_NAME)
                       : isOnePeriod      ? ConstText::Name(eTextId::CLAN_BATTLE)
                                          : ConstText::Format(eTextId::CLAN_BATTLE_PERIOD_NUM,
                                                              CreateOrdinalNumberText(result.Period));
    // Has to run before the lines below, because it hides rankingReleaseObj.
    Initialize(false, result.ClanRank, IsAggregate(result.ClanBattleId, result.Period),
               ConstText::Format(eTextId::CLAN_BATTLE_MONTH_ALL_OR_PERIOD, MonthName(result.ClanBattleId), part));
    rankingReleaseObj->SetActive(true);
    // The grade is shown just for a result of the whole battle, not for one period among several.
    clanRankSprite->SetActive(isWhole);
    SetGrade(*clanRankLabel, *clanRankSprite, result.ClanRank);
    // Below 1 there is no rank within the clan, and a bar stands in its place.
    inClanRankingLabel->SetText(eTextId::CLAN_BATTLE_RANKING_IN_CLAN_PARENTHESIS,
                                result.RankInClan < 1 ? ConstText::Name(eTextId::BAR)
                                                      : CreateOrdinalNumberText(result.RankInClan));
}

void PartsClanBattleRankingEmblem::SetParticleActive(bool isOn) { particle->SetActive(isOn && isRankIn); }
