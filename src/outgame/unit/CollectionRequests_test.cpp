/*
 * Each test queues a request through apiMgr and hands Exchange the path, the request's JSON and an
 * answer. The JSON names are the params' field names in snake case. Only the unlock goes on to
 * check the player's data, as the change of looks has an answer without fields.
 */
#include "outgame/unit/CollectionRequests.h"

#include "TestExchange.h"

TEST_F(Exchanges, WelcomeACharacterForWhatItTook)
{
    using enum eInventoryType;
    // Unit and character are taken away first, so that only the answer can make them the player's
    // again.
    user->UnitParameterDictionary.Remove(100101);
    user->CharaParameterDictionary.Remove(1001);
    user->UpdateUserInventoryByList(Equip, List<InventoryInfo>{{.Id = 100026, .Stock = 3}});
    // The answer's stock replaces the held one and isn't subtracted from it: 150 becomes 15, not
    // 135.
    user->UpdateUserInventoryByList(Item, List<InventoryInfo>{{.Id = 31001, .Stock = 150}});
    apiMgr->AddUnlockUnitPostParam({.unitId = 100101});
    Exchange<UnlockUnitReceiveParam>("unit/unlock_unit", R"({"unit_id": 100101})",
                                     R"({"item_data": [{"id": 31001, "type": 2, "stock": 15},
                                                       {"id": 100026, "type": 4, "stock": 1}], "unit_data": )" +
                                         UNIT + "}");
    EXPECT_TRUE(user->IsMyUnit(100101));
    EXPECT_TRUE(user->IsMyCharacter(1001));
    EXPECT_EQ(15, user->SearchPossession(Item, 31001));
    EXPECT_EQ(1, user->SearchPossession(Equip, 100026));
}

TEST_F(Exchanges, ChooseTheLooksOfAUnit)
{
    apiMgr->AddChangeSkinPostParam(
        {{.unitId = 100101, .iconSkinId = 1, .sdSkinId = 3, .stillSkinId = 3, .motionId = 2}});
    Exchange<ChangeSkinReceiveParam>("unit/change_skin", R"({"skin_data_for_request": {"unit_id": 100101,
                                     "icon_skin_id": 1, "sd_skin_id": 3, "still_skin_id": 3, "motion_id": 2}})",
                                     "{}");
}
