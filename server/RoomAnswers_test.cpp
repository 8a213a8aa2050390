#include "engine/base/Json.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomRequests.h"
#include "server/TestQuests.h"

struct SampleHouse {
    void Fields(FieldList& list);
    RoomWholeLayout roomLayout;
};
FIELDS(SampleHouse, roomLayout)

// The sample player at home. What stands where is written in content/player/room_layout.json.
struct RoomOnServer : QuestsOfServer {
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
        all->Init();
        Enter();
    }
    void Enter()
    {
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
    RoomFloorLayout Layout(int floorId = 1) { return all->GenerateRoomFloorLayout(floorId); }
    static RoomItemPosition& Find(RoomFloorLayout& layout, int serialId)
    {
        for (List<RoomItemPosition>* places : {&layout.floor, &layout.wall})
            for (RoomItemPosition& place : *places)
                if (place.serialId == serialId)
                    return place;
        throw std::runtime_error("this isn't on the floor");
    }
};

TEST_F(RoomOnServer, TheSampleHouseIsFullAndEverythingFits)
{
    EXPECT_EQ(3, all->FloorMax);
    int items = 0;
    for (int floorId : {1, 2, 3}) {
        RoomFloorLayout layout = Layout(floorId);
        EXPECT_EQ("", Update(floorId, layout)) << floorId;
        items += layout.floor.Count() + layout.wall.Count();
    }
    EXPECT_GE(items, 30);
    int placed = 0;
    auto written = Players(server.folder.path + "/others.db").SignUp("somebody").Read<SampleHouse>();
    for (const RoomFloorLayout& floor : written.roomLayout.floorLayout)
        placed += floor.floor.Count() + floor.wall.Count();
    EXPECT_EQ(placed, items);
}

TEST_F(RoomOnServer, KeepsWhatWasMoved)
{
    RoomFloorLayout layout = Layout();
    RoomItemPosition free{STORED_STOOL, 1, 15, 15};
    layout.floor.Add(free);
    layout.floor.RemoveAll([](const RoomItemPosition& place) { return place.serialId == STOOL; });
    EXPECT_EQ("", Update(1, layout));
    Enter();
    int floorId = 0;
    Shared<RoomItemSetData> stool = all->SearchRoomItemSetDataBySerialId(STORED_STOOL, &floorId);
    EXPECT_EQ(1, floorId);
    EXPECT_EQ((RoomPos{15, 15}), stool->Pos);
    EXPECT_EQ(RoomDefine::DirType::Left, stool->DirType);
    EXPECT_FALSE(all->SearchRoomItemSetDataBySerialId(STOOL));
}

TEST_F(RoomOnServer, RefusesWhatCannotBe)
{
    struct Case {
        const char *what, *answer;
        std::function<void(RoomFloorLayout&)> change;
        int floorId = 1, background = -1;
    };
    auto move = [](int serialId, int x, int y) {
        return [=](RoomFloorLayout& layout) { Find(layout, serialId).x = x, Find(layout, serialId).y = y; };
    };
    auto add = [](int serialId) { return [=](RoomFloorLayout& layout) { layout.floor.Add({serialId, 0, 15, 15}); }; };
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
    std::string before = ToJson(Layout());
    Enter();
    EXPECT_EQ(before, ToJson(Layout()));
}
