#include "engine/text/Font.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <stdexcept>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include <hb.h>

namespace {

struct FontFile {
    const char* path;   // relative ones are in the content folder
    float scale;        // evens out how large the scripts look side by side
    float weight;       // added to the strokes, to match the others
    const char* cure;   // if the file is missing; none if the program can do without
};

constexpr FontFile FONT_FILES[] = {
    {"fonts/Nunito-Bold.ttf", 1, 0, "restore it from the repository"},
    {"/usr/share/fonts/truetype/motoya-l-maruberi/MTLmr3m.ttf", 0.95f, 0.03f,
     "install the package fonts-motoya-l-maruberi"},
    {"/usr/share/fonts/truetype/nanum/NanumSquareRoundB.ttf", 1, 0.015f, "install the package fonts-nanum"},
    {"/usr/share/fonts/truetype/nanum/NanumBarunGothicBold.ttf", 1, 0, "install the package fonts-nanum"},
    {"/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc", 0.95f, 0, nullptr},
};

constexpr float BOLD_WEIGHT = 0.04f;

}

struct Font::Face {
    FT_Face drawn = nullptr;
    hb_font_t* shaped = nullptr;
    float unit = 0;   // of the shaper, as a part of the font size
    float scale = 1;
    float weight = 0;
};

Font::Font() : buffer(hb_buffer_create())
{
    if (FT_Init_FreeType(&freetype))
        throw std::runtime_error("the font library doesn't start");
}

Font::~Font()
{
    for (Face& face : faces) {
        hb_font_destroy(face.shaped);
        FT_Done_Face(face.drawn);
    }
    hb_buffer_destroy(buffer);
    FT_Done_FreeType(freetype);
}

std::unique_ptr<Font> Font::Load(const std::string& contentFolder)
{
    std::unique_ptr<Font> font(new Font);
    for (const FontFile& file : FONT_FILES) {
        std::string path = std::filesystem::path(contentFolder) / file.path;
        Face face;
        face.scale = file.scale;
        face.weight = file.weight;
        if (FT_New_Face(font->freetype, path.c_str(), 0, &face.drawn)) {
            if (!file.cure)
                continue;
            throw std::runtime_error("the font " + path + " can't be read; " + file.cure);
        }

        // The shaper has its own view of the file, in the font's units, so that layouts don't depend on pixel sizes.
        hb_blob_t* blob = hb_blob_create_from_file(path.c_str());
        hb_face_t* shaped = hb_face_create(blob, 0);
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
    if (face == NO_FACE || !hb_font_get_nominal_glyph(faces[face].shaped, character, &glyph))
        return false;

    // The round Korean face names all syllables, but the glyphs of rare ones are empty.
    bool isSyllable = character >= 0xAC00 && character < 0xD7A4;
    hb_glyph_extents_t extents;
    return !isSyllable || (hb_font_get_glyph_extents(faces[face].shaped, glyph, &extents) && extents.width != 0);
}

void Font::Shape(int face, std::u32string_view run, std::vector<Glyph>& glyphs) const
{
    // Joined letters would have no place for a caret between them, and a typewriter couldn't show half of them.
    static const hb_feature_t features[] = {
        {HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
        {HB_TAG('c', 'l', 'i', 'g'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
    };
    static const hb_language_t language = hb_language_from_string("en", -1);   // not the machine's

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
        int kerning = at.x_advance - hb_font_get_glyph_h_advance(faces[face].shaped, infos[i].codepoint);
        glyphs.push_back({
            .index = infos[i].codepoint,
            .character = static_cast<int>(infos[i].cluster),
            .advance = at.x_advance * unit,
            .kerning = kerning * unit,
            .x = at.x_offset * unit,
            .y = at.y_offset * unit,
        });
    }
}

// Fills the second channel: the letter grown by the radius. Each pixel on its edge covers a disc, from where the edge
// runs within the pixel. Stroking the curves instead leaves holes in counters that are narrower than the outline.
static void AddOutline(Font::Picture& picture, float radius)
{
    int reach = std::ceil(radius + 1), side = 2 * reach + 1;
    std::vector<float> distances(side * side);
    for (int y = 0; y < side; y++)
        for (int x = 0; x < side; x++)
            distances[y * side + x] = std::hypot(x - reach, y - reach);

    int width = picture.width;
    auto coverage = [&](int x, int y) { return picture.pixels[2 * (y * width + x)]; };
    for (int y = reach; y < picture.height - reach; y++)
        for (int x = reach; x < width - reach; x++) {
            bool isInside = coverage(x, y) == 255 && coverage(x - 1, y) == 255 && coverage(x + 1, y) == 255 &&
                            coverage(x, y - 1) == 255 && coverage(x, y + 1) == 255;
            if (isInside)
                picture.pixels[2 * (y * width + x) + 1] = 255;
            if (isInside || coverage(x, y) == 0)
                continue;
            float edge = radius + coverage(x, y) / 255.0f;
            for (int row = 0; row < side; row++) {
                uint8_t* to = &picture.pixels[2 * ((y + row - reach) * width + x - reach) + 1];
                for (int column = 0; column < side; column++) {
                    float covered = std::clamp(edge - distances[row * side + column], 0.0f, 1.0f) * 255;
                    to[2 * column] = std::max(to[2 * column], static_cast<uint8_t>(covered + 0.5f));
                }
            }
        }
}

void Font::Draw(int faceIndex, uint32_t index, bool bold, int size, int outline, Picture& picture) const
{
    picture.width = picture.height = 0;
    const Face& face = faces[faceIndex];
    FT_GlyphSlot glyph = face.drawn->glyph;
    FT_Set_Char_Size(face.drawn, 0, static_cast<FT_F26Dot6>(size * face.scale), 0, 0);
    if (FT_Load_Glyph(face.drawn, index, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP))
        return;
    if (FT_Pos weight = size * (face.weight + (bold ? BOLD_WEIGHT : 0))) {
        FT_Outline_Embolden(&glyph->outline, weight);
        FT_Outline_Translate(&glyph->outline, -weight / 2, -weight / 2);
    }
    if (FT_Render_Glyph(glyph, FT_RENDER_MODE_NORMAL) || glyph->bitmap.width == 0)
        return;

    // At least one empty pixel all around: smooth scaling then fades the edge out instead of cutting it off.
    const FT_Bitmap& bitmap = glyph->bitmap;
    int margin = outline > 0 ? std::ceil(outline / 64.0f + 1) : 1;
    picture.left = glyph->bitmap_left - margin;
    picture.top = glyph->bitmap_top + margin;
    picture.width = bitmap.width + 2 * margin;
    picture.height = bitmap.rows + 2 * margin;
    picture.pixels.assign(2 * picture.width * picture.height, 0);
    for (unsigned y = 0; y < bitmap.rows; y++)
        for (unsigned x = 0; x < bitmap.width; x++)
            picture.pixels[2 * ((y + margin) * picture.width + x + margin)] = bitmap.buffer[y * bitmap.pitch + x];
    if (outline > 0)
        AddOutline(picture, outline / 64.0f);
}
