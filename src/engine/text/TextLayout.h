// Lays a text out in a box: markup, line breaks, sizes, carets and the glyphs to draw. Distances are in units, with y
// upwards. Measuring needs no atlas and doesn't depend on the screen; only Quads() knows pixels.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/Math.h"
#include "engine/text/GlyphAtlas.h"

NAMED_ENUM(TextAlignment, AUTO, LEFT, CENTER, RIGHT)
NAMED_ENUM(TextEffect, NONE, SHADOW, OUTLINE, OUTLINE_8)   // both outlines are equally smooth
NAMED_ENUM(TextOverflow,
    SHRINK_CONTENT,   // the size is reduced until the text fits into the box
    CLAMP_CONTENT,    // what doesn't fit isn't shown
    RESIZE_FREELY,    // the box takes the size of the text; only "\n" breaks lines
    RESIZE_HEIGHT,    // the box keeps its width and takes the height of the text
    SCALE_WIDTH       // only "\n" breaks lines; they are squeezed into the width
)

struct TextStyle {
    float size = 24;                // a line is size + spacing.y high
    Vector2 spacing{0, 0};          // added after each character and each line
    Vector2 pivot{0.5f, 0.5f};      // the point of the box that stands at (0, 0); (0, 0) is its lower left corner
    TextAlignment alignment = TextAlignment::AUTO;   // AUTO: to the pivot's side. Vertically the pivot always decides
    TextOverflow overflow = TextOverflow::SHRINK_CONTENT;
    int maxLines = 0;               // 0: no limit
    bool ellipsis = false;          // a text that is cut ends in "…"
    bool bold = false;
    int pictureSize = 0;            // of the letters' pictures in pixels, which are then stretched. 0: as they are shown
    bool markup = true;             // [RRGGBB], [RRGGBBAA], [top,bottom], [-], [b]..[/b]
    bool shapes = false;            // and [size=1.5]..[size=1], in font sizes, and [i]..[/i]; lines stay as high
    Color color = WHITE;
    TextEffect effect = TextEffect::NONE;
    Color effectColor = BLACK;
    Vector2 effectDistance{1, 1};   // a shadow lies this far to the right and down; an outline is this wide
};

// One picture to draw, in the order of the list: shadows and outlines come before all letters.
struct GlyphQuad {
    Rect place;          // x and y are the lower left corner
    Rect uv;             // x and y belong to the upper left corner
    Color top, bottom;   // of the upper and the lower two corners
    int page = 0;        // of the atlas
    int offset = 0;      // of the character in the text: a typewriter shows the quads below its count
    bool outline = false;   // coverage is in the atlas's second channel instead of the first
    float slantTop = 0, slantBottom = 0;   // how far these corners of a slanted letter lie to the right
};

struct WrappedText {
    std::string text;
    bool fits = true;
};

// Offsets into the text count UTF-16 units, markup included. Laying out again reuses all memory.
class TextLayout {
public:
    explicit TextLayout(Font& font) : font(&font) {}

    // A box side of 0 or less sets no limit.
    void SetText(std::string_view text, const TextStyle& style, Vector2 box);

    Vector2 PrintedSize() const { return printed; }
    Vector2 BoxSize() const { return box; }        // differs from the given one if the overflow mode resizes it
    float PrintedFontSize() const { return size; }   // smaller than the style's if the content was shrunk
    int LineCount() const { return static_cast<int>(lines.size()); }
    bool Fits() const { return fits; }             // false if a part of the text is cut off

    std::string PlainText() const;                 // what a person reads: without markup and without what is cut off

    int LetterCount() const { return static_cast<int>(letters.size()); }
    int OffsetOfLetter(int index) const { return letters.at(index).offset; }

    // The place of a caret before the character at the offset, or at the end: no width, and as high as the text.
    Rect CaretAt(int offset) const;

    // Glyphs lie on whole pixels as long as the layout's (0, 0) does. The list is valid until the next call.
    const std::vector<GlyphQuad>& Quads(GlyphAtlas& atlas, float pixelsPerUnit);

    // The text with "\n" put in where lines break at this width (a space there is replaced, markup stays), and whether
    // all lines fit into the height and the style's line limit. The style's overflow mode plays no part.
    static WrappedText Wrap(Font& font, std::string_view text, const TextStyle& style, float width, float height);

private:
    struct Span {             // of letters that look the same
        Color top, bottom;
        bool bold = false, slanted = false;
        float scale = 1;
    };
    struct Letter {
        int offset = 0;       // in the text, in UTF-16 units
        int byte = 0;         // in the text
        int span = 0;
        int face = 0;
        int glyph = 0, glyphCount = 0;
        float advance = 0;    // as a part of the font size
        float kerning = 0;    // the part of it that depends on the next letter
        bool isEastAsian = false;
        bool canBreakBefore = false;
    };
    struct Line {
        int begin = 0, end = 0;   // letters
        float width = 0;
    };

    void Read(std::string_view text, const TextStyle& newStyle);
    void ReadCharacters(std::string_view text);
    int ReadMarkup(std::string_view text);
    float ScaleOf(int letter) const { return spans[letters[letter].span].scale; }
    void ChooseFaces();
    void Shape(int begin, int end);

    float Advance(int letter) const;
    float Advance(int begin, int end) const;
    float TrailingSpace(int letter) const;
    float Width(int begin, int end) const;
    float LineHeight() const;
    int LinesThatFit(float height) const;
    void BreakLines(float width);
    void Fit();
    void CutAfter(int lineCount, float width);
    void PutEllipsis(int index);
    Vector2 LineStart(int line) const;
    void AddQuad(const Letter& letter, const GlyphAtlas::Glyph& picture, Vector2 pen, float texel);
    void AddEffect(bool isOutline);

    Font* font;
    TextStyle style;
    Vector2 box, printed;
    float size = 0;
    float squeeze = 1;
    bool fits = true;
    bool wordsAreWhole = true;
    std::u32string characters;      // without markup, one for each letter
    std::vector<Letter> letters;
    std::vector<Span> spans;
    std::vector<Span> outerSpans;   // while reading: what [-] returns to
    std::vector<Font::Glyph> glyphs;
    std::vector<Line> lines = std::vector<Line>(1);   // never empty
    std::vector<GlyphQuad> quads;
};
