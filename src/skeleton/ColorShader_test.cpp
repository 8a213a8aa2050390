/*
 * Checks the colour that reaches a renderer, not just the one that the shader remembers. Each test
 * starts with a tinted material on a figure and a shader already set up for it, and moves time by
 * hand in frames of 0.25, so the alphas can be told beforehand. End makes the callback that counts
 * the finished fades.
 */
#include "skeleton/ColorShader.h"

#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

// Tells what would be drawn: a property of the renderer's own wins over that of the material.
struct TintedFigure : DrawnComponent {
    Color Shown(const char* property = "_Color") const
    {
        const Color* own = drawable.properties.Find(property);
        return own ? *own : drawable.material->GetColor(property);
    }
};

struct ColorShaders : testing::Test {
    ColorShaders()
    {
        material.SetColor("_Color", {0.5f, 0.25f, 1, 1});
        figure->SetMaterial(&material);
        shader->Init(figure, true);
        world.Frame(0.25f);
    }

    Action<> End()
    {
        return Bind(figure, [this] {
            ended++;
            // The handle is already cleared when the callback runs.
            EXPECT_FALSE(shader->IsFadeProccess());
        });
    }

    TestWorld world;
    Material material;
    Ref<TintedFigure> figure = SceneObject::Create("Figure")->AddComponent<TintedFigure>();
    std::unique_ptr<ColorShader> shader = std::make_unique<ColorShader>();
    int ended = 0;
};

TEST_F(ColorShaders, ColourOneOfManyWithTheSameMaterial)
{
    Ref<TintedFigure> other = SceneObject::Create("Other")->AddComponent<TintedFigure>();
    other->SetMaterial(&material);
    EXPECT_EQ(material.GetColor("_Color"), shader->CurColor());

    shader->SetCurColor(BLACK);
    shader->SetCurColorOffset({0.5f, 0, 0, 0});
    EXPECT_EQ(BLACK, figure->Shown());
    EXPECT_EQ((Color{0.5f, 0, 0, 0}), figure->Shown("_ColorOffset"));
    EXPECT_EQ((Color{0.5f, 0.25f, 1, 1}), other->Shown());

    ColorShader plain;
    plain.Init(other, false);
    // The offset is remembered but kept out of the block, so the lookup below falls back to the
    // material.
    plain.SetCurColorOffset(WHITE);
    EXPECT_EQ(TRANSPARENT, other->Shown("_ColorOffset"));
}

TEST_F(ColorShaders, FadeTheAlphaAloneAndEndExactly)
{
    struct Case { float time; std::vector<float> alphas; };
    // 0.25 / 0.8 = 0.3125 leaves an alpha of 0.6875, and so on down to 0.0625 at 0.75; at 1 the
    // time is past the end.
    for (const Case& fade : {Case{0.8f, {1, 0.6875f, 0.375f, 0.0625f, 0}}, Case{0, {1, 0}}}) {
        ended = 0;
        shader->FadeOut(*figure, fade.time, End());
        for (float alpha : fade.alphas) {
            EXPECT_FLOAT_EQ(alpha, figure->Shown().a);
            EXPECT_EQ(alpha == 0, ended == 1);
            EXPECT_EQ(alpha != 0, shader->IsFadeProccess());
            world.Frame(0.25f);
        }
        EXPECT_EQ((Color{0.5f, 0.25f, 1, 0}), figure->Shown());
        EXPECT_EQ(1, ended);
    }
}

TEST_F(ColorShaders, LetANewFadeReplaceTheRunningOne)
{
    shader->FadeIn(*figure, 1, End());
    world.Frame(0.25f);
    EXPECT_EQ(0.25f, figure->Shown().a);
    shader->FadeOut(*figure, 0.5f, Bind(figure, [this] { shader->FadeIn(*figure, 0.5f, End()); }));
    EXPECT_EQ(1, figure->Shown().a);
    // Alpha 0.5, then 0 at time 0.5, which still belongs to the loop; the third frame ends this
    // fade and starts the next one, again at 0.
    world.Frames(3, 0.25f);
    EXPECT_EQ(0, figure->Shown().a);
    EXPECT_TRUE(shader->IsFadeProccess()) << "the one that the end of the last has started";
    world.Frames(9, 0.25f);
    EXPECT_EQ(1, figure->Shown().a);
    EXPECT_EQ(1, ended);
}

TEST_F(ColorShaders, StopFadingWithTheirHostAndWithThemselves)
{
    shader->FadeIn(*figure, 1, End());
    world.Frame(0.25f);
    figure->SetActive(false);
    EXPECT_FALSE(shader->IsFadeProccess());
    figure->SetActive(true);
    world.Frames(9, 0.25f);
    EXPECT_EQ(0.25f, figure->Shown().a);

    shader->FadeIn(*figure, 1, End());
    // The first step has set the alpha to 0 already; no further one comes once the shader is gone.
    shader = nullptr;
    world.Frames(9, 0.25f);
    EXPECT_EQ(0, figure->Shown().a);
    EXPECT_EQ(0, ended);
}
