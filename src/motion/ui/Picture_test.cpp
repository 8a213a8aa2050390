/*
 * Draws the widgets of the test asset and compares the colours of single pixels, so that states
 * which should look different do, and saves a picture of each state.
 */
#include "engine/render/TestScreen.h"
#include "engine/ui/Letters.h"
#include "motion/ui/TestLists.h"
#include "motion/ui/VxCheckButton.h"

#include <gtest/gtest.h>

struct MotionPictures : testing::Test, TestScreen, ListStage {
    MotionPictures() : TestScreen(1280, 720) { Renderer::SetGlyphs(&Letters::Atlas()); }

    uint32_t ColorAt(Vector2 place)
    {
        Renderer::DrawFrame();
        // Places count upwards from the middle, rows of pixels downwards: {-560, 275} is read at
        // 80, 85.
        return TestScreen::ColorAt(static_cast<int>(640 + place.x), static_cast<int>(360 - place.y));
    }
};

TEST_F(MotionPictures, TellTheStatesOfWidgetsApart)
{
    Fill(1000);
    // The list's window ends at -240, four units from either of the last two points.
    Vector2 plate{-560, 275}, edge{267, -236}, beyond{267, -244};
    uint32_t free = ColorAt(plate);
    Renderer::SavePicture("build/widgets.png");
    EXPECT_NE(ColorAt(edge), ColorAt(beyond)) << "entries are cut where the window ends";

    Widget<VxCheckButton>("OBJ_check")->SetCheck(true);
    Down({-500, 260});
    Frames(20);
    EXPECT_NE(free, ColorAt(plate));
    Renderer::SavePicture("build/widgets-used.png");
}
