/*
 * Checks which features and stories are announced and when, and which step of the first tutorial
 * comes next. The tests on announcements set up a save, master data and a player, then change the
 * player's data and ask again. The order of their calls matters, as some answers depend on what an
 * earlier call has stored.
 */
#include "outgame/tutorial/TutorialUtility.h"

#include "core/save/TestSave.h"
#include "data/ePartyType.h"
#include "data/eSystemId.h"
#include "data/master/TestMaster.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

TEST(ReleasedFeatures, AreAnnouncedOnceAndTheTowerNotBeforeItCanBeEntered)
{
    using namespace TutorialUtility;
    TestSave saved;
    TestMaster(R"(
        content_release_data
        system_id | team_level | quest_id | ...
        102       | 10         | 0
        108       | 0          | 0
        503       | 0          | 11001001
        506       | 11         | 0
    )");
    TestPlayer player(10, 0);
    // This is the quest that the third row asks for.
    player.user->InitQuestInfo({UserQuestInfo{11001001, 1}}, nullptr);
    // Asked before the list is made, since UpdateContentReleaseList(true) notes the features as
    // announced; after that the same call gives ERROR.
    EXPECT_EQ(eSystemId::HARD_QUEST, GetNewContentReleaseSystemId());
    EXPECT_EQ((List<eSystemId>{eSystemId::HARD_QUEST, eSystemId::UNIT_SKILL_LVUP}), UpdateContentReleaseList(true));
    EXPECT_EQ(eSystemId::ERROR, GetNewContentReleaseSystemId());
    EXPECT_TRUE(UpdateContentReleaseList(true).IsEmpty());
    EXPECT_FALSE(player.user->IsContentRelease(eSystemId::UNIT_EQUIP_ENHANCE));
}

TEST(ReleaseOfTheThirdFloor, IsAnnouncedUnlessThePlayerIsBeyondIt)
{
    TestSave saved;
    TestMaster("");
    TestPlayer player(10, 0);
    player.user->TimeData.Set(1000);
    auto isPossible = [] { return TutorialUtility::IsContentReleasePossible(eSystemId::ROOM_3F); };
    EXPECT_FALSE(isPossible());
    // Equal to the time set above: the moment of release itself already counts.
    player.user->Room3FReleaseTime = 1000;
    EXPECT_TRUE(isPossible());

    player.user->SetPartyUnitIdArray(ePartyType::ROOM_THIRD_FLOOR, {});   // he has the floor
    struct Case {
        int step;
        bool isFirstRelease, isPossible;
        int stepAfter;
    };
    // Step 39 still allows the announcement; 40 does so just on a first release, and 121 not even
    // then. With 0 and no first release the question itself writes 121, which is why the step is
    // compared again afterwards.
    for (Case c : {Case{1, false, true, 1}, {39, false, true, 39}, {40, false, false, 40}, {40, true, true, 40},
                   {121, true, false, 121}, {0, true, true, 0}, {0, false, false, 121}}) {
        saved.save->SetRoomTutorialStep3F(c.step);
        TempData::Instance()->IsFirstReleaseRoom3F = c.isFirstRelease;
        EXPECT_EQ(c.isPossible, isPossible()) << c.step;
        EXPECT_EQ(c.stepAfter, saved.save->RoomTutorialStep3F());
    }
}

TEST(FirstTutorial, TellsTheServerOfTheNextStep)
{
    struct Case {
        int step, next, atStart;
    };
    // 7 goes to 20, as no step lies between them; 0 becomes 1 either way, and 100 is the end and
    // stays.
    for (auto [step, next, atStart] : {Case{0, 1, 1}, {1, 2, 1}, {7, 20, 7}, {30, 40, 30}, {60, 100, 60}, {100, 100, 100}}) {
        EXPECT_EQ(next, static_cast<int>(TutorialUtility::tutorialNextStep(TutorialDefine::TutorialStep(step), false)));
        EXPECT_EQ(atStart, static_cast<int>(TutorialUtility::tutorialNextStep(TutorialDefine::TutorialStep(step), true)));
    }
    // 8 lies between the steps 7 and 20 and matches neither, so the search finds nothing.
    EXPECT_EQ(TutorialDefine::TutorialStep::START,
              TutorialUtility::tutorialNextStep(TutorialDefine::TutorialStep(8), false));
}

TEST(ReleasedStories, WaitUntilTheyAreAnnounced)
{
    constexpr int FIRST_GUILD_STORY = 3001001;
    TestSave saved;
    TestMaster("");
    TestPlayer player(10, 0);
    auto temp = TempData::Instance();
    EXPECT_FALSE(TutorialUtility::UpdateReleaseStoryIds());
    temp->ReleaseUserStory = {FIRST_GUILD_STORY};
    EXPECT_TRUE(TutorialUtility::UpdateReleaseStoryIds());
    EXPECT_EQ((List<int>{FIRST_GUILD_STORY}), saved.save->ReserveContentReleaseStoryIds());
    // With true the call returns before it clears the waiting stories or enters a tutorial, so the
    // story is still waiting for the next part.
    EXPECT_TRUE(TutorialUtility::CheckAndStartForceExecTutorial(true)) << "the first one explains itself";

    // The guild story is missing from the new list, so it has to drop out of those waiting while 7
    // comes in.
    temp->ReleaseUserStory = {7};
    EXPECT_TRUE(TutorialUtility::UpdateReleaseStoryIds());
    EXPECT_EQ(List<int>{7}, saved.save->ReserveContentReleaseStoryIds()) << "he doesn't have the other one any more";
}
