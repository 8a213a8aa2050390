#include "story/menus/StoryLists.h"

#include "core/save/TestSave.h"
#include "data/master/TestMaster.h"
#include "data/player/TempData.h"
#include "data/player/UserUtil.h"
#include "story/StoryUtility.h"
#include "unit/TestPlayer.h"

#include <gtest/gtest.h>

// Two chapters of two stories each. The second one needs quest 11001002.
static const char* CHAPTERS = R"(
    story_detail
    story_id| story_group_id| visible_type| pre_story_id| requirement_id| unlock_quest_id| story_end| start_time         | ...
    2001001 | 2001          | 2           | 0           | 0             | 0              | 0        |
    2001002 | 2001          | 2           | 2001001     | 0             | 0              | 0        |
    2001003 | 2001          | 2           | 2001002     | 0             | 0              | 1        |
    2002001 | 2002          | 5           | 2001003     | 0             | 11001002       | 0        |
    2002002 | 2002          | 2           | 2002001     | 0             | 0              | 1        |
    2003001 | 2003          | 2           | 0           | 0             | 0              | 1        | 2050/01/01 00:00:00
    3001001 | 3001          | 2           | 0           | 1             | 0              | 0        |
    3001002 | 3001          | 2           | 3001001     | 1             | 0              | 1        |
    3002001 | 3002          | 2           | 0           | 2             | 0              | 1        |

    guild
    guild_id | guild_name | description | guild_master | member1 | ...
    1        | Petals     |             | 1001         | 1001
    2        | Strangers  |             | 1020         | 1020

    unit_status_coefficient
    coefficient_id | hp_coefficient | ...
    1              | 1
)";

struct StoryMenus : testing::Test, TestSave {
    StoryMenus()
    {
        TestMaster(CHAPTERS);
        TempData::DeleteInstance();
        player.emplace(10, 0);
        player->user->TimeData.Set(TimeUtil::ToUnixTime("2018/04/02 13:00:00"));
    }

    void Read(const List<int>& storyIds)
    {
        for (int id : storyIds)
            player->user->ViewingStoryIdList.Add(id);
        StoryUtility::UpdateAllStoryStatusDictionary(nullptr, true);
    }
    std::optional<TestPlayer> player;
};

TEST_F(StoryMenus, ShowTheNextHiddenStoryAndNoneBehindIt)
{
    Read({});
    EXPECT_EQ(2, StoryLists::MainStories(2001).Count());   // the first one, and the second as a lock
    EXPECT_EQ(2001002, StoryLists::MainStories(2001)[0]);
    Read({2001001, 2001002});
    EXPECT_EQ(2001003, StoryLists::MainStories(2001)[0]);
    EXPECT_EQ(3, StoryLists::MainStories(2001).Count());
}

TEST_F(StoryMenus, AnnounceAChapterOnceTheOneBeforeItIsReached)
{
    Read({2001001});
    EXPECT_EQ(1, StoryLists::MainChapters().groupIds.Count());
    Read({2001002});   // its last story is open, but unread
    auto chapters = StoryLists::MainChapters();
    ASSERT_EQ(2, chapters.groupIds.Count());
    EXPECT_EQ(2002, chapters.groupIds[0]);
    EXPECT_EQ(2002, chapters.lockedGroupId);

    Read({2001003});   // read, but the quest is missing
    EXPECT_EQ(2002, StoryLists::MainChapters().lockedGroupId);
    player->user->QuestMapParameterDictionary.Set(11001002, {11001002, 3});
    Read({});
    EXPECT_EQ(0, StoryLists::MainChapters().lockedGroupId);
    EXPECT_EQ(2, StoryLists::MainChapters().groupIds.Count());
}

TEST_F(StoryMenus, ListOnlyGuildsOfWhichHeHasAMember)
{
    Read({});
    EXPECT_TRUE(StoryLists::Guilds().IsEmpty());
    UnitData lissel;
    lissel.Id = 100101;
    player->AddUnit(lissel);
    Read({});
    auto guilds = StoryLists::Guilds();
    ASSERT_EQ(1, guilds.Count());
    EXPECT_EQ(1, guilds[0].id);
    EXPECT_TRUE(guilds[0].isNew);
}
