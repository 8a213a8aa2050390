/*
 * Sends one race request against a prepared answer and looks at the prizes the callback received.
 */
#include "outgame/login_bonus/LoginBonusRequests.h"

#include "TestExchange.h"

TEST_F(Exchanges, BringThePrizesOfTheAnniversarysRace)
{
    List<InventoryInfo> prizes;
    apiMgr->AddAnniversaryLoginBonusCharaSelectDataPostParam(
        {.fortuneId = 1, .unitId = 100101},
        Bind(apiMgr,
             [&](const AnniversaryLoginBonusCharaSelectDataReceiveParam& answer) { prizes = answer.RewardList; }));
    // The callback has to run within this call. Count and received differ, 300 and 200, so mixing
    // them up would show.
    Exchange<AnniversaryLoginBonusCharaSelectDataReceiveParam>(
        "chara_fortune/draw", R"({"fortune_id": 1, "unit_id": 100101})",
        R"({"reward_list": [{"id": 91002, "type": 8, "count": 300, "received": 200}]})");
    EXPECT_EQ(200, prizes[0].Received);
}
