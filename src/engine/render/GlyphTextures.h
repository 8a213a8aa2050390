// Brings the pages of drawn letters to the graphics card, where they are one texture of many layers.
#pragma once

class GlyphAtlas;

namespace GlyphTextures {

void Use(GlyphAtlas* atlas);
void Select(int number);   // makes them the texture of this number, with all that was drawn since

}
