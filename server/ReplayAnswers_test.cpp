/*
 * Plays whole battles of one quest against the test server and then asks it what it has kept. Win
 * starts the quest, lets the battle run to its end and hands back its course; Replays and Fetch
 * ask for the list and for one battle, as a player's game would. Requests are queued with
 * ApiManager and go out in Exec, whose text is empty on success and otherwise holds the refusal.
 */
#include "modes/battle/BattleLogRequests.h"
#include "modes/battle/PlainBattle.h"
#include "modes/quest/QuestBattleProcessor.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/replay/QuestReplay.h"
#include "modes/quest/replay/QuestReplayRequests.h"
#include "rules/StoryUtility.h"
#include "server/TestQuests.h"

struct ReplaysOfServer : QuestsOfServer {
    List<QuestReplayData> Replays()
    {
        // Filled by the callback while Exec runs, so it can't be returned before that.
        List<QuestReplayData> replays;
        auto requests = ApiManager::Instance();
        requests->AddQuestReplayListPostParam(
            {.questId = FIFTH_QUEST, .fps = 60, .teamLevel = 12},
            Bind(requests, [&](const QuestReplayListReceiveParam& answer) { replays = answer.ReplayList; }));
        EXPECT_EQ("", Exec());
        return replays;
    }
    std::string Fetch(const std::string& key, QuestReplayReceiveParam& answer)
    {
        auto requests = ApiManager::Instance();
        requests->AddQuestReplayPostParam({.questId = FIFTH_QUEST, .encKey = key},
                                          Bind(requests, [&](const QuestReplayReceiveParam& it) { answer = it; }));
        return Exec();
    }
    // Answers its course.
    std::string Win(bool isAuto = true)
    {
        EXPECT_EQ("", Start(FIFTH_QUEST));
        TempData::Instance()->SelectedPartyType = static_cast<int>(ePartyType::QUEST);
        BattleOpening opening = OpenQuestBattle();
        // The battle plays itself in either case, as nobody is there to play it. What isAuto
        // decides is the flag below, which says whether the victory counts as won without help.
        opening.isAuto = true;
        PlainBattle battle(std::move(opening));
        battle.Battle().OnlyAutoClearFlag = isAuto;
        // The limit on frames makes a battle that doesn't end fail the test instead of hanging it.
        EXPECT_TRUE(game.FramesUntil([&] { return battle.result != eBattleResult::INVALID_VALUE; }, 30000));
        EXPECT_EQ(eBattleResult::WIN, battle.result);
        return battle.course;
    }
};

TEST_F(ReplaysOfServer, ComeToTheSameEndHoweverTheUnitsHaveGrownSince)
{
    StoryUtility::InitCharaStoryBonusParam();
    // Power and level are read before the battle, to be compared with what the replay tells after
    // it.
    int power = 0;
    for (int unitId : user()->FindPartyUnitIdArray(ePartyType::QUEST))
        power += user()->UnitParameterDictionary[unitId]->UniqueData->Power;
    int level = user()->UserInfo->TeamLevel;
    std::string course = Win();
    List<QuestReplayData> replays = Replays();
    ASSERT_EQ(1, replays.Count());
    EXPECT_EQ(power, replays[0].Power) << "as the game reckons it";
    EXPECT_EQ(level, replays[0].TeamLevel);
    EXPECT_EQ(Stars(FIFTH_QUEST), replays[0].ClearFlg);

    QuestReplayReceiveParam answer;
    ASSERT_EQ("", Fetch(replays[0].EncKey, answer));
    // Prepared from the server's two answers alone. The course has to be the same, not just the
    // winner.
    PlainBattle again(QuestReplay::Prepare(answer, replays[0], FIFTH_QUEST));
    ASSERT_TRUE(again.Play());
    EXPECT_EQ(course, again.course);
    EXPECT_EQ(Stars(FIFTH_QUEST), TempData::Instance()->LatestClearStarNum);

    answer.UserUnitList[0]->Id = 999901;
    EXPECT_ANY_THROW(QuestReplay::Prepare(answer, replays[0], FIFTH_QUEST)) << "nobody knows this unit";
}

TEST_F(ReplaysOfServer, AreOneForEachPartyThatHasWonByItself)
{
    // A victory with the player's help leaves nothing to watch.
    Win(false);
    EXPECT_EQ(0, Replays().Count());
    Win();
    std::string first = Replays()[0].EncKey;
    // The same party wins again: still one replay, but under a new key, and the old key is refused
    // below.
    Win();
    ASSERT_EQ(1, Replays().Count());
    QuestReplayData latest = Replays()[0];
    EXPECT_NE(first, latest.EncKey);

    QuestReplayReceiveParam answer;
    EXPECT_THAT(Fetch(first, answer), HasSubstr("isn't kept"));
    ApiManager::Instance()->AddQuestReplayReportPostParam({.encKey = latest.EncKey, .questId = FIFTH_QUEST});
    EXPECT_EQ("", Exec());
    EXPECT_EQ(0, Replays().Count()) << "of one that the player has reported";
}

TEST_F(ReplaysOfServer, StandBesideOneLogOfEachBattle)
{
    // The answer is the same whether a log is kept or not, so the warning that the server writes
    // to stderr has to tell. Capturing starts before the request and ends after it.
    auto isKept = [&](int battle) {
        testing::internal::CaptureStderr();
        ApiManager::Instance()->AddSendBattleLogCsvPostParam(
            {.battleLogId = battle, .frameRate = 60, .battleLog = "1,2\n", .systemId = 101});
        EXPECT_EQ("", Exec()) << "the player needn't hear of it";
        return testing::internal::GetCapturedStderr().find("isn't kept") == std::string::npos;
    };
    EXPECT_EQ("", Start(FIFTH_QUEST));
    int battle = TempData::Instance()->BattleStageData->BattleLogId;
    // A number that wasn't given out is turned away, the right one is taken, and the right one a
    // second time is turned away, because the first log has used it up.
    EXPECT_FALSE(isKept(battle + 1));
    EXPECT_TRUE(isKept(battle));
    EXPECT_FALSE(isKept(battle));
}
