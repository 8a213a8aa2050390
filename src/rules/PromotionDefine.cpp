/*
 * One table gives each band of ranks its colour and its sprites, and BandOf finds the band for the
 * functions that return a single column of it. GetPromotionLimit stands apart and asks the master
 * data. Nothing here keeps state.
 */
#include "rules/PromotionDefine.h"

#include "core/util/ColorUtil.h"
#include "data/UnitData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitPromotion.h"

// The bands must stand in rising order, since the search takes the first whose last rank isn't
// exceeded. The last rank belongs to its band, and a band begins right after the one before: 4 to
// 6 are silver.
static constexpr struct RankBand {
    int lastRank;
    eColorGradation gradation;
    const char *background, *plate, *icon;
} RANK_BANDS[] = {
    {1, eColorGradation::RankFirst, "common_unit_icon_rank_white", "frame_blue", "common_icon_unit_blue"},
    {3, eColorGradation::RankSecond, "common_unit_icon_rank_bronze", "frame_bronze", "common_icon_unit_bronze"},
    {6, eColorGradation::RankThird, "common_unit_icon_rank_silver", "frame_silver", "common_icon_unit_silver"},
    {10, eColorGradation::RankFourth, "common_unit_icon_rank_gold", "frame_gold", "common_icon_unit_gold"},
    {14, eColorGradation::RankFifth, "common_unit_icon_rank_purple", "frame_purple", "common_icon_unit_purple"},
};

// Ranks above the last band look like it.
static const RankBand& BandOf(int rank)
{
    // Rank 7 passes 1, 3 and 6 and stops at 10, which is gold. Zero and less fall into the first
    // band.
    for (const RankBand& band : RANK_BANDS)
        if (rank <= band.lastRank)
            return band;
    return RANK_BANDS[std::size(RANK_BANDS) - 1];
}

eColorGradation PromotionDefine::GradationOf(int rank) { return BandOf(rank).gradation; }
std::string PromotionDefine::GetRankBgSpriteName(int rank) { return BandOf(rank).background; }
std::string PromotionDefine::GetRankBgPlateSpriteName(int rank) { return BandOf(rank).plate; }
std::string PromotionDefine::GetPromotionLevelFrameSpriteName(int rank)
{
    // Beyond Purple4 the icon's frame is that of the first band, while background and plate keep
    // the look of the last.
    return rank > static_cast<int>(ePromotionLevel::Purple4) ? RANK_BANDS[0].icon : BandOf(rank).icon;
}

int PromotionDefine::GetPromotionLimit(int unitId)
{
    // A rank counts by having a row for this unit, so the answer follows the master data and not
    // the bands above.
    return MasterDataManager::Instance()->masterUnitPromotion->GetAllUnitPromotion(unitId).Count();
}
