/*
 * Checks the room's data through its two singletons: a layout and a list of owned items go in
 * through Enter, and counts, times and the layout for the server come out. The fixture brings its
 * own small furniture tables, so many expected numbers follow from those rows. The tests at the
 * end, on hours and on pictures by level, need neither. In a position the numbers are serial id,
 * direction and cell; in an owned item they are serial id, kind, level, end of the level-up, last
 * calculation and products.
 */
#include "TestPlayingGame.h"
#include "data/master/room/MasterRoomItem.h"
#include "engine/app/TestClock.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomItemBackgroundData.h"
#include "modes/room/data/RoomItemSetupData.h"
#include "modes/room/data/RoomRules.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

using RoomDefine::DirType;

// Each must equal an id in FURNITURE. Those without a number count on, so OVEN is 60004, and a
// name put in between would shift the ones behind it.
enum : int { TABLE = 60001, RUG, SHELF, OVEN, LAMP, TILES = 60011, PAPER, SKY, JUKEBOX = 60021 };

// What a player has in his room, apart from the furniture of the game's own tables
struct PlayersRoom : testing::Test, PlayingGame {
    // The TABLE takes 3 by 1 cells, the RUG 2 by 2 and the wall's SHELF 2 by 1. Of these only the
    // OVEN produces: one per 3600 seconds up to 5, and its first level-up takes 600 seconds. Item
    // 12345 has no row, so it serves as the unknown kind.
    static constexpr const char* FURNITURE = R"(
        INSERT INTO room_item (id, item_type, category, max_level, enable_remove, effect_id_1) VALUES
            (60001, 1, 101, 1, 1, 0), (60002, 1, 201, 1, 1, 0), (60003, 2, 103, 1, 1, 0), (60004, 1, 199, 3, 1, 901),
            (60005, 1, 199, 1, 1, 0), (60011, 3, 901, 1, 0, 0), (60012, 4, 902, 1, 0, 0), (60013, 5, 903, 1, 0, 0),
            (60021, 1, 199, 1, 1, 902);
        INSERT INTO room_setup (room_item_id, grid_width, grid_height, unit_id) VALUES
            (60001, 3, 1, 0), (60002, 2, 2, 0), (60003, 2, 1, 0), (60004, 1, 1, 0), (60005, 1, 1, 0), (60021, 1, 1, 0);
        INSERT INTO room_effect (id, reward_get, jukebox, vudire) VALUES (901, 901, 0, 0), (902, 0, 1, 0);
        INSERT INTO room_effect_reward_get (id, level, max_count, inc_step, interval_second)
            VALUES (901, 1, 5, 1, 3600);
        INSERT INTO room_item_detail (room_item_id, level, lvup_time) VALUES (60004, 1, 600);
        INSERT INTO room_change (room_item_id, change_id, change_start, change_end) VALUES
            (60001, 60005, '2050/12/01 00:00:00', '2050/12/31 23:59:59'), (60002, 12345, '', '');
        INSERT INTO dungeon_area_data (dungeon_area_id, reward_group_id) VALUES (9, 909);
        INSERT INTO quest_reward_data (reward_group_id, reward_id_1, reward_num_1, reward_id_2, reward_num_2)
            VALUES (909, 60001, 1, 60002, 1);
        INSERT INTO tower_quest_data (tower_quest_id, additional_reward_id) VALUES (8, 60003), (9, 60004);
    )";
    TestClock clock;
    Shared<RoomAllDataManager> all;
    Shared<RoomCurrentDataManager> current;

    PlayersRoom() : PlayingGame(FURNITURE)
    {
        // Both are made anew so that no floor is left from an earlier test. The store comes first,
        // since Init of the other one fetches it.
        RoomAllDataManager::DeleteInstance();
        RoomCurrentDataManager::DeleteInstance();
        all = RoomAllDataManager::CreateInstance();
        all->Init();
        current = RoomCurrentDataManager::CreateInstance();
        current->Init();
    }

    void Enter(const RoomWholeLayout& layout, const List<RoomUserItem>& items)
    {
        // The order counts: the items come in, the store sets up its current floor, and only then
        // can the other singleton take hold of it.
        all->UpdateRoomItemDataByRoomTask(layout, items, true);
        all->InitCurrentData();
        current->SetCurrentRoomData();
    }
    std::string Placed(int floorId)
    {
        // Goes through the layout made for the server, so an item without a place is missing here.
        // Floor items come before wall items, each id with a space behind it.
        std::string ids;
        RoomFloorLayout layout = all->GenerateRoomFloorLayout(floorId);
        for (const List<RoomItemPosition>* places : {&layout.floor, &layout.wall})
            for (const RoomItemPosition& place : *places)
                ids += std::to_string(place.serialId) + " ";
        return ids;
    }
    // A theme of 0 names no item of his, so the default shows.
    static RoomFloorLayout Floor(List<RoomItemPosition> floor, List<RoomItemPosition> wall = {}, int floorTheme = 0,
                                 int wallTheme = 0)
    {
        return {floor, wall, MakeShared<RoomTheme>(floorTheme, wallTheme, 0)};
    }
};

TEST_F(PlayersRoom, HoldsWhatHeHasWhereItFits)
{
    struct Case {
        const char* what;
        List<RoomItemPosition> floor, wall;
        const char* placed;
    };
    // Serial id 5 is of an unknown kind, and 99, used below, isn't his at all.
    List<RoomUserItem> items{{1, TABLE, 1}, {2, RUG, 1}, {3, SHELF, 1}, {4, LAMP, 1}, {5, 12345, 1}, {6, TILES, 1}};
    // The floor ends at cell 15: a TABLE at x 14 would need 14 to 16, but turned at y 13 it just
    // ends at 15. The walls have 32 columns with the corner between 15 and 16, so a SHELF at 15
    // would bend and one at 31 would stick out. The RUG covers cells 0 and 1 both ways, which
    // leaves no room for the LAMP at (1, 1). A serial id is used up by its first place.
    for (const auto& [what, floor, wall, placed] : {
             Case{"all", {{1, 0, 0, 0}, {2, 0, 3, 0}}, {{3, 1, 14, 3}}, "1 2 3 "},
             Case{"turned", {{1, 1, 15, 13}, {4, 0, 14, 13}}, {}, "1 4 "},
             Case{"off the floor", {{1, 0, 14, 0}, {2, 0, -1, 0}, {4, 0, 0, 16}}, {}, ""},
             Case{"off the walls", {}, {{3, 0, 31, 0}}, ""},
             Case{"around the corner", {}, {{3, 0, 15, 0}}, ""},
             Case{"on a rug", {{2, 0, 0, 0}, {4, 0, 1, 1}}, {}, "2 "},
             Case{"twice", {{4, 0, 0, 0}, {4, 0, 5, 5}}, {}, "4 "},
             Case{"on the wrong side", {{3, 0, 0, 0}, {6, 0, 5, 5}}, {{4, 0, 0, 0}}, ""},
             Case{"unknown", {{5, 0, 0, 0}, {99, 0, 5, 5}}, {}, ""},
             Case{"with no such direction", {{4, 2, 0, 0}, {1, -1, 5, 5}}, {}, ""},
         }) {
        Enter({.floorLayout = {Floor(floor, wall)}}, items);
        EXPECT_EQ(placed, Placed(1)) << what;
    }
    // What isn't placed lies in the store, but for what nobody knows.
    EXPECT_EQ(5, all->CountWarehouseAllItemTotal());
}

TEST_F(PlayersRoom, ShowsTheDefaultWhereNoThemeIsHis)
{
    // Number 99 isn't his, and the second floor names no theme at all. The background belongs to
    // the whole room, so the second floor reports it too.
    Enter({.backgroundTheme = 13, .floorLayout = {Floor({}, {}, 11, 99), {}}},
          {{11, TILES, 1}, {12, PAPER, 1}, {13, SKY, 1}});
    EXPECT_EQ(TILES, current->FloorTheme()->ItemID);
    EXPECT_EQ(4, current->WallTheme()->ItemID);
    RoomFloorLayout second = all->GenerateRoomFloorLayout(2);
    EXPECT_EQ(0, second.theme->floorTheme);
    EXPECT_EQ(13, second.theme->backgroundTheme);

    // The default belongs to nobody, so it doesn't go into his store.
    current->AddWallThemeData(12, PAPER, 1);
    EXPECT_FALSE(all->CheckContainsItemStoreHouseData(4));
    // TILES over TILES: the kind is the same, so ReplaceTheme puts nothing into the warehouse.
    current->AddFloorThemeData(14, TILES, 1);
    EXPECT_EQ((List<int>{1}), all->SearchAlreadySetThemeItem(PAPER));
    // The answers are floor ids; the background counts as floor 0.
    EXPECT_EQ((List<int>{0}), all->SearchAlreadySetThemeItem(SKY));

    // Unknown ones change nothing, whether the number or the item is.
    for (int background : {77, 15}) {
        // Neither 77, which isn't his, nor 15, whose kind is unknown, replaces the SKY of the
        // first Enter. Floor and wall go back to the defaults 24 and 4.
        Enter({.backgroundTheme = background, .floorLayout = {Floor({}, {}, 15, 15)}}, {{15, 12345, 1}});
        EXPECT_EQ(SKY, all->MyBgData->ItemID);
        EXPECT_EQ(24, current->FloorTheme()->ItemID);
        EXPECT_EQ(4, current->WallTheme()->ItemID);
    }
}

TEST_F(PlayersRoom, CountsEachThemeOnce)
{
    Enter({.floorLayout = {Floor({}, {}, 11), Floor({}), Floor({}, {}, 12)}},
          {{11, TILES, 1}, {12, TILES, 1}, {13, TILES, 1}, {1, TABLE, 1}, {2, TABLE, 1}});
    // Two TABLEs and one kind of theme: three sets of TILES count once, and the defaults, which
    // are nobody's, don't count.
    EXPECT_EQ(3, all->CountWarehouseAllItemTotal());
    // True asks about the current floor, false about all of them: floors 1 and 3 have TILES.
    EXPECT_EQ(1, all->CountTargetItemAreaSetTotal(TILES, true));
    EXPECT_EQ(2, all->CountTargetItemAreaSetTotal(TILES, false));
    EXPECT_EQ((List<int>{1, 3}), all->SearchAlreadySetThemeItem(TILES));

    all->RemoveWarehouseDataBySerialId(11, TILES, 1, false);   // themes only go when they are forced to
    EXPECT_EQ(1, all->CountTargetItemWarehouseTotal(TILES));
    all->RemoveWarehouseDataByItemId(TILES, 1, true);
    EXPECT_EQ(0, all->CountTargetItemWarehouseTotal(TILES));
    EXPECT_EQ(3, all->CountWarehouseAllItemTotal());   // it is still in use
    // The argument is a serial id: one of the two TABLEs goes.
    all->RemoveWarehouseBySell(2);
    EXPECT_EQ(1, all->CountTargetItemPossesionTotal(TABLE));

    // A second answer about the same room doubles nothing.
    all->UpdateRoomItemDataByRoomTask({.floorLayout = {Floor({})}}, {{1, TABLE, 1}}, true);
    EXPECT_EQ(1, all->CountTargetItemWarehouseTotal(TABLE));
    EXPECT_FALSE(all->CheckJukeboxItem());
    // It needn't stand in the room; lying in the warehouse is enough.
    all->AddWarehouseData(21, JUKEBOX, 1);
    EXPECT_TRUE(all->CheckJukeboxItem());
}

TEST_F(PlayersRoom, IsChangedInOnePlace)
{
    Enter({.floorLayout = {Floor({{1, 0, 0, 0}})}}, {{1, TABLE, 1}, {4, LAMP, 1}});
    // Changed through one singleton and read through the other, as both share the floor.
    Shared<RoomItemSetData> lamp = current->SetupItem(4, LAMP, 1, {5, 5}, DirType::Left, 0);
    EXPECT_EQ("1 4 ", Placed(1));
    EXPECT_EQ(0, all->CountTargetItemWarehouseTotal(LAMP));
    current->ReceiptItem(1, TABLE, 1);
    EXPECT_EQ("4 ", Placed(1));
    EXPECT_EQ(1, all->CountTargetItemWarehouseTotal(TABLE));
    // The returned pointer is the floor's own entry, so Placed sees this write at once.
    lamp->Pos = RoomDefine::INVALID_POS;   // not put down yet
    EXPECT_EQ("", Placed(1));

    // From the shop it has no number before it is paid.
    current->AddSetUpData(RoomDefine::RESERVED_SETBUY_SERIAL_ID, LAMP, 1, {2, 2}, DirType::Left, 0);
    EXPECT_EQ(1, all->CountTargetItemAreaSetTotal(LAMP, true));
    current->UpdateTempSetItemDataToNewSerialId(812);
    // Lamp 4 still has no place, so the paid one appears alone.
    EXPECT_EQ("812 ", Placed(1));
    EXPECT_EQ(DirType::Left, current->ItemSetDataDic()[812]->DirType);
}

TEST_F(PlayersRoom, RemembersWhatTheServerMustHear)
{
    using enum RoomDefine::eItemType;
    // These kinds have no flag.
    for (auto type : {None, Max})
        current->SetUpdateApiEnable(type);
    EXPECT_FALSE(current->IsUpdateApiAny());
    for (auto type : {FloorTheme, WallTheme, BgTheme}) {
        current->SetUpdateApiEnable(type);
        EXPECT_TRUE(current->IsUpdateApi(eRoomUpdateFlag::Theme));
        EXPECT_FALSE(current->IsUpdateApi(eRoomUpdateFlag::Floor));
        // Without this the next kind would pass on the flag of the one before.
        current->ClearUpdateApiEnable();
    }
}

TEST_F(PlayersRoom, KnowsWhatTheFurnitureHasMade)
{
    constexpr int HOUR = 3600;
    int64_t now = UserData::Instance()->NowUnixTime();
    struct Case {
        int64_t since;
        int delivered, expected;
    };
    // A start of 0 gives 0, even with 4 delivered. At 2 hours 59 minutes, two whole hours add 2 to
    // the 2 delivered; the full third makes 5, and ten hours stay at the limit of 5. A start in
    // the future adds nothing.
    for (auto [since, delivered, expected] :
         {Case{0, 4, 0}, Case{now, 2, 2}, Case{now - 3 * HOUR + 60, 2, 4}, Case{now - 3 * HOUR, 2, 5},
          Case{now - 10 * HOUR, 2, 5}, Case{now + 9 * HOUR, 2, 2}})   // the last after a clock was set back
        EXPECT_EQ(expected, RoomItemProductData(1, delivered, 0, since).CalcProductItemNum(HOUR, 5, 1)) << now - since;
    EXPECT_EQ(3, RoomItemProductData(1, 3, 0, now - HOUR).CalcProductItemNum(0, 5, 1));   // it makes nothing

    Enter({.floorLayout = {Floor({{1, 0, 0, 0}, {2, 0, 5, 5}}), Floor({{3, 0, 0, 0}})}},
          {{1, OVEN, 1, 0, now - 2 * HOUR, 1}, {2, LAMP, 1, 0, now - 2 * HOUR, 1}, {3, OVEN, 1}});
    // OVEN 1 has 1 and two hours' worth, which makes 3. The LAMP produces nothing, and OVEN 3 has
    // no start yet.
    EXPECT_EQ(3, all->CalcProductItemNum());
    all->AddProductItemData({{3, OVEN, 1, 0, now - HOUR, 0}, {2, LAMP, 1, 0, now - HOUR, 4}, {9, OVEN, 1, 0, now, 4}});
    // OVEN 3, on the second floor, adds 1 for its hour; the LAMP still counts for nothing and 9
    // isn't in the room.
    EXPECT_EQ(4, all->CalcProductItemNum());
    current->DeleteSetUpItem(1);
    EXPECT_EQ(1, all->CalcProductItemNum());
}

TEST_F(PlayersRoom, KnowsWhenNoMoreFits)
{
    constexpr int HOUR = 3600, REWARD = 901;
    int64_t now = UserData::Instance()->NowUnixTime();
    Enter({.floorLayout = {Floor({{1, 0, 0, 0}, {2, 0, 5, 5}}), Floor({{3, 0, 0, 0}})}},
          {{1, OVEN, 1, 0, now - HOUR - 60, 1}, {2, OVEN, 1, 0, now - 4 * HOUR, 0}, {3, LAMP, 1}});
    // OVEN 1 lacks 4 of 5, so it is full 4 hours after its start. OVEN 2 would be full in one
    // hour, but the first one found decides, not the earliest time.
    EXPECT_EQ(now + 3 * HOUR - 60, all->CalcProductPushTime(REWARD));   // the first one counts
    EXPECT_EQ(0, all->CalcProductPushTime(REWARD + 1));
    // While its level rises an item is passed over, so OVEN 2 answers: it began 4 hours ago and
    // needs 5.
    all->UpdateLevel({1, OVEN, 1, now + 600, 0, 2});   // it rests
    EXPECT_EQ(now + HOUR, all->CalcProductPushTime(REWARD));
    all->UpdateLevel({2, OVEN, 1, 0, now - 9 * HOUR, 0});
    // 9 hours ago plus 5 hours: a time in the past is returned too.
    EXPECT_GT(now, all->CalcProductPushTime(REWARD));   // it has been full for long
}

TEST_F(PlayersRoom, TellsOnceWhatWasWon)
{
    Enter({.floorLayout = {Floor({{1, 0, 0, 0}})}}, {{1, TABLE, 1}, {3, SHELF, 1}});
    auto won = RoomUtil::GetDungeonRewardItem();
    EXPECT_EQ(1, won.Count());
    // The area also gives a RUG, which he doesn't own, so it isn't told. The TABLE stands in the
    // room and the SHELF lies in the warehouse; both count as his.
    EXPECT_EQ((List<int>{TABLE}), won[9]);
    won = RoomUtil::GetTowerRewardItem();
    EXPECT_EQ(1, won.Count());
    EXPECT_EQ((List<int>{SHELF}), won[8]);

    // The marks alone silence both; the items are still his.
    SaveDataManager::Instance()->SetDungeonClearRewardAnnounce(9, true);
    SaveDataManager::Instance()->SetTowerClearRewardAnnounce(8, true);
    EXPECT_EQ(0, RoomUtil::GetDungeonRewardItem().Count() + RoomUtil::GetTowerRewardItem().Count());
}

TEST_F(PlayersRoom, KnowsHowFarALevelUpIs)
{
    int64_t now = UserData::Instance()->NowUnixTime();
    Enter({.floorLayout = {Floor({{1, 0, 0, 0}}), Floor({{2, 0, 0, 0}})}}, {{1, LAMP, 1}, {2, OVEN, 1, now + 100}});
    int floorId = 0;
    // Finds the OVEN on a floor that isn't the current one and writes that floor's id into its
    // argument.
    Shared<RoomItemSetData> oven = all->SearchNowLvUpItem(&floorId);
    EXPECT_EQ(2, floorId);
    // Despite the name this is the time gone by: 600 for the level less the 100 still to go.
    EXPECT_EQ(500, oven->CalcLevelUpRemainTime());
    EXPECT_FALSE(oven->IsLevelUpProgressComplete());
    oven->LevelUpEndTime = now - 10;
    // Past the end it stays at the full 600.
    EXPECT_EQ(600, oven->CalcLevelUpRemainTime());
    EXPECT_TRUE(oven->IsLevelUpProgressComplete());
}

TEST_F(PlayersRoom, ForASeasonOneThingStandsForAnother)
{
    auto idAt = [](int itemId, const char* time) {
        // Reads the result unchecked, so it is only for items that exist; for id 0 the answer is
        // null.
        return RoomUtil::GetDataConsiderationChangeItem(itemId, TimeUtil::ToUnixTime(time))->id;
    };
    // In December 2050 the row for the TABLE puts the LAMP in its place.
    EXPECT_EQ(LAMP, idAt(TABLE, "2050/12/24 20:00:00"));
    EXPECT_EQ(TABLE, idAt(TABLE, "2051/01/01 00:00:00"));
    EXPECT_EQ(RUG, idAt(RUG, "2050/12/24 20:00:00"));   // there is no such other
    EXPECT_FALSE(RoomUtil::GetDataConsiderationChangeItem(0, 1));
}

TEST_F(PlayersRoom, TellsTimesInWords)
{
    // At most three units are shown, from the largest one down. Zeros stay if something smaller is
    // left over, even if that isn't shown: 86401 seconds give 1d 0h 0m, but 86400 give 1d.
    for (auto [seconds, words] :
         {std::pair{0, "0d"}, {59, "59s"}, {60, "1m"}, {61, "1m 1s"}, {3600, "1h"}, {3605, "1h 0m 5s"}, {3660, "1h 1m"},
          {3661, "1h 1m 1s"}, {86400, "1d"}, {86401, "1d 0h 0m"}, {90000, "1d 1h"}, {90061, "1d 1h 1m"}})
        EXPECT_EQ(words, RoomUtil::ParseTime(seconds)) << seconds;

    UserData::Instance()->InitSettingParameter->RoomSetting =
        MakeShared<RoomSetting>(RoomSetting{.ShorteningTime = 600, .UseJewel = 1});
    // Each full 600 seconds adds a jewel to the first: 599 / 600 + 1 = 1, 600 / 600 + 1 = 2.
    for (auto [seconds, jewels] : {std::pair{1, 1}, {599, 1}, {600, 2}})
        EXPECT_EQ(jewels, RoomUtil::CalcShortCutJewelCost(seconds));
}

TEST(RoomHours, ChangeTheLightAndTheGreetings)
{
    using enum RoomDefine::eTimeZone;
    // The hours on both sides of each change: day from 5, evening from 16, night from 19.
    for (auto [hour, light] :
         {std::pair{4, Night}, {5, DayTime}, {15, DayTime}, {16, Evening}, {18, Evening}, {19, Night}})
        EXPECT_EQ(light, RoomUtil::GetTimeZone(hour)) << hour;
    using Greeting = eRoomCharaVoiceTimeZone;
    // Between the greetings there are hours with none, such as 10 and 14.
    for (auto [hour, greeting] :
         {std::pair{6, Greeting::None}, {7, Greeting::Morning}, {10, Greeting::None}, {12, Greeting::Noon},
          {14, Greeting::None}, {22, Greeting::Night}, {23, Greeting::Night}})
        EXPECT_EQ(greeting, RoomUtil::CalcCharaVoiceTimeZone(hour)) << hour;

    RoomItemBackgroundData sky;
    sky.idArray = {{1}, {2}, {3}};
    // Evening takes the second entry.
    EXPECT_EQ(2, sky.GetBgId(Evening));
}

TEST(FurnituresPictures, GoByTheirLevels)
{
    RoomItemSetupData item;
    // Without any data the answer is an empty one, not a failure.
    EXPECT_TRUE(item.SearchCollisionDataByLevel(1).pointArray.IsEmpty());
    item.collisionList = {{.level = 1, .pointArray = {{}}}, {.level = 2, .pointArray = {{}, {}}}};
    EXPECT_EQ(2, item.SearchCollisionDataByLevel(2).pointArray.Count());
    EXPECT_EQ(1, item.SearchCollisionDataByLevel(3).pointArray.Count());   // as at the first

    item.offsetList = {{.level = 1, .invert = RoomItemSetupData::Invert::L, .originX = 7}};
    EXPECT_EQ(7, item.SearchOffsetDataByLevel(1, RoomItemSetupData::Invert::L)->originX);
    // Unlike collisions, offsets have no substitute: another side or level gives null.
    EXPECT_FALSE(item.SearchOffsetDataByLevel(1, RoomItemSetupData::Invert::R));
    EXPECT_FALSE(item.SearchOffsetDataByLevel(2, RoomItemSetupData::Invert::L));

    item.touchAnimeMax = 3;
    std::set<std::string> names;
    // With 100 draws, a name that can come up is all but sure to do so; a fourth one would show as
    // well.
    for (int i = 0; i < 100; i++)
        names.insert(item.GetTouchAnimeName());
    EXPECT_EQ((std::set<std::string>{"random_00", "random_01", "random_02"}), names);
}
