/*
 * Plays gacha requests against prepared answers. Each test queues a request, and Exchange takes
 * the path, the expected JSON and the answer to it; the checks then read what Apply left in the
 * player's data and TempData. The first test covers the offer with a known and an unknown
 * campaign, the second a draw followed by an exchange of points.
 */
#include "outgame/gacha/GachaRequests.h"

#include "TestExchange.h"
#include "data/GachaInfo.h"
#include "data/GachaResult.h"
#include "rules/GachaRecords.h"
#include "rules/PresentInfo.h"

// An index answer with one gacha, lost points and a campaign, where only the campaign's id varies.
// The fg1 fields are for single pulls and the fg10 fields for multi pulls.
static std::string Offer(int campaignId)
{
    return R"({
        "gacha_info": [{"id": 20001, "type": 2, "start_time": 1522540800, "end_time": 1900000000, "cost_num_single": 150,
                        "ticket_id": 24001, "ticket_id_10": 24002, "exchange_id": 3, "url_param": "20001",
                        "recommend_unit": [{"unit_id": 100101, "display_order": 1}], "free_gacha_interval_time": 86400,
                        "free_exec_times": 1, "last_free_gacha_time": 1522540801, "discount_price": 50,
                        "discount_exec_times": 2, "last_discount_gacha_time": 1522540802}],
        "nngtime": 1522540800, "sdg_url_param": "60001", "gacha_point_reset": {"exchange_id": 2, "lost_gacha_point": 30},
        "campaign_info": {"fg1_exec_cnt": 3, "fg1_last_exec_time": 1522540803, "fg10_exec_cnt": 4,
                          "fg10_last_exec_time": 1522540804, "campaign_id": )" +
           std::to_string(campaignId) + "}}";
}

TEST_F(Exchanges, OfferGachasAndCampaignsThatTheMasterDataKnow)
{
    apiMgr->AddGachaIndexPostParam({});
    Exchange<GachaIndexReceiveParam>("gacha/index", "{}", Offer(1));
    // The list of the answer has become a dictionary keyed by gacha id.
    const GachaParameter& gacha = *user->GachaInfo->GachaDictionary[20001];
    EXPECT_EQ(150, gacha.CostNumSingle);
    EXPECT_EQ(2, gacha.DiscountExecTimes);
    EXPECT_EQ(1, user->CampaignGachaInfo->CampaignId);
    EXPECT_EQ(3, user->CampaignGachaInfo->SinglePullExecCount);
    EXPECT_EQ(4, user->CampaignGachaInfo->MultiPullExecCount);
    EXPECT_EQ(1522540804, user->CampaignGachaInfo->MultiPullLastExecTime);
    // The lost points are kept in TempData, apart from the player's current points.
    EXPECT_EQ(30, TempData::Instance()->GachaTemp.ResetCeilingPointInfo.LostGachaPoint);
    EXPECT_EQ("60001", TempData::Instance()->GachaTemp.StartDashGachaUrlParam);

    apiMgr->AddGachaIndexPostParam({});
    // The same offer with a campaign that the master data don't have. The gacha is still accepted,
    // but the campaign's counts of 3 and 4 aren't.
    Exchange<GachaIndexReceiveParam>("gacha/index", "{}", Offer(987654));
    // Still one, since the second offer doesn't add the same gacha twice.
    EXPECT_EQ(1, user->GachaInfo->GachaDictionary.Count());
    EXPECT_EQ(0, user->CampaignGachaInfo->SinglePullExecCount);
    EXPECT_FALSE(user->IsCanCampaignGacha());
}

TEST_F(Exchanges, DrawFromTheGacha)
{
    // Taken beforehand, as the check below is about the increase and not the total.
    int presents = user->PresentInfo->PresentCount;
    apiMgr->AddGachaExecPostParam(
        {.gachaId = 20001, .gachaTimes = 10, .exchangeId = 3, .drawType = 6, .currentCostNum = 1500, .campaignId = 7});
    // The reward is an item given in place of a unit: exchange_data names the unit drawn, while
    // the outer id and stock belong to the item.
    Exchange<GachaExecReceiveParam>(
        "gacha/exec", R"({"gacha_id": 20001, "gacha_times": 10, "exchange_id": 3, "draw_type": 6,
                          "current_cost_num": 1500, "campaign_id": 7})",
        R"({"reward_info_list": [{"id": 90005, "type": 2, "count": 5, "received": 5, "stock": 30, "unit_data": null,
                                  "exchange_data": {"unit_id": 100201, "rarity": 2, "count": 5}}],
            "gacha_point_info": {"exchange_id": 3, "current_point": 40, "max_point": 300}, "add_present_count": 2})");
    // The stock of 30 counts, not the 5 that were received.
    EXPECT_EQ(30, user->MemoryPieceCoin());
    // The result shows the unit 100201 and not the item 90005, so the presentation still knows who
    // was drawn.
    EXPECT_EQ(100201, user->GachaResult->GachaResultList[0].UnitId);
    // Both the points and the price of a unit come from the answer; the price wasn't part of the
    // request.
    EXPECT_EQ(40, user->CeilingPointInfo->CurrentPoint);
    EXPECT_EQ(300, user->CeilingPointInfo->MaxPoint);
    EXPECT_EQ(presents + 2, user->PresentInfo->PresentCount);

    // The points sent are just what the request says. The player's data still hold 40, and the
    // request goes out all the same.
    apiMgr->AddGachaExchangePointPostParam({.exchangeId = 3, .unitId = 100101, .currentPoint = 300});
    Exchange<GachaExchangePointReceiveParam>(
        "gacha/exchange_point", R"({"exchange_id": 3, "unit_id": 100101, "current_point": 300})",
        R"({"reward_info_list": [{"id": 100101, "type": 1, "unit_data": )" + UNIT + R"(}],
            "gacha_point_info": {"exchange_id": 3, "current_point": 1, "max_point": 300}})");
    // The unit was added with the data from the answer, its level included.
    EXPECT_EQ(20, user->UnitParameterDictionary[100101]->UniqueData->UnitLevel);
    // The answer's total of 1 replaces the 40. Subtracting 300 here would have given -260.
    EXPECT_EQ(1, user->CeilingPointInfo->CurrentPoint);
}
