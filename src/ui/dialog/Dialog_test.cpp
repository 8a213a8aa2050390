/*
 * Runs dialogs in a booted game and checks how they stack, answer, close and block touches. Each
 * test opens dialogs through the shared DialogManager, lets frames pass until things are quiet,
 * and then looks at the widgets or at counters that callbacks have changed. Where a test skips
 * that wait, the moment in between is what it is about.
 */
#include "TestGame.h"
#include "core/text/TextId.h"
#include "engine/ui/UIPanel.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogFundationObject.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogAlerts.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

struct OpenDialogs : testing::Test, BootedGame {
    Ref<DialogManager> manager = DialogManager::Instance();

    // Lets openings and closings run to their end. The first two frames give a request time to
    // start before its end is awaited. A failed ASSERT leaves only this method, and the test goes
    // on.
    void Settle()
    {
        world.Frames(2);
        ASSERT_TRUE(FramesUntil([&] { return !manager->IsProcess() && !IsBlocked(); }));
        world.Frames(30);
    }
    static bool IsBlocked() { return BlockLayerManager::Instance()->IsColliderEnabled(); }   // by a button's effect, too
    // The widgets of the dialog whose title is this; null when none is open.
    Ref<DialogFundationObject> Find(const std::string& title)
    {
        // The first match wins, so dialogs that are open together need different titles.
        for (const auto& parts : world.FindComponents<DialogFundationObject>())
            if (parts->titleTextBlueBack->Text() == title)
                return parts;
        return nullptr;
    }
};

TEST_F(OpenDialogs, StackByLevelAndGiveTheirDepthBack)
{
    manager->OpenFrontSubmit("front", "");
    manager->OpenSubmit("first", "");
    manager->OpenSubmit("second", "");
    Settle();
    auto depthOf = [&](const char* title) { return Find(title)->GetComponent<UIPanel>()->Depth(); };
    // The expected depths rise in steps of 100, and the front dialog takes a step too: "first" is
    // at 9600 with "front" open, while "third", alone at the end, is at 9500.
    EXPECT_EQ(29000, depthOf("front"));
    EXPECT_EQ(9600, depthOf("first"));
    EXPECT_EQ(9700, depthOf("second"));
    EXPECT_EQ(3, manager->CountVisibleDialog());

    EXPECT_TRUE(manager->CloseBackKey());   // the one in front, though it came first
    Settle();
    EXPECT_FALSE(Find("front"));
    // Closes the two that are left; their depths must be free again for "third".
    manager->CloseAll();
    Settle();
    EXPECT_EQ(0, manager->CountVisibleDialog());
    EXPECT_FALSE(manager->IsOpen());
    manager->OpenSubmit("third", "");
    Settle();
    EXPECT_EQ(9500, depthOf("third"));
}

TEST_F(OpenDialogs, AskAndAnswerThroughTheirButtonsAndTheBackKey)
{
    std::string answers;
    ConfirmOptions options{.onCancel = Bind(manager, [&] { answers += "no "; })};
    // options is captured by reference, so a change to it between two calls counts for the next
    // dialog.
    auto ask = [&] {
        manager->OpenConfirm("title", "Really?", Bind(manager, [&] { answers += "yes "; }), options);
        Settle();
        return Find("title");
    };
    // The right button confirms, the left one cancels, and the back key counts as cancelling:
    // hence "yes no no ".
    ask()->twoRightButton->OnClick();
    Settle();
    EXPECT_FALSE(manager->IsOpen());
    ask()->twoLeftButton->OnClick();
    Settle();
    ask();
    EXPECT_TRUE(manager->CloseBackKey());
    Settle();
    EXPECT_EQ("yes no no ", answers);

    options.closesOnOk = false;
    auto parts = ask();
    parts->twoRightButton->OnClick();
    // A fixed time rather than Settle: long enough for an unwanted closing to show itself.
    world.Frames(60);
    EXPECT_TRUE(manager->IsOpen());
    EXPECT_EQ("yes no no yes ", answers);
}

TEST_F(OpenDialogs, TwoOfOneKindInOneMomentAreTwoDialogs)
{
    int closed = 0;
    // No frame passes between the two openings, so the second request arrives while the first is
    // still pending.
    for (const char* title : {"one", "two"})
        manager->OpenSubmit(title, "", {.onClose = Bind(manager, [&] { closed++; })});
    Settle();
    ASSERT_TRUE(Find("one") && Find("two"));
    // Closed from the top down. Each must answer to its own button and call its own onClose, which
    // makes two calls in all.
    Find("two")->oneButtonWhite->OnClick();
    Settle();
    Find("one")->oneButtonWhite->OnClick();
    Settle();
    EXPECT_EQ(2, closed);
    EXPECT_FALSE(manager->IsOpen());
}

TEST_F(OpenDialogs, OneThatIsClosedBeforeItAppearsStaysAway)
{
    manager->OpenSubmit("early", "");
    // Comes in the same frame as the opening, before the dialog can be seen.
    manager->ForceCloseOne();
    Settle();
    EXPECT_FALSE(Find("early"));
    EXPECT_FALSE(manager->IsOpen());

    manager->OpenSubmit("gone", "");   // a change of screens in that moment
    manager->ClearForViewChange();
    // The opening had already asked for touches to be blocked; with the dialog cleared away, that
    // block must go as well.
    world.Frames(60);
    EXPECT_FALSE(IsBlocked());
}

TEST_F(OpenDialogs, BlockTouchesUntilTheLastOneHasArrived)
{
    manager->OpenSubmit("first", "");
    manager->OpenSubmit("second", "");
    // Takes back the second one only. The block must outlast it, because it belongs to the first
    // one too.
    manager->ForceCloseOne();
    EXPECT_TRUE(IsBlocked()) << "the first one is on its way";
    Settle();
    EXPECT_TRUE(Find("first"));
}

TEST_F(OpenDialogs, LeaveOnlyOnce)
{
    int left = 0;
    // The big dialog is opened first, so the small one lies on top and is the one that CloseOne
    // takes.
    for (eDialogSize size : {eDialogSize::Big, eDialogSize::Small}) {
        auto param = MakeShared<ParamDialogCommonText>(size);
        param->SetOneButtonParam("OK", false);
        param->StartHideCallback = Bind(manager, [&] { left++; });
        manager->OpenTextDialog(param);
        Settle();
    }
    manager->CloseOne();
    world.Frames(2);
    // The small one is already on its way out here. Closing it again by its id must not call
    // StartHideCallback a second time, so left stays 1.
    manager->ForceCloseOne(eDialogId::COMMON_SMALL_TEXT);
    Settle();
    EXPECT_EQ(1, left);
    manager->CloseOne();
    Settle();
    EXPECT_EQ(2, left);
}

TEST_F(OpenDialogs, ThatCantBeOpenedLeaveTheScreenFree)
{
    EXPECT_THROW(manager->Open(eDialogId::HELP), std::invalid_argument);   // it has no template
    auto param = MakeShared<ParamDialogCommonText>(eDialogSize::Small);
    // The id and the parameter are for a small dialog, but the method opens big ones.
    EXPECT_THROW(manager->OpenBigCommon(eDialogId::COMMON_SMALL_TEXT, param), std::runtime_error);
    // Both failures must leave nothing behind: no open dialog, no count and no block.
    EXPECT_FALSE(manager->IsOpen());
    EXPECT_EQ(0, manager->CountVisibleDialog());
    EXPECT_FALSE(IsBlocked());
}

TEST_F(OpenDialogs, WhoseEndFailsAreGoneAllTheSame)
{
    auto param = MakeShared<ParamDialogCommonText>(eDialogSize::Small);
    param->SetOneButtonParam(eTextId::OK, false, nullptr);
    // Thrown at the very end of the closing; the manager must still drop the dialog and be able to
    // open the next one.
    param->FinishHideCallback = Bind(manager, [] { throw std::runtime_error("expected"); });
    manager->OpenSmallCommon(eDialogId::COMMON_SMALL_TEXT, param);
    Settle();
    manager->CloseAll();
    Settle();
    EXPECT_FALSE(manager->IsOpen());
    manager->OpenSubmit("next", "");
    Settle();
    EXPECT_TRUE(Find("next"));
}

TEST_F(OpenDialogs, ComeBackWithoutNewObjects)
{
    int objects = 0;
    for (int i = 0; i < 4; i++) {
        manager->OpenConfirm("title", "Really?", nullptr);
        Settle();
        // Counted while the dialog is open, so that each round compares like with like. Rounds 0
        // and 1 may still create objects; round 2 must match round 1, and round 3 must match round
        // 2.
        int now = world.FindComponents<Component>(true).Count();
        if (i > 1)   // by then everything has been there once
            EXPECT_EQ(objects, now);
        objects = now;
        manager->CloseOne();
        Settle();
    }
}

TEST_F(OpenDialogs, ThoseOfTheNetworkSurviveAChangeOfScreens)
{
    manager->OpenSubmit("usual", "");
    manager->OpenConfirm("network", "", nullptr, {.isNetworkError = true});
    Settle();
    manager->ClearForViewChange();
    world.Frames(2);
    EXPECT_FALSE(Find("usual"));
    EXPECT_TRUE(Find("network"));
    manager->CloseAll();
    Settle();
    // An ordinary dialog after the network one: the exemption must not pass on to it.
    manager->OpenSubmit("next", "");
    Settle();
    manager->ClearForViewChange();
    world.Frames(2);
    EXPECT_FALSE(Find("next"));
}

TEST_F(OpenDialogs, ChangeWhileTheyAreOpenAndMakeRoomForAlerts)
{
    auto param = MakeShared<ParamDialogCommonText>(eDialogSize::Small);
    param->SetTitle("before");
    param->SetOneButtonParam("Close", true);
    param->SetAlert("Careful!");
    manager->OpenTextDialog(param);
    Settle();
    // The parameter stays tied to the open dialog, so the new title shows without opening it
    // again, and Find has to look for "after".
    param->SetTitle("after");
    auto parts = Find("after");
    ASSERT_TRUE(parts);
    EXPECT_TRUE(parts->oneButtonBlue->sceneObject->IsActive());
    EXPECT_FALSE(parts->oneButtonWhite->sceneObject->IsActive());
    EXPECT_TRUE(parts->downAlertText->sceneObject->IsActive());
    EXPECT_FALSE(parts->upAlertText->sceneObject->IsActive());
    EXPECT_GT(param->CalcAlertRiviseHeight(), 8);
}

TEST_F(OpenDialogs, WarnOnlyOfWhatTheyAreGivenThisTime)
{
    auto seen = [&](const char* name) { return static_cast<bool>(world.Find(name)); };
    // One parameter serves both calls, first without and then with an alert, so the mark must
    // follow the present text.
    auto text = MakeShared<ParamDialogUpAlertCommonText>();
    auto warn = [&](const char* alert) {
        text->AlertText = alert;
        manager->OpenSmallCommon(eDialogId::COMMON_UP_ALERT_TEXT, text);
        Settle();
        bool isMarked = seen("alertSprite");
        // Closed before returning, so that the next call doesn't find the marks of this one.
        manager->CloseAll();
        Settle();
        return isMarked;
    };
    EXPECT_FALSE(warn(""));
    EXPECT_TRUE(warn("Careful!"));

    auto alerts = MakeShared<ParamDialogCommonAlertOnly>();
    // Two texts must choose the double layout and leave the single one out.
    alerts->AlertTextIdList = {eTextId::MENU, eTextId::CANCEL};
    manager->OpenSmallCommon(eDialogId::COMMON_ALERT_ONLY, alerts);
    Settle();
    EXPECT_TRUE(seen("doubleAlertObject"));
    EXPECT_FALSE(seen("singleAlertObject"));
}
