#include "TestPlayingGame.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxRootManager.h"
#include "player/TempData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

struct Presentations : testing::Test, PlayingGame {};

TEST_F(Presentations, PlayOneAfterTheOtherAndTellWhenTheyAreOver)
{
    auto manager = DialogManager::Instance();
    auto over = MakeShared<int>(0);
    auto dialog = Dialogs::OpenVexelPlayer(VexelType::BATTLE_START, Bind(manager, [over] { ++*over; }));
    dialog->PushNextType(VexelType::TREASURE_CHEST_01);
    EXPECT_TRUE(FramesUntil([&] { return DialogVexelPlayer::IsPlayed(); }, 120));
    auto chest = [&] { return world.Find("vexel_animation_treasurechest_01(Clone)"); };
    EXPECT_TRUE(FramesUntil([&] { return static_cast<bool>(chest()); }, 240));
    EXPECT_EQ(0, *over);
    EXPECT_TRUE(FramesUntil([&] { return *over == 1; }, 600));
    world.Frames(5);
    EXPECT_FALSE(chest());
    EXPECT_FALSE(DialogVexelPlayer::IsPlayed());
    EXPECT_FALSE(manager->IsOpen());
}

TEST_F(Presentations, GoOnWithOneThatIsStillBeingLoaded)
{
    auto manager = DialogManager::Instance();
    auto shown = MakeShared<bool>(false), over = MakeShared<bool>(false);
    auto dialog = Dialogs::OpenVexelPlayer(VexelType::BATTLE_START, Bind(manager, [over] { *over = true; }), nullptr,
                                           Bind(manager, [shown] { *shown = true; }));
    dialog->PushNextType(VexelType::TREASURE_CHEST_01);
    ASSERT_TRUE(FramesUntil([&] { return *shown; }, 120));
    for (int i = 0; i < 10 && !world.Find("vexel_animation_treasurechest_01(Clone)"); i++)
        dialog->PlayNextMotion();   // in a hurry to its end
    EXPECT_TRUE(dialog->CurrentPlayData().isLoaded) << "it would take no taps";
    EXPECT_TRUE(FramesUntil([&] { return *over; }, 600));
}

TEST_F(Presentations, CanBeSkippedByATap)
{
    auto manager = DialogManager::Instance();
    auto opened = MakeShared<int>(0);
    Dialogs::OpenTreasureBoxRewardAnimation(VexelType::TREASURE_CHEST_01, Bind(manager, [opened] { ++*opened; }));
    Ref<CustomUIButton> screen;
    EXPECT_TRUE(FramesUntil([&] {
        auto dialog = manager->ObjectOf(eDialogId::VEXEL_PLAYER);
        screen = dialog ? dialog->GetComponent<DialogVexelPlayer>()->CurUiButton() : nullptr;
        return screen && !screen->onClick.IsEmpty();
    }));
    EXPECT_EQ(0, *opened);
    RunHandlers(screen->onClick);
    EXPECT_TRUE(FramesUntil([&] { return !manager->IsOpen(); }, 60)) << "long before it would have ended";
    EXPECT_EQ(1, *opened);
}
