/*
 * Plays the announcements in a running game and checks what is told, in which order, and what
 * stays reserved. The fixture brings up the quest map with other unlocks out of reach; a test then
 * reserves ids in SaveDataManager or raises the level and lets the check run. Announce clicks
 * through the dialogs and returns their texts, while ended collects the ids the callback received.
 * Tests that follow a tutorial step through the frames themselves.
 */
#include "TestPlayingGame.h"
#include "data/eSystemId.h"
#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/app/ScriptNames.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/FooterController.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

using enum eSystemId;

struct Releases : testing::Test, PlayingGame {
    Ref<SaveDataManager> save = SaveDataManager::Instance();
    // Static, so that the lambda in Announce can fill it without a capture. It outlives a test,
    // which is why the constructor empties it.
    static inline List<eSystemId> ended;

    // Nothing else has just opened.
    Releases() : PlayingGame("UPDATE content_release_data SET team_level = 999 WHERE team_level > 0")
    {
        // A fixed time, so that what depends on the date doesn't change with the day of the run.
        UserData::Instance()->TimeData.Set(TimeUtil::ToUnixTime("2018/04/02 13:00:00"));
        UserData::Instance()->QuestMapParameterDictionary.Add(11001001, {.QuestId = 11001001});
        Go(eViewId::QUEST_MAP);
        world.Frames(60);
        ended.Clear();
    }

    // Closes one dialog after the other, and answers what they said.
    std::string Announce()
    {
        std::string told;
        Dialogs::CheckAndOpenContentRelease([](eSystemId systemId) { ended.Add(systemId); });
        while (DialogManager::Instance()->IsOpen()) {
            world.Frames(60);
            // The cards name their text differently, so each label is tried and the ones found are
            // joined with a slash.
            for (const char* label : {"contentReleaseText", "contentStoryReleaseText", "releaseContentLabel"})
                if (Ref<SceneObject> text = ScriptNames::Find(label).object)
                    told += text->GetComponent<CustomUILabel>()->Text() + "/";
            // Looks for the button in the small dialog only, so each announcement may hold just
            // one item here. Two areas would open CONTENT_RELEASE_MIDDLE.
            ScriptNames::Find("CONTENT_RELEASE_SMALL/oneButtonWhite").object->GetComponent<CustomUIButton>()->OnClick();
            // Gives the closing dialog time to go and the next one time to open before the loop
            // asks again.
            world.Frames(60);
        }
        return told;
    }
};

TEST_F(Releases, AreToldOneAfterTheOtherAndOnlyOnce)
{
    save->SetReserveContentReleaseSystemIds({static_cast<int>(UNIT_EQUIP_ENHANCE)});
    save->SetReserveContentReleaseOpenAreaIds({11001, 11019});   // the second one has closed again
    save->SetReserveContentReleaseStoryIds({2001002});
    // The feature comes first, then the area, then the story. Area 11019 is left out, so a single
    // card remains.
    EXPECT_EQ("Enhancement unlocked!/The Drifting Orchard\nis open now!/Chapter 1, Episode 2\ncan be opened now!/",
              Announce());
    EXPECT_EQ("", Announce());
    // The second round shows nothing but still reaches the end of the chain, hence two entries.
    EXPECT_EQ((List<eSystemId>{INVALID_VALUE, INVALID_VALUE}), ended);
}

// The rest waits until its tutorial is over, also when the game is closed meanwhile.
TEST_F(Releases, GiveAFeatureWithATutorialTimeForIt)
{
    auto tutorials = TutorialManager::Instance();
    save->SetReserveContentReleaseSystemIds({static_cast<int>(NORMAL_ARENA)});
    save->SetReserveContentReleaseOpenAreaIds({11001});
    // Starts the tutorial from the callback as a screen would. ForgetAfterTutorial needs it active
    // right after this returns.
    Dialogs::CheckAndOpenContentRelease([](eSystemId) {
        TutorialManager::Instance()->ArenaReleaseTutorialEntry(TutorialDefine::CommonTutorialStep::START);
    });
    ASSERT_TRUE(FramesUntil([] { return ScriptNames::Find("CONTENT_RELEASE_SMALL").isScreen; }));
    ScriptNames::Find("CONTENT_RELEASE_SMALL/oneButtonWhite").object->GetComponent<CustomUIButton>()->OnClick();
    EXPECT_TRUE(FramesUntil([] { return TutorialState::IsArenaReleaseTutorial(); }));
    // The dialog is closed, but the feature stays reserved as long as the tutorial runs.
    EXPECT_EQ(NORMAL_ARENA, eSystemId(save->GetContentReleaseSystemId()));
    while (tutorials->IsTutorialStartup())
        tutorials->ForceProgressionNextScene();
    // The callback added for the end of the tutorial has cleared the ids.
    EXPECT_EQ(ERROR, eSystemId(save->GetContentReleaseSystemId()));
    // The area was never announced, because the tutorial took the place of the rest of the chain.
    EXPECT_EQ("The Drifting Orchard\nis open now!/", Announce());
}

TEST_F(Releases, UnlockTheRoomBeforeThePlayersEyes)
{
    Screen::SetResolution(1280, 720, false);
    Application::Connect(world);
    save->SetReserveContentReleaseSystemIds({static_cast<int>(ROOM_1F)});
    // The test doesn't ask for the announcement itself: the screen does so when it comes up.
    ViewManager::Instance()->ChangeView(eViewId::QUEST_MAP);
    Play(R"(
        tap CONTENT_RELEASE_SMALL/oneButtonWhite
        play content/scripts/steps/read-tutorial.script
        tap TutorialManager/townIcon)");
    EXPECT_EQ(eViewId::ROOM_TOP, ViewManager::Instance()->NextViewId());
    TutorialManager::Instance()->EndForciblyTutorial();
}

// A mission may have brought the level.
TEST_F(Releases, LeadToWhereTheTutorialBegins)
{
    // Marks all but the room as opened before, so that the high level brings only ROOM_1F.
    for (const auto& [systemId, info] : TutorialUtility::ContentReleaseInfoDictionary)
        if (systemId != ROOM_1F)
            UserData::Instance()->ReleaseContentIds.Add(systemId);
    Go(eViewId::MISSION);
    UserData::Instance()->UserInfo->TeamLevel = 999;
    // No callback is needed, since the check leads away from here and the quest map asks again
    // with its own.
    Dialogs::CheckAndOpenContentRelease(nullptr);
    EXPECT_TRUE(FramesUntil([] { return ScriptNames::Find("CONTENT_RELEASE_SMALL").isScreen; }));
    EXPECT_EQ(eViewId::QUEST_MAP, ViewManager::Instance()->CurrentViewId());
}

// Another tutorial may come first.
TEST_F(Releases, OpenTheWayToTheRoomWithoutATutorial)
{
    auto room = FooterController::Instance()->GetFloorIconIns(eViewCategory::ROOM)->CurUIButton();
    EXPECT_FALSE(room->IsEnabled());
    UserData::Instance()->UserInfo->TeamLevel = 999;
    // The callback in Announce starts no tutorial, so OpenWayToRoom unlocks the icon.
    Announce();
    EXPECT_TRUE(room->IsEnabled());
}

TEST_F(Releases, WaitForWhatCantBeShownYet)
{
    save->SetReserveContentReleaseSystemIds({static_cast<int>(eSystemId::ROOM_3F)});
    save->SetReserveContentReleaseOpenAreaIds({11001});
    EXPECT_EQ("", Announce());
    EXPECT_EQ((List<eSystemId>{INVALID_VALUE}), ended);
    // The feature is still reserved and can be announced later.
    EXPECT_EQ(ROOM_3F, eSystemId(save->GetContentReleaseSystemId()));

    static bool isClosed;
    // Being static it keeps its value when the test is repeated, so it is reset here.
    isClosed = false;
    Dialogs::OpenReleaseArea({11999}, [] { isClosed = true; });   // nobody can name it
    // No dialog opens for an id without a name, so the callback has run before the call returns.
    EXPECT_TRUE(isClosed);
}
