#include "outgame/unit/GrowthRequests.h"

#include "TestExchange.h"
#include "rules/PresentInfo.h"

TEST_F(Exchanges, LetUnitsGrow)
{
    using enum eInventoryType;
    auto levelOf = [this](int id) { return user->UnitParameterDictionary[id]->UniqueData->UnitLevel; };
    EXPECT_EQ(12, levelOf(100101));

    apiMgr->AddUseExpItemPostParam({.itemList = {{20001, 2, 48}}, .unitId = 100101});
    Exchange<UseExpItemReceiveParam>(
        "item/exp", R"({"item_list": [{"item_id": 20001, "item_num": 2, "current_num": 48}], "unit_id": 100101})",
        R"({"item_data": [{"id": 20001, "type": 2, "stock": 46}], "unit_data": )" + UNIT + "}");
    EXPECT_EQ(20, levelOf(100101));
    EXPECT_EQ(46, user->SearchPossession(Item, 20001));

    apiMgr->AddUnitEquipPostParam({.unitId = 100101, .equipSlotNum = 4});
    Exchange<UnitEquipReceiveParam>("unit/equip", R"({"unit_id": 100101, "equip_slot_num": 4})",
                                    R"({"unit_data": )" + UNIT +
                                        R"(, "equip_data": {"id": 100026, "type": 4, "count": 1, "stock": 0}})");
    EXPECT_EQ(0, user->SearchPossession(Equip, 100026));

    int presents = user->PresentInfo->PresentCount;
    apiMgr->AddUnitPromotionPostParam({.unitId = 100101, .currentPromotionLevel = 2});
    Exchange<UnitPromotionReceiveParam>(
        "unit/promotion", R"({"unit_id": 100101, "current_promotion_level": 2})",
        R"({"refund_items": [{"id": 20002, "stock": 25}], "add_present_count": 2, "unit_data": )" + UNIT + "}");
    EXPECT_EQ(25, user->SearchPossession(Item, 20002));
    EXPECT_EQ(presents + 2, user->PresentInfo->PresentCount);
}
