/*
 * Runs small races and checks the step counts, states and ranks that come out. A test changes
 * hurdles and speeds of a ShortRace before Begin; UpdatesUntil then steps on to a state and
 * answers how many updates that took. The last two tests need no race and check buff timers and
 * track positions by themselves.
 */
#include "modes/race/TestRace.h"

#include <gtest/gtest.h>

using State = eRaceRunnerState;

TEST(RaceRunners, MeetEachHurdleInTheirOwnWay)
{
    struct Case {
        eHurdleKind kind;
        State state;          // in which it puts him
        int updates;          // until then, at 5 a step from 0
        bool isMetAgain;      // by somebody who comes later
    };
    // The jump begins 4 updates sooner than the trap is met, since the near edge of a hurdle 40
    // wide lies 20 nearer and he does 5 a step.
    for (auto [kind, state, updates, isMetAgain] :
         {Case{eHurdleKind::Enemy, State::Attack, 73, false}, Case{eHurdleKind::Trap, State::Damage, 99, false},
          Case{eHurdleKind::JumpOverTrap, State::Jump, 95, false},
          Case{eHurdleKind::WarpGate, State::WarpGateEnter, 99, false}}) {
        ShortRace race;
        race.Add(0, 500, {.kind = kind, .width = 40, .maxHp = 1, .warpRailPointX = 100});
        race.Begin();
        EXPECT_EQ(updates, race.UpdatesUntil(state)) << NameOf(kind);
        race.UpdatesUntil(State::Run);
        race.UpdatesUntil(State::Goal);
        EXPECT_EQ(1, race.Runner().RaceRank()) << NameOf(kind);
        for (const auto& hurdle : race.race->HurdlesOf(0))
            EXPECT_EQ(isMetAgain, hurdle->IsCollision()) << NameOf(kind);
    }
}

TEST(RaceRunners, AreQuickerAfterABoardAndSlowerInMud)
{
    auto goalAfter = [](eHurdleKind kind, float speed) {
        ShortRace race;
        race.runner.limitMinMoveSpeed = 1;
        race.Add(0, 300, {.kind = kind, .width = 200, .addMoveSpeed = speed, .time = 40});
        race.Begin();
        return race.UpdatesUntil(State::Goal);
    };
    int plain = goalAfter(eHurdleKind::AccelBoard, 0);
    // 40 steps at 3 more are 120 units, for which he would need 24 steps at 5.
    EXPECT_EQ(plain - 24, goalAfter(eHurdleKind::AccelBoard, 3));
    // 200 units at 2 instead of 5 a step cost 60 steps more, and the 40 steps that the mud still
    // clings to him lose another 24, which makes 84.
    EXPECT_LT(plain + 80, goalAfter(eHurdleKind::SpeedTerritory, -3));
}

// Two lives are two fights, and between them it lets everybody pass.
TEST(RaceRunners, FightAnEnemyUntilItLiesDown)
{
    ShortRace race;
    race.Add(0, 500, {.kind = eHurdleKind::Enemy, .maxHp = 2});
    race.Begin();
    race.UpdatesUntil(State::Attack);
    race.UpdatesUntil(State::Run);
    EXPECT_EQ(1, race.UpdatesUntil(State::Attack));
    race.UpdatesUntil(State::Goal);
    EXPECT_EQ(0, race.race->HurdlesOf(0).Count());
}

TEST(RaceRunners, AreRankedByTheirRailsWhenTheyArriveTogether)
{
    ShortRace race(3);
    race.Begin();
    race.UpdatesUntil(State::Goal);
    EXPECT_TRUE(race.race->IsEndRace());
    EXPECT_EQ((List<int>{1, 2, 3}), race.race->CalcRunnerRanks());
}

TEST(RaceEvents, FollowTheirRunnerToWhateverRailHeRunsOn)
{
    ShortRace race(2);
    race.scenario.events.Add(
        {.targetRunner = 1, .targetRunningDistance = 500, .delay = 3, .accelRunner = 1, .maxMoveSpeed = 9});
    race.race = std::make_unique<RaceFieldLogic>(race.course);
    race.race->SetupTrack({1, 0});
    race.race->RunRunner();
    while (!race.race->IsEndRace())
        race.race->Update();
    // The event goes by the list, and list 1 lies on rail 0. Had it sped up rail 1, the ranks
    // would be {2, 1}.
    EXPECT_EQ((List<int>{1, 2}), race.race->CalcRunnerRanks());
}

// A second one of a kind only lengthens the first; a time of 0 still counts once.
TEST(RaceBuffs, RunOutStepByStep)
{
    List<RaceBuff<float>> timers;
    std::string course;
    auto add = [&](const char* code, int time, float value) {
        RaceFunc::AddBuffTimer<float>(timers, {code, time, value, [&course, code] { course += code; }});
    };
    auto step = [&] { course += " " + std::to_string(static_cast<int>(RaceFunc::CalculateBuff(timers, 10.0f))); };
    add("up", 3, 2);
    step();
    add("up", 4, 9);
    step();
    add("down", 0, -1);
    for (int i = 0; i < 4; i++)
        step();
    // The second "up" sets the time to 4 but keeps the value 2. Each action runs in the last step
    // that still counts its value, hence "down" before 11.
    EXPECT_EQ(" 12 12down 11 12up 12 10", course);
}

TEST(RaceTrack, LetsTheLastRailStandFirst)
{
    RaceTrackSpecData track;
    track.railInfos = {{0, 100}, {20, 0}, {40, -100}};
    track.firstRunnerSelectedX = -200;
    track.runnerStartXGap = 150;
    track.runnerStartOffsetY = 30;
    // Rail 2 stands at -200, and rail 0 two gaps of 150 further on, at 100.
    EXPECT_EQ((Vector2{100, 30}), track.SelectedPos(0));
    EXPECT_EQ((Vector2{-200, 30}), track.SelectedPos(2));
    EXPECT_EQ((Vector2{2220, 30}), track.AwardsPlacePos());
}
