/*
 * Plays summons and divisions in small battles and checks where the new units stand, whose life
 * they share and how the battle ends. OneAction sets up one unit against one enemy and gives an
 * action to either of them; Summons and Divided fill in its values and run it, and the tests then
 * step the battle and look at the unit lists. Whoever has no action starts as IdleOnly, so that
 * changes in life come mostly from the hits a test deals itself.
 */
#include "battle/action/SummonAction.h"

#include "TestPlayingGame.h"
#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/SummonData.h"
#include "battle/TestBattle.h"
#include "battle/action/TestSkill.h"
#include "engine/base/Format.h"

#include <gtest/gtest.h>

using enum eUnitRespawnPos;
using enum eValueNumber;

constexpr int FLUFFIT = 2001003, SNIPPET = 2002003, THE_UNWOVEN = 3002010;

// One against an enemy, and an action that one of them has
struct OneAction {
    OneAction(eActionType type, int enemy, bool isOfEnemy, const std::string& nextWave = "")
        : battle(Format("unit 101501\nwave {0}\n", enemy) + nextWave), source(isOfEnemy ? theirs : ours),
          action(test.Add(type, {}))
    {
        ours.MaxHp = ours.Hp = 1'000'000;
        (isOfEnemy ? ours : theirs).IdleOnly = true;
    }

    // The unit is its own target, so offsets from the target count from where it stands.
    void Exec() { ExecOnce(action, test.skill, source, source); }

    // Members are initialized in this order, not in that of the constructor's list: the units need
    // the battle, test needs source, and action needs test.
    TestBattle battle;
    BattleManager& manager = battle.Battle();
    UnitCtrl &ours = battle.Unit(), &theirs = battle.Enemy(), &source;
    TestSkill test{source};
    ActionParameter& action;
};

struct Summons : testing::Test, PlayingGame, OneAction {
    Summons() : OneAction(eActionType::SUMMON, FLUFFIT, false) {}

    // Works only for a unit that can be summoned, since the result is read back from the
    // dictionary, where a failed summon leaves nothing.
    UnitCtrl& Call(int unitId, eSummonSide side = eSummonSide::OURS, float offset = 150)
    {
        action.ActionDetail2 = unitId;
        action.ActionDetail3 = static_cast<int>(side);
        // With 99 the action doesn't ask for a lane of its own.
        action.Value[VALUE_2] = 99;
        action.Value[VALUE_5] = static_cast<float>(eSummonType::SUMMON);
        action.Value[VALUE_7] = offset;
        Exec();
        return *ours.SummonUnitDictionary[action.ActionId];
    }
};

TEST_F(Summons, ComeToTheSideThatTheSkillNames)
{
    UnitCtrl& friendly = Call(FLUFFIT);
    EXPECT_EQ(&friendly, manager.UnitList.Last().Get());
    EXPECT_FALSE(friendly.IsOther);
    EXPECT_FLOAT_EQ(ours.X() + 150, friendly.X());
    EXPECT_EQ(ActionState::WALK, friendly.CurrentState);   // it has no motion of its own for it
    EXPECT_GT(friendly.UnitInstanceId, theirs.UnitInstanceId);

    UnitCtrl& hostile = Call(SNIPPET, eSummonSide::OTHER);
    EXPECT_EQ(&hostile, manager.EnemyList.Last().Get());
    EXPECT_TRUE(friendly.IdleOnly);   // one action calls one
    // Being sent away takes a while: the first one is marked at once but leaves the list during
    // these steps.
    battle.Step(70);
    EXPECT_FALSE(manager.UnitList.Contains(&friendly));
    EXPECT_FALSE(friendly.sceneObject->IsActive());
    EXPECT_TRUE(hostile.sceneObject->IsActive());
}

TEST_F(Summons, FlyToTheirPlaceAndFightFromThere)
{
    action.Value[VALUE_1] = 600;
    for (float offset : {300.0f, 0.0f}) {   // the second one only changes its lane
        float from = ours.X();
        UnitCtrl& flying = Call(FLUFFIT, eSummonSide::OURS, offset);
        EXPECT_FLOAT_EQ(from, flying.X());
        EXPECT_EQ(ActionState::IDLE, flying.CurrentState);
        int steps = 0;
        // It counts as arrived when it is no longer IDLE. The bound of 200 lets a flight that
        // doesn't end fail the test instead of hanging it.
        for (; flying.CurrentState == ActionState::IDLE && steps < 200; steps++)
            battle.Step();
        EXPECT_NEAR(from + offset, flying.X(), 15);
        EXPECT_NEAR(BattleDefine::RESPAWN_POS(flying.SummonRespawnPos), flying.transform().LocalPosition().y, 0.01f);
        EXPECT_LT(steps, 40);
    }
}

TEST_F(Summons, ThatFallWhileTheyComeStayWhereTheyAre)
{
    constexpr int WITH_A_MOTION = 500101;
    test.skill->SkillNum = 1;
    UnitCtrl& summoned = Call(WITH_A_MOTION);
    battle.Step(3);
    ASSERT_EQ(ActionState::IDLE, summoned.CurrentState);
    float height = summoned.transform().LocalPosition().y;
    // It must still be between two heights here, or the comparison at the end would prove nothing.
    ASSERT_NE(height, BattleDefine::RESPAWN_POS(summoned.SummonRespawnPos));
    summoned.SetCurrentHp(0);
    battle.Step(100);
    EXPECT_EQ(height, summoned.transform().LocalPosition().y);
}

TEST_F(Summons, DontHoldAWaveAndGoWithWhoHasCalledThem)
{
    // The summon is unhurt when its caller falls, yet the battle is lost, so it doesn't stand in
    // for the player's unit.
    UnitCtrl& summoned = Call(FLUFFIT);
    ours.SetCurrentHp(0);
    EXPECT_TRUE(summoned.IdleOnly);
    EXPECT_TRUE(battle.Play());
    EXPECT_EQ(eBattleResult::LOSE, battle.result);
}

TEST_F(Summons, ThatNobodyKnowsStayAway)
{
    // Exec is used directly, as Call would look for a summon that isn't there.
    action.ActionDetail2 = 599999;
    Exec();
    EXPECT_EQ(0, ours.SummonUnitDictionary.Count());
    EXPECT_EQ(1, manager.UnitList.Count());
}

// The search goes outwards from the wanted lane and takes the lower one of two equally near. For 5
// with 3 to 6 taken, 4, 6 and 3 are ruled out and 7 is left; with only 5 taken it is 4 rather than
// 6. If all ten are taken, the wanted lane is shared.
TEST_F(Summons, TakeTheNearestFreeLane)
{
    struct Case {
        int wanted;
        std::vector<int> taken;
        int lane;
    };
    for (const auto& [wanted, taken, lane] :
         {Case{5, {3, 4, 5, 6}, 7}, Case{0, {0}, 1}, Case{5, {5}, 4}, Case{5, {3, 4, 5, 6, 7}, 2}, Case{9, {8, 9}, 7},
          Case{5, {0, 1, 2, 3, 4, 5, 6, 7, 8, 9}, 5}}) {
        List<Ref<UnitCtrl>> side;
        for (int place : taken) {
            auto unit = SceneObject::Create("unit")->AddComponent<UnitCtrl>();
            unit->RespawnPos = static_cast<eUnitRespawnPos>(place);
            side.Add(unit);
        }
        EXPECT_EQ(lane, static_cast<int>(BattleUtil::SearchRespawnPos(static_cast<eUnitRespawnPos>(wanted), side)));
    }
}

TEST_F(Summons, DontStandBesideTheirLikeWhenTheBattleChooses)
{
    ours.RespawnPos = MAIN_POS_3;
    constexpr int SUMMONED = 700101;
    auto choose = [&] { return BattleManager::SearchRespawnPos(MAIN_POS_3, manager.UnitList, SUMMONED); };
    EXPECT_EQ(SUB_POS_5, choose());
    auto second = SceneObject::Create("unit")->AddComponent<UnitCtrl>();
    second->RespawnPos = SUB_POS_5;
    manager.UnitList.Add(second);
    EXPECT_EQ(MAIN_POS_5, choose());
    // The same lanes are taken as before. Only the id now equals that of the unit to be summoned,
    // and this alone moves the choice from MAIN_POS_5 to SUB_POS_1.
    second->UnitId = SUMMONED;
    EXPECT_EQ(SUB_POS_1, choose());
    manager.UnitList.Remove(second);
}

// An enemy that divides, or the player's only unit
struct Divided : OneAction {
    // The action's own enum is local to its source file, so the numbers are repeated here and have
    // to agree with it.
    enum { TIME = 1, DEFEAT = 3 };

    explicit Divided(const std::string& nextWave) : OneAction(eActionType::DIVISION, FLUFFIT, false, nextWave) {}
    Divided() : OneAction(eActionType::DIVISION, THE_UNWOVEN, true)
    {
        // A small round number makes the shares easy to follow: three parts of 334.
        theirs.MaxHp = theirs.Hp = 1000;
        test.skill->SkillNum = 2;   // with the motions of its own division
        ours.IdleOnly = false;   // it doesn't walk, so he has to come
        while (theirs.CurrentState != ActionState::IDLE)
            battle.Step();
        ours.IdleOnly = true;
    }

    // The value means seconds for TIME and fallen parts for DEFEAT. The places are 200 ahead in
    // lane 0, 100.4 ahead in lane 4 and 123.8 behind in lane 8.
    void Divide(int release, float value)
    {
        action.ActionDetail1 = FLUFFIT;
        action.Value[VALUE_1] = static_cast<float>(release);
        action.Value[VALUE_2] = value;
        action.Value[VALUE_3] = 2000;
        action.Value[VALUE_4] = 1004;
        action.Value[VALUE_5] = -1238;
        Exec();
    }

    void Hit(UnitCtrl& unit, int damage) const
    {
        unit.SetDamage({&unit, &ours, damage, DamageData::eDamageType::NONE, -1}, {.noMotion = true});
    }
    void HitAllParts(int damage) const
    {
        // Goes over a list of its own, because a hit can end the division and so change EnemyList
        // during the loop.
        for (const Ref<UnitCtrl>& part : List(manager.EnemyList))
            if (part != &theirs)
                Hit(*part, damage);
    }
};

struct Divisions : testing::Test, PlayingGame {};

TEST_F(Divisions, ShareTheLifeOfWhoTheyWere)
{
    Divided it;
    UnitCtrl& source = it.theirs;
    it.Divide(Divided::TIME, 100);
    ASSERT_EQ(3, it.manager.EnemyList.Count());
    EXPECT_FALSE(it.manager.EnemyList.Contains(&source));
    UnitCtrl& last = it.battle.Enemy(2);
    // The third place is -1238, so 123.8 behind; for a unit that looks left, behind is towards
    // greater x.
    EXPECT_FLOAT_EQ(source.X() + 123.8f, last.X());   // it looks to the left
    EXPECT_EQ(334, last.MaxHp);
    it.Hit(last, 50);
    EXPECT_EQ(950, source.Hp);
    // While it is divided, a hit on the source itself costs nothing; its life goes down through
    // its parts.
    it.Hit(source, 50);
    EXPECT_EQ(950, source.Hp);
    // Only what a part really loses is passed on: a hit of 50 on the last 10 takes 950 to 940.
    last.Hp = 10;
    it.Hit(last, 50);
    EXPECT_EQ(940, source.Hp);
    it.battle.Step(100);
    EXPECT_FALSE(source.sceneObject->IsActive());
}

TEST_F(Divisions, HaveTogetherNoLessLifeThanBefore)
{
    // The share is rounded up: 1002 / 3 is 334, 1001 / 3 is 333, and 100'000'003 / 3 is
    // 33'333'334, which makes 100'000'002 for three.
    for (auto [whole, part] : {std::pair(1000, 334), std::pair(999, 333), std::pair(100'000'001, 33'333'334)}) {
        Divided it;
        it.theirs.MaxHp = it.theirs.Hp = whole;
        it.Divide(Divided::TIME, 100);
        EXPECT_EQ(part, it.battle.Enemy().MaxHp);
    }
}

TEST_F(Divisions, EndWhenTheTimeIsUpOrEnoughOfThemHaveFallen)
{
    Divided it;
    UnitCtrl& source = it.theirs;
    // The same unit goes through both rounds, which also shows that it can divide again after it
    // was whole.
    for (int release : {Divided::TIME, Divided::DEFEAT}) {
        source.Hp = 1000;
        it.Divide(release, 2);
        it.battle.Step(60);
        UnitCtrl &first = it.battle.Enemy(0), &second = it.battle.Enemy(1);
        if (release == Divided::DEFEAT) {
            // Two hits on the same part are one fall, so the limit of 2 isn't reached until the
            // second part is hit.
            it.Hit(first, 500);
            it.Hit(first, 500);
            it.battle.Step(100);
            EXPECT_FALSE(it.manager.EnemyList.Contains(&source));
            it.Hit(second, 500);
        }
        it.battle.Step(200);
        ASSERT_EQ(1, it.manager.EnemyList.Count());
        EXPECT_EQ(&source, it.manager.EnemyList[0].Get());
        EXPECT_TRUE(source.sceneObject->IsActive());
        EXPECT_FALSE(first.sceneObject->IsActive());
        // Once whole, it has to be open to damage again.
        int64_t before = source.Hp;
        it.Hit(source, 5);
        EXPECT_EQ(before - 5, source.Hp);
    }
}

TEST_F(Divisions, LeadABattleToItsEndWhateverHappens)
{
    struct Case {
        const char* name;
        void (*happens)(Divided&);
        eBattleResult result;
    };
    for (const Case& it : {
             // Each part has 334 and loses all of it, 1002 together, so the source with its 1000
             // falls too.
             Case{"all parts fall", [](Divided& it) { it.HitAllParts(500); }, eBattleResult::WIN},
             Case{"it dies before its parts",
                  [](Divided& it) {
                      // With 5000 the part survives a hit of 4000, which is more than the 1000 of
                      // its source. The source is then dead while its parts still fight, and the
                      // end of its time must not bring it back.
                      it.battle.Enemy(1).Hp = 5000;
                      it.Hit(it.battle.Enemy(1), 4000);
                      EXPECT_TRUE(it.theirs.IsDead);
                      it.battle.Step(200);   // its time is up meanwhile
                      it.HitAllParts(5000);
                  },
                  eBattleResult::WIN},
             Case{"it is stunned while it becomes whole",
                  [](Divided& it) {
                      // These steps lead past the 2 seconds into the motion of becoming whole. The
                      // stun interrupts it there, and the last hit shows that the unit can still
                      // be killed afterwards.
                      it.battle.Step(125);
                      EXPECT_TRUE(it.theirs.IdleOnly);
                      it.theirs.SetAbnormalState(eAbnormalState::STUN, {.Duration = 1});
                      it.battle.Step(90);
                      it.Hit(it.theirs, 2000);
                  },
                  eBattleResult::WIN},
             Case{"the player loses", [](Divided& it) { it.ours.SetCurrentHp(0); }, eBattleResult::LOSE},
             Case{"the battle takes too long", [](Divided& it) { it.manager.TimeLimit = 0.5f; }, eBattleResult::TIME_OVER},
         }) {
        SCOPED_TRACE(it.name);
        Divided divided;
        divided.Divide(Divided::TIME, 2);
        it.happens(divided);
        EXPECT_TRUE(divided.battle.Play());
        EXPECT_EQ(it.result, divided.battle.result);
        EXPECT_TRUE(divided.theirs.sceneObject->IsActive());   // it is seen as it was
    }
}

TEST_F(Divisions, OfThePlayersSideGoOnAsOne)
{
    struct Case {
        const char* name;
        int release;
        float limit;
        void (*happens)(Divided&);
        bool isWhole;
    };
    auto win = [](Divided& it) { it.theirs.SetCurrentHp(0); };
    for (const Case& it : {
             Case{"for a time", Divided::TIME, 2, win, true},
             Case{"until they fall", Divided::DEFEAT, 2, win, true},
             Case{"its parts outlive it", Divided::DEFEAT, 4,
                  [](Divided& it) {
                      // Two hits of 600'000 make 1'200'000, more than the million of the source,
                      // while this part keeps 800'000 and goes on to the next wave without it.
                      it.battle.Unit(1).MaxHp = it.battle.Unit(1).Hp = 2'000'000;
                      for (int i = 0; i < 2; i++)
                          it.Hit(it.battle.Unit(1), 600'000);
                      EXPECT_TRUE(it.ours.IsDead);
                      it.theirs.SetCurrentHp(0);
                  },
                  false},
         }) {
        SCOPED_TRACE(it.name);
        Divided divided(Format("wave {0}\n", FLUFFIT));
        UnitCtrl& ours = divided.ours;
        divided.Divide(it.release, it.limit);
        EXPECT_FALSE(divided.manager.UnitList.Contains(&ours));
        divided.battle.Step(60);
        it.happens(divided);
        // Steps just until the second wave begins, to look at the side between the two fights; the
        // bound keeps a battle that is stuck from running on.
        for (int i = 0; i < 1200 && divided.manager.CurrentWave == 0; i++)
            divided.battle.Step();
        ASSERT_EQ(1, divided.manager.CurrentWave);
        EXPECT_EQ(it.isWhole, divided.manager.UnitList.Count() == 1);
        EXPECT_EQ(it.isWhole, ours.sceneObject->IsActive());
        // Whoever is alive must be able to act in the new wave, be it the whole unit or its parts.
        for (const Ref<UnitCtrl>& unit : divided.manager.UnitList)
            EXPECT_TRUE(unit->IsDead || !unit->IdleOnly);
        EXPECT_TRUE(divided.battle.Play());
        EXPECT_EQ(eBattleResult::WIN, divided.battle.result);
        // After the battle the side consists of the original unit alone, visible even in the case
        // where it died before its parts.
        EXPECT_EQ(&ours, divided.manager.UnitList[0].Get());
        EXPECT_EQ(1, divided.manager.UnitList.Count());
        EXPECT_TRUE(ours.sceneObject->IsActive());
    }
}
