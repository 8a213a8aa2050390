#include "outgame/login_bonus/LoginBonusRequests.h"

#include "data/LoginBonusRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/login_bonus/MasterCharaFortuneReward.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"
#include "server/TestQuests.h"

// A player who has been here before comes on the days of the race.
struct RacesOfServer : QuestsOfServer {
    AnniversaryLoginBonusCharaSelectDataReceiveParam answer;

    explicit RacesOfServer(const List<std::string>& orders = {}) : QuestsOfServer(0, orders) {}

    void ComeAt(const std::string& time)
    {
        server.Obey("time " + time);
        user()->TimeData.InitNextDayTime();   // as at the title
        Load();
    }
    static Shared<AnniversaryLoginBonusInfo> Race()
    {
        return TempData::Instance()->LoginBonusTemp.AnniversaryLoginBonusInfo;
    }
    std::string Choose(int fortuneId, int unitId)
    {
        auto requests = ApiManager::Instance();
        requests->AddAnniversaryLoginBonusCharaSelectDataPostParam(
            {.fortuneId = fortuneId, .unitId = unitId},
            Bind(requests, [this](const AnniversaryLoginBonusCharaSelectDataReceiveParam& given) { answer = given; }));
        return Exec();
    }
    int Presents() const { return user()->PresentInfo->PresentCount; }
};

TEST_F(RacesOfServer, GiveOnePrizeAYear)
{
    EXPECT_FALSE(Race());
    EXPECT_THAT(Choose(1, 100101), HasSubstr("isn't waiting"));
    ComeAt("2019/02/15 12:59:50");
    EXPECT_FALSE(Race());
    ComeAt("2019/02/15 13:00:10");
    ASSERT_TRUE(Race());
    AnniversaryLoginBonusInfo race = *Race();
    EXPECT_EQ(4, race.UnitList.Count());

    // He closes the program and comes again: it's the same one, and he can only cheer for who runs in it.
    ComeAt("2019/02/17 14:00:00");
    ASSERT_TRUE(Race());
    EXPECT_EQ(race.Seed, Race()->Seed);
    EXPECT_EQ(race.Rank, Race()->Rank);
    EXPECT_EQ(race.UnitList, Race()->UnitList);
    int stranger = 100101;
    while (race.UnitList.Contains(stranger))
        stranger += 100;
    EXPECT_THAT(Choose(1, stranger), HasSubstr("isn't waiting"));
    EXPECT_THAT(Choose(2, race.UnitList[0]), HasSubstr("isn't waiting"));

    // Who asks again because the answer was lost gets the same one, and no second prize.
    int presents = Presents();
    for (int time = 0; time < 2; time++) {
        EXPECT_EQ("", Choose(1, race.UnitList[2]));
        EXPECT_EQ(MasterDataManager::Instance()->masterCharaFortuneReward->Get(race.Rank)->count[0],
                  answer.RewardList[0].Count);
    }
    EXPECT_THAT(Choose(1, race.UnitList[1]), HasSubstr("isn't waiting"));
    ComeAt("2019/02/17 15:00:00");
    EXPECT_EQ(presents + 1, Presents());
    ComeAt("2019/02/18 14:00:00");
    EXPECT_FALSE(Race());

    ComeAt("2020/02/20 14:00:00");
    EXPECT_TRUE(Race());
    ComeAt("2020/02/21 13:00:10");
    EXPECT_FALSE(Race());
}

struct NewcomersOnARaceDay : RacesOfServer {
    NewcomersOnARaceDay() : RacesOfServer({"time 2019/02/16 14:00:00"}) {}
};

TEST_F(NewcomersOnARaceDay, SeeItFromTheirSecondDayOn)
{
    EXPECT_FALSE(Race());
    ComeAt("2019/02/17 14:00:00");
    EXPECT_TRUE(Race());
}

// There may be no race to be seen, or the server may not let anybody run: the screen has no back key, and leads on all
// the same.
TEST_F(NewcomersOnARaceDay, AlwaysGetHome)
{
    ComeAt("2019/02/17 14:00:00");
    AnniversaryLoginBonusInfo good = *Race();
    struct Case {
        const char* what;
        int rank;
        List<int> units;
        bool hasPrize;
    };
    for (const Case& bad : {Case{"nobody runs", good.Rank, {}, false},
                            Case{"strangers", good.Rank, {999901, 999902, 999903, 999904}, false},
                            Case{"too few", good.Rank, {good.UnitList[0]}, true},
                            Case{"no such place, and the prize given", 9, good.UnitList, false}}) {
        ComeAt("2019/02/17 14:00:00");
        int presents = Presents();
        auto race = MakeShared<AnniversaryLoginBonusInfo>(good);
        race->Rank = bad.rank;
        race->UnitList = bad.units;
        TempData::Instance()->LoginBonusTemp.AnniversaryLoginBonusInfo = race;
        ViewManager::Instance()->ChangeView(eViewId::ANNIVERSARY_LOGIN_BONUS);
        EXPECT_TRUE(game.FramesUntil(
            [&] {
                std::exchange(close, nullptr)();
                return ViewManager::Instance()->CurrentViewId() == eViewId::HOME &&
                       !ViewManager::Instance()->IsChanging();
            },
            3600))
            << bad.what;
        ComeAt("2019/02/17 14:00:00");
        EXPECT_EQ(presents + bad.hasPrize, Presents()) << bad.what;
    }
}
