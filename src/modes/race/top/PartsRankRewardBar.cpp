/*
 * Writes the places and their jewels into the labels when the component starts. Both lists are
 * walked by one index, so rewardJewelLabels must be at least as long as rankLabels.
 */
#include "modes/race/top/PartsRankRewardBar.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/login_bonus/MasterCharaFortuneReward.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRankRewardBar, rankLabels, rewardJewelLabels)

int PartsRankRewardBar::JewelsOf(int rank)
{
    auto reward = MasterDataManager::Instance()->masterCharaFortuneReward->Get(rank);
    return reward ? reward->count[0] : 0;
}

void PartsRankRewardBar::Start()
{
    using enum eColorGradation;
    constexpr eColorGradation COLORS[] = {RaceRank1, RaceRank2, RaceRank3, RaceRank4};
    for (int i = 0; i < rankLabels.Count(); i++) {
        std::string rank = ConstText::Format(eTextId::RANK_NUM, i + 1);
        // There are colours for four places; from the fifth on NONE is used.
        rankLabels[i]->SetText(ColorUtil::EnchantCode(i < std::ssize(COLORS) ? COLORS[i] : NONE, rank));
        rewardJewelLabels[i]->SetText(eTextId::NUM, JewelsOf(i + 1));
    }
}
