/*
 * Plays through the room's requests with made-up answers, and checks what they leave in the
 * player's and the room's data. A test adds a request and then calls Exchange with the address,
 * the JSON to be sent and the JSON that comes back. The pieces of JSON that several answers need
 * are kept in the fixture and joined in the tests. Steps within a test build on each other,
 * because they share one user and one room.
 */
#include "modes/room/data/RoomRequests.h"

#include "TestExchange.h"
#include "data/CurrencyRecords.h"
#include "data/DeckRecords.h"
#include "data/LevelInfo.h"
#include "data/QuestRecords.h"
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "rules/PresentInfo.h"

// Adds the room's data to the common fixture, since the answers' Apply methods reach for it
// through Instance.
struct RoomExchanges : Exchanges {
    Shared<RoomAllDataManager> room = RoomAllDataManager::CreateInstance();

    // A whole object, so it can stand alone as user_room_item or between brackets as a list of
    // one.
    const std::string ITEM = R"({"serial_id": 101, "room_item_id": 1001, "room_item_level": 2, "level_up_end_time": 0,
                                 "item_base_time": 0, "item_count": 3})";
    // One floor with one item. Its serial id is the one in ITEM, so the layout refers to furniture
    // that the answer also lists.
    const std::string LAYOUT = R"({"floor": [{"serial_id": 101, "direction": 1, "x": 2, "y": 3}], "wall": [],
                                   "theme": {"floor_theme": 11, "wall_theme": 21, "background_theme": 31}})";
    const std::string SOMEBODY = R"({"viewer_id": 7, "name": "Nan", "comment": "Come in", "team_level": 30,
        "today_like_flag": true, "like_time": 1522540800, "flag_read": false, "total_liked": 5, "like_reward": 0,
        "favorite_unit": null, "emblem": null})";
    // Two members without braces around them, to be put at the end of an answer; the test adds the
    // closing brace. The item 90007 is the one that RoomCoin reads, so its stock of 450 is the new
    // number of coins.
    const std::string MONEY = R"("user_gold": {"gold_id_pay": 0, "gold_id_free": 77},
                                 "item_data": [{"id": 90007, "type": 2, "stock": 450}])";

    RoomExchanges() { room->Init(); }
};

TEST_F(RoomExchanges, EnterAndUpdateARoom)
{
    apiMgr->AddRoomStartPostParam({});
    Exchange<RoomStartReceiveParam>("room/start", "{}",
                                    R"({"room_layout": {"background_theme": 31, "floor_layout": [)" + LAYOUT + R"(]},
                                        "max_storage_num": 150, "unread_count": 4, "user_room_item_list": [)" +
                                        ITEM + "]}");
    EXPECT_EQ(150, user->MaxStorageNum);
    EXPECT_EQ(4, room->UnreadLikedCount);
    // Floors count from 1, so this is the single entry of floor_layout.
    RoomFloorLayout layout = room->GenerateRoomFloorLayout(1);
    EXPECT_EQ(101, layout.floor[0].serialId);
    EXPECT_EQ(3, layout.floor[0].y);

    // The generated layout goes back to the server. Its themes are expected as 0, although the
    // answer had 11, 21 and 31, and -1 says that the background is unchanged.
    apiMgr->AddRoomUpdatePostParam(
        {.floorNumber = 1, .layout = MakeShared<RoomFloorLayout>(layout), .backgroundTheme = -1});
    Exchange<RoomUpdateReceiveParam>("room/update",
                                     R"({"floor_number": 1, "background_theme": -1, "layout":
                                         {"floor": [{"serial_id": 101, "direction": 1, "x": 2, "y": 3}], "wall": [],
                                          "theme": {"floor_theme": 0, "wall_theme": 0, "background_theme": 0}}})",
                                     R"({"user_room_item_list": []})");
}

TEST_F(RoomExchanges, VisitAndLikeOthers)
{
    apiMgr->AddRoomVisitPostParam({.targetViewerId = 7});
    Exchange<RoomVisitReceiveParam>("room/visit", R"({"target_viewer_id": 7})",
                                    R"({"room_layout": {"background_theme": 31, "floor_layout": [)" + LAYOUT + R"(]},
                                        "user_room_item_list": [], "room_user_info": )" + SOMEBODY + R"(,
                                        "deck_list": [], "unread_count": 0})");
    // The id must be set before InitCurrentData, which then takes up the visited room. FloorMax is
    // 1 because the answer had one floor.
    room->OtherRoomViewerId = 7;
    room->InitCurrentData();
    EXPECT_EQ(1, room->FloorMax);

    apiMgr->AddRoomLikePostParam({.targetViewerId = 7});
    // There is an entry in like_history because Apply may read the first one, while the empty
    // reward_list shows that a like can go without a reward.
    Exchange<RoomLikeReceiveParam>("room/like", R"({"target_viewer_id": 7})",
                                   R"({"total_like": 1, "daily_like": 1, "like_history": [)" + SOMEBODY +
                                       R"(], "reward_list": [], "room_user_info": )" + SOMEBODY + "}");

    apiMgr->AddRoomLikeHistoryPostParam({});
    // The same person stands twice in the list and unread_count is 1, so the two entries can
    // differ only by their places.
    Exchange<RoomLikeHistoryReceiveParam>(
        "room/like_history", "{}",
        R"({"total_like": 9, "total_be_liked": 8, "today_like_count": 2, "today_be_liked_count": 1, "like_history": [],
            "unread_count": 1, "be_liked_history": [)" + SOMEBODY + "," + SOMEBODY + R"(], "reward_list": []})");
    EXPECT_FALSE(room->RoomLikeHistoryData->BeLikedHistoryList[0].FlagRead);   // the first ones are new
    EXPECT_TRUE(room->RoomLikeHistoryData->BeLikedHistoryList[1].FlagRead);

    apiMgr->AddRoomClanMemberPostParam({});
    // Nothing is checked afterwards, as the members stay in the answer and no data of the room
    // changes.
    Exchange<RoomClanMemberReceiveParam>("room/clan_members", "{}", R"({"clan_members": [)" + SOMEBODY + "]}");
}

TEST_F(RoomExchanges, BuyAndSellFurniture)
{
    apiMgr->AddRoomExtendStoragePostParam({.storageNum = 100});
    // The request tells the present size, 100, and the answer the new one, 120, which is what must
    // be stored.
    Exchange<RoomExtendStorageReceiveParam>(
        "room/extend_storage", R"({"storage_num": 100})",
        R"({"max_storage_num": 120, "user_jewel": {"jewel": 10, "free_jewel": 5}})");
    EXPECT_EQ(120, user->MaxStorageNum);
    // Paid and free jewels count together: 10 + 5.
    EXPECT_EQ(15, user->TotalJewelNum());

    // For the warehouse, purchaseType 2, no layout is needed, and the null pointer has to appear
    // as null in the message.
    apiMgr->AddRoomItemBuyPostParam({.itemId = 1001, .itemCount = 2, .purchaseType = 2, .floorNumber = 1,
                                     .backgroundTheme = 31, .layout = nullptr, .hasUpdate = 0, .roomCoin = 500});
    Exchange<RoomItemBuyReceiveParam>("room/buy",
                                      R"({"item_id": 1001, "item_count": 2, "purchase_type": 2, "floor_number": 1,
                                          "background_theme": 31, "layout": null, "has_update": 0, "room_coin": 500})",
                                      R"({"user_room_item_list": [)" + ITEM + "], " + MONEY + "}");
    // The coins come from the answer's stock of 450. Nothing is subtracted from the 500 in the
    // request.
    EXPECT_EQ(450, user->RoomCoin());
    EXPECT_EQ(77, user->TotalGold());

    // Presents are added up, so the test compares with the number before the sale and not with a
    // fixed one.
    int presents = user->PresentInfo->PresentCount;
    // 0, -1 and null together stand for a layout that hasn't changed.
    apiMgr->AddRoomItemSellPostParam(
        {.serialIdList = {101, 102}, .floorNumber = 0, .backgroundTheme = -1, .layout = nullptr});
    Exchange<RoomItemSellReceiveParam>(
        "room/sell", R"({"serial_id_list": [101, 102], "floor_number": 0, "background_theme": -1, "layout": null})",
        R"({"user_room_item_list": [], "add_present_count": 1, )" + MONEY + "}");
    EXPECT_EQ(presents + 1, user->PresentInfo->PresentCount);
}

TEST_F(RoomExchanges, RaiseFurnitureAndCollectWhatItMakes)
{
    apiMgr->AddRoomLevelUpStartPostParam({.floorNumber = 2, .serialId = 101});
    Exchange<RoomLevelUpStartReceiveParam>("room/level_up_start", R"({"floor_number": 2, "serial_id": 101})",
                                           R"({"user_room_item": )" + ITEM + ", " + MONEY + "}");
    EXPECT_EQ(450, user->RoomCoin());

    // The four requests that carry nothing but a serial id share this text.
    const std::string ONE = R"({"serial_id": 101})";
    // Two pairs of braces are needed: the outer one is for the request, the inner one for the base
    // struct that holds serialId.
    apiMgr->AddRoomLevelUpStopPostParam({{.serialId = 101}});
    Exchange<RoomLevelUpStopReceiveParam>(
        "room/level_up_stop", ONE, R"({"user_room_item": )" + ITEM + R"(, "add_present_count": 0, )" + MONEY + "}");
    apiMgr->AddRoomLevelUpEndPostParam({{.serialId = 101}});
    Exchange<RoomLevelUpEndReceiveParam>("room/level_up_end", ONE,
                                         R"({"user_room_item": )" + ITEM + R"(, "max_exec_num_list": null})");
    apiMgr->AddRoomLevelUpShorteningPostParam({{.serialId = 101}});
    // The jewels in this answer replace those held before, so the total must be 3 + 0.
    Exchange<RoomLevelUpShorteningReceiveParam>(
        "room/level_up_shortening", ONE,
        R"({"user_room_item": )" + ITEM +
            R"(, "user_jewel": {"jewel": 3, "free_jewel": 0}, "max_exec_num_list": null})");
    EXPECT_EQ(3, user->TotalJewelNum());

    // Taken before anything is collected, because rewards are added to what the player already
    // has.
    int sweets = user->SearchPossession(eInventoryType::Item, 20001);
    // Unlike MONEY this ends with the closing brace, so it has to come last in an answer.
    const std::string REWARDS = R"("reward_list": [{"id": 20001, "type": 2, "count": 2}],
        "stamina_info": {"user_stamina": 190, "stamina_full_recovery_time": 0}, "add_present_count": 0})";
    apiMgr->AddRoomReceiveItemPostParam({{.serialId = 101}});
    Exchange<RoomReceiveItemReceiveParam>("room/receive", ONE, R"({"user_room_item": )" + ITEM + ", " + REWARDS);
    // Stamina is set to the value sent and not raised by it.
    EXPECT_EQ(190, user->UserInfo->UserStamina);
    apiMgr->AddRoomReceiveItemAllPostParam({});
    Exchange<RoomReceiveItemAllReceiveParam>("room/receive_all", "{}",
                                             R"({"user_room_item_list": [)" + ITEM + "], " + REWARDS);
    // Both answers bring 2 of the item, one for a single piece of furniture and one for all, which
    // makes 4 more.
    EXPECT_EQ(sweets + 4, user->SearchPossession(eInventoryType::Item, 20001));
}

TEST_F(RoomExchanges, GiveGifts)
{
    // Apply changes a character that the player already has, so she must be in the dictionary
    // first.
    user->CharaParameterDictionary.Set(1001, MakeShared<UserChara>(UserChara{1001}));
    // The request names the unit, 100101, but the bond belongs to the character, 1001, and the
    // answer carries both ids.
    apiMgr->AddRoomGiveGiftPostParam({.unitId = 100101, .itemId = 50001, .itemNum = 2, .currentItemNum = 9});
    Exchange<RoomGiveGiftReceiveParam>(
        "room/give_gift", R"({"unit_id": 100101, "item_id": 50001, "item_num": 2, "current_item_num": 9})",
        R"({"level_info": {"team": null, "unit": [], "love": [{"start_level": 1, "total": 40, "unit_id": 100101,
                                                               "chara_id": 1001}]},
            "user_gift_item_list": [{"id": 50001, "type": 2, "stock": 7}]})");
    EXPECT_EQ(40, user->CharaParameterDictionary[1001]->CharaLove);
    // 9 before and 2 given leave 7. The number is taken from the answer's stock and not worked out
    // by the client.
    EXPECT_EQ(7, user->SearchPossession(eInventoryType::Item, 50001));
}

TEST_F(RoomExchanges, SaveLayouts)
{
    apiMgr->AddRoomMysetListPostParam({});
    Exchange<RoomMysetListReceiveParam>("room/get_myset_list", "{}",
                                        R"({"myset_list": [{"myset_index": 1, "myset_name": "Winter",
                                            "myset_update_time": "2020-12-01 10:00:00", "myset_layout":
                                            {"background_theme": 3, "floor_layout": null}}]})");
    auto layout = MakeShared<RoomFloorLayoutForMyset>();
    // In order: the item's id, direction, x and y. Saved layouts name kinds of items and not
    // single pieces, so there is no serial id here.
    layout->floor = {{1001, 0, 4, 5}};
    // The floor's theme, the wall's and the background's, in this order. The last is the same 3
    // that the request has as its own backgroundTheme.
    layout->theme = MakeShared<RoomTheme>(24, 4, 3);
    apiMgr->AddRoomMysetSavePostParam({.mysetIndex = 2, .backgroundTheme = 3, .floorLayout = layout});
    Exchange<RoomMysetSaveReceiveParam>("room/save_myset",
                                        R"({"myset_index": 2, "background_theme": 3, "floor_layout":
                                            {"wall": [],
                                             "floor": [{"room_item_id": 1001, "direction": 0, "x": 4, "y": 5}],
                                             "theme": {"floor_theme": 24, "wall_theme": 4, "background_theme": 3}}})",
                                        R"({"myset_update_time": "2020-12-02 10:00:00"})");
    apiMgr->AddRoomMysetDeletePostParam({.mysetIndex = 2});
    // An answer without fields of its own is an empty object, here and for the new name below.
    Exchange<RoomMysetDeleteReceiveParam>("room/delete_myset", R"({"myset_index": 2})", "{}");
    apiMgr->AddRoomMysetRenamePostParam({.mysetIndex = 1, .newName = "Spring"});
    Exchange<RoomMysetRenameReceiveParam>("room/rename_myset", R"({"myset_index": 1, "new_name": "Spring"})", "{}");
}
