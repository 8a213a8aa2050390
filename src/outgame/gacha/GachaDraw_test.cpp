/*
 * Tests the rules for paying for draws and for choosing the opening tab, without a server. The
 * fixture sets up master data with one campaign and a player with 100 free and 200 paid jewels;
 * its helpers change his items, the gachas on offer or the prepared draw. Each test then asks
 * GachaUtility and reads the result from UserData.
 */
#include "core/save/TestSave.h"
#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"
#include "player/TempData.h"
#include "rules/GachaRecords.h"
#include "rules/GachaUtility.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

using GachaDefine::eGachaPullType;
using Kinds = GachaDefine::eGachaType;

// Campaign 7 covers the platinum gacha 20001 and the pickup gacha 30001, with one single and one
// multi pull. Its long term keeps it open while the tests run.
static const char* OPEN_GACHAS = R"(
    gacha_data
    gacha_id | free_gacha_count | ...
    10001    | 10
    20001    | 0
    30001    | 0

    campaign_freegacha
    id | campaign_id | freegacha_1 | freegacha_10 | start_time          | end_time            | ...
    1  | 7           | 1           | 1            | 2018/01/01 00:00:00 | 2099/12/31 23:59:59

    campaign_freegacha_data
    id | campaign_id | gacha_id
    1  | 7           | 20001
    2  | 7           | 30001
)";

struct GachaDraws : testing::Test {
    GachaDraws()
    {
        user->UpdateFreeJewel(100);
        user->UpdatePaidJewel(200);
    }

    // A new gacha at each call, with 150 jewels for a single draw, 50 paid ones for the limited
    // draw, and separate tickets for one draw and for ten.
    static Shared<GachaParameter> Regular(int id = 20001)
    {
        auto gacha = MakeShared<GachaParameter>();
        gacha->Id = id;
        gacha->Type = eGachaType::Payment;
        gacha->CostNumSingle = 150;
        gacha->DiscountPrice = 50;
        gacha->TicketId = 24001;
        gacha->TicketId10 = 24002;
        return gacha;
    }
    // Count is the new stock, not an addition to the old.
    void Hold(int ticketId, int count)
    {
        user->UpdateUserInventoryByList({{.Id = ticketId, .Type = eInventoryType::Item, .Stock = count}});
    }
    // Replaces the whole offer, so the cases of a loop don't see each other's gachas.
    void Offer(const List<int>& ids)
    {
        user->GachaInfo->Clear();
        for (int id : ids)
            user->GachaInfo->GachaDictionary.Add(id, Regular(id));
    }
    // Prepares the draw in TempData first, since PayGachaCost takes no argument and reads it from
    // there.
    static void Pay(eGachaPullType type)
    {
        TempData::Instance()->GachaTemp.PullParameter = GachaUtility::CreateGachaPullParameter(Regular(), type);
        GachaUtility::PayGachaCost();
    }

    // The order of these members matters: they are built from top to bottom, and user is taken
    // from player.
    TestWorld world;
    Ref<MasterDataManager> master = TestMaster(OPEN_GACHAS);
    TestPlayer player{10, 500};
    Shared<UserData> user = player.user;
};

TEST_F(GachaDraws, TakeACampaignFirstThenATicketThenJewels)
{
    auto paymentFor = [](eGachaPullType type) {
        return GachaUtility::PaymentFor(GachaUtility::CreateGachaPullParameter(Regular(), type));
    };
    EXPECT_EQ(eGachaDrawType::Payment, paymentFor(eGachaPullType::Single).type);
    // Free and paid jewels count together here: 100 + 200.
    EXPECT_EQ(300, paymentFor(eGachaPullType::Single).held);
    EXPECT_EQ(200, paymentFor(eGachaPullType::Limited).held) << "only paid ones count";

    Hold(24001, 2);
    EXPECT_EQ(eGachaDrawType::Ticket, paymentFor(eGachaPullType::Single).type);
    // The ticket for one draw doesn't pay for a multi pull.
    EXPECT_EQ(eGachaDrawType::Payment, paymentFor(eGachaPullType::Multi).type);

    // Three free single pulls now come before the two tickets, and held counts the pulls. The
    // limited draw is no part of the campaign and keeps its discount.
    user->CampaignGachaInfo->SetCampaignGachaInfo({.CampaignId = 7, .Fg1ExecCnt = 3});
    EXPECT_EQ(eGachaDrawType::CampaignSingle, paymentFor(eGachaPullType::Single).type);
    EXPECT_EQ(3, paymentFor(eGachaPullType::Single).held);
    EXPECT_EQ(eGachaDrawType::Discount, paymentFor(eGachaPullType::Limited).type);
}

TEST_F(GachaDraws, AreOfferedWhenThePlayerCanPay)
{
    auto isAffordable = [](eGachaPullType type) {
        return GachaUtility::IsGachaResourceEnable(GachaUtility::CreateGachaPullParameter(Regular(), type));
    };
    EXPECT_TRUE(isAffordable(eGachaPullType::Single));
    // The 300 jewels cover a single draw at 150 but not a multi pull. One ten-draw ticket then
    // makes it affordable.
    EXPECT_FALSE(isAffordable(eGachaPullType::Multi));
    Hold(24002, 1);
    EXPECT_TRUE(isAffordable(eGachaPullType::Multi));
    // One paid jewel short of the price of 50. The 100 free ones don't help.
    user->UpdatePaidJewel(49);
    EXPECT_FALSE(isAffordable(eGachaPullType::Limited));
}

TEST_F(GachaDraws, SpendWhatCameForNothingFirst)
{
    Pay(eGachaPullType::Single);
    // The price of 150 takes all 100 free jewels and then 50 of the 200 paid ones.
    EXPECT_EQ(0, user->FreeJewel());
    EXPECT_EQ(150, user->PaidJewel());
    user->UpdateFreeJewel(100);
    Pay(eGachaPullType::Limited);
    // The limited draw costs 50 and leaves the free jewels alone, so the paid ones fall from 150
    // to 100.
    EXPECT_EQ(100, user->FreeJewel());
    EXPECT_EQ(100, user->PaidJewel());

    Hold(24001, 2);
    Pay(eGachaPullType::Single);
    // With tickets at hand one of the two goes and no jewels do.
    EXPECT_EQ(1, user->SearchPossession(eInventoryType::Item, 24001));
    EXPECT_EQ(100, user->FreeJewel());
}

TEST_F(GachaDraws, OfACampaignEndWithItsCount)
{
    PaymentGachaCampaignInfo& campaign = *user->CampaignGachaInfo;
    campaign.SetCampaignGachaInfo({.CampaignId = 7, .Fg1ExecCnt = 1, .Fg10ExecCnt = 1});
    // With both counts at 1 and both gachas covered, the state is the combined one.
    EXPECT_EQ(eCampaignGachaState::PICKUP_AND_PLATINUM_GACHA_SINGLE_AND_MULTI_PULL, campaign.CampaignState);
    Pay(eGachaPullType::Single);
    EXPECT_EQ(100, user->FreeJewel());
    // The single pull is spent for both gachas, though only 20001 was drawn from, while the multi
    // pull is still open on 30001.
    EXPECT_FALSE(campaign.IsCheckState(20001, eGachaPullType::Single));
    EXPECT_TRUE(campaign.IsCheckState(30001, eGachaPullType::Multi));
    Pay(eGachaPullType::Multi);
    // With both counts at 0 the campaign is over. 40001 was never part of it.
    EXPECT_EQ(eCampaignGachaState::PULL_OVER, campaign.CampaignState);
    EXPECT_FALSE(campaign.IsCheckState(40001, eGachaPullType::Multi));
}

TEST_F(GachaDraws, BeginOnTheTabThatWasWishedForOrTheNewestSpecialOne)
{
    struct Case {
        List<int> ids;
        Kinds wish, opening;
    };
    // A wish of MAX means none. A wish is granted only if such a gacha is offered: FESTIVAL
    // without 50001 falls back to PICKUP. The legend gacha 70001 doesn't win over the festival,
    // although its number is higher.
    for (const Case& is :
         {Case{{10001, 20001}, Kinds::MAX, Kinds::PLATINUM}, Case{{10001, 20001, 30001}, Kinds::MAX, Kinds::PICKUP},
          Case{{10001, 20001, 30001}, Kinds::PLATINUM, Kinds::PLATINUM},
          Case{{10001, 20001, 30001}, Kinds::FESTIVAL, Kinds::PICKUP},
          Case{{10001, 30001, 50001, 70001}, Kinds::MAX, Kinds::FESTIVAL},
          Case{{10001, 20001}, Kinds::NORMAL, Kinds::NORMAL}}) {
        Offer(is.ids);
        EXPECT_EQ(is.opening, GachaUtility::GetGachaType(is.wish)) << is.ids.Count() << " gachas";
    }
}
