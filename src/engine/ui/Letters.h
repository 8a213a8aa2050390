// The typefaces and the drawn letters that all labels share.
#pragma once

class Font;
class GlyphAtlas;

namespace Letters {

Font& GetFont();       // read on first use
GlyphAtlas& Atlas();   // for the renderer, too

}
