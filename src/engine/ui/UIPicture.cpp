/*
 * Turns a part of a texture into the vertices of a widget. The setters mark the widget as changed
 * only if a value really differs. Fill first mirrors its own copy of the picture where a flip asks
 * for it, then hands it to the method for the current type, so none of those needs to know about
 * flips. They all append groups of four vertices to the given list and change nothing in the
 * widget. Places count upwards from the lower left corner, but texture coordinates count downwards
 * from the upper left one, which is why the vertical sums are turned round.
 */
#include "engine/ui/UIPicture.h"

#include <algorithm>

static constexpr float MOST_TILES = 64;   // on each side

FIELDS_ON(UIWidget, UIPicture, type, flip, fillDirection, fillAmount, fillInverted)

template <class T>
void UIPicture::Set(T& field, T value)
{
    // SetFillAmount clamps before it gets here, so going from 1 to 1.5 counts as no change.
    if (field == value)
        return;
    field = value;
    MarkAsChanged();
}

void UIPicture::SetType(Type value) { Set(type, value); }
void UIPicture::SetFlip(Flip value) { Set(flip, value); }
void UIPicture::SetFillAmount(float value) { Set(fillAmount, Clamp01(value)); }
void UIPicture::SetFillDirection(FillDirection value) { Set(fillDirection, value); }
void UIPicture::SetFillInverted(bool value) { Set(fillInverted, value); }

// The corners go clockwise from the lower left one, and the lower two get the larger v of an
// unflipped picture. A negative width or height in uv mirrors the picture without changing this
// order. The alpha is 1, as the widget's own fading isn't part of its shape.
void UIPicture::AddQuad(std::vector<Vertex>& vertices, Rect place, Rect uv) const
{
    uint32_t packed = PackColor(color.WithAlpha(1));
    float right = place.x + place.width, top = place.y + place.height;
    float uvRight = uv.x + uv.width, uvBottom = uv.y + uv.height;
    vertices.push_back({.position = {place.x, place.y}, .uv = {uv.x, uvBottom}, .color = packed});
    vertices.push_back({.position = {place.x, top}, .uv = {uv.x, uv.y}, .color = packed});
    vertices.push_back({.position = {right, top}, .uv = {uvRight, uv.y}, .color = packed});
    vertices.push_back({.position = {right, place.y}, .uv = {uvRight, uvBottom}, .color = packed});
}

void UIPicture::Fill(std::vector<Vertex>& vertices, Picture picture) const
{
    // The rectangle now starts at its right end and runs backwards: x = 0 with width 0.5 becomes x
    // = 0.5 with width -0.5. The borders change sides with it, as the slices are measured from the
    // widget's left edge.
    if (flip == Flip::HORIZONTALLY || flip == Flip::BOTH) {
        picture.uv.x += picture.uv.width;
        picture.uv.width = -picture.uv.width;
        std::swap(picture.left, picture.right);
    }
    if (flip == Flip::VERTICALLY || flip == Flip::BOTH) {
        picture.uv.y += picture.uv.height;
        picture.uv.height = -picture.uv.height;
        std::swap(picture.bottom, picture.top);
    }
    switch (type) {
    case Type::SLICED:
        FillSliced(vertices, picture);
        break;
    case Type::SIMPLE:
        AddQuad(vertices, LocalRect(), picture.uv);
        break;
    case Type::TILED:
        FillTiled(vertices, picture);
        break;
    case Type::FILLED:
        if (fillDirection == FillDirection::RADIAL)
            FillRadial(vertices, picture.uv);
        else
            FillPart(vertices, picture.uv);
        break;
    }
}

// One axis of a sliced picture: where its three parts lie on the widget, and where they are taken from.
struct Slices {
    struct Part {
        float at, length, from, taken;
    };
    Part parts[3];

    // start and length belong to the widget, the next three to the picture, and fit must be above
    // 0. With length 30, size 40, borders of 10 and fit 1, the room is 10 of a middle of 20, so
    // the units from 15 to 25 are taken. Without borders the whole middle is stretched.
    Slices(float start, float length, float size, float low, float high, float fit)
    {
        float middle = size - low - high, room = std::max(length - (low + high) * fit, 0.0f);
        // Room for less than the whole middle shows a part of it: squeezed, it would look blurred beside the borders.
        float shown = low + high > 0 ? std::min(middle, room / fit) : middle;
        parts[0] = {start, low * fit, 0, low};
        parts[1] = {start + low * fit, room, low + (middle - shown) / 2, shown};
        parts[2] = {start + low * fit + room, high * fit, size - high, high};
    }
};

void UIPicture::FillSliced(std::vector<Vertex>& vertices, const Picture& picture) const
{
    Rect place = LocalRect();
    // What is smaller than its borders shrinks them, in both directions alike, so that round corners stay round.
    float fit = std::min({1.0f, place.width / std::max(picture.left + picture.right, 1.0f),
                          place.height / std::max(picture.bottom + picture.top, 1.0f)});
    // A widget without width or height ends up here, before Slices would divide by fit.
    if (fit <= 0)
        return;
    Slices columns(place.x, place.width, picture.size.x, picture.left, picture.right, fit);
    Slices rows(place.y, place.height, picture.size.y, picture.bottom, picture.top, fit);
    Vector2 perUnit(picture.uv.width / picture.size.x, picture.uv.height / picture.size.y);
    // Rows are measured from the bottom, but uv from the top, so a part begins at the height minus
    // its upper end: the lowest 5 of 20 units start 15 units down. Empty parts are left out, such
    // as the middle column when the borders take up the whole width.
    for (const Slices::Part& y : rows.parts)
        for (const Slices::Part& x : columns.parts)
            if (x.length > 0 && y.length > 0)
                AddQuad(vertices, {x.at, y.at, x.length, y.length},
                        {picture.uv.x + x.from * perUnit.x,
                         picture.uv.y + picture.uv.height - (y.from + y.taken) * perUnit.y, x.taken * perUnit.x,
                         y.taken * perUnit.y});
}

// From the lower left corner; the last ones are cut.
void UIPicture::FillTiled(std::vector<Vertex>& vertices, const Picture& picture) const
{
    Rect place = LocalRect();
    // A tiny picture on a large widget is enlarged rather than repeated without limit: one of 1
    // unit on a width of 6400 gets tiles of 100. Each tile is a quad of its own, since the picture
    // may be just a part of its texture.
    Vector2 tile(std::max(picture.size.x, place.width / MOST_TILES),
                 std::max(picture.size.y, place.height / MOST_TILES));
    for (float y = 0; y < place.height && tile.y > 0; y += tile.y)
        for (float x = 0; x < place.width && tile.x > 0; x += tile.x) {
            // On a width of 100, tiles of 40 leave 20 for the third one, so its part is 0.5. At
            // the top the lower part of the picture stays, so uv starts further down by what is
            // cut off.
            float partX = std::min(1.0f, (place.width - x) / tile.x),
                  partY = std::min(1.0f, (place.height - y) / tile.y);
            AddQuad(vertices, {place.x + x, place.y + y, tile.x * partX, tile.y * partY},
                    {picture.uv.x, picture.uv.y + picture.uv.height * (1 - partY), picture.uv.width * partX,
                     picture.uv.height * partY});
        }
}

// From the left or the bottom; inverted, from the right or the top.
void UIPicture::FillPart(std::vector<Vertex>& vertices, Rect uv) const
{
    if (fillAmount <= 0)
        return;
    Rect place = LocalRect();
    if (fillDirection == FillDirection::HORIZONTAL) {
        float start = fillInverted ? 1 - fillAmount : 0;
        place = {place.x + place.width * start, place.y, place.width * fillAmount, place.height};
        uv = {uv.x + uv.width * start, uv.y, uv.width * fillAmount, uv.height};
    } else {
        float start = fillInverted ? 1 - fillAmount : 0;
        place = {place.x, place.y + place.height * start, place.width, place.height * fillAmount};
        // A quarter from the bottom has start 0 and takes the picture from 0.75 of its height
        // downwards; inverted, start is 0.75 and it takes the top quarter.
        uv = {uv.x, uv.y + uv.height * (1 - start - fillAmount), uv.width, uv.height * fillAmount};
    }
    AddQuad(vertices, place, uv);
}

// Clockwise from the top; inverted, the other way: triangles around the centre that end at the corners.
void UIPicture::FillRadial(std::vector<Vertex>& vertices, Rect uv) const
{
    Rect place = LocalRect();
    uint32_t packed = PackColor(color.WithAlpha(1));
    auto add = [&](Vector2 point) {   // from (-1, -1) to (1, 1)
        // Mirroring the place and the uv together turns only the sweep round; the picture itself
        // stays as it is.
        Vector2 part((fillInverted ? -point.x : point.x) / 2 + 0.5f, point.y / 2 + 0.5f);
        vertices.push_back({.position = {place.x + place.width * part.x, place.y + place.height * part.y},
                            .uv = {uv.x + uv.width * part.x, uv.y + uv.height * (1 - part.y)},
                            .color = packed});
    };
    auto onEdge = [](float turn) {   // where a hand at this part of a turn meets the edge
        // Dividing by the larger of the two puts the point on the square's edge: an eighth of a
        // turn gives about (0.71, 0.71) and becomes the corner (1, 1).
        float x = std::sin(turn * 2 * PI), y = std::cos(turn * 2 * PI);
        return Vector2(x, y) * (1 / std::max(std::abs(x), std::abs(y)));
    };
    // The middle of the top, the four corners and the top again. Between two stops the edge is
    // straight, so one triangle fills the space exactly. An amount of 0.25 gives two, from 0 to
    // 0.125 and from there to 0.25; an amount of 0 gives none.
    constexpr float STOPS[] = {0, 0.125f, 0.375f, 0.625f, 0.875f, 1};
    for (int i = 0; i < 5 && STOPS[i] < fillAmount; i++) {
        add({0, 0});
        add(onEdge(STOPS[i]));
        add(onEdge(std::min(STOPS[i + 1], fillAmount)));
        // The centre a second time makes four vertices of the triangle, as for every other quad;
        // the quad's other half has no area.
        add({0, 0});
    }
}
