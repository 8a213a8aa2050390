/*
 * Plays the result dialog of skipped quests from its opening to its button, frame by frame, in a
 * running game. The fixture fills SkipTicketTempData with two runs and a bonus, and the tests open
 * the dialog, press its controls by name and wait until DialogManager is idle. They cover the
 * count of the wanted material, the notices about experience and presents, and the way on to newly
 * opened content. A button that gets enabled is their sign that the dialog has finished.
 */
#include "TestPlayingGame.h"
#include "data/eSystemId.h"
#include "engine/ui/input/UIToggle.h"
#include "modes/quest/skip/SkipTicketDialogs.h"
#include "modes/quest/skip/SkipTicketTempData.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

struct SkipTicketResult : testing::Test, PlayingGame {
    static constexpr int SNACK = 20001;

    SkipTicketResult()
    {
        // The members below are initialized before this body runs, so skip already exists here.
        QuestResult run;
        run.RewardList = {{.Id = SNACK, .Type = eInventoryType::Item, .Count = 2, .Received = 2}};
        // Two runs with 2 each and a bonus of 1 bring 5 of the material. With the 4 held before,
        // that makes 9 of the 9 needed.
        skip->ParseRandomSearchTask({run, run}, {{.Id = SNACK, .Type = eInventoryType::Item, .Count = 1, .Received = 1}}, 0);
        skip->TargetMaterial = SNACK;
        skip->MaterialNumPossession = 4;
        skip->MaterialNumNecessary = 9;
    }

    Ref<SceneObject> Result() { return dialogs->ObjectOf(eDialogId::SKIP_TICKET_RESULT); }
    Ref<SceneObject> Alert() { return dialogs->ObjectOf(eDialogId::BULK_CONFIRM_SMALL); }
    static Ref<CustomUIButton> ButtonIn(Ref<SceneObject> dialog, const char* name)
    {
        return dialog->FindDescendant(name)->GetComponent<CustomUIButton>();
    }
    std::string Material()
    {
        return Result()->FindDescendant("targetMaterialNumLabel")->GetComponent<CustomUILabel>()->Text();
    }

    Shared<SkipTicketTempData> skip = SkipTicketTempData::CreateInstance();
    Ref<DialogManager> dialogs = DialogManager::Instance();
};

TEST_F(SkipTicketResult, CountsTheWantedMaterialOnceAlsoForWhoHurries)
{
    // Once the plates play to their end, once a touch cuts them short. Both ways have to arrive at
    // the same number.
    for (bool isHurried : {false, true}) {
        Dialogs::OpenSkipTicketResultDialog(11001001, false, nullptr);
        FramesUntil([&] { return !dialogs->IsProcess(); });
        Ref<CustomUIButton> ok = ButtonIn(Result(), "oneButtonWhite");
        EXPECT_FALSE(ok->IsEnabled());
        // Calls the handler itself, which ends the presentation early.
        if (isHurried)
            ButtonIn(Result(), "touchArea")->onClick[0]();
        EXPECT_TRUE(FramesUntil([&] { return ok->IsEnabled(); }, 1200));
        // 4 + 2 + 2 + 1. Counting a plate again after the touch would show more than 9.
        EXPECT_EQ("9/9", Material()) << isHurried;
        // Closed and settled before the next round, which looks for a dialog with the same id.
        dialogs->Clear();
        FramesUntil([&] { return !dialogs->IsProcess(); });
    }
}

// That experience is exchanged he can learn for good. What went to his presents he hears every time.
TEST_F(SkipTicketResult, TellsWhatHeCouldNotKeep)
{
    // The rounds build on each other: confirming the alert in the first one saves the choice that
    // the second one starts with.
    for (bool isKnown : {false, true}) {
        // Set anew for both rounds, so that each has a present and an exchange to tell of.
        TempData::Instance()->IsSendPresent = TempData::Instance()->IsExchangeTeamExp = true;
        Dialogs::OpenSkipTicketResultDialog(11001001, false, nullptr);
        FramesUntil([&] { return !dialogs->IsProcess(); });
        ButtonIn(Result(), "touchArea")->onClick[0]();
        EXPECT_TRUE(FramesUntil([&] { return Alert() && !dialogs->IsProcess(); }));
        // While the alert is open, the result below can't be left.
        EXPECT_FALSE(ButtonIn(Result(), "oneButtonWhite")->IsEnabled());
        // The toggle comes with the notice about experience. In the second round that notice is
        // gone, and the alert that is left, about the presents, has none.
        EXPECT_EQ(isKnown ? 0 : 1, Alert()->GetComponentsInChildren<UIToggle>().Count());
        ButtonIn(Alert(), "oneButtonWhite")->onClick[0]();
        EXPECT_TRUE(FramesUntil([&] { return ButtonIn(Result(), "oneButtonWhite")->IsEnabled(); }));
        EXPECT_TRUE(SaveDataManager::Instance()->IsSkipDispTeamExpWasted());
        dialogs->Clear();
        FramesUntil([&] { return !dialogs->IsProcess(); });
    }
}

// The level that it brings opens something. The map tells of it, and its tutorial follows.
TEST_F(SkipTicketResult, LeadsToWhatHasOpened)
{
    auto user = UserData::Instance();
    // Marks everything except the arena as released, so that it is the one thing left to open.
    for (const auto& [systemId, info] : TutorialUtility::ContentReleaseInfoDictionary)
        if (systemId != eSystemId::NORMAL_ARENA)
            user->ReleaseContentIds.Add(systemId);
    user->QuestMapParameterDictionary.Add(11001001, {.QuestId = 11001001});
    Go(eViewId::QUEST_MAP);
    world.Frames(300);
    // Raised only after the map has been running for a while, so that the new level is met by the
    // result dialog and not by the map's opening.
    user->UserInfo->TeamLevel = 999;
    Dialogs::OpenSkipTicketResultDialog(11001001, false, nullptr);
    FramesUntil([&] { return !dialogs->IsProcess(); });
    EXPECT_TRUE(FramesUntil([&] { return ButtonIn(Result(), "oneButtonWhite")->IsEnabled(); }, 1200));
    ButtonIn(Result(), "oneButtonWhite")->OnClick();
    auto announcement = [&] { return dialogs->ObjectOf(eDialogId::CONTENT_RELEASE_SMALL); };
    // ASSERT, as the following lines look for a button in this dialog and can't go on without it.
    ASSERT_TRUE(FramesUntil([&] { return announcement() && !dialogs->IsProcess(); }, 1200));
    world.Frames(60);
    ButtonIn(announcement(), "oneButtonWhite")->OnClick();
    EXPECT_TRUE(FramesUntil([] { return TutorialState::IsArenaReleaseTutorial(); }));
    // The test ends where the tutorial begins, so it is broken off here instead of staying active.
    TutorialManager::Instance()->EndForciblyTutorial();
}
