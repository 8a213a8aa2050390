/*
 * Keeps what furniture a player has and where it stands. The books are read when a House is made,
 * changed in memory by arranging, buying and selling, and written back only by Save. Checks and
 * changes are mixed, so after a Refusal the House may be half changed and has to be dropped
 * without Save. A serial id that a request names goes through ItemOf, which proves that the player
 * has the piece, and KindOf, which looks up its kind. Arrange only moves pieces; BeginWork, called
 * after it, starts or ends what they make.
 */
#include "server/House.h"

#include "data/eSystemId.h"
#include "modes/room/data/RoomMapDataController.h"
#include "server/Presents.h"
#include "server/Rewards.h"

using ItemType = RoomDefine::eItemType;

static constexpr int NOBODYS = 0;   // the serial id of a theme that the player doesn't have

FIELDS(House::Books, userRoomItemList, roomLayout, maxStorageNum, Optional(lastFurniture), Optional(furniturePutUp))

House::House(Visit& visit) : visit(visit), books(visit.player.Read<Books>())
{
    int level = visit.player.Read<Profile>().userInfo.TeamLevel;
    // The highest released floor counts, not the number of rows: a MAX of ROOM_1F + 1 gives 2
    // floors. The lower limit below keeps one floor at any level.
    int lastFloor = book.NumberOf("SELECT MAX(system_id) FROM content_release_data WHERE system_id BETWEEN 601 AND 603"
                                  " AND team_level <= ",
                                  level);
    int floors = std::max(1, lastFloor - static_cast<int>(eSystemId::ROOM_1F) + 1);
    // NewFloor takes the present count as the index of the floor to furnish, so floors have to be
    // added one at a time.
    while (books.roomLayout.floorLayout.Count() < floors)
        books.roomLayout.floorLayout.Add(NewFloor());
    books.roomLayout.floorLayout.Resize(floors);   // the others are furnished when they open
    // Lifts the counter to the highest serial id held. Held ids 4 and 9 with a counter of 0 give
    // 9, and Receive goes on with 10.
    for (const RoomUserItem& item : books.userRoomItemList)
        books.lastFurniture = std::max(books.lastFurniture, item.SerialId);
}

// As everybody gets it, but for what the player has put up elsewhere or sold
RoomFloorLayout House::NewFloor() const
{
    // The books of viewer 0 serve as the pattern. Only this copy of the player gets that id; the
    // visit keeps the real one.
    Player anybody = visit.player;
    anybody.viewerId = 0;
    List<RoomFloorLayout> floors = anybody.Read<Books>().roomLayout.floorLayout;
    int index = books.roomLayout.floorLayout.Count();
    if (index >= floors.Count())
        return {};
    // The pattern's serial ids are looked up among the player's own, so a piece is set only if he
    // still has it and uses it nowhere. Otherwise it could stand on two floors.
    auto isStored = [this](int serialId) {
        for (const RoomUserItem& item : books.userRoomItemList)
            if (item.SerialId == serialId)
                return !IsInUse(serialId);
        return false;
    };
    for (List<RoomItemPosition>* places : {&floors[index].floor, &floors[index].wall})
        places->RemoveAll([&](const RoomItemPosition& place) { return !isStored(place.serialId); });
    return floors[index];
}

RoomStartReceiveParam House::Show() const
{
    RoomStartReceiveParam answer;
    answer.RoomLayout = MakeShared<RoomWholeLayout>(books.roomLayout);
    answer.MaxStorageNum = books.maxStorageNum;
    answer.UserRoomItemList = books.userRoomItemList;
    return answer;
}

// Answers the entry in the books itself, so changes to it are kept by Save. Don't hold it while
// pieces are added or removed.
RoomUserItem& House::ItemOf(int serialId)
{
    for (RoomUserItem& item : books.userRoomItemList)
        if (item.SerialId == serialId)
            return item;
    throw Refusal("You don't have this furniture.");
}

House::Furniture House::KindOf(const RoomUserItem& item)
{
    // The left joins keep the row of furniture that has no setup or no effect; with plain joins it
    // would be refused as unknown.
    Query row = book.master.Query("SELECT item_type, enable_remove, grid_width, grid_height, reward_get FROM room_item"
                                  " LEFT JOIN room_setup ON room_item_id = room_item.id"
                                  " LEFT JOIN room_effect ON room_effect.id = effect_id_1 WHERE room_item.id = " +
                                  std::to_string(item.RoomItemId));
    if (!row.Step())
        throw Refusal("Nobody knows this furniture.");
    return {ItemType(row.GetInt(0)), row.GetInt(1) != 0, row.GetInt(2), row.GetInt(3), row.GetInt(4) != 0};
}

void House::RequireTheme(int serialId, ItemType type)
{
    if (KindOf(ItemOf(serialId)).type != type)
        throw Refusal("This doesn't belong there.");
}

// Themes aren't among these ids; IsInUse has to ask for them separately.
List<int> House::SerialIds(const RoomFloorLayout& layout)
{
    List<int> ids;
    for (const List<RoomItemPosition>* places : {&layout.floor, &layout.wall})
        for (const RoomItemPosition& place : *places)
            ids.Add(place.serialId);
    return ids;
}

void House::RequireThatAllFits(const RoomFloorLayout& layout)
{
    // The grid begins empty and each piece is marked after its check, so of two that overlap the
    // second is refused.
    RoomMapDataController grid;
    for (const RoomItemPosition& place : layout.floor) {
        Furniture item = KindOf(ItemOf(place.serialId));
        auto side = static_cast<RoomDefine::DirType>(place.direction);
        RoomPos pos{place.x, place.y};
        bool isSide = side == RoomDefine::DirType::Right || side == RoomDefine::DirType::Left;
        if (item.type != ItemType::Floor || !isSide ||
            !grid.CheckEnableFloorMovePos(pos, item.width, item.height, side))
            throw Refusal("There is no room for this on the floor.");
        grid.AddFloorFlag(pos, item.width, item.height, side, place.serialId, false);
    }
    for (const RoomItemPosition& place : layout.wall) {
        Furniture item = KindOf(ItemOf(place.serialId));
        RoomPos pos{place.x, place.y};
        if (item.type != ItemType::Wall || !grid.IsFreeOnOneWall(pos, item.width, item.height))
            throw Refusal("There is no room for this on the wall.");
        grid.AddWallFlag(pos, item.width, item.height, place.serialId);
    }
}

// Of themes the store has one each, which doesn't count here: they are never put down.
int House::CountStored() const
{
    int placed = 0;
    for (const RoomFloorLayout& floor : books.roomLayout.floorLayout)
        placed += SerialIds(floor).Count();
    return books.userRoomItemList.Count() - placed;
}

void House::RequireSpaceInStore(int before) const
{
    // Only growth is refused. With a limit of 100, going from 105 to 104 passes, but from 105 to
    // 106 doesn't, so an overfull store can still be emptied.
    if (int stored = CountStored(); stored > before && stored > books.maxStorageNum)
        throw Refusal("Your store is full.");
}

void House::Arrange(int floorNumber, const RoomFloorLayout& layout)
{
    List<RoomFloorLayout>& floors = books.roomLayout.floorLayout;
    if (floorNumber < 1 || floorNumber > floors.Count())
        throw Refusal("This floor isn't open yet.");
    RoomFloorLayout& floor = floors[floorNumber - 1];
    // Both have to be taken before the floor is cleared below, as they are compared with what
    // stands there afterwards.
    List<int> before = SerialIds(floor), now = SerialIds(layout);
    int stored = CountStored();
    if (now.Count() > RoomDefine::SET_ROOM_ITEM_MAX)
        throw Refusal("This is too much for one floor.");
    // IndexOf finds the first place of an id, so a second mention has another index and is
    // refused.
    for (int i = 0; i < now.Count(); i++)
        if (now.IndexOf(now[i]) != i)
            throw Refusal("You have this only once.");
    // A piece that is being raised or can't be removed may move about its floor, but must be named
    // again in the new layout.
    for (int serialId : before)
        if (!now.Contains(serialId) &&
            (ItemOf(serialId).LevelUpEndTime != 0 || !KindOf(ItemOf(serialId)).canBeRemoved))
            throw Refusal("This has to stay on its floor.");

    // Cleared first, so that the loop finds only what stands on the other floors. Else each piece
    // that stays here would be refused.
    floor = {};
    for (const RoomFloorLayout& other : floors)
        for (int serialId : SerialIds(other))
            if (now.Contains(serialId))
                throw Refusal("This stands on another floor.");
    RequireThatAllFits(layout);
    // Only pieces that weren't on this floor count; moving one about adds nothing.
    for (int serialId : now)
        books.furniturePutUp += !before.Contains(serialId);
    floor.floor = layout.floor;
    floor.wall = layout.wall;
    // Asked after the new places are in the books, since CountStored reads them there.
    RequireSpaceInStore(stored);

    floor.theme = layout.theme;
    if (floor.theme && floor.theme->floorTheme != NOBODYS)
        RequireTheme(floor.theme->floorTheme, ItemType::FloorTheme);
    if (floor.theme && floor.theme->wallTheme != NOBODYS)
        RequireTheme(floor.theme->wallTheme, ItemType::WallTheme);
}

List<RoomUserItem> House::BeginWork()
{
    List<int> placed;
    for (const RoomFloorLayout& floor : books.roomLayout.floorLayout)
        placed.AddRange(SerialIds(floor));
    List<RoomUserItem> beginners;
    for (RoomUserItem& item : books.userRoomItemList) {
        bool isPlaced = placed.Contains(item.SerialId);
        bool rests = item.LevelUpEndTime != 0;
        // Skips what is already in the right state: placed with a running clock, or stored without
        // one. KindOf comes last, as it needs a query. Resting pieces get their clock back from
        // StopLevelUp or EndLevelUp.
        if (rests || isPlaced == (item.ItemBaseTime != 0) || !KindOf(item).makesSomething)
            continue;
        // A piece taken away loses what it had made and nobody collected.
        item.ItemBaseTime = isPlaced ? visit.time : 0;
        if (isPlaced)
            beginners.Add(item);
        else
            item.ItemCount = 0;
    }
    return beginners;
}

void House::ChangeBackground(int serialId)
{
    RequireTheme(serialId, ItemType::BgTheme);
    books.roomLayout.backgroundTheme = serialId;
}

// Exactly one entry, which Buy and the level-ups read as Purse()[0].
List<InventoryInfo> House::Purse() const
{
    InventoryInfo coins = Rewards::Coins(eCurrencyId::RoomCoin);
    coins.Stock = Rewards::StockOf(visit.player, coins);
    return {coins};
}

List<RoomUserItem> House::Buy(int itemId, int count, int shownCoins)
{
    std::string now = MasterBook::Date(visit.time);
    Query good = book.master.Query("SELECT cost_item_num, max_possession_num FROM room_item WHERE id = " +
                                   std::to_string(itemId) + " AND cost_item_num >= 0 AND shop_start <= " + now +
                                   " AND (shop_end = '' OR shop_end >= " + now + ")");
    if (!good.Step())
        throw Refusal("This isn't sold.");
    // Pieces in the room count as well as those in store. With a limit of 5 and 3 owned, 2 more
    // can be bought, but not 3.
    int price = good.GetInt(0), owned = 0;
    for (const RoomUserItem& item : books.userRoomItemList)
        owned += item.RoomItemId == itemId;
    if (count < 1 || count > good.GetInt(1) - owned)
        throw Refusal("You can't have so many of these.");
    // A request that is sent again after paying still shows the old coins and is refused here, so
    // it doesn't buy twice.
    if (Purse()[0].Stock != shownCoins)
        throw Refusal("What you have has changed in the meantime.");
    if (!Rewards::Take(visit.player, Rewards::Coins(eCurrencyId::RoomCoin, price * count)))
        throw Refusal("You can't afford this.");
    return Receive(itemId, count);
}

// Asks for neither price nor limit. With a counter of 17, two pieces get the serial ids 18 and 19.
List<RoomUserItem> House::Receive(int itemId, int count)
{
    List<RoomUserItem> received;
    for (int i = 0; i < count; i++)
        received.Add({.SerialId = ++books.lastFurniture, .RoomItemId = itemId, .RoomItemLevel = 1});
    books.userRoomItemList.AddRange(received);
    return received;
}

bool House::IsInUse(int serialId) const
{
    for (const RoomFloorLayout& floor : books.roomLayout.floorLayout)
        if (SerialIds(floor).Contains(serialId) ||
            (floor.theme && (floor.theme->floorTheme == serialId || floor.theme->wallTheme == serialId)))
            return true;
    return books.roomLayout.backgroundTheme == serialId;
}

int House::Sell(const List<int>& serialIds)
{
    InventoryInfo coins = Rewards::Coins(eCurrencyId::RoomCoin);
    for (int serialId : serialIds) {
        const RoomUserItem& item = ItemOf(serialId);
        int price = book.NumberOf("SELECT sold_price FROM room_item WHERE id = ", item.RoomItemId);
        // A price below 1 marks what can't be sold, and so does any level above the first.
        if (price < 1 || item.RoomItemLevel > 1)
            throw Refusal("Nobody buys this.");
        if (IsInUse(serialId))
            throw Refusal("This is still in your room.");
        coins.Count += price;
        // Removed at once, so a serial id that is named twice fails in ItemOf instead of being
        // paid twice.
        books.userRoomItemList.RemoveAll([&](const RoomUserItem& other) { return other.SerialId == serialId; });
    }
    // The sum is shared once at the end: of 500 coins with room for 300, 300 are taken and the
    // others go into presents.
    return Presents::Share(visit, coins, std::min(coins.Count, Rewards::RoomFor(visit.player, coins)));
}
