/*
 * Plays the minigame's screen as a whole, with real views and dialogs, frame by frame. Enter hands
 * over the unit and opens the view, and the tests then watch the phase, the clock and the pause
 * dialog. They check that a round waits while the player is away, and that rounds entered and left
 * again leave no components behind and hardly any memory.
 */
#include "modes/pct/PartsMinigamePct.h"

#include "TestPlayingGame.h"
#include "engine/ui/UIPanel.h"
#include "player/TempData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewBase.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

// As from a story, which needs no server
struct Kitchen : testing::Test, PlayingGame {
    static constexpr int MARZI = 100401, MIMBLE = 100901;

    Ref<PartsMinigamePct> field;

    void Enter(int unitId)
    {
        TempData::Instance()->AdvChoiceButtonAffectParam = unitId;
        Go(eViewId::MINIGAME_PCT);
        field = ViewManager::Instance()->CurrentView()->sceneObject->GetComponentInChildren<PartsMinigamePct>();
        ASSERT_TRUE(field);
    }
    bool IsRunning() const { return field->GamePhase() == eGamePhase::GAME; }
    void Press(const char* button)
    {
        Ref<SceneObject> dialog = DialogManager::Instance()->ObjectOf(eDialogId::MINIGAME_PCT_PAUSE);
        ASSERT_TRUE(dialog);
        dialog->FindDescendant(button)->GetComponent<CustomUIButton>()->OnClick();
    }
};

TEST_F(Kitchen, WaitsForWhoeverLeavesTheWindow)
{
    Enter(MARZI);
    ApplicationListener::TellAll([](auto& listener) { listener.OnApplicationPause(true); });
    EXPECT_FALSE(DialogManager::Instance()->IsUse(eDialogId::MINIGAME_PCT_PAUSE)) << "it hasn't begun";
    // The application still counts as paused here, so the dialog has to come by itself once there
    // is something to pause.
    ASSERT_TRUE(FramesUntil([] { return DialogManager::Instance()->IsUse(eDialogId::MINIGAME_PCT_PAUSE); }, 600))
        << "nobody sees it begin";
    ApplicationListener::TellAll([](auto& listener) { listener.OnApplicationPause(false); });
    world.Frames(60);
    Press("twoLeftButton");
    ASSERT_TRUE(FramesUntil([this] { return IsRunning(); }, 600));
    world.Frames(30);
    // Coming back doesn't resume the round: after the last false the clock must stand still until
    // the button is pressed.
    for (bool isPaused : {true, false, true, false})
        ApplicationListener::TellAll([isPaused](auto& listener) { listener.OnApplicationPause(isPaused); });
    float clock = field->Play().elapsedTime;
    EXPECT_GT(clock, 0);
    world.Frames(120);
    EXPECT_EQ(clock, field->Play().elapsedTime);
    Press("twoLeftButton");
    world.Frames(60);
    EXPECT_FALSE(IsRunning()) << "it counts down first";
    EXPECT_TRUE(FramesUntil([this] { return IsRunning(); }, 600));
}

TEST_F(Kitchen, IsLeftAsItWasAfterFiftyRounds)
{
    size_t memory = 0, objects = 0;
    for (int round = 0; round <= 50; round++) {
        // Odd rounds take MARZI, multiples of ten 0, the others MIMBLE.
        Enter(round % 2 ? MARZI : round % 10 ? MIMBLE : 0);
        Go(eViewId::HOME);
        UIPanel::UpdateAll();   // they forget who has left when they draw
        // By now each of the three has been entered, so what is loaded once and kept is already in
        // the numbers to compare with.
        if (round == 12) {
            memory = HeldMemory();
            objects = world.FindComponents<Component>(true).Count();
        }
    }
    EXPECT_EQ(objects, world.FindComponents<Component>(true).Count());
    EXPECT_LE(HeldMemory(), memory + 20000);
}
