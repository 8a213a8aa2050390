/*
 * Draws each glyph once and packs it in rows onto square pages, from left to right and downwards.
 * Find looks in the cache first; Place adds new pictures to the last page only and widens the area
 * marked as dirty there.
 */
#include "engine/text/GlyphAtlas.h"

#include <algorithm>

const GlyphAtlas::Glyph& GlyphAtlas::Find(int face, uint32_t index, bool bold, int size, int outline)
{
    // Bits from the lowest: 16 for index, 4 for face, 1 for bold, 21 for size, the rest for
    // outline. Larger values would run into their neighbours.
    uint64_t key = index | uint64_t(face) << 16 | uint64_t(bold) << 20 | uint64_t(size) << 21 | uint64_t(outline) << 42;
    auto [found, isNew] = glyphs.try_emplace(key);
    if (isNew) {
        font->Draw(face, index, bold, size, outline, picture);
        Place(found->second);
    }
    return found->second;
}

void GlyphAtlas::Place(Glyph& glyph)
{
    int width = std::min(picture.width, PAGE_SIZE), height = std::min(picture.height, PAGE_SIZE);
    // The empty glyph stays in the cache, so it isn't drawn again.
    if (width == 0)
        return;
    if (rowX + width > PAGE_SIZE) {
        rowY += rowHeight;
        rowX = rowHeight = 0;
    }
    if (pages.empty() || rowY + height > PAGE_SIZE) {
        pages.emplace_back().pixels.resize(2 * PAGE_SIZE * PAGE_SIZE);
        rowX = rowY = rowHeight = 0;
    }

    Page& page = pages.back();
    for (int y = 0; y < height; y++)
        std::copy_n(&picture.pixels[2 * y * picture.width], 2 * width,
                    &page.pixels[2 * ((rowY + y) * PAGE_SIZE + rowX)]);
    page.dirtyLeft = std::min(page.dirtyLeft, rowX);
    page.dirtyTop = std::min(page.dirtyTop, rowY);
    page.dirtyRight = std::max(page.dirtyRight, rowX + width);
    page.dirtyBottom = std::max(page.dirtyBottom, rowY + height);

    glyph = {static_cast<int>(pages.size()) - 1, rowX, rowY, width, height, picture.left, picture.top};
    rowX += width;
    rowHeight = std::max(rowHeight, height);
}

// Voids all places handed out before; the count shows that this happened.
void GlyphAtlas::Clear()
{
    clearCount++;
    pages.clear();
    glyphs.clear();
    rowX = rowY = rowHeight = 0;
}
