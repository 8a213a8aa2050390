// The typefaces of all texts, tried in order for each character, so that any mix of scripts can be shown.
// They are scaled and aligned to look like one. Measures are parts of the font size unless they say pixels.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct FT_LibraryRec_;
struct hb_buffer_t;

class Font {
public:
    // Takes Nunito from the content's fonts folder and the other scripts from the system's packages.
    // Throws an error that names the cure if one is missing.
    static std::unique_ptr<Font> Load(const std::string& contentFolder);
    ~Font();

    struct Glyph {
        uint32_t index = 0;   // in its face
        int character = 0;    // which it belongs to, in the shaped run
        float advance = 0;    // kerning included
        float kerning = 0;    // towards the next glyph
        float x = 0, y = 0;   // moves the picture, not the pen
    };

    static constexpr int NO_FACE = -1;
    int FaceOf(char32_t character) const;
    bool HasCharacter(int face, char32_t character) const;

    // Appends the glyphs of a run of one face, kerned.
    void Shape(int face, std::u32string_view run, std::vector<Glyph>& glyphs) const;

    // Two bytes a pixel, row 0 on top: coverage of the letter, and of the letter with its outline.
    struct Picture {
        int width = 0, height = 0;
        int left = 0, top = 0;   // from the pen to the upper left corner; top counts upwards
        std::vector<uint8_t> pixels;
    };

    // Sizes in 1/64 pixel. A glyph without ink gives an empty picture.
    void Draw(int face, uint32_t index, bool bold, int size, int outline, Picture& picture) const;

private:
    struct Face;

    Font();

    FT_LibraryRec_* freetype = nullptr;
    hb_buffer_t* buffer = nullptr;
    std::vector<Face> faces;
};
