/*
 * Checks what a saved layout makes of a furnished room, and when its thumbnail can be used. The
 * fixture puts a few kinds of furniture into the master data; Furnish builds the player's room
 * from his pieces, Try matches a layout against it, and Placed turns the result into text to
 * compare. Furnish must run before Try, which reads the current floor. The last test goes through
 * the thumbnail file instead.
 */
#include "TestPlayingGame.h"
#include "engine/app/Files.h"
#include "engine/app/TestClock.h"
#include "engine/scene/Assets.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/layout/RoomMysetCurrentData.h"
#include "modes/room/layout/RoomMysetThumbnailIO.h"
#include "modes/room/layout/RoomMysetUIData.h"

#include <gtest/gtest.h>

namespace {

// A stool takes one cell and a table two; the clock hangs, the safe is fixed, and the lamp makes something.
enum : int { STOOL = 60001, TABLE, CLOCK, SAFE, LAMP, TILES = 60011, PAPER };
// A room furnished with theme 0 is expected to have these, so tests that ask for them get no error
// about themes.
constexpr int DEFAULT_FLOOR = 24, DEFAULT_WALL = 4, DEFAULT_SKY = 3;

struct LayoutForFloor : testing::Test, PlayingGame {
    TestClock clock;
    Shared<RoomAllDataManager> all;

    LayoutForFloor()
        : PlayingGame(R"(
        INSERT INTO room_item (id, name, item_type, category, max_level, enable_remove, effect_id_1) VALUES
            (60001, 'Stool', 1, 102, 1, 1, 0), (60002, 'Table', 1, 101, 1, 1, 0), (60003, 'Clock', 2, 103, 1, 1, 0),
            (60004, 'Safe', 1, 199, 1, 0, 0), (60005, 'Lamp', 1, 199, 3, 1, 901), (60011, 'Tiles', 3, 901, 1, 0, 0),
            (60012, 'Paper', 4, 902, 1, 0, 0);
        INSERT INTO room_setup (room_item_id, grid_width, grid_height, unit_id) VALUES
            (60001, 1, 1, 0), (60002, 2, 1, 0), (60003, 1, 1, 0), (60004, 1, 1, 0), (60005, 1, 1, 0);
        INSERT INTO room_effect (id, reward_get, jukebox, vudire) VALUES (901, 901, 0, 0);
        INSERT INTO room_effect_reward_get (id, level, max_count, inc_step, interval_second)
            VALUES (901, 1, 5, 1, 3600);)")
    {
        // The instance is dropped and made anew, so nothing from an earlier test remains.
        RoomAllDataManager::DeleteInstance();
        all = RoomAllDataManager::CreateInstance();
        all->Init();
    }

    // What doesn't stand there lies in his store.
    void Furnish(const List<RoomUserItem>& items, const List<RoomItemPosition>& floor,
                 const List<RoomItemPosition>& wall = {}, int floorTheme = 0)
    {
        // Made anew here too, since a test may furnish several rooms in a row.
        RoomAllDataManager::DeleteInstance();
        all = RoomAllDataManager::CreateInstance();
        all->Init();
        // The theme is given by the serial id of a piece, whereas Try takes an item id: serial 12
        // may stand for item 24.
        RoomFloorLayout layout{floor, wall, MakeShared<RoomTheme>(floorTheme, 0, 0)};
        all->UpdateRoomItemDataByRoomTask({.backgroundTheme = 0, .floorLayout = {layout}}, items, true);
        // Comes after the update, for the current floor that Try reads is set up from it.
        all->InitCurrentData();
    }
    RoomMysetCurrentData Try(const List<RoomItemPositionForMyset>& floor,
                             const List<RoomItemPositionForMyset>& wall = {}, int floorTheme = DEFAULT_FLOOR) const
    {
        RoomWholeLayoutForMyset layout;
        layout.backgroundTheme = DEFAULT_SKY;
        layout.floorLayout = MakeShared<RoomFloorLayoutForMyset>(
            floor, wall, MakeShared<RoomTheme>(floorTheme, DEFAULT_WALL, DEFAULT_SKY));
        return {*all, layout};
    }
    // The pieces come in the order in which they were put into the dictionary, not by serial id,
    // so the expected texts also check the order of placing.
    static std::string Placed(const RoomMysetCurrentData& result)
    {
        std::string text;
        for (const auto& [serialId, item] : result.ItemSetDataDic)
            text += std::to_string(serialId) + item->Pos.ToString() + " ";
        return text;
    }
};

}

TEST_F(LayoutForFloor, IsMadeOfWhatHeHas)
{
    // Stool 1 and table 3 stand on the floor; stool 2 and clock 4 are in the store.
    Furnish({{1, STOOL, 1}, {2, STOOL, 1}, {3, TABLE, 1}, {4, CLOCK, 1}}, {{1, 0, 8, 8}, {3, 0, 2, 2}});
    auto full = Try({{STOOL, 0, 0, 0}, {STOOL, 1, 5, 5}}, {{CLOCK, 0, 20, 1}});
    // Places are filled from the last one: 5, 5 gets stool 2 from the store, and 0, 0 is left with
    // stool 1 from the floor.
    EXPECT_EQ("2[x]5[y]5 1[x]0[y]0 4[x]20[y]1 ", Placed(full)) << "the store comes first";
    ASSERT_EQ(1, full.ReceiptList.Count());
    EXPECT_EQ(3, full.ReceiptList[0]->SerialID);
    // Stool 2 and the clock have left the store and the table comes in, which makes one.
    EXPECT_EQ(1, full.CountStored());
    EXPECT_EQ("", full.GetMysetErrorStatusText());
    EXPECT_EQ((RoomPos{8, 8}), all->SearchRoomItemSetDataBySerialId(1)->Pos) << "it was only tried on";
}

TEST_F(LayoutForFloor, SaysWhatIsMissingOrInTheWay)
{
    List<RoomUserItem> items{{1, STOOL, 1}, {2, TABLE, 1}, {3, CLOCK, 1}, {4, SAFE, 1}, {5, TILES, 1}};
    // Each case has the wanted places on floor and wall, then the expected pieces and the text.
    // The safe is in each result because it can't be taken away. Where one stool is owned and two
    // are wanted, the later place gets it. The table at x = 15 would also need x = 16, which is
    // off the floor.
    const struct {
        const char* what;
        List<RoomItemPositionForMyset> floor, wall;
        const char* placed;
        const char* error;
    } CASES[] = {
        {"nothing but the safe", {}, {}, "4[x]3[y]3 ", ""},
        {"the safe moves", {{SAFE, 0, 9, 9}, {STOOL, 0, 3, 3}}, {}, "4[x]9[y]9 1[x]3[y]3 ", ""},
        {"the safe stands there", {{STOOL, 0, 3, 3}}, {}, "4[x]3[y]3 ", "No place left for: Stool"},
        {"sold", {{STOOL, 0, 0, 0}, {STOOL, 0, 1, 0}}, {}, "4[x]3[y]3 1[x]1[y]0 ", "You no longer have: Stool"},
        {"unknown", {{4711, 0, 0, 0}}, {}, "4[x]3[y]3 ", "You no longer have: ?"},
        {"off the floor", {{TABLE, 0, 15, 0}}, {}, "4[x]3[y]3 ", "No place left for: Table"},
        {"around the corner", {}, {{CLOCK, 0, 32, 0}}, "4[x]3[y]3 ", "No place left for: Clock"},
        {"a clock on the floor", {{CLOCK, 0, 0, 0}}, {}, "4[x]3[y]3 ", "No place left for: Clock"},
        {"tiles as furniture", {{TILES, 0, 0, 0}}, {}, "4[x]3[y]3 ", "No place left for: Tiles"},
    };
    // One room serves all the cases, as trying a layout on doesn't change it.
    Furnish(items, {{4, 0, 3, 3}});
    for (const auto& [what, floor, wall, placed, error] : CASES) {
        auto result = Try(floor, wall);
        EXPECT_EQ(placed, Placed(result)) << what;
        EXPECT_EQ(error, result.GetMysetErrorStatusText()) << what;
    }
}

TEST_F(LayoutForFloor, LeavesWhatIsRaisedOrFull)
{
    int64_t now = UserData::Instance()->NowUnixTime();
    // At one product in 3600 seconds, the 7200 seconds of the first lamp leave something to
    // collect, while the second has only just begun. The third is still rising in level for a
    // minute.
    List<RoomUserItem> items{{1, LAMP, 1, 0, now - 7200}, {2, LAMP, 1, 0, now}, {3, LAMP, 1, now + 60}, {4, SAFE, 1}};
    Furnish(items, {{1, 0, 1, 1}, {2, 0, 2, 2}, {3, 0, 3, 3}, {4, 0, 4, 4}});
    // The safe wants the cell of the third lamp, which has no other place to go, so both stay
    // where they are.
    auto result = Try({{SAFE, 0, 3, 3}});
    EXPECT_EQ("1[x]1[y]1 3[x]3[y]3 4[x]4[y]4 ", Placed(result)) << "only the second lamp has nothing to collect";
    // A piece that stays is copied whole, with the end of its rise in level.
    EXPECT_EQ(now + 60, result.ItemSetDataDic[3]->LevelUpEndTime);
    EXPECT_EQ("No place left for: Safe", result.GetMysetErrorStatusText());

    // Each makes room for the next one.
    EXPECT_EQ("1[x]9[y]9 3[x]1[y]1 4[x]3[y]3 ", Placed(Try({{SAFE, 0, 3, 3}, {LAMP, 0, 9, 9}, {LAMP, 0, 1, 1}})));
}

TEST_F(LayoutForFloor, TakesTheThemeThatIsLeft)
{
    // The present theme is a serial id; the wanted one and the result are item ids. Wallpaper is
    // in the store but has the wrong type for a floor, so the search goes on as if it were gone.
    // With neither the wanted theme nor the default in the store, the one in use remains.
    const struct {
        const char* what;
        List<RoomUserItem> items;
        int present, wanted, result;
        bool isAsSaved;
    } CASES[] = {
        {"his", {{11, TILES, 1}, {12, DEFAULT_FLOOR, 1}}, 12, TILES, TILES, true},
        {"gone", {{12, DEFAULT_FLOOR, 1}, {13, 25, 1}}, 13, TILES, DEFAULT_FLOOR, false},
        {"gone, and no other", {{13, 25, 1}}, 13, TILES, 25, false},
        {"wallpaper", {{12, DEFAULT_FLOOR, 1}, {14, PAPER, 1}}, 12, PAPER, DEFAULT_FLOOR, false},
        {"nobody's", {}, 0, DEFAULT_FLOOR, DEFAULT_FLOOR, true},
    };
    for (const auto& [what, items, present, wanted, found, isAsSaved] : CASES) {
        Furnish(items, {}, {}, present);
        auto result = Try({}, {}, wanted);
        EXPECT_EQ(found, result.FloorTheme->ItemID) << what;
        EXPECT_EQ(isAsSaved, result.GetMysetErrorStatusText().empty()) << what;
    }
}

TEST_F(LayoutForFloor, StopsAtAHundredThings)
{
    List<RoomUserItem> items;
    List<RoomItemPositionForMyset> floor;
    // The loop runs to the limit and includes it, which makes one stool and one place too many.
    // Since filling starts at the end, the place at 0, 0 is the one refused.
    for (int i = 0; i <= RoomDefine::SET_ROOM_ITEM_MAX; i++) {
        items.Add({i + 1, STOOL, 1});
        floor.Add({STOOL, 0, i / 16, i % 16});
    }
    Furnish(items, {});
    auto result = Try(floor);
    EXPECT_EQ(RoomDefine::SET_ROOM_ITEM_MAX, result.ItemSetDataDic.Count());
    EXPECT_EQ("The floor is full without: Stool", result.GetMysetErrorStatusText());
}

TEST_F(LayoutForFloor, HasAPictureOnlyWhileThatIsWholeAndOfThisLayout)
{
    constexpr const char *TIME = "2050-01-02 10:00:00", *LATER = "2050-01-02 11:00:00";
    // Builds the slots afresh at each call, so a picture can only come from the file and not from
    // an earlier object.
    auto read = [](const std::string& time) {
        RoomMysetElement element;
        element.mysetIndex = 1;
        element.mysetUpdateTime = time;
        auto slots = MakeShared<RoomMysetUIData>();
        slots->BuildMysetDict({element});
        return slots;
    };
    Picture picture(RoomDefine::ROOM_MYSET_ICON_WIDTH, RoomDefine::ROOM_MYSET_ICON_HEIGHT);
    std::fill(picture.pixels.begin(), picture.pixels.end(), 0xFF4080C0);
    read(TIME)->SaveThumbTexture(1, picture, TIME);
    // An assertion, because the next line reads through the pointer.
    ASSERT_TRUE(read(TIME)->MysetParamDict[1]->ThumbTexture);
    // The lowest byte may differ by up to 4 from 0xC0, so 188 to 196 passes: the stored picture
    // needn't keep its colours exactly.
    EXPECT_NEAR(0xC0, read(TIME)->MysetParamDict[1]->ThumbTexture->Pixels().pixels[0] & 0xFF, 4);
    EXPECT_FALSE(read(LATER)->MysetParamDict[1]->ThumbTexture) << "saved on another device since";

    std::string path = RoomMysetThumbnailIO::PathOf(1), file = Assets::ReadFile(path);
    // Two files cut short, one of full length in letters only, and an empty one: each must lead to
    // no picture rather than to an exception.
    for (const std::string& damaged :
         {file.substr(0, 100), file.substr(0, 160), std::string(1600, 'x'), std::string()}) {
        Files::Replace(path, damaged);
        EXPECT_FALSE(read(TIME)->MysetParamDict[1]->ThumbTexture) << damaged.size();
    }
    // With the old bytes back the picture returns, so it was the damage that kept it away.
    Files::Replace(path, file);
    EXPECT_TRUE(read(TIME)->MysetParamDict[1]->ThumbTexture);
    read(TIME)->DeleteThumbTexture(1);
    EXPECT_FALSE(read(TIME)->MysetParamDict[1]->ThumbTexture);
    // The file itself must be gone, not just the slot's reference to it.
    EXPECT_THROW(Assets::ReadFile(path), std::exception);
}
