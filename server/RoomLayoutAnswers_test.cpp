/*
 * Sends the layout requests through ApiManager and checks what the server keeps and what it
 * refuses. Each helper of the fixture queues one request, runs it with Exec() and passes on the
 * resulting text, which is empty on success and otherwise tells the reason. One test follows a
 * single place through renaming, saving and forgetting. The other tries layouts that must be
 * refused and then checks that none of them was stored.
 */
#include "engine/base/Json.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomRequests.h"
#include "server/TestQuests.h"

// The sample player at home, with what he has saved of it
struct SavedLayoutsOnServer : QuestsOfServer {
    Shared<RoomAllDataManager> all = RoomAllDataManager::CreateInstance();
    ApiManager& requests = *ApiManager::Instance();
    std::string time;

    // Floor() takes the room from this data, so it has to be loaded and set up before a test body
    // begins.
    SavedLayoutsOnServer()
    {
        all->Init();
        requests.AddRoomStartPostParam({});
        EXPECT_EQ("", Exec());
        all->InitCurrentData();
    }
    RoomFloorLayoutForMyset Floor() { return all->GenerateRoomFloorLayoutForMyset(1); }
    std::string Save(int place, const RoomFloorLayoutForMyset& floor, int background = 3)
    {
        // The callback keeps the time the server answered, to be compared with the one a later
        // Read() returns.
        requests.AddRoomMysetSavePostParam(
            {.mysetIndex = place,
             .backgroundTheme = background,
             .floorLayout = MakeShared<RoomFloorLayoutForMyset>(floor)},
            Bind(&requests, [this](const RoomMysetSaveReceiveParam& answer) { time = answer.MysetUpdateTime; }));
        return Exec();
    }
    std::string Rename(int place, const std::string& name)
    {
        requests.AddRoomMysetRenamePostParam({.mysetIndex = place, .newName = name});
        return Exec();
    }
    std::string Forget(int place)
    {
        requests.AddRoomMysetDeletePostParam({.mysetIndex = place});
        return Exec();
    }
    List<RoomMysetElement> Read()
    {
        List<RoomMysetElement> layouts;
        // The callback writes to a local variable by reference, so Exec() has to run before this
        // method returns.
        requests.AddRoomMysetListPostParam(
            {}, Bind(&requests, [&](const RoomMysetListReceiveParam& answer) { layouts = answer.MysetList; }));
        EXPECT_EQ("", Exec());
        return layouts;
    }
};

TEST_F(SavedLayoutsOnServer, AreKeptAtTheirPlaces)
{
    List<RoomMysetElement> before = Read();
    for (int i = 0; i < before.Count(); i++) {
        EXPECT_EQ(i + 1, before[i].mysetIndex);
        EXPECT_FALSE(before[i].mysetLayout->floorLayout);
    }
    // Named while still empty, so that the name has to survive both the saving and the forgetting
    // below.
    EXPECT_EQ("", Rename(2, "Evening"));
    EXPECT_EQ("", Save(2, Floor()));
    // Place 2 is at position 1 of the list.
    RoomMysetElement saved = Read()[1];
    EXPECT_EQ("Evening", saved.mysetName);
    EXPECT_EQ(time, saved.mysetUpdateTime);
    EXPECT_EQ(3, saved.mysetLayout->backgroundTheme);
    // Compares the contents as text, since the two floors are separate objects.
    EXPECT_EQ(ToJson(Floor()), ToJson(*saved.mysetLayout->floorLayout));

    EXPECT_EQ("", Forget(2));
    saved = Read()[1];
    EXPECT_EQ("Evening", saved.mysetName);
    EXPECT_EQ("", saved.mysetUpdateTime);
    EXPECT_FALSE(saved.mysetLayout->floorLayout);
    EXPECT_EQ(before.Count(), Read().Count());
}

TEST_F(SavedLayoutsOnServer, AreOfWhatHeHasAndWhereItFits)
{
    constexpr int STOOL = 1002, NOBODYS = 1103;
    const struct {
        const char *what, *answer;
        std::function<void(RoomFloorLayoutForMyset&)> change;
        // These defaults are acceptable, so a case states only what it spoils. The places 0 and 11
        // lie just outside 1 to 10.
        int place = 1, background = 3;
    } CASES[] = {
        {"at no place", "no such place", [](auto&) {}, 0},
        {"at too high a place", "no such place", [](auto&) {}, 11},
        {"not his", "don't have",
         [](auto& floor) {
             floor.floor.Add({NOBODYS, 0, 15, 15});
         }},
        {"more than he has", "don't have",
         [](auto& floor) {
             // Cleared first, so that the number of stools is all that matters. They stand side by
             // side with x from 0 to 15, short of the 16 that counts as off the floor below.
             floor.floor.Clear();
             for (int x = 0; x < 16; x++)
                 floor.floor.Add({STOOL, 0, x, 0});
         }},
        {"off the floor", "no room", [](auto& floor) { floor.floor[0].x = 16; }},
        {"one on the other", "no room",
         [](auto& floor) {
             // Borrows the position of the second piece, so the two collide wherever that one
             // stands. Floor() must therefore contain at least two pieces.
             floor.floor[0] = {STOOL, 0, floor.floor[1].x, floor.floor[1].y};
         }},
        {"a stool on the wall", "on the wall",
         [](auto& floor) {
             floor.wall = {{STOOL, 0, 0, 0}};
         }},
        {"without a theme", "no theme", [](auto& floor) { floor.theme = nullptr; }},
        {"walls for a floor", "doesn't belong", [](auto& floor) { floor.theme->floorTheme = 7; }},
        {"a stool for a background", "doesn't belong", [](auto&) {}, 1, STOOL},
    };
    for (const auto& [what, answer, change, place, background] : CASES) {
        // Built anew for each case, so that the changes don't add up.
        RoomFloorLayoutForMyset floor = Floor();
        change(floor);
        // Looks for a part of the refusal only; the name of the case is printed if it fails.
        EXPECT_THAT(Save(place, floor, background), HasSubstr(answer)) << what;
    }
    // Blanks alone don't count as a name, and the next one has 13 characters.
    EXPECT_THAT(Rename(1, "  "), HasSubstr("choose a name"));
    EXPECT_THAT(Rename(1, "More than ten"), HasSubstr("too long"));
    EXPECT_THAT(Forget(1), HasSubstr("nothing to forget"));
    // Place 1 is the default of the cases above, so a layout here would mean that a refused one
    // was stored.
    EXPECT_FALSE(Read()[0].mysetLayout->floorLayout);
}
