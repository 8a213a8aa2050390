/*
 * Checks the numbers, texts and words for skills against results worked out by hand. NumberOf and
 * the word functions are called directly with made-up input, while the SkillTexts tests read a
 * small master table that is set up anew for each of them. That table also holds the awkward rows:
 * an action id without a row, an action without texts and a type that yields no number.
 */
#include "battle/SkillUtility.h"

#include "battle/SkillWords.h"
#include "core/text/TextId.h"
#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(SkillUtility, TellsTheNumberThatAnActionComesTo)
{
    using enum eActionType;
    using SkillUtility::Numbers;
    // The detail2 with which REGENERATION gives a number; the case with 2 expects 0.
    constexpr int HP = 1;
    struct Case {
        eActionType type;
        Numbers numbers;
        float expected;
    };
    // Comes to 100 + 10 * 10 = 200 plus (1.5 + 10 * 0.05) = 2 times the attack: 2200 with atk,
    // 1800 with magicAtk.
    Numbers attack{.level = 10, .values = {100, 10, 1.5f, 0.05f}, .detail1 = 3, .atk = 1000, .magicAtk = 800};
    Numbers magic = attack, mend = attack;
    magic.detail1 = 2;
    // Moved on by one place for HEAL; the leading 1 would show in the sum if it were read.
    mend.values = {1, 100, 10, 1.5f, 0.05f};
    auto growing = [](float base, float growth) { return Numbers{.level = 1, .values = {base, growth}}; };
    // The leading 2 must not count: 20 + 0.2 rounds up to 21.
    auto second = [](float base, float growth) { return Numbers{.level = 1, .values = {2, base, growth}}; };
    for (const Case& is :
         {Case{ATTACK, attack, 2200},
          {ATTACK, magic, 1800},
          {HEAL, mend, 1800},   // only 1 is physical there
          {HEAL_FIELD, attack, 2200},
          {HEAL_FIELD, magic, 1800},
          {REGENERATION, {.level = 10, .values = {5, 1, 0.1f}, .detail1 = 1, .detail2 = HP, .atk = 100}, 25},
          {REGENERATION, {.level = 10, .values = {5, 1, 0.1f}, .detail1 = 1, .detail2 = 2, .atk = 100}, 0},
          {BARRIER, growing(10, 0.2f), 11},
          {SLIP_DAMAGE, growing(10, 0.8f), 10},
          {NO_DAMAGE, growing(2, 0.5f), 2.5f},
          {CHANGE_PARAMETER_FIELD, growing(10, 0.00005f), 10},
          {CHANGE_PARAMETER_FIELD, growing(10, 0.0002f), 11},
          {BUFF_DEBUFF, second(20, 0.2f), 21},
          {PASSIVE, second(20, 0.2f), 21},
          {STEALTH, attack, 0},
          {CHARM, growing(1, 1), -1}})
        EXPECT_FLOAT_EQ(is.expected, *SkillUtility::NumberOf(is.type, is.numbers)) << NameOf(is.type);
}

struct SkillTexts : testing::Test {
    TestWorld world;
    // World is declared first, so it stands before this table is made. Action 99 is named by the
    // skill but has no row.
    Ref<MasterDataManager> master = TestMaster(R"(
        skill_data
        skill_id | name | action_1 | action_2 | action_3 | action_4 | action_5 | ...
        1        | Heat | 10       | 11       | 12       | 99       | 13

        skill_action
        action_id | action_type | action_detail_1 | action_value_1 | action_value_2 | action_value_3 | description       | level_up_disp | ...
        10        | 1           | 1               | 5              | 2              | 0.5            | Deals {0} damage. | Damage +{0}
        11        | 8           | 7               | 0              | 0              | 3              | Stuns.            | Surer by {0}
        12        | 27          | 0               | 1              | 4              | 2              |                   |
        13        | 91          | 0               | 1              | 4              | 2              | Nobody can.       | Nor now
    )");
};

TEST_F(SkillTexts, HaveALineForEachActionThatSaysSomething)
{
    // Level 3 with 100 atk: 5 + 3 * 2 + 0.5 * 100 = 61. Action 12 has no description and action 13
    // no number, so neither gets a line.
    EXPECT_EQ((List<std::string>{"Deals 61 damage.", "Stuns."}), SkillUtility::SetSubExplain(1, 3, 100, 0));
    EXPECT_EQ("Deals 61 damage.\nStuns.", SkillUtility::EffectTextOf(1, 3, 100, 0));
    // From level 3 to 5 the damage goes from 61 to 65, and the second action gains the two levels
    // themselves.
    EXPECT_EQ((List<std::string>{"Damage +4", "Surer by 2"}), SkillUtility::GetSkillEffectValue(1, 3, 2, 100, 0));
    // With no levels more each gain is 0, which drops the line even where there is a text.
    EXPECT_TRUE(SkillUtility::GetSkillEffectValue(1, 3, 0, 100, 0).IsEmpty());
    EXPECT_TRUE(SkillUtility::SetSubExplain(2, 3, 100, 0).IsEmpty());
}

TEST_F(SkillTexts, KnowTheValuesAtALevel)
{
    EXPECT_FALSE(SkillUtility::GetSkillData(2, 3));
    Shared<SkillData> skill = SkillUtility::GetSkillData(1, 3);
    // Four of the five ids: 99 is passed over, but 13 is kept, since values don't ask whether
    // NumberOf knows the type.
    ASSERT_EQ(4, skill->ActionInfoList.Count());
    // 5 + 3 * 2; the attack share in Value3 stays apart and isn't multiplied in.
    EXPECT_FLOAT_EQ(11, skill->ActionInfoList[0].ActionValue.Value1);
    EXPECT_FLOAT_EQ(0.5f, skill->ActionInfoList[0].ActionValue.Value3);
    EXPECT_FLOAT_EQ(4 + 3 * 3, skill->ActionInfoList[2].ActionValue.Value2);   // a factor starts at 1
}

TEST(SkillUtility, HasWordsForKindsAndPlaces)
{
    using namespace SkillUtility;
    using enum eTextId;
    EXPECT_EQ("common_skill_texticon_skill", GetSkillTextIconSpriteName(2));
    EXPECT_EQ("common_skill_texticon_exskill", GetSkillTextIconSpriteName(eSkillLocationCategory::EX_SKILL_2));
    EXPECT_EQ("", GetSkillTextIconSpriteName(eSkillLocationCategory::FREE_SKILL_1));
    EXPECT_EQ(FREE_SKILL_LABEL, GetSkillTypeLabel(eSkillLocationCategory::FREE_SKILL_1));
    EXPECT_EQ(TYPE_MAGIC, GetBarrierTypeText(4));
    // Absorbing has one word, whether or not it is for a level-up.
    EXPECT_EQ(SKILL_TEXT_ABSORB, GetBarrierEffectText(4, true));
    // A change of 0 counts as a fall.
    EXPECT_EQ(SKILL_TEXT_REDUCE, GetUpDownText(0, false));
    EXPECT_EQ(MAGIC_DEFENSE, GetStatusTypeBuff(41));
    // 100 / 10 is 10, just past the last word.
    EXPECT_EQ(NONE, GetStatusTypeBuff(100));
}
