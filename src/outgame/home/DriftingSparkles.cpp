/*
 * Draws drifting sparkles as quads of one sprite. Update advances the time and marks the widget as
 * changed; OnFill then computes each quad afresh from its number and that time, so no sparkle has
 * stored state.
 */
#include "outgame/home/DriftingSparkles.h"

#include "engine/render/Atlas.h"
#include "engine/scene/World.h"

FIELDS_ON(UISprite, DriftingSparkles, count, largest, rise)

void DriftingSparkles::Update()
{
    time += World::Current().DeltaTime();
    MarkAsChanged();
}

// From 0 to 1, always the same for the same number
static float Scatter(int number)
{
    double value = std::sin(number * 12.9898) * 43758.5453;
    return static_cast<float>(value - std::floor(value));
}

// Where each of them is follows from the time alone.
void DriftingSparkles::OnFill(std::vector<Vertex>& vertices)
{
    const Sprite* picture = atlas ? atlas->Find(sprite) : nullptr;
    if (!picture)
        return;
    Rect area = LocalRect();
    for (int i = 0; i < count; i++) {
        float life = 4 + 4 * Scatter(i);
        // The offset spreads the starts, so that they don't all appear together.
        float age = time + life * Scatter(i + 100);
        // With a life of 5 and an age of 12, round is 2 and part 0.4. Each new round changes the
        // seed, and with it place and size.
        int round = static_cast<int>(age / life);
        float part = age / life - static_cast<float>(round);
        int seed = i * 37 + round * 101;
        // The sine over part is zero at both ends of a life, which hides the jump to the next
        // place.
        float size = largest * (0.35f + 0.65f * Scatter(seed)) * std::sin(part * 3.1416f) *
                     (0.85f + 0.15f * std::sin(time * 6 + static_cast<float>(i * 2)));
        float x = area.x + area.width * Scatter(seed + 1) + 14 * std::sin(time * 0.7f + static_cast<float>(i));
        float y = area.y + area.height * Scatter(seed + 2) + rise * life * part;
        float left = x - size / 2, right = x + size / 2, bottom = y - size / 2, top = y + size / 2;
        const Rect& uv = picture->uv;
        uint32_t packed = PackColor(color.WithAlpha(1));
        vertices.push_back({.position = {left, bottom}, .uv = {uv.x, uv.y + uv.height}, .color = packed});
        vertices.push_back({.position = {left, top}, .uv = {uv.x, uv.y}, .color = packed});
        vertices.push_back({.position = {right, top}, .uv = {uv.x + uv.width, uv.y}, .color = packed});
        vertices.push_back({.position = {right, bottom}, .uv = {uv.x + uv.width, uv.y + uv.height}, .color = packed});
    }
}
