// The player's room: what stands on each floor is kept here, and only what he has can stand there.
#include "data/eSystemId.h"
#include "modes/room/data/RoomMapDataController.h"
#include "modes/room/data/RoomRequests.h"
#include "server/Api.h"
#include "server/MasterBook.h"

using ItemType = RoomDefine::eItemType;

namespace {

constexpr int NOBODYS = 0;   // the serial id of a theme that the player doesn't have

struct Furniture {
    ItemType type;
    bool canBeRemoved;
    int width, height;
    bool makesSomething;
};

class House {
public:
    explicit House(Visit& visit);
    void Save() { visit.player.Write(books); }

    RoomStartReceiveParam Show() const;
    void Arrange(int floorNumber, const RoomFloorLayout& layout);
    List<RoomUserItem> BeginWork();   // of what makes something and was put down; what was taken away ends
    void ChangeBackground(int serialId);

private:
    struct Books {
        void Fields(FieldList& list);

        List<RoomUserItem> userRoomItemList;
        RoomWholeLayout roomLayout;
        int maxStorageNum = 0;
    };

    RoomUserItem& ItemOf(int serialId);
    Furniture KindOf(const RoomUserItem& item);
    void RequireTheme(int serialId, ItemType type);
    void RequireThatAllFits(const RoomFloorLayout& layout);
    void RequireSpaceInStore(int before) const;
    int CountStored() const;
    static List<int> SerialIds(const RoomFloorLayout& layout);

    Visit& visit;
    MasterBook book;
    Books books;
};

}

FIELDS(House::Books, userRoomItemList, roomLayout, maxStorageNum)

// A floor that has just opened is empty.
House::House(Visit& visit) : visit(visit), books(visit.player.Read<Books>())
{
    int level = visit.player.Read<Profile>().userInfo.TeamLevel;
    int lastFloor = book.NumberOf("SELECT MAX(system_id) FROM content_release_data WHERE system_id BETWEEN 601 AND 603"
                                  " AND team_level <= ",
                                  level);
    int floors = std::max(1, lastFloor - static_cast<int>(eSystemId::ROOM_1F) + 1);
    while (books.roomLayout.floorLayout.Count() < floors)
        books.roomLayout.floorLayout.Add({});
}

RoomStartReceiveParam House::Show() const
{
    RoomStartReceiveParam answer;
    answer.RoomLayout = MakeShared<RoomWholeLayout>(books.roomLayout);
    answer.MaxStorageNum = books.maxStorageNum;
    answer.UserRoomItemList = books.userRoomItemList;
    return answer;
}

RoomUserItem& House::ItemOf(int serialId)
{
    for (RoomUserItem& item : books.userRoomItemList)
        if (item.SerialId == serialId)
            return item;
    throw Refusal("You don't have this furniture.");
}

Furniture House::KindOf(const RoomUserItem& item)
{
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
    if (int stored = CountStored(); stored > before && stored > books.maxStorageNum)
        throw Refusal("Your store is full.");
}

void House::Arrange(int floorNumber, const RoomFloorLayout& layout)
{
    List<RoomFloorLayout>& floors = books.roomLayout.floorLayout;
    if (floorNumber < 1 || floorNumber > floors.Count())
        throw Refusal("This floor isn't open yet.");
    RoomFloorLayout& floor = floors[floorNumber - 1];
    List<int> before = SerialIds(floor), now = SerialIds(layout);
    int stored = CountStored();
    if (now.Count() > RoomDefine::SET_ROOM_ITEM_MAX)
        throw Refusal("This is too much for one floor.");
    for (int i = 0; i < now.Count(); i++)
        if (now.IndexOf(now[i]) != i)
            throw Refusal("You have this only once.");
    for (int serialId : before)
        if (!now.Contains(serialId) && !KindOf(ItemOf(serialId)).canBeRemoved)
            throw Refusal("This has to stay on its floor.");

    floor = {};
    for (const RoomFloorLayout& other : floors)
        for (int serialId : SerialIds(other))
            if (now.Contains(serialId))
                throw Refusal("This stands on another floor.");
    RequireThatAllFits(layout);
    floor.floor = layout.floor;
    floor.wall = layout.wall;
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
        if (isPlaced == (item.ItemBaseTime != 0) || !KindOf(item).makesSomething)
            continue;
        item.ItemBaseTime = isPlaced ? visit.time : 0;
        item.ItemCount = 0;
        if (isPlaced)
            beginners.Add(item);
    }
    return beginners;
}

void House::ChangeBackground(int serialId)
{
    RequireTheme(serialId, ItemType::BgTheme);
    books.roomLayout.backgroundTheme = serialId;
}

static RoomStartReceiveParam EnterRoom(Visit& visit, const RoomStartPostParam&)
{
    House house(visit);
    house.BeginWork();
    house.Save();
    return house.Show();
}

static RoomUpdateReceiveParam UpdateRoom(Visit& visit, const RoomUpdatePostParam& request)
{
    constexpr int UNCHANGED = -1;
    if (!request.layout)
        throw Refusal("There is no layout.");
    House house(visit);
    RoomUpdateReceiveParam answer;
    house.Arrange(request.floorNumber, *request.layout);
    answer.UserRoomItemList = house.BeginWork();
    if (request.backgroundTheme != UNCHANGED && request.backgroundTheme != NOBODYS)
        house.ChangeBackground(request.backgroundTheme);
    house.Save();
    return answer;
}

void AddRoomAnswers(Api& api)
{
    api.Add("room/start", EnterRoom);
    api.Add("room/update", UpdateRoom);
}
