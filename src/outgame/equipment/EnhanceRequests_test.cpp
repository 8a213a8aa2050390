/*
 * Puts each kind of enhancement through an exchange that compares the JSON sent and feeds back an
 * answer, then looks at what UserData holds. The kinds share their materials, request text and
 * answer text, and expectTaken checks what they have in common. It also clears the stocks and the
 * free gold afterwards, so that each exchange has to bring them back by itself.
 */
#include "outgame/equipment/EnhanceRequests.h"

#include "TestExchange.h"

TEST_F(Exchanges, EnhanceEquipment)
{
    using enum eInventoryType;
    // The object is left open: the plain kinds close it with a brace, and the automatic ones first
    // append what they buy.
    const std::string SENT = R"({"unit_id": 100101, "equip_slot_num": 1, "current_enhancement_pt": 20,
                                 "item_list": [{"id": 22001, "type": 2, "count": 3},
                                               {"id": 100021, "type": 4, "count": 1}])";
    const std::string ANSWER =
        R"({"user_gold": {"gold_id_pay": 10, "gold_id_free": 2000}, "unit_data": )" + UNIT +
        R"(, "item_list": [{"id": 22001, "type": 2, "stock": 7}, {"id": 100021, "type": 4, "stock": 4}])";
    const List<InventoryInfoPost> MATERIALS{{22001, Item, 3}, {100021, Equip, 1}};
    auto expectTaken = [&](const std::string& path) {
        EXPECT_EQ(7, user->SearchPossession(Item, 22001)) << path;
        EXPECT_EQ(4, user->SearchPossession(Equip, 100021)) << path;
        // The piece has type 4, so it must not be booked as an item too, even where the automatic
        // answer's list is read a second time.
        EXPECT_FALSE(user->HasBefore(Item, 100021)) << path;
        // Paid and free gold are added: 10 + 2000.
        EXPECT_EQ(2010, user->TotalGold()) << path;
        EXPECT_EQ(20, user->UnitParameterDictionary[100101]->UniqueData->EquipSlot[0].EnhancementPt) << path;
        // Without this the next exchange could pass on the stocks that the one before it left.
        user->UpdateUserInventoryByList(
            {{.Id = 22001, .Type = Item, .Stock = 0}, {.Id = 100021, .Type = Equip, .Stock = 0}});
        user->UpdateFreeGold(0);
    };

    const EquipEnhancePostParam CHOSEN{
        .unitId = 100101, .equipSlotNum = 1, .itemList = MATERIALS, .currentEnhancementPt = 20};
    apiMgr->AddEquipEnhancePostParam(CHOSEN);
    Exchange<EquipEnhanceReceiveParam>("equipment/enhance", SENT + "}",
                                       ANSWER + R"(, "item_data": [{"id": 20001, "type": 2, "stock": 6}]})");
    // This item is in item_data and not among the materials, so it shows that the separate list is
    // taken as well.
    EXPECT_EQ(6, user->SearchPossession(Item, 20001));
    expectTaken("equipment/enhance");
    apiMgr->AddUniqueEquipEnhancePostParam({CHOSEN});
    Exchange<UniqueEquipEnhanceReceiveParam>("equipment/enhance_unique", SENT + "}", ANSWER + "}");
    expectTaken("equipment/enhance_unique");

    const AutomaticEquipEnhancePostParam PLANNED{.unitId = 100101,
                                                 .equipSlotNum = 1,
                                                 .currentEnhancementPt = 20,
                                                 .itemList = MATERIALS,
                                                 .buyItemList = {{201, 4, 9000, 1}}};
    // The four numbers of the planned purchase in their order: 201 is the shop, 4 the slot, 9000
    // the currency held before it, 1 the number bought.
    const std::string BOUGHT =
        R"(, "buy_item_list": [{"system_id": 201, "slot_id": 4, "current_currency_num": 9000, "number": 1}]})";
    apiMgr->AddAutomaticEquipEnhancePostParam(PLANNED);
    Exchange<AutomaticEquipEnhanceReceiveParam>("equipment/automatic_enhance", SENT + BOUGHT, ANSWER + "}");
    expectTaken("equipment/automatic_enhance");
    apiMgr->AddAutomaticEquipEnhanceUniquePostParam({PLANNED});
    Exchange<AutomaticEquipEnhanceUniqueReceiveParam>("equipment/automatic_enhance_unique", SENT + BOUGHT,
                                                      ANSWER + "}");
    expectTaken("equipment/automatic_enhance_unique");

    apiMgr->AddEquipEnhanceMaxPostParam({.unitId = 100101, .equipSlotNum = 1});
    Exchange<EquipEnhanceMaxReceiveParam>("equipment/enhance_max", R"({"unit_id": 100101, "equip_slot_num": 1})",
                                          R"({"unit_data": )" + UNIT +
                                              R"(, "user_jewel": {"jewel": 5, "free_jewel": 300}})");
    // Paid and free jewels together: 5 + 300.
    EXPECT_EQ(305, user->TotalJewelNum());
}
