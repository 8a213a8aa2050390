// Everybody uses each of his skills, whether the player's or an enemy: it begins, does what its row says, and ends. And
// it is heard: its motion, each blow, and what goes on hurting.
#include "TestPlayingGame.h"
#include "battle/SkillUtility.h"
#include "battle/TestBattle.h"
#include "battle/action/SkillDefine.h"
#include "battle/action/UnitActionController.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "engine/audio/CueSheet.h"
#include "engine/base/Format.h"
#include "modes/battle/voices/UnitSounds.h"

#include <gtest/gtest.h>

#include <filesystem>

// What is seen of an action
enum class Sign { HIT, HEALING, TP, STATE, VALUE, CLEARING, FIELD, NEW_UNIT, MARK, ICON, GUARD, WAY, FORM };

// Translates a kind of action into the sign that Use looks for afterwards. Several kinds share a
// sign, as ATTACK and DESTROY both end in HIT. An empty result means that nothing is demanded of
// that kind, so a new kind stays unchecked until it gets a case here.
static std::optional<Sign> SignOf(eActionType type)
{
    using enum eActionType;
    switch (type) {
    case ATTACK:
    case RATIO_DAMAGE:
    case UPPER_LIMIT_ATTACK:
    case DESTROY: return Sign::HIT;
    case HEAL:
    case REVIVAL: return Sign::HEALING;
    case CHARGE_ENERGY: return Sign::TP;
    case BARRIER:
    case CHANGE_SPEED:
    case SLIP_DAMAGE:
    case REGENERATION:
    case CHARM:
    case BLIND:
    case SILENCE:
    case DECOY:
    case NO_DAMAGE:
    case ACCUMULATIVE_DAMAGE:
    case CONTINUOUS_ATTACK_NEARBY: return Sign::STATE;
    case BUFF_DEBUFF:
    case LOOP_MOTION_BUFF_DEBUFF: return Sign::VALUE;
    case BUFF_DEBUFF_CLEAR: return Sign::CLEARING;
    case ATTACK_FIELD:
    case HEAL_FIELD:
    case CHANGE_PARAMETER_FIELD: return Sign::FIELD;
    case SUMMON:
    case DIVISION: return Sign::NEW_UNIT;
    case SEAL: return Sign::MARK;
    case UB_CHANGE_TIME:
    case ENCHANT_LIFE_STEAL: return Sign::ICON;
    case ENCHANT_STRIKE_BACK: return Sign::GUARD;
    case MOVE:
    case KNOCK: return Sign::WAY;
    case MODE_CHANGE: return Sign::FORM;
    default: return {};   // steers other actions, or changes what comes later
    }
}

// Takes the place of the battle's screen and notes which signs were shown, not how often or on
// whom. Blows and motions are also checked for a sound that can be found. The set only grows until
// Use clears it before the next skill.
struct Witness : BattleScreen {
    std::set<Sign> seen;

    void ShowDamage(const DamageData& hit, int64_t, bool, const Skill* skill) override
    {
        seen.insert(Sign::HIT);
        if (hit.Source && skill)
            if (auto sound = UnitSounds::OfHit(*hit.Source, *skill, hit.DamageSoundType))
                Hear(*sound);
    }
    void ShowSkill(UnitCtrl& unit, const Shared<Skill>& skill) override
    {
        std::string motion = unit.GetCurrentSkeletonCtrl()->ConvertAnimeIdToAnimeName(skill->AnimId, skill->SkillNum, -1,
                                                                                      unit.MotionPrefix());
        Hear(UnitSounds::OfMotion(unit, skill->AnimId, motion));
    }
    // Looks up the cue in its sheet and fails the test if either is absent. The folder is found
    // from the running program, so the working directory doesn't matter. Sheets are loaded once
    // for the whole process and kept by name alone, so a sound and a voice sheet mustn't share a
    // name.
    static void Hear(const SoundParam& sound, const char* kind = "s/")
    {
        static const std::string folder =
            std::filesystem::read_symlink("/proc/self/exe").parent_path().string() + "/content/sounds/";
        static Dictionary<std::string, Shared<CueSheet>> sheets;
        std::string file = folder + kind + sound.CueSheetName;
        if (!sheets.ContainsKey(sound.CueSheetName))
            sheets.Set(sound.CueSheetName, CueSheet::Load(sound.CueSheetName, file + ".acb", file + ".awb"));
        Shared<CueSheet> sheet = sheets[sound.CueSheetName];
        EXPECT_TRUE(sheet && sheet->Find(sound.CueName)) << sound.CueSheetName << " " << sound.CueName << " is silent";
    }
    void ShowMiss(UnitCtrl&, const UnitCtrl*, eDamageEffectType) override
    {
        // A miss doesn't say what has missed, so it counts for each sign that it may have
        // replaced; otherwise a skill would fail by bad luck.
        seen.insert({Sign::HIT, Sign::STATE, Sign::CLEARING});
    }
    void ShowRecovery(UnitCtrl&, int) override { seen.insert(Sign::HEALING); }
    void ShowEnergy(UnitCtrl&, int) override { seen.insert(Sign::TP); }
    void ShowAbnormalState(UnitCtrl&, eAbnormalState, const ActionParameter*) override { seen.insert(Sign::STATE); }
    void ShowBuff(UnitCtrl&, bool) override { seen.insert(Sign::VALUE); }
    void ShowDispel(UnitCtrl&, const ActionParameter*) override { seen.insert(Sign::CLEARING); }
    void ShowField(const FieldDataBase&) override { seen.insert(Sign::FIELD); }
    void ShowSeal(UnitCtrl&, eStateIconType, const ActionParameter*) override { seen.insert(Sign::MARK); }
    void ChangeStateIcon(UnitCtrl&, eStateIconType, bool isOn) override
    {
        seen.insert(isOn ? Sign::ICON : Sign::CLEARING);
    }
    void AddStrikeBacks(UnitCtrl&, eStrikeBackEffectType, int) override { seen.insert(Sign::GUARD); }
};

class AllSkills : public testing::TestWithParam<int>, protected PlayingGame {
protected:
    // One battle in which a unit uses all its skills in turn. The battle holds a pointer to the
    // witness, which is therefore declared before it and destroyed after it.
    struct Fight {
        explicit Fight(int unitId) : isEnemy(!UnitUtility::IsUnitTypePersonOnly(unitId))
        {
            // An enemy's wave number comes from its unit id: 200101 / 100 * 1000 + 60 is 2001060.
            // One of the player's units joins the party itself, and a companion who would be the
            // same unit is replaced: for 100401 the party is 100401, 101701 and 100701.
            std::string own = isEnemy ? "" : Format("unit {0} level=60 rarity=5 rank=7\n", unitId);
            std::string enemies = isEnemy ? Format("{0}", unitId / 100 * 1000 + 60) : "2001060 2002060 2004060";
            BattleOpening opening = ReadBattle(Format("limit 9999\n{0}unit {1} level=60 rarity=5 rank=7\n"
                                                      "unit {2} level=60 rarity=5 rank=7\nwave {3}",
                                                      own, unitId == 100401 ? 101701 : 100401,
                                                      unitId == 100701 ? 101901 : 100701, enemies));
            opening.screen = &witness;
            for (const Shared<UnitParameter>& one : opening.party)   // who has something better has both
                for (int better : one->SkillData->MainSkillEvolutionIds)
                    if (better != 0)
                        one->UniqueData->MainSkill.Add({.SkillId = better, .SkillLevel = 60});
            battle = std::make_unique<TestBattle>(std::move(opening));
            for (const List<Ref<UnitCtrl>>* side : {&battle->Battle().UnitList, &battle->Battle().EnemyList})
                for (const Ref<UnitCtrl>& one : *side) {
                    one->MaxHp = one->Hp = 10'000'000;   // nobody falls
                    // Stays empty if nobody in the battle has this id, which BeginActAndEnd checks
                    // before it uses any skill.
                    if (one->CharacterUnitId == unitId)
                        unit = one;
                }
            battle->Battle().ActionStartTimeCounter = 9999;   // the party only does what it is told
        }

        // Asks before each step, so a condition that already holds costs none. Looking after each
        // step gathers the signs that come up while waiting. It gives up after 40 * 60 = 2400
        // steps, so that a skill that hangs fails instead of blocking the run.
        bool StepUntil(const std::function<bool()>& isSo)
        {
            constexpr int LONGEST = 40 * 60;
            for (int step = 0; step < LONGEST; step++) {
                if (isSo())
                    return true;
                battle->Step();
                Look();
            }
            return false;
        }

        // Finds the signs that the witness gets no call for, by looking at the units themselves. A
        // summoned unit counts for as long as it is in a list, and the other form for as long as
        // the unit under test has it.
        void Look()
        {
            int standing = 0;
            for (const List<Ref<UnitCtrl>>* side : {&battle->Battle().UnitList, &battle->Battle().EnemyList})
                for (const Ref<UnitCtrl>& one : *side) {
                    standing += one->SummonType != eSummonType::NONE;
                    Vector3 place = one->transform().LocalPosition();
                    // The first look at a unit only records its place. Later ones compare with the
                    // look before, so a move of 0.1 or less in one step isn't seen.
                    if (auto before = places.TryGet(one->UnitInstanceId); before && (*before - place).Length() > 0.1f)
                        witness.seen.insert(Sign::WAY);
                    places.Set(one->UnitInstanceId, place);
                }
            if (standing > 0)
                witness.seen.insert(Sign::NEW_UNIT);
            if (unit->MotionPrefix() == 1)
                witness.seen.insert(Sign::FORM);
        }

        bool isEnemy;
        Witness witness;
        std::unique_ptr<TestBattle> battle;
        Ref<UnitCtrl> unit;
        Dictionary<int, Vector3> places;
    };

    // What a condition may leave out, and whatever follows it
    static std::set<int> Branches(const List<Master::SkillAction>& actions)
    {
        using enum eActionType;
        // The conditions name the actions they choose between in their details: most of them in
        // the second and third, IF_HAS_TARGET in the first. A detail may be 0, so 0 can get into
        // the set.
        std::set<int> branches;
        for (const Master::SkillAction& action : actions)
            switch (static_cast<eActionType>(action.action_type)) {
            case IF_FOR_CHILDREN:
            case IF_FOR_ALL:
            case IF_EXISTS_FIELD_FOR_ALL:
            case LOOP_TRIGGER: branches.insert({action.action_detail[1], action.action_detail[2]}); break;
            case IF_HAS_TARGET: branches.insert(action.action_detail[0]); break;
            default: break;
            }
        // Without the test for 0, a 0 in the set would excuse each action that depends on nothing.
        // One pass is enough only if an action comes after the one it depends on: when 6 is a
        // branch, 7 depends on 6 and 8 on 7, all three are found in that order.
        for (const Master::SkillAction& action : actions)
            if (action.DependActionId != 0 && branches.contains(action.DependActionId))
                branches.insert(action.action_id);
        return branches;
    }

    // Uses one skill from start to end and compares the signs seen with its actions. The unit must
    // first be idle, have a target and be in its first form, because the skill before may have
    // left it otherwise. If that never happens, the ASSERT leaves only this method and the caller
    // goes on with the next skill.
    static void Use(Fight& fight, int skillId)
    {
        auto row = MasterDataManager::Instance()->masterSkillData->Get(skillId);
        SCOPED_TRACE(Format("{0}, {1}", skillId, row->name));
        UnitCtrl& unit = *fight.unit;
        ASSERT_TRUE(fight.StepUntil([&] {
            return unit.CurrentState == ActionState::IDLE && !unit.TargetEnemyList.IsEmpty() && unit.MotionPrefix() == -1 &&
                   !unit.IdleOnly;
        })) << "its unit isn't ready for it";
        for (const List<Ref<UnitCtrl>>* side : {&unit.Battle().UnitList, &unit.Battle().EnemyList})
            for (const Ref<UnitCtrl>& one : *side)   // so that there is something to clear
                for (int value : {1, -1})
                    one->SetBuffParam({.Kind = BuffParamKind::DODGE, .Value = value, .Time = 90, .Despelable = true});
        // Only now, as the waiting and the values just given may have left signs that would be
        // taken for the skill's.
        fight.witness.seen.clear();
        bool isBurst = skillId == unit.UnionBurstSkillId;
        unit.SetState(isBurst ? ActionState::SKILL_1 : ActionState::SKILL, 0, skillId);
        EXPECT_TRUE(unit.IsUsing(skillId)) << "it doesn't begin";
        EXPECT_TRUE(fight.StepUntil([&] { return !unit.IsUsing(skillId) && !unit.IdleOnly; })) << "it doesn't end";
        bool isAdrift = false;
        // Sixty steps more let late effects show themselves. Meanwhile a unit that is idle must
        // keep its X; a change during the step means that a movement of the skill is still
        // running.
        for (int i = 0; i < 60; i++) {
            float x = unit.X();
            fight.battle->Step();
            fight.Look();
            isAdrift |= unit.CurrentState == ActionState::IDLE && unit.X() != x;
        }
        EXPECT_FALSE(isAdrift) << "its run goes on without it";
        List<Master::SkillAction> actions = row->ActionDataList();
        std::set<int> branches = Branches(actions);
        for (const Master::SkillAction& action : actions) {
            auto type = static_cast<eActionType>(action.action_type);
            std::optional<Sign> sign = SignOf(type);
            // Signs are a set, so a skill with two attacks passes with a single HIT. Actions
            // behind a condition are left out, since it may not have been met in this fight.
            if (sign && !branches.contains(action.action_id))
                EXPECT_TRUE(fight.witness.seen.contains(*sign)) << "nothing is seen of its " << NameOf(type);
        }
    }
};

TEST_P(AllSkills, BeginActAndEnd)
{
    for (Ref<const Master::UnitSkillData> skills : MasterDataManager::Instance()->masterUnitSkillData->dictionary()) {
        constexpr int PARTS = 4;   // so that several cores share them
        // Unit 100101 gives 1001 % 4 = 1 and falls to the second part. The range at the
        // instantiation must run from 0 to PARTS, or some units are never tested.
        if (skills->unit_id / 100 % PARTS != GetParam())
            continue;
        SCOPED_TRACE(MasterDataManager::Instance()->masterUnitData->Get(skills->unit_id)->UnitName);
        Fight fight(skills->unit_id);
        ASSERT_TRUE(fight.unit);
        // An id of 0 is an empty place. All skills share one fight, so each begins with what the
        // earlier ones have left behind.
        for (const List<int>* ids : {&skills->MainSkillIds, &skills->MainSkillEvolutionIds, &skills->SpSkillIds})
            for (int id : *ids)
                if (id != 0)
                    Use(fight, id);
        if (skills->union_burst != 0)
            Use(fight, skills->union_burst);
    }
}
INSTANTIATE_TEST_SUITE_P(Units, AllSkills, testing::Range(0, 4));

struct SkillsOfAll : testing::Test, PlayingGame {};

TEST_F(SkillsOfAll, HaveActionsOfEveryKind)
{
    std::set<eActionType> kinds;
    for (Ref<const Master::SkillAction> action : MasterDataManager::Instance()->masterSkillAction->dictionary())
        kinds.insert(static_cast<eActionType>(action->action_type));
    // Tries the numbers from 1 to 255 and keeps those for which CreateAction makes something. A
    // kind that can be made but occurs in no row of the master data fails here.
    for (int type = 1; type < 256; type++)
        if (auto kind = static_cast<eActionType>(type); SkillDefine::CreateAction(kind))
            EXPECT_TRUE(kinds.contains(kind)) << "no skill has an action of the kind " << NameOf(kind);
}

TEST_F(SkillsOfAll, AreCalledByWhoeverUsesThemAndSoIsAllElseThatHappens)
{
    using enum eVoiceType;
    for (Ref<const Master::UnitSkillData> unit : MasterDataManager::Instance()->masterUnitSkillData->dictionary()) {
        if (!UnitUtility::IsUnitTypePersonOnly(unit->unit_id))
            continue;
        // Fills the unit's id and the index into the names from the voice table, then looks the
        // cue up in the voices' folder. Several indices are variants that must each exist.
        auto says = [&](eVoiceType type, const std::vector<int>& indices) {
            const VoiceCueParam& line = SoundTables::GetVoiceCueParam(type);
            for (int index : indices)
                Witness::Hear({Format(line.CueSheetNameFormat, unit->unit_id), Format(line.CueNameFormat, unit->unit_id, index)},
                              "v/");
        };
        for (eVoiceType type : {ATTACK, DAMAGE, RETIRE, WIN, LOSE})
            says(type, {1, 2, 3});
        for (eVoiceType type : {CUT_IN, WAVE_START, NEXT_WAVE, LAST_WAVE, APPLAUD, THANKS, BATTLE_START})
            says(type, {1});
        says(UNION_BURST, {100, 200});
        for (auto [type, skills] : {std::pair(SKILL, &unit->MainSkillIds), {SP_SKILL, &unit->SpSkillIds}})
            for (int i = 0; i < skills->Count(); i++)
                if ((*skills)[i] != 0)
                    says(type, {(i + 1) * 100});
    }
}

// The first number on its page is what comes of it, when nobody defends himself.
TEST_F(SkillsOfAll, DoWhatTheirPageSays)
{
    struct Sums : BattleScreen {
        int64_t damage = 0;
        int healing = 0, energy = 0;
        // Blows are added up, but only those that belong to a skill; healing and energy keep the
        // last value shown.
        void ShowDamage(const DamageData&, int64_t landed, bool, const Skill* skill) override { damage += skill ? landed : 0; }
        void ShowRecovery(UnitCtrl&, int value) override { healing = value; }
        void ShowEnergy(UnitCtrl&, int value) override { energy = value; }
    };
    struct Case {
        int unit, skill;
        std::function<int64_t(const Sums&, const UnitCtrl&)> result;
    };
    auto damage = [](const Sums& sums, const UnitCtrl&) { return sums.damage; };
    auto healing = [](const Sums& sums, const UnitCtrl&) { return sums.healing; };
    auto energy = [](const Sums& sums, const UnitCtrl&) { return sums.energy; };
    auto barrier = [](const Sums&, const UnitCtrl& unit) {
        // Read from the unit after the skill, as none of the calls that Sums takes tells it. The
        // barrier must still stand then.
        return static_cast<int64_t>(unit.GetAbnormalStateMainValue(eAbnormalStateCategory::DAMAGE_RESISTANCE_BOTH));
    };
    for (const Case& it : {Case{100101, 1001002, damage}, Case{100201, 1002002, damage}, Case{100401, 1004003, healing},
                           Case{100701, 1007003, energy}, Case{100401, 1004001, barrier}}) {
        Sums sums;
        BattleOpening opening = ReadBattle(Format("unit {0} level=30 rarity=3 rank=4\nwave 2001030", it.unit));
        opening.screen = &sums;
        TestBattle battle(std::move(opening));
        battle.Battle().ActionStartTimeCounter = 9999;   // he only does what he is told
        UnitCtrl &unit = battle.Unit(), &enemy = battle.Enemy();
        auto stepUntil = [&](const std::function<bool()>& isSo) {
            for (int step = 0; step < 1200 && !isSo(); step++)
                battle.Step();
            return isSo();
        };
        ASSERT_TRUE(stepUntil([&] { return unit.CurrentState == ActionState::IDLE && !unit.TargetEnemyList.IsEmpty(); }));
        // With no defence, dodging or critical blows, the damage depends on the skill and the
        // unit's own strength, as on the page.
        enemy.Atk = enemy.MagicStr = enemy.Def = enemy.MagicDef = enemy.Dodge = unit.PhysicalCritical = unit.MagicCritical = 0;
        // The unit's MaxHp is raised but not its Hp, which leaves room for the healing.
        enemy.MaxHp = enemy.Hp = unit.MaxHp = 1'000'000;
        // Drops what was shown while waiting. The object stays the same, so the battle's pointer
        // to it remains good.
        sums = {};
        unit.SetState(it.skill == unit.UnionBurstSkillId ? ActionState::SKILL_1 : ActionState::SKILL, 0, it.skill);
        EXPECT_TRUE(stepUntil([&] { return !unit.IsUsing(it.skill); }));
        std::string page = SkillUtility::EffectTextOf(it.skill, unit.SkillLevels[it.skill], unit.Atk, unit.MagicStr);
        // Reads the first run of digits and stops at whatever follows it, so "deals 1234 to 2
        // enemies" would give 1234. A page without a digit makes substr throw, which fails the
        // test.
        int64_t told = std::stoll(page.substr(page.find_first_of("0123456789")));
        EXPECT_NEAR(told, it.result(sums, unit), 3) << page;   // several blows are rounded one by one
    }
}

// Whoever has one does without it.
TEST_F(SkillsOfAll, DontStopABattleWhenTheyAreBroken)
{
    using Break = void (*)(Master::SkillAction&);
    Break hasUnknownKind = [](Master::SkillAction& row) { row.action_type = 200; };
    Break hasNoTarget = [](Master::SkillAction& row) { row.target_assignment = row.target_area = row.target_type = 0; };
    Break namesNobody = [](Master::SkillAction& row) { row.action_detail = {row.action_detail[0], 7, 7}; };
    Break isAllZero = [](Master::SkillAction& row) { row.action_value = List<double>(7); };
    struct Case {
        int unit, action;
        Break isBroken;
    };
    for (auto [unit, action, isBroken] : {Case{100201, 100200202, hasUnknownKind},
                                          {100201, 100200201, hasNoTarget},
                                          {100201, 100200201, namesNobody},
                                          {100201, 100200201, isAllZero},   // runs without a speed
                                          {100201, 100200302, isAllZero},
                                          {101001, 101000304, isAllZero},   // pushes without one
                                          {101501, 101500201, namesNobody},
                                          {101801, 101800202, isAllZero},   // strikes without a pause
                                          {102201, 102200201, isAllZero}}) {   // divides its damage by nothing
        SCOPED_TRACE(action);
        // The tables are shared by the whole process, so the row is broken in place, before the
        // battle is made, and put back from the copy below. The checks in between are EXPECTs
        // because an ASSERT would return and leave the row broken for later tests.
        auto& row = const_cast<Master::SkillAction&>(*MasterDataManager::Instance()->masterSkillAction->Get(action));
        Master::SkillAction whole = row;
        isBroken(row);
        PlainBattle battle(ReadBattle(Format("unit {0} level=30 rank=4\nwave 2001020 2002020\nwave 2001020", unit)));
        EXPECT_TRUE(battle.Play());
        // The unit must still beat both waves, so a skill that merely ends without a crash isn't
        // enough.
        EXPECT_EQ(eBattleResult::WIN, battle.result);
        row = whole;
    }
}
