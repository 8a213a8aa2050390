/*
 * Checks the rules of a round without a screen or tables. SimpleRules and FruitRules give small
 * numbers that can be worked out by hand, and the tests set iconPos, canTap or comboCount directly
 * where playing up to that state would only take time. Advance and Tap then do the work, and the
 * public counters show the result.
 */
#include "modes/pct/PctPlay.h"

#include "engine/base/Format.h"

#include <gmock/gmock.h>

using enum eJudgment;

// A pass of the track takes a second. Zones of 40, 100 and 160; fruit lies 62.5 from the ends of a track with four
// places.
static PctRules SimpleRules()
{
    PctRules rules;
    rules.timeLimit = 60;
    rules.feverTime = 5;
    rules.tapInvalidTime = 0.4f;
    rules.feverGaugeMax = 30;
    rules.initialSpeed = 720;
    // Only the second and the fourth hit in a row change the speed.
    rules.comboSpeedTable = {{2, 900}, {4, 1080}};
    for (int i = 0; i < 3; i++) {
        rules.judgmentRange[i] = std::to_array<float>({40, 100, 160})[i];
        rules.addPoint[i] = std::to_array({21, 10, 5})[i];
        // Three perfect hits fill the gauge of 30.
        rules.addGauge[i] = std::to_array({10, 5, 0})[i];
    }
    rules.fruitsWidthHalf = 30;
    rules.comboMagnification = {{0, 1, 1000}, {2, 3, 1500}, {4, 9999, 2000}};
    return rules;
}

// The heart stands at the given place with the clock at 0, on its way right and ready for a hit.
static PctPlay PlayAt(float place, const PctRules& rules = SimpleRules())
{
    PctPlay play(rules, 1);
    play.iconPos = place;
    return play;
}

TEST(PctPlay, JudgesByTheDistanceFromTheMiddle)
{
    struct Case {
        float distance;
        eJudgment expected;
    };
    // The limits themselves, 20, 50 and 80, already belong to the next judgement, on both sides of
    // the middle.
    for (auto [distance, expected] :
         {Case{0, PERFECT}, Case{19.9f, PERFECT}, Case{20, GOOD}, Case{49.9f, GOOD}, Case{50, NICE}, Case{79.9f, NICE},
          Case{80, MISS}, Case{360, MISS}})
        for (float place : {distance, -distance})
            for (eGameType track : {eGameType::HORIZONTAL, eGameType::CIRCLE}) {
                PctRules rules = SimpleRules();
                rules.gameType = track;
                EXPECT_EQ(expected, PlayAt(place, rules).Tap().judgment) << place;
            }
}

TEST(PctPlay, CountsOneHitUntilTheHeartTurns)
{
    PctPlay play = PlayAt(0);
    EXPECT_TRUE(play.Tap().isTaken);
    EXPECT_FALSE(play.Tap().isTaken) << "a second finger, or one that trembles";
    // A quarter of a second is 180, well outside the zones.
    play.Advance(0.25f);
    EXPECT_TRUE(play.Tap().isTaken) << "who misses has always tapped";
    EXPECT_EQ(0, play.comboCount);
    // From 180 the heart would reach 540; it turns at 360 and comes back to 180.
    play.Advance(0.5f);
    EXPECT_FLOAT_EQ(180, play.iconPos);
    EXPECT_EQ(-1, play.moveDirection);
    // Back in the middle after the turn, and the miss has reset the combo, so this hit pays a
    // plain 21 again.
    play.Advance(0.25f);
    EXPECT_TRUE(play.Tap().isTaken);
    EXPECT_EQ(42, play.point);
}

TEST(PctPlay, PaysMoreAndRunsFasterWithEachStepOfACombo)
{
    struct Case {
        int points;
        float speed;
    };
    PctRules rules = SimpleRules();
    rules.feverGaugeMax = 0;   // none come
    PctPlay play(rules, 1);
    // The points are running totals. The hits pay 21, then twice 31.5 rounded up to 32, then 42 at
    // the doubled rate.
    for (auto [points, speed] : {Case{21, 720}, Case{21 + 32, 900}, Case{21 + 64, 900}, Case{85 + 42, 1080}}) {
        play.iconPos = 0;
        // The heart doesn't move in this test, so no turn would allow the next hit.
        play.canTap = true;
        play.Tap();
        EXPECT_EQ(points, play.point) << "halves count for the player";
        EXPECT_FLOAT_EQ(speed, play.moveSpeed);
    }
    // Outside the widest zone, which ends at 80: the miss takes back speed and rate but not the
    // longest combo.
    play.iconPos = 200;
    play.Tap();
    EXPECT_FLOAT_EQ(720, play.moveSpeed);
    EXPECT_EQ(1000, play.comboMagnification);
    EXPECT_EQ(4, play.maxComboCount);

    rules.addPoint[0] = 100;
    PctPlay exact = PlayAt(0, rules);
    // The tap makes it two, which is where the rate of 1500 begins.
    exact.comboCount = 1;
    exact.Tap();
    EXPECT_EQ(150, exact.point) << "one and a half, exactly";
}

TEST(PctPlay, LetsEveryTapCountDuringAFever)
{
    PctPlay play(SimpleRules(), 1);
    // The gauge goes 10, 20, 30, and only the third hit begins the fever.
    for (int hit = 1; hit <= 3; hit++) {
        play.iconPos = 0;
        play.canTap = true;
        EXPECT_EQ(hit == 3, play.Tap().isFeverStart);
    }
    float clock = play.elapsedTime;
    for (int i = 0; i < 10; i++)
        EXPECT_EQ(PERFECT, play.Tap().judgment);
    EXPECT_EQ(PctPlay::eStep::RUNNING, play.Advance(2));
    // Three of five seconds are left, so 0.6 of 30.
    EXPECT_EQ(18, play.feverGaugeValue);
    EXPECT_EQ(PctPlay::eStep::FEVER_END, play.Advance(3));
    EXPECT_EQ(clock, play.elapsedTime) << "it costs no time";
    EXPECT_EQ(10, play.feverBarrageCount);
    EXPECT_EQ(1, play.feverCount);
    // Three hits before the fever and ten in it.
    EXPECT_EQ(13, play.gradeInfoList[0].gradeCount);

    EXPECT_EQ(0, play.iconPos);
    EXPECT_FALSE(play.Tap().isTaken) << "who still taps as fast as he can";
    // Just past the 0.4 seconds. The heart has left the zones by then, but a miss is taken too.
    play.Advance(0.41f);
    EXPECT_TRUE(play.Tap().isTaken);
}

// Fruit may come when 20 of the 60 seconds are left, so from 40 on, and again 1.5 seconds after
// the last was caught. With a single row the draw has no choice, whatever the seed.
static PctRules FruitRules(const std::string& pattern, int places, int count, int oddsOfSpecial = 0)
{
    PctRules rules = SimpleRules();
    Master::PctSystemFruits row;
    row.id = 1;
    row.last_time = 20;
    row.appearance = count;
    row.bar_split = places;
    row.appearance_chara_odds = oddsOfSpecial;
    row.appearance_pattern = pattern;
    row.wait_time = 1500;
    rules.fruits = {row};
    return rules;
}

TEST(PctPlay, PlacesFruitBesideTheZones)
{
    struct Case {
        const char* pattern;
        int places, count;
        std::vector<float> expected;   // empty: any
        int number;
    };
    // Covers patterns that fit, one with more places than fruit allowed, which fills from the
    // left, and ones of the wrong length, which fall back to chance. With two places and nine
    // fruit both places are filled, at -235 and 235. No places or no fruit give none, and what
    // isn't a number counts as empty.
    for (const Case& each : {Case{"1-0-0-1", 4, 2, {-297.5f, 297.5f}, 2}, Case{"0-1-1-0", 4, 2, {-172.5f, 172.5f}, 2},
                             Case{"1-1-1-1", 4, 2, {-297.5f, -172.5f}, 2}, Case{"", 4, 2, {}, 2},
                             Case{"1-0", 4, 3, {}, 3}, Case{"", 2, 9, {-235, 235}, 2}, Case{"1-0-0-1", 0, 2, {}, 0},
                             Case{"", 4, 0, {}, 0}, Case{"x-?-1-", 4, 1, {172.5f}, 1}}) {
        PctPlay play(FruitRules(each.pattern, each.places, each.count), 7);
        play.Advance(39);
        EXPECT_TRUE(play.remainingFruits.IsEmpty()) << "too early";
        // At 40.1 seconds the remaining time has dropped below 20.
        play.Advance(1.1f);
        ASSERT_EQ(each.number, play.remainingFruits.Count()) << each.pattern;
        for (int i = 0; i < each.number; i++) {
            // Half of the widest zone and half a fruit: the two may touch but not overlap.
            EXPECT_GE(std::abs(play.remainingFruits[i].position), 80 + 30);
            if (!each.expected.empty())
                EXPECT_FLOAT_EQ(each.expected[i], play.remainingFruits[i].position) << each.pattern;
        }
    }
}

TEST(PctPlay, KeepsTheComboOfWhoCatchesFruit)
{
    for (eGameType track : {eGameType::HORIZONTAL, eGameType::CIRCLE})
        for (int oddsOfSpecial : {0, 100}) {
            PctRules rules = FruitRules("0-0-0-1", 4, 1, oddsOfSpecial);
            rules.gameType = track;
            PctPlay play(rules, 7);
            play.Advance(40.5f);
            play.comboCount = 2;
            // The fruit lies at 297.5 in both cases. On the ring the heart is there when iconPos
            // is -297.5 on the way back, since Progress turns the sign.
            play.iconPos = track == eGameType::CIRCLE ? -297.5f : 297.5f;
            play.moveDirection = -1;   // around the ring, the way goes on in the same sense
            PctTap tap = play.Tap();
            EXPECT_TRUE(tap.isCaught);
            EXPECT_FALSE(play.Tap().isTaken) << "a second finger";
            EXPECT_EQ(3, play.comboCount);
            EXPECT_EQ(0, play.point);
            EXPECT_EQ(0, play.gradeInfoList[3].gradeCount);
            EXPECT_EQ(oddsOfSpecial == 100, play.specialItemCount == 1);
            EXPECT_EQ(oddsOfSpecial == 0, play.fruitsCount == 1);
            // Caught at 40.5, so the next may come at 42: 41.5 is too early, 42.1 is not.
            play.Advance(1);
            EXPECT_TRUE(play.remainingFruits.IsEmpty()) << "the next ones take their time";
            play.Advance(0.6f);
            ASSERT_EQ(1, play.remainingFruits.Count());
            EXPECT_NE(PctPlay::SPECIAL, play.remainingFruits[0].kind) << "one a round";
        }
}

TEST(PctPlay, RaisesTheCakeByOneLevelATap)
{
    PctRules rules = SimpleRules();
    for (int level = 1; level <= 3; level++) {
        Master::PctGamingMotion row;
        row.motion_id = level;
        // Entry 0 is never used, as levels begin at 1. Level 1 asks for one perfect hit, level 2
        // for 20 points, and level 3 for more than this test reaches.
        row.perfect_count = std::to_array({0, 1, 99, 99})[level];
        row.good_count = row.nice_count = 99;
        row.point = std::to_array({0, 9999, 20, 9999})[level];
        rules.levels.Add(row);
    }
    PctPlay play(rules, 1);
    // The first hit already brings 21 points, enough for level 2 as well, yet the cake rises only
    // once. The second hit takes it to 3, where it stays.
    for (int expected : {2, 3, 3}) {
        play.iconPos = 0;
        play.canTap = true;
        EXPECT_EQ(expected != play.cakeLevel, play.Tap().isLevelUp);
        EXPECT_EQ(expected, play.cakeLevel);
    }
}

TEST(PctPlay, EndsWhateverHappens)
{
    PctPlay play(SimpleRules(), 1);
    // 3.7 seconds are a way of 2664, which is 1224 after a round trip is taken off; from -360 that
    // ends at -144. Twenty seconds are ten whole round trips and change nothing.
    for (float frame : {0.0f, 3.7f, 20.0f}) {   // the machine was busy
        play.Advance(frame);
        EXPECT_LE(std::abs(play.iconPos), PctTrack::END) << frame;
    }
    // Far beyond the limit, but the clock is held at 60, so exactly 0 remains.
    EXPECT_EQ(PctPlay::eStep::TIME_UP, play.Advance(1000));
    EXPECT_EQ(0, play.RemainingTime());

    // Zones without width hold nothing, not even the middle, and a limit of 0 ends the round at
    // the first Advance.
    PctPlay empty({}, 1);   // tables of zeros
    EXPECT_EQ(MISS, empty.Tap().judgment);
    EXPECT_EQ(PctPlay::eStep::TIME_UP, empty.Advance(0.1f));
}
