/*
 * Looks up a unit's rank in a table of badges, then sets the sprite, the number and the outline
 * that both labels share.
 */
#include "ui/unit/PartsRankPlate.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/ui/UISprite.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRankPlate, baseSprite, rankLabel, rankNum)

static constexpr struct RankBadge {
    // Inclusive. The first row that reaches the rank wins, so rows must stay in rising order: rank
    // 5 passes by 1 and 3 and stops at 6, which is silver.
    int lastRank;
    const char* sprite;
    eColor outline;
} RANK_BADGES[] = {
    {1, "common_unit_icon_rank_blue", eColor::RANK_BADGE_BLUE},
    {3, "common_unit_icon_rank_bronze", eColor::RANK_BADGE_BRONZE},
    {6, "common_unit_icon_rank_silver", eColor::RANK_BADGE_SILVER},
    {10, "common_unit_icon_rank_gold", eColor::RANK_BADGE_GOLD},
    {14, "common_unit_icon_rank_purple", eColor::RANK_BADGE_PURPLE},
};

// A rank that there isn't keeps the badge of the one before.
void PartsRankPlate::SetRank(int rank)
{
    eColor outline = eColor::RANK_BADGE_BLUE;
    for (const RankBadge& badge : RANK_BADGES)
        if (rank >= 1 && rank <= badge.lastRank) {
            baseSprite->SetSpriteName(badge.sprite);
            outline = badge.outline;
            break;
        }
    rankNum->SetText(eTextId::NUM, rank);
    for (const auto& label : {rankLabel, rankNum})
        label->SetEffectColor(ColorUtil::Color(outline));
}
