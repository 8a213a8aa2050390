/*
 * Checks how panels turn the widgets below them into drawables: in what order and in how few, with
 * which alpha, position and clipping, and how little work an unchanged screen takes. The tests
 * change objects below one root and panel, let the panels update and read back the vertices of the
 * visible drawables. Draw lets a frame pass first; where a test calls UIPanel::UpdateAll itself,
 * the result has to be right without one. A tile gives one quad of four vertices, and the helpers
 * count on that to find it by its place in a run.
 */
#include "engine/ui/UIPanel.h"

#include "engine/render/Material.h"
#include "engine/scene/TestWorld.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIRoot.h"

#include <gtest/gtest.h>

#include <sanitizer/allocator_interface.h>

// How often memory was taken since the first call. Only builds with the sanitizer count.
static int Allocations()
{
    static int count = 0;
#if __has_feature(address_sanitizer)
    // The hooks go in once, with the first call, and stay for the rest of the process. Without the
    // sanitizer the count stays 0, so two counts are then equal in any case.
    static int hooks = __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { count++; },
                                                                 [](const volatile void*) {});
    EXPECT_GT(hooks, 0);
#endif
    return count;
}

// A quad of its own material, or of none, that says how often it was filled.
struct Tile : UIWidget {
    void OnFill(std::vector<Vertex>& vertices) override
    {
        fills++;
        // The alpha is left at 1, because fading has to reach the finished vertices without
        // another fill.
        for (Vector3 corner : LocalCorners())
            vertices.push_back({corner, {}, PackColor(GetColor().WithAlpha(1))});
    }
    Ref<Material> GetMaterial() const override { return material; }

    Ref<Material> material;
    int fills = 0;
};

struct Panels : testing::Test {
    Ref<Tile> AddTile(Ref<SceneObject> parent, int depth = 0, Material* material = nullptr)
    {
        Ref<Tile> tile = SceneObject::Create("Tile", parent)->AddComponent<Tile>();
        tile->material = material;
        tile->SetDepth(depth);
        return tile;
    }
    void Draw()
    {
        world.Frame(0);
        UIPanel::UpdateAll();
    }
    static std::vector<const Drawable*> Runs()
    {
        std::vector<const Drawable*> runs;
        for (const Drawable* drawable : Drawable::All())
            if (drawable->isVisible)
                runs.push_back(drawable);
        return runs;
    }
    // The left edges of all quads, in drawing order.
    static std::vector<int> LeftEdges()
    {
        std::vector<int> edges;
        for (const Drawable* run : Runs())
            for (size_t i = 0; i < run->vertices.size(); i += 4)
                edges.push_back(std::lround(run->vertices[i].position.x));
        return edges;
    }
    static int AlphaOf(const Drawable& run, int quad = 0) { return run.vertices[quad * 4].color >> 24; }

    // Declared first, so that it is there before the objects are created and goes after the
    // references to them.
    TestWorld world;
    Ref<SceneObject> root = SceneObject::Create("Root");
    Ref<UIRoot> uiRoot = root->AddComponent<UIRoot>();
    Ref<UIPanel> panel = SceneObject::Create("Panel", root)->AddComponent<UIPanel>();
    Ref<SceneObject> top = panel->sceneObject;
};

TEST_F(Panels, DrawByDepthThenAsCreatedInAsFewRunsAsPossible)
{
    Material wood, stone;
    int x = 0;
    // The tiles are 100 wide around their positions, so their left edges are 0, 100, 200, 300 and
    // 400. Sorted, wood has 100 and 300 at depth 0; then come 200 at depth 1, 400 without a
    // material, and 0 at depth 2, which fit into one run of stone.
    for (auto [depth, material] : {std::pair{2, &stone}, {0, &wood}, {1, &stone}, {0, &wood}, {1, (Material*)nullptr}})
        AddTile(top, depth, material)->sceneObject->SetLocalPosition({100.0f * x++ + 50, 0});
    Draw();
    EXPECT_EQ((std::vector{100, 300, 200, 400, 0}), LeftEdges());
    ASSERT_EQ(2u, Runs().size());   // what needs no picture goes with any
    EXPECT_EQ(&wood, Runs()[0]->material.Get());
    EXPECT_EQ(&stone, Runs()[1]->material.Get());

    top->Child(1)->GetComponent<Tile>()->SetDepth(3);
    top->Child(2)->Destroy();
    UIPanel::UpdateAll();
    EXPECT_EQ((std::vector{300, 400, 0, 100}), LeftEdges());
}

TEST_F(Panels, FadeEverythingBelowThem)
{
    Ref<Tile> frame = AddTile(top), picture = AddTile(frame->sceneObject);
    panel->SetAlpha(0.5f);
    frame->SetAlpha(0.5f);
    picture->SetAlpha(0.5f);
    Draw();
    ASSERT_EQ(1u, Runs().size());
    // 0.5 * 0.5 leaves a quarter of 255, rounded to 64; the picture's own half makes that an
    // eighth, or 32.
    EXPECT_EQ(64, AlphaOf(*Runs()[0], 0));
    EXPECT_EQ(32, AlphaOf(*Runs()[0], 1));

    int fills = picture->fills;
    frame->SetAlpha(0);
    EXPECT_FALSE(picture->IsVisible());
    Draw();
    EXPECT_TRUE(Runs().empty());

    frame->SetAlpha(1);
    panel->SetAlpha(1);
    // From here on the panel is the next one above the picture, so the frame's 0.25 must not reach
    // it.
    picture->sceneObject->SetParent(top);
    frame->SetAlpha(0.25f);
    picture->SetAlpha(1);
    EXPECT_FLOAT_EQ(1, picture->FinalAlpha());
    Draw();
    EXPECT_EQ(255, AlphaOf(*Runs()[0], 1));
    EXPECT_EQ(fills, picture->fills) << "fading needs no new shape";
}

TEST_F(Panels, TakeOverWidgetsThatMoveToThem)
{
    Ref<UIPanel> front = SceneObject::Create("Front", root)->AddComponent<UIPanel>();
    front->SetDepth(7);
    Ref<Tile> frame = AddTile(top);
    AddTile(frame->sceneObject);
    Draw();
    frame->sceneObject->SetParent(front->sceneObject);
    Draw();
    ASSERT_EQ(1u, Runs().size());
    EXPECT_EQ(7, Runs()[0]->depth);
    EXPECT_EQ(8u, Runs()[0]->vertices.size());

    // A panel also draws the widget on its own object, so the frame and the tile below it both
    // leave front.
    Ref<UIPanel> between = frame->sceneObject->AddComponent<UIPanel>();
    between->SetDepth(8);
    Draw();
    ASSERT_EQ(1u, Runs().size());
    EXPECT_EQ(8, Runs()[0]->depth);

    front->sceneObject->Destroy();
    UIPanel::UpdateAll();
    EXPECT_TRUE(Runs().empty()) << "what was destroyed in this frame isn't drawn any more";
}

TEST_F(Panels, LetGoOfWidgetsThatLeaveBeforeTheyAreSwitchedOff)
{
    Ref<UIPanel> front = SceneObject::Create("Front", root)->AddComponent<UIPanel>();
    Ref<Tile> lifted = AddTile(front->sceneObject);
    Draw();
    // Both changes fall between two draws: the tile's old panel goes out of use before any update
    // has seen the tile leave, and the other panel has to show it all the same.
    lifted->sceneObject->SetParent(top);
    front->sceneObject->SetActive(false);
    Draw();
    EXPECT_EQ(1u, Runs().size());
}

TEST_F(Panels, PutWidgetsAtRestOnWholePixels)
{
    float pixel = uiRoot->PixelSizeAdjustment();
    Ref<Tile> tile = AddTile(top);
    // An odd size around the centre puts the edges on halves: with one unit to a pixel, the left
    // one would lie at -15.5 + 0.3 = -15.2.
    tile->SetSize(31, 31);
    tile->sceneObject->SetLocalPosition({0.3f * pixel, 0});
    auto isOnPixel = [&] {
        float pixels = Runs()[0]->vertices[0].position.x / pixel;
        return std::abs(pixels - std::round(pixels)) < 0.001f;
    };
    Draw();
    EXPECT_TRUE(isOnPixel());
    tile->sceneObject->SetLocalPosition({0.4f * pixel, 0});
    Draw();
    EXPECT_FALSE(isOnPixel()) << "moving things move smoothly";
    Draw();
    EXPECT_TRUE(isOnPixel());
}

TEST_F(Panels, CutTheirContentAndThatOfPanelsBelow)
{
    panel->SetClipping(true);
    // This is a centre and a size: x from 0 to 200, y from -50 to 50. The softness comes back as a
    // part of half the height: 10 / 50 = 0.2.
    panel->SetClipRegion({100, 0}, {200, 100});
    panel->SetClipSoftness({0, 10});
    Ref<UIPanel> inner = SceneObject::Create("Inner", top)->AddComponent<UIPanel>();
    auto shows = [&](const UIPanel& shown, float x, float y) { return shown.Shows(root->ToWorld().Point({x, y})); };
    EXPECT_TRUE(shows(*panel, 1, 49));
    EXPECT_FALSE(shows(*panel, -1, 0));
    EXPECT_FALSE(shows(*inner, 201, 0));
    EXPECT_NEAR(0.2f, panel->Clip()->softness.y, 0.001f);

    inner->SetClipping(true);
    // By itself this reaches from -150 to 150; the outer region cuts it to 0 to 150.
    inner->SetClipRegion({0, 0}, {300, 20});
    EXPECT_TRUE(shows(*inner, 149, 9));
    EXPECT_FALSE(shows(*inner, 151, 0)) << "its own edge";
    EXPECT_FALSE(shows(*inner, -1, 0)) << "the outer panel's edge";

    // A scrolled panel keeps its region on the screen.
    int moves = 0;
    panel->onClipMove = Bind(panel, [&] { moves++; });
    top->SetLocalPosition({0, 500});
    // The offset takes back the 500 that the panel moved up, so the region stays around y = 0.
    // Setting the same offset again must not report another move.
    panel->SetClipOffset({0, -500});
    panel->SetClipOffset({0, -500});
    EXPECT_EQ(1, moves);
    EXPECT_TRUE(shows(*panel, 1, 49));
    EXPECT_FALSE(shows(*panel, 1, 51));

    // What lies outside of the outer region altogether shows nothing.
    inner->SetClipRegion({0, 5000}, {10, 10});
    EXPECT_FALSE(shows(*inner, 1, 0));
}

TEST_F(Panels, FillOnlyWhatChanged)
{
    std::vector<Ref<Tile>> tiles;
    for (int i = 0; i < 1000; i++)
        tiles.push_back(AddTile(top));
    Ref<UILabel> label = SceneObject::Create("Label", top)->AddComponent<UILabel>();
    label->SetText("1,000 widgets");
    Draw();
    Draw();

    label->SetText("1,000 widgets");
    label->SetColor(WHITE);
    tiles[0]->SetSize(tiles[0]->Width(), tiles[0]->Height());
    // Taken after the setters, so that only what the update itself allocates counts here.
    int before = Allocations();
    UIPanel::UpdateAll();
    EXPECT_EQ(before, Allocations()) << "an unchanged screen allocates nothing";

    tiles[1]->SetColor({1, 0, 0, 0.5f});
    tiles[2]->sceneObject->SetLocalPosition({100, 0});
    UIPanel::UpdateAll();
    EXPECT_EQ(before, Allocations()) << "nor does one that moves and fades";
    EXPECT_EQ(1, tiles[0]->fills);
    // The new red needs another fill. Tile 2 only moved, which has to work with the shape it
    // already has.
    EXPECT_EQ(2, tiles[1]->fills);
    EXPECT_EQ(1, tiles[2]->fills);
    // The alpha is in the top byte, where 0.5 becomes 0x80, and red is in the lowest one.
    EXPECT_EQ(0x800000FFu, Runs()[0]->vertices[4].color);
    EXPECT_FLOAT_EQ(50, Runs()[0]->vertices[8].position.x);
}
