/*
 * Checks on screens of different shapes how many units the root shows, and that widgets which
 * cover the screen or grow with its height follow it. The first test changes the resolution under
 * living objects and lets a frame pass; the second builds its objects anew for each height and
 * expects the right sizes as soon as they are switched on.
 */
#include "engine/ui/UIRoot.h"

#include "engine/app/Screen.h"
#include "engine/scene/TestWorld.h"
#include "engine/ui/UICover.h"
#include "engine/ui/UITall.h"
#include "engine/ui/UIWidget.h"

#include <gtest/gtest.h>

TEST(Screens, ShowTheSameAreaWhateverTheirShapeAndMoreAroundIt)
{
    TestWorld world;
    Ref<SceneObject> root = SceneObject::Create("UI");
    root->AddComponent<UIRoot>();
    Ref<UIWidget> background = SceneObject::Create("background", root)->AddComponent<UIWidget>();
    background->SetSize(1560, 720);
    background->sceneObject->AddComponent<UICover>();
    // This one is drawn at twice its size, so it has to cover the same screen with half the units.
    Ref<SceneObject> enlarged = SceneObject::Create("enlarged", root);
    enlarged->SetLocalScale({2, 2, 1});
    Ref<UIWidget> picture = SceneObject::Create("picture", enlarged)->AddComponent<UIWidget>();
    picture->SetSize(1560, 720);
    picture->sceneObject->AddComponent<UICover>();

    // The background keeps its proportions and grows until both sides are covered: 960 units of
    // height need 1560 * 960 / 720 = 2080 of width, and 1680 of width need 720 * 1680 / 1560,
    // about 775, of height.
    struct Case { int width, height; Vector2 units; int backgroundWidth, backgroundHeight; };
    for (auto [width, height, units, backgroundWidth, backgroundHeight] : {
             Case{960, 720, {1280, 960}, 2080, 960},     // 4:3
             Case{1920, 1200, {1280, 800}, 1733, 800},   // 16:10
             Case{1920, 1080, {1280, 720}, 1560, 720},   // 16:9
             Case{1170, 540, {1560, 720}, 1560, 720},    // 19.5:9
             Case{1680, 720, {1680, 720}, 1680, 775},    // 21:9
         }) {
        SCOPED_TRACE(width);
        Screen::SetResolution(width, height, false);
        world.Frame(0.1f);
        EXPECT_EQ(units, Vector2(UIRoot::ActiveWidth(), UIRoot::ActiveHeight()));
        EXPECT_FLOAT_EQ(UIRoot::WORLD_HEIGHT, root->LocalScale().y * units.y);
        EXPECT_EQ(std::pair(backgroundWidth, backgroundHeight), std::pair(background->Width(), background->Height()));
        EXPECT_NEAR(backgroundWidth / 2.0f, picture->Width(), 1);
    }
    // The screen is shared by all tests in the process, so the usual size is put back.
    Screen::SetResolution(1280, 720, false);
}

TEST(Screens, LetListsReachAsFarAsTheyAreHigh)
{
    // On 960 x 720 the screen is 960 units high, 240 more than usual. The list gets all of them,
    // 300 + 240 = 540, and the tabs move up by half, 200 + 120 = 320. The other two are 720 units
    // high and change nothing.
    for (auto [height, listHeight, tabs] : {std::tuple(720, 540, 320.0f), {540, 300, 200.0f}, {400, 300, 200.0f}}) {
        SCOPED_TRACE(height);
        TestWorld world;
        Screen::SetResolution(960, height, false);
        Ref<SceneObject> root = SceneObject::Create("UI");
        root->AddComponent<UIRoot>();
        Ref<SceneObject> page = SceneObject::Create("page", root);
        // Off while it is put together, so that sizes and sides are set before anything is shown.
        // No frame passes after it is switched on.
        page->SetActive(false);
        Ref<UIWidget> list = SceneObject::Create("list", page)->AddComponent<UIWidget>();
        list->SetSize(400, 300);
        list->sceneObject->AddComponent<UITall>()->TakeSize({400, 300});
        Ref<SceneObject> header = SceneObject::Create("tabs", page);
        header->SetLocalPosition({0, 200, 0});
        header->AddComponent<UITall>()->side = Pivot::TOP;
        page->SetActive(true);
        EXPECT_EQ(listHeight, list->Height());
        EXPECT_EQ(tabs, header->LocalPosition().y);
    }
    Screen::SetResolution(1280, 720, false);
}
