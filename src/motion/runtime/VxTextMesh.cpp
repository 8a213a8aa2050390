/*
 * Turns a text with tags into the quads that draw it. Measuring and setting both rewrite the tags
 * in the square-bracket markup of labels, collect the icons on the way and lay out the result;
 * setting then also fills the vertices of shadow, letters and icons. Both use the same layout and
 * icon list, so a measurement replaces what was set before. Each frame the icons follow the text's
 * own drawable, and the letters are filled again once the glyph atlas has been cleared. Icon
 * materials must be there before the text is set, and the sorting order must be given after it.
 */
#include "motion/runtime/VxTextMesh.h"

#include "engine/base/Format.h"
#include "engine/text/Unicode.h"
#include "engine/ui/Letters.h"
#include "motion/runtime/VxText.h"

#include <charconv>

// An icon takes the room of this character, which is as wide as it is high.
static constexpr char ROOM_FOR_AN_ICON[] = "\u3000";

// The layout keeps this one font. A look's own font is only asked whether it is bold.
VxTextMesh::VxTextMesh() : layout(Letters::GetFont()) {}

static float NumberIn(const std::string& tag, const std::string& key, float otherwise)
{
    std::string value = VxCommon::GetTextValue(tag, key);
    // from_chars leaves the number alone when the value doesn't begin with one, so a missing or
    // odd value gives the fallback. Of "1/" it reads the 1 and ignores the slash.
    float number = otherwise;
    std::from_chars(value.data(), value.data() + value.size(), number);
    return number;
}

void VxTextMesh::ReadIcon(const std::string& tag, const Look& look, int offset)
{
    Icon icon;
    icon.offset = offset;
    // Tags count materials from 1, the list counts from 0. A 0 in the tag becomes -1, which
    // FillIcons skips.
    icon.material = static_cast<int>(NumberIn(tag, "material=", 1)) - 1;
    icon.size = NumberIn(tag, "size=", look.size);
    // The blank before x= and y= keeps them from matching the end of a longer key.
    icon.uv = {NumberIn(tag, " x=", 0), NumberIn(tag, " y=", 0), NumberIn(tag, "width=", 1), NumberIn(tag, "height=", 1)};
    icons.push_back(std::move(icon));
}

// "#ffffff", or one of the names that texts may use, as its digits. "" for anything else
static std::string DigitsOfColor(std::string color)
{
    static constexpr std::pair<const char*, const char*> NAMES[] = {
        {"aqua", "00ffff"},      {"black", "000000"},  {"blue", "0000ff"},   {"brown", "a52a2a"},
        {"cyan", "00ffff"},      {"darkblue", "0000a0"}, {"fuchsia", "ff00ff"}, {"green", "008000"},
        {"grey", "808080"},      {"lightblue", "add8e6"}, {"lime", "00ff00"}, {"magenta", "ff00ff"},
        {"maroon", "800000"},    {"navy", "000080"},   {"olive", "808000"},  {"orange", "ffa500"},
        {"purple", "800080"},    {"red", "ff0000"},    {"silver", "c0c0c0"}, {"teal", "008080"},
        {"white", "ffffff"},     {"yellow", "ffff00"}};
    std::erase(color, '"');
    if (color.starts_with('#'))
        return color.substr(1);
    for (auto [name, digits] : NAMES)
        if (color == name)
            return digits;
    // The caller takes "" as "no colour" and copies the whole tag into the result unchanged.
    return "";
}

// The same text as labels write it
std::string VxTextMesh::ReadMarkup(const std::string& text, const Look& look)
{
    icons.clear();
    // This first entry is never popped, so a closing tag too many just returns to the normal size.
    std::vector<std::string> sizes{"[size=1]"};   // those that are open
    // Italic and BoldAndItalic come last in the enum, hence the comparison. The slant goes through
    // the markup, while StyleOf takes care of bold.
    std::string result = look.style >= VxFontStyle::Italic ? "[i]" : "";
    for (size_t at = 0; at < text.size();) {
        // A '<' that no '>' follows is an ordinary character.
        size_t end = text[at] == '<' ? text.find('>', at) : text.npos;
        if (end == text.npos) {
            if (text[at] == '\t')
                result.append(std::max(static_cast<int>(look.tabSize / 10), 1), ' ');
            else
                result += text[at];
            at++;
            continue;
        }
        std::string tag = text.substr(at, end + 1 - at);
        std::string color = tag.starts_with("<color=") ? DigitsOfColor(tag.substr(7, tag.size() - 8)) : "";
        if (!color.empty()) {
            result += "[" + color + "]";
        } else if (tag == "</color>") {
            result += "[-]";
        } else if (tag.starts_with("<size=")) {
            // Labels want a factor of the text's own size: 30 in a text of 24 becomes 1.25.
            sizes.push_back(Format("[size={0}]", NumberIn(tag, "size=", look.size) / look.size));
            result += sizes.back();
        } else if (tag == "</size>") {
            if (sizes.size() > 1)
                sizes.pop_back();
            // The enclosing size is written out again, so nested sizes come back one step at a
            // time.
            result += sizes.back();
        } else if (tag == "<b>" || tag == "</b>" || tag == "<i>" || tag == "</i>") {
            result += "[" + tag.substr(1, tag.size() - 2) + "]";
        } else if (tag.starts_with("<quad")) {
            // The offset counts UTF-16 units of the converted text, bracket tags included, since
            // CaretAt looks it up in the layout of that text.
            ReadIcon(tag, look, Utf16Length(result));
            result += ROOM_FOR_AN_ICON;
        } else {
            result += tag;
        }
        at = end + 1;
    }
    return result;
}

TextStyle VxTextMesh::StyleOf(const Look& look) const
{
    static constexpr TextAlignment ALIGNMENTS[] = {TextAlignment::LEFT, TextAlignment::CENTER, TextAlignment::RIGHT};
    int place = static_cast<int>(look.anchor);
    // The anchors run row by row, three to a row: LowerRight is 8, so column 2 gives a pivot x of
    // 1 and row 2 a pivot y of 0. The spacing is only what is added between lines: a line space of
    // 1.2 at size 24 adds 4.8.
    return {
        .size = look.size,
        .spacing = {0, (look.lineSpace - 1) * look.size},
        .pivot = {static_cast<float>(place % 3) / 2, 1 - static_cast<float>(place / 3) / 2},
        .alignment = ALIGNMENTS[static_cast<int>(look.alignment)],
        .overflow = TextOverflow::RESIZE_FREELY,
        .bold = (look.font && look.font->isBold) || look.style == VxFontStyle::Bold ||
                look.style == VxFontStyle::BoldAndItalic,
        .shapes = true,
        .color = look.color,
        .effect = look.outlineWidth > 0 ? TextEffect::OUTLINE : TextEffect::NONE,
        .effectColor = look.outlineColor,
        .effectDistance = {look.outlineWidth, look.outlineWidth},
    };
}

Vector2 VxTextMesh::Measure(const std::string& text, const Look& look)
{
    layout.SetText(ReadMarkup(text, look), StyleOf(look), {});
    return layout.PrintedSize();
}

void VxTextMesh::SetText(const std::string& text, const Look& look)
{
    // Kept because LateUpdate may call Fill again later, without a look at hand.
    shown = look;
    Measure(text, look);
    Fill();
}

void VxTextMesh::SetColor(Color color)
{
    if (tint == color)
        return;
    tint = color;
    Fill();
}

void VxTextMesh::SetOrder(int layer, int order)
{
    SetSortingLayer(layer);
    SetSortingOrder(order);
    for (Icon& icon : icons)
        if (icon.drawable) {
            icon.drawable->sortingLayer = layer;
            icon.drawable->sortingOrder = order;
        }
}

static void AddQuad(std::vector<Vertex>& vertices, const GlyphQuad& quad, Vector2 offset, Color top, Color bottom)
{
    Vertex vertex;
    vertex.source = quad.outline ? Vertex::LETTER_OUTLINE : Vertex::LETTER;
    vertex.glyphPage = static_cast<uint16_t>(quad.page);
    float left = quad.place.x + offset.x, below = quad.place.y + offset.y;
    float right = left + quad.place.width, above = below + quad.place.height;
    float uvRight = quad.uv.x + quad.uv.width, uvBottom = quad.uv.y + quad.uv.height;
    auto add = [&](float x, float y, float u, float v, Color color) {
        vertex.position = {x, y};
        vertex.uv = {u, v};
        vertex.color = PackColor(color);
        vertices.push_back(vertex);
    };
    // The corners go round from the lower left one. In the atlas v grows downwards, so the lower
    // edge takes the larger v.
    add(left + quad.slantBottom, below, quad.uv.x, uvBottom, bottom);
    add(left + quad.slantTop, above, quad.uv.x, quad.uv.y, top);
    add(right + quad.slantTop, above, uvRight, quad.uv.y, top);
    add(right + quad.slantBottom, below, uvRight, uvBottom, bottom);
}

// The shadow is that of the outlined letters.
void VxTextMesh::Fill()
{
    // Noted before the quads are fetched: should fetching them clear the atlas, the counts differ
    // and LateUpdate fills once more.
    glyphsCleared = Letters::Atlas().ClearCount();
    drawable.vertices.clear();
    const std::vector<GlyphQuad>& quads = layout.Quads(Letters::Atlas(), shown.pixelsPerUnit);
    // With an outline only the first half of the quads casts the shadow, the first 5 of 10;
    // without one they all do. Shadows are added first, so that the letters lie over them.
    size_t outlines = shown.outlineWidth > 0 ? quads.size() / 2 : 0;
    if (shown.shadowPlace != Vector2())
        for (size_t i = 0; i < (outlines ? outlines : quads.size()); i++)
            AddQuad(drawable.vertices, quads[i], shown.shadowPlace, shown.shadowColor * tint, shown.shadowColor * tint);
    for (const GlyphQuad& quad : quads)
        AddQuad(drawable.vertices, quad, {}, quad.top * tint, quad.bottom * tint);
    drawable.Changed();
    FillIcons();
}

void VxTextMesh::FillIcons()
{
    for (Icon& icon : icons) {
        if (icon.material < 0 || icon.material >= iconMaterials.Count())
            continue;
        if (!icon.drawable)
            icon.drawable = std::make_unique<Drawable>();
        icon.drawable->material = iconMaterials[icon.material];
        Rect place = layout.CaretAt(icon.offset);
        // Centres the icon on the height of the caret: with a caret from 0 to 20, an icon of 30
        // reaches from -5 to 25. Its size doesn't change the room that the layout left for it.
        Vector2 low = Vector2(place.x, place.y + place.height / 2 - icon.size / 2) + shown.iconOffset;
        Vector2 high = low + Vector2(icon.size, icon.size);
        // The tag counts y upwards and the texture downwards: y=0.25 with height=0.5 gives 0.75 at
        // the bottom and 0.25 at the top.
        float left = icon.uv.x, right = left + icon.uv.width, bottom = 1 - icon.uv.y, top = bottom - icon.uv.height;
        uint32_t color = PackColor(tint);
        icon.drawable->vertices = {{low, {left, bottom}, color},
                                   {{low.x, high.y}, {left, top}, color},
                                   {high, {right, top}, color},
                                   {{high.x, low.y}, {right, bottom}, color}};
        icon.drawable->Changed();
    }
}

void VxTextMesh::LateUpdate()
{
    VxMeshRenderer::LateUpdate();
    // A hidden text doesn't fill. Its count still differs when it is shown again, so it catches up
    // then.
    if (IsShown() && glyphsCleared != Letters::Atlas().ClearCount())
        Fill();
    for (Icon& icon : icons)
        if (icon.drawable) {
            // Icons are drawables of their own, so they have to be told each frame where the text
            // is and whether it is seen.
            icon.drawable->isVisible = drawable.isVisible;
            icon.drawable->layer = drawable.layer;
            icon.drawable->toWorld = drawable.toWorld;
        }
}
