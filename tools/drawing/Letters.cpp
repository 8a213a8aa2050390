/*
 * Turns text into widths and SVG paths with FreeType. Both walk the text through `EachOf`, which
 * loads one letter after another into the face's single glyph slot, so a letter has to be used
 * before the next is loaded. Sizes stay in font units until `Unit` scales them.
 */
#include "tools/drawing/Letters.h"

#include "engine/text/Unicode.h"
#include "tools/drawing/Format.h"
#include "tools/drawing/Statement.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

struct Letters::Font {
    FT_Library library = nullptr;
    FT_Face face = nullptr;

    // Closing the library also frees the face opened with it.
    ~Font() { FT_Done_FreeType(library); }

    // With 1000 font units to the em, size 20 makes each unit 0.02.
    double Unit(double size) const { return size / face->units_per_EM; }
    template <class Act>
    void EachOf(const std::string& text, Act act)   // once it is loaded
    {
        for (size_t position = 0; position < text.size();) {
            size_t begin = position;
            char32_t letter = NextCharacter(text, position);
            // Index 0 means that the font lacks the letter; the error then quotes all its bytes.
            if (!FT_Get_Char_Index(face, letter) || FT_Load_Char(face, letter, FT_LOAD_NO_SCALE))
                throw DrawingError("the font has no letter '" + text.substr(begin, position - begin) + "'");
            act(*face->glyph);
        }
    }
};

Letters::Letters(const std::filesystem::path& path) : font(std::make_unique<Font>())
{
    if (FT_Init_FreeType(&font->library) || FT_New_Face(font->library, path.c_str(), 0, &font->face))
        throw DrawingError("can't read the font " + path.string());
}

Letters::~Letters() = default;

double Letters::Width(const std::string& text, double size)
{
    double width = 0;
    font->EachOf(text, [&](const FT_GlyphSlotRec& glyph) {
        width += double(glyph.metrics.horiAdvance) * font->Unit(size);
    });
    return width;
}

namespace {

struct Pen {
    const std::function<Point(Point)>& map;
    double unit, left = 0;
    std::string path = {};

    void Add(const char* command, std::initializer_list<const FT_Vector*> points)
    {
        path += command;
        for (const FT_Vector* point : points) {
            // Heights grow upwards in the font but downwards in SVG, hence the minus. `left` puts
            // the letter behind those before it, so `map` sees the whole line of text.
            Point place = map({left + double(point->x) * unit, -double(point->y) * unit});
            path += Format("%.2f %.2f ", place.x, place.y);
        }
    }
};

}

static Pen& PenOf(void* user) { return *static_cast<Pen*>(user); }

std::string Letters::PathOf(const std::string& text, double size, const std::function<Point(Point)>& map)
{
    // Zeroed, because FreeType would otherwise apply a stray `shift` and `delta` to the points.
    // Each callback returns 0 to go on; anything else ends the outline.
    FT_Outline_Funcs functions{};
    functions.move_to = [](const FT_Vector* to, void* pen) {
        PenOf(pen).Add("M", {to});
        return 0;
    };
    functions.line_to = [](const FT_Vector* to, void* pen) {
        PenOf(pen).Add("L", {to});
        return 0;
    };
    functions.conic_to = [](const FT_Vector* control, const FT_Vector* to, void* pen) {
        PenOf(pen).Add("Q", {control, to});
        return 0;
    };
    functions.cubic_to = [](const FT_Vector* first, const FT_Vector* second, const FT_Vector* to, void* pen) {
        PenOf(pen).Add("C", {first, second, to});
        return 0;
    };
    Pen pen{map, font->Unit(size)};
    font->EachOf(text, [&](FT_GlyphSlotRec& glyph) {
        FT_Outline_Decompose(&glyph.outline, &functions, &pen);
        pen.left += double(glyph.metrics.horiAdvance) * pen.unit;
    });
    return pen.path;
}
