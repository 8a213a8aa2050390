/*
 * Tests three small widgets on objects built from template text: the list that reuses its plates,
 * the scrolling tiled picture and the popup that hides itself. The fixture registers the engine's
 * UI types and the game's widgets, and each test then steps the world frame by frame and looks at
 * the result.
 */
#include "engine/scene/Template.h"
#include "engine/scene/TestWorld.h"
#include "engine/ui/RegisterUI.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/input/RegisterUIInput.h"
#include "engine/ui/scroll/RegisterUIScroll.h"
#include "ui/widget/DotIndicator.h"
#include "ui/widget/PartsTouchPopupInformation.h"
#include "ui/widget/RegisterWidgets.h"
#include "ui/widget/ScrollUISprite.h"
#include "ui/widget/WrapScrollManager.h"

#include <gtest/gtest.h>

struct SmallWidgets : testing::Test {
    SmallWidgets()
    {
        RegisterUI();
        RegisterUIInput();
        RegisterUIScroll();
        RegisterWidgets();
    }
    Ref<SceneObject> Make(const char* text) { return SceneObject::Instantiate(*Template::Parse("test", text)); }
    TestWorld world;
};

TEST_F(SmallWidgets, AWrapListShowsAnyNumberWithAFewPlates)
{
    // Three plates of 117 fill 351 of the 360 units in view, so a fourth shows in part.
    auto object = Make(R"(list
    .WrapScrollManager prefabPlate=plate scrollView=view wrapContent=lines
    plate
        .UIWidget width=400 height=117
    view
        .UIPanel clipping=true clipSize=400,360
        .UIScrollView
        lines
            .UIWrapContent
)");
    auto list = object->GetComponent<WrapScrollManager>();
    std::string filled;
    auto fill = [&](SceneObject&, int index) { filled += std::to_string(index) + " "; };
    // The fill function notes each index it is asked for, which lets the test see what the list
    // requests.
    list->CreateList(2, nullptr, Bind(list, fill));
    EXPECT_EQ(2, list->Plates().Count());
    EXPECT_NE(filled.npos, filled.find("0 1 ")) << filled;

    // No fill function is passed this time; the check for 19 below relies on the one given before.
    list->CreateList(20);
    world.Frames(2);
    // Six plates serve all twenty entries.
    EXPECT_EQ(6, list->Plates().Count());
    filled.clear();
    list->SetVScrollPosition(19);
    world.Frames(2);
    EXPECT_NE(filled.npos, filled.find("19 ")) << filled;
    // The last index is 19, so even at the end of the list the spare plates must not ask for 20.
    EXPECT_EQ(filled.npos, filled.find("20 ")) << filled;
}

TEST_F(SmallWidgets, ATiledPictureFallsBackByOneTile)
{
    auto object = Make("band\n    .UIWidget width=64 height=8\n    .ScrollUISprite sprite=band\n");
    // One tile is 64 wide, so the width starts at 192 and may grow to 256.
    object->GetComponent<ScrollUISprite>()->Initialize(3, 32);
    // 19 frames add 19 * 3.2 = 60.8, which makes 252.8, just short of the fall.
    world.Frames(19, 0.1f);
    EXPECT_NEAR(252, object->GetComponent<UIWidget>()->Width(), 4);
    // 22 frames add 70.4; 262.4 is past 256 and falls back to 198.4. The tolerance of 4 leaves
    // room for about one frame.
    world.Frames(3, 0.1f);
    EXPECT_NEAR(198, object->GetComponent<UIWidget>()->Width(), 4);
}

TEST_F(SmallWidgets, APopupOfTextsGoesWhenNobodyAsksForIt)
{
    auto object = Make(R"(popup active=false
    .PartsTouchPopupText
    titleUILabel
        .CustomUILabel width=100
    detailUILabel
        .CustomUILabel width=100
    cautionUILabel
        .CustomUILabel width=100
    cautionUIBgSprite
)");
    auto popup = object->GetComponent<PartsTouchPopupText>();
    // The second round also shows that a popup which has gone can come back.
    for (const char* caution : {"", "Hot!"}) {
        popup->SetData("Soup", "Of the day", caution);
        // Asked for again after every frame, it must be active each time.
        for (int i = 0; i < 3; i++) {
            popup->StartDraw({10, 20});
            EXPECT_TRUE(object->IsActive());
            EXPECT_EQ(*caution != 0, object->FindDescendant("cautionUIBgSprite")->IsActive());
            world.Frames(1);
        }
        // This frame passes without a new request, so the popup has to go.
        world.Frames(1);
        EXPECT_FALSE(object->IsActive());
    }
}
