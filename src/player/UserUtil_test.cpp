/*
 * Checks the helpers that put times, currencies and locked features into words and numbers for the
 * player. The fixture loads the constant texts and a small release table, then builds a player
 * whose server time stands at NOW. The tests call the helpers directly, and what they expect
 * follows from that time, that player and those table rows.
 */
#include "player/UserUtil.h"

#include "core/save/TestSave.h"
#include "core/text/ConstText.h"
#include "data/eCurrencyId.h"
#include "data/eSystemId.h"
#include "data/master/TestMaster.h"
#include "engine/app/TestClock.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

using namespace UserUtil;

struct PlayersRules : testing::Test, TestSave {
    PlayersRules()
    {
        ConstTextData::CreateInstanceAndLoadInitialize();
        TestMaster(R"(
            content_release_data
            system_id | team_level | quest_id | dialog         | ...
            102       | 30         | 11001001 |
            103       | 1          | 0        |
            104       | 999        | 11001001 | nobody sees it
            105       | 1          | 11001001 | Clear 1-1!
        )");
        // The texts and the master rows are loaded before this, so the player is built on top of
        // them. That is why it is an optional filled in here and not a plain member, which would
        // exist before the constructor's body runs.
        player.emplace(1, 50);
        user = player->user.Get();
        user->TimeData.Set(NOW);
    }
    ~PlayersRules() override { ConstTextData::DeleteInstance(); }

    static constexpr int64_t NOW = 1522674000;
    TestClock clock;
    std::optional<TestPlayer> player;
    UserData* user = nullptr;
};

TEST_F(PlayersRules, SayHowLongAgoAndHowLong)
{
    struct Case {
        int seconds;
        const char *ago, *login, *span;
    };
    // 3900 seconds are one hour and 300 seconds, hence "1h5m", while the two "ago" texts name just
    // the largest unit. With -5 the moment lies in the future, and it reads the same as 0.
    for (Case c :
         {Case{0, "Just now", "Within 1 hour", "0m"}, Case{60, "1 minute ago", "Within 1 hour", "1m"},
          Case{3599, "59 minutes ago", "Within 1 hour", "59m"}, Case{3900, "1 hour ago", "1 hour ago", "1h5m"},
          Case{7200, "2 hours ago", "2 hours ago", "2h"}, Case{86400, "1 day ago", "1 day ago", "1d"},
          Case{-5, "Just now", "Within 1 hour", "0m"}}) {
        EXPECT_EQ(c.ago, CalcTimeExpression(DateTime(NOW - c.seconds)));
        EXPECT_EQ(c.login, CalcTimeExpressionForLoginTime(DateTime(NOW - c.seconds)));
        EXPECT_EQ(c.span, CalcDiffTimeForDayHourMinuteLeastZero(NOW, NOW + c.seconds));
    }
    EXPECT_EQ("1 000", GetSeparatedViewerId(1000));
    // The boundary itself still counts as a player; the NPCs begin one above it.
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
    // An id that is no known currency gives -1, so it can be told from a currency of which the
    // player has 0.
    EXPECT_EQ(-1, Num(eCurrencyId(90001)));
}

TEST_F(PlayersRules, SayWhyAFeatureIsLocked)
{
    // The row with level 30 has no dialog, so the text is made from its level. Where a row has a
    // dialog of its own, as "Clear 1-1!", that is shown instead.
    EXPECT_EQ("Opens at player level 30.", GetUnreleaseContentsText(eSystemId::HARD_QUEST));
    EXPECT_EQ("Clear 1-1!", GetUnreleaseContentsText(eSystemId::COOP_QUEST));
    for (eSystemId systemId : {eSystemId::SPECIAL_QUEST, eSystemId::EXPEDITION_QUEST, eSystemId::TOWER})
        EXPECT_EQ("This isn't open yet.", GetUnreleaseContentsText(systemId));
}
