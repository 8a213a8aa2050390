// How fast a battle is fought when nobody watches.
#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "engine/base/Format.h"
#include "engine/scene/Assets.h"
#include "modes/battle/BattleFile.h"
#include "modes/battle/PlainBattle.h"

#include <benchmark/benchmark.h>

// The tests compare all of them, but only in their own build.
static bool GoesAsRecorded()
{
    PlainBattle battle(ReadBattle(Assets::ReadFile("content/battles/boss.battle")));
    battle.Play(1);
    return battle.course == Assets::ReadFile("content/battles/boss.course");
}

// Five against five; "speed" is in times of real time.
static void FightingFiveAgainstFive(benchmark::State& state)
{
    PlayingGame game;
    std::string text = "wave 2001003 2002003 2001003 2002003 2001003\n";
    for (int unit : {100101, 100401, 100801, 101601, 100701})
        text += Format("unit {0} level=12\n", unit);
    if (!GoesAsRecorded())
        state.SkipWithError("the recorded battle goes otherwise in this build");

    double seconds = 0;
    for (auto _ : state) {
        PlainBattle battle(ReadBattle(text));
        battle.Play(1);
        seconds += battle.Battle().FrameCount % BattleDefine::CHANGE_WAVE_FRAME_NUM / 60.0;
    }
    state.counters["speed"] = benchmark::Counter(seconds, benchmark::Counter::kIsRate);
}
BENCHMARK(FightingFiveAgainstFive)->Unit(benchmark::kMillisecond);
