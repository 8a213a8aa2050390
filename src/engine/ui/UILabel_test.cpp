/*
 * Checks labels on a small tree of one parent and one label, built anew for each test. The first
 * two tests ask the label for sizes and line breaks without drawing a frame; the other two run
 * UIPanel::UpdateAll and read the vertices, colours and texture coordinates that reached the
 * drawables.
 */
#include "engine/ui/UILabel.h"

#include "engine/app/Screen.h"
#include "engine/scene/TestWorld.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"

#include <gtest/gtest.h>

struct Labels : testing::Test {
    TestWorld world;
    Ref<SceneObject> object = SceneObject::Create("Screen");
    Ref<UILabel> label = SceneObject::Create("Label", object)->AddComponent<UILabel>();
};

TEST_F(Labels, AreMeasuredAtOnceAlsoWhileHidden)
{
    // Hidden before the text is set, so neither enabling nor a frame can have done the measuring.
    object->SetActive(false);
    label->SetSize(400, 100);
    label->SetText("Moonlight");
    Vector2 one = label->PrintedSize();
    label->SetText("Moonlight Moonlight");
    EXPECT_GT(label->PrintedSize().x, 0);
    label->SetOverflow(TextOverflow::RESIZE_FREELY);
    // Strictly more than two words, because the space between them has a width too.
    EXPECT_GT(label->Width(), 2 * one.x);
    EXPECT_EQ(std::ceil(one.y), label->Height());

    label->SetOverflow(TextOverflow::RESIZE_HEIGHT);
    // Two units more than one word is too narrow for both, so the text breaks at the space. The
    // height of 10 gives way to that of two lines.
    label->SetSize(std::ceil(one.x) + 2, 10);
    EXPECT_EQ(std::ceil(2 * one.y), label->Height());
    EXPECT_EQ("Moonlight\nMoonlight", label->ProcessedText());
    EXPECT_EQ(std::ceil(one.x) + 2, label->Width());
}

TEST_F(Labels, SayWhetherAnotherTextWouldFit)
{
    label->SetSize(200, 60);
    label->SetFontSize(28);
    WrappedText wrapped = label->Wrap("A line that is a little longer");
    EXPECT_TRUE(wrapped.fits);
    EXPECT_EQ("A line that is a\nlittle longer", wrapped.text);
    EXPECT_FALSE(label->Wrap("One\ntwo\nthree").fits);
}

TEST_F(Labels, ColourTheirLettersButNotTheOutline)
{
    label->SetText("A[00FF00]B[-]");
    label->SetEffect(TextEffect::OUTLINE);
    label->SetEffectColor({0, 0, 1, 1});
    label->SetColor({1, 0.5f, 1, 1});
    UIPanel::UpdateAll();
    std::vector<uint32_t> colors;
    for (const Drawable* drawable : Drawable::All())
        for (size_t i = 0; i < drawable->vertices.size(); i += 4)
            colors.push_back(drawable->vertices[i].color);
    // From the high byte down: alpha, blue, green, red. Both outline quads come first in pure
    // blue, untouched by the label's colour. "A" has that colour, and "B" is green times 0.5,
    // hence 80.
    EXPECT_EQ((std::vector<uint32_t>{0xFFFF0000, 0xFFFF0000, 0xFFFF80FF, 0xFF008000}), colors);

    label->SetShownCount(1);   // a typewriter
    UIPanel::UpdateAll();
    size_t vertices = 0;
    for (const Drawable* drawable : Drawable::All())
        vertices += drawable->vertices.size();
    EXPECT_EQ(2u * 4, vertices);
}

TEST_F(Labels, DrawTheirLettersInTheSizeThatTheScreenShows)
{
    object->AddComponent<UIRoot>();
    label->SetText("H");
    auto texels = [&](int screenHeight) {
        Screen::SetResolution(screenHeight * 16 / 9, screenHeight, false);
        world.Frame(0);
        // Something that moved or was scaled takes its new pixel scale only in an update that
        // finds it at rest, so one update isn't enough.
        for (int frame = 0; frame < 3; frame++)
            UIPanel::UpdateAll();
        for (const Drawable* drawable : Drawable::All())
            if (drawable->isVisible)
                return (drawable->vertices[0].uv.y - drawable->vertices[1].uv.y) * GlyphAtlas::PAGE_SIZE;
        return 0.0f;
    };
    float small = texels(720);
    EXPECT_NEAR(2 * small, texels(1440), 3);
    label->sceneObject->SetLocalScale({0.5f, 0.5f, 1});
    // Half the scale on twice the height covers as many pixels as before: 0.5 * 1440 = 720.
    EXPECT_NEAR(small, texels(1440), 2);
    label->sceneObject->SetLocalScale({1, 1, 1});
    EXPECT_EQ(small, texels(720));
}
