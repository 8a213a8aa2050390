/*
 * Fills a shield with a rank in sprite digits and its ending and, in a ranking, with a line of
 * coloured text for the best rank. Initialize is the way in: it picks the shield, then passes the
 * rank to ShowRankNumber and the best rank to ShowHighScore. It ends by switching the particle
 * off, so SetParticleActive(true) has an effect only after it.
 */
#include "modes/arena/PartsRankingEmblem.h"

#include "core/text/ConstText.h"
#include "core/text/EngRankingUtility.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/ArenaParameters.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UISprite.h"
#include "player/UserData.h"
#include "ui/util/NumSpriteUtil.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRankingEmblem, emblemSprite, rankSprites, rankUnitSprite, rankGrid, newRecord, highScore, particle)

void ShowRankDigits(int rank, const std::string& prefix, const List<Ref<UISprite>>& sprites, UIGrid& grid)
{
    constexpr float ROOM = 3;
    // A negative rank becomes 0, which also keeps a minus sign from counting as a digit in the
    // size below.
    rank = std::max(0, rank);
    NumSpriteUtil::SetNumSprite(rank, prefix, sprites);
    grid.Reposition();
    // Up to three digits keep full size; four give 3/4 = 0.75 and five give 3/5 = 0.6.
    float size = std::min(1.0f, ROOM / static_cast<float>(std::to_string(rank).size()));
    grid.sceneObject->SetLocalScale({size, size, 1});
}

void PartsRankingEmblem::ShowRankNumber(int rank, bool isGrand)
{
    const std::string PREFIX = isGrand ? "common_num_gold_" : "common_num_silver_";
    ShowRankDigits(rank, PREFIX, rankSprites, *rankGrid);
    // ShowRankDigits clamps its own copy, so rank may still be negative here; neither 0 nor less
    // gets an ending.
    rankUnitSprite->SetActive(rank > 0);
    rankUnitSprite->SetSpriteName(PREFIX + "unit" + EngRankingUtility::GetRankingSpriteSuffix(rank));
}

static bool HasSeasons(bool isBattleArena) { return UserData::Instance()->IsReleaseArenaShuffle(isBattleArena); }

void PartsRankingEmblem::ShowHighScore(bool isBattleArena, int best)
{
    eColorGradation color = isBattleArena ? eColorGradation::ArenaEmphasisBlue : eColorGradation::ArenaEmphasisGold;
    auto user = UserData::Instance();
    bool hasSeasons = HasSeasons(isBattleArena);
    // With seasons the best rank passed in is replaced, so the default of 0 in Initialize does not
    // matter then.
    if (hasSeasons)
        best = isBattleArena ? user->ArenaParameters->ArenaInfo->SeasonHighestRank
                             : user->GrandArenaParameters->Info->SeasonHighestRank;
    // A best rank of 0 hides the line only where there are no seasons.
    highScore->SetActive(hasSeasons || best != 0);
    eTextId text = hasSeasons ? eTextId::BEST_RANK_DURING_SEASON : eTextId::HIGH_SCORE_RECORD;
    highScore->SetText(ColorUtil::EnchantCode(color, ConstText::Format(text, best)));
}

void PartsRankingEmblem::Initialize(bool isBattleArena, bool isRanking, int rank, bool isNewRecord, int best)
{
    std::string shield = isBattleArena ? "ranking_info_bg_arena" : "ranking_info_bg_vArena";
    emblemSprite->SetSpriteName(!isRanking ? shield : shield + (HasSeasons(isBattleArena) ? "02" : "01"));
    ShowRankNumber(rank, !isBattleArena);
    newRecord->SetActive(isNewRecord);
    // ShowHighScore runs for a ranking only, so the label has to be hidden here otherwise.
    highScore->SetActive(isRanking);
    if (isRanking)
        ShowHighScore(isBattleArena, best);
    SetParticleActive(false);
}

void PartsRankingEmblem::SetParticleActive(bool isOn) { particle->SetActive(isOn); }
