/*
 * Runs the growth requests one after another against the same player, each with its expected JSON
 * and an answer made up for it. Most answers carry the same UNIT, so the checks look at single
 * values of it and at the stocks, gold and presents that come along. Within a test the order
 * matters, because each exchange leaves its results to the next.
 */
#include "outgame/unit/GrowthRequests.h"

#include "TestExchange.h"
#include "rules/PresentInfo.h"

TEST_F(Exchanges, LetUnitsGrow)
{
    using enum eInventoryType;
    // Looks the unit up anew at each call, so that it sees what the last answer has stored.
    auto levelOf = [this](int id) { return user->UnitParameterDictionary[id]->UniqueData->UnitLevel; };
    // The level before any answer; it makes sure that the 20 below comes from UNIT.
    EXPECT_EQ(12, levelOf(100101));

    // The client names 2 sweets of 48, and the answer says that 46 are left.
    apiMgr->AddUseExpItemPostParam({.itemList = {{20001, 2, 48}}, .unitId = 100101});
    Exchange<UseExpItemReceiveParam>(
        "item/exp", R"({"item_list": [{"item_id": 20001, "item_num": 2, "current_num": 48}], "unit_id": 100101})",
        R"({"item_data": [{"id": 20001, "type": 2, "stock": 46}], "unit_data": )" + UNIT + "}");
    EXPECT_EQ(20, levelOf(100101));
    EXPECT_EQ(46, user->SearchPossession(Item, 20001));

    // The answer has both a count of 1 and a stock of 0; the check below shows that the stock is
    // what the player's data takes over.
    apiMgr->AddUnitEquipPostParam({.unitId = 100101, .equipSlotNum = 4});
    Exchange<UnitEquipReceiveParam>("unit/equip", R"({"unit_id": 100101, "equip_slot_num": 4})",
                                    R"({"unit_data": )" + UNIT +
                                        R"(, "equip_data": {"id": 100026, "type": 4, "count": 1, "stock": 0}})");
    EXPECT_EQ(0, user->SearchPossession(Equip, 100026));

    // Remembered because the answer's number is added to it: 2 more than before, whatever that
    // was.
    int presents = user->PresentInfo->PresentCount;
    apiMgr->AddUnitPromotionPostParam({.unitId = 100101, .currentPromotionLevel = 2});
    Exchange<UnitPromotionReceiveParam>(
        "unit/promotion", R"({"unit_id": 100101, "current_promotion_level": 2})",
        R"({"refund_items": [{"id": 20002, "stock": 25}], "add_present_count": 2, "unit_data": )" + UNIT + "}");
    // The refund came without a type. UnitPromotionReceiveParam::Apply stores the whole list as
    // items, so it is found here all the same.
    EXPECT_EQ(25, user->SearchPossession(Item, 20002));
    EXPECT_EQ(presents + 2, user->PresentInfo->PresentCount);
}

// All that has been used up comes with what is left of it, whoever used it.
TEST_F(Exchanges, UseUpWhatUnitsGrowBy)
{
    using enum eInventoryType;
    // LEFT and USED are the insides of JSON objects without their braces, so that each request can
    // put fields of its own in front.
    const std::string LEFT = R"("equip_list": [{"id": 100026, "type": 4, "stock": 0}],
                                "item_data": [{"id": 20001, "type": 2, "stock": 46}],
                                "user_gold": {"gold_id_pay": 0, "gold_id_free": 700}, "unit_data": )" + UNIT;
    const std::string USED = R"("unit_id": 100101, "equip_recipe_list": [{"id": 100026, "count": 1}],
                                "item_list": [{"item_id": 20001, "item_num": 2, "current_num": 48}])";
    // The same pieces and sweets as in USED, as the params hold them; a change to one has to be
    // made in the other.
    const List<UserEquipParameterIdCount> PIECES{{100026, 1}};
    const List<ItemInfo> SWEETS{{20001, 2, 48}};
    // The name of the request goes into the message, since a failure in here would otherwise point
    // to the same line for all four.
    auto expectUsed = [&](const char* request) {
        EXPECT_EQ(0, user->SearchPossession(Equip, 100026)) << request;
        EXPECT_EQ(46, user->SearchPossession(Item, 20001)) << request;
        EXPECT_EQ(700, user->TotalGold()) << request;
        // Puts back 3 pieces and 48 sweets, so that the next request can't pass with the 0 and 46
        // that the last one left.
        user->UpdateUserInventoryByList(Equip, List<InventoryInfo>{{.Id = 100026, .Stock = 3}});
        user->UpdateUserInventoryByList(Item, List<InventoryInfo>{{.Id = 20001, .Stock = 48}});
    };

    apiMgr->AddUnitCraftEquipPostParam(
        {.unitId = 100101, .equipSlotNum = 4, .equipRecipeList = PIECES, .itemList = SWEETS});
    Exchange<UnitCraftEquipReceiveParam>("unit/craft_equip", R"({"equip_slot_num": 4, )" + USED + "}", "{" + LEFT + "}");
    expectUsed("craft");
    apiMgr->AddUnitMultiEquipPostParam(
        {.unitId = 100101, .equipSlotNumList = {3, 4}, .equipRecipeList = PIECES, .itemList = SWEETS});
    Exchange<UnitMultiEquipReceiveParam>("unit/multi_equip", R"({"equip_slot_num_list": [3, 4], )" + USED + "}",
                                         "{" + LEFT + "}");
    expectUsed("several pieces");
    // The three numbers of a skill are its location, the levels to add and its current level, in
    // that order.
    apiMgr->AddAutomaticEnhancePostParam({.unitId = 100101,
                                          .itemList = SWEETS,
                                          .equipRecipeList = PIECES,
                                          .equipSlotNumList = {4},
                                          .skillLevelupList = {{201, 2, 1}}});
    Exchange<AutomaticEnhanceReceiveParam>(
        "unit/automatic_enhance",
        R"({"equip_slot_num_list": [4], "skill_levelup_list": [{"location": 201, "step": 2, "current_level": 1}], )" +
            USED + "}",
        "{" + LEFT + "}");
    expectUsed("all at once");
    apiMgr->AddUnitEquipPromotionPostParam({.unitId = 100101, .equipRecipeList = PIECES, .itemList = SWEETS});
    // This answer goes through the promotion's Apply and the growth's within it, so it has refunds
    // as well as what is left of pieces, sweets and gold.
    Exchange<UnitEquipPromotionReceiveParam>(
        "unit/equip_promotion", "{" + USED + "}",
        R"({"refund_items": [{"id": 20002, "stock": 25}], "add_present_count": 0, )" + LEFT + "}");
    expectUsed("rank");
    EXPECT_EQ(25, user->SearchPossession(Item, 20002));
}

TEST_F(Exchanges, RaiseSkillsAndStars)
{
    // Three levels on top of 7 make the 10 that is checked below.
    apiMgr->AddSkillLevelUpPostParam({.unitId = 100101, .skillLevelupList = {{101, 3, 7}}});
    Exchange<SkillLevelUpReceiveParam>(
        "skill/level_up", R"({"unit_id": 100101, "skill_levelup_list": [{"location": 101, "step": 3, "current_level": 7}]})",
        R"({"user_gold": {"gold_id_pay": 0, "gold_id_free": 500}, "item_data": [], "unit_data": )" + UNIT + "}");
    EXPECT_EQ(10, user->UnitParameterDictionary[100101]->UniqueData->UnionBurst[0].SkillLevel);
    // The total is made of paid and free gold, here 0 and 500.
    EXPECT_EQ(500, user->TotalGold());

    // Sends the stars that the unit has before the request, as the promotion does with its rank.
    apiMgr->AddUnitEvolutionPostParam({.unitId = 100101, .currentUnitRarity = 2});
    Exchange<UnitEvolutionReceiveParam>(
        "unit/evolution", R"({"unit_id": 100101, "current_unit_rarity": 2})",
        R"({"user_gold": {"gold_id_pay": 0, "gold_id_free": 400}, "item_data": [{"id": 31001, "type": 2, "stock": 7}],
            "unit_data_list": [)" + UNIT + "]}");
    EXPECT_EQ(3, user->UnitParameterDictionary[100101]->UniqueData->UnitRarity);
    EXPECT_EQ(7, user->SearchPossession(eInventoryType::Item, 31001));

    // The skill at 301 of unit 100102 goes to place 401 of unit 100101. The removal below names
    // just the place, not where the skill came from.
    apiMgr->AddSkillSetFreePostParam({.unitId = 100101, .location = 401, .originUnitId = 100102, .originLocation = 301});
    Exchange<SkillSetFreeReceiveParam>(
        "skill/set_free", R"({"unit_id": 100101, "location": 401, "origin_unit_id": 100102, "origin_location": 301})",
        R"({"unit_data": )" + UNIT + "}");
    apiMgr->AddSkillRemoveFreePostParam({.unitId = 100101, .location = 401});
    Exchange<SkillRemoveFreeReceiveParam>("skill/remove_free", R"({"unit_id": 100101, "location": 401})",
                                          R"({"unit_data": )" + UNIT + "}");
}
