/*
 * Puts the requests for making, listing, wearing and ranking up equipment through exchanges that
 * compare the JSON sent and feed back an answer. After each answer the tests read stocks, gold or
 * the unit from UserData. Within a test the player's data carries over from one exchange to the
 * next, so later checks use numbers that differ from the earlier ones.
 */
#include "outgame/equipment/EquipmentRequests.h"

#include "TestExchange.h"

TEST_F(Exchanges, MakeEquipment)
{
    using enum eInventoryType;
    // The beginning of three answers. It ends after a comma, so each of them has to add at least
    // one more field and the closing brace.
    const std::string MADE = R"({"equip_list": [{"id": 100011, "type": 4, "stock": 4}], "user_gold": {"gold_id_pay": 10,
                                 "gold_id_free": 2000}, )";

    apiMgr->AddEquipCraftPostParam({.equipId = 100013, .equipRecipeList = {{100011, 2}}, .currentEquipNum = 2});
    Exchange<EquipCraftReceiveParam>(
        "equipment/craft",
        R"({"equip_id": 100013, "equip_recipe_list": [{"id": 100011, "count": 2}], "current_equip_num": 2})",
        MADE + R"("item_data": [{"id": 20001, "type": 2, "stock": 7}]})");
    EXPECT_EQ(4, user->SearchPossession(Equip, 100011));
    // Making a plain piece names its items item_data, while the unique one below uses item_list.
    EXPECT_EQ(7, user->SearchPossession(Item, 20001));
    EXPECT_EQ(2010, user->TotalGold());

    apiMgr->AddUniqueEquipCraftPostParam(
        {.equipId = 130011, .equipRecipeList = {{100011, 2}}, .itemRecipeList = {{20001, 5}}, .currentEquipNum = 0});
    Exchange<UniqueEquipCraftReceiveParam>("equipment/craft_unique",
                                           R"({"equip_id": 130011, "equip_recipe_list": [{"id": 100011, "count": 2}],
                                      "item_recipe_list": [{"id": 20001, "count": 5}], "current_equip_num": 0})",
                                           MADE + R"("item_list": [{"id": 20001, "type": 2, "stock": 2}]})");
    // The stock in an answer is what is left, not a difference: the 7 from before are replaced by
    // 2.
    EXPECT_EQ(2, user->SearchPossession(Item, 20001));

    apiMgr->AddUniqueEquipRankupPostParam({.unitId = 100101,
                                           .equipSlotNum = 1,
                                           .equipRecipeList = {{100011, 2}},
                                           .itemRecipeList = {{20001, 5}},
                                           .currentRank = 1});
    // The answer's first item has no type and the second is equipment, so both ways of reading
    // item_list are run through.
    Exchange<UniqueEquipRankupReceiveParam>(
        "equipment/rankup_unique", R"({"unit_id": 100101, "equip_slot_num": 1, "current_rank": 1,
                                       "equip_recipe_list": [{"id": 100011, "count": 2}],
                                       "item_recipe_list": [{"id": 20001, "count": 5}]})",
        MADE + R"("item_list": [{"id": 20001, "stock": 1}, {"id": 100012, "type": 4, "stock": 6}], "unit_data": )" +
            UNIT + "}");
    EXPECT_EQ(1, user->SearchPossession(Item, 20001));
    EXPECT_EQ(6, user->SearchPossession(Equip, 100012));
    // The typed entry must not turn up among the items as well, though the same list is read for
    // them.
    EXPECT_EQ(0, user->SearchPossession(Item, 100012));
    // The rank is read from the unit in the answer, not counted up from the currentRank that was
    // sent.
    EXPECT_EQ(1, user->UnitParameterDictionary[100101]->UniqueData->UniqueEquipSlot[0].Rank);
}

TEST_F(Exchanges, ListEquipmentAndNothingElse)
{
    apiMgr->AddEquipGetListPostParam({});
    // The answer mixes in an item with a stock of 8, which has to be ignored.
    Exchange<EquipGetListReceiveParam>(
        "equipment/get_list", "{}",
        R"({"user_equip": [{"id": 100011, "type": 4, "stock": 8}, {"id": 20001, "type": 2, "stock": 8}]})");
    EXPECT_EQ(8, user->SearchPossession(eInventoryType::Equip, 100011));
    // Whatever stock the player had is fine here, as long as it is not the 8 of the answer.
    EXPECT_NE(8, user->SearchPossession(eInventoryType::Item, 20001));
}

TEST_F(Exchanges, PutOnEquipmentThatBelongsToOneUnit)
{
    using enum eInventoryType;
    apiMgr->AddUnitUniqueEquipPostParam({.unitId = 100101, .equipSlotNum = 1});
    Exchange<UnitUniqueEquipReceiveParam>("unit/equip_unique", R"({"unit_id": 100101, "equip_slot_num": 1})",
                                          R"({"unit_data": )" + UNIT +
                                              R"(, "equip_data": {"id": 130011, "type": 4, "stock": 0}})");
    // The level comes from the unit in the answer and shows that the whole unit was stored, not
    // just its slot.
    EXPECT_EQ(20, user->UnitParameterDictionary[100101]->UniqueData->UnitLevel);
    // The answer leaves 0 in the bag, and that has to be written like any other stock.
    EXPECT_EQ(0, user->SearchPossession(Equip, 130011));

    apiMgr->AddUnitCraftEquipUniquePostParam(
        {.unitId = 100101, .equipSlotNum = 1, .equipRecipeList = {{100011, 2}}, .itemRecipeList = {{20001, 5}}});
    // Here one answer brings the unit, the pieces, the items and the gold, so one request covers
    // both making and wearing.
    Exchange<UnitCraftEquipUniqueReceiveParam>(
        "unit/craft_equip_unique", R"({"unit_id": 100101, "equip_slot_num": 1,
                                       "equip_recipe_list": [{"id": 100011, "count": 2}],
                                       "item_recipe_list": [{"id": 20001, "count": 5}]})",
        R"({"equip_list": [{"id": 100011, "type": 4, "stock": 1}], "item_data": [{"id": 20001, "type": 2, "stock": 9}],
            "user_gold": {"gold_id_pay": 0, "gold_id_free": 300}, "unit_data": )" + UNIT + "}");
    EXPECT_EQ(1, user->SearchPossession(Equip, 100011));
    EXPECT_EQ(9, user->SearchPossession(Item, 20001));
    // 0 paid and 300 free.
    EXPECT_EQ(300, user->TotalGold());
}
