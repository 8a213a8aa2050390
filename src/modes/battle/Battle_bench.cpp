// How fast a battle is fought when nobody watches, and when somebody does.
#include "TestDrawnGame.h"
#include "battle/BattleManager.h"
#include "battle/TestBattle.h"
#include "battle/action/TestSkill.h"
#include "engine/base/Format.h"
#include "engine/scene/Assets.h"
#include "modes/battle/BattleFile.h"
#include "modes/battle/PlainBattle.h"
#include "modes/battle/ViewBattle.h"

#include <benchmark/benchmark.h>

// The tests compare all of them, but only in their own build.
static bool GoesAsRecorded()
{
    // Plays the recorded battle once in the present build and compares its whole course with the
    // stored one. If they differ, the figures would belong to another fight than the tested one.
    PlainBattle battle(ReadBattle(Assets::ReadFile("content/battles/boss.battle")));
    battle.Play(1);
    return battle.course == Assets::ReadFile("content/battles/boss.course");
}

static std::string FiveAgainst(const std::string& enemies)
{
    // The text has the form that ReadBattle takes: one line for the wave with its enemies, then a
    // line for each of the party's units.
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
    // Checked ahead of the timed loop, so this battle isn't counted in the speed.
    if (!GoesAsRecorded())
        state.SkipWithError("the recorded battle goes otherwise in this build");

    double seconds = 0;
    for (auto _ : state) {
        PlainBattle battle(ReadBattle(text));
        battle.Play(1);
        // % and / go from left to right, so the remainder is taken first and then turned into
        // seconds: a remainder of 1800 frames counts as 30 s.
        seconds += battle.Battle().FrameCount % BattleDefine::CHANGE_WAVE_FRAME_NUM / 60.0;
    }
    // kIsRate divides the sum by the measured time, so 30 s fought in 0.01 s give 3000.
    state.counters["speed"] = benchmark::Counter(seconds, benchmark::Counter::kIsRate);
}
BENCHMARK(FightingFiveAgainstFive)->Unit(benchmark::kMillisecond);

// States and fields are laid once before the loop and have to outlast all its iterations.
constexpr float FOR_EVER = 1e6f;

static void PutStatesOn(UnitCtrl& unit, const List<eAbnormalState>& states)
{
    for (eAbnormalState state : states)
        unit.SetAbnormalState(state, {.Source = &unit, .Duration = FOR_EVER, .MainValue = 1, .Action = nullptr});
}

static void LayFields(TestSkill& skill)
{
    using enum eActionType;
    // The braced list is built before the loop begins, so all three actions are added before the
    // first is carried out. Called for both sides, this makes the six fields.
    for (ActionParameter* action : {&skill.Add(ATTACK_FIELD, {3}, {1, 0, 0, 0, FOR_EVER, 0, 2000}),
                                    &skill.Add(HEAL_FIELD, {3}, {1, 0, 0, 0, FOR_EVER, 0, 2000}),
                                    &skill.Add(CHANGE_PARAMETER_FIELD, {10, 1}, {1, 0, FOR_EVER, 0, 2000})})
        ExecOnce(*action, skill.skill, skill.owner, skill.owner);
}

// A minute of ten who have all states with which one can fight, stand in six fields and never fall. The party lays fields,
// shoots, and calls a puppet besides.
static void FightingWithEverything(benchmark::State& state)
{
    using enum eAbnormalState;
    // 60 steps a second for 60 seconds, 3600 in all.
    constexpr int STEPS = 60 * 60;
    PlayingGame game;
    std::string text = "auto\nlimit 1000000\nwave 2007008 2004007 2005007 2007008 2003005\n";
    for (int unit : {101001, 101901, 100701, 101501, 100901})
        text += Format("unit {0} level=45 rarity=3 rank=5\n", unit);
    TestBattle battle(text);
    TestSkill ours(battle.Unit()), theirs(battle.Enemy());
    LayFields(ours);
    LayFields(theirs);
    BattleManager& manager = battle.Battle();
    for (const List<Ref<UnitCtrl>>* side : {&manager.UnitList, &manager.EnemyList})
        for (const Ref<UnitCtrl>& unit : *side) {
            // Together with the refill before each step, a unit would have to lose a billion HP
            // within one step to fall.
            unit->MaxHp = 1'000'000'000;
            PutStatesOn(*unit, {GUARD_BOTH, BURN, DARK, REGENERATION, HASTE, CURSE, POISON, VENOM, NO_EFFECT_SLIP_DAMAGE,
                                CONTINUOUS_ATTACK_NEARBY, ACCUMULATIVE_DAMAGE, NO_DEBUF, PHYSICS_DODGE});
        }

    // One battle goes on through all iterations, so setting it up costs no measured time, unlike
    // in FightingFiveAgainstFive.
    for (auto _ : state)
        for (int i = 0; i < STEPS; i++) {
            for (const List<Ref<UnitCtrl>>* side : {&manager.UnitList, &manager.EnemyList})
                for (const Ref<UnitCtrl>& unit : *side)
                    unit->Hp = unit->MaxHp;
            battle.Step();
        }
    // A battle that has ended has less to do in a step, so its speed would say nothing about the
    // full load.
    if (manager.GameState != eBattleGameState::PLAY)
        state.SkipWithError("somebody has fallen");
    // The value holds for one iteration, 3600 / 60 = 60 s, and the library multiplies it by their
    // number before it divides by the time.
    state.counters["speed"] = benchmark::Counter(STEPS / 60.0, benchmark::Counter::kIsIterationInvariantRate);
}
BENCHMARK(FightingWithEverything)->Unit(benchmark::kMillisecond);

// A frame of ten who fight with four states each, drawn. It has 33 ms and 120 draw calls.
static void BattleFrame(benchmark::State& state)
{
    DrawnGame game;
    BattleOpening opening = ReadBattle(FiveAgainst("2007008 2004007 2005007 2007008 2003005"));
    opening.stage->CurrentBattleBackgrounds = {11002};   // where most things move
    ViewBattle::Open(opening, nullptr);
    // The view has to be in place first: the cast below is to a reference and throws if the
    // current view is another one.
    game.FramesUntil([] { return !ViewManager::Instance()->IsChanging(); }, 3600);
    Ref<BattleManager> battle = dynamic_cast<ViewBattle&>(*ViewManager::Instance()->CurrentView()).Battle();
    constexpr int MEETING = 150;   // steps until all stand where they fight
    using enum eAbnormalState;
    // Each row begins one state later than the row before, so neighbours differ. Five units a side
    // take one row each.
    const List<eAbnormalState> STATES[] = {
        {GUARD_BOTH, BURN, DARK, REGENERATION}, {BURN, DARK, REGENERATION, SILENCE}, {DARK, REGENERATION, SILENCE, HASTE},
        {REGENERATION, SILENCE, HASTE, CURSE}, {SILENCE, HASTE, CURSE, GUARD_BOTH}};   // each with an effect and an icon
    game.FramesUntil([&] { return battle->FrameCount >= MEETING; });
    for (const List<Ref<UnitCtrl>>* side : {&battle->UnitList, &battle->EnemyList})
        for (int i = 0; i < side->Count(); i++)
            PutStatesOn(*(*side)[i], STATES[i % std::size(STATES)]);

    int calls = 0;
    for (auto _ : state) {
        for (const List<Ref<UnitCtrl>>* side : {&battle->UnitList, &battle->EnemyList})
            for (const Ref<UnitCtrl>& unit : *side)
                unit->Hp = unit->MaxHp;   // nobody falls
        game.world.Frames(1, 1 / 30.0f);
        // The largest count of all frames is kept, since a mean would hide a single frame over the
        // limit.
        calls = std::max(calls, Renderer::DrawCallCount());
    }
    state.counters["draw_calls"] = calls;
}
// The number is fixed: 450 frames of 1/30 s are 15 s of battle, however fast the machine is.
BENCHMARK(BattleFrame)->Unit(benchmark::kMillisecond)->Iterations(450);
