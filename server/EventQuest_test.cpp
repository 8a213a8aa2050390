/*
 * Plays through the map of a story event: its quests one after the other, a quiz that opens one of
 * them, and the hard quests with their limited tries. StartFair and FinishFair report a battle
 * without playing it, and Win repeats them for a row of quests. LookAtMap fetches the state from
 * the server, which State then reads from the client's data. The helpers that return text give the
 * refusal, or nothing if the server agreed.
 */
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/quest/RizuzuzQuestRequests.h"
#include "modes/rizuzuz/quiz/RizuzuzQuizRequests.h"
#include "outgame/party/DeckRequests.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"
#include "rules/QuestUtility.h"
#include "server/TestQuests.h"

// A player at the gate of the Lantern Fair
struct FairOfServer : QuestsOfServer {
    // The quests have consecutive ids, and LAMPLIGHTER lies between FOURTH and LAST although only
    // the quiz opens it.
    static constexpr int FAIR = 10023, FIRST = 10023101, FOURTH = 10023104, LAMPLIGHTER = 10023106, LAST = 10023110,
                         FIRST_HARD = 10023201, TICKETS = 25001, QUIZ = 1, RIGHT = 2;

    FairOfServer() : QuestsOfServer(21002004, {"time 2019/04/06 12:00:00"})
    {
        Fair().InitializeRizuzuzData(FAIR);
        ChooseParty();
    }
    static RizuzuzTempData& Fair() { return TempData::Instance()->RizuzuzTemp; }

    template <class Request>
    std::string Ask(const Request& request, void (ApiManager::*add)(const Request&))
    {
        (ApiManager::Instance().Get()->*add)(request);
        return Exec();
    }
    void ChooseParty()
    {
        List<int> units = user()->FindPartyUnitIdArray(ePartyType::QUEST);
        // Five places are read below, so the list is given that length even if the party is
        // smaller.
        units.Resize(5);
        Ask<DeckUpdatePostParam>({static_cast<int>(ePartyType::RIZUZUZ), units[0], units[1], units[2], units[3], units[4]},
                                 &ApiManager::AddDeckUpdatePostParam);
    }
    std::string LookAtMap() { return Ask<RizuzuzQuestTopPostParam>({FAIR}, &ApiManager::AddRizuzuzQuestTopPostParam); }
    std::string StartFair(int questId)
    {
        Fair().SelectedQuestId = questId;
        return Ask<RizuzuzQuestStartPostParam>({FAIR, questId, ""}, &ApiManager::AddRizuzuzQuestStartPostParam);
    }
    std::string FinishFair(int questId, bool isWon = true)
    {
        // The opponent is listed under viewer 0. With 10 of his life left the battle is lost,
        // although the whole party is reported alive.
        List<UnitHpInfo> units{{0, 52004006, isWon ? 0 : 10}};
        for (int unitId : user()->FindPartyUnitIdArray(ePartyType::QUEST))
            units.Add({user()->UserInfo->ViewerId, unitId, 100});
        return Ask<RizuzuzQuestFinishPostParam>({FAIR, questId, 60000, units}, &ApiManager::AddRizuzuzQuestFinishPostParam);
    }
    void Win(int from, int to)
    {
        for (int questId = from; questId <= to; questId++) {
            // He would be refused in a row of victories, since the quiz is needed for him.
            // Win(FIRST, LAST) thus fights 9 quests and not 10.
            if (questId == LAMPLIGHTER)
                continue;
            EXPECT_EQ("", StartFair(questId)) << questId;
            EXPECT_EQ("", FinishFair(questId)) << questId;
        }
    }
    std::string Answer(int choice)
    {
        Fair().SelectedQuizId = QUIZ;
        return Ask<RizuzuzQuizAnswerPostParam>({FAIR, QUIZ, choice}, &ApiManager::AddRizuzuzQuizAnswerPostParam);
    }
    // The quest must already be known to the client, so LookAtMap or another answer that tells it
    // has to come first.
    static const RizuzuzUserEventQuest& State(int questId) { return *Fair().RizuzuzUserEventQuestDic[questId]; }
    static int Tickets() { return user()->SearchPossession(eInventoryType::Item, TICKETS); }
};

TEST_F(FairOfServer, OpensOneQuestAfterTheOtherAndPaysOnce)
{
    EXPECT_EQ("", LookAtMap());
    EXPECT_EQ(15, Fair().RizuzuzUserEventQuestDic.Count());
    EXPECT_TRUE(State(FIRST).IsUnlocked);
    EXPECT_FALSE(State(FIRST + 1).IsUnlocked);
    EXPECT_EQ(3, State(FIRST).WavePatternIds.Count());
    EXPECT_THAT(StartFair(FIRST + 1), HasSubstr("isn't open"));

    int tickets = Tickets();
    EXPECT_EQ("", StartFair(FIRST));
    EXPECT_EQ(3, TempData::Instance()->BattleStageData->CurrentBattleWaves.Count());
    // A lost battle clears nothing, and the same quest can be started again.
    EXPECT_EQ("", FinishFair(FIRST, false));
    EXPECT_EQ("", LookAtMap());
    EXPECT_FALSE(State(FIRST).ClearFlag);

    EXPECT_EQ("", StartFair(FIRST));
    EXPECT_EQ("", FinishFair(FIRST));
    // Exactly the next quest is told as new, not those that were open before.
    EXPECT_EQ((List<int>{FIRST + 1}), Fair().QuestFinishReceiveParam->UnlockQuestList);
    EXPECT_FALSE(Fair().QuestFinishReceiveParam->EventPresentList.IsEmpty());
    EXPECT_GT(Tickets(), tickets);
    // The repeated finish must change nothing, neither in the client's sums nor in what Load then
    // brings from the server.
    std::string after = Possessions();
    EXPECT_EQ("", FinishFair(FIRST)) << "as if the first answer had been lost";
    Load();
    EXPECT_EQ(after, Possessions());
    EXPECT_EQ("", LookAtMap());
    EXPECT_EQ(3, State(FIRST).ClearFlag);
    EXPECT_TRUE(State(FIRST + 1).IsUnlocked);
}

TEST_F(FairOfServer, GivesCoinsForExperienceThatIsTooMuch)
{
    BeAtLastLevel(0);
    server.Obey("time 2019/04/06 12:00:00");   // it has begun anew meanwhile
    int coins = user()->CounterStopCoin();
    EXPECT_EQ("", LookAtMap());
    Win(FIRST, FIRST);
    // At the last level the experience of the victory has nowhere to go and comes as coins.
    EXPECT_GT(user()->CounterStopCoin(), coins);
    std::string after = Possessions();
    Load();
    // What the client added up by itself must be what the server has stored.
    EXPECT_EQ(after, Possessions());
}

TEST_F(FairOfServer, LetsWhoKnowsTheAnswerJoinTheLamplighter)
{
    // Even the right answer is refused before the first four quests are won.
    EXPECT_THAT(Answer(RIGHT), HasSubstr("isn't open"));
    Win(FIRST, FOURTH);
    EXPECT_EQ("", LookAtMap());
    // Four victories open the quiz, but not yet his quest.
    EXPECT_FALSE(State(LAMPLIGHTER).IsUnlocked);
    int presents = user()->PresentInfo->PresentCount;
    // A wrong answer isn't a refusal: the request succeeds, the quiz stays unsolved, and another
    // try is allowed.
    EXPECT_EQ("", Answer(RIGHT + 1));
    EXPECT_FALSE(Fair().IsQuizClear(QUIZ));
    EXPECT_EQ("", Answer(RIGHT));
    EXPECT_TRUE(Fair().IsQuizClear(QUIZ));
    EXPECT_TRUE(State(LAMPLIGHTER).IsUnlocked);
    EXPECT_GT(user()->PresentInfo->PresentCount, presents);
    presents = user()->PresentInfo->PresentCount;
    EXPECT_EQ("", Answer(RIGHT));
    EXPECT_EQ(presents, user()->PresentInfo->PresentCount) << "it is solved once";
    EXPECT_EQ("", StartFair(LAMPLIGHTER));
}

TEST_F(FairOfServer, HasAHardSideWithSoManyTriesADay)
{
    // The hard side opens once the normal quests are won, here without the Lamplighter.
    Win(FIRST, LAST);
    EXPECT_EQ("", Ask<RizuzuzTopPostParam>({FAIR}, &ApiManager::AddRizuzuzTopPostParam));
    EXPECT_TRUE(Fair().TopReceiveParam->IsHardQuestUnlocked);
    // Three victories use up the day's tries, so the fourth start is refused.
    for (int i = 0; i < 3; i++) {
        EXPECT_EQ("", StartFair(FIRST_HARD));
        EXPECT_EQ("", FinishFair(FIRST_HARD));
    }
    EXPECT_EQ(0, QuestUtility::CalcHardChallengableNum(FIRST_HARD));
    EXPECT_THAT(StartFair(FIRST_HARD), HasSubstr("so often today"));
    int64_t jewels = user()->TotalJewelNum();
    // The jewels are counted anew at each call. The second purchase is therefore refused for being
    // one too many, not for an outdated number.
    auto buy = [&] {
        return Ask<RizuzuzRecoverChallengePostParam>({FIRST_HARD, static_cast<int>(user()->TotalJewelNum()), FAIR},
                                                     &ApiManager::AddRizuzuzRecoverChallengePostParam);
    };
    EXPECT_EQ("", buy());
    EXPECT_LT(user()->TotalJewelNum(), jewels);
    EXPECT_EQ(3, QuestUtility::CalcHardChallengableNum(FIRST_HARD));
    EXPECT_THAT(buy(), HasSubstr("any more"));

    auto skip = [&](int runs) {
        return Ask<RizuzuzQuestSkipPostParam>({FAIR, FIRST_HARD, runs, 0}, &ApiManager::AddRizuzuzQuestSkipPostParam);
    };
    // Four runs are more than the 3 tries just bought. The refusal takes none of them, so one run
    // afterwards leaves 2.
    EXPECT_NE("", skip(4));
    EXPECT_EQ("", skip(1));
    EXPECT_EQ(2, QuestUtility::CalcHardChallengableNum(FIRST_HARD));
}
