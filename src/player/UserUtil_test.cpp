#include "player/UserUtil.h"

#include "TestGame.h"
#include "core/save/TestSave.h"
#include "core/text/ConstText.h"
#include "data/ClanRecords.h"
#include "data/eCurrencyId.h"
#include "data/eSystemId.h"
#include "data/master/TestMaster.h"
#include "player/Notification.h"
#include "rules/TestPlayer.h"
#include "ui/dialog/DialogManager.h"

#include <gtest/gtest.h>

using namespace UserUtil;

struct PlayersRules : testing::Test, TestSave {
    PlayersRules()
    {
        Clock::Simulate(true);
        ConstTextData::CreateInstanceAndLoadInitialize();
        TestMaster(R"(
            content_release_data
            system_id | team_level | quest_id | dialog         | ...
            102       | 30         | 11001001 |
            103       | 1          | 0        |
            104       | 999        | 11001001 | nobody sees it
            105       | 1          | 11001001 | Clear 1-1!

            equipment_data
            equipment_id | enable_donation | ...
            101          | 1
            102          | 0
        )");
        player.emplace(1, 50);
        user = player->user.Get();
        user->TimeData.Set(NOW);
    }
    ~PlayersRules() override
    {
        ConstTextData::DeleteInstance();
        Clock::Simulate(false);
    }

    static constexpr int64_t NOW = 1522674000;
    std::optional<TestPlayer> player;
    UserData* user = nullptr;
};

TEST_F(PlayersRules, TakeBothEndsOfAPeriodAndOpenOnes)
{
    struct Case {
        int now, start, end;
        bool isWithin;
    };
    for (Case c : {Case{100, 0, 0, true}, Case{100, 100, 100, true}, Case{100, 101, 0, false}, Case{100, 0, 100, true},
                   Case{100, 50, 99, false}})
        EXPECT_EQ(c.isWithin, IsWithinTheTimeLimit(c.now, c.start, c.end)) << c.start << " to " << c.end;
    EXPECT_TRUE(IsWithinTheTimeLimit(NOW, "", "2018/04/02 13:00:00"));
    EXPECT_FALSE(IsWithinTheTimeLimit(NOW, "2018/04/02 13:00:01", ""));
}

TEST_F(PlayersRules, SayHowLongAgoAndHowLong)
{
    struct Case {
        int seconds;
        const char *ago, *login, *span;
    };
    for (Case c :
         {Case{0, "0 minutes ago", "Within 1 hour", "0m"}, Case{3599, "59 minutes ago", "Within 1 hour", "59m"},
          Case{3600, "1 hours ago", "1 hours ago", "1h"}, Case{3900, "1 hours ago", "1 hours ago", "1h5m"},
          Case{86400, "1 days ago", "1 days ago", "1d"}, Case{-5, "0 minutes ago", "Within 1 hour", "0m"}}) {
        EXPECT_EQ(c.ago, CalcTimeExpression(DateTime(NOW - c.seconds)));
        EXPECT_EQ(c.login, CalcTimeExpressionForLoginTime(DateTime(NOW - c.seconds)));
        EXPECT_EQ(c.span, CalcDiffTimeForDayHourMinuteLeastZero(NOW, NOW + c.seconds));
    }
    EXPECT_EQ("1 000", GetSeparatedViewerId(1000));
    EXPECT_FALSE(IsNpcViewerId(999000000));
    EXPECT_TRUE(IsNpcViewerId(999000001));
}

TEST_F(PlayersRules, CountMoneyById)
{
    user->UpdateFreeJewel(0);
    player->HoldItems(90003, 7);
    EXPECT_EQ(50, Num(eCurrencyId::GoldIdFree));
    EXPECT_EQ(50, Num(eCurrencyId::GoldIdAll));
    EXPECT_EQ(0, Num(eCurrencyId::AllJewel));
    EXPECT_EQ(7, Num(eCurrencyId::ArenaCoin));
    EXPECT_EQ(-1, Num(eCurrencyId(90001)));
}

TEST_F(PlayersRules, SayWhyAFeatureIsLocked)
{
    EXPECT_EQ("Opens at player level 30.", GetUnreleaseContentsText(eSystemId::HARD_QUEST));
    EXPECT_EQ("Clear 1-1!", GetUnreleaseContentsText(eSystemId::COOP_QUEST));
    for (eSystemId systemId : {eSystemId::SPECIAL_QUEST, eSystemId::EXPEDITION_QUEST, eSystemId::TOWER})
        EXPECT_EQ("This isn't open yet.", GetUnreleaseContentsText(systemId));
}

TEST_F(PlayersRules, SayWhoMayAskHisClanForEquipment)
{
    EXPECT_EQ(eEquipRequestState::NOT_JOIN, GetRequestState(102));
    user->UserClan = MakeShared<UserClan>();
    EXPECT_EQ(eEquipRequestState::NOT_JOIN, GetRequestState(102));
    user->UserClan->ClanId = 1;
    EXPECT_EQ(eEquipRequestState::CAN_NOT_REQUEST, GetRequestState(102));
    EXPECT_EQ(eEquipRequestState::NEVER_HAD, GetRequestState(101));
    player->HoldEquipment(101, 0);
    user->InitSettingParameter->ClanSetting = MakeShared<ClanSetting>();
    user->InitSettingParameter->ClanSetting->EquipmentRequestInterval = 60;
    user->UserClan->LatestRequestTime = NOW - 60;
    EXPECT_EQ(eEquipRequestState::LIMIT_REQUEST, GetRequestState(101));
    user->UserClan->LatestRequestTime--;
    EXPECT_EQ(eEquipRequestState::OK, GetRequestState(101));
}

TEST(Maintenance, IsAnnouncedAnHourAndFiveMinutesBefore)
{
    BootedGame game;
    auto save = SaveDataManager::Instance();
    auto dialogs = DialogManager::Instance();
    UserData::DeleteInstance();
    auto user = UserData::CreateInstance();
    user->TimeData.Set(1000000);

    int calls = 0;
    Action<> goOn = Bind(dialogs, [&calls] { calls++; });
    auto isWarned = [&](int secondsLeft) {
        calls = 0;
        int64_t from = user->NowUnixTime() + secondsLeft;
        user->Maintenance = MakeShared<MaintenanceStatus>(MaintenanceStatus{from, from + 3600});
        OpenMaintenanceAnnounceDialog(goOn);
        bool isOpen = dialogs->IsOpen();
        EXPECT_NE(isOpen, calls == 1);
        game.world.Frames(60);
        dialogs->CloseAll();
        game.FramesUntil([&] { return !dialogs->IsOpen(); });
        return isOpen;
    };
    EXPECT_FALSE(isWarned(3600));   // none was announced by a load
    save->SetLatestMaintenanceUnixTime(1);
    EXPECT_FALSE(isWarned(3601));
    EXPECT_TRUE(isWarned(3600));
    EXPECT_FALSE(isWarned(3590));
    EXPECT_TRUE(isWarned(200));
    EXPECT_FALSE(isWarned(100));
    EXPECT_FALSE(isWarned(0));

    save->SetIsMaintenanceNotifyOneHour(false);
    save->SetIsMaintenanceNotifyFiveMinute(false);
    EXPECT_TRUE(isWarned(300));
    EXPECT_FALSE(isWarned(299));
}
