/*
 * Checks what can be made, worn, filled in bulk and shown as a badge, against small tables of
 * equipment, experience and costs written out below. The fixture loads those tables; a test then
 * sets up a player with a level, gold and holdings, adds a unit and compares states, materials and
 * prices. Bulk filling reads the states that UpdateUnitEquipmentSlot leaves in the places, so that
 * call comes first. Badges are likewise worked out again after the player or the unit has changed.
 */
#include "rules/UnitEquipment.h"

#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"
#include "rules/TestPlayer.h"
#include "rules/UnitNotification.h"
#include "rules/UnitNotificationInfo.h"

#include <gtest/gtest.h>

using namespace UnitUtility;
using UnitDefine::UnitEquipmentStatus;

// A sword (101) is made of two blades (102) and a hilt (103); a blade of three splinters (104). Nobody makes hilts or
// splinters.
static const char* ARMOURY = R"(
    equipment_data
    equipment_id | craft_flg | require_level | promotion_level | equipment_enhance_point | ...
    101          | 1         | 5             | 2               | 0
    102          | 1         | 1             | 1               | 0
    103          | 0         | 1             | 1               | 0
    104          | 0         | 1             | 1               | 10

    equipment_craft
    equipment_id| crafted_cost| condition_equipment_id_1| consume_num_1| condition_equipment_id_2| consume_num_2| ...
    101         | 100         | 102                     | 2            | 103                     | 1
    102         | 30          | 104                     | 3            | 0                       | 0

    equipment_enhance_data
    promotion_level | equipment_enhance_level | needed_point | total_point
    2 | 1 | 10 | 10

    unit_promotion
    unit_id | promotion_level | ...
    100101  | 1
    100101  | 2

    experience_unit
    unit_level | total_exp
    1 | 0
    2 | 10
    3 | 30
    4 | 60
    5 | 100
    6 | 150

    item_data
    item_id | item_type | value | limit_num | ...
    1       | 1         | 10    | 99
    2       | 1         | 100   | 99

    content_release_data
    system_id | ...
    503
    506

    skill_cost
    target_level | cost
    2 | 20
    3 | 40

    unlock_skill_data
    unlock_skill | promotion_level
    101          | 1
    201          | 1
    202          | 2
)";

struct EquipmentTest : testing::Test {
    EquipmentTest() { TestMaster(ARMOURY); }

    // The materials in their order, as texts like "103x1 102x1"
    static std::string Text(const Materials& materials)
    {
        std::string text;
        for (const auto& [id, count] : materials)
            text += (text.empty() ? "" : " ") + std::to_string(id) + "x" + std::to_string(count);
        return text;
    }
    // Starts from new Holdings, so what an earlier plan took can't carry over into this one. No
    // plan at all becomes "impossible", which keeps it apart from a plan that costs 0 gold.
    static std::string MadeOf(int id, bool isMadeAnew = false)
    {
        Holdings holdings;
        auto plan = makeNeededCraftMaterials(id, holdings, isMadeAnew);
        return plan ? Text(plan->materials) + ", " + std::to_string(plan->gold) + " gold" : "impossible";
    }

    // As a member it is constructed before the constructor's body loads the tables, and it lasts
    // until the test is over.
    TestWorld world;
};

TEST_F(EquipmentTest, IsMadeOfWhatIsHeldBeforeAnythingElseIsMade)
{
    TestPlayer player(10, 0);
    // Nothing is held yet. The sword is merely missing, while the hilt has craft_flg 0 and can't
    // be made either. Id 0 counts as merely missing.
    EXPECT_EQ(UnitEquipmentStatus::NO_POSSESION, getRecipe(0));
    EXPECT_EQ(UnitEquipmentStatus::NO_POSSESION, getRecipe(101));
    EXPECT_EQ(UnitEquipmentStatus::NO_POSSESION_CANNOT_CRAFT, getRecipe(103));

    player.HoldEquipment(102, 1);
    player.HoldEquipment(103, 1);
    player.HoldEquipment(104, 2);
    EXPECT_EQ("impossible", MadeOf(101));   // the second blade lacks a splinter
    player.HoldEquipment(104, 3);
    // 100 for the sword and 30 for the one blade that has to be made. The player has no gold here,
    // so the price doesn't depend on what he can pay.
    EXPECT_EQ("103x1 102x1 104x3, 130 gold", MadeOf(101));
    EXPECT_EQ(130, CalcNeededCraftCost(101));

    player.HoldEquipment(101, 1);
    EXPECT_EQ("101x1, 0 gold", MadeOf(101));
    // Made anew, the sword in stock doesn't count, and the plan goes down to its parts again.
    EXPECT_EQ("103x1 102x1 104x3, 130 gold", MadeOf(101, true));
    EXPECT_EQ(0, CalcNeededCraftCost(101));

    // A price of 0 is also the answer for a piece that is held, as above, so isError has to tell
    // the two apart.
    bool isError;
    for (int id : {0, 999999, 105}) {
        EXPECT_EQ(0, CalcNeededCraftCost(id, isError));
        EXPECT_TRUE(isError) << id;
    }
}

TEST_F(EquipmentTest, OfAPlaceDependsOnHoldingsAndLevels)
{
    TestPlayer player(10, 0);
    UnitData& unit = player.AddUnit(TestUnit(100101, 3));
    unit.UnitExp = 30;   // 70 to level 5
    auto status = [](int id, bool isWorn = false) { return EquipmentStatusCalc(100101, {id, isWorn}); };
    using enum UnitEquipmentStatus;

    EXPECT_EQ(UNKNOWN, status(999999));
    EXPECT_EQ(EQUIPPED, status(101, true));
    EXPECT_EQ(NO_POSSESION, status(101));
    player.HoldEquipment(101, 1);
    player.HoldEquipment(104, 3);
    // Three splinters make a blade. The player lacks the 30 gold for it, which this state doesn't
    // show.
    EXPECT_EQ(CAN_CRAFT, status(102));
    // Seven items give 7 x 10 = 70, just what is missing; eight give 80.
    player.HoldItems(1, 7);
    EXPECT_EQ(LV_SHORTAGE, status(101));   // exactly enough is not enough
    player.HoldItems(1, 8);
    EXPECT_EQ(CAN_EQUIP_LV_SHORTAGE, status(101));
    // The items would still do, but the player's level 4 is below the 5 that the sword requires.
    player.user->UserInfo->TeamLevel = 4;
    EXPECT_EQ(LV_SHORTAGE, status(101));
    // A unit that has the level already needs no items, and the player's level, still 4, no longer
    // matters.
    unit.UnitLevel = 5;
    EXPECT_EQ(CAN_EQUIP, status(101));
}

TEST_F(EquipmentTest, FillsAllPlacesAsFarAsHoldingsAndGoldGo)
{
    struct Case {
        int gold, blades, splinters, hilts;
        const char *slots, *materials;
    };
    // Two places for a blade and one for a hilt
    for (const Case& is : {
             // The places are served in order and share what is held. In the third case the first
             // blade uses three of the five splinters and the two left don't make another, yet the
             // hilt behind it still gets its place.
             Case{30, 1, 3, 1, "1 2 3",
                  "102x1 104x3 103x1"},             // the first place takes the blade, the second one makes its own
             {29, 1, 3, 1, "1 3", "102x1 103x1"},   // too dear, but the next place needs no gold
             {30, 0, 5, 1, "1 3", "104x3 103x1"},   // splinters for one only
             {0, 0, 0, 0, "", ""},
         }) {
        TestPlayer player(10, is.gold);
        player.HoldEquipment(102, is.blades);
        player.HoldEquipment(104, is.splinters);
        player.HoldEquipment(103, is.hilts);
        player.AddUnit(TestUnit(100101, 10)).EquipSlot = {{102}, {102}, {103}};
        UpdateUnitEquipmentSlot(100101);
        BulkEquipment bulk = CalcBulkEquipment(100101, true);
        std::string slots;
        for (const auto& [number, slot] : bulk.slots)
            slots += (slots.empty() ? "" : " ") + std::to_string(number);
        EXPECT_EQ(is.slots, slots);
        EXPECT_EQ(is.materials, Text(bulk.materials)) << is.slots;
        // The rank needs all three places, a bulk order just one: the second and third cases fill
        // two, so they allow the order but not the rank.
        EXPECT_EQ(bulk.slots.Count() == 3, CanRankup(100101));
        EXPECT_EQ(bulk.slots.Count() > 0, IsBulkEquipment(100101));
    }
}

TEST_F(EquipmentTest, BringsTheItemsForTheLevelThatItNeeds)
{
    TestPlayer player(10, 0);
    player.AddUnit(TestUnit(100101, 3)).EquipSlot = {{101}};   // 100 to level 5
    player.HoldEquipment(101, 1);
    player.HoldItems(1, 3);
    player.HoldItems(2, 5);
    UpdateUnitEquipmentSlot(100101);
    // The three small items give 30 of the 100, so 70 are missing and one item of 100 is needed.
    // That one covers everything, which makes the small ones needless.
    EXPECT_EQ("101x1 2x1", Text(CalcBulkEquipment(100101, true).materials));
    // The sword stays in the list although the unit, at level 3, can't wear it without the items.
    EXPECT_EQ("101x1", Text(CalcBulkEquipment(100101, false).materials));
}

TEST_F(EquipmentTest, ShowsBadgesForWhatCanBeDone)
{
    TestPlayer player(10, 29);
    player.HoldEquipment(104, 3);
    player.HoldEquipment(103, 1);
    UnitData& unit = player.AddUnit(TestUnit(100101, 4));
    unit.UnionBurst = {{5001, 1}};
    unit.MainSkill = {{5002, 4}};
    unit.EquipSlot = {{102}, {103}, {101, true}};
    // Works the badges out before it looks them up, so each call sees the unit and the player as
    // they are by then.
    auto update = [&] {
        UpdateUnitNotification(UnitDefine::UnitNotificationType::ALL, 0, -1, true);
        return player.user->UnitNotification[100101];
    };

    auto info = update();
    EXPECT_FALSE(info->SlotList[0].CanEquip());   // a blade costs 30
    EXPECT_TRUE(info->SlotList[1].CanEquip());
    EXPECT_TRUE(info->SlotList[2].IsEnhance);
    EXPECT_FALSE(info->IsNoticeEnhance(true));   // that costs 120 for each point
    // Expected although the gold doesn't reach for the blade: the splinters and the hilt are there
    // for both open places.
    EXPECT_TRUE(info->IsNoticePromotion);
    // Level 2 costs 20, which the 29 gold cover.
    EXPECT_TRUE(info->IsSkillEnhance(5001));
    EXPECT_FALSE(info->IsSkillEnhance(5002));   // as high as the unit
    EXPECT_FALSE(info->IsNoticeLevelUp);

    unit.EquipSlot[1].Id = 105;   // nobody has that
    // Exactly the price of 10 points at 120 each, and more than the 30 for a blade.
    player.user->UpdateFreeGold(1200);
    player.HoldItems(2, 1);
    info = update();
    EXPECT_TRUE(info->SlotList[0].CanEquip());
    EXPECT_TRUE(info->IsNoticeEnhance(true));   // a splinter gives 10 points
    EXPECT_FALSE(info->IsNoticePromotion);
    EXPECT_TRUE(info->IsNoticeLevelUp);
    // The item is still held, but the unit is at level 4 as well and may not pass the player.
    player.user->UserInfo->TeamLevel = 4;
    EXPECT_FALSE(update()->IsNoticeLevelUp);
}
