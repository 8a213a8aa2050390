/*
 * Plays whole draws in a running game and taps through them like an impatient player. Each test
 * brings a draw or opens a single entrance, advances frames until a condition holds, and then
 * looks at which unit is shown, whether the result was reached and whether a dialog was left open.
 * The number of frames is limited, so a presentation that hangs fails the test instead of blocking
 * it.
 */
#include "TestPlayingGame.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/TestDraws.h"
#include "motion/presentation/VexelPlayer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

// One character has an entrance that nobody has drawn.
struct ShownDraws : testing::Test, PlayingGame {
    // The same number stands in the SQL below, which can't use the constant; both have to change
    // together.
    static constexpr int WITHOUT_ENTRANCE = 102401;
    ShownDraws() : PlayingGame("UPDATE unlock_unit_condition SET release_effect_type = 9 WHERE unit_id = 102401") {}

    static Ref<DialogVexelPlayer> Shown()
    {
        auto dialog = DialogManager::Instance()->ObjectOf(eDialogId::VEXEL_PLAYER);
        return dialog ? dialog->GetComponent<DialogVexelPlayer>() : nullptr;
    }
    static void Tap(Ref<CustomUIButton> button)
    {
        // No button and a hidden one are passed over, so callers may tap in each frame without
        // asking first.
        if (button && button->sceneObject->IsActive())
            RunHandlers(button->onClick);
    }
    // Somebody who can't wait: he taps in each frame.
    bool ReachesResult(bool skips)
    {
        auto views = ViewManager::Instance();
        views->ChangeView(eViewId::GACHA_ANIMATION);
        return FramesUntil(
            [&] {
                // Tested before any tap, so nothing is tapped once the result is the current view,
                // even while it is still changing.
                if (views->CurrentViewId() == eViewId::GACHA_RESULT_PREMIUM)
                    return !views->IsChanging();
                if (auto dialog = Shown())
                    Tap(dialog->CurUiButton());
                // Looked up anew in each frame, because the button may not exist yet or may be
                // gone again.
                auto skip = world.Find("skipButton");
                if (skips && skip)
                    Tap(skip->GetComponent<CustomUIButton>());
                return false;
            },
            5000);
    }
};

TEST_F(ShownDraws, LeadToTheResultWhateverTheyBring)
{
    struct Case {
        const char* what;
        List<DrawnUnit> units;
        bool skips = false;
    };
    List<DrawnUnit> crowd;
    for (int i = 0; i < 12; i++)
        crowd.Add({100201, 1});
    // The cases share one game, so each also begins with what the one before has left.
    for (const Case& is :
         {Case{"nobody", {}}, Case{"unknown stars", {{100401, 7}}},
          Case{"somebody without an entrance", {{WITHOUT_ENTRANCE, 3}}}, Case{"one who is known", {{100401, 2, false}}},
          Case{"more than there are places", crowd, true}}) {
        BringDraw(is.units);
        EXPECT_TRUE(ReachesResult(is.skips)) << is.what;
        // A few frames more, so that whatever closes late is gone before the checks.
        world.Frames(5);
        EXPECT_FALSE(DialogVexelPlayer::IsPlayed()) << is.what;
        EXPECT_FALSE(DialogManager::Instance()->IsOpen()) << is.what;
    }
}

TEST_F(ShownDraws, SkipToWhoeverIsNewAndHasThreeStars)
{
    // Only 101601 is both new and of three stars: 100401 has two, and 100501 has three but is
    // already known. So the skip must pass both.
    BringDraw({{100201, 1}, {100401, 2}, {100501, 3, false}, {101601, 3}, {100301, 1}});
    ViewManager::Instance()->ChangeView(eViewId::GACHA_ANIMATION);
    auto shows = [](int unitId) {
        auto dialog = Shown();
        return dialog && dialog->CurrentPlayData().playInfo && dialog->CurrentPlayData().playInfo->unitId == unitId;
    };
    // The skip is tried only after the first unit is shown, so that there is somebody to skip
    // from.
    ASSERT_TRUE(FramesUntil([&] {
        if (auto dialog = Shown())
            Tap(dialog->CurUiButton());
        return shows(100201);
    }, 1500));
    ASSERT_TRUE(FramesUntil([&] { return static_cast<bool>(world.Find("skipButton")); }));
    auto skip = world.Find("skipButton")->GetComponent<CustomUIButton>();
    Tap(skip);
    Tap(skip);   // while he is on his way
    // Nobody taps here, so the skip alone has to lead there, and within 60 frames.
    EXPECT_TRUE(FramesUntil([&] { return shows(101601); }, 60));
    EXPECT_TRUE(FramesUntil([&] {
        Tap(Shown() ? Shown()->CurUiButton() : nullptr);
        return shows(100301);
    }, 1500)) << "after him the next one comes";
}

TEST_F(ShownDraws, ShowWhoComesForPointsAlone)
{
    struct Case {
        int unitId;
        VexelType type;
    };
    // MAX stands for "no entrance": the callback must still come, though no player of an expected
    // type is seen.
    for (auto [unitId, type] : {Case{100301, VexelType::GACHA_APPEAR_01}, Case{100401, VexelType::GACHA_APPEAR_02},
                                Case{100501, VexelType::GACHA_APPEAR_03}, Case{WITHOUT_ENTRANCE, VexelType::MAX}}) {
        // The counter is shared, so the callback owns it too and can still count safely if it runs
        // after this round of the loop.
        auto over = MakeShared<int>(0);
        Dialogs::OpenAlbumGachaAnimation(unitId, Bind(DialogManager::Instance(), [over] { ++*over; }));
        bool hasCome = false;
        EXPECT_TRUE(FramesUntil([&] {
            if (auto dialog = Shown(); dialog && dialog->CurrentPlayData().player) {
                // Collected over all frames, since the player may be gone by the time the callback
                // has come.
                hasCome |= dialog->CurrentPlayData().info->type == type;
                Tap(dialog->CurUiButton());
            }
            return *over > 0;
        }, 1500)) << unitId;
        // A second call of the callback would show up in these frames; a count of exactly one is
        // expected.
        world.Frames(5);
        EXPECT_EQ(1, *over) << unitId;
        EXPECT_EQ(type != VexelType::MAX, hasCome) << unitId;
        EXPECT_FALSE(DialogManager::Instance()->IsOpen()) << unitId;
    }
}
