/*
 * Plays whole races without a screen and checks how they go and end, then tries the drawing of
 * line-ups and the messages for faulty data. In a line-up the index is the rail and the value is
 * the list of hurdles on it, while the ranks from PreCalcRanks are indexed by list. The first test
 * rests on this: it compares the ranks of every line-up with those worked out beforehand.
 */
#include "modes/race/TestRace.h"
#include "modes/race/rules/RaceOutcome.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <numeric>

// The player cheers for the runner of any rail, the server has drawn any place, and luck gives the others what is left.
TEST(RaceScenarios, BringEachListOfHurdlesToItsPlaceOnEveryRail)
{
    for (int scenario = 0; scenario < TestRace().Scenarios().contents.Count(); scenario++) {
        TestRace race(scenario);
        const List<int> ranks = RaceOutcome::PreCalcRanks(race.course);
        // Rank 0 stands for a runner who never arrives, which no scenario may have.
        EXPECT_FALSE(ranks.Contains(0)) << race.course.scenario->name;
        std::vector<int> order(static_cast<size_t>(race.Rails()));
        std::iota(order.begin(), order.end(), 0);
        // Starts from the sorted order, so found turns false once each permutation has been run:
        // 24 races for four rails.
        do {
            List<int> lineUp, expected;
            for (int list : order) {
                lineUp.Add(list);
                expected.Add(ranks[list]);
            }
            RaceFieldLogic shown(race.course);
            shown.SetupTrack(lineUp);
            shown.RunRunner();
            // At most 1800 steps, so that a race without an end cannot hang the test.
            for (int step = 0; step < 30 * 60 && !shown.IsEndRace(); step++)
                shown.Update();
            EXPECT_EQ(expected, shown.CalcRunnerRanks()) << race.course.scenario->name;
        } while (std::ranges::next_permutation(order).found);
    }
}

// Nobody knows the winner before the last stretch, and nobody is left behind out of sight.
TEST(RaceScenarios, StayOpenUntilTheEnd)
{
    constexpr float CLEARLY = 20, SIGHT = 544;
    for (int scenario = 0; scenario < TestRace().Scenarios().contents.Count(); scenario++) {
        TestRace race(scenario);
        RaceFieldLogic field(race.course);
        field.SetupTrack(race.InOrder());
        field.RunRunner();
        int leader = -1, changes = 0;
        float lastChange = 0;
        while (!field.CalcRunnerRanks().Contains(1)) {
            field.Update();
            List<float> places;
            for (const auto& runner : field.Runners())
                places.Add(runner->RunningDistance());
            int first = field.LifeCycle().TopRunner().RailNum();
            float ahead = places[first];
            places.Sort([](float a, float b) { return a > b; });
            EXPECT_LT(places[0] - places.Last(), SIGHT) << race.course.scenario->name;
            // A lead of 20 or less does not count, or two runners side by side would swap it again
            // and again. After the sort places[1] is the second.
            if (first != leader && ahead - places[1] > CLEARLY) {
                // The first leader replaces -1 and is no change.
                changes += leader >= 0;
                leader = first;
                lastChange = ahead;
            }
        }
        EXPECT_GE(changes, 2) << race.course.scenario->name;
        EXPECT_GT(lastChange, race.track.railLength * 0.8f) << race.course.scenario->name;
    }
}

TEST(RaceOutcome, GivesTheOthersTheOtherPlacesByLuck)
{
    Random random(5);
    // Rank 4 belongs to list 2 here, so that list must lie on the chosen rail 2.
    List<int> lineUp = RaceOutcome::LineUp({3, 1, 4, 2}, 2, 4, random);
    EXPECT_EQ(2, lineUp[2]);
    for (int list = 0; list < 4; list++)
        EXPECT_TRUE(lineUp.Contains(list));
    // Nobody has rank 5, and rank 0 cannot be asked for even where it is among the ranks: both
    // give an empty line-up.
    EXPECT_TRUE(RaceOutcome::LineUp({3, 1, 4, 2}, 0, 5, random).IsEmpty());
    EXPECT_TRUE(RaceOutcome::LineUp({1, 0}, 0, 0, random).IsEmpty());
}

TEST(RaceOutcome, KnowsARaceThatNeverEnds)
{
    ShortRace race(2);
    // Throws the runner so far back that he does not reach the goal.
    race.Add(1, 500, {.kind = eHurdleKind::WarpGate, .warpRailPointX = -1e9f});
    EXPECT_EQ((List<int>{1, 0}), RaceOutcome::PreCalcRanks(race.course));
}

TEST(RaceScenarioData, SaysWhatIsWrongInIt)
{
    auto problemOf = [](const std::string& rail, const std::string& events = "") {
        try {
            RaceScenarioData::Read(R"({"hurdles": [{"name": "stone"}], "contents": [{"rails": [")" + rail +
                                   R"("], "events": [)" + events + "]}]}");
        } catch (const std::runtime_error& error) {
            return std::string(error.what());
        }
        return std::string();
    };
    EXPECT_EQ("", problemOf("500 stone,  900.5 stone "));
    EXPECT_EQ("", problemOf(""));
    EXPECT_EQ("the race has no hurdle called 'stones'", problemOf("500 stones"));
    EXPECT_EQ("'stone 500' of a race should be like '700 stone'", problemOf("stone 500"));
    // One rail allows runner 0 alone; the name is empty because the JSON gives none.
    EXPECT_EQ("the race '' has no rail 3", problemOf("", R"({"targetRunner": 3})"));
}
