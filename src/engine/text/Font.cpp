#include "engine/text/Font.h"

#include <filesystem>
#include <stdexcept>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H
#include <hb.h>

namespace {

struct FontFile {
    const char* path;       // relative ones are in the content folder
    int index;              // in a collection
    float scale;            // evens out how large the scripts look side by side
    float weight;           // added to the strokes, to match the others
    const char* package;    // to install if the file is missing; none if the program can do without
};

constexpr FontFile FONT_FILES[] = {
    {"fonts/Nunito-Bold.ttf", 0, 1, 0, "@expo-google-fonts/nunito"},
    {"/usr/share/fonts/truetype/motoya-l-maruberi/MTLmr3m.ttf", 0, 0.95f, 0.03f, "fonts-motoya-l-maruberi"},
    {"/usr/share/fonts/truetype/nanum/NanumSquareRoundB.ttf", 0, 1, 0.015f, "fonts-nanum"},
    {"/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc", 0, 0.95f, 0, nullptr},
};

constexpr float BOLD_WEIGHT = 0.04f;

}

struct Font::Face {
    FT_Face drawn = nullptr;
    hb_font_t* shaped = nullptr;
    float unit = 0;     // of the shaper, as a part of the font size
    float scale = 1;
    float weight = 0;
};

struct Font::Library {
    FT_Library freetype = nullptr;
    FT_Stroker stroker = nullptr;
    hb_buffer_t* buffer = hb_buffer_create();
};

Font::Font() : library(std::make_unique<Library>())
{
    if (FT_Init_FreeType(&library->freetype) || FT_Stroker_New(library->freetype, &library->stroker))
        throw std::runtime_error("the font library doesn't start");
}

Font::~Font()
{
    for (Face& face : faces) {
        hb_font_destroy(face.shaped);
        FT_Done_Face(face.drawn);
    }
    hb_buffer_destroy(library->buffer);
    FT_Stroker_Done(library->stroker);
    FT_Done_FreeType(library->freetype);
}

std::unique_ptr<Font> Font::Load(const std::string& contentFolder)
{
    std::unique_ptr<Font> font(new Font);
    for (const FontFile& file : FONT_FILES) {
        std::string path = std::filesystem::path(contentFolder) / file.path;
        Face face;
        face.scale = file.scale;
        face.weight = file.weight;
        if (FT_New_Face(font->library->freetype, path.c_str(), file.index, &face.drawn)) {
            if (!file.package)
                continue;
            throw std::runtime_error("the font " + path + " can't be read; install the package " + file.package);
        }

        // The shaper has its own view of the file, in the font's units, so that layouts don't depend on pixel sizes.
        hb_blob_t* blob = hb_blob_create_from_file(path.c_str());
        hb_face_t* shaped = hb_face_create(blob, file.index);
        face.shaped = hb_font_create(shaped);
        face.unit = file.scale / hb_face_get_upem(shaped);
        hb_face_destroy(shaped);
        hb_blob_destroy(blob);
        font->faces.push_back(face);
    }
    return font;
}

int Font::FaceOf(char32_t character) const
{
    for (size_t face = 0; face < faces.size(); face++)
        if (HasCharacter(face, character))
            return face;
    return NO_FACE;
}

bool Font::HasCharacter(int face, char32_t character) const
{
    hb_codepoint_t glyph;
    return face != NO_FACE && hb_font_get_nominal_glyph(faces[face].shaped, character, &glyph);
}

void Font::Shape(int face, std::u32string_view run, std::vector<Glyph>& glyphs) const
{
    // Joined letters would have no place for a caret between them, and a typewriter couldn't show half of them.
    static const hb_feature_t features[] = {
        {HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
        {HB_TAG('c', 'l', 'i', 'g'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
    };
    static const hb_language_t language = hb_language_from_string("en", -1);   // not the machine's

    hb_buffer_t* buffer = library->buffer;
    hb_buffer_clear_contents(buffer);
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(run.data()), run.size(), 0, run.size());
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    hb_buffer_set_language(buffer, language);
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(faces[face].shaped, buffer, features, std::size(features));

    unsigned count;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    float unit = faces[face].unit;
    for (unsigned i = 0; i < count; i++) {
        const hb_glyph_position_t& at = positions[i];
        glyphs.push_back({infos[i].codepoint, static_cast<int>(infos[i].cluster), at.x_advance * unit,
                          at.x_offset * unit, at.y_offset * unit});
    }
}

// Adds the coverage to one channel of the picture.
static void Cover(const FT_BitmapGlyphRec& glyph, int channel, Font::Picture& picture)
{
    for (unsigned y = 0; y < glyph.bitmap.rows; y++) {
        const unsigned char* from = glyph.bitmap.buffer + y * glyph.bitmap.pitch;
        int row = picture.top - glyph.top + y, column = glyph.left - picture.left;
        uint8_t* to = &picture.pixels[2 * (row * picture.width + column) + channel];
        for (unsigned x = 0; x < glyph.bitmap.width; x++)
            to[2 * x] = std::max(to[2 * x], from[x]);
    }
}

void Font::Draw(int faceIndex, uint32_t index, bool bold, int size, int outline, Picture& picture) const
{
    picture.width = picture.height = 0;
    const Face& face = faces[faceIndex];
    FT_Set_Char_Size(face.drawn, 0, static_cast<FT_F26Dot6>(size * face.scale), 0, 0);
    if (FT_Load_Glyph(face.drawn, index, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP))
        return;
    FT_GlyphSlot slot = face.drawn->glyph;
    if (FT_Pos weight = size * (face.weight + (bold ? BOLD_WEIGHT : 0))) {
        FT_Outline_Embolden(&slot->outline, weight);
        FT_Outline_Translate(&slot->outline, -weight / 2, -weight / 2);
    }

    FT_Glyph letter = nullptr, outlined = nullptr;
    if (FT_Get_Glyph(slot, &letter))
        return;
    if (outline > 0 && !FT_Glyph_Copy(letter, &outlined)) {
        FT_Stroker_Set(library->stroker, outline, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        // The whole stroke, not its outer border alone: that one turns small counters inside out and leaves holes.
        FT_Glyph_Stroke(&outlined, library->stroker, true);
        FT_Glyph_To_Bitmap(&outlined, FT_RENDER_MODE_NORMAL, nullptr, true);
    }
    FT_Glyph_To_Bitmap(&letter, FT_RENDER_MODE_NORMAL, nullptr, true);

    auto& inner = *reinterpret_cast<FT_BitmapGlyph>(letter);
    auto& outer = outlined ? *reinterpret_cast<FT_BitmapGlyph>(outlined) : inner;
    if (inner.bitmap.width > 0) {
        // An empty pixel all around: smooth scaling then fades the edge out instead of cutting it off.
        picture.left = std::min(inner.left, outer.left) - 1;
        picture.top = std::max(inner.top, outer.top) + 1;
        auto right = [](const FT_BitmapGlyphRec& glyph) { return glyph.left + static_cast<int>(glyph.bitmap.width); };
        auto bottom = [](const FT_BitmapGlyphRec& glyph) { return glyph.top - static_cast<int>(glyph.bitmap.rows); };
        picture.width = std::max(right(inner), right(outer)) + 1 - picture.left;
        picture.height = picture.top - std::min(bottom(inner), bottom(outer)) + 1;
        picture.pixels.assign(2 * picture.width * picture.height, 0);
        Cover(inner, 0, picture);
        Cover(inner, 1, picture);
        Cover(outer, 1, picture);
    }
    FT_Done_Glyph(letter);
    FT_Done_Glyph(outlined);
}
