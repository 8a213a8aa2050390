/*
 * Tests when and where the effects of a skill appear and when they start its action. The fixture
 * is the battle's screen itself and writes down each effect it is shown, while NotedAction writes
 * down each hit. Both use the same short notes of step and unit, so a whole course can be compared
 * as one string. Use binds the effect, clears the notes, starts the skill and lets the battle run.
 */
#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "battle/TestBattle.h"
#include "battle/action/UnitActionController.h"
#include "battle/effect/SkillEffect.h"

#include <gtest/gtest.h>

constexpr int SEEN_SKILL = 77, SEEN_ACTION = 7701;

// Notes when it takes effect, and on whom.
struct NotedAction final : ActionParameter {
    explicit NotedAction(std::function<void(UnitCtrl&)> note) : note(std::move(note))
    {
        ActionId = SEEN_ACTION;
        TargetAssignment = eTargetAssignment::OTHER_SIDE;
        TargetSort = PriorityPattern::NEAR;
        Direction = DirectionType::ALL;
        // One execution at time 0, for when no effect starts the action.
        ActionExecTimeList = {{0}};
    }
    void ExecAction(const ActionExecution& execution) override { note(execution.target); }

    std::function<void(UnitCtrl&)> note;
};

// The battle is the first member and gets a pointer to the screen while the others don't exist
// yet. The notes must therefore not be written to before the fixture is complete.
struct SkillEffects : testing::Test, PlayingGame, BattleScreen {
    using enum eEffectBehavior;
    using enum eEffectTarget;

    // Three enemies stand before an archer: A, B and C. Nobody does anything by himself.
    SkillEffects() : battle(Opening())
    {
        for (int i = 0; i < 3; i++) {
            // Without this and the fixed places below, the order from A to C by distance wouldn't
            // be certain.
            battle.Enemy(i).SetOverlapPos(0);
            battle.Enemy(i).transform().SetLocalPosX(static_cast<float>(300 + 100 * i));
            battle.Enemy(i).IsMoveSpeedForceZero = true;
            battle.Enemy(i).SetLeftDirection(true);
        }
        owner.transform().SetLocalPosX(0);
        owner.IdleOnly = true;
        skill->SkillId = SEEN_SKILL;
        skill->ActionParameters = {action};
        owner.unitActionController->skillDictionary.Set(SEEN_SKILL, skill);
    }
    BattleOpening Opening()
    {
        BattleOpening opening = ReadBattle("unit 100801\nwave 2001003 2001003 2001003\n");
        opening.screen = this;
        return opening;
    }

    void ShowEffect(const SkillEffect& made) override { effects += Note(made.target); }
    std::string Note(UnitCtrl& unit) const
    {
        // The archer isn't in the list of enemies, so he gets a negative place and is written as
        // \"-\".
        int place = battle.Battle().EnemyList.IndexOf(&unit);
        return std::to_string(battle.Battle().FrameCount) + (place < 0 ? "-" : std::string(1, 'A' + place)) + " ";
    }

    // As when the unit comes onto the field; then the skill is used.
    void Use(const NormalSkillEffect& effect, int steps = 60)
    {
        skill->SkillEffects = {effect};
        // BindEffects only ever sets this mark. Left over from an earlier effect, it would keep
        // the action from starting by itself.
        action->ReferencedByEffect = false;
        UnitActionController::BindEffects(*skill, skill->SkillEffects);
        effects = hits = "";
        // Steps are counted from here, so the notes don't depend on what ran before.
        battle.Battle().FrameCount = 0;
        owner.unitActionController->StartAction(SEEN_SKILL);
        battle.Step(steps);
    }

    TestBattle battle;
    UnitCtrl& owner = battle.Unit();
    Shared<Skill> skill = MakeShared<Skill>();
    std::string effects, hits;   // the steps in which they come, and at whom: "2A 3B ", and "-" for the archer
    Shared<NotedAction> action = MakeShared<NotedAction>([this](UnitCtrl& unit) { hits += Note(unit); });
};

// A time of 0.2 s is 12 steps, the first of them step 2, so the series begins at 13 and its hit
// follows at 14. Times of 0.2 and 0.3 s lie 6 steps apart, hence 19 and then 25. The other effects
// start no action: it runs by itself at step 1.
TEST_F(SkillEffects, AppearAtTheirTimesAndTargets)
{
    struct Case {
        eEffectBehavior behavior;
        eEffectTarget target;
        List<float> times;
        int reached;   // targets of the action; 0: all
        const char* effects;
        const char* hits = "1C 1B 1A ";   // the last one begun comes first
    };
    for (const Case& it : {
             Case{NORMAL, OWNER, {0, 0}, 0, "2- 3- "},   // never two of them in one step
             Case{NORMAL, OWNER, {}, 0, ""},
             Case{NORMAL, ALL_TARGET, {0.1f}, 2, "7A 7B ", "1B 1A "},
             Case{NORMAL, ALL_TARGET, {0.1f}, 0, ""},
             Case{NORMAL, FORWARD_TARGET, {0}, 3, "2A "},
             Case{NORMAL, BACK_TARGET, {0}, 3, "2C "},
             Case{NORMAL, ALL_OTHER, {0}, 0, "2A 2B 2C "},
             Case{SERIES, ALL_TARGET, {0.2f, 0.3f}, 0, "13A 19B 25C ", "14A 20B 26C "},   // the interval goes on
             Case{SERIES, ALL_TARGET, {}, 0, "2A 3B 4C ", "3A 4B 5C "},
         }) {
        NormalSkillEffect effect;
        effect.EffectBehavior = it.behavior;
        effect.EffectTarget = it.target;
        effect.ExecTime = it.times;
        effect.FireActionId = SEEN_ACTION;
        // With 0 the action reaches all, but an effect at ALL_TARGET appears at nobody.
        action->TargetNum = it.reached;
        Use(effect);
        std::string name = NameOf(it.behavior) + " " + NameOf(it.target) + " " + std::to_string(it.times.Count());
        EXPECT_EQ(it.effects, effects) << name;
        EXPECT_EQ(it.hits, hits) << name;
    }
}

TEST_F(SkillEffects, ThatTheCutInHasShownAreLeftOutUnlessTheyBelongToIt)
{
    skill->CutInSkipTime = 1;
    NormalSkillEffect effect;
    effect.ExecTime = {0.5f, 1.1f};
    Use(effect);
    // Due at 0.5 s, the first is left out; the second has only 0.1 s to wait after the skip.
    EXPECT_EQ("8- ", effects);
    effect.PlayWithCutIn = owner.PlayCutInFlag = true;
    Use(effect);
    EXPECT_EQ("8- ", effects);   // it has no film
    owner.MovieId = 1;
    Use(effect);
    // The first is already due when the motion begins, so it comes in the earliest step there is.
    EXPECT_EQ("2- 8- ", effects);
}

TEST_F(SkillEffects, OfASingleKindWaitForNoOtherOne)
{
    NormalSkillEffect effect;
    effect.Prefab = "one of a kind";
    effect.IsReaction = true;
    effect.ExecTime = {0.1f};
    // Three steps are too few for 0.1 s, so the effect is still pending and holds its name.
    Use(effect, 3);
    EXPECT_EQ("", effects);
    Use(effect);
    // The second use gives up because of the name. The first one's effect would have come at step
    // 7; 3 steps were over before the count began again, which leaves 4.
    EXPECT_EQ("4- ", effects);   // the first one's

    Use(effect, 3);
    owner.unitActionController->CancelAction(SEEN_SKILL);   // it will never come
    // The cancelled effect gives its name back, so the next use waits its full time again.
    battle.Step();
    Use(effect);
    EXPECT_EQ("7- ", effects);
}

TEST_F(SkillEffects, SomewhereInTheAreaDrawTwoNumbersEach)
{
    NormalSkillEffect effect;
    effect.EffectBehavior = SKILL_AREA_RANDOM;
    effect.ExecTime = {0, 0, 0};
    // A copy, taken before the skill is used: it draws on by itself and shows where the battle's
    // numbers should be afterwards.
    BattleRandom expected = battle.Battle().random;
    Use(effect);
    for (int i = 0; i < 3; i++) {
        expected.Float(0, 1);
        expected.Float(-1, 1);
    }
    // The next number agrees only if both have drawn equally often, six times here.
    EXPECT_EQ(expected.Int(0, 1'000'000), battle.Battle().random.Int(0, 1'000'000));
}

TEST_F(SkillEffects, ProjectilesStartTheActionForAllOrEachForItsOwnTarget)
{
    NormalSkillEffect effect;
    effect.Prefab = "effects/fx_arrow";
    effect.EffectBehavior = FIREARM;
    effect.FireActionId = SEEN_ACTION;
    action->TargetNum = 0;
    Use(effect);
    EXPECT_EQ("2- ", effects);
    // The number of the step, without the letter. All three hits must bear the same one, as a
    // single arrow starts the action for everybody.
    std::string step = hits.substr(0, hits.find('C'));
    EXPECT_EQ(step + "C " + step + "B " + step + "A ", hits);

    effect.EffectBehavior = SERIES_FIREARM;
    Use(effect);
    EXPECT_EQ("2- 3- 4- ", effects);
    // Three arrows leave in successive steps and each hits once. The flights differ in length, so
    // only the order is tested, not the steps.
    EXPECT_EQ(3, std::count(hits.begin(), hits.end(), ' '));
    EXPECT_LT(hits.find('A'), hits.find('B'));
    EXPECT_LT(hits.find('B'), hits.find('C'));
}

// The string is let go after 0.9 s; then the arrow needs its time.
TEST_F(SkillEffects, AnArrowHurtsWhenItArrives)
{
    UnitCtrl& enemy = battle.Enemy();
    int64_t before = enemy.Hp;
    int step = 0, flies = 0;
    owner.unitActionController->StartAction(ATTACK_ID);
    // The limit ends the test even if no arrow ever arrives.
    for (; enemy.Hp == before && step < 200; step++) {
        battle.Step();
        // Keeps the first step in which the arrow is under way; 0.9 s are 54 steps.
        if (!flies && enemy.IsAimedAt())
            flies = step;
    }
    EXPECT_EQ(55, flies);
    EXPECT_NEAR(65, step, 3);
    EXPECT_FALSE(enemy.IsAimedAt());
}

// Headless as well: it goes another way at each swing, and the battle's other numbers follow from that.
TEST_F(SkillEffects, ShakesInRandomDirectionsDrawFromTheBattlesNumbers)
{
    skill->ShakeEffects = {{.ShakeType = ShakeEffect::eShakeType::RANDOM,
                            .Duration = 0.5f,
                            .StartAmplitude = 9,
                            .StartFrequency = 10,
                            .EndFrequency = 10}};
    // Copies the generator beneath the battle's random numbers, because that is where the shakes
    // draw from.
    Random expected = battle.Battle().random.generator;
    Use(NormalSkillEffect());
    // Ten swings a second for 0.5 s make five, each with an angle of its own.
    for (int i = 0; i < 5; i++)
        expected.Float(0, 360);
    EXPECT_EQ(expected.Int(0, 1'000'000), battle.Battle().random.generator.Int(0, 1'000'000));
}
