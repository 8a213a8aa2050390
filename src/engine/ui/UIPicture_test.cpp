/*
 * Checks the shapes that pictures fill, the materials that textures are drawn with, and the places
 * that layout components give to widgets. The tests of shapes call Fill directly through
 * TestPicture, with no panel involved, and compare corners, texture coordinates and the area
 * covered. The layout tests set the fields of a component, call Reposition themselves and read the
 * positions of the children. The pictures have their pivot at the lower left, so their positions
 * are those of their lower left corners.
 */
#include "engine/ui/UIPicture.h"

#include "engine/render/Material.h"
#include "engine/scene/TestWorld.h"
#include "engine/ui/UIAnchor.h"
#include "engine/ui/UIEdges.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITable.h"
#include "engine/ui/UITexture.h"

#include <gtest/gtest.h>

// 40 x 20 units with borders, in the upper left quarter of its texture.
struct TestPicture : UIPicture {
    std::vector<Vertex> Filled()
    {
        std::vector<Vertex> vertices;
        Fill(vertices, {.uv = {0, 0, 0.5f, 0.5f}, .size = {40, 20}, .left = 10, .bottom = 5, .right = 10, .top = 5});
        return vertices;
    }
    // Half the cross product of a quad's diagonals is its area, and negative for clockwise
    // corners, hence the -2. It also holds for quads with two corners in one place, as radial
    // fills make them. Quads that overlap count twice, so a right sum speaks against both gaps and
    // overlaps.
    float Area()
    {
        std::vector<Vertex> v = Filled();
        float area = 0;
        for (size_t i = 0; i < v.size(); i += 4)
            area += Cross(v[i + 2].position - v[i].position, v[i + 3].position - v[i + 1].position).z / -2;
        return area;
    }
};

struct Layouts : testing::Test {
    Ref<TestPicture> AddPicture(int width, int height)
    {
        Ref<TestPicture> picture = SceneObject::Create("Picture", root)->AddComponent<TestPicture>();
        picture->SetSize(width, height);
        picture->SetPivot(Pivot::BOTTOM_LEFT);
        return picture;
    }
    TestWorld world;
    Ref<SceneObject> root = SceneObject::Create("Root");
};

TEST_F(Layouts, SlicesKeepTheirCornersAndMeetWithoutGaps)
{
    Ref<TestPicture> picture = AddPicture(100, 50);
    std::vector<Vertex> vertices = picture->Filled();
    ASSERT_EQ(9u * 4, vertices.size());
    EXPECT_EQ(Vector3(10, 5), vertices[2].position);   // the lower left corner's own corners
    // 40 units take up 0.5 of the texture's width, so 10 of them are 0.125. Upwards, 15 of the 20
    // units lie above this corner: 15 / 20 * 0.5 = 0.375.
    EXPECT_EQ(Vector2(0.125f, 0.375f), vertices[2].uv);
    EXPECT_EQ(Vector2(0, 0.5f), vertices[0].uv);
    EXPECT_FLOAT_EQ(100 * 50, picture->Area());

    picture->SetSize(10, 50);   // narrower than its corners: they shrink, but keep their proportions
    // The borders need 20 units and get 10, so everything about them is halved. That leaves no
    // width for the middle column: two columns of three rows remain.
    EXPECT_EQ(6u * 4, picture->Filled().size());
    EXPECT_EQ(Vector3(5, 2.5f), picture->Filled()[2].position);
    EXPECT_FLOAT_EQ(10 * 50, picture->Area());

    picture->SetSize(30, 50);   // half of the middle has room, and isn't squeezed
    EXPECT_FLOAT_EQ(0.1875f, picture->Filled()[4].uv.x);
    EXPECT_FLOAT_EQ(0.3125f, picture->Filled()[7].uv.x);

    picture->SetFlip(UIPicture::Flip::BOTH);
    // Flipped both ways, the widget's lower left corner shows the picture's upper right one.
    EXPECT_EQ(Vector2(0.5f, 0), picture->Filled()[0].uv);
}

TEST_F(Layouts, TilesRepeatAndFillsCut)
{
    Ref<TestPicture> picture = AddPicture(100, 50);
    picture->SetType(UIPicture::Type::TILED);
    // The columns are 40, 40 and 20 wide, the rows 20, 20 and 10 high.
    EXPECT_EQ(9u * 4, picture->Filled().size());
    EXPECT_FLOAT_EQ(0.25f, picture->Filled()[2 * 4 + 3].uv.x) << "the last column is half a tile";
    EXPECT_FLOAT_EQ(100 * 50, picture->Area());

    picture->SetType(UIPicture::Type::FILLED);
    for (auto direction :
         {UIPicture::FillDirection::HORIZONTAL, UIPicture::FillDirection::VERTICAL, UIPicture::FillDirection::RADIAL})
        for (float amount : {0.0f, 0.25f, 0.5f, 1.0f}) {
            picture->SetFillDirection(direction);
            picture->SetFillAmount(amount);
            EXPECT_NEAR(100 * 50 * amount, picture->Area(), 0.1f) << int(direction) << " " << amount;
        }
}

TEST_F(Layouts, TexturesShowThemselvesOrTheirMaterial)
{
    // These outlive the draws below, while sea is held by a pointer so that it can go while a
    // picture still refers to it.
    Texture sky(64, 32);
    auto sea = std::make_unique<Texture>(32, 32);
    Material gray;
    std::vector<Ref<UITexture>> pictures;
    for (Texture* texture : {&sky, &sky, sea.get()}) {
        pictures.push_back(SceneObject::Create("Picture", root)->AddComponent<UITexture>());
        pictures.back()->SetMainTexture(texture);
    }
    pictures[1]->SetMaterial(&gray);
    // The gray material already shows sky for the picture before, so this one has to be drawn with
    // another material that has sea as its texture.
    pictures[2]->SetMaterial(&gray);
    std::vector<const Drawable*> runs;
    auto draw = [&] {
        // The list is gathered anew after each update, as drawables from before it may be gone.
        UIPanel::UpdateAll();
        runs.clear();
        for (const Drawable* drawable : Drawable::All())
            if (drawable->isVisible)
                runs.push_back(drawable);
    };
    draw();
    ASSERT_EQ(3u, runs.size());
    EXPECT_EQ(&sky.DefaultMaterial(), runs[0]->material.Get());
    EXPECT_EQ(&gray, runs[1]->material.Get());
    EXPECT_EQ(&sky, gray.GetTexture().Get());
    EXPECT_EQ(sea.get(), runs[2]->material->GetTexture().Get()) << "one material, two textures";

    pictures[2]->SetMaterial(nullptr);
    draw();
    EXPECT_EQ(3u, runs.size());
    sea = nullptr;
    draw();
    EXPECT_EQ(2u, runs.size()) << "a picture that is gone isn't drawn";

    pictures[0]->SetAspect(UITexture::Aspect::BY_WIDTH);
    pictures[0]->SetWidth(500);
    // The texture is 64 x 32, so half the width.
    EXPECT_EQ(250, pictures[0]->Height());
}

TEST_F(Layouts, GridsAndTablesCloseUpAroundHiddenChildren)
{
    for (int width : {30, 50, 20, 40})
        AddPicture(width, 10);
    root->Child(1)->SetActive(false);
    auto places = [&] {
        std::string text;
        for (int i : {0, 2, 3})
            text += std::to_string(std::lround(root->Child(i)->LocalPosition().x)) + "," +
                    std::to_string(std::lround(root->Child(i)->LocalPosition().y)) + " ";
        return text;
    };
    Ref<UIGrid> grid = root->AddComponent<UIGrid>();
    grid->maxPerLine = 2;
    grid->cellWidth = 100;
    grid->cellHeight = 60;
    grid->Reposition();
    // The hidden child takes no cell, so the last one is the third and starts the second line, one
    // cell height further down.
    EXPECT_EQ("0,0 100,0 0,-60 ", places());
    grid->pivot = Pivot::CENTER;
    grid->Reposition();
    // Two by two cells around the centre: half a cell to each side of it, 50 across and 30 up or
    // down.
    EXPECT_EQ("-50,30 50,30 -50,-30 ", places());

    Ref<UITable> table = root->AddComponent<UITable>();
    table->Reposition();
    // The rows hang down from 0, and the positions are lower left corners, so the first picture of
    // height 10 lies at -10.
    EXPECT_EQ("0,-10 0,-20 0,-30 ", places());
    table->columns = 0;
    table->padding = {5, 0};
    table->pivot = Pivot::TOP;
    root->SetActive(false);   // also before it is shown
    table->Reposition();
    // With 5 on both sides the cells are 40, 30 and 50 wide, 120 together, and start at -60, -20
    // and 10. Each picture lies 5 further in.
    EXPECT_EQ("-55,-10 -15,-10 15,-10 ", places());
}

TEST_F(Layouts, AnchorsFollowTheScreenAndOtherWidgets)
{
    Ref<UIRoot> uiRoot = root->AddComponent<UIRoot>();
    Ref<TestPicture> title = AddPicture(200, 40), line = AddPicture(10, 4);
    Ref<UIAnchor> anchor = title->sceneObject->AddComponent<UIAnchor>();
    anchor->side = Pivot::TOP_LEFT;
    anchor->offset = {20, -60};
    anchor->Reposition();
    EXPECT_NEAR(20 - uiRoot->ActiveWidth() / 2, title->sceneObject->LocalPosition().x, 0.01f);
    // The upper edge of the screen is at 360, and the offset takes 60 off.
    EXPECT_NEAR(300, title->sceneObject->LocalPosition().y, 0.01f);

    // The title has to be in its place by now, because the line takes both of its ends from there:
    // 5 before its left edge and 15 past its right one make 200 + 20 units. Nothing is attached
    // above or below, so the height stays.
    Ref<UIEdges> edges = UIEdges::Of(*line);
    edges->Attach(UIEdges::LEFT, title->sceneObject, 0, -5);
    edges->Attach(UIEdges::RIGHT, title->sceneObject, 1, 15);
    edges->Reposition();
    EXPECT_EQ(220, line->Width());
    EXPECT_EQ(4, line->Height());
    EXPECT_NEAR(title->sceneObject->LocalPosition().x - 5, line->sceneObject->LocalPosition().x, 0.01f);
}
