/*
 * Checks the rules by which motion texts and planes are laid out and drawn. The first tests call
 * VxCommon's functions on plain values: line breaks, settings within a text, partly filled planes
 * and planes with borders. The last two need a stage or a world, one to count draw calls and one
 * to measure text with markup. Most expected numbers can be worked out by hand from the sizes
 * given beside them.
 */
#include "engine/render/Camera.h"
#include "engine/render/TestScreen.h"
#include "engine/text/Unicode.h"
#include "motion/runtime/TestMotion.h"
#include "motion/runtime/VxGlobalData.h"

#include <gtest/gtest.h>

static std::string Broken(const std::string& text, float width)   // all characters are 1 wide
{
    static VxGlobalData rules;
    rules.Initialize();
    // Width is counted in UTF-16 units, which is one for each character used in these cases.
    return VxCommon::BreakLines(text, width, rules,
                                [](const std::string& line) { return static_cast<float>(Utf16Length(line)); });
}

TEST(MotionTexts, BreakWhereReadersExpectIt)
{
    struct Case {
        const char* text;
        float width;
        const char* expected;
    };
    // A line stays shorter than the width, unless it is a single letter: at width 10, "see you t"
    // has 9, and one more letter would make 10. So six characters at width 6 already need two
    // lines.
    for (auto [text, width, expected] : {
             Case{"see you soon.", 10, "see you \nsoon."},          // words stay whole
             Case{"see you soon.", 8, "see you\nsoon."},            // and blanks aren't carried over
             Case{"see you tomorrow", 10, "see you t\nomorrow"},    // but not the last one, which nothing ends
             Case{"あいうえお。", 6, "あいうえ\nお。"},               // no line begins with a full stop
             Case{"あいう「え」", 5, "あいう\n「え」"},               // nor ends with an opening quote
             Case{"abcdef", 1, "a\nb\nc\nd\ne\nf"},                 // a letter wider than the box stays alone
             Case{"", 5, ""},
         })
        EXPECT_EQ(expected, Broken(text, width)) << text;
}

TEST(MotionTexts, SayHowTheyWantToBeLaidOut)
{
    VxTextSetting setting;
    // Set beforehand, and wrap=2 has to leave it on.
    setting.useWrap = true;
    VxCommon::GetTextSetting("Hi <vxset an=lr al=r ls=1.5 poffy=-2 tab=x fit=1 wrap=2>there", setting);
    EXPECT_EQ(VxTextAnchor::LowerRight, setting.anchor);
    EXPECT_EQ(VxTextAlignment::Right, setting.alignment);
    EXPECT_EQ(1.5f, setting.lineSpace);
    // Only poffy is given, so x stays 0.
    EXPECT_EQ(Vector2(0, -2), setting.offset);
    EXPECT_EQ(40, setting.tabSize) << "what is no number counts for nothing";
    EXPECT_TRUE(setting.useFit && setting.useWrap);
    EXPECT_EQ("Hi there", VxCommon::RemoveStringFromText("Hi <vxset an=lr>there", "<vxset"));
}

TEST(MotionPlanes, CanBeFilledInPart)
{
    using VxCommon::FillPlane;
    VxCommon::TextureRegion region{{0.25f, 0.5f}, {0.25f, 0.125f}};
    VxMesh mesh = VxCommon::CreateMesh({100, 50}, {}, region);
    // The plane reaches from -25 to 25. Filled to three quarters from the top, its lower edge
    // rises by a quarter of 50 to -12.5. The texture follows: 0.5 + 0.25 * 0.125 = 0.53125.
    FillPlane(mesh, 0.75f, region, VxFillType::TopToButtom);
    EXPECT_EQ(Vector3(-50, -12.5f), mesh.vertices[0]);
    EXPECT_EQ(Vector3(50, 25), mesh.vertices[1]);
    EXPECT_EQ(Vector2(0.25f, 0.53125f), mesh.uv[0]);

    mesh = VxCommon::CreateMesh({100, 50}, {}, region);
    // Half of the width around the middle is left, x from -25 to 25. The right edge of the texture
    // moves to 0.25 + 0.75 * 0.25 = 0.4375, and the height stays.
    FillPlane(mesh, 0.5f, region, VxFillType::CenterToSide);
    EXPECT_EQ(Vector3(-25, -25), mesh.vertices[0]);
    EXPECT_EQ(Vector2(0.4375f, 0.625f), mesh.uv[1]);
    // More than full changes nothing, so the mesh keeps the cut of the fill before it and isn't
    // made whole again.
    FillPlane(mesh, 1.5f, region, VxFillType::LeftToRight);
    EXPECT_EQ(Vector3(-25, -25), mesh.vertices[0]);
}

TEST(MotionPlanes, KeepTheirBordersWhenTheyGrow)
{
    std::vector<Vector3> places(16);
    // Sixteen corners, four to a row, from the bottom up. The plane is 200 wide, from -100 to 100,
    // but its borders keep 0.2 * 100 = 20, so the inner corners lie at -80 and 80. Its height of
    // 100 puts the second row at -50 + 20 = -30.
    VxCommon::UpdateNinesliceVertexPositionList({100, 100}, {2, 1}, {0.2f, 0.2f, 0.2f, 0.2f}, {}, places);
    EXPECT_FLOAT_EQ(-80, places[1].x);
    EXPECT_FLOAT_EQ(80, places[2].x);
    EXPECT_FLOAT_EQ(-30, places[4].y);
    // At 20 wide there is no room for two borders of 20 each.
    VxCommon::UpdateNinesliceVertexPositionList({100, 100}, {0.2f, 0}, {0.2f, 0.2f, 0.2f, 0.2f}, {}, places);
    EXPECT_FLOAT_EQ(0, places[1].x) << "they meet in the middle";
    EXPECT_FLOAT_EQ(0, places[12].y);
}

TEST(MotionPlanes, OfOneAtlasAreDrawnAtOnce)
{
    TestScreen screen(64, 64);
    MotionStage stage;
    SceneObject::Create("Camera")->AddComponent<Camera>();
    Ref<VxRoot> root = stage.Place("textures atlas=common\n"
                                   "motion root\n"
                                   "    label only frames=0,60\n"
                                   "    plane behind textures=white size=40,40\n"
                                   "    plane turned textures=circle_white rotate=0,0,30\n"
                                   "    plane glowing textures=white size=10,10 blend=Add\n"
                                   "    plane half textures=white size=10,10 color=#ffffff80\n");
    stage.Frames(2);
    Renderer::DrawFrame();
    // The first two planes share one call in spite of the rotation, the added one needs its own,
    // and the last needs a third. Once the glowing one is hidden, the other three go together,
    // whatever their colour.
    EXPECT_EQ(3, Renderer::DrawCallCount()) << "what glows breaks the run";
    stage.Find<VxPlane>(root, "PLN_glowing")->SetVisible(false);
    stage.Frames(1);
    Renderer::DrawFrame();
    EXPECT_EQ(1, Renderer::DrawCallCount());
}

TEST(MotionTexts, AreWrittenWithMarkup)
{
    TestWorld world;
    Ref<VxTextMesh> mesh = SceneObject::Create("text")->AddComponent<VxTextMesh>();
    VxTextMesh::Look look;
    look.size = 20;
    auto width = [&](const char* text) { return mesh->Measure(text, look).x; };
    float plain = width("Hello");
    // Colour and slant don't change the width, and size=20 is the size that the look has already.
    for (const char* text : {"<color=red>Hello</color>", "<color=#ff0000>Hello</color>", "<i>Hello</i>",
                             "Hel<size=20>lo</size>"})
        EXPECT_FLOAT_EQ(plain, width(text)) << text;
    // 40 is twice the look's size of 20, so the width doubles.
    EXPECT_FLOAT_EQ(2 * plain, width("<size=40>Hello</size>"));
    EXPECT_LT(plain, width("<color=nothing>Hello")) << "what is no markup is read";
}
