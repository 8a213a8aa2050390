/*
 * Opens the dialogs in DialogSamples::All one after the other in a running game. Each must come to
 * rest, log no error and keep its buttons on the screen; then it is closed before the next one
 * opens. The samples in Asking aren't opened here.
 */
#include "TestPlayingGame.h"
#include "engine/base/Log.h"
#include "engine/ui/UIBounds.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UIWidget.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

struct SampleDialogs : testing::Test, PlayingGame {};

// The buttons that some screens don't show whole. Those in lists can be scrolled to, and what lies behind a dialog is
// larger than any screen.
static std::string ButtonsThatStandOver()
{
    std::string names;
    for (const auto& button : DialogManager::Instance()->sceneObject->GetComponentsInChildren<CustomUIButton>()) {
        Ref<UIWidget> widget = button->GetComponent<UIWidget>();
        if (!widget || !widget->IsVisible() || widget->Panel()->IsClipping() || widget->Width() > 2 * UIRoot::WIDTH)
            continue;
        // Measured from the root, whose origin is the middle of the screen, so the edges lie at
        // half the width and height to either side. A button that just touches an edge still fits.
        Rect rect = BoundsOf(*button->sceneObject, *UIRoot::Above(*button->sceneObject)->sceneObject);
        if (rect.x < -UIRoot::WIDTH / 2 || rect.x + rect.width > UIRoot::WIDTH / 2 || rect.y < -UIRoot::HEIGHT / 2 ||
            rect.y + rect.height > UIRoot::HEIGHT / 2)
            names += button->sceneObject->name + " ";
    }
    return names;
}

TEST_F(SampleDialogs, AreReadyWithinAMinuteAndFitOnEveryScreen)
{
    auto manager = DialogManager::Instance();
    auto isBlocked = [] { return BlockLayerManager::Instance()->IsColliderEnabled(); };   // by a button's effect, too
    for (const auto& [call, open] : DialogSamples::All()) {
        // The log counts on through all the samples, so each is held against the count from before
        // it opened.
        int errors = Log::ErrorCount();
        open();
        auto isReady = [&] {
            return (manager->IsOpen() || manager->IsUseSuperFront()) && !manager->IsProcess() && !isBlocked();
        };
        EXPECT_TRUE(FramesUntil(isReady, 3600)) << call;
        EXPECT_EQ(errors, Log::ErrorCount()) << call << " has logged errors";
        std::string standOver;
        // The result of the wait isn't needed: the last round leaves its names in standOver, and
        // the check below reports them.
        FramesUntil([&] { return (standOver = ButtonsThatStandOver()).empty(); }, 120);   // a page may still slide in
        EXPECT_EQ("", standOver) << call;
        // The super front dialog is closed by the back key, apart from the stack that Clear
        // empties.
        if (manager->IsUseSuperFront())
            manager->CloseBackKey();
        manager->Clear();
        // Waits until the closing is over, or what is left of it would count against the next
        // sample.
        EXPECT_TRUE(FramesUntil([&] { return !manager->IsProcess() && !isBlocked(); })) << call;
    }
}
