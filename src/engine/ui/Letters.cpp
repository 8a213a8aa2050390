/*
 * Makes one font and one atlas on first use, the font first because the atlas is built on it.
 */
#include "engine/ui/Letters.h"

#include "engine/scene/Assets.h"
#include "engine/text/GlyphAtlas.h"

Font& Letters::GetFont()
{
    static const std::unique_ptr<Font> font = Font::Load(Assets::ContentFolder());
    return *font;
}

GlyphAtlas& Letters::Atlas()
{
    static GlyphAtlas atlas(GetFont());
    return atlas;
}
