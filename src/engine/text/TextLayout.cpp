/*
 * Turns a string into placed quads in three steps. Read splits it into characters and letters,
 * which share their indexes, collects the looks that markup asks for as spans, and shapes glyphs
 * whose advances are parts of the font size. Fit breaks the lines, and since those measures don't
 * hold the size, it can shrink the text and break again without shaping. Quads comes last and
 * places pictures for a given screen scale. Wrap needs only the reading and the line breaking.
 */
#include "engine/text/TextLayout.h"

#include <algorithm>
#include <climits>
#include <cmath>

#include "engine/base/Text.h"
#include "engine/text/Unicode.h"

// Parts of the font size. The baseline puts capitals and the square scripts in the middle of the line.
static constexpr float BASELINE = 0.16f;
static constexpr float SPACE = 0.27f;   // in all scripts: a Japanese one would be twice as wide
static constexpr float GRADIENT_TOP = 0.8f, GRADIENT_BOTTOM = -0.05f;

static constexpr float ROUNDING = 0.01f;   // a text fits into the width that was measured for it

static constexpr char32_t ELLIPSIS = 0x2026;
static constexpr char32_t WHITE_SQUARE = 0x25A1;   // stands for what no face has

// Zero-width marks and control characters draw nothing, so the layout leaves them out.
static bool IsInvisible(char32_t c)
{
    // Line feeds stay because BreakLines splits at them; tabs are spaces by the time this is
    // asked. U+2028 and U+2029 are dropped as well and so break no line.
    return (c < ' ' && c != '\n') || c == 0x7F || (c >= 0x200B && c <= 0x200F) || (c >= 0x2028 && c <= 0x202E) ||
           (c >= 0x2060 && c <= 0x206F) || (c >= 0xFE00 && c <= 0xFE0F) || c == 0xFEFF;
}

// Accents, voiced marks and the later parts of a Korean syllable: they need the face of the character they sit on.
static bool JoinsPrevious(char32_t c)
{
    return (c >= 0x300 && c < 0x370) || (c >= 0x1160 && c < 0x1200) || c == 0x3099 || c == 0x309A;
}

// All scripts use these, each in its own shape: they follow the text around them.
static bool IsShared(char32_t c) { return c == ' ' || c == 0x2014 || c == 0x2015 || c == 0x2025 || c == ELLIPSIS; }

static bool IsEastAsian(char32_t c)
{
    return (c >= 0x1100 && c < 0x1200) || (c >= 0x2E80 && c < 0xD800) || (c >= 0xF900 && c < 0xFB00) ||
           (c >= 0xFE30 && c < 0xFE50) || (c >= 0xFF00 && c < 0xFFF0) || (c >= 0x20000 && c < 0x40000);
}

static int HexDigit(char c)
{
    // Setting bit 0x20 makes capitals small: 'F', 0x46, becomes 0x66. Digits are tested on c
    // itself, since the control characters 0x10 to 0x19 would turn into digits.
    char lower = c | 0x20;
    return c >= '0' && c <= '9' ? c - '0' : lower >= 'a' && lower <= 'f' ? lower - 'a' + 10 : -1;
}

// RRGGBB or RRGGBBAA.
static bool ReadColor(std::string_view digits, Color& color)
{
    if (digits.size() != 6 && digits.size() != 8)
        return false;
    float parts[4] = {0, 0, 0, 1};
    for (size_t i = 0; i < digits.size(); i += 2) {
        int high = HexDigit(digits[i]), low = HexDigit(digits[i + 1]);
        if (high < 0 || low < 0)
            return false;
        parts[i / 2] = (high * 16 + low) / 255.0f;
    }
    color = {parts[0], parts[1], parts[2], parts[3]};
    return true;
}

void TextLayout::SetText(std::string_view text, const TextStyle& newStyle, Vector2 newBox)
{
    box = newBox;
    Read(text, newStyle);
    Fit();
}

void TextLayout::Read(std::string_view text, const TextStyle& newStyle)
{
    style = newStyle;
    // At least 1, because spacing is multiplied by size / style.size. Starting from the style's
    // size also undoes an earlier shrinking.
    style.size = size = std::max(style.size, 1.0f);
    ReadCharacters(text);
    ChooseFaces();

    glyphs.clear();
    // Neighbouring letters with one face are shaped in one go, so kerning works inside a run but
    // not across a change of face. Breaks made by the width aren't known yet.
    for (int begin = 0, end, count = letters.size(); begin < count; begin = end) {
        for (end = begin + 1; end < count && letters[end].face == letters[begin].face;)
            end++;
        Shape(begin, end);
    }
}

void TextLayout::ReadCharacters(std::string_view text)
{
    characters.clear();
    letters.clear();
    outerSpans.clear();
    spans.assign(1, {.top = style.color, .bottom = style.color, .bold = style.bold});

    int offset = 0;
    for (size_t position = 0; position < text.size();) {
        if (style.markup && text[position] == '[') {
            // A code that is taken is plain ASCII, so its bytes are as many UTF-16 units. With 0
            // the bracket goes on below as a letter.
            size_t length = ReadMarkup(text.substr(position));
            position += length;
            offset += length;
            if (length > 0)
                continue;
        }
        int byte = position;
        char32_t character = NextCharacter(text, position);
        if (character == '\t')
            character = ' ';
        if (!IsInvisible(character)) {
            characters += character;
            letters.push_back({.offset = offset, .byte = byte, .span = static_cast<int>(spans.size()) - 1});
        }
        // Dropped characters count too, or carets and quads would no longer match the caller's
        // text. A character beyond U+FFFF adds 2.
        offset += Utf16Units(character);
    }
}

// Of "size=1.5"; 0 when it says something else.
static float ReadScale(std::string_view code)
{
    constexpr std::string_view NAME = "size=";
    constexpr float LARGEST = 10;
    float scale = code.starts_with(NAME) ? ParseFloat(code.substr(NAME.size())).value_or(0) : 0;
    return scale > 0 ? std::min(scale, LARGEST) : 0;
}

// Applies the code at the start of the text and returns its length, or 0 if this is plain text.
int TextLayout::ReadMarkup(std::string_view text)
{
    // The longest code is [RRGGBBAA,RRGGBBAA].
    size_t length = text.substr(0, 19).find(']') + 1;
    // Without a closing bracket find gives npos, and adding 1 makes that 0; "[]" gives 2.
    if (length < 3)
        return 0;
    std::string_view code = text.substr(1, length - 2);
    Span span = spans.back();

    if (code == "-") {
        if (!outerSpans.empty()) {
            // Only the colours come back: after [b][ff0000]a[-] the text stays bold. With nothing
            // to return to, the code is still swallowed.
            span.top = outerSpans.back().top;
            span.bottom = outerSpans.back().bottom;
            outerSpans.pop_back();
        }
    } else if (bool closes = code[0] == '/'; code.size() == (closes ? 2 : 1)) {
        // The letters u and s, and i where shapes are off, are taken without effect and vanish
        // from the text. Other letters make it plain text.
        char letter = code.back() | 0x20;
        if (letter == 'b')
            span.bold = !closes;
        else if (letter == 'i' && style.shapes)
            span.slanted = !closes;
        else if (letter != 'i' && letter != 'u' && letter != 's')
            return 0;
    } else if (float scale = style.shapes ? ReadScale(code) : 0) {
        span.scale = scale;
    } else {
        size_t comma = code.find(',');
        Color top, bottom;
        if (!ReadColor(code.substr(0, comma), top))
            return 0;
        if (comma == code.npos)
            bottom = top;
        else if (!ReadColor(code.substr(comma + 1), bottom))
            return 0;
        // Saved only now that both colours are read, so a rejected code such as [ff0000,] leaves
        // nothing for a later [-] to return to.
        outerSpans.push_back(span);
        span.top = top.WithAlpha(top.a * style.color.a);
        span.bottom = bottom.WithAlpha(bottom.a * style.color.a);
    }
    spans.push_back(span);
    return length;
}

// Two passes, because shared characters at the start of a line look ahead and need the faces of
// the letters there. Later ones copy the letter before them, which is settled by then, so a row of
// them hands one face along.
void TextLayout::ChooseFaces()
{
    int count = letters.size();
    for (int i = 0; i < count; i++) {
        Letter& letter = letters[i];
        char32_t& c = characters[i];
        letter.isEastAsian = IsEastAsian(c);
        if (i > 0 && JoinsPrevious(c))
            letter.face = letters[i - 1].face;
        else if (c != '\n')
            letter.face = font->FaceOf(c);
        if (letter.face == Font::NO_FACE && c != '\n') {
            // c refers into the characters, so PlainText gives the square too. A mark that follows
            // takes the square's face.
            c = WHITE_SQUARE;
            letter.face = std::max(font->FaceOf(c), 0);
        }
    }

    for (int i = 0; i < count; i++) {
        Letter& letter = letters[i];
        bool startsLine = i == 0 || characters[i - 1] == '\n';
        if (IsShared(characters[i])) {
            int neighbour = i - 1;
            if (startsLine)
                for (neighbour = i + 1; neighbour < count && IsShared(characters[neighbour]);)
                    neighbour++;
            if (neighbour < count && font->HasCharacter(letters[neighbour].face, characters[i])) {
                letter.face = letters[neighbour].face;
                letter.isEastAsian = letters[neighbour].isEastAsian;
            }
        }
        // No break is offered before a space, so spaces gather at the end of a line. In "one 永L" a
        // line can break before 永 and before L.
        letter.canBreakBefore = !startsLine && characters[i] != ' ' && !JoinsPrevious(characters[i]) &&
                                (characters[i - 1] == ' ' || letter.isEastAsian || letters[i - 1].isEastAsian);
    }
}

// Shapes a run of one face.
void TextLayout::Shape(int begin, int end)
{
    if (letters[begin].face == Font::NO_FACE)
        return;
    // New glyphs are appended, and each names its character counted from the start of the run,
    // hence the begin added below. A letter keeps the index of its first glyph and a count; one
    // that got no glyph of its own keeps 0.
    size_t first = glyphs.size();
    font->Shape(letters[begin].face, std::u32string_view(characters).substr(begin, end - begin), glyphs);
    for (size_t i = first; i < glyphs.size(); i++) {
        Letter& letter = letters[begin + glyphs[i].character];
        if (letter.glyphCount++ == 0)
            letter.glyph = i;
        bool isSpace = characters[begin + glyphs[i].character] == ' ';
        letter.advance += isSpace ? SPACE : glyphs[i].advance;
        letter.kerning = isSpace ? 0 : glyphs[i].kerning;
    }
}

// A letter without a glyph adds no spacing either. Spacing shrinks along with the text: 4 units at
// a style size of 20 are 3 once the size is 15.
float TextLayout::Advance(int letter) const
{
    return letters[letter].glyphCount > 0
               ? letters[letter].advance * size * ScaleOf(letter) + style.spacing.x * size / style.size
               : 0;
}

float TextLayout::Advance(int begin, int end) const
{
    float advance = 0;
    for (int i = begin; i < end; i++)
        advance += Advance(i);
    return advance;
}

// What a letter's advance holds beyond the letter itself. It doesn't count at the end of a line, so that a line is
// equally wide whether it goes on or not, and a wrapped text wraps no further.
float TextLayout::TrailingSpace(int letter) const
{
    return letters[letter].kerning * size * ScaleOf(letter) + style.spacing.x * size / style.size;
}

float TextLayout::Width(int begin, int end) const
{
    return begin < end ? Advance(begin, end) - TrailingSpace(end - 1) : 0;
}

float TextLayout::LineHeight() const { return (style.size + style.spacing.y) * size / style.size; }

int TextLayout::LinesThatFit(float height) const
{
    if (height <= 0 || LineHeight() <= 0)
        return INT_MAX;
    // With lines of 25 units, a height of 49 holds 1 and one of 50 holds 2; the fraction is cut
    // off. The upper bound keeps the result within an int.
    return std::min((height + ROUNDING) / LineHeight(), 1e6f);
}

// Breaks at line feeds and where the width is full; 0 sets no limit. Spaces may stand over at the end of a line.
void TextLayout::BreakLines(float width)
{
    lines.clear();
    wordsAreWhole = true;
    int count = letters.size(), begin = 0, lastBreak = 0;
    float pen = 0;
    for (int i = 0; i < count; i++) {
        if (characters[i] == '\n') {
            lines.push_back({begin, i, Width(begin, i)});
            begin = lastBreak = i + 1;
            pen = 0;
            continue;
        }
        if (letters[i].canBreakBefore)
            lastBreak = i;
        pen += Advance(i);
        // A space may hang over the edge, and the first letter of a line stays however narrow the
        // width is, or the loop wouldn't end. One break can be too few: at width 10, a line of 2
        // units up to the break and 8 behind it is full, and a new letter of 3 makes the rest 11.
        while (width > 0 && pen - TrailingSpace(i) > width + ROUNDING && i > begin && characters[i] != ' ') {
            // The line has no place to break, so the word is split before the letter that no
            // longer fits.
            if (lastBreak == begin) {
                lastBreak = i;
                wordsAreWhole = false;
            }
            int end = lastBreak;
            while (end > begin && characters[end - 1] == ' ')
                end--;
            lines.push_back({begin, end, Width(begin, end)});
            begin = lastBreak;
            pen = Advance(begin, i + 1);
        }
    }
    // An empty text and one that ends in a line feed get an empty last line here, which
    // lines.back() elsewhere relies on.
    lines.push_back({begin, count, Width(begin, count)});
}

void TextLayout::Fit()
{
    bool wraps = style.overflow != TextOverflow::RESIZE_FREELY && style.overflow != TextOverflow::SCALE_WIDTH;
    float width = wraps ? box.x : 0;
    int limit = style.maxLines > 0 ? style.maxLines : INT_MAX;

    BreakLines(width);
    if (style.overflow == TextOverflow::SHRINK_CONTENT) {
        // A split word counts as not fitting even if there is room for more lines, so the size
        // goes on falling by 1 until words are whole. The glyphs keep their measures; only the
        // lines are made again.
        while (size > 1 && (!wordsAreWhole || LineCount() > std::min(limit, LinesThatFit(box.y)))) {
            size = std::max(size - 1, 1.0f);
            BreakLines(width);
        }
    } else if (style.overflow == TextOverflow::CLAMP_CONTENT) {
        limit = std::min(limit, std::max(LinesThatFit(box.y), 1));
    }
    fits = LineCount() <= limit;
    if (!fits)
        CutAfter(limit, width);

    printed = {0, letters.empty() ? 0 : LineCount() * LineHeight()};
    for (const Line& line : lines)
        printed.x = std::max(printed.x, line.width);
    squeeze = style.overflow == TextOverflow::SCALE_WIDTH && box.x > 0 && printed.x > box.x ? box.x / printed.x : 1;
    printed.x *= squeeze;
    if (style.overflow == TextOverflow::RESIZE_FREELY || box.x <= 0)
        box.x = printed.x;
    if (style.overflow == TextOverflow::RESIZE_FREELY || style.overflow == TextOverflow::RESIZE_HEIGHT || box.y <= 0)
        box.y = printed.y;
}

// The last line that is left takes as many letters as it can hold, even if a word is cut: that shows most of the text.
void TextLayout::CutAfter(int lineCount, float width)
{
    lines.resize(lineCount);
    Line& last = lines.back();
    auto isTooWide = [&](int end) { return width > 0 && Width(last.begin, end) > width + ROUNDING; };
    // Stopping one letter before the end leaves an index for the ellipsis. A line "one" that was
    // broken before "incomprehensible" can become "one incom".
    int lastLetter = letters.size() - 1;
    while (last.end < lastLetter && characters[last.end] != '\n' && !isTooWide(last.end + 1))
        last.end++;

    if (style.ellipsis) {
        // The ellipsis overwrites the letter behind the line and moves back until it fits and
        // follows no space. If "The quick brown" fills the width, it is tried at 15 and 14 and may
        // stay at 13. At the first letter of the line it stays even if it is too wide.
        PutEllipsis(last.end);
        while (last.end > last.begin && (characters[last.end - 1] == ' ' || isTooWide(last.end + 1)))
            PutEllipsis(--last.end);
        last.end++;
    }
    last.width = Width(last.begin, last.end);
}

// It takes the place of a letter that isn't shown, and the shape that suits the text before it.
void TextLayout::PutEllipsis(int index)
{
    int face = index > 0 ? letters[index - 1].face : Font::NO_FACE;
    characters[index] = ELLIPSIS;
    letters[index].face = font->HasCharacter(face, ELLIPSIS) ? face : std::max(font->FaceOf(ELLIPSIS), 0);
    // Shape adds to these two, so the old letter's values have to go first. The span stays, which
    // gives the ellipsis the colour of the letter it replaces.
    letters[index].glyphCount = 0;
    letters[index].advance = 0;
    Shape(index, index + 1);
}

// Where the pen starts on the baseline.
Vector2 TextLayout::LineStart(int line) const
{
    float side = style.alignment == TextAlignment::LEFT     ? 0
                 : style.alignment == TextAlignment::CENTER ? 0.5f
                 : style.alignment == TextAlignment::RIGHT  ? 1
                                                            : style.pivot.x;
    // The spacing below the last line doesn't count: the letters themselves are centred.
    float height = LineCount() * LineHeight() - style.spacing.y * size / style.size;
    float top = (1 - style.pivot.y) * height;
    // One line of size 20 with the pivot at 0.5 has its top at 10 and its baseline at 10 - 0.84 *
    // 20 = -6.8. The box's height plays no part: the pivot places the block of lines itself.
    return {(box.x - lines[line].width * squeeze) * side - box.x * style.pivot.x,
            top - line * LineHeight() - (1 - BASELINE) * size};
}

std::string TextLayout::PlainText() const
{
    std::string text;
    for (int i = 0; i < lines.back().end; i++)
        AppendCharacter(text, characters[i]);
    return text;
}

Rect TextLayout::CaretAt(int offset) const
{
    // Offsets rise from letter to letter, so a binary search works. An offset inside a markup code
    // finds the letter after it.
    int index = std::lower_bound(letters.begin(), letters.end(), offset,
                                 [](const Letter& letter, int offset) { return letter.offset < offset; }) -
                letters.begin();
    // At a wrapped break the caret stands at the start of the lower line. For spaces left over
    // between lines and for text cut off, the min below holds it at the line's end.
    int line = LineCount() - 1;
    while (line > 0 && lines[line].begin > index)
        line--;
    Vector2 start = LineStart(line);
    float advance = Advance(lines[line].begin, std::min(index, lines[line].end));
    return {start.x + advance * squeeze, start.y - BASELINE * size, 0, size};
}

const std::vector<GlyphQuad>& TextLayout::Quads(GlyphAtlas& atlas, float pixelsPerUnit)
{
    quads.clear();
    bool hasOutline = style.effect == TextEffect::OUTLINE || style.effect == TextEffect::OUTLINE_8;
    float outline = hasOutline ? std::max(std::abs(style.effectDistance.x), std::abs(style.effectDistance.y)) : 0;
    for (int line = 0; line < LineCount(); line++) {
        Vector2 pen = LineStart(line);
        for (int i = lines[line].begin; i < lines[line].end; i++) {
            const Letter& letter = letters[i];
            float letterSize = size * ScaleOf(i), x = pen.x;
            float shown = style.pictureSize > 0 ? style.pictureSize : letterSize * pixelsPerUnit;
            float pixels = std::clamp<float>(shown, 1, GlyphAtlas::LARGEST_SIZE);
            // Makes up for a picture that is smaller or larger than the letter on the screen: 300
            // units at 2 pixels a unit ask for 600 pixels, get 256, and each covers about 1.17
            // units.
            float texel = letterSize / pixels;
            int pixelSize = std::lround(pixels * 64), outlineSize = std::lround(std::min(outline / texel, pixels) * 64);
            for (int g = letter.glyph; g < letter.glyph + letter.glyphCount; g++) {
                const Font::Glyph& glyph = glyphs[g];
                const GlyphAtlas::Glyph& picture =
                    atlas.Find(letter.face, glyph.index, spans[letter.span].bold, pixelSize, outlineSize);
                Vector2 place{x + glyph.x * letterSize * squeeze, pen.y + glyph.y * letterSize};
                // Only the drawn place is rounded, not x or the pen, so errors don't add up along
                // the line. At 2 pixels a unit, 10.3 is 20.6 pixels, goes to 21 and comes back as
                // 10.5.
                place = {std::round(place.x * pixelsPerUnit) / pixelsPerUnit,
                         std::round(place.y * pixelsPerUnit) / pixelsPerUnit};
                if (picture.width > 0)
                    AddQuad(letter, picture, place, texel);
                x += glyph.advance * letterSize * squeeze;
            }
            pen.x += Advance(i) * squeeze;
        }
    }
    if (style.effect != TextEffect::NONE)
        AddEffect(hasOutline);
    return quads;
}

// A texel is the size of the picture's pixels in units.
void TextLayout::AddQuad(const Letter& letter, const GlyphAtlas::Glyph& picture, Vector2 pen, float texel)
{
    constexpr float UV = 1.0f / GlyphAtlas::PAGE_SIZE, SLANT = 0.2f;
    const Span& span = spans[letter.span];
    float top = picture.top * texel, height = picture.height * texel, letterSize = size * span.scale;
    auto colorAt = [&](float y) {
        // Goes by the height above the baseline, not within the picture, so letters of different
        // heights share one gradient. At size 20 a top at 14 gives (0.7 + 0.05) / 0.85, about 0.88
        // of the way to the upper colour.
        return Lerp(span.bottom, span.top, (y / letterSize - GRADIENT_BOTTOM) / (GRADIENT_TOP - GRADIENT_BOTTOM));
    };
    quads.push_back({
        .place = {pen.x + picture.left * texel * squeeze, pen.y + top - height,
                  picture.width * texel * squeeze, height},
        .uv = {picture.x * UV, picture.y * UV, picture.width * UV, picture.height * UV},
        .top = colorAt(top),
        .bottom = colorAt(top - height),
        .page = picture.page,
        .offset = letter.offset,
        .slantTop = span.slanted ? SLANT * top : 0,
        .slantBottom = span.slanted ? SLANT * (top - height) : 0,
    });
}

// A second picture of every letter, in front of the list: an outline never covers the letter beside it.
void TextLayout::AddEffect(bool isOutline)
{
    // Needs the finished list of letters: they are copied to the back half, then the front half is
    // recoloured. Alphas are multiplied, so a shadow fades with its letter. An outline keeps its
    // place because it lies in the same picture; a shadow moves.
    size_t count = quads.size();
    quads.resize(2 * count);
    std::copy_n(quads.begin(), count, quads.begin() + count);
    for (size_t i = 0; i < count; i++) {
        GlyphQuad& quad = quads[i];
        quad.top = style.effectColor.WithAlpha(style.effectColor.a * quad.top.a);
        quad.bottom = style.effectColor.WithAlpha(style.effectColor.a * quad.bottom.a);
        quad.outline = isOutline;
        if (!isOutline) {
            quad.place.x += style.effectDistance.x;
            quad.place.y -= style.effectDistance.y;
        }
    }
}

WrappedText TextLayout::Wrap(Font& font, std::string_view text, const TextStyle& style, float width, float height)
{
    TextLayout layout(font);
    layout.Read(text, style);
    layout.BreakLines(width);

    WrappedText wrapped;
    size_t copied = 0;
    for (size_t i = 1; i < layout.lines.size(); i++) {
        int begin = layout.lines[i].begin;
        char32_t before = layout.characters[begin - 1];
        if (before == '\n')
            continue;
        // A break after spaces replaces the last of them: "one  two" becomes "one \ntwo".
        // Otherwise the line feed goes right before the letter's own bytes and behind any markup
        // there, which stays on the upper line.
        size_t end = layout.letters[before == ' ' ? begin - 1 : begin].byte;
        wrapped.text.append(text, copied, end - copied) += '\n';
        copied = before == ' ' ? end + 1 : end;
    }
    wrapped.text.append(text, copied);
    wrapped.fits = layout.LineCount() <= layout.LinesThatFit(height) &&
                   (style.maxLines <= 0 || layout.LineCount() <= style.maxLines);
    return wrapped;
}
