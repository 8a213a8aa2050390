/*
 * Checks layout and atlas together with the real fonts, by what a caller can see: quads, carets,
 * sizes and wrapped text. The fixture holds one font, atlas, layout and style; a test changes the
 * style and calls Show, which lays out and draws at one pixel a unit. Expected widths are measured
 * with WidthOf instead of written down, so they follow the fonts. Settings stay in the style from
 * one step of a test to the next.
 */
#include "engine/text/TextLayout.h"

#include <set>

#include <gtest/gtest.h>

#include "engine/text/Unicode.h"

namespace {

class TextLayoutTest : public testing::Test {
protected:
    // Without an effect there is one quad for each letter that has ink.
    const std::vector<GlyphQuad>& Show(std::string_view text, Vector2 box = {})
    {
        // The list returned belongs to the layout and is filled anew by the next call, so tests
        // that compare two results keep copies.
        layout.SetText(text, style, box);
        return layout.Quads(atlas, 1);
    }
    float WidthOf(std::string_view text)
    {
        TextLayout measured(*font);
        // Takes only the size from the fixture's style, so spacing, effects or an overflow mode
        // set by a test don't change the measure. No box limits it, and it gives the width of the
        // longest line.
        measured.SetText(text, {.size = style.size, .overflow = TextOverflow::RESIZE_FREELY}, {});
        return measured.PrintedSize().x;
    }

    // Stands before the atlas and the layout because both are built from it and keep a pointer to
    // it.
    std::unique_ptr<Font> font = Font::Load("content");
    GlyphAtlas atlas{*font};
    TextLayout layout{*font};
    TextStyle style{.size = 20, .overflow = TextOverflow::RESIZE_HEIGHT};
};

}

TEST_F(TextLayoutTest, LinesBreakAtSpacesAndBetweenEastAsianCharacters)
{
    struct Case { const char *text, *widest, *expected; };
    for (auto [text, widest, expected] : {
             Case{"one two three", "one two", "one two\nthree"},
             Case{"one  two", "two", "one \ntwo"},
             Case{"one\ntwo three", "two three", "one\ntwo three"},
             Case{"incomprehensible", "incompre", "incompre\nhensible"},
             Case{"きょうは雨です", "きょうは", "きょうは\n雨です"},
             Case{"레벨업", "레벨", "레벨\n업"},
             Case{"永Level永", "永永永", "永\nLevel\n永"},
             Case{"[b]one[/b] [ff0000]two[-]", "two", "[b]one[/b]\n[ff0000]two[-]"},
             Case{"[b]一二[-][b]三四", "一二", "[b]一二[-][b]\n三四"}}) {
        // A height of 0 sets no limit. The second call checks that line feeds put in by the first
        // cause no further breaks at the same width.
        WrappedText wrapped = TextLayout::Wrap(*font, text, style, WidthOf(widest), 0);
        EXPECT_EQ(expected, wrapped.text);
        EXPECT_EQ(expected, TextLayout::Wrap(*font, wrapped.text, style, WidthOf(widest), 0).text) << "a second time";
    }
}

TEST_F(TextLayoutTest, WrapTellsWhetherAllLinesFit)
{
    style.spacing.y = 5;
    // Two lines of 20 + 5 units need 50, so 49 is just too low. With one line allowed, even a
    // height without limit doesn't help.
    auto fits = [&](float height) { return TextLayout::Wrap(*font, "a\nb", style, 100, height).fits; };
    EXPECT_TRUE(fits(0));
    EXPECT_TRUE(fits(50));
    EXPECT_FALSE(fits(49));
    style.maxLines = 1;
    EXPECT_FALSE(fits(0));
}

TEST_F(TextLayoutTest, MarkupColoursLettersButKeepsTheLabelsAlpha)
{
    style.color = {0.2f, 0.2f, 0.2f, 0.5f};
    Color red{1, 0, 0, 0.5f}, blue{0, 0, 1, 0.5f};
    // Blue lies inside red, so the first [-] returns to red and the second to the style. After f
    // one [-] ends the colour and two more find nothing to end, yet aren't shown. The alpha 80 is
    // 128 / 255 and is multiplied by the label's 0.5.
    auto& quads = Show("a[FF0000]b[0000ff]c[-]d[-]e[ff000080]f[-][-][-]g");
    Color expected[] = {style.color, red, blue, red, style.color, red.WithAlpha(0.5f * 128 / 255), style.color};
    ASSERT_EQ(std::size(expected), quads.size());
    for (size_t i = 0; i < quads.size(); i++)
        EXPECT_EQ(expected[i], quads[i].top) << i;

    GlyphQuad gradient = Show("[FF0000,0000FF]H[-]")[0];
    EXPECT_GT(gradient.top.r, 0.8f);
    EXPECT_GT(gradient.bottom.b, 0.8f);
}

TEST_F(TextLayoutTest, WhatIsNoMarkupIsShown)
{
    // All these characters have ink, so one quad for each byte means that nothing was swallowed.
    for (std::string text : {"[x]", "[ff00]", "[gg0000]", "[]", "[/]", "[ff0000,]", "[ff0000", "[", "[[-"})
        EXPECT_EQ(text.size(), Show(text).size()) << text;
    style.markup = false;
    EXPECT_EQ(3u, Show("[-]").size());
}

TEST_F(TextLayoutTest, EachOverflowModeKeepsItsPromise)
{
    std::string text = "The quick brown fox jumps";
    // Room for one line at size 20, while the text needs two, so each mode has to act. Shrinking
    // ends at 10 at the latest, where two lines are 20 high.
    Vector2 box{WidthOf("The quick brown"), 20};

    style.overflow = TextOverflow::SHRINK_CONTENT;
    Show(text, box);
    EXPECT_LT(layout.PrintedFontSize(), 20);
    EXPECT_TRUE(layout.Fits());
    EXPECT_LE(layout.PrintedSize().x, box.x + 0.1f);
    EXPECT_LE(layout.PrintedSize().y, box.y);
    // A height of 100 has room for several lines, so only the split word can make the size fall.
    Show("Confirmation", {WidthOf("Confirm"), 100});
    EXPECT_EQ(1, layout.LineCount()) << "a word shrinks before it is split";

    style.overflow = TextOverflow::CLAMP_CONTENT;
    // The letters of "The quick brown" are 3 + 5 + 5; spaces give no quad.
    EXPECT_EQ(13u, Show(text, box).size());
    EXPECT_FALSE(layout.Fits());
    style.ellipsis = true;
    Show(text, box);
    EXPECT_LE(layout.PrintedSize().x, box.x + 0.1f);
    EXPECT_EQ("The quick bro…", layout.PlainText());
    Show("[ff0000]Fox[-]", box);
    EXPECT_EQ("Fox", layout.PlainText());
    EXPECT_TRUE(layout.Fits());

    style.overflow = TextOverflow::RESIZE_HEIGHT;
    Show(text, box);
    EXPECT_EQ((Vector2{box.x, 40}), layout.BoxSize());
    style.maxLines = 1;
    Show(text, box);
    EXPECT_EQ(1, layout.LineCount());

    style.overflow = TextOverflow::RESIZE_FREELY;
    Show(text, box);
    EXPECT_EQ((Vector2{WidthOf(text), 20}), layout.BoxSize());

    style.overflow = TextOverflow::SCALE_WIDTH;
    const GlyphQuad& last = Show(text, box).back();
    EXPECT_NEAR(box.x, layout.PrintedSize().x, 0.01f);
    // The pivot is in the middle, so the box ends at half its width. The 2 units leave room for
    // the picture's border and for rounding to whole pixels.
    EXPECT_LE(last.place.x + last.place.width, box.x / 2 + 2);
    EXPECT_EQ(20, layout.PrintedFontSize());
}

TEST_F(TextLayoutTest, TextStandsWherePivotAndAlignmentPutIt)
{
    struct Case { Vector2 pivot; TextAlignment alignment; float left, top; };
    float width = WidthOf("H"), free = 100 - width;
    // This mode leaves the box at 100 by 60, so there is free width to align in. The tops follow
    // from the one line of 20: pivot 0.5 puts its upper edge at 10, pivot 0 at 20.
    style.overflow = TextOverflow::CLAMP_CONTENT;
    for (auto [pivot, alignment, left, top] : {
             Case{{0, 1}, TextAlignment::AUTO, 0, 0},
             Case{{0.5f, 0.5f}, TextAlignment::AUTO, -width / 2, 10},
             Case{{1, 0}, TextAlignment::AUTO, -width, 20},
             Case{{0, 1}, TextAlignment::RIGHT, free, 0},
             Case{{0, 1}, TextAlignment::CENTER, free / 2, 0},
             Case{{0.5f, 0.5f}, TextAlignment::LEFT, -50, 10}}) {
        style.pivot = pivot;
        style.alignment = alignment;
        Show("H", {100, 60});
        Rect caret = layout.CaretAt(0);
        EXPECT_NEAR(left, caret.x, 0.01f);
        EXPECT_NEAR(top, caret.y + caret.height, 0.01f);
    }
}

TEST_F(TextLayoutTest, MixedScriptsShareOneBaselineAndUnknownCharactersShowABox)
{
    auto& quads = Show("H永한뷁 か\u3099");
    ASSERT_EQ(5u, quads.size()) << "the voiced mark joins its letter";
    float baseline = quads[0].place.y + 1;   // a picture has an empty border
    for (const GlyphQuad& quad : quads) {
        EXPECT_NEAR(baseline, quad.place.y + 1, 0.2f * style.size);
        EXPECT_GT(quad.place.height, 0.7f * style.size);
    }
    // The broken byte, the emoji and the Thai letter give one quad each; the zero-width space
    // gives none.
    EXPECT_EQ(5u, Show("a\xFF😀\u0E01\u200Bz").size());
}

TEST_F(TextLayoutTest, OffsetsCountUtf16UnitsWithMarkup)
{
    //                  0  1       9 10 12
    auto& quads = Show("a[ff0000]永😀b");
    std::vector<int> offsets;
    for (const GlyphQuad& quad : quads)
        offsets.push_back(quad.offset);
    // The code takes the offsets 1 to 8, and the emoji takes two units, 10 and 11.
    EXPECT_EQ((std::vector{0, 9, 10, 12}), offsets);

    float left = layout.CaretAt(0).x;
    EXPECT_NEAR(WidthOf("a永"), layout.CaretAt(10).x - left, 0.01f);
    EXPECT_NEAR(layout.PrintedSize().x, layout.CaretAt(99).x - left, 0.01f);

    // With the pivot at the top, the first line reaches from 0 down to -20 and the second to -40.
    // Offset 2 is the line feed, still on the first line; offset 3 is the end of the text, on the
    // empty line after it.
    style.pivot = {0, 1};
    Show("ab\n", {100, 0});
    EXPECT_FLOAT_EQ(-20, layout.CaretAt(2).y);
    EXPECT_FLOAT_EQ(-40, layout.CaretAt(3).y);
    EXPECT_EQ(0, layout.CaretAt(3).x);
    Show("");
    // An empty text keeps one line, which gives the caret its height, though nothing is printed.
    EXPECT_EQ(20, layout.CaretAt(0).height);
    EXPECT_EQ(Vector2(), layout.PrintedSize());
}

TEST_F(TextLayoutTest, OutlinesAreDrawnBeforeAllLetters)
{
    style.effect = TextEffect::OUTLINE;
    auto& quads = Show("AV");
    ASSERT_EQ(4u, quads.size());
    for (int i = 0; i < 4; i++)
        EXPECT_EQ(i < 2, quads[i].outline);
}

TEST_F(TextLayoutTest, AFullPageIsFollowedByAnotherAndKeepsItsLetters)
{
    // If each syllable took 250 by 250 pixels, a page of 2048 would hold 8 times 8, so 128 of them
    // need more than one.
    style.size = 250;
    style.overflow = TextOverflow::RESIZE_FREELY;
    std::string text;
    for (char last = '\x80'; last <= '\xBF'; last++)
        text += {'\xEA', '\xB0', last, '\xEA', '\xB1', last};   // 128 Korean syllables
    std::vector<GlyphQuad> first = Show(text);
    ASSERT_GT(atlas.Pages().size(), 1u);

    std::vector<GlyphQuad> again = Show(text);
    std::set<std::pair<int, std::pair<float, float>>> places;
    for (size_t i = 0; i < first.size(); i++) {
        EXPECT_EQ(first[i].uv, again[i].uv);
        EXPECT_EQ(first[i].page, again[i].page);
        EXPECT_LE(first[i].uv.y + first[i].uv.height, 1);
        places.insert({first[i].page, {first[i].uv.x, first[i].uv.y}});
    }
    // Three bytes make one syllable, so this asks for 128 different places: no picture was put
    // where another one starts.
    EXPECT_EQ(text.size() / 3, places.size());
    for (GlyphAtlas::Page& page : atlas.Pages())
        EXPECT_TRUE(page.IsDirty());
}

TEST(Font, NamesTheCureForAMissingFile)
{
    try {
        Font::Load("nowhere");
        FAIL();
    } catch (const std::exception& error) {
        EXPECT_STREQ("the font nowhere/fonts/Nunito-Bold.ttf can't be read; restore it from the repository",
                     error.what());
    }
}

TEST_F(TextLayoutTest, LettersOfOnePictureSizeAreStretchedToTheText)
{
    // Both sizes use the same 32 pixels; a pixel covers 20 / 32 units first and 60 / 32 later,
    // which is exactly 3 times as much.
    style.pictureSize = 32;
    GlyphQuad small = Show("a")[0];
    style.size = 60;
    GlyphQuad large = Show("a")[0];
    EXPECT_EQ(small.uv.width, large.uv.width);
    EXPECT_FLOAT_EQ(3 * small.place.width, large.place.width);
}

TEST_F(TextLayoutTest, LettersCanBeLargerAndSlantWhereTheStyleAllowsIt)
{
    style.shapes = true;
    // Without it the larger letter would get a picture of its own, and rounding to whole pixels
    // would spoil the exact factor of 2.
    style.pictureSize = 40;   // one for all
    auto quads = Show("l[size=2]l[size=1][i]l[/i]l");
    ASSERT_EQ(4u, quads.size());
    EXPECT_FLOAT_EQ(2 * quads[0].place.height, quads[1].place.height);
    EXPECT_EQ(0, quads[1].slantTop);
    EXPECT_LT(0, quads[2].slantTop);
    EXPECT_EQ(quads[0].place.height, quads[3].place.height);
    EXPECT_EQ(0, quads[3].slantTop);
    style.shapes = false;
    EXPECT_EQ(8u, Show("[size=2]").size()) << "it is nothing but a text";
}
