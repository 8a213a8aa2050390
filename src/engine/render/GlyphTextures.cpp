/*
 * Keeps the pages of a GlyphAtlas on the card as layers of one array texture. Use names the atlas,
 * and Select binds the texture to a unit and sends the pages that changed since the last time. The
 * atlas is only borrowed, so it has to live until Use is given another or null.
 */
#include "engine/render/GlyphTextures.h"

#include "engine/render/Card.h"
#include "engine/text/GlyphAtlas.h"

#include <algorithm>

static GlyphAtlas* shownGlyphs = nullptr;
static CardTexture glyphTexture;
static int glyphLayers = 0;

void GlyphTextures::Use(GlyphAtlas* atlas)
{
    shownGlyphs = atlas;
    // Makes the next Select send all pages, since the dirty marks of one atlas say nothing about
    // what the card holds of another.
    glyphLayers = 0;
}

static void SendGlyphs(int page, int left, int top, int right, int bottom)
{
    // Two bytes per pixel. The row length set in Select lets the card step over the rest of each
    // page row when the part is narrower.
    const uint8_t* pixels = shownGlyphs->Pages()[page].pixels.data() + 2 * (top * GlyphAtlas::PAGE_SIZE + left);
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, left, top, page, right - left, bottom - top, 1, GL_RG, GL_UNSIGNED_BYTE,
                    pixels);
}

void GlyphTextures::Select(int number)
{
    glActiveTexture(GL_TEXTURE0 + number);
    bool isNew = !glyphTexture.IsMade();
    glBindTexture(GL_TEXTURE_2D_ARRAY, glyphTexture.Get());
    int pages = shownGlyphs ? static_cast<int>(shownGlyphs->Pages().size()) : 0;
    if (pages == 0)
        return;

    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glPixelStorei(GL_UNPACK_ROW_LENGTH, GlyphAtlas::PAGE_SIZE);
    bool isLarger = isNew || pages > glyphLayers;
    if (isLarger) {
        // Spare layers put off the next enlargement: 1 page gets 4 layers, 5 pages get 7.
        glyphLayers = std::max(4, pages + pages / 2);   // all pages are sent again, which takes longer than a frame
        glTexImage3D(GL_TEXTURE_2D_ARRAY, 0, GL_RG8, GlyphAtlas::PAGE_SIZE, GlyphAtlas::PAGE_SIZE, glyphLayers, 0,
                     GL_RG, GL_UNSIGNED_BYTE, nullptr);
        for (auto [name, value] : {std::pair(GL_TEXTURE_MIN_FILTER, GL_LINEAR),
                                   {GL_TEXTURE_MAG_FILTER, GL_LINEAR},
                                   {GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE},
                                   {GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE}})
            glTexParameteri(GL_TEXTURE_2D_ARRAY, name, value);
    }
    for (int i = 0; i < pages; i++) {
        GlyphAtlas::Page& page = shownGlyphs->Pages()[i];
        if (isLarger)
            SendGlyphs(i, 0, 0, GlyphAtlas::PAGE_SIZE, GlyphAtlas::PAGE_SIZE);
        else if (page.IsDirty())
            SendGlyphs(i, page.dirtyLeft, page.dirtyTop, page.dirtyRight, page.dirtyBottom);
        page.ClearDirty();
    }
    // This setting holds for the whole context and would make later uploads of other textures read
    // their rows wrongly.
    glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
}
