/*
 * Plays the raid from the client's side: requests go through ApiManager to a server in the test,
 * and the results are read from SekaiTempData and the user's data. The helpers return the text of
 * a refusal, or an empty one if all went well. Start() keeps the id of the fight that Finish()
 * sends, and the tests call Look() before they read the boss's life or the tries. The last test
 * walks through the real screens instead.
 */
#include "data/SekaiTempData.h"
#include "data/UnitData.h"
#include "data/UnitDataForView.h"
#include "modes/sekai/SekaiRequests.h"
#include "outgame/party/DeckRequests.h"
#include "rules/PresentInfo.h"
#include "rules/UnitDamageInfo.h"
#include "server/TestClans.h"

// Somebody who has his party ready for the world raid. The boxes open with each tenth of its life or more.
struct RaidsOfServer : ClansOfServer {
    // These have to agree with the master data: the tests expect exactly this life from the
    // server.
    static constexpr int64_t FIRST_BOX = 30'000'000'000, FULL_LIFE = 300'000'000'000;

    RaidsOfServer()
    {
        Load();
        // Load() has to come first, for the favourite unit is taken from the user's data. The
        // party is this unit alone; the other four places stay empty.
        EXPECT_EQ("", Ask<DeckUpdatePostParam>({static_cast<int>(ePartyType::SEKAI), user()->UserInfo->FavoriteUnitId, 0, 0, 0, 0},
                                               &ApiManager::AddDeckUpdatePostParam));
    }
    // The instance is shared by the whole process and would carry one test's raid into the next.
    ~RaidsOfServer() override { SekaiTempData::DeleteInstance(); }

    static const SekaiTempData& Raid() { return *SekaiTempData::CreateInstance(); }
    std::string Look()
    {
        ApiManager::Instance()->AddSekaiTopPostParam(
            {}, Bind(ApiManager::Instance(), [this](const SekaiTopReceiveParam& answer) { rank = answer.Rank; }));
        return Exec();
    }
    // Sets what the others have left. Damage counted for players still comes off it, and -1 gives
    // the boss back to the clock.
    void LeaveLife(int64_t life) { server.Obey("raid " + std::to_string(life)); }
    void SetTime(const std::string& time)
    {
        server.Obey("time " + time);
        user()->TimeData.InitNextDayTime();
        Load();
    }
    std::string Start()
    {
        ApiManager::Instance()->AddSekaiStartPostParam(
            {1, 0, 0, "0123456789abcdef"},
            Bind(ApiManager::Instance(), [this](const SekaiStartReceiveParam& answer) { logId = answer.BattleLogId; }));
        return Exec();
    }
    // Can be called twice after one Start(), as if the answer had been lost. The server counts
    // totalDamage; bossDamage is kept for the report.
    std::string Finish(int64_t damage)
    {
        return Ask<SekaiFinishPostParam>({.sekaiId = 1,
                                          .userUnit = {},
                                          .bossHp = 0,
                                          .bossDamage = 7,
                                          .remainTime = 0,
                                          .totalDamage = damage,
                                          .score = damage,
                                          .battleLogId = logId},
                                         &ApiManager::AddSekaiFinishPostParam);
    }
    std::string Fight(int64_t damage)
    {
        std::string refusal = Start();
        return refusal.empty() ? Finish(damage) : refusal;
    }
    int Presents()
    {
        Load();
        return user()->PresentInfo->PresentCount;
    }

    int rank = 0, logId = 0;
};

TEST_F(RaidsOfServer, OpenABoxForEverybodyOnce)
{
    // The others have done 500 less than the first box needs. A fight of 499 leaves it 1 short,
    // and the next one of 1 opens it.
    LeaveLife(FULL_LIFE - FIRST_BOX + 500);
    EXPECT_EQ("", Look());
    EXPECT_EQ(FULL_LIFE - FIRST_BOX + 500, Raid().CurrentBossHp);
    int presents = Presents(), tries = Raid().RemainingCount;
    EXPECT_EQ("", Fight(499));
    EXPECT_EQ(presents, Presents());
    EXPECT_EQ("", Fight(1));
    EXPECT_EQ(presents + 3, Presents()) << "what lies in the box";
    EXPECT_EQ("", Finish(1)) << "a lost answer is told again";
    EXPECT_EQ("", Look());
    EXPECT_EQ(presents + 3, Presents());
    // Two tries and not three: the repeated Finish() was answered without counting again.
    EXPECT_EQ(tries - 2, Raid().RemainingCount);
    EXPECT_EQ(FULL_LIFE - FIRST_BOX, Raid().CurrentBossHp);
}

TEST_F(RaidsOfServer, GiveNewTriesEachMorning)
{
    EXPECT_EQ("", Look());
    // The tries are used up one by one, so the refusal after the loop comes from having none.
    for (int tries = Raid().RemainingCount; tries > 0; tries--)
        EXPECT_EQ("", Fight(10));
    EXPECT_NE("", Fight(10));
    SetTime("2018/04/03 05:00:00");
    EXPECT_EQ("", Look());
    EXPECT_EQ(3, Raid().RemainingCount);
    // This leaves 2 of 3. By the 9th the new ones would make far more than 6, so the limit shows.
    EXPECT_EQ("", Fight(10));
    SetTime("2018/04/09 05:00:00");
    EXPECT_EQ("", Look());
    EXPECT_EQ(6, Raid().RemainingCount) << "more can't be kept";
}

TEST_F(RaidsOfServer, GoOnForTheRanksWhenTheBossHasFallen)
{
    // Of the 5000 just 300 are counted, as the boss had no more. The second fight meets a fallen
    // boss and is counted whole, which lifts the player to the first rank.
    LeaveLife(300);
    EXPECT_EQ("", Fight(5000)) << "it had less left than that";
    EXPECT_EQ("", Look());
    EXPECT_EQ(0, Raid().CurrentBossHp);
    int before = rank;
    EXPECT_EQ("", Fight(9'000'000'000));
    EXPECT_EQ("", Look());
    EXPECT_EQ(1, rank);
    EXPECT_NE(before, rank);

    // Begun in time, but finished after the end and the time of grace. The raid itself is still
    // shown with its results, so Look() works while a new fight is refused.
    EXPECT_EQ("", Start());
    SetTime("2018/05/01 01:00:00");
    int presents = Presents();   // after the day's login bonus
    EXPECT_NE("", Finish(10)) << "too late";
    EXPECT_NE("", Start());
    EXPECT_EQ("", Look());
    EXPECT_EQ(presents + 2, Presents()) << "for the first rank";
    EXPECT_EQ("", Look());
    EXPECT_EQ(presents + 2, Presents());
    SetTime("2018/05/01 05:00:00");
    // Otherwise the setting of 300 would hold for the new raid too. The old fights don't count
    // against it, since they carry another start.
    LeaveLife(-1);
    EXPECT_EQ("", Look());
    EXPECT_EQ(FULL_LIFE, Raid().CurrentBossHp) << "the next one begins";
    EXPECT_EQ(3, Raid().RemainingCount);
}

TEST_F(RaidsOfServer, SinkByTheClock)
{
    // One more than the full life, so that the first comparison holds even for an untouched boss.
    int64_t last = FULL_LIFE + 1;
    for (const char* day : {"2018/04/02 15:00:00", "2018/04/10 15:00:00", "2018/04/20 15:00:00"}) {
        SetTime(day);
        EXPECT_EQ("", Look());
        EXPECT_LT(Raid().CurrentBossHp, last);
        EXPECT_GT(Raid().CurrentBossHp, 0);
        last = Raid().CurrentBossHp;
    }
    // More than four fifths of the raid are over, so the clock alone has brought the boss down,
    // before the raid ends.
    SetTime("2018/04/26 15:00:00");
    EXPECT_EQ("", Look());
    EXPECT_EQ(0, Raid().CurrentBossHp);
}

TEST(WorldRaidScreen, LeadsHomeWhenItsStageIsMissing)
{
    TestGameServer server;
    // Without sekai_boss_mode no life of the boss has a stage. The screen has to lead back home
    // and come to rest there.
    PlayingGame game("DELETE FROM sekai_boss_mode;");
    game.LogIn();
    game.Go(eViewId::EVENT_ROBO_LLAMA);
    EXPECT_TRUE(game.FramesUntil([] {
        auto views = ViewManager::Instance();
        return views->CurrentViewId() == eViewId::HOME && !views->IsChanging();
    }));
    // There is no fixture here to do it.
    SekaiTempData::DeleteInstance();
}
