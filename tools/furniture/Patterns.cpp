/*
 * Colors a point on a thing's surface from its material. PatternAt looks up a pattern function by
 * name, drops the axis the surface faces most and hands over the two other coordinates as u and v.
 * The patterns keep no state: what looks random comes from Noise on whole-number cells, so the
 * same point gets the same color in each run. Step and Seam turn distances into soft masks, by
 * which Mix blends the colors.
 */
#include "tools/furniture/Patterns.h"

#include <map>

namespace {

// Hashes a cell to a value from 0 to 1, both included. The casts let negative cells wrap around
// instead of overflowing a signed int.
float Noise(int x, int y)
{
    uint32_t hash = uint32_t(x) * 374761393u + uint32_t(y) * 668265263u;
    hash = (hash ^ (hash >> 13)) * 1274126177u;
    return float((hash ^ (hash >> 16)) & 0xffff) / 65535.0f;
}

// Blends the noise of the four whole-number points around the place. The weights are eased, so no
// kinks show at the cell borders, and floor keeps the noise continuous across 0.
float SmoothNoise(float x, float y)
{
    int left = int(std::floor(x)), top = int(std::floor(y));
    float u = x - float(left), v = y - float(top);
    u = u * u * (3 - 2 * u), v = v * v * (3 - 2 * v);
    float upper = Noise(left, top) + (Noise(left + 1, top) - Noise(left, top)) * u;
    float lower = Noise(left, top + 1) + (Noise(left + 1, top + 1) - Noise(left, top + 1)) * u;
    return upper + (lower - upper) * v;
}

float Fraction(float value) { return value - std::floor(value); }

// The edge lies in the middle of the ramp: with edge 0.6 and width 0.14, a value of 0.53 gives 0,
// 0.6 gives 0.5 and 0.67 gives 1.
float Step(float edge, float width, float value)
{
    float t = std::clamp((value - edge) / width + 0.5f, 0.0f, 1.0f);
    return t * t * (3 - 2 * t);
}

// 1 near the edges of a field of that size
float Seam(float value, float size, float wide)
{
    float at = Fraction(value / size) * size;
    // Measures to the nearer edge, so both ends of the field count. With wide 0.8 the line is full
    // up to 0.15 from the edge and gone at 0.65.
    return 1 - Step(wide / 2, 0.5f, std::min(at, size - at));
}

// u is squeezed far more than v, which draws the noise out into streaks along u.
Vector Grain(const Material& m, float u, float v)
{
    float wave = SmoothNoise(u * 0.035f, v * 0.5f), thin = SmoothNoise(u * 0.09f + 40, v * 1.6f);
    return Mix(m.color, m.other, 0.5f * Step(0.6f, 0.14f, wave) + 0.25f * Step(0.7f, 0.1f, thin));
}

// Boards of different tones, whose ends don't meet
Vector Planks(const Material& m, float u, float v)
{
    int row = int(std::floor(v / m.step));
    float shifted = u + Noise(row, 7) * m.run;
    int board = int(std::floor(shifted / m.run));
    // Each board reads the grain at a shifted place, so the streaks don't run on across a seam.
    Vector color = Grain(m, u + float(board) * 71, v + float(row) * 13) * (0.94f + 0.12f * Noise(row, board));
    float seam = std::max(Seam(v, m.step, 0.8f), Seam(shifted, m.run, 0.8f));
    return Mix(color, m.other * 0.72f, seam * 0.75f);
}

Vector Bricks(const Material& m, float u, float v)
{
    int row = int(std::floor(v / m.step));
    // An odd row moves by half a brick. A negative odd row gives -1 here, which counts as well.
    float shifted = u + (row % 2 ? m.run / 2 : 0);
    Vector color = m.color * (0.92f + 0.14f * Noise(row, int(std::floor(shifted / m.run))));
    float seam = std::max(Seam(v, m.step, 1.2f), Seam(shifted, m.run, 1.2f));
    return Mix(color, m.other, seam);
}

// Round tiles that overlap downwards
Vector Shingles(const Material& m, float u, float v)
{
    int row = int(std::floor(v / m.step));
    float shifted = u / m.run + (row % 2 ? 0.5f : 0), across = Fraction(shifted) * 2 - 1, up = Fraction(v / m.step);
    Vector color = m.color * (0.9f + 0.18f * Noise(row, int(std::floor(shifted))));
    float edge = 0.42f * (1 - std::sqrt(std::max(0.0f, 1 - across * across)));   // the tile's round lower end
    // The edge is 0 in the tile's middle and 0.42 at its sides, so the other color fills the gaps
    // between the round ends.
    float shade = 1 - Step(edge + 0.1f, 0.16f, up);
    return Mix(color, m.other, std::max(shade * 0.9f, 0.35f * Step(0.86f, 0.2f, up)));
}

Vector Checks(const Material& m, float u, float v)
{
    bool isOther = (int(std::floor(u / m.step)) + int(std::floor(v / m.step))) % 2 != 0;
    return isOther ? m.other : m.color;
}

Vector Tiles(const Material& m, float u, float v)
{
    Vector color = Checks(m, u, v) * (0.96f + 0.08f * Noise(int(std::floor(u / m.step)), int(std::floor(v / m.step))));
    return Mix(color, m.other * 0.85f, 0.6f * std::max(Seam(u, m.step, 0.7f), Seam(v, m.step, 0.7f)));
}

Vector Stripes(const Material& m, float u, float) { return Fraction(u / m.step) < 0.5f ? m.color : m.other; }
Vector Bands(const Material& m, float, float v) { return Fraction(v / m.step) < 0.5f ? m.color : m.other; }

Vector Dots(const Material& m, float u, float v)
{
    int row = int(std::floor(v / m.step));
    float x = Fraction(u / m.step + (row % 2 ? 0.5f : 0)) - 0.5f, y = Fraction(v / m.step) - 0.5f;
    return Mix(m.other, m.color, Step(0.2f, 0.06f, std::hypot(x, y)));
}

// A lattice of thin lines, with a small star where nothing else is
Vector Paper(const Material& m, float u, float v)
{
    float a = Fraction((u + v) / m.step) - 0.5f, b = Fraction((u - v) / m.step) - 0.5f;
    float star = std::pow(std::abs(a + b), 0.6f) + std::pow(std::abs(a - b), 0.6f);
    float line = std::max(Seam(u + v, m.step, 0.9f), Seam(u - v, m.step, 0.9f));
    return Mix(m.color, m.other, std::max(line * 0.55f, 0.9f * (1 - Step(0.62f, 0.12f, star))));
}

// Squares of many cloths, sewn together
Vector Patches(const Material& m, float u, float v)
{
    static const Vector CLOTHS[] = {{0.93f, 0.48f, 0.5f}, {0.98f, 0.8f, 0.47f},  {0.49f, 0.73f, 0.88f},
                                    {0.62f, 0.8f, 0.55f}, {0.97f, 0.93f, 0.84f}, {0.75f, 0.6f, 0.85f},
                                    {0.98f, 0.66f, 0.45f}};
    int x = int(std::floor(u / m.step)), y = int(std::floor(v / m.step));
    // Patches that share a side get different cloths: a step in x moves the index by 2 to 4, one
    // in y by 4 to 6, never by a multiple of 7.
    Vector cloth = CLOTHS[(x * 3 + y * 5 + int(Noise(x, y) * 1.99f) + 70) % 7];
    float kind = Noise(x + 50, y + 9);
    Material inner{cloth, Mix(cloth, {1, 0.98f, 0.92f}, 0.55f), "", m.step / 3, 8, 0, 0, 1};
    Vector color = kind < 0.3f ? Dots(inner, u, v) : kind < 0.55f ? Stripes(inner, u, v) : cloth;
    float seam = std::max(Seam(u, m.step, 0.8f), Seam(v, m.step, 0.8f));
    // u + v grows along seams of both directions, so one test cuts them all into dashes.
    float stitch = Fraction((u + v) / 2.4f) < 0.55f ? seam : 0;
    return Mix(color, {1, 0.97f, 0.9f}, stitch * 0.85f);
}

Vector Grass(const Material& m, float u, float v)
{
    float large = SmoothNoise(u / m.run, v / m.run), small = SmoothNoise(u / m.step, v / m.step + 9);
    return Mix(m.color, m.other, 0.55f * Step(0.5f, 0.3f, large) + 0.35f * Step(0.62f, 0.12f, small));
}

// Round stones in a bed of the other color
Vector Stones(const Material& m, float u, float v)
{
    float x = u / m.step, y = v / m.step, nearest = 9, second = 9, tone = 0;
    for (int i = -1; i <= 1; i++)
        for (int k = -1; k <= 1; k++) {
            int cellX = int(std::floor(x)) + i, cellY = int(std::floor(y)) + k;
            float dx = float(cellX) + 0.2f + 0.6f * Noise(cellX, cellY) - x;
            float dy = float(cellY) + 0.2f + 0.6f * Noise(cellX + 31, cellY) - y, distance = std::hypot(dx, dy);
            if (distance < nearest) {
                second = nearest;
                nearest = distance;
                tone = Noise(cellX, cellY + 77);
            } else
                second = std::min(second, distance);
        }
    // On the border between two stones both distances are equal, so a small difference means bed:
    // up to 0.09 it is all bed, from 0.19 on all stone.
    return Mix(m.other, m.color * (0.9f + 0.18f * tone), Step(0.14f, 0.1f, second - nearest));
}

using Pattern = Vector (*)(const Material&, float, float);
const std::map<std::string, Pattern> PATTERNS = {
    {"grain", Grain},     {"planks", Planks},   {"bricks", Bricks}, {"shingles", Shingles}, {"checks", Checks},
    {"tiles", Tiles},     {"stripes", Stripes}, {"bands", Bands},   {"dots", Dots},         {"paper", Paper},
    {"patches", Patches}, {"grass", Grass},     {"stones", Stones}};

}

Vector PatternAt(const Material& material, Vector local, Vector normal)
{
    static const Pattern NONE = [](const Material& m, float, float) { return m.color; };
    if (material.pattern.empty())
        return material.color;
    auto found = PATTERNS.find(material.pattern);
    // An unknown name is no error, it gives the plain color.
    Pattern pattern = found == PATTERNS.end() ? NONE : found->second;
    float x = std::abs(normal.x), y = std::abs(normal.y), z = std::abs(normal.z);
    // On a tie z wins, then y. An upright side gets z as v, so rows of bricks lie level there.
    if (z >= x && z >= y)
        return pattern(material, local.x, local.y);
    return y >= x ? pattern(material, local.x, local.z) : pattern(material, local.y, local.z);
}
