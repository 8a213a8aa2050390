// How fast a battle is fought when nobody watches, and when somebody does.
#include "TestDrawnGame.h"
#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/base/Format.h"
#include "engine/scene/Assets.h"
#include "modes/battle/BattleFile.h"
#include "modes/battle/PlainBattle.h"
#include "modes/battle/ViewBattle.h"

#include <benchmark/benchmark.h>

// The tests compare all of them, but only in their own build.
static bool GoesAsRecorded()
{
    PlainBattle battle(ReadBattle(Assets::ReadFile("content/battles/boss.battle")));
    battle.Play(1);
    return battle.course == Assets::ReadFile("content/battles/boss.course");
}

static std::string FiveAgainst(const std::string& enemies)
{
    std::string text = "wave " + enemies + "\n";
    for (int unit : {100101, 100401, 100801, 101601, 100701})
        text += Format("unit {0} level=12\n", unit);
    return text;
}

// "speed" is in times of real time.
static void FightingFiveAgainstFive(benchmark::State& state)
{
    PlayingGame game;
    std::string text = FiveAgainst("2001003 2002003 2001003 2002003 2001003");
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

// That leave them able to fight, with an effect and an icon each
static void PutStatesOn(UnitCtrl& unit, int first)
{
    using enum eAbnormalState;
    static constexpr eAbnormalState STATES[] = {GUARD_BOTH, BURN, DARK, REGENERATION, SILENCE, HASTE, CURSE};
    constexpr float FOR_EVER = 1e6f;
    for (int i = 0; i < 4; i++)
        unit.SetAbnormalState(STATES[(first + i) % std::size(STATES)],
                              {.Source = &unit, .Duration = FOR_EVER, .MainValue = 1, .Action = nullptr});
}

// A frame of ten who fight with four states each, drawn. It has 33 ms and 120 draw calls.
static void BattleFrame(benchmark::State& state)
{
    DrawnGame game;
    BattleOpening opening = ReadBattle(FiveAgainst("2007008 2004007 2005007 2007008 2003005"));
    opening.stage->CurrentBattleBackgrounds = {11001};
    ViewBattle::Open(opening, nullptr);
    game.FramesUntil([] { return !ViewManager::Instance()->IsChanging(); }, 3600);
    Ref<BattleManager> battle = dynamic_cast<ViewBattle&>(*ViewManager::Instance()->CurrentView()).Battle();
    constexpr int MEETING = 150;   // steps until all stand where they fight
    game.FramesUntil([&] { return battle->FrameCount >= MEETING; });
    for (const List<Ref<UnitCtrl>>* side : {&battle->UnitList, &battle->EnemyList})
        for (int i = 0; i < side->Count(); i++)
            PutStatesOn(*(*side)[i], i);

    int calls = 0;
    for (auto _ : state) {
        for (const List<Ref<UnitCtrl>>* side : {&battle->UnitList, &battle->EnemyList})
            for (const Ref<UnitCtrl>& unit : *side)
                unit->Hp = unit->MaxHp;   // nobody falls
        game.world.Frames(1, 1 / 30.0f);
        calls = std::max(calls, Renderer::DrawCallCount());
    }
    state.counters["draw_calls"] = calls;
}
BENCHMARK(BattleFrame)->Unit(benchmark::kMillisecond)->Iterations(450);
