/*
 * Tries the requests of the room against the test server, and then the same house on the screen.
 * RoomOnServer enters the room as it is set up and gives the others their steps: fetching the
 * house anew, sending a floor, or rewriting the saved furniture. FurnitureTrade adds the shop,
 * FurnitureWork lets time pass by moving saved times, and RoomOnScreen opens the real view.
 * Requests are queued and go out in Exec, whose text is empty or holds the refusal, so most checks
 * look for a piece of that text.
 */
#include "data/MissionDefine.h"
#include "engine/base/Json.h"
#include "modes/room/RoomSpriteController.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomRequests.h"
#include "modes/room/item/RoomItemFloorProductItem.h"
#include "modes/room/item/RoomItemIconBase.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/ui/RoomUIManager.h"
#include "outgame/mission/MissionData.h"
#include "outgame/mission/MissionRequests.h"
#include "ui/screen/BlockLayerManager.h"
#include "rules/PresentInfo.h"
#include "rules/StoryUtility.h"
#include "skeleton/SkeletonController.h"
#include "server/TestQuests.h"

// This and the small records below each stand for one part of what is saved for a player. Writing
// one replaces the part that it names: an empty Coins leaves him without items.
struct SampleHouse {
    void Fields(FieldList& list);
    RoomWholeLayout roomLayout;
};
FIELDS(SampleHouse, roomLayout)

struct StoriesRead {
    void Fields(FieldList& list);
    List<int> readStoryIds{4001001, 4001002, 4001003};   // with which the floors open
};
FIELDS(StoriesRead, readStoryIds)

struct Coins {
    void Fields(FieldList& list);
    List<InventoryInfo> itemList;
};
FIELDS(Coins, itemList)

struct HeapOfGold {
    void Fields(FieldList& list);
    UserGold userGold;
};
FIELDS(HeapOfGold, userGold)

struct HouseItems {
    void Fields(FieldList& list);
    List<RoomUserItem> userRoomItemList;
};
FIELDS(HouseItems, userRoomItemList)

struct StoreSize {
    void Fields(FieldList& list);
    int maxStorageNum = 0;
};
FIELDS(StoreSize, maxStorageNum)

// The sample player at home. What stands where is written in content/player/room_layout.json.
struct RoomOnServer : QuestsOfServer {
    // These are serial numbers, one for each single piece; the kinds that the shop sells have
    // numbers of their own in FurnitureTrade. OTHER_STOOL is 115 because it follows STOOL, so
    // nothing can be put between the two.
    enum : int {
        RUG = 111,
        STOOL = 114,
        OTHER_STOOL,
        JUKEBOX = 117,
        WINDOW = 151,
        ON_FLOOR_2 = 201,
        STORED_STOOL = 401
    };

    Shared<RoomAllDataManager> all = RoomAllDataManager::CreateInstance();

    RoomOnServer()
    {
        // Init has to come before Enter, which ends by building the present house on top of the
        // manager's data.
        all->Init();
        Enter();
    }
    void Enter()
    {
        // The answer brings the house as the server has it, and InitCurrentData makes the game's
        // picture from it. Without the second step Layout would still tell of the floors as they
        // were before.
        ApiManager::Instance()->AddRoomStartPostParam({});
        EXPECT_EQ("", Exec());
        all->InitCurrentData();
    }
    std::string Update(int floorId, const RoomFloorLayout& layout, int background = -1)
    {
        ApiManager::Instance()->AddRoomUpdatePostParam(
            {.floorNumber = floorId, .layout = MakeShared<RoomFloorLayout>(layout), .backgroundTheme = background});
        return Exec();
    }
    // Changes saved furniture as no request could. The pieces are taken from the answer to
    // entering the room, changed one by one, and written straight to the server. The manager in
    // all isn't told, so a test that looks there has to call Enter afterwards.
    void Change(const std::function<void(RoomUserItem&)>& change)
    {
        HouseItems items;
        auto requests = ApiManager::Instance();
        requests->AddRoomStartPostParam({}, Bind(requests, [&](const RoomStartReceiveParam& answer) {
            items.userRoomItemList = answer.UserRoomItemList;
        }));
        EXPECT_EQ("", Exec());
        for (RoomUserItem& item : items.userRoomItemList)
            change(item);
        server.Write(user()->UserInfo->ViewerId, items);
    }
    RoomFloorLayout Layout(int floorId = 1) { return all->GenerateRoomFloorLayout(floorId); }
    // Gives a reference into the layout, so that a test can move the piece by writing to it. It
    // holds only as long as nothing is added to or removed from the lists.
    static RoomItemPosition& Find(RoomFloorLayout& layout, int serialId)
    {
        for (List<RoomItemPosition>* places : {&layout.floor, &layout.wall})
            for (RoomItemPosition& place : *places)
                if (place.serialId == serialId)
                    return place;
        // A wrong number in a test ends here, and not in a case that passes for the wrong reason.
        throw std::runtime_error("this isn't on the floor");
    }
};

TEST_F(RoomOnServer, TheSampleHouseIsFullAndEverythingFits)
{
    EXPECT_EQ(3, all->FloorMax);
    int items = 0;
    for (int floorId : {1, 2, 3}) {
        // Each floor is sent back just as it was received. That the server takes it shows that the
        // sample keeps the rules that players are held to.
        RoomFloorLayout layout = Layout(floorId);
        EXPECT_EQ("", Update(floorId, layout)) << floorId;
        items += layout.floor.Count() + layout.wall.Count();
    }
    EXPECT_GE(items, 30);
    int placed = 0;
    // A new player in a database of his own has the house as it was written, before anybody
    // entered it. Equal counts mean that no piece was dropped when the sample player came in.
    auto written = Players(server.folder.path + "/others.db").SignUp("somebody").Read<SampleHouse>();
    for (const RoomFloorLayout& floor : written.roomLayout.floorLayout)
        placed += floor.floor.Count() + floor.wall.Count();
    EXPECT_EQ(placed, items);
}

TEST_F(RoomOnServer, FurnishesAFloorWhenItOpens)
{
    int items = Layout(2).floor.Count();
    Profile profile{*user()->UserInfo};
    // Sets the level on the server and comes in again, since the number of open floors is worked
    // out from there. With level 4 one floor is open, with level 8 two.
    auto enterWith = [&](int level) {
        profile.userInfo.TeamLevel = level;
        server.Write(user()->UserInfo->ViewerId, profile);
        Enter();
    };
    enterWith(4);
    EXPECT_EQ(1, all->FloorMax);
    RoomFloorLayout layout = Layout();
    layout.floor.Add({ON_FLOOR_2, 1, 15, 15});   // it lay in the store, and stays where he puts it
    EXPECT_EQ("", Update(1, layout));
    enterWith(8);
    EXPECT_EQ(2, all->FloorMax);
    // One less than at first: the piece that he put on the first floor is not taken away from
    // there to furnish the second. What the server has arranged must also pass its own check, so
    // it is sent back below.
    EXPECT_EQ(items - 1, Layout(2).floor.Count());
    EXPECT_EQ("", Update(2, Layout(2)));
}

TEST_F(RoomOnServer, KeepsWhatWasMoved)
{
    auto furnished = [this] {   // which earns an emblem
        ApiManager::Instance()->AddMissionIndexPostParam({});
        EXPECT_EQ("", Exec());
        return user()->UsualMissionData->GetUserMissionInfo(31000006)->ClearNum;
    };
    RoomFloorLayout layout = Layout();
    // Sending the same layout again doesn't count for the mission. The exchange of stools further
    // down does, once.
    EXPECT_EQ("", Update(1, layout));
    EXPECT_EQ(0, furnished());
    // Number, direction, then x and y. Direction 1 is the one that is found again as Left.
    RoomItemPosition free{STORED_STOOL, 1, 15, 15};
    layout.floor.Add(free);
    // One stool goes up and another back into the store in the same update. A search for the
    // stored one finds nothing afterwards, as the search covers what stands in the room.
    layout.floor.RemoveAll([](const RoomItemPosition& place) { return place.serialId == STOOL; });
    EXPECT_EQ("", Update(1, layout));
    Enter();
    int floorId = 0;
    Shared<RoomItemSetData> stool = all->SearchRoomItemSetDataBySerialId(STORED_STOOL, &floorId);
    EXPECT_EQ(1, floorId);
    EXPECT_EQ((RoomPos{15, 15}), stool->Pos);
    EXPECT_EQ(RoomDefine::DirType::Left, stool->DirType);
    EXPECT_FALSE(all->SearchRoomItemSetDataBySerialId(STOOL));
    EXPECT_EQ(1, furnished());
}

TEST_F(RoomOnServer, RefusesWhatCannotBe)
{
    // Each case changes a fresh layout, and answer is a piece of the refusal that must come. Cases
    // that name no floor or background use the first floor and leave the background alone.
    struct Case {
        const char *what, *answer;
        std::function<void(RoomFloorLayout&)> change;
        int floorId = 1, background = -1;
    };
    auto move = [](int serialId, int x, int y) {
        return [=](RoomFloorLayout& layout) { Find(layout, serialId).x = x, Find(layout, serialId).y = y; };
    };
    // 15, 15 is free in the sample, as other tests use it. So the refusal is about the piece and
    // not about something that stands in its way.
    auto add = [](int serialId) { return [=](RoomFloorLayout& layout) { layout.floor.Add({serialId, 0, 15, 15}); }; };
    // The stool fits at 15, so 16 is the first place beyond the edge. The two cases that read
    // another piece's place look it up in the layout, so they don't depend on where the sample has
    // it.
    for (const auto& [what, answer, change, floorId, background] : {
             Case{"off the floor", "no room", move(STOOL, 16, 0)},
             Case{"off the wall", "no room", move(WINDOW, 14, 0)},
             Case{"on another", "no room", [&](auto& layout) { Find(layout, STOOL).x = Find(layout, OTHER_STOOL).x,
                                                               Find(layout, STOOL).y = Find(layout, OTHER_STOOL).y; }},
             Case{"on a rug", "no room", [&](auto& layout) { Find(layout, STOOL).x = Find(layout, RUG).x,
                                                             Find(layout, STOOL).y = Find(layout, RUG).y; }},
             Case{"with no such side", "no room", [&](auto& layout) { Find(layout, STOOL).direction = 2; }},
             Case{"somebody else's", "don't have", add(98765)},
             Case{"a theme", "no room", add(11)},
             Case{"on two floors", "another floor", add(ON_FLOOR_2)},
             Case{"twice", "only once", add(STOOL)},
             Case{"without what must stay", "has to stay",
                  [](auto& layout) { layout.floor.RemoveAll([](auto& place) { return place.serialId == JUKEBOX; }); }},
             Case{"a wall for a floor", "doesn't belong", [](auto& layout) { layout.theme->floorTheme = 21; }},
             Case{"a stool for a background", "doesn't belong", [](auto&) {}, 1, STOOL},
             Case{"a fourth floor", "isn't open", [](auto&) {}, 4},
         }) {
        RoomFloorLayout layout = Layout();
        change(layout);
        EXPECT_THAT(Update(floorId, layout, background), HasSubstr(answer)) << what;
    }
    // Taken from the game's own picture, which the refused updates haven't touched. After Enter it
    // comes from the server, so the two are equal only if none of the refusals left a trace there.
    std::string before = ToJson(Layout());
    Enter();
    EXPECT_EQ(before, ToJson(Layout()));
}

// The furniture shop
struct FurnitureTrade : RoomOnServer {
    // The kinds are what is sold. PUT_UP has to agree with the number that the server compares
    // with; it takes any other type of purchase as one for the store.
    enum { STOOL_KIND = 1002, STOOL_PRICE = 50, TABLE_KIND = 1018, BACKGROUND = 31, PUT_UP = 1, INTO_STORE = 2 };

    // Without any changes this is one stool for the store, so a test names just what is different.
    // A negative coinsShown is replaced in Buy by the coins that the game knows of.
    struct Purchase {
        int itemId = STOOL_KIND, count = 1, type = INTO_STORE;
        Shared<RoomFloorLayout> layout = nullptr;
        int coinsShown = -1;   // those that he has
    };
    std::string Buy(const Purchase& wanted)
    {
        // Emptied first, so that after a refusal no piece of an earlier purchase is taken for a
        // new one.
        bought.Clear();
        auto requests = ApiManager::Instance();
        requests->AddRoomItemBuyPostParam(
            {.itemId = wanted.itemId, .itemCount = wanted.count, .purchaseType = wanted.type, .floorNumber = 1,
             .backgroundTheme = BACKGROUND, .layout = wanted.layout, .hasUpdate = wanted.layout ? 1 : 0,
             .roomCoin = wanted.coinsShown < 0 ? user()->RoomCoin() : wanted.coinsShown},
            Bind(requests, [this](const RoomItemBuyReceiveParam& answer) { bought = answer.UserRoomItemList; }));
        return Exec();
    }
    std::string Sell(const List<int>& serialIds)
    {
        ApiManager::Instance()->AddRoomItemSellPostParam(
            {.serialIdList = serialIds, .floorNumber = 0, .backgroundTheme = -1, .layout = nullptr});
        return Exec();
    }
    // Adds the piece without asking whether it fits, because some tests want the server to refuse
    // it.
    Shared<RoomFloorLayout> LayoutWith(int serialId, int x, int y)
    {
        auto layout = MakeShared<RoomFloorLayout>(Layout());
        layout->floor.Add({serialId, 0, x, y});
        return layout;
    }
    int Owned(int itemId)
    {
        // The manager is thrown away and made anew, so the count comes from the server and not
        // from what the game has kept in memory. Some tests call this just for the fresh data and
        // ignore the number.
        RoomAllDataManager::DeleteInstance();
        all = RoomAllDataManager::CreateInstance();
        all->Init();
        Enter();
        return all->CountTargetItemPossesionTotal(itemId);
    }

    List<RoomUserItem> bought;
};

TEST_F(FurnitureTrade, WhatIsBoughtIsInStoreAndCanBeSoldAgain)
{
    int coins = user()->RoomCoin(), owned = Owned(STOOL_KIND);
    EXPECT_EQ("", Buy({.count = 2}));
    // Two stools at 50 are 100 coins.
    EXPECT_EQ(coins - 2 * STOOL_PRICE, user()->RoomCoin());
    EXPECT_EQ(owned + 2, Owned(STOOL_KIND));
    int earlier = bought[1].SerialId;
    EXPECT_EQ("", Sell({bought[0].SerialId, earlier}));
    EXPECT_EQ(owned, Owned(STOOL_KIND));
    EXPECT_LT(coins - 2 * STOOL_PRICE, user()->RoomCoin());
    // Another stool is bought after the first two are gone. The old number must still be refused,
    // so a new piece may not be given the number of a sold one.
    EXPECT_EQ("", Buy({}));
    EXPECT_THAT(Sell({earlier}), HasSubstr("don't have")) << "a sale that comes twice takes something else";
}

TEST_F(FurnitureTrade, WhatIsPutUpAtOnceStandsThere)
{
    // The layout carries the reserved number, and the server puts in that of the new stool. It is
    // then looked up under the number from the answer.
    EXPECT_EQ("", Buy({.type = PUT_UP, .layout = LayoutWith(RoomDefine::RESERVED_SETBUY_SERIAL_ID, 15, 15)}));
    ASSERT_EQ(1, bought.Count());
    Owned(STOOL_KIND);
    EXPECT_EQ((RoomPos{15, 15}), all->SearchRoomItemSetDataBySerialId(bought[0].SerialId)->Pos);

    constexpr int NO_WALLS = 5;
    auto layout = MakeShared<RoomFloorLayout>(Layout());
    // The reserved number works for a theme as it does for furniture. The walls are in use from
    // then on, so they can't be sold.
    layout->theme->wallTheme = RoomDefine::RESERVED_SETBUY_SERIAL_ID;
    EXPECT_EQ("", Buy({.itemId = NO_WALLS, .type = PUT_UP, .layout = layout}));
    Owned(NO_WALLS);
    EXPECT_EQ(NO_WALLS, all->CurrentRoomData->WallTheme->ItemID);
    EXPECT_THAT(Sell({bought[0].SerialId}), HasSubstr("still in your room"));
}

TEST_F(FurnitureTrade, CoinsThatHeCannotCarryWaitInThePresentBox)
{
    // There is room for 9999 - 9995 = 4 coins. The purse is filled up to the limit, and the rest
    // of the price arrives as one present.
    server.Write(user()->UserInfo->ViewerId, Coins{{{.Id = 90007, .Type = eInventoryType::Item, .Stock = 9995}}});
    int presents = user()->PresentInfo->PresentCount;
    EXPECT_EQ("", Sell({STORED_STOOL}));
    EXPECT_EQ(9999, user()->RoomCoin());
    EXPECT_EQ(presents + 1, user()->PresentInfo->PresentCount);
}

TEST_F(FurnitureTrade, WhatIsRefusedChangesNothing)
{
    constexpr int JUKEBOX_KIND = 1005, SEASONAL = 1008, WON = 1101, NOTHING = 4711;
    // Coins, stools and layout are noted before anything is tried. The counts are compared after
    // all the refusals together, so one that changed something would show at the end.
    int coins = user()->RoomCoin(), owned = Owned(STOOL_KIND);
    RoomFloorLayout now = Layout();
    RoomItemPosition stool = Find(now, STOOL);
    // Each line breaks one rule and leaves the rest of the purchase in order. The last one sends
    // the reserved number along with a purchase for the store, where it isn't filled in and so
    // belongs to nobody.
    const struct {
        const char *what, *answer;
        Purchase purchase;
    } PURCHASES[] = {
        {"what nobody knows", "isn't sold", {.itemId = NOTHING}},
        {"what isn't for sale", "isn't sold", {.itemId = JUKEBOX_KIND}},
        {"what is only won", "isn't sold", {.itemId = WON}},
        {"at another time of the year", "isn't sold", {.itemId = SEASONAL}},
        {"none", "so many", {.count = 0}},
        {"less than none", "so many", {.count = -1}},
        {"more than one can have", "so many", {.count = 3}},
        {"with coins that were spent", "has changed", {.coinsShown = coins + 1}},
        {"on another", "no room", {.type = PUT_UP, .layout = LayoutWith(-2, stool.x, stool.y)}},
        {"nowhere", "no layout", {.type = PUT_UP}},
        {"with an unpaid piece of the layout", "don't have", {.layout = LayoutWith(-2, 15, 15)}},
    };
    for (const auto& [what, answer, purchase] : PURCHASES)
        EXPECT_THAT(Buy(purchase), HasSubstr(answer)) << what;

    // The last sale names the same piece twice. The first mention is in order, and still the whole
    // sale has to be refused.
    const struct {
        const char *what, *answer;
        List<int> serialIds;
    } SALES[] = {
        {"what stands in the room", "still in your room", {STOOL}},
        {"on another floor", "still in your room", {ON_FLOOR_2}},
        {"the background", "Nobody buys", {BACKGROUND}},
        {"a floor in use", "still in your room", {12}},
        {"somebody else's", "don't have", {98765}},
        {"twice", "don't have", {STORED_STOOL, STORED_STOOL}},
    };
    for (const auto& [what, answer, serialIds] : SALES)
        EXPECT_THAT(Sell(serialIds), HasSubstr(answer)) << what;
    EXPECT_EQ(coins, user()->RoomCoin());
    EXPECT_EQ(owned, Owned(STOOL_KIND));
    EXPECT_EQ("", Buy({}));   // so he still has the coins that he was shown
}

TEST_F(FurnitureTrade, TheStoreCanBeFullAndThePurseEmpty)
{
    // The store is made just as large as what lies in it, so there is no place for one more. A
    // stool that is put up at once needs none and can still be bought.
    server.Write(user()->UserInfo->ViewerId, StoreSize{all->CountWarehouseAllItemTotal()});
    EXPECT_THAT(Buy({}), HasSubstr("store is full"));
    EXPECT_EQ("", Buy({.type = PUT_UP, .layout = LayoutWith(-2, 15, 15)}));
    server.Write(user()->UserInfo->ViewerId, Coins{});
    // He says that he has 0 coins, which agrees with the server. With any other number he would be
    // told that something has changed, and the price wouldn't be reached.
    EXPECT_THAT(Buy({.type = PUT_UP, .layout = LayoutWith(-2, 14, 15), .coinsShown = 0}), HasSubstr("afford"));
}

// What furniture makes by the server's clock, and its levels
struct FurnitureWork : RoomOnServer {
    enum { BASKET = 124, TABLE = 206, DESK = 304 };   // tickets, stamina, gold

    // All of it has stood there for so much longer.
    void After(int hours)
    {
        // Moving the saved times back has the same effect as waiting: after 3 hours they are 10800
        // seconds earlier. A 0 means that there is no such time and has to stay 0. Negative hours
        // put the times later, like a clock that was set back.
        Change([hours](RoomUserItem& item) {
            for (int64_t* time : {&item.ItemBaseTime, &item.LevelUpEndTime})
                *time -= *time == 0 ? 0 : hours * 3600;
        });
    }
    // The pointer to the method chooses the request and with it the type. It works for those
    // requests that have a serialId and need nothing else filled in.
    template <class Request>
    std::string Ask(void (ApiManager::*add)(const Request&), int serialId)
    {
        Request request{};
        request.serialId = serialId;
        (ApiManager::Instance().Get()->*add)(request);
        return Exec();
    }
    std::string Collect(int serialId) { return Ask(&ApiManager::AddRoomReceiveItemPostParam, serialId); }
    std::string Start(int serialId) { return Ask(&ApiManager::AddRoomLevelUpStartPostParam, serialId); }
    std::string Stop(int serialId) { return Ask(&ApiManager::AddRoomLevelUpStopPostParam, serialId); }
    std::string End(int serialId) { return Ask(&ApiManager::AddRoomLevelUpEndPostParam, serialId); }
    int Tickets() { return user()->SearchPossession(eInventoryType::Item, 23001); }
};

TEST_F(FurnitureWork, PilesUpToALimitAndIsCollectedOnce)
{
    // The answer is ignored, because there may be something to collect or not. In either case the
    // basket is empty afterwards.
    Collect(BASKET);   // whatever was there
    int tickets = Tickets();
    After(3);
    EXPECT_EQ("", Collect(BASKET));
    // One ticket an hour.
    EXPECT_EQ(tickets + 3, Tickets());
    EXPECT_THAT(Collect(BASKET), HasSubstr("nothing to collect"));
    After(-1);   // a clock that was set back
    EXPECT_THAT(Collect(BASKET), HasSubstr("nothing to collect"));
    // The hour that was taken back is still missing, so 99 hours have passed. That would be 99
    // tickets, but the basket stops at 15.
    After(100);
    EXPECT_EQ("", Collect(BASKET));
    EXPECT_EQ(tickets + 3 + 15, Tickets());
    int stamina = user()->UserInfo->UserStamina;
    ApiManager::Instance()->AddRoomReceiveItemAllPostParam({});
    EXPECT_EQ("", Exec());
    // The table holds 60 at most, the same number that its balloon is tested with further down.
    EXPECT_EQ(stamina + 60, user()->UserInfo->UserStamina);
}

TEST_F(FurnitureWork, TakesNothingFromAPurseThatHoldsMoreThanItsLimit)
{
    constexpr int MOST = 999999999;   // luck at the gold shop can bring more
    After(100);
    // 500 more than the limit, so the room for gold is below zero. Collecting must neither add to
    // the heap nor cut it down to the limit.
    server.Write(user()->UserInfo->ViewerId, HeapOfGold{{.GoldIdPay = 0, .GoldIdFree = MOST + 500}});
    Load();
    ApiManager::Instance()->AddRoomReceiveItemAllPostParam({});
    EXPECT_EQ("", Exec());
    // Loaded once more, so that the sum is the one the server has saved and not one that the game
    // has worked out from the answer.
    Load();
    EXPECT_EQ(MOST + 500, user()->TotalGold());
}

TEST_F(FurnitureWork, RisesInLevelOneAtATime)
{
    int coins = user()->RoomCoin();
    EXPECT_THAT(End(TABLE), HasSubstr("isn't ready"));
    EXPECT_THAT(Start(STOOL), HasSubstr("can't be raised"));
    EXPECT_EQ("", Start(TABLE));
    EXPECT_EQ(coins - 100, user()->RoomCoin());
    // One piece at a time: while the table is being raised, the desk has to wait, although nothing
    // else is wrong with it.
    EXPECT_THAT(Start(DESK), HasSubstr("Something else"));
    EXPECT_THAT(End(TABLE), HasSubstr("isn't ready"));
    EXPECT_EQ("", Stop(TABLE));
    // 100 coins were paid and half of them came back, so 50 are missing.
    EXPECT_EQ(coins - 50, user()->RoomCoin());
    EXPECT_THAT(Stop(TABLE), HasSubstr("any more"));

    EXPECT_EQ("", Start(TABLE));
    // An hour is longer than this level takes. From then on it can't be stopped for a refund, only
    // ended, and that once.
    After(1);
    EXPECT_THAT(Stop(TABLE), HasSubstr("any more"));
    EXPECT_EQ("", End(TABLE));
    EXPECT_THAT(End(TABLE), HasSubstr("isn't ready"));
    Enter();
    EXPECT_EQ(2, all->SearchRoomItemSetDataBySerialId(TABLE)->Level);
}

TEST_F(FurnitureWork, IsRaisedAtOnceForJewels)
{
    // Jewels stand in for the waiting. This works only while a level is being raised, so it is
    // refused before the start and again after the first success.
    auto shorten = [this] { return Ask(&ApiManager::AddRoomLevelUpShorteningPostParam, TABLE); };
    EXPECT_THAT(shorten(), HasSubstr("any more"));
    EXPECT_EQ("", Start(TABLE));
    int jewels = user()->TotalJewelNum();
    EXPECT_EQ("", shorten());
    EXPECT_GT(jewels, user()->TotalJewelNum());
    EXPECT_THAT(shorten(), HasSubstr("any more"));
    Enter();
    EXPECT_EQ(2, all->SearchRoomItemSetDataBySerialId(TABLE)->Level);
}

struct MissionsDone {
    void Fields(FieldList& list);
    List<UserMissionInfo> missions;
};
FIELDS(MissionsDone, missions)

TEST_F(FurnitureWork, CanWaitForAMission)
{
    constexpr int MISSION = 21001003;
    int viewerId = user()->UserInfo->ViewerId;
    // The table alone is set to level 2; the others are written back with the level they had.
    Change([](RoomUserItem& item) { item.RoomItemLevel = item.SerialId == TABLE ? 2 : item.RoomItemLevel; });
    EXPECT_THAT(Start(TABLE), HasSubstr("level is too low"));
    // With a high enough level the first refusal is out of the way, and the next condition comes
    // to light.
    Profile profile{*user()->UserInfo};
    profile.userInfo.TeamLevel = 20;
    server.Write(viewerId, profile);
    // A mission that is done but not yet accepted isn't enough. It counts once the player has
    // taken its reward, which the request below does.
    for (auto status : {eMissionStatusType::NoClear, eMissionStatusType::EnableReceive}) {
        server.Write(viewerId, MissionsDone{{{.MissionId = MISSION, .MissionStatus = static_cast<int>(status)}}});
        EXPECT_THAT(Start(TABLE), HasSubstr("a mission"));
    }
    List<int> raising;
    auto requests = ApiManager::Instance();
    requests->AddMissionAcceptPostParam({.type = static_cast<int>(eMissionType::Always), .id = MISSION, .buyId = -1},
                                        Bind(requests, [&](const MissionAcceptReceiveParam& answer) {
                                            raising = answer.RoomItemLevelMission;
                                        }));
    EXPECT_EQ("", Exec());
    EXPECT_EQ(List{MISSION}, raising) << "the game tells which furniture that is";
    EXPECT_EQ("", Start(TABLE));
}

// The same house on the screen
struct RoomOnScreen : RoomOnServer {
    RoomOnScreen()
    {
        // The stories must be saved before Load, and the game has to reckon their status before
        // the view is opened, since the floors depend on them. The manager made by RoomOnServer is
        // deleted so that the view makes its own. From here on all is out of date, and these tests
        // ask for the Instance.
        server.Write(user()->UserInfo->ViewerId, StoriesRead());
        Load();
        StoryUtility::UpdateAllStoryStatusDictionary(nullptr, true);
        RoomAllDataManager::DeleteInstance();
        Go(eViewId::ROOM_TOP);
    }
    void Go(eViewId view)
    {
        ViewManager::Instance()->ChangeView(view);
        Arrive();
    }
    void ChangeFloor(eRoomFloor floor)
    {
        RoomUIManager::Instance()->FloorChange(floor, true, false);
        Arrive();
    }
    void Arrive()   // and close what the server says
    {
        game.FramesUntil(
            [&] {
                // Taken out before it is called, so that each message is closed once and a message
                // that this brings up can set it again. It is tried in every frame, because a
                // message may come at any time while the view changes.
                std::exchange(close, nullptr)();
                return !ViewManager::Instance()->IsChanging();
            },
            3600);
    }
    // The next request to that path is answered with an error of the server instead of being
    // carried out. Those after it go through again, which the last test relies on.
    void Refuse(const std::string& path)
    {
        server.Obey("fault " + path + R"( code=102 {"server_error": {"status": 6, "title": "", "message": "No."}})");
    }
    // Finds pieces of the floor that is being shown, so a test has to change floors before it asks
    // for one from another.
    static RoomItemBase& Item(int serialId) { return *RoomItemManager::Instance()->GetRoomItemBySerialId(serialId); }
    // In the order in which the manager goes through its pieces. A piece's ItemIndex is used as
    // its place in this list.
    static List<int> Depths()
    {
        List<int> depths;
        RoomItemManager::Instance()->EachUsingItemId([&](RoomItemBase& item) { depths.Add(item.NowDepth()); });
        return depths;
    }
};

TEST_F(RoomOnScreen, ShowsAllFurnitureOfEachFloor)
{
    for (int floorId : {1, 2, 3}) {
        ChangeFloor(eRoomFloor(floorId));
        RoomFloorLayout layout = RoomAllDataManager::Instance()->GenerateRoomFloorLayout(floorId);
        int shown = 0;
        RoomItemManager::Instance()->EachUsingItemId([&](RoomItemBase& item) {
            shown++;
            // A piece without a picture or without a shape to touch would still be counted, so
            // both are asked for by themselves.
            EXPECT_TRUE(item.ItemObject().IsBase()) << "item " << item.ItemID() << " can't be seen";
            EXPECT_FALSE(item.SetupData()->collisionList.IsEmpty()) << "item " << item.ItemID() << " can't be touched";
        });
        EXPECT_EQ(layout.floor.Count() + layout.wall.Count(), shown) << floorId;
    }
}

TEST_F(RoomOnScreen, NothingChangesItsOrderWhileAPieceIsMoved)
{
    List<int> before = Depths();
    RoomItemBase& stool = Item(STOOL);
    int stoolsPlace = stool.ItemIndex();
    Vector3 scale = stool.sceneObject->LocalScale();
    // From here the stool is carried. It may be held over places where it couldn't be put down, so
    // the positions below needn't be free.
    stool.MoveOn();
    for (RoomPos pos : {RoomPos{0, 0}, {15, 15}, {4, 4}}) {
        stool.SetMovePos(pos);
        game.world.Frames(2);
        List<int> now = Depths();
        EXPECT_EQ(RoomItemBase::CARRIED_DEPTH, now[stoolsPlace]);
        // The stool's own depth is put back into the list, so that the comparison of the whole
        // lists speaks about the other pieces.
        now[stoolsPlace] = before[stoolsPlace];
        EXPECT_EQ(before, now);
    }
    EXPECT_FALSE(stool.IsMovePos({4, 4}, stool.DirType()));   // a rug lies there
    // Pos still tells where it stood before it was picked up, and that place doesn't count as
    // taken by the stool itself.
    EXPECT_TRUE(stool.IsMovePos(stool.Pos(), stool.DirType()));
    stool.MoveDirType(stool.DirType() == RoomDefine::DirType::Left ? RoomDefine::DirType::Right
                                                                   : RoomDefine::DirType::Left);
    // Put down without a new place, it gets back its old depth and size, although it was carried
    // about and turned.
    stool.MoveOff();
    EXPECT_EQ(before, Depths());
    EXPECT_EQ(scale, stool.sceneObject->LocalScale());
}

TEST_F(RoomOnScreen, ARaisedPieceFlashesAndTheScreenIsFreeAgain)
{
    RoomItemBase& stool = Item(STOOL);
    stool.LevelUpExec();
    // The flash blocks the screen while it lasts. Should it stay blocked, the wait runs out and
    // the test fails.
    EXPECT_TRUE(game.FramesUntil([] { return !BlockLayerManager::Instance()->IsColliderEnabled(); }));
    EXPECT_EQ(stool.NowDepth(), stool.ItemObject().BaseObject->GetSpriteHandle(stool.DirType())->Depth());
}

TEST_F(RoomOnScreen, ABalloonCountsWhatIsReadyAndAGaugeTheTimeToTheNextLevel)
{
    constexpr int TABLE = 206, FIVE_MINUTES = 300;
    ChangeFloor(eRoomFloor::SECOND);
    auto& table = dynamic_cast<RoomItemFloorProductItem&>(Item(TABLE));
    // Two frames pass first, so that the table can take in what has changed before its looks are
    // read.
    auto looks = [&] {
        game.world.Frames(2);
        return table.ItemObject().BaseObject->GetSkeletonAnimation(table.DirType())->GetCurrentSkin()->name;
    };
    auto isTouched = [&] {
        // The middle of the balloon is given relative to the table, so it is turned into a place
        // in the world before the touch is tried.
        const Matrix4& place = table.ItemRootObj()->ToWorld();
        return bool(table.TouchedIcon(place.Point(RoomDefine::BALLOON_ICON_COLLISION_CENTER).XY()));
    };
    auto record = RoomCurrentDataManager::Instance()->GetProductItemData(TABLE);
    // One piece is made every five minutes: after 1500 seconds there are 5, and the balloon is
    // half full. 90 intervals would give 90, but it stops at 60. An empty balloon can't be
    // touched.
    for (const auto& [intervals, made, skin] : {std::tuple{0, 0, "empty"}, {5, 5, "half"}, {90, 60, "max"}}) {
        record->LastCalcTime = user()->NowUnixTime() - intervals * FIVE_MINUTES;
        EXPECT_EQ(skin, looks());
        EXPECT_EQ(made, table.ProductNum());
        EXPECT_EQ(made > 0, isTouched());
    }

    // It rests until the player has seen its new level.
    auto tell = [&](int64_t secondsToGo) {
        // Level 1, with the end of the raising so many seconds from now; the game is told
        // directly, without the server.
        RoomAllDataManager::Instance()->UpdateLevel(
            {TABLE, table.ItemID(), 1, user()->NowUnixTime() + secondsToGo, 0, 0});
        table.UpdateConnect();
        game.world.Frames(2);
    };
    tell(900);
    EXPECT_EQ("empty", looks());
    EXPECT_FALSE(isTouched());
    // 900 seconds are half of the 1800 that this level takes. The tolerance is for the clock,
    // which runs on while the frames pass.
    EXPECT_NEAR(0.5, table.GetLevelUpRemainTimeParsent(), 0.01);
    // The time is up but the new level hasn't been taken yet, so the table can be touched again,
    // this time for its level.
    tell(0);
    EXPECT_TRUE(isTouched());
    EXPECT_TRUE(table.IsLevelUpPossible());
}

TEST_F(RoomOnScreen, ARefusalNeverKeepsThePlayerThere)
{
    RoomItemBase& stool = Item(STOOL);
    stool.ChangePos({15, 15}, RoomDefine::DirType::Left, false);
    // ChangePos moved the stool in the game alone. This marks the room as changed, so that leaving
    // it sends an update, which is then refused.
    RoomCurrentDataManager::Instance()->SetUpdateApiEnable(stool.ItemType());
    Refuse("room/update");
    Go(eViewId::HOME);
    EXPECT_EQ(eViewId::HOME, ViewManager::Instance()->CurrentViewId());

    // What was refused goes along with the next update.
    Go(eViewId::ROOM_TOP);
    EXPECT_EQ((RoomPos{15, 15}), Item(STOOL).Pos());
    Go(eViewId::HOME);
    // Without the manager the next visit has to fetch the house from the server, so the stool's
    // place at the end shows that the second update was saved.
    RoomAllDataManager::DeleteInstance();
    Refuse("room/start");
    Go(eViewId::ROOM_TOP);
    // The refused entry leads back to the home view, which is another change of view to wait for.
    Arrive();
    EXPECT_EQ(eViewId::HOME, ViewManager::Instance()->CurrentViewId());
    Go(eViewId::ROOM_TOP);
    EXPECT_EQ((RoomPos{15, 15}), Item(STOOL).Pos());
}
