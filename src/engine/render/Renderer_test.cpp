/*
 * Draws small scenes and compares single pixels, then checks cameras, textures and materials
 * without a screen. In the Drawing fixture a test adds drawables, calls Renderer::DrawFrame and
 * reads the result through TestScreen, and the fixture's end asks that neither the log nor OpenGL
 * has a new error. Colours come in two orders: ColorAt answers 0xRRGGBB, while the pixels of a
 * Picture are 0xAABBGGRR, so red is 0xFF0000 in the one and 0xFF0000FF in the other.
 */
#include "engine/render/Renderer.h"

#include "engine/base/Log.h"
#include "engine/render/Atlas.h"
#include "engine/render/Camera.h"
#include "engine/render/Card.h"
#include "engine/render/ImageEffect.h"
#include "engine/render/Material.h"
#include "engine/render/RegisterRender.h"
#include "engine/render/TestScreen.h"
#include "engine/scene/Assets.h"
#include "engine/scene/TestWorld.h"
#include "engine/text/GlyphAtlas.h"

#include <gtest/gtest.h>

static constexpr Rect WHOLE{0, 0, 1, 1};
static constexpr Color RED{1, 0, 0, 1}, GREEN{0, 1, 0, 1}, BLUE{0, 0, 1, 1};

static Picture OneColor(uint32_t pixel, int size = 1)
{
    Picture picture(size, size);
    std::fill(picture.pixels.begin(), picture.pixels.end(), pixel);
    return picture;
}

// A screen of 64 x 64 pixels; a unit is a pixel, and (0, 0) lies in the middle.
struct Drawing : testing::Test {
    // Half the height of the view is 32 units, hence the unit of one pixel; world (x, y) lies at
    // pixel (32 + x, 32 - y), as y counts upwards in the world and downwards in pictures.
    Drawing() : camera(SceneObject::Create("Camera")->AddComponent<Camera>()) { camera->orthographicSize = 32; }
    ~Drawing() override
    {
        EXPECT_EQ(errors, Log::ErrorCount());
        EXPECT_EQ(GL_NO_ERROR, glGetError());
    }

    // Without a material the quad shows only its vertex colour. The reference stays good while
    // more are added, since the list holds pointers.
    Drawable& Add(Rect place, Color color, Ref<Material> material = nullptr)
    {
        Drawable& drawable = *drawables.emplace_back(std::make_unique<Drawable>());
        drawable.material = material;
        AddQuad(drawable, place, WHOLE, color, material ? Vertex::PICTURE : Vertex::PLAIN);
        return drawable;
    }

    // Stands first so that errors in starting the screen and the world count too.
    int errors = Log::ErrorCount();
    // Members go in reverse order: the drawables first, the screen after the world.
    TestScreen screen{64, 64};
    TestWorld world;
    Ref<Camera> camera;
    std::vector<std::unique_ptr<Drawable>> drawables;
};

// Up to the culling mask, each step gives the hidden one an advantage that outranks those before,
// which stay set: nearer, higher depth, higher sortingOrder, higher sortingLayer.
TEST_F(Drawing, PutsHigherOrdersInFrontThenNearerOnes)
{
    Rect place{-10, -10, 20, 20};
    Drawable& red = Add(place, RED);
    Drawable& green = Add(place, GREEN);
    auto front = [&] {
        Renderer::DrawFrame();
        return TestScreen::ColorAt(32, 32);
    };
    EXPECT_EQ(0x00FF00u, front());   // the newer one
    red.toWorld.m[14] = -1;
    EXPECT_EQ(0xFF0000u, front());
    green.depth = 1;
    EXPECT_EQ(0x00FF00u, front());
    red.sortingOrder = 1;
    EXPECT_EQ(0xFF0000u, front());
    green.sortingLayer = 1;
    EXPECT_EQ(0x00FF00u, front());
    // Mask 1 shows layer 0 alone, so green drops out although it ranks highest.
    green.layer = 5;
    camera->cullingMask = 1;
    EXPECT_EQ(0xFF0000u, front());
    red.isVisible = false;
    EXPECT_EQ(0x000000u, front());
}

TEST_F(Drawing, PutsADrawablesOwnColoursInPlaceOfItsMaterials)
{
    Texture white(OneColor(0xFFFFFFFF));
    // A copy, so that the texture's own default material keeps its colour.
    Material material(white.DefaultMaterial());
    material.SetColor("_Color", GREEN);
    Add({-32, -32, 32, 64}, WHITE, &material);
    PropertyBlock& own = Add({0, -32, 32, 64}, WHITE, &material).properties;
    auto shows = [&](uint32_t left, uint32_t right, int calls) {
        Renderer::DrawFrame();
        EXPECT_EQ(left, TestScreen::ColorAt(16, 32));
        EXPECT_EQ(right, TestScreen::ColorAt(48, 32));
        EXPECT_EQ(calls, Renderer::DrawCallCount());
    };
    shows(0x00FF00, 0x00FF00, 1);
    own.SetColor("_Color", BLUE);
    shows(0x00FF00, 0x0000FF, 2);
    // Added to the blue, which makes magenta on the right; the left half has no such entry.
    own.SetColor("_ColorOffset", RED);
    shows(0x00FF00, 0xFF00FF, 2);
    // Equal blocks let neighbours with one material share a call again. The copy has the same
    // order of entries, which the comparison counts.
    drawables[0]->properties = own;
    shows(0xFF00FF, 0xFF00FF, 1);
}

TEST_F(Drawing, JoinsNeighboursThatLookAlike)
{
    Texture one(OneColor(0xFFFFFFFF)), other(OneColor(0xFFFFFFFF));
    ClipRegion clip;
    auto calls = [&] {
        Renderer::DrawFrame();
        return Renderer::DrawCallCount();
    };
    Add({0, 0, 9, 9}, WHITE, &one.DefaultMaterial());
    // A quad without a picture fits into the call of its neighbours, so these three make one.
    Add({0, 0, 9, 9}, WHITE);
    Add({0, 0, 9, 9}, WHITE, &one.DefaultMaterial());
    EXPECT_EQ(1, calls());
    Add({0, 0, 9, 9}, WHITE, &other.DefaultMaterial());
    Add({0, 0, 9, 9}, WHITE);
    EXPECT_EQ(2, calls());
    drawables.back()->clip = &clip;
    EXPECT_EQ(3, calls());

    Material faded(other.DefaultMaterial());   // what lies beside it must not fade with it
    faded.SetFloat("_Alpha", 0.5f);
    // The calls are now the first three, the faded one, and the plain one that joined its
    // neighbour before.
    drawables[3]->material = &faded;
    drawables.back()->clip = nullptr;
    EXPECT_EQ(3, calls());
}

TEST_F(Drawing, FollowsWhatMovesGrowsAndGoes)
{
    Drawable& left = Add({-30, 0, 10, 10}, RED);
    for (int i = 0; i < 3000; i++) {   // more than there was room for
        Add({10, 0, 10, 10}, GREEN);
        if (i % 1000 == 0)
            Renderer::DrawFrame();
    }
    // Twenty units down: the red square leaves rows 22 to 31 for rows 42 to 51.
    left.toWorld = Matrix4::Place({0, -20, 0}, {}, {1, 1, 1});
    Renderer::DrawFrame();
    EXPECT_EQ(0xFF0000u, TestScreen::ColorAt(5, 45));
    EXPECT_EQ(0x000000u, TestScreen::ColorAt(5, 25));
    EXPECT_EQ(0x00FF00u, TestScreen::ColorAt(45, 25));

    // The new quads move with their drawable and so appear lower too; pixel 15 lies in the second,
    // which spans columns 12 to 21.
    AddQuad(left, {-30, 0, 10, 10}, {}, BLUE, Vertex::PLAIN);
    AddQuad(left, {-20, 0, 10, 10}, {}, BLUE, Vertex::PLAIN);
    drawables.resize(1);
    Renderer::DrawFrame();
    EXPECT_EQ(0x0000FFu, TestScreen::ColorAt(15, 45));
    EXPECT_EQ(0x000000u, TestScreen::ColorAt(45, 25));
}

TEST_F(Drawing, ShowsNothingOfATextureThatIsGone)
{
    auto texture = std::make_unique<Texture>(OneColor(0xFFFFFFFF));
    Add({-9, -9, 18, 18}, WHITE, &texture->DefaultMaterial());
    // The drawable still refers to the texture's default material. The background must stay, and
    // by the fixture's check no error may be logged.
    texture = nullptr;
    Renderer::DrawFrame();
    EXPECT_EQ(0x000000u, TestScreen::ColorAt(32, 32));
}

TEST_F(Drawing, CutsToARegionThatMayBeTurnedAndSoft)
{
    ClipRegion clip;
    // The inverse takes the region to -1 to 1 both ways, so it reaches 20 units along its turned
    // side and 10 across. Pixel (44, 20) lies 17 units along the diagonal, inside; (44, 44) lies
    // 17 across it and (48, 16) about 23 along, both outside.
    clip.toRegion = Matrix4::Place({}, Quaternion::Euler({0, 0, 45}), {20, 10, 1}).Inverse();
    Add({-32, -32, 64, 64}, WHITE).clip = &clip;
    Renderer::DrawFrame();
    EXPECT_EQ(0xFFFFFFu, TestScreen::ColorAt(32 + 12, 32 - 12));   // along its long side
    EXPECT_EQ(0x000000u, TestScreen::ColorAt(32 + 12, 32 + 12));
    EXPECT_EQ(0x000000u, TestScreen::ColorAt(32 + 16, 32 - 16));

    clip.toRegion = Matrix4::Place({}, {}, {20, 20, 1}).Inverse();
    clip.softness = {0.9f, 0};
    Renderer::DrawFrame();
    // The centre of pixel 42 is 10.5 units out, 0.525 of the half width; (1 - 0.525) / 0.9 = 0.53
    // of 255 is about 0x87. Without softness in y the edge at 20 units stays hard.
    EXPECT_NEAR(0x87, TestScreen::ColorAt(32 + 10, 32) & 0xFF, 2);
    EXPECT_EQ(0xFFFFFFu, TestScreen::ColorAt(32, 32 + 18));
    EXPECT_EQ(0x000000u, TestScreen::ColorAt(32, 32 + 22));
}

TEST_F(Drawing, ReadsLettersFromTheirOwnPages)
{
    auto font = Font::Load("content");
    GlyphAtlas glyphs(*font);
    Renderer::SetGlyphs(&glyphs);
    Drawable& letters = *drawables.emplace_back(std::make_unique<Drawable>());
    for (int page = 0; page < 3; page++) {   // they come one by one, as texts are written
        // Two bytes for each pixel; only the first row is filled and marked as dirty.
        glyphs.Pages().emplace_back().pixels.resize(2 * GlyphAtlas::PAGE_SIZE * GlyphAtlas::PAGE_SIZE);
        GlyphAtlas::Page& drawn = glyphs.Pages().back();
        std::fill_n(drawn.pixels.begin(), 2 * GlyphAtlas::PAGE_SIZE, page == 1 ? 0xFF : 0x80);
        drawn.dirtyLeft = drawn.dirtyTop = 0;
        drawn.dirtyRight = GlyphAtlas::PAGE_SIZE;
        drawn.dirtyBottom = 1;
        // The part of no height reads just that first row. The squares begin at columns 2, 22 and
        // 42, and their green shows the page's value.
        AddQuad(letters, {-30 + page * 20.0f, 0, 10, 10}, {0, 0, 1, 0}, GREEN, Vertex::LETTER, page);
        Renderer::DrawFrame();
    }
    EXPECT_NEAR(0x80, TestScreen::ColorAt(5, 25) >> 8, 1);
    EXPECT_EQ(0xFF, TestScreen::ColorAt(25, 25) >> 8);
    EXPECT_NEAR(0x80, TestScreen::ColorAt(45, 25) >> 8, 1);
}

TEST_F(Drawing, MixesColoursAsTheShaderSays)
{
    constexpr Color BACK{0.8f, 0.4f, 0.2f, 1}, PAINT{0.2f, 0.6f, 1, 0.5f};
    struct Case { const char* shader; Color expected; };
    // PAINT covers half. For red that gives 0.5 * 0.8 + 0.5 * 0.2 = 0.5 when mixed normally, 0.8 +
    // 0.1 = 0.9 when added, 0.8 - 0.1 = 0.7 when subtracted and 0.8 * (0.5 + 0.1) = 0.48 when
    // multiplied. The blue of Sub would fall to -0.3 and ends at 0.
    for (auto [shader, expected] : std::initializer_list<Case>{
             {"Halvane/Unlit/Transparent Colored", {0.5f, 0.5f, 0.6f}},
             {"Halvane/Particles/Additive", {0.9f, 0.7f, 0.7f}},
             {"Halvane/Custom/VertexColorPremultiplyAlphaOffsetGrayScale", {0.66f, 0.46f, 0.36f}},
             {"Prismora/Plane_Main_Normal", {0.5f, 0.5f, 0.6f}},
             {"Prismora/Plane_Main_Add", {0.9f, 0.7f, 0.7f}},
             {"Prismora/Plane_Main_Sub", {0.7f, 0.1f, 0}},
             {"Prismora/Plane_Main_Multiply", {0.48f, 0.32f, 0.2f}},
             {"Prismora/Plane_Main_HardLight", {0.56f, 0.46f, 0.6f}},
             {"Prismora/Plane_Main_Invert", {0.42f, 0.38f, 0.5f}},
             {"Prismora/Plane_A8_Grayscale", {0.66f, 0.46f, 0.36f}},
             {"Prismora/Text_Main_Normal", {0.5f, 0.5f, 0.6f}}}) {
        drawables.clear();
        ASSERT_TRUE(Shader::Find(shader)) << shader;
        Material material(Shader::Find(shader));
        Add({-9, -9, 18, 18}, BACK);
        Add({-9, -9, 18, 18}, PAINT, &material);
        Renderer::DrawFrame();
        uint32_t drawn = TestScreen::ColorAt(32, 32);
        EXPECT_NEAR(expected.r * 255, drawn >> 16, 3) << shader;
        EXPECT_NEAR(expected.g * 255, drawn >> 8 & 0xFF, 3) << shader;
        EXPECT_NEAR(expected.b * 255, drawn & 0xFF, 3) << shader;
    }
}

TEST_F(Drawing, CompilesEveryShader)
{
    Texture texture(OneColor(0xFFFFFFFF));
    ClipRegion clip;
    for (const Shader& shader : Shader::All()) {
        drawables.clear();
        Material material(&shader);
        material.SetTexture(&texture);
        Add({-9, -9, 18, 18}, WHITE, &material);
        // Pictures, letters and a clip region at once, so that the shader is also compiled with
        // these parts and not just for a picture.
        Drawable& mixed = Add({-9, -9, 18, 18}, WHITE, &material);
        AddQuad(mixed, {-9, -9, 18, 18}, WHOLE, WHITE, Vertex::LETTER);
        mixed.clip = &clip;
        Renderer::DrawFrame();
        ASSERT_EQ(errors, Log::ErrorCount()) << shader.Name();
        ASSERT_EQ(GL_NO_ERROR, glGetError()) << shader.Name();
    }
}

TEST_F(Drawing, ShowsPlanesWhereTheirMaskLies)
{
    Material mask(Shader::Find("Prismora/Plane_Main_StencilMask")), plane(Shader::Find("Prismora/Plane_Main_Normal"));
    mask.SetFloat("_StencilRef", 2);
    plane.SetFloat("_StencilRef", 2);
    plane.SetFloat("_StencilComp", 3);
    // Added first and so drawn first: the plane covers the whole screen but shows only on the
    // left, where the mask has left the reference 2.
    Add({-32, -32, 32, 64}, WHITE, &mask);
    Add({-32, -32, 64, 64}, GREEN, &plane);
    Renderer::DrawFrame();
    EXPECT_EQ(0x00FF00u, TestScreen::ColorAt(10, 10));
    EXPECT_EQ(0x000000u, TestScreen::ColorAt(50, 10));
}

TEST_F(Drawing, GoesToATextureTheSameWayUpAndCanBeReadBack)
{
    Add({-32, 0, 32, 32}, RED);   // upper left
    Add({0, 0, 32, 32}, GREEN).layer = 3;
    RenderTexture target(32, 32);
    camera->cullingMask = 1;
    camera->Render(target);
    EXPECT_EQ(0xFF0000u, TestScreen::ColorAt(8, 8, target));
    EXPECT_EQ(0x00000000u, target.Pixels(24, 8, 1, 1).pixels[0]);

    RenderTexture copy(64, 64);
    Material masked(Shader::Find("Halvane/Unlit/Transparent Masked"));
    Picture half(2, 1);
    half.pixels = {0xFF808080, 0xFFFFFFFF};
    Texture mask(half);
    mask.filter = Texture::NEAREST;
    masked.SetTexture("_Mask", &mask);
    copy.Fill(target, &masked);
    // The mask's left pixel is half grey, so red gets alpha 0x80 but reads as full red, since
    // Pixels divides by the alpha.
    EXPECT_EQ(0x800000FFu, copy.Pixels(8, 8, 1, 1).pixels[0]);
    // Red lies in the left half of the target and so at columns 48 to 63 once mirrored; columns 32
    // to 47 stay empty.
    copy.Draw(target, {64, 32, -32, 32}, {0, 0, 1, 0.5f});   // mirrored, and only the upper half
    EXPECT_EQ(0xFF0000u, TestScreen::ColorAt(60, 60, copy));
    EXPECT_EQ(0x000000u, TestScreen::ColorAt(40, 60, copy));
}

TEST_F(Drawing, TurnsThePartsOfFiguresByQuarters)
{
    Picture corners(2, 2);
    corners.pixels = {0xFF0000FF, 0xFF00FF00, 0xFFFF0000, 0xFFFFFFFF};   // red, green / blue, white
    Texture texture(corners);
    texture.filter = Texture::NEAREST;
    Material material(Shader::Find("Halvane/Custom/VertexColorPremultiplyAlphaOffset"));
    // Turns about the middle of the picture; with a 2 x 2 target a single pixel then tells the
    // turn.
    material.SetVector("_UvCenter", {0.5f, 0.5f, 0, 0});
    RenderTexture target(2, 2);
    uint32_t upperLeft[] = {0xFF0000, 0x0000FF, 0xFFFFFF, 0x00FF00};   // clockwise
    for (int turns = 0; turns < 4; turns++) {
        material.SetInt("_Roll90Degree", turns);
        target.Fill(texture, &material);
        EXPECT_EQ(upperLeft[turns], TestScreen::ColorAt(0, 0, target)) << turns;
    }
}

struct GreenLeftHalf : ImageEffect {
    void Render(RenderTexture& source, RenderTexture& destination) override
    {
        // What reaches the screen is the destination alone: blue where the effect draws nothing,
        // and the white source tinted green on the left.
        destination.Clear(BLUE);
        destination.Draw(source, {0, 0, 32, 64}, {0, 0, 0.5f, 1}, GREEN);
    }
};

TEST_F(Drawing, HandsTheCamerasPictureToItsEffects)
{
    Add({-32, -32, 64, 64}, WHITE);
    Ref<GreenLeftHalf> effect = camera->sceneObject->AddComponent<GreenLeftHalf>();
    Renderer::DrawFrame();
    EXPECT_EQ(0x00FF00u, TestScreen::ColorAt(10, 10));
    EXPECT_EQ(0x0000FFu, TestScreen::ColorAt(50, 10));
    effect->SetEnabled(false);
    Renderer::DrawFrame();
    EXPECT_EQ(0xFFFFFFu, TestScreen::ColorAt(10, 10));
}

TEST_F(Drawing, StretchesASpriteWithoutItsNeighboursShiningIn)
{
    RegisterRender();
    Ref<Atlas> atlas = Assets::Load<Atlas>("common");
    const Sprite* white = atlas->Find("white");
    ASSERT_TRUE(white);
    // One sprite is stretched over all 64 x 64 pixels, so smoothing at its edges would mix in
    // neighbours from the atlas if its part reached too far.
    AddQuad(*drawables.emplace_back(std::make_unique<Drawable>()), {-32, -32, 64, 64}, white->uv, WHITE);
    drawables.back()->material = &atlas->DefaultMaterial();
    Renderer::DrawFrame();
    for (uint32_t pixel : Renderer::LastFrame().Pixels().pixels)
        ASSERT_EQ(0xFFFFFFFFu, pixel);
}

TEST(Cameras, ConvertBetweenTheWorldAndTheScreen)
{
    TestWorld world;   // no screen: 1280 x 720
    auto object = SceneObject::Create("Camera");
    object->SetPosition({100, 0, -50});
    object->SetLocalScale({0.1f, 0.1f, 0.1f});   // makes no difference
    auto camera = object->AddComponent<Camera>();
    // Half of 720, so a unit is a pixel: x = -220 is 320 left of the camera, at column 320 of
    // 1280, which is 0.25, and 360 up is the upper edge.
    camera->orthographicSize = 360;
    auto near = [](Vector3 a, Vector3 b) { return (a - b).Length() < 0.01f; };

    EXPECT_TRUE(near({640, 360, 50}, camera->WorldToScreen({100, 0, 0})));
    EXPECT_TRUE(near({0.25f, 1, 50}, camera->WorldToViewport({-220, 360, 0})));
    camera->isMirrored = true;
    EXPECT_TRUE(near({0.75f, 1, 50}, camera->WorldToViewport({-220, 360, 0})));
    // A view of no height must give the middle and not the result of a division by zero.
    camera->orthographicSize = 0;
    EXPECT_TRUE(near({0.5f, 0.5f, 50}, camera->WorldToViewport({-220, 360, 0})));

    camera->isOrthographic = false;
    // At 90 degrees half the view is as high as the distance, 50, so 50 up is the upper edge.
    camera->fieldOfView = 90;
    camera->isMirrored = false;
    EXPECT_TRUE(near({640, 720, 50}, camera->WorldToScreen({100, 50, 0})));
    object->SetLocalRotation(Quaternion::Euler({10, 20, 30}));
    for (Vector3 pixel : {Vector3{0, 0, 10}, {900, 100, 300}})
        EXPECT_TRUE(near(pixel, camera->WorldToScreen(camera->ScreenToWorld(pixel))));
}

TEST(Textures, WorkWithoutAScreen)
{
    Picture picture(3, 2);
    picture.pixels = {0xFF0000FF, 0xFF00FF00, 0xFFFF0000, 0x00000000, 0x80FFFFFF, 0xFFFFFFFF};
    Texture texture(picture.EncodePng());
    EXPECT_EQ(3, texture.Width());
    EXPECT_EQ(2, texture.Height());
    EXPECT_EQ(picture.pixels, texture.Pixels().pixels);
    texture.Write(2, -1, OneColor(0xFF112233, 2));   // only its lower left pixel lies inside
    picture.pixels[2] = 0xFF112233;
    EXPECT_EQ(picture.pixels, texture.Pixels().pixels);

    // JPEG loses a little, hence the tolerance; the lowest byte is red.
    Texture photo(OneColor(0xFF4080C0, 16).EncodeJpeg(90));
    EXPECT_EQ(16, photo.Width());
    EXPECT_NEAR(0xC0, photo.Pixels().pixels[0] & 0xFF, 3);

    RenderTexture target(4, 4);
    target.Clear(WHITE);
    target.Fill(texture);
    EXPECT_EQ(16u, target.Pixels().pixels.size());
    EXPECT_NE(texture.DefaultMaterial().Id(), target.DefaultMaterial().Id());
}

TEST(Textures, RefuseWhatIsNoPicture)
{
    std::string png = OneColor(0xFFFFFFFF, 50).EncodePng(), jpeg = OneColor(0xFFFFFFFF, 50).EncodeJpeg(50);
    std::string huge = png;
    huge[16] = 0x7F;   // the first byte of the width
    for (const std::string& file :
         {std::string(), std::string("no picture"), png.substr(0, 20), jpeg.substr(0, 20), huge})
        EXPECT_THROW(Texture{file}, std::runtime_error);
    EXPECT_THROW(Texture(0, 5), std::invalid_argument);
    // Half a file may fail in the constructor or only when Pixels decodes it; either is accepted.
    EXPECT_THROW(Texture(png.substr(0, png.size() / 2)).Pixels(), std::runtime_error);
}

TEST(Materials, KeepTheirValuesAcrossShadersAndCopies)
{
    Material material(Shader::Find("Halvane/Unlit/Transparent Masked"));
    EXPECT_TRUE(material.HasProperty("_Mask"));
    EXPECT_FALSE(material.HasProperty("_AlphaTex"));
    EXPECT_EQ(WHITE, material.GetColor("_Color"));
    material.SetInt("_Roll90Degree", 3);
    material.SetOffset({0, 0.25f});
    material.SetFloats("_blurWeightList", {1, 2});

    Material copy(material);
    // Null stands for the default shader, and the values set before must outlast the change.
    copy.SetShader(nullptr);
    EXPECT_EQ("Halvane/Unlit/Transparent Colored", copy.GetShader().Name());
    EXPECT_EQ("Transparent Colored", copy.GetShader().Kind());
    EXPECT_EQ(3, copy.GetInt("_Roll90Degree"));
    EXPECT_EQ((Vector4{1, 1, 0, 0.25f}), copy.GetVector("_MainTex_ST"));
    EXPECT_EQ(2u, copy.GetFloats("_blurWeightList")->size());
    EXPECT_NE(material.Id(), copy.Id());
    EXPECT_FALSE(Shader::Find("Halvane/Unlit"));
}
