/*
 * Keeps a text with its style, lays it out when needed and turns it into vertices. Setters that
 * affect the layout end in TextChanged, which discards the old layout and, for the two resizing
 * modes, fits the widget's size at once. Layout is the way to a current layout, and the other
 * methods measure or draw through it. How much of the text is shown is applied when drawing, so it
 * leaves the layout alone.
 */
#include "engine/ui/UILabel.h"

#include "engine/text/GlyphAtlas.h"
#include "engine/ui/Letters.h"

// Taken off before rounding up, so that a small float error doesn't add a unit: 120.004 becomes
// 120, but 120.3 becomes 121.
static constexpr float ROUNDING = 0.01f;

FIELDS_ON(UIWidget, UILabel, text, fontSize, spacing, alignment, overflow, maxLineCount, ellipsis, markup, effect,
          effectColor, effectDistance)

UILabel::UILabel() : layout(Letters::GetFont()) {}

void UILabel::Wake()
{
    UIWidget::Wake();
    TextChanged();
}

// An equal value changes nothing and so costs no new layout.
template <class T>
void UILabel::Set(T& field, T value)
{
    if (field == value)
        return;
    field = value;
    TextChanged();
}

void UILabel::SetText(const std::string& value)
{
    if (text == value)
        return;
    text = value;
    TextChanged();
}

void UILabel::SetFontSize(int value) { Set(fontSize, value); }
void UILabel::SetSpacing(Vector2 value) { Set(spacing, value); }
void UILabel::SetAlignment(TextAlignment value) { Set(alignment, value); }
void UILabel::SetOverflow(TextOverflow value) { Set(overflow, value); }
void UILabel::SetMaxLineCount(int value) { Set(maxLineCount, value); }
void UILabel::SetEllipsis(bool value) { Set(ellipsis, value); }
void UILabel::SetMarkup(bool value) { Set(markup, value); }
void UILabel::SetEffect(TextEffect value) { Set(effect, value); }
void UILabel::SetEffectColor(Color value) { Set(effectColor, value); }
void UILabel::SetEffectDistance(Vector2 value) { Set(effectDistance, value); }

void UILabel::SetFont(Ref<UIFont> value) { Set(font, value); }

void UILabel::SetShownCount(int utf16Units)
{
    if (shownCount == utf16Units)
        return;
    // This asks for new vertices but not for a new layout, which matters when letters appear frame
    // by frame.
    shownCount = utf16Units;
    MarkAsChanged();
}

void UILabel::SetSize(int newWidth, int newHeight)
{
    if (width == newWidth && height == newHeight)
        return;
    // The new size must be in place before TextChanged, which may lay out within it. In a resizing
    // mode the size that the text needs then replaces the one given here.
    UIWidget::SetSize(newWidth, newHeight);
    TextChanged();
}

void UILabel::SetPivot(Pivot value)
{
    if (pivot == value)
        return;
    UIWidget::SetPivot(value);
    TextChanged();
}

void UILabel::TextChanged()
{
    // Must come first, or Layout below would return the old one.
    isLaidOut = false;
    MarkAsChanged();
    if (overflow != TextOverflow::RESIZE_FREELY && overflow != TextOverflow::RESIZE_HEIGHT)
        return;
    // These modes need the layout now, to know their size. In the others it waits until somebody
    // asks, so several setters in a row cost one layout.
    Vector2 size = Layout().BoxSize();
    // The base's SetSize is called because the label's own would come back to TextChanged. With
    // RESIZE_HEIGHT the width stays, and the text wraps in it.
    UIWidget::SetSize(overflow == TextOverflow::RESIZE_FREELY ? std::ceil(size.x - ROUNDING) : width,
                      std::ceil(size.y - ROUNDING));
}

// The label's own colour isn't part of the layout: it colours the finished letters, markup included.
TextStyle UILabel::Style() const
{
    return {
        .size = static_cast<float>(fontSize),
        .spacing = spacing,
        .pivot = PartsOf(pivot),
        .alignment = alignment,
        .overflow = overflow,
        .maxLines = maxLineCount,
        .ellipsis = ellipsis,
        .bold = font && font->isBold,
        .pictureSize = font ? font->size : 0,
        .markup = markup,
        .effect = effect,
        .effectColor = effectColor,
        .effectDistance = effectDistance,
    };
}

Vector2 UILabel::Box() const
{
    // A 0 leaves that direction without a limit: RESIZE_FREELY has neither limit, RESIZE_HEIGHT
    // the width alone, and the other modes have both.
    bool hasWidth = overflow != TextOverflow::RESIZE_FREELY;
    bool hasHeight = hasWidth && overflow != TextOverflow::RESIZE_HEIGHT;
    return Vector2(hasWidth ? width : 0, hasHeight ? height : 0);
}

const TextLayout& UILabel::Layout() const
{
    // The layout is a cache that const methods fill on demand, until TextChanged marks it as
    // outdated.
    if (!isLaidOut)
        layout.SetText(text, Style(), Box());
    isLaidOut = true;
    return layout;
}

Vector2 UILabel::PrintedSize() const { return Layout().PrintedSize(); }

std::string UILabel::ProcessedText() const
{
    TextStyle style = Style();
    // Wrapping uses the font size that the layout settled on, which may differ from the one set.
    // SCALE_WIDTH passes no width, so its lines aren't broken for being too wide.
    style.size = Layout().PrintedFontSize();
    return TextLayout::Wrap(Letters::GetFont(), text, style, overflow == TextOverflow::SCALE_WIDTH ? 0 : Box().x, 0)
        .text;
}

WrappedText UILabel::Wrap(const std::string& other) const
{
    // Another text is wrapped with this label's style and box, and the label's own text and layout
    // stay untouched.
    return TextLayout::Wrap(Letters::GetFont(), other, Style(), Box().x, Box().y);
}

void UILabel::MakePixelPerfect()
{
    // Measured before SetSize, which discards the layout that the measure comes from.
    Vector2 size = PrintedSize();
    SetSize(std::ceil(size.x - ROUNDING), std::ceil(size.y - ROUNDING));
}

void UILabel::OnFill(std::vector<Vertex>& vertices)
{
    isSharp = overflow != TextOverflow::SCALE_WIDTH;   // squeezed letters have no whole pixels
    // Called to bring the layout up to date, since the quads are then taken from the member
    // directly.
    Layout();
    const std::vector<GlyphQuad>& quads = layout.Quads(Letters::Atlas(), PixelsPerUnit());
    // With an effect, 10 quads are 5 for the effect and then 5 for the letters.
    size_t effects = effect == TextEffect::NONE ? 0 : quads.size() / 2;   // they come first, and keep their colour
    for (size_t i = 0; i < quads.size(); i++) {
        const GlyphQuad& quad = quads[i];
        // Offsets and the shown count are both in UTF-16 units. Effect quads pass the same test,
        // so an outline doesn't appear ahead of its letter.
        if (quad.offset >= shownCount)
            continue;
        // The label's own alpha is left out of the vertex colours here.
        Color tint = i < effects ? WHITE : color.WithAlpha(1);
        Vertex vertex;
        vertex.source = quad.outline ? Vertex::LETTER_OUTLINE : Vertex::LETTER;
        vertex.glyphPage = static_cast<uint16_t>(quad.page);
        float right = quad.place.x + quad.place.width, top = quad.place.y + quad.place.height;
        float uvRight = quad.uv.x + quad.uv.width, uvBottom = quad.uv.y + quad.uv.height;
        // One vertex is reused for the four corners, so the source and page set above hold for
        // each of them.
        auto add = [&](float x, float y, float u, float v, Color corner) {
            vertex.position = {x, y};
            vertex.uv = {u, v};
            vertex.color = PackColor(corner * tint);
            vertices.push_back(vertex);
        };
        // The corners go from the lower left upwards and round to the lower right. Places grow
        // upwards but the atlas downwards, so the lower corners take the larger v. Separate
        // colours for top and bottom let a letter shade from one to the other.
        add(quad.place.x, quad.place.y, quad.uv.x, uvBottom, quad.bottom);
        add(quad.place.x, top, quad.uv.x, quad.uv.y, quad.top);
        add(right, top, uvRight, quad.uv.y, quad.top);
        add(right, quad.place.y, uvRight, uvBottom, quad.bottom);
    }
}
