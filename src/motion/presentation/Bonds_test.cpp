/*
 * Plays the bond level-up animations in a running game and compares the order in which they appear
 * with an expected string. PlayedUntilTheEnd watches the dialog frame by frame, notes each new
 * animation and presses the skip button whenever it is active. It stops when the closing callback
 * has raised the shared counter.
 */
#include "TestPlayingGame.h"
#include "data/UnitDefine.h"
#include "engine/base/Format.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

struct Bonds : testing::Test, PlayingGame {
    // The callbacks hold this counter through a shared pointer of their own, so they can raise it
    // whenever the dialog ends.
    Shared<int> over = MakeShared<int>(0);

    // What plays one after the other while everything is skipped that can be
    std::string PlayedUntilTheEnd()
    {
        std::string played;
        EXPECT_TRUE(FramesUntil([&] {
            Ref<SceneObject> object = DialogManager::Instance()->ObjectOf(eDialogId::VEXEL_PLAYER);
            auto dialog = object ? object->GetComponent<DialogVexelPlayer>() : nullptr;
            if (dialog && dialog->CurrentPlayData().player && !dialog->IsProcess()) {
                const DialogVexelPlayer::PlayData& data = dialog->CurrentPlayData();
                std::string name = Format("{0}:{1} ", NameOf(data.info->type), data.playInfo->unitId);
                // The same animation is seen in many frames. It is written down only if it isn't
                // already the last entry.
                if (!played.ends_with(name))
                    played += name;
                Ref<SceneObject> skip = object->FindDescendant("skipButton");
                if (skip && skip->IsActive())
                    RunHandlers(skip->GetComponent<CustomUIButton>()->onClick);
            }
            return *over > 0;
        }, 1200));
        return played;
    }
};

TEST_F(Bonds, AreToldOneAfterTheOther)
{
    Action<> end = Bind(DialogManager::Instance(), [over = over] { ++*over; });
    // Two units make four animations, since each level-up is preceded by its effect. The second
    // unit follows in the same dialog.
    Dialogs::OpenDearLevelUp({{100401, 4, {}, nullptr}, {100201, 5, {}, nullptr}}, end, true);
    EXPECT_TRUE(FramesUntil([] { return DialogVexelPlayer::IsPlayed(); }, 120));
    // This call shares the counter with the first, so a final count of 1 also proves that its
    // callback was dropped.
    Dialogs::OpenDearLevelUp(100101, 8, {}, end);   // nothing happens while one plays
    EXPECT_EQ("DEARLEVELUP_EFFECT02:100401 DEARLEVELUP02:100401 DEARLEVELUP_EFFECT01:100201 DEARLEVELUP01:100201 ",
              PlayedUntilTheEnd());
    // Thirty more frames give a second callback the time to show itself before the count is
    // checked.
    FramesUntil([] { return false; }, 30);
    EXPECT_EQ(1, *over);
    EXPECT_FALSE(DialogVexelPlayer::IsPlayed());
}

TEST_F(Bonds, OfSomebodyUnknownEndAsWell)
{
    Dialogs::OpenDearLevelUp(UnitDefine::INVALID_UNIT_ID, 0, {},
                             Bind(DialogManager::Instance(), [over = over] { ++*over; }));
    EXPECT_EQ("DEARLEVELUP_EFFECT01:0 DEARLEVELUP01:0 ", PlayedUntilTheEnd());
}
