/*
 * Tests the time code from parsing up to the running countdown. The first tests need no clock and
 * compare tables of inputs and results, with weight on the limits: leap days, midnight, noon and
 * the ends of periods. Those on ServerClock move a test clock by hand, so that the seconds since
 * the last Set are exact, and the last one also runs frames to drive the routine.
 */
#include "core/time/DateTimeUtils.h"
#include "core/time/TimeData.h"
#include "engine/app/TestClock.h"
#include "engine/base/Format.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

using TimeUtil::TimeLeftParam;

TEST(DateTime, ReadsTheTimesOfTablesAndRefusesTheRest)
{
    struct Case { const char* text; int64_t expected; };
    for (auto [text, expected] : {Case{"1970/01/01 00:00:00", 0}, Case{"2018/02/15 12:34:56", 1518698096},
             Case{"2018-2-15 12:34", 1518698040}, Case{"2020/02/29", 1582934400}, Case{"", 0}})
        EXPECT_EQ(expected, TimeUtil::ToUnixTime(text)) << text;
    // In order: no leap year, no such month, no day, an hour without minutes, a colon with nothing
    // behind it, hour 24, something behind the seconds, no number, and a sign.
    for (const char* text : {"2018/02/29", "2018/13/01", "2018/02", "2018/02/01 12", "2018/02/01 12:", "2018/02/01 24:00",
             "2018/02/01 12:00:00 x", "tomorrow", "-5/02/01"})
        EXPECT_THROW(DateTime::Parse(text), FormatError) << text;
}

TEST(DateTime, IsWrittenAsPlayersReadIt)
{
    // Month, day, minute and second have one digit, so that missing or unwanted zeros show.
    DateTime time(2019, 3, 4, 15, 7, 9);
    EXPECT_EQ("Mar 4, 2019, 3:07 p.m. (UTC)", DateTimeUtils::ToStringFormatDateTime(time, true));
    EXPECT_EQ("Mar 4, 3:07 p.m.", DateTimeUtils::ToStringFormatDateTimeWithoutYears(time, false));
    EXPECT_EQ("Mar 4, 2019", DateTimeUtils::ToStringFormatDate(time, false));
    EXPECT_EQ("12:30 a.m.", DateTimeUtils::ToStringFormatTime(DateTime(2019, 3, 4, 0, 30), false));
    EXPECT_EQ("2019/03/04 15:07:09", time.ToString("yyyy/MM/dd HH:mm:ss"));
    // One second before 1970 must fall on the day before, not on day 0.
    EXPECT_EQ("1969/12/31 23:59:59", DateTime(-1).ToString("yyyy/MM/dd HH:mm:ss"));
    EXPECT_EQ("May 1 (UTC)", DateTimeUtils::AddUtcString(" May 1 ", true));
    EXPECT_EQ("5 p.m.", DateTimeUtils::AddAmOrPm(17, " 5 ", false));
    EXPECT_EQ("Feb", DateTimeUtils::ToShortMonthName("2"));
    EXPECT_EQ("soon", DateTimeUtils::ToShortMonthName("soon"));
}

TEST(DateTimeUtils, ReadsHoursOnTheTwelveHourClock)
{
    struct Case { const char* hours; int expected; const char* amOrPm; };
    for (auto [hours, expected, amOrPm] : {Case{"0", 12, "a.m."}, Case{"12", 12, "p.m."}, Case{"13", 1, "p.m."},
             Case{"24", 12, "p.m."}, Case{"25", -1, ""}, Case{"x", -1, ""}}) {
        // Left uninitialized on purpose of the check: TryParse12HourClock has to write it on
        // failure as well.
        int result;
        std::string part;
        EXPECT_EQ(expected >= 0, DateTimeUtils::TryParse12HourClock(hours, result, part));
        EXPECT_EQ(expected, result);
        EXPECT_EQ(amOrPm, part);
    }
}

TEST(Periods, IncludeBothEndsAndMayBeOpen)
{
    // This is 2018/04/02 13:00:00, so the first check meets the end exactly and the second is one
    // second short of the start.
    constexpr int64_t NOW = 1522674000;
    struct Case { int64_t now, start, end; bool isWithin; };
    for (auto [now, start, end, isWithin] : {Case{100, 0, 0, true}, Case{100, 100, 100, true}, Case{100, 101, 0, false},
             Case{100, 0, 100, true}, Case{100, 50, 99, false}})
        EXPECT_EQ(isWithin, TimeUtil::IsWithinTheTimeLimit(now, start, end)) << start << " to " << end;
    EXPECT_TRUE(TimeUtil::IsWithinTheTimeLimit(NOW, "", "2018/04/02 13:00:00"));
    EXPECT_FALSE(TimeUtil::IsWithinTheTimeLimit(NOW, "2018/04/02 13:00:01", ""));
}

TEST(TimeLeft, CountsDownAndTellsRecoveries)
{
    // 90061 is 86400 + 3600 + 60 + 1, one of each unit. 600 is exactly two spans of 300, so
    // nothing is left over and count is 3. The last row exceeds 32 bits in seconds, while its days
    // still fit an int.
    struct Case { int64_t seconds, consumingTime; int day, hour, minute, second, count; bool isEnd, isCharge; };
    for (auto [seconds, consumingTime, day, hour, minute, second, count, isEnd, isCharge] : {
             Case{7260,  0,   0, 2, 1, 0,   0, false, false},
             Case{90061, 0,   1, 1, 1, 1,   0, false, false},
             Case{600,   300, 0, 0, 0, 0,   3, false, false},
             Case{599,   300, 0, 0, 4, 59,  2, false, true},
             Case{0,     300, 0, 0, 0, 0,   0, true,  true},
             Case{-5,    0,   0, 0, 0, 0,   0, true,  true},
             Case{250'000'000'000, 0, 2893518, 12, 26, 40, 0, false, false}}) {   // tables write "never" so
        TimeLeftParam left(seconds, consumingTime);
        EXPECT_EQ(std::tuple(day, hour, minute, second, count, isEnd, isCharge),
                  std::tuple(left.day, left.hour, left.minute, left.second, left.count, left.isEnd, left.isCharge))
            << seconds;
    }
}

// GoogleTest builds a new fixture for each test, so no server time carries over from one to the
// next.
struct ServerClock : testing::Test {
    TestClock clock;
    TimeData time;
};

TEST_F(ServerClock, ChangesTheDayAtThirteenHundred)
{
    struct Case { DateTime first, change; };
    for (auto [first, change] : {Case{{2019, 3, 4, 12, 59, 59}, {2019, 3, 4, 13}}, Case{{2019, 3, 4, 13}, {2019, 3, 5, 13}}}) {
        // Both rows use the same TimeData; without this the second would keep the change fixed by
        // the first.
        time.InitNextDayTime();
        EXPECT_FALSE(time.IsNextDayCheck(true));
        time.Set(first.unixTime);
        EXPECT_EQ(change, time.GetNextDayTime());

        // The time is now exactly that of the change, which doesn't count yet; one second more
        // does.
        time.Set(change.unixTime);   // a later response does not move it
        EXPECT_FALSE(time.IsNextDayCheck(true));
        Clock::Advance(1);
        EXPECT_TRUE(time.IsNextDayCheck(true));
        EXPECT_FALSE(time.IsNextDayCheck(false));
    }
}

TEST_F(ServerClock, GoesOnWithTheDeviceAndEndsTheSessionAfterThreeHours)
{
    time.Set(1000);
    // 1000 + 10800 is the last second of the session, and it still belongs to it.
    Clock::Advance(10800);
    EXPECT_EQ(DateTime(11800), time.GetNowTime());
    EXPECT_TRUE(time.IsOnGoingServerSession());
    Clock::Advance(1);
    EXPECT_FALSE(time.IsOnGoingServerSession());
}

TEST_F(ServerClock, CountdownTellsEachChangeOnceUntilTheEnd)
{
    TestWorld world;
    Ref<SceneObject> host = SceneObject::Create("Host");
    std::vector<int64_t> told;
    // At the end the total would be 0, so -1 marks that isEnd was set.
    auto tell = [&](TimeLeftParam left) { told.push_back(left.isEnd ? -1 : left.TotalSecond()); };
    time.Set(1000);
    time.StartTimeLeft(host->AddComponent<Component>(), 1002, Bind(&time, tell));
    // Twelve quarters make three seconds, one more than the countdown needs. The clock moves
    // before the frame, so the routine sees the new time, and four frames share each second
    // without a repeated call.
    for (int frame = 0; frame < 12; frame++) {
        Clock::Advance(0.25);
        world.Frame(0.25f);
    }
    EXPECT_EQ((std::vector<int64_t>{2, 1, -1}), told);

    // The end has passed by now: the callback comes at once, without a frame, and just once.
    time.StartTimeLeft(host->GetComponent<Component>(), 1002, Bind(&time, tell));
    EXPECT_EQ((std::vector<int64_t>{2, 1, -1, -1}), told);
}
