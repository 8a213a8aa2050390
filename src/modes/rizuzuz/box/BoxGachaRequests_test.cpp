/*
 * Plays the exchanges about boxes against prepared answers and checks what they leave in the
 * temporary and the saved data. The fixture selects the event and builds the JSON, its helpers
 * send a request and feed in the answer, and the tests then read the event's data directly. Tests
 * that draw or go on first ask for the box, since the later answers change what that one brought.
 */
#include "modes/rizuzuz/box/BoxGachaRequests.h"

#include "TestExchange.h"
#include "data/EventStatus.h"
#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterEventGachaData.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"
#include "rules/RizuzuzReserves.h"

// At the second box of the Lantern Fair: a rare memory, biscuits in threes, and two pieces that nobody knows yet
struct BoxExchanges : Exchanges {
    static constexpr int EVENT = 10023, GACHA = 1, MEMORY = 31007, BISCUIT = 20001, SPECIAL_BOSS = 1002304;

    // The answers are filed under the selected event, so it has to be set up before the first
    // exchange.
    BoxExchanges() { event.InitializeRizuzuzData(EVENT); }

    // One kind of prize at step 2, with 20 of it in the full box. Here count is what a single hit
    // gives, left is how many hits remain, and isRare goes out as reset_target 1 or 0.
    static std::string Set(int id, int type, int rewardId, int count, int left, bool isRare, const char* odds = "")
    {
        return R"({"box_set_id": )" + std::to_string(id) + R"(, "step": 2, "reward_type": )" + std::to_string(type) +
               R"(, "reward_id": )" + std::to_string(rewardId) + R"(, "reward_count": )" + std::to_string(count) +
               R"(, "inbox_count": 20, "remain_inbox_count": )" + std::to_string(left) + R"(, "reset_target": )" +
               std::to_string(int(isRare)) + R"(, "disp_group": 1, "odds_file": ")" + odds + R"("})";
    }
    // Leaves 1 + 10 + 2 = 13 draws in the box. The last prize has no id of its own but names a
    // list of odds, so what it turns out to be has to come with the draw.
    static std::string Sets()
    {
        return "[" + Set(201, 2, MEMORY, 1, 1, true) + "," + Set(202, 2, BISCUIT, 3, 10, false) + "," +
               Set(203, 4, 0, 1, 2, false, "lantern_equipment") + "]";
    }
    void AskForBox()
    {
        apiMgr->AddEventGachaIndexPostParam({EVENT, GACHA});
        Exchange<EventGachaIndexReceiveParam>(
            "event/rizuzuz/gacha_index", R"({"event_id": 10023, "gacha_id": 1})",
            R"({"event_gacha_info": {"gacha_step": 2, "box_set_list": )" + Sets() + "}}");
    }
    // The 30 is the number of tickets the player believes to have. It stays the same for whatever
    // number of draws, and the expected request must repeat it.
    void Draw(int times, const std::string& answer)
    {
        apiMgr->AddEventGachaExecPostParam({EVENT, GACHA, times, 30});
        Exchange<EventGachaExecReceiveParam>("event/rizuzuz/gacha_exec",
                                             R"({"event_id": 10023, "gacha_id": 1, "gacha_times": )" +
                                                 std::to_string(times) + R"(, "current_cost_num": 30})",
                                             answer);
    }
    // Unlocked and at his first appearance, so that the attacks alone decide whether he is news.
    static std::string Boss(int attacks)
    {
        return R"({"boss_id": 1002304, "hp": 7000, "is_unlocked": 1, "appear_num": 1, "attack_num": )" +
               std::to_string(attacks) + R"(, "kill_num": 0})";
    }
    static Ref<const Master::EventGachaData> Gacha() { return RizuzuzUtility::GetEventGachaData(EVENT); }

    RizuzuzTempData& event = TempData::Instance()->RizuzuzTemp;
};

TEST_F(BoxExchanges, RememberTheBoxUntilSomethingIsUnderWay)
{
    // Before the first answer there is no box to restore, and the check says so with false.
    EXPECT_FALSE(event.CheckAndLoadBoxGachaData(*Gacha(), true));
    AskForBox();
    EXPECT_EQ(2, event.NowGachaStepCount);
    EXPECT_EQ(13, RizuzuzUtility::CalcBoxGachaRemainCount(2));
    event.BoxGachaData = {};   // as after a start; only the first look of a day asks anew
    event.NowGachaStepCount = 0;
    // The box was cleared from memory just above, so step 2 can come back only from what the
    // answer had put into the save data.
    EXPECT_TRUE(event.CheckAndLoadBoxGachaData(*Gacha(), true));
    EXPECT_EQ(2, event.NowGachaStepCount);
    // Index 2 is the third prize, set 203. The name of its odds has to survive the saving too, or
    // the prize could no longer be shown as a random one.
    EXPECT_EQ("lantern_equipment", event.SearchBoxGachaStepData(2)->RewardDatas[2].OddsFileName);

    // A box marked for refresh must not be restored later: saving it leaves nothing that the next
    // check could load.
    event.BoxGachaData.Refresh = true;
    event.SaveNowBoxData();
    EXPECT_FALSE(event.CheckAndLoadBoxGachaData(*Gacha(), false));
    EXPECT_EQ("", SaveDataManager::Instance()->EventBoxGachaRemain());

    event.BoxGachaData = {};
    // Saved text that cannot be parsed counts as no box and must not stop the game.
    SaveDataManager::Instance()->SetEventBoxGachaRemain("{broken");
    EXPECT_FALSE(event.CheckAndLoadBoxGachaData(*Gacha(), false));
}

TEST_F(BoxExchanges, TakeWhatWasDrawnOutOfTheBox)
{
    AskForBox();
    int presents = user->PresentInfo->PresentCount;
    // Seven draws: 1 of set 203, 3 of set 202 and 3 of set 201, although 201 has one left. The
    // reward_info_list tells what the random prize of set 203 became.
    const std::string result = R"({"draw_result": [{"box_set_id": 203, "hit_reward_count": 1},
            {"box_set_id": 202, "hit_reward_count": 3}, {"box_set_id": 201, "hit_reward_count": 3}],
        "reward_info_list": [{"id": 100022, "type": 4, "count": 1, "received": 1, "stock": 1}],
        "add_present_count": 3, "unlock_bosses": []})";
    event.GachaResultListMode = true;
    Draw(7, result);
    EXPECT_EQ(presents + 3, user->PresentInfo->PresentCount);
    EXPECT_EQ(0, event.SearchBoxGachaStepData(2)->Find(201)->RemainInboxCount);   // not less than nothing
    // Hits are taken off, not pieces: 10 - 3 = 7, though the three hits bring nine biscuits.
    EXPECT_EQ(7, event.SearchBoxGachaStepData(2)->Find(202)->RemainInboxCount);
    EXPECT_FALSE(event.BoxGachaData.Refresh);
    ASSERT_EQ(3, event.GachaRewardInfos.Count());   // rare ones first, then by their kinds
    EXPECT_EQ(MEMORY, event.GachaRewardInfos[0].RewardId);
    EXPECT_TRUE(event.GachaRewardInfos[0].IsRareReward);
    EXPECT_EQ(100022, event.GachaRewardInfos[1].RewardId);
    // Three hits with three biscuits in each: 3 * 3 = 9, gathered into one entry by the list mode.
    EXPECT_EQ(9, event.GachaRewardInfos[2].RewardReceived);

    event.GachaResultListMode = false;
    // The same hits now stay apart, 1 + 3 + 3 = 7. Set 201 is empty by this time, yet its three
    // hits are still shown.
    Draw(7, result);
    EXPECT_EQ(7, event.GachaRewardInfos.Count());   // an icon for each
}

// He is explained on the first occasion only; a boss who was fought already is no news.
TEST_F(BoxExchanges, AnnounceTheSpecialBoss)
{
    AskForBox();
    auto draw = [this](int attacks) {
        // Both marks are cleared before the draw, so the pair returned tells what this answer
        // alone has set. The saved flag for the explanation is left standing between the calls.
        event.IsSpecialBossTutorialReserve = false;
        RizuzuzUtility::ResetRizuzuzSave(RizuzuzUtility::eSaveType::SPECIAL_BOSS_UNLOCK);
        Draw(1, R"({"draw_result": [], "reward_info_list": [], "add_present_count": 0, "unlock_bosses": [)" +
                    Boss(attacks) + "]}");
        return std::pair(event.IsSpecialBossTutorialReserve,
                         RizuzuzUtility::CheckRizuzuzSave(RizuzuzUtility::eSaveType::SPECIAL_BOSS_UNLOCK));
    };
    // The order of the three calls matters: the fought boss must not use up the explanation, the
    // first fresh one does, and the second fresh one is then merely announced.
    EXPECT_EQ(std::pair(false, false), draw(1));
    EXPECT_EQ(std::pair(true, true), draw(0));
    EXPECT_EQ(std::pair(false, true), draw(0));
}

TEST_F(BoxExchanges, GoOnToTheNextBoxAndTellOfAll)
{
    AskForBox();
    apiMgr->AddEventGachaResetPostParam({EVENT, GACHA});
    Exchange<EventGachaResetReceiveParam>("event/rizuzuz/gacha_reset", R"({"event_id": 10023, "gacha_id": 1})",
                                          R"({"event_gacha_info": {"gacha_step": 3, "box_set_list": []}})");
    EXPECT_EQ(3, event.NowGachaStepCount);
    EXPECT_EQ(0, RizuzuzUtility::CalcBoxGachaRemainCount(3));   // without contents
    // The new box replaces the old one, so step 2 is no longer found among the current contents.
    EXPECT_FALSE(event.SearchBoxGachaStepData(2));

    EXPECT_FALSE(event.IsBoxGacahLineupDataEnable(*Gacha()));
    apiMgr->AddEventGachaLineupPostParam({EVENT, GACHA});
    Exchange<EventGachaLineupReceiveParam>("event/rizuzuz/gacha_lineup", R"({"event_id": 10023, "gacha_id": 1})",
                                           R"({"event_gacha_lineup": )" + Sets() + "}");
    EXPECT_TRUE(event.IsBoxGacahLineupDataEnable(*Gacha()));
    // The lineup is kept apart from the current box: the player is at step 3, and the three prizes
    // of step 2 can still be looked up here.
    EXPECT_EQ(3, event.SearchBoxGachaLineupStepData(2)->RewardDatas.Count());
}
