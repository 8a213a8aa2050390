/*
 * Makes a still picture breathe by replacing its quad with a grid of small quads whose corners
 * move a little. Update eases strength up or down and runs time on, OnFill builds the mesh from
 * both, and Shift gives each corner its offset.
 */
#include "outgame/home/LivingPicture.h"

#include "engine/scene/World.h"

void LivingPicture::SetAlive(bool alive) { isAlive = alive; }

void LivingPicture::Update()
{
    constexpr float SECONDS_TO_REST = 0.5f;
    float step = World::Current().DeltaTime() / SECONDS_TO_REST;
    float before = strength;
    strength = std::clamp(strength + (isAlive ? step : -step), 0.0f, 1.0f);
    // The frame in which strength reaches 0 still counts, through before: one more rebuild puts
    // the plain quad back.
    if (strength > 0 || before > 0) {
        time += World::Current().DeltaTime();
        MarkAsChanged();
    }
}

static float Smooth(float from, float to, float value)
{
    // Halfway between the bounds this gives 0.5 * 0.5 * (3 - 1) = 0.5. The bounds must differ, as
    // their distance is the divisor.
    float part = std::clamp((value - from) / (to - from), 0.0f, 1.0f);
    return part * part * (3 - 2 * part);
}

// In parts of the picture, from its upper left corner. The chest leads, the head follows, and the hair swings after
// both.
Vector2 LivingPicture::Shift(Vector2 place) const
{
    constexpr float PACE = 1.6f;   // a breath takes four seconds
    float side = std::abs(place.x - 0.5f);
    float figure = 1 - Smooth(0.1f, 0.3f, side);
    // Zero at y = 0 and from 0.95 on, so the upper and lower edges stay put.
    float height = Smooth(0, 0.12f, place.y) * (1 - Smooth(0.45f, 0.95f, place.y));
    // A greater y is ahead in phase, so lower parts move first.
    float breath = std::sin(PACE * time + 1.1f * place.y);
    float hair = std::sin(PACE / 2 * time + 4 * place.y) * Smooth(0.25f, 0.6f, place.y) *
                 (1 - Smooth(0.75f, 1, place.y)) * Smooth(0.08f, 0.18f, side) * (1 - Smooth(0.22f, 0.34f, side));
    return Vector2{0.0028f * hair, -0.0048f * breath * figure * height} * strength;
}

void LivingPicture::OnFill(std::vector<Vertex>& vertices)
{
    UITexture::OnFill(vertices);
    if (strength <= 0 || vertices.size() != 4)
        return;
    constexpr int COLUMNS = 20, ROWS = 14;
    // Copies, because clear() ends the originals.
    const Vertex lowerLeft = vertices[0], upperRight = vertices[2];
    vertices.clear();
    auto corner = [&](int column, int row) {
        Vector2 place{static_cast<float>(column) / COLUMNS, static_cast<float>(row) / ROWS};   // y downwards
        Vector2 shifted = place + Shift(place);
        Vertex vertex = lowerLeft;
        vertex.position.x = Lerp(lowerLeft.position.x, upperRight.position.x, shifted.x);
        vertex.position.y = Lerp(upperRight.position.y, lowerLeft.position.y, shifted.y);
        // Taken from place, not from shifted: the picture has to travel with the corner.
        vertex.uv = {Lerp(lowerLeft.uv.x, upperRight.uv.x, place.x), Lerp(upperRight.uv.y, lowerLeft.uv.y, place.y)};
        return vertex;
    };
    for (int row = 0; row < ROWS; row++)
        for (int column = 0; column < COLUMNS; column++) {
            vertices.push_back(corner(column, row + 1));
            vertices.push_back(corner(column, row));
            vertices.push_back(corner(column + 1, row));
            vertices.push_back(corner(column + 1, row + 1));
        }
}
