// Pictures of glyphs, drawn on first use and packed into pages for the graphics card.
#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "engine/text/Font.h"

class GlyphAtlas {
public:
    static constexpr int PAGE_SIZE = 2048;   // room for about 3000 letters of 30 pixels
    static constexpr int LARGEST_SIZE = 256;   // in pixels; larger texts are stretched from this

    explicit GlyphAtlas(Font& font) : font(&font) {}

    // Two bytes a pixel, row 0 on top: coverage of the letter, and of the letter with its outline.
    struct Page {
        std::vector<uint8_t> pixels;
        // What was drawn since ClearDirty: upload these pixels. Nothing if the right isn't beyond the left.
        int dirtyLeft = PAGE_SIZE, dirtyTop = PAGE_SIZE, dirtyRight = 0, dirtyBottom = 0;

        bool IsDirty() const { return dirtyRight > dirtyLeft; }
        void ClearDirty() { dirtyLeft = dirtyTop = PAGE_SIZE, dirtyRight = dirtyBottom = 0; }
    };
    std::vector<Page>& Pages() { return pages; }   // only ever grows, until Clear

    struct Glyph {
        int page = 0;
        int x = 0, y = 0, width = 0, height = 0;   // width 0: nothing to draw
        int left = 0, top = 0;                     // from the pen to the upper left corner; top counts upwards
    };

    // Sizes in 1/64 pixel.
    const Glyph& Find(int face, uint32_t index, bool bold, int size, int outline);

    // For a new screen size, when no old picture will be asked for again. All quads made before are void.
    void Clear();
    int ClearCount() const { return clearCount; }

private:
    void Place(Glyph& glyph);

    Font* font;
    std::vector<Page> pages;
    std::unordered_map<uint64_t, Glyph> glyphs;
    Font::Picture picture;
    int rowX = 0, rowY = 0, rowHeight = 0;   // of the last page
    int clearCount = 0;
};
