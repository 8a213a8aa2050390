/*
 * Plays the game frame by frame and notes what the notice window shows. News of missions and calls
 * for co-op quests are queued first, then the texts that appear within some seconds are compared
 * with the expected ones. This covers the order of notices, cancelling, and screens that hold back
 * news of missions.
 */
#include "TestPlayingGame.h"
#include "data/CoopRecords.h"
#include "engine/app/ScriptNames.h"
#include "outgame/mission/MissionData.h"
#include "outgame/mission/PartsMissionNoticeWindow.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

struct MissionNoticeWindow : testing::Test, PlayingGame {
    // What it shows in the next seconds, one after the other
    List<std::string> NoticesWithin(float seconds)
    {
        List<std::string> shown;
        Ref<SceneObject> window = world.FindComponents<PartsMissionNoticeWindow>(true)[0]->sceneObject->Find("noticeWindow");
        // Counts 60 frames to a second, so 3 seconds are 180 frames.
        for (int frames = static_cast<int>(seconds * 60); frames > 0; frames--) {
            world.Frames(1);
            std::string text;
            // Joins the labels that are active in this frame, so a mission's text and its "1/1"
            // become one entry.
            for (const char* name : {"questDetailLabel", "gaugeParentObj/progressCntLabel", "multiTextLabel"}) {
                auto label = window->Find(name)->GetComponent<CustomUILabel>();
                if (label->sceneObject->IsActive())
                    text += (text.empty() ? "" : " ") + label->Text();
            }
            // A notice stays for many frames but is noted once. Empty frames are skipped, so the
            // same text twice in a row counts as one.
            if (!text.empty() && (shown.IsEmpty() || shown.Last() != text))
                shown.Add(text);
        }
        return shown;
    }
};

TEST_F(MissionNoticeWindow, ShowsOneNoticeAfterTheOther)
{
    Go(eViewId::MENU);
    auto user = UserData::Instance();
    auto views = ViewManager::Instance();
    TempData::Instance()->CoopNotificationList = {{1, "Ada"}};
    // Given in the wrong order on purpose: sorting by id puts 11002001 first. The call for the
    // co-op quest comes after both.
    user->UsualMissionData->AddMissionNoticeInfo({{11002002, 3, 3}, {11002001, 1, 1}});
    views->OpenMissionNoticeWindow();   // one sequence is enough
    EXPECT_EQ((List<std::string>{"Clear any main quest once 1/1", "Clear main quests three times 3/3",
                                 "Ada is looking for company in a co-op quest."}),
              NoticesWithin(12));

    // Adding the notice already opens the window, and cancelling follows before a frame has run.
    // The notice stays queued, so opening again shows it.
    user->UsualMissionData->AddMissionNoticeInfo({{11002002, 2, 3}});
    views->CancelOpenMissionNoticeWindow();
    EXPECT_TRUE(NoticesWithin(3).IsEmpty());
    views->OpenMissionNoticeWindow(true);
    EXPECT_EQ(List<std::string>{"Clear main quests three times 2/3"}, NoticesWithin(3));
}

// On UNIT_TOP only the co-op call appears. The mission's notice isn't lost but waits in the queue
// until the player gets to MENU.
TEST_F(MissionNoticeWindow, KeepsNewsOfMissionsFromScreensThatDontWantThem)
{
    Go(eViewId::UNIT_TOP);
    TempData::Instance()->CoopNotificationList = {{1, "Ada"}};
    UserData::Instance()->UsualMissionData->AddMissionNoticeInfo({{11002001, 1, 1}});
    EXPECT_EQ(List<std::string>{"Ada is looking for company in a co-op quest."}, NoticesWithin(4));
    Go(eViewId::MENU);
    EXPECT_EQ(List<std::string>{"Clear any main quest once 1/1"}, NoticesWithin(3));
}
