/*
 * Plays clan battles through the client's own requests and compares the answers with what the
 * client then holds. The fixture joins a clan, gives its bosses little life and fetches the screen
 * of the battle; the tests then go round Send, Start, Finish and Look. Start keeps the log id that
 * Finish sends back, while the lap and the boss come from the last Look, so a test that needs
 * fresh numbers must call Look after Finish. Later moves the time on for cases that hang on a day
 * or a period.
 */
#include "data/CurrencyRecords.h"
#include "data/UnitData.h"
#include "modes/clan_battle/ClanBattleLogRequests.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "outgame/party/SupportRequests.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"
#include "rules/UnitDamageInfo.h"
#include "server/Days.h"
#include "server/TestClans.h"

// A member of a clan whose bosses have little life, and come one after the other.
struct ClanBattlesOfServer : ClansOfServer {
    static constexpr int NIGHT_OWLS = 1, LIFE = 1000;

    ClanBattlesOfServer()
    {
        server.Obey("boss " + std::to_string(LIFE));
        EXPECT_EQ("", Join(NIGHT_OWLS));
        for (const auto& unit : user()->UnitParameterDictionary)
            units.Add(unit.key);
        // Looks once at the end, so that Top and Boss are filled before a test begins.
        Look();
    }
    // The store is one instance for the whole process, so it has to go or the next test would see
    // its ids and lists.
    ~ClanBattlesOfServer() override { ClanBattleTempData::DeleteInstance(); }

    static ClanBattleTempData& Store() { return *ClanBattleTempData::CreateInstance(); }
    static ClanBattleTopInfo& Top() { return Store().ClanBattleTopInfo; }
    // The first boss with life left is the one that stands now; with none, an empty BossInfo comes
    // back.
    static BossInfo Boss()
    {
        for (const Shared<BossInfo>& boss : Top().BossInfo)
            if (boss->CurrentHp > 0)
                return *boss;
        return {};
    }

    std::string Look() { return Ask<ClanBattleTopPostParam>({1, 1, 0}, &ApiManager::AddClanBattleTopPostParam); }
    // Fills the party up to five places and saves it on both sides, since Prepare fights with the
    // saved deck and not with a party in the request.
    void Send(const List<int>& party)
    {
        List<int> places = party;
        places.Resize(5);
        user()->SetPartyUnitIdArray(ePartyType::CLAN_BATTLE, places);
        EXPECT_EQ("", Ask<ClanBattleUpdateDeckPostParam>({places[0], places[1], places[2], places[3], places[4]},
                                                         &ApiManager::AddClanBattleUpdateDeckPostParam));
    }
    // The support ids are whatever the store holds; only LendOneCharacterADay sets them.
    static ClanBattleRehearsalStartPostParam AgainstNext()
    {
        return {1, Top().ClanBattleId, Top().Period, Top().LapNum, Boss().OrderNum, Store().SupportOwnerId,
                Store().SupportUnitId};
    }
    std::string Start()
    {
        ApiManager::Instance()->AddClanBattleStartPostParam(
            {AgainstNext(), Top().RemainingCount},
            Bind(ApiManager::Instance(), [this](const ClanBattleStartReceiveParam& answer) {
                logId = answer.BattleLogId;
                limitTime = answer.LimitTime;
            }));
        return Exec();
    }
    // All damage is told for units[0], whoever is in the party; the boss loses totalDamage.
    // Without a Look in between, the same call sends the same fight again.
    std::string Finish(int damage, int seconds = 0)
    {
        ApiManager::Instance()->AddClanBattleFinishPostParam(
            {{.clanId = 1,
              .clanBattleId = Top().ClanBattleId,
              .lapNum = Top().LapNum,
              .orderNum = Boss().OrderNum,
              .userUnit = {{MakeShared<UnitDamageInfo>(user()->UserInfo->ViewerId, units[0], damage, 1, nullptr)}, {}},
              .bossHp = 0,
              .bossDamage = 7,
              .remainTime = seconds * 1000,
              .totalDamage = damage,
              .battleLogId = logId},
             1},
            Bind(ApiManager::Instance(), [this](const ClanBattleFinishReceiveParam& answer) { result = answer; }));
        return Exec();
    }

    List<int> units;
    int logId = 0, limitTime = 0;
    ClanBattleFinishReceiveParam result;
};

TEST_F(ClanBattlesOfServer, WeakenABossUntilItFallsAndTheNextOneWaits)
{
    int challenges = Top().RemainingCount, first = Boss().OrderNum;
    EXPECT_EQ(5, Top().BossInfo.Count());
    // Others of the clan may already have struck, so the life can be below LIFE.
    EXPECT_LE(Boss().CurrentHp, LIFE);
    EXPECT_LT(Boss().CurrentHp, Boss().MaxHp);

    Send({units[0], units[1]});
    EXPECT_EQ("", Start());
    EXPECT_EQ(90, limitTime);
    int life = Boss().CurrentHp, gold = user()->TotalGold();
    EXPECT_EQ("", Finish(life - 100));
    EXPECT_GE(result.DamageResult, life - 100) << "on later laps it counts for more";
    EXPECT_EQ(0, result.CarryOverTime);
    EXPECT_EQ(gold + result.AcquiredGold, user()->TotalGold());
    // Nothing has been looked at since, so lap and boss still fit and End tells the stored answer.
    EXPECT_EQ("", Finish(life - 100)) << "an answer that was lost is told again";

    Look();
    EXPECT_EQ(100, Boss().CurrentHp) << "and counts once";
    EXPECT_EQ(challenges - 1, Top().RemainingCount);
    EXPECT_EQ("", Ask<ClanInfoPostParam>({0, 0}, &ApiManager::AddClanInfoPostParam));
    EXPECT_EQ(challenges - 1, ClanTempData::Instance()->RemainingCount) << "the clan's screen tells the same";
    EXPECT_EQ((List<int>{units[0], units[1]}), Store().ClanBattleUsedUnit);
    EXPECT_EQ(life - 100, Top().DamageHistory[0].Damage);

    Send({units[1], units[2]});
    EXPECT_THAT(Start(), HasSubstr("have fought today"));
    Send({units[2]});
    EXPECT_EQ("", Start());
    EXPECT_EQ("", Finish(5000, 60));
    // The coins come with the next Look, so they are counted before it.
    int coins = user()->ClanCoin();
    Look();
    EXPECT_EQ(100, Top().DamageHistory[0].Damage) << "a boss can't lose more than it has";
    // After boss 5 comes boss 1: 5 % 5 + 1 is 1, and 2 % 5 + 1 is 3.
    EXPECT_EQ(first % 5 + 1, Boss().OrderNum);
    EXPECT_EQ(1, Top().BossReward.Count());
    EXPECT_GT(user()->ClanCoin(), coins);
    Look();
    EXPECT_TRUE(Top().BossReward.IsEmpty()) << "each reward comes once";
}

TEST_F(ClanBattlesOfServer, LetFightersRestForJewels)
{
    // The shown number is what he believes he has in jewels; one that is out of date is refused.
    auto rest = [this](int shown) {
        return Ask<ClanBattleResetHpPostParam>({0, shown}, &ApiManager::AddClanBattleResetHpPostParam);
    };
    Send({units[0]});
    Start();
    EXPECT_EQ("", Finish(LIFE / 2));
    Look();
    EXPECT_TRUE(Store().ClanBattleUsedUnit.Contains(units[0]));
    int jewels = user()->TotalJewelNum();
    EXPECT_EQ("", rest(jewels));
    EXPECT_EQ(jewels - 50, user()->TotalJewelNum());
    EXPECT_THAT(rest(jewels), HasSubstr("changed")) << "as if it had come twice";
    // Emptied by hand, so that the check below sees only what Look brings.
    Store().ClanBattleUsedUnit.Clear();
    Look();
    EXPECT_TRUE(Store().ClanBattleUsedUnit.IsEmpty());
    EXPECT_EQ("", rest(jewels - 50));
    EXPECT_EQ(jewels - 150, user()->TotalJewelNum()) << "the next time costs more";
}

TEST_F(ClanBattlesOfServer, GoOnOnceWithTheTimeThatIsLeft)
{
    Send({units[0]});
    Start();
    // A blow of LIFE fells any boss here, so the 40 seconds are left over.
    EXPECT_EQ("", Finish(LIFE, 40));
    EXPECT_EQ(40, result.CarryOverTime);
    Look();
    int challenges = Top().RemainingCount;
    EXPECT_EQ(40, Top().CarryOverTime);
    // Today takes those who may go on out of the used units.
    EXPECT_FALSE(Store().ClanBattleUsedUnit.Contains(units[0]));

    Send({units[1]});
    EXPECT_THAT(Start(), HasSubstr("those who have just fought"));
    Send({units[0]});
    EXPECT_EQ("", Start());
    EXPECT_EQ(40, limitTime);
    EXPECT_EQ("", Finish(LIFE, 30));
    EXPECT_EQ(0, result.CarryOverTime) << "once";
    Look();
    EXPECT_EQ(challenges, Top().RemainingCount);
}

TEST_F(ClanBattlesOfServer, BeginTheNextLapWhenTheLastBossHasFallen)
{
    int lap = Top().LapNum;
    // Each challenge gives two fights, a kill and one with the time left, so units[0] has fights 0
    // and 1, units[1] has 2 and 3, units[2] has 4 and 5. Three challenges are thus enough for five
    // bosses.
    for (int fight = 0; Top().LapNum == lap; fight++) {
        ASSERT_LT(fight, 6);
        Send({units[fight / 2]});
        ASSERT_EQ("", Start());
        ASSERT_EQ("", Finish(LIFE, 50));
        Look();
    }
    EXPECT_EQ(lap + 1, Top().LapNum);
    EXPECT_EQ(1, Boss().OrderNum);
    for (const Shared<BossInfo>& boss : Top().BossInfo)
        EXPECT_GT(boss->CurrentHp, 0);
}

TEST_F(ClanBattlesOfServer, DontCountAFightAgainstABossThatHasFallenMeanwhile)
{
    int challenges = Top().RemainingCount;
    Send({units[0]});
    EXPECT_EQ("", Start());
    ClanBattleTopInfo seen = Top();
    Later(20 * 3600);   // the others go on fighting
    Look();
    ASSERT_NE(seen.LapNum * 10 + seen.BossInfo.Count(), Top().LapNum * 10 + 0);
    // Puts the old screen back, so that Finish names the boss against which the fight began.
    Top() = seen;
    EXPECT_EQ("", Finish(300));
    EXPECT_EQ(1, result.Dead);
    EXPECT_FALSE(Store().ClanBattleUsedUnit.Contains(units[0]));
    Look();
    EXPECT_EQ(challenges, Top().RemainingCount);
}

TEST_F(ClanBattlesOfServer, TakeTheChallengeOfTheDayOnWhichAFightBegan)
{
    constexpr int A_MINUTE = 60;
    int64_t now = user()->NowUnixTime();
    // Starts a minute before the day changes and finishes a minute after it.
    Later(NextDay(now) - now - A_MINUTE);
    Look();
    int challenges = Top().RemainingCount;
    Send({units[0]});
    EXPECT_EQ("", Start());
    Later(2 * A_MINUTE);
    EXPECT_EQ("", Finish(100));
    EXPECT_EQ(0, result.Dead);
    Look();
    // The new day still has all its challenges, since End leaves the fight's time at its
    // beginning.
    EXPECT_EQ(challenges, Top().RemainingCount);
}

TEST_F(ClanBattlesOfServer, ComeAnewWithTheNextPeriodAndTellHowTheLastHasEnded)
{
    Send({units[0]});
    Start();
    Finish(900);
    int period = Top().Period, battle = Top().ClanBattleId;
    EXPECT_EQ(1, Top().ChangeSeason) << "he has never been there";
    Look();
    EXPECT_EQ(0, Top().ChangeSeason);
    Later(31 * 86400);
    Look();
    // Battle and period are joined into one number, so a change of either is enough.
    EXPECT_NE(battle * 10 + period, Top().ClanBattleId * 10 + Top().Period);
    EXPECT_EQ(1, Top().ChangePeriod + Top().ChangeSeason);
    EXPECT_EQ(3, Top().RemainingCount);
}

TEST_F(ClanBattlesOfServer, KeepTheRewardsForRanksUntilHeComesBack)
{
    Send({units[0]});
    Start();
    Finish(900);
    Later(100 * 86400);
    Look();
    EXPECT_LT(0, Top().AddPresentCount);
    Look();
    // The first Look has handed them out, so the second finds none.
    EXPECT_EQ(0, Top().AddPresentCount);
}

TEST_F(ClanBattlesOfServer, RankTheClans)
{
    Send({units[0]});
    Start();
    Finish(900);
    Look();
    EXPECT_LT(0, Top().PeriodRank);
    EXPECT_EQ(Top().PeriodRank, ClansOfServer::Look()->CurrentPeriodRanking);
    // Until a period is over there is no last rank; 31 days later there is.
    EXPECT_EQ(0, ClanTempData::Instance()->LastTotalRanking);
    Shared<MyProfileCardScore> card = CardScore();
    EXPECT_EQ(Top().ClanBattleId, card->ClanBattleId);
    EXPECT_LT(0, card->ClanBattleScore);
    Later(31 * 86400);
    EXPECT_LT(0, ClansOfServer::Look()->LastTotalRanking);
}

TEST_F(ClanBattlesOfServer, KeepRehearsalsWhichChangeNothing)
{
    int life = Boss().CurrentHp, challenges = Top().RemainingCount;
    // Starts and saves in one go, because only the last rehearsal can be saved. Pass -1 for a new
    // place or the id of the one to replace.
    auto rehearse = [&](int replaced) {
        ApiManager::Instance()->AddClanBattleRehearsalStartPostParam(
            AgainstNext(), Bind(ApiManager::Instance(), [this](const ClanBattleRehearsalStartReceiveParam& answer) {
                logId = answer.BattleLogId;
            }));
        EXPECT_EQ("", Exec());
        return Ask<ClanBattleSaveRehearsalMyLogPostParam>(
            {1, replaced, Top().LapNum, Boss().OrderNum,
             {MakeShared<UnitDamageInfo>(0, units[0], 50, 1, nullptr)}, 50, 0, logId, 1},
            &ApiManager::AddClanBattleSaveRehearsalMyLogPostParam);
    };
    List<Shared<MyLog>> kept;
    auto count = [&] {
        ApiManager::Instance()->AddClanBattleMyLogPostParam(
            {1}, Bind(ApiManager::Instance(),
                      [&kept](const ClanBattleMyLogReceiveParam& answer) { kept = answer.RehearsalLogs; }));
        EXPECT_EQ("", Exec());
        return kept.Count();
    };
    Send({units[0]});
    for (int i = 0; i < 30; i++)
        ASSERT_EQ("", rehearse(-1));
    // The start still succeeds; it is the saving that is refused.
    EXPECT_THAT(rehearse(-1), HasSubstr("places"));
    EXPECT_EQ(30, count());
    int oldest = kept.Last()->MylogId;
    EXPECT_EQ("", rehearse(oldest));
    EXPECT_EQ(30, count());
    // The list runs from newest to oldest, so the last id differs once the oldest was replaced.
    EXPECT_NE(oldest, kept.Last()->MylogId);
    // The damage was told with viewer id 0 and still arrives, as DamageOf goes by the unit alone.
    EXPECT_EQ(50, kept[0]->Units[0].Damage);
    EXPECT_EQ("", Ask<ClanBattleDeleteRehearsalMyLogPostParam>(
                      {1, kept[0]->MylogId}, &ApiManager::AddClanBattleDeleteRehearsalMyLogPostParam));
    EXPECT_EQ(29, count());
    Look();
    EXPECT_EQ(life, Boss().CurrentHp);
    EXPECT_EQ(challenges, Top().RemainingCount);
}

TEST_F(ClanBattlesOfServer, LendOneCharacterADay)
{
    auto ask = [&] {
        EXPECT_EQ("", Ask<ClanBattleSupportUnitListPostParam>({1}, &ApiManager::AddClanBattleSupportUnitListPostParam));
        return Store().SupportUnitList;
    };
    List<Shared<ClanBattleSupportUnit>> lent = ask();
    ASSERT_GE(lent.Count(), 2);
    Store().SupportUnitId = lent[0]->UnitData->Id;
    Store().SupportOwnerId = lent[0]->OwnerViewerId;
    int gold = user()->TotalGold();
    // The 1 keeps the place for the lent unit; without it Prepare would pass over the support ids.
    Send({1});   // nobody else
    EXPECT_EQ("", Start());
    EXPECT_LT(user()->TotalGold(), gold);
    EXPECT_EQ("", Finish(100));
    EXPECT_EQ(1, ask()[0]->CurrentSupportUnit);
    EXPECT_EQ(0, ask()[0]->RemainingCount);
    Look();
    EXPECT_THAT(Start(), HasSubstr("can't borrow"));
    Store().SupportUnitId = lent[1]->UnitData->Id;
    Store().SupportOwnerId = lent[1]->OwnerViewerId;
    // This one hasn't fought, but another was rented today.
    EXPECT_THAT(Start(), HasSubstr("can't borrow"));
}

TEST_F(ClanBattlesOfServer, GetMoreChallengesForWhatQuestsBring)
{
    constexpr int QUEST = 11001001, FIRST_THRESHOLD = 40;
    int challenges = Top().RemainingCount;
    // The loop ends with the first finished quest that brings a ClanPoint, and fails if 40 don't.
    for (int i = 0; !Store().ClanPoint; i++) {
        ASSERT_LT(i, FIRST_THRESHOLD);
        ASSERT_EQ("", QuestsOfServer::Start(QUEST, std::to_string(i)));
        ASSERT_EQ("", QuestsOfServer::Finish(QUEST));
    }
    EXPECT_EQ(challenges + 1, Store().ClanPoint->AfterCount);
    Look();
    EXPECT_GE(Top().Point, FIRST_THRESHOLD);
    EXPECT_EQ(challenges + 1, Top().RemainingCount);
    EXPECT_EQ(challenges + 1, ClansOfServer::Look()->RemainingCount);
}
