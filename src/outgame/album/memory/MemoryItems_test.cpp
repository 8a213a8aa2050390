/*
 * Checks the album's lists against a small set of master tables. Every test gets a new player,
 * notes what he has unlocked or read, and then calls Lists, which brings the story states up to
 * date and creates the lists; Shown turns them into one line for comparison. Unlocks and read
 * comics must be set before Lists, because the items copy that state.
 */
#include "outgame/album/memory/MemoryItems.h"

#include "core/save/TestSave.h"
#include "core/text/ConstText.h"
#include "data/master/TestMaster.h"
#include "player/TempData.h"
#include "resource/ResourceManager.h"
#include "rules/StoryUtility.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

// Stills 10 to 12 share group 7 across two stories, 13 stands alone and 14 is kept out of the
// album. Joss has a story but nothing to look at, while Bruna has a comic but no story. Stills 16
// and 17 must not turn up in any list compared below.
static const char* STORIES = R"(
    story_data
    story_group_id| story_type| value| title            | ...
    1001          | 1         | 1001 | Lissel
    1002          | 1         | 1002 | Joss
    2001          | 2         | 1    | Chapter 1_Threads
    4001          | 4         | 0    | Rooms
    6001          | 6         | 0    | Nobody knows

    story_detail
    story_id| story_group_id| title                | visible_type| pre_story_id| requirement_id| ...
    1001001 | 1001          | Lissel, Episode 1    | 2           | 0           | 100101
    1002001 | 1002          | Joss, Episode 1      | 2           | 0           | 100201
    2001001 | 2001          | Chapter 1, Episode 1 | 2           | 0           | 0
    2001002 | 2001          | Chapter 1, Episode 2 | 2           | 2001001     | 0
    4001001 | 4001          | Room                 | 2           | 0           | 0
    6001001 | 6001          | Odd                  | 2           | 0           | 0

    event_story_data
    story_group_id| story_type| value| title | ...
    5001          | 5         | 10001| Fair

    event_story_detail
    story_id| story_group_id| title              | visible_type| pre_story_id| ...
    5001000 | 5001          | The Fair, Opening  | 2           | 0
    5001001 | 5001          | The Fair, Episode 1| 2           | 5001000

    movie
    movie_id | story_group_id| story_id| ...
    200100101| 2001          | 2001001
    1000101  | 5001          | 5001000

    still
    still_id| story_group_id| story_id| still_group_id| album_ignore| ...
    10      | 2001          | 2001001 | 7             | 0
    11      | 2001          | 2001001 | 7             | 0
    12      | 2001          | 2001002 | 7             | 0
    13      | 2001          | 2001002 | 0             | 0
    14      | 2001          | 2001002 | 0             | 1
    15      | 1001          | 1001001 | 0             | 0
    16      | 4001          | 4001001 | 0             | 0
    17      | 6001          | 6001001 | 0             | 0
    18      | 5001          | 5001001 | 0             | 0

    tips
    id| value | tips_index| title
    1 | 100101| 1         | One More Knot
    2 | 100601| 1         | A Watched Pot
    3 | 100101| 2         | Two More Knots

    unit_data
    unit_id| unit_name| kana  | ...
    100101 | Lissel   | Lissel
    100201 | Joss     | Joss
    100601 | Bruna    | Bruna
)";

struct Memories : testing::Test, TestSave {
    Memories()
    {
        TestMaster(STORIES);
        ConstTextData::CreateInstanceAndLoadInitialize();
        TempData::DeleteInstance();
        player.emplace(10, 0);
    }

    // The ids add to those of earlier calls in the same test, as the player stays the same.
    MemoryLists Lists(const List<int>& readStoryIds)
    {
        for (int id : readStoryIds)
            player->user->ViewingStoryIdList.Add(id);
        // Has to follow the ids above, so that the stories' states take them into account.
        StoryUtility::UpdateAllStoryStatusDictionary(nullptr, true);
        return MemoryLists::Create();
    }

    // "name seen/all: ids", an item's ids joined by "+"
    static std::string Shown(const List<MemoryGroup>& groups)
    {
        std::string text;
        for (const MemoryGroup& group : groups) {
            text += (text.empty() ? "" : "; ") + group.Title + " " + std::to_string(group.ViewingCount()) + "/" +
                    std::to_string(group.Items.Count()) + ":";
            // The mask keeps the lower 30 bits. Movie 200100101 fits into them and stays as it is,
            // but of a comic's number only the unit is left, so both comics of unit 100101 read
            // the same.
            for (const MemoryItemData& item : group.Items)
                for (int i = 0; i < item.ThumbnailIdList.Count(); i++)
                    text += (i ? "+" : " ") + std::to_string(item.ThumbnailIdList[i] & 0x3FFFFFFF);
        }
        return text;
    }

    // Optional, because members are built before the constructor's body runs: this way the player
    // is only made once the tables are loaded.
    std::optional<TestPlayer> player;
};

TEST_F(Memories, AreCountedByChapterAndPicturesThatBelongTogetherAreOne)
{
    // Only the first episode is read. The movie and the joined item count as seen, even though
    // still 12 belongs to the second episode; still 13 doesn't, which makes 2 of 3.
    MemoryLists lists = Lists({2001001});
    EXPECT_EQ("Chapter 1 Threads 2/3: 200100101 10+11+12 13", Shown(lists.main));
    EXPECT_EQ("This memory waits for you in Chapter 1, Episode 2.", lists.main[0].Items[2].getLockNotificationText());
    EXPECT_EQ("", Shown(lists.guilds));
}

TEST_F(Memories, OfEventsAreListedOnceTheirStoriesAreOpen)
{
    // Without unlocked stories not even the empty group of the fair is there.
    EXPECT_EQ("", Shown(Lists({}).events));
    player->user->EventUnlockStoryIdList.Add(5001000);
    player->user->EventUnlockStoryIdList.Add(5001001);
    // Both stories are open but only the opening is read, so its movie is seen and still 18 of the
    // first episode isn't.
    MemoryLists lists = Lists({5001000});
    EXPECT_EQ("Fair 1/2: 1000101 18", Shown(lists.events));
    EXPECT_EQ("This memory waits for you in Episode 1.", lists.events[0].Items[1].getLockNotificationText());
}

TEST_F(Memories, OfCharactersComeByNameWithTheComicsAboutThem)
{
    SaveDataManager::Instance()->SetReadedTipsIdList({2});
    List<MemoryGroup> characters = Lists({1001001}).characters;
    using enum StoryDefine::CharacterStorySort;
    // Comic 2 is Bruna's and read, so she has 1 of 1. Lissel's still is seen but her two comics
    // aren't: 1 of 3. Bruna comes first by name, although her group was added later.
    EXPECT_EQ("Bruna 1/1: 100601; Lissel 1/3: 15 100101 100101", Shown(CharactersByName(characters, ALL)));
    EXPECT_EQ("Bruna 1/1: 100601", Shown(CharactersByName(characters, ASA)));
    EXPECT_EQ("", Shown(CharactersByName(characters, MAWA)));
}
