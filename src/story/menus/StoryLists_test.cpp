/*
 * Builds a small world of story tables and one player, changes what he has read, owns or unlocked,
 * and checks which lists StoryLists gives back. Each test alters the player's data, has the story
 * statuses worked out again through Read, and then asks for a list; a change made straight to the
 * player is followed by an empty Read. The expectations cover order, newest first, as well as
 * length, since a list may end in front with one locked story. The last test leaves the lists
 * aside and applies the answer to a reading twice.
 */
#include "story/menus/StoryLists.h"

#include "core/save/TestSave.h"
#include "core/text/ConstText.h"
#include "data/master/TestMaster.h"
#include "player/TempData.h"
#include "player/UserUtil.h"
#include "rules/StoryUtility.h"
#include "rules/TestPlayer.h"
#include "story/ReadingRequests.h"

#include <gtest/gtest.h>

// Two chapters, the second one behind quest 11001002, and the stories of two guilds and of three characters
static const char* CHAPTERS = R"(
    story_detail
    story_id| story_group_id| visible_type| pre_story_id| requirement_id| unlock_quest_id| story_end| start_time         | ...
    1001001 | 1001          | 2           | 0           | 100101        | 0              | 0        |
    1001002 | 1001          | 2           | 1001001     | 100101        | 0              | 1        |
    1002001 | 1002          | 2           | 0           | 100201        | 0              | 1        |
    1030001 | 1030          | 2           | 0           | 103001        | 0              | 1        |
    2001001 | 2001          | 2           | 0           | 0             | 0              | 0        |
    2001002 | 2001          | 2           | 2001001     | 0             | 0              | 0        |
    2001003 | 2001          | 2           | 2001002     | 0             | 0              | 1        |
    2002001 | 2002          | 5           | 2001003     | 0             | 11001002       | 0        |
    2002002 | 2002          | 2           | 2002001     | 0             | 0              | 1        |
    2003001 | 2003          | 2           | 0           | 0             | 0              | 1        | 2050/01/01 00:00:00
    3001001 | 3001          | 2           | 0           | 1             | 0              | 0        |
    3001002 | 3001          | 2           | 3001001     | 1             | 0              | 1        |
    3002001 | 3002          | 2           | 0           | 2             | 0              | 1        |
    4001003 | 4001          | 7           | 0           | 603           | 0              | 0        |
    4001004 | 4001          | 7           | 4001003     | 603           | 0              | 0        |
    4001005 | 4001          | 7           | 4001004     | 603           | 0              | 1        |

    guild
    guild_id | guild_name | description | guild_master | member1 | member2 | ...
    1        | Petals     |             | 1002         | 1001    | 1002
    2        | Strangers  |             | 1020         | 1020    | 0

    story_data
    story_group_id | story_type | value | title  | thumbnail_id | disp_order | ...
    1001           | 1          | 1001  | Lissel | 0            | 1
    1002           | 1          | 1002  | Joss   | 0            | 2
    1030           | 1          | 1030  | Zola   | 0            | 3

    chara_story_status
    story_id | status_type_1 | status_rate_1 | chara_id_1 | ...
    1001001  | 2             | 10            | 1001

    event_story_data
    story_group_id | story_type | value | title | ...
    5001           | 5          | 10001 | Fair

    event_story_detail
    story_id | story_group_id | title | visible_type | pre_story_id | ...
    5001000  | 5001           | One   | 2            | 0
    5001001  | 5001           | Two   | 2            | 5001000
    5001002  | 5001           | Three | 2            | 5001001

    rizuzuz_schedule
    event_id | start_time          | end_time            | close_time          | ...
    10001    | 2018/04/01 00:00:00 | 2018/04/03 00:00:00 | 2018/04/05 00:00:00

    unit_data
    unit_id | unit_name | kana   | ...
    100101  | Lissel    | Lissel
    100201  | Joss      | Joss
    103001  | Zola      | Zola

    content_release_data
    system_id | ...
    603

    room_release_data
    system_id | story_id | pre_story_id
    603       | 4001003  | 0

    unit_status_coefficient
    coefficient_id | hp_coefficient | ...
    1              | 1
)";

// TestMaster has to load the tables before the player is made, so the work is done in the
// constructor's body and in this order. A test then starts from a player who has read nothing and
// owns only what TestPlayer gives him.
struct StoryMenus : testing::Test, TestSave {
    StoryMenus()
    {
        TestMaster(CHAPTERS);
        ConstTextData::CreateInstanceAndLoadInitialize();
        // The instance is shared by the whole process, so a choice left by an earlier test would
        // otherwise still be there.
        TempData::DeleteInstance();
        player.emplace(10, 0);
        // This lies between the start of event 10001 on 2018/04/01 and its end on 2018/04/03, so
        // the event runs. Story 2003001, which starts in 2050, is still far off.
        player->user->TimeData.Set(TimeUtil::ToUnixTime("2018/04/02 13:00:00"));
    }

    // Adds to what was read before and takes nothing back, so a second call in a test continues
    // the first. With an empty list it only works out the statuses again.
    void Read(const List<int>& storyIds)
    {
        for (int id : storyIds)
            player->user->ViewingStoryIdList.Add(id);
        StoryUtility::UpdateAllStoryStatusDictionary(nullptr, true);
    }
    // Gives the units and an entry for the character of each: 100101 / 100 is 1001. The empty Read
    // at the end lets the new characters count for the statuses.
    void Own(const List<int>& unitIds)
    {
        for (int id : unitIds) {
            UnitData unit;
            unit.Id = id;
            player->AddUnit(unit);
            auto chara = MakeShared<UserChara>();
            chara->CharaId = id / 100;
            player->user->CharaParameterDictionary.Add(chara->CharaId, chara);
        }
        Read({});
    }
    // Joins the titles with blanks in the order of the list. Group titles go in as well, so guild
    // names stand among the characters' names where a tab has them.
    static std::string Names(StoryDefine::CharacterTabState tab)
    {
        std::string names;
        for (const StoryLists::Group& character : StoryLists::Characters(tab))
            names += (names.empty() ? "" : " ") + character.title;
        return names;
    }
    // Optional, because members are built before the constructor's body runs, and the tables are
    // loaded only there.
    std::optional<TestPlayer> player;
};

TEST_F(StoryMenus, ShowTheNextHiddenStoryAndNoneBehindIt)
{
    // 2001001 has no story before it and is open; 2001002 waits for it and stands in front as the
    // lock; 2001003 stays out.
    Read({});
    EXPECT_EQ(2, StoryLists::MainStories(2001).Count());   // the first one, and the second as a lock
    EXPECT_EQ(2001002, StoryLists::MainStories(2001)[0]);
    // Now 2001003 is open but unread, and as the chapter has no further story, the list ends with
    // these three.
    Read({2001001, 2001002});
    EXPECT_EQ(2001003, StoryLists::MainStories(2001)[0]);
    EXPECT_EQ(3, StoryLists::MainStories(2001).Count());
}

TEST_F(StoryMenus, AnnounceAChapterOnceTheOneBeforeItIsReached)
{
    // This opens 2001002, but 2001003, the end of the chapter, is still locked, so chapter 2002
    // isn't announced.
    Read({2001001});
    EXPECT_EQ(1, StoryLists::MainChapters().groupIds.Count());
    Read({2001002});   // its last story is open, but unread
    auto chapters = StoryLists::MainChapters();
    ASSERT_EQ(2, chapters.groupIds.Count());
    EXPECT_EQ(2002, chapters.groupIds[0]);
    EXPECT_EQ(2002, chapters.lockedGroupId);

    // The story before 2002001 is now done, which leaves quest 11001002 as its one remaining
    // condition.
    Read({2001003});   // read, but the quest is missing
    EXPECT_EQ(2002, StoryLists::MainChapters().lockedGroupId);
    // The entry alone changes no status; the empty Read after it makes 2002001 open. The chapter
    // stays in the list and only stops being the locked one.
    player->user->QuestMapParameterDictionary.Set(11001002, {11001002, 3});
    Read({});
    EXPECT_EQ(0, StoryLists::MainChapters().lockedGroupId);
    EXPECT_EQ(2, StoryLists::MainChapters().groupIds.Count());
}

TEST_F(StoryMenus, ListOnlyGuildsOfWhichHeHasAMember)
{
    Read({});
    EXPECT_TRUE(StoryLists::Guilds().IsEmpty());
    // Unit 100101 belongs to character 1001, a member of guild 1 but not of guild 2. Story 3001001
    // is open and unread, which makes the guild new.
    Own({100101});
    auto guilds = StoryLists::Guilds();
    ASSERT_EQ(1, guilds.Count());
    EXPECT_EQ(1, guilds[0].id);
    EXPECT_TRUE(guilds[0].isNew);
}

TEST_F(StoryMenus, ListCharactersUnderTheirGuildsWithItsMasterFirst)
{
    using enum StoryDefine::CharacterTabState;
    // Lissel comes first by disp_order, yet Joss leads because 1002 is the master of guild 1. Zola
    // is in neither guild and goes under the title for those without one.
    Own({100101, 100201, 103001});
    EXPECT_EQ("Petals Joss Lissel No Guild Zola", Names(ALL));
    // The titles are gone here, but the order by guild stays.
    EXPECT_EQ("Joss Lissel Zola", Names(NEW));
    EXPECT_EQ("Joss Lissel", Names(TAHA));   // by their letters
    EXPECT_EQ("Zola", Names(MAWA));

    // Joss and Zola have a single story each, so Lissel is the only one left with something
    // unread.
    Read({1002001, 1030001});
    EXPECT_EQ("Lissel", Names(NEW));
    // 1001001 is open, and 1001002 stands before it as the lock.
    EXPECT_EQ(2, StoryLists::CharacterStories(1001).Count());
    EXPECT_EQ(2, StoryLists::CharacterStories(1002).Count());   // his only one, and that there is no more
}

TEST_F(StoryMenus, AnnounceTheNextStoryOfAnEventOnlyWhileItRuns)
{
    player->user->EventUnlockStoryIdList.Add(5001000);
    Read({5001000});
    EXPECT_EQ((List<int>{5001001, 5001000}), StoryLists::EventStories(5001));
    // Past the event's end but before its close on 2018/04/05: what he has unlocked stays, the
    // announcement goes. Only the clock changes, with no Read after it, so the time must count
    // when the list is asked for.
    player->user->TimeData.Set(TimeUtil::ToUnixTime("2018/04/04 13:00:00"));
    EXPECT_EQ((List<int>{5001000}), StoryLists::EventStories(5001));
}

TEST_F(StoryMenus, TellTheStoriesOfTheThirdFloorOneByOne)
{
    // The stories of group 4001 require system 603, which this release time opens; the Read then
    // carries that into the statuses.
    player->user->Room3FReleaseTime = 1;
    Read({});
    EXPECT_EQ((List<int>{4001004, 4001003}), StoryLists::ExtraStories(4001));   // the later one as a lock
    EXPECT_TRUE(StoryLists::IsExtraStoryReadable(4001003));
    // Being in the list isn't enough to be readable: 4001004 is listed as a lock until 4001003 is
    // read.
    EXPECT_FALSE(StoryLists::IsExtraStoryReadable(4001004));
    Read({4001003});
    EXPECT_TRUE(StoryLists::IsExtraStoryReadable(4001004));
    EXPECT_FALSE(StoryLists::IsExtraStoryReadable(4001005));
}

TEST_F(StoryMenus, MakeACharacterStrongerByTheFirstReadingOnly)
{
    Own({100101});
    // The fixture deleted the instance, so it is created here. The id has to be in place before
    // Apply, which is given no story itself.
    TempData::CreateInstance()->ViewingStoryID = 1001001;
    for (int reading = 0; reading < 2; reading++)
        StoryViewingReceiveParam().Apply();
    // The row of 1001001 gives 10 once. If the second reading counted too, this would be 20.
    EXPECT_EQ(10, player->user->UnitParameterDictionary[100101]->UniqueData->BonusParam->Atk);
}
