/*
 * Checks levels, items, skills, bonds, lent units and the badges for stars and new units against
 * small tables with numbers that can be added up by hand. The fixture loads the tables and adds
 * one unlock condition in code. A test then creates its player and, where needed, a unit, and
 * mostly tries values on both sides of a limit. Tests with several cases build a new player for
 * each, so holdings and gold don't carry over.
 */
#include "rules/UnitGrowth.h"

#include "data/ClanBattleRecords.h"
#include "data/DungeonRecords.h"
#include "data/UnitRequests.h"
#include "data/ePartyType.h"
#include "data/master/TestMaster.h"
#include "data/master/unit/MasterUnlockUnitCondition.h"
#include "engine/scene/TestWorld.h"
#include "rules/TestPlayer.h"
#include "rules/UnitNotification.h"
#include "rules/UnitNotificationInfo.h"
#include "rules/eUnitIcon.h"

#include <gtest/gtest.h>

using namespace UnitUtility;

// The steps between unit levels are 10, 20 and 2500; the last one is large so that it takes a mix
// of items worth 1000 and 100.
static const char* SCHOOL = R"(
    experience_unit
    unit_level | total_exp
    1 | 0
    2 | 10
    3 | 30
    4 | 2530

    love_chara
    love_level | total_love | unlocked_class | rarity
    1 | 0   | 1 | 1
    2 | 50  | 1 | 3
    3 | 100 | 2 | 1

    item_data
    item_id | item_type | value | limit_num | ...
    1       | 1         | 1000  | 99
    2       | 1         | 100   | 99
    30      | 11        | 0     | 999

    skill_cost
    target_level | cost
    2 | 20
    3 | 40
    4 | 80

    unlock_skill_data
    unlock_skill | promotion_level
    101          | 1
    201          | 1
    202          | 2

    content_release_data
    system_id | ...
    503

    unit_data
    unit_id | ...
    100101
    100201

    unit_rarity
    unit_id | rarity | unit_material_id | consume_num | consume_gold | ...
    100101  | 1      | 30               | 0           | 0
    100101  | 2      | 30               | 10          | 500
)";

struct GrowthTest : testing::Test {
    GrowthTest()
    {
        // Ten of item 30 and 500 gold bring unit 100201.
        Master::UnlockUnitCondition condition;
        // The arrays belong together by position: the first entries describe the ten items, the
        // second ones the gold, and the rest are filled with zeros.
        condition.unit_id = 100201;
        condition.condition_type = {1, 1, 0, 0, 0};
        condition.condition_type_detail = {2, 4, 0, 0, 0};
        condition.condition_id = {30, 94002, 0, 0, 0};
        condition.count = {10, 500, 0, 0, 0};
        TestMaster(SCHOOL)->masterUnlockUnitCondition->Add(condition);
    }
    TestWorld world;
};

TEST_F(GrowthTest, ReachesALevelExactlyAtItsStart)
{
    TestPlayer player(10, 0);
    // Level 2 runs from 10 to 30, so the unit is 2 into it and 18 short of level 3.
    player.AddUnit(TestUnit(100101, 2)).UnitExp = 12;
    // Both sides of each limit: 12 + 17 = 29 stays at level 2, while 12 + 18 = 30 reaches level 3.
    // Likewise 12 + 2518 = 2530 is just level 4, and one more goes past the table.
    for (auto [added, level] :
         {std::pair{0, 2}, {17, 2}, {18, 3}, {2517, 3}, {2518, 4}, {2519, 5}})   // the table ends with 4
        EXPECT_EQ(level, CalcUnitLevel(100101, added)) << added;
    EXPECT_EQ(18, CalcRemainingUnitExp(2, 12));
    EXPECT_EQ(0, CalcRemainingUnitExp(4, 2530));
    // 5 of the 20 between levels 2 and 3.
    EXPECT_EQ(0.25f, CalcExpRatio({.Level = 2, .Exp = 15}));
    EXPECT_EQ(1, CalcExpRatio({.Level = 4, .Exp = 2600}));   // nothing comes after it
}

TEST_F(GrowthTest, TakesDearItemsOnlyWhereCheapOnesDontReach)
{
    struct Case {
        int dear, cheap;
        Materials chosen;
        int usedDear, usedCheap;
    };
    // In the fourth case the chosen 3000 already exceed 2500, so nothing is added. In the last one
    // the chosen item leaves 1500, which the cheap ones can cover alone, so no second dear one is
    // taken.
    for (const Case& is : {
             Case{5, 5, {}, 2, 5},     // 2500 = 2 x 1000 + 5 x 100
             {5, 3, {}, 3, 0},         // 300 aren't enough beside two, so a third one makes them needless
             {0, 9, {}, 0, 9},         // too few, but all of them
             {5, 5, {{1, 3}}, 3, 0},   // chosen already
             {5, 30, {{1, 1}}, 1, 15},
         }) {
        TestPlayer player(10, 0);
        // 2530 - 30 = 2500 are missing to level 4.
        player.AddUnit(TestUnit(100101, 3)).UnitExp = 30;
        player.HoldItems(1, is.dear);
        player.HoldItems(2, is.cheap);
        Materials items = CalcNeededStrengthItems(100101, 4, is.chosen);
        EXPECT_EQ(is.usedDear, items.Get(1, 0)) << is.dear << " and " << is.cheap;
        EXPECT_EQ(is.usedCheap, items.Get(2, 0)) << is.dear << " and " << is.cheap;
    }
}

TEST_F(GrowthTest, RaisesTheLowestSkillAsLongAsTheGoldLasts)
{
    struct Case {
        int gold, maxLevel;
        std::string steps;   // of the skills that rise, "place+levels"
        int used;
    };
    // The skills rise in turns. With 99 gold both reach level 2 for 40 and the union burst level 3
    // for another 40; the 19 left don't pay the next 40. With a limit of level 2 the rest of the
    // gold stays unused.
    for (const Case& is : {
             Case{19, 9, "", 0},
             {20, 9, "101+1", 20},           // equally low: the union burst first
             {99, 9, "101+2 201+1", 80},     // 20 + 20 + 40
             {120, 9, "101+2 201+2", 120},   // 20 + 20 + 40 + 40
             {999, 2, "101+1 201+1", 40},
             {999, 9, "101+3 201+3", 280},   // costs end with level 4
         }) {
        TestPlayer player(10, is.gold);
        UnitData& unit = player.AddUnit(TestUnit(100101, 9));
        unit.UnionBurst = {{1, 1}};
        unit.MainSkill = {{2, 1}, {3, 1}};   // the second one opens with rank 2
        // Has to start at 0, since the function adds to it and takes it off the gold that may be
        // spent.
        int used = 0;
        std::string steps;
        for (const SkillLevelUpDetail& skill : CalcMaxSkillLevelup(100101, is.maxLevel, {}, used))
            steps += (steps.empty() ? "" : " ") + std::to_string(skill.location) + "+" + std::to_string(skill.step);
        EXPECT_EQ(is.steps, steps) << is.gold;
        EXPECT_EQ(is.used, used) << is.gold;
    }
}

TEST_F(GrowthTest, OfABondNeedsTheFormAndItsStars)
{
    TestPlayer player(10, 0);
    UnitData& unit = player.AddUnit(TestUnit(100101, 1, 2));
    // With 20 love the next rank is the second, at 50. The unit has two stars, so for now it can't
    // get further.
    EXPECT_TRUE(IsLoveRankMax(100101, 20));   // the next rank needs three stars
    EXPECT_EQ(1, GetUpperLimitLoveRank(100101, 2));
    unit.UnitRarity = 3;
    EXPECT_FALSE(IsLoveRankMax(100101, 20));
    // 50 - 20, now that the third star has opened the rank.
    EXPECT_EQ(30, CalcRemainingLoveRankExp(100101, 1, 20));
    EXPECT_TRUE(IsLoveRankMax(100101, 60));   // the one after that needs the second form
    player.AddUnit(TestUnit(100102, 1));
    // The third rank asks for one star of the second form, which the new unit has; the stars of
    // the first form don't matter for it.
    EXPECT_FALSE(IsLoveRankMax(100101, 60));
    EXPECT_EQ(3, GetUpperLimitLoveRank(100101, 3));
    // At 100 the table has no further rank, so this time it is really the end.
    EXPECT_TRUE(IsLoveRankMax(100101, 100));
}

TEST_F(GrowthTest, OfLentUnitsIsLimitedByThePlayersLevel)
{
    TestPlayer player(100, 0);
    player.user->InitSettingParameter->ClanBattleSetting = MakeShared<ClanBattleSetting>();
    // Its band isn't set here. The cases below expect it to allow nothing above the player's level
    // and, beyond that, to show the general label.
    player.user->InitSettingParameter->DungeonSetting = MakeShared<DungeonSetting>();
    player.user->InitSettingParameter->ClanBattleSetting->SupportLvBand = 10;
    using enum eUnitIconBottomLabel;
    struct Case {
        ePartyType type;
        int level;
        bool isBeyond;
        eUnitIconBottomLabel label;
    };
    for (const Case& is : {Case{ePartyType::CLAN_BATTLE, 110, false, UPPER_LIMIT_LEVEL_CLAN_BATTLE},
                           {ePartyType::CLAN_BATTLE, 111, true, UPPER_LIMIT_LEVEL_CLAN_BATTLE},
                           {ePartyType::DUNGEON, 100, false, UPPER_LIMIT_LEVEL_DUNGEON},
                           {ePartyType::DUNGEON, 101, true, UPPER_LIMIT_LEVEL},
                           {ePartyType::QUEST, 999, false, NONE}}) {
        // Left without a value on purpose of the check: the function has to set it in each case,
        // for QUEST to NONE.
        eUnitIconBottomLabel label;
        EXPECT_EQ(is.isBeyond, IsLevelUpperLimitBeyond(is.type, is.level, 100, label));
        EXPECT_EQ(is.label, label);
    }
}

TEST_F(GrowthTest, ShowsWhichStarsAndUnitsCanBeHad)
{
    TestPlayer player(10, 500);
    UnitData& unit = player.AddUnit(TestUnit(100101, 1));
    // Brings the badges up to date first. The lookup also works for 100201, which the player
    // doesn't have yet.
    auto notices = [&](int unitId) {
        UpdateUnitNotification(UnitDefine::UnitNotificationType::ALL, 0, -1, true);
        return player.user->UnitNotification[unitId];
    };
    EXPECT_FALSE(notices(100101)->IsNoticeEvolution);
    player.HoldItems(30, 10);
    // Ten items and 500 gold are exactly the price of the second star, and that is enough here.
    EXPECT_TRUE(notices(100101)->IsNoticeEvolution);
    EXPECT_FALSE(notices(100201)->IsNoticeUnlock);   // a new unit must leave some gold
    // The unit can be had for the whole 500; it is just the badge that waits for one gold more.
    EXPECT_TRUE(CanReleaseUnit(100201));
    player.user->UpdateFreeGold(501);
    EXPECT_TRUE(notices(100201)->IsNoticeUnlock);
    unit.UnitRarity = 2;
    // The table has no row above two stars for this unit.
    EXPECT_TRUE(LackForRarityUp(100101).isMax);
    player.AddUnit(TestUnit(100201, 1));
    // Once the unit is there, its badge goes, although the items and the gold are still held.
    EXPECT_FALSE(notices(100201)->IsNoticeUnlock);
}
