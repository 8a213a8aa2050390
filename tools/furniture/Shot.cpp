/*
 * Turns triangles into a picture by way of samples. Draw notes for each sample the highest
 * triangle there and its corner weights; once the caller has filled colors and alphas, DrawLines
 * compares neighbouring samples and lays ink over them, and Develop averages blocks of samples
 * into pixels. The steps need this order, since DrawLines changes colors and alphas in place.
 */
#include "tools/furniture/Shot.h"

#include "tools/furniture/Fill.h"

static constexpr float LINE = 0.62f;   // half an outline's width, in units

// The members are set up in the order Shot.h declares them: samples needs width and height, and
// the other lists take their size from samples.
Shot::Shot(const Mesh& mesh, const Frame& frame)
    : mesh(mesh), frame(frame), width(frame.width * FINE), height(frame.height * FINE), scale(frame.density * FINE),
      samples(size_t(width) * height), colors(samples.size()), alphas(samples.size()), hidden(samples.size()),
      inks(samples.size()), lines(samples.size())
{
}

ScreenPoint Shot::At(int x, int y) const
{
    return {frame.left + (float(x) + 0.5f) / scale, frame.top + (float(y) + 0.5f) / scale};
}

Vector Shot::Between(const Sample& sample, Vector Mesh::Corner::*what) const
{
    const Mesh::Triangle& triangle = TriangleOf(sample);
    auto corner = [&](int i) { return mesh.corners[size_t(triangle.corners[i])].*what; };
    return corner(0) * sample.first + corner(1) * sample.second + corner(2) * (1 - sample.first - sample.second);
}

// Can be called for several pieces in turn: the samples aren't cleared, so the highest point so
// far stays, and at equal height the earlier triangle does.
void Shot::Draw(int piece)
{
    for (size_t i = 0; i < mesh.triangles.size(); i++) {
        const Mesh::Triangle& triangle = mesh.triangles[i];
        if (piece >= 0 && triangle.piece != piece)
            continue;
        ScreenPoint corner[3];
        float up[3];
        for (int k = 0; k < 3; k++) {
            Vector at = mesh.corners[size_t(triangle.corners[k])].at;
            ScreenPoint point = ToScreen(at);
            corner[k] = {(point.x - frame.left) * scale, (point.y - frame.top) * scale};
            up[k] = at.z;
        }
        Fill(corner, width, height, [&](int x, int y, float a, float b) {
            Sample& sample = samples[IndexOf(x, y)];
            float own = up[0] * a + up[1] * b + up[2] * (1 - a - b);
            if (own > sample.height)
                sample = {own, int(i), a, b};
        });
    }
}

// A strong one where the view jumps from one thing to what lies behind it, a fine one where two things touch
Shot::Line Shot::LineBetween(int x, int y, int nextX, int nextY) const
{
    const Sample &a = samples[IndexOf(x, y)], &b = samples[IndexOf(nextX, nextY)];
    if (a.triangle < 0 && b.triangle < 0)
        return {};
    if (a.triangle < 0 || b.triangle < 0)
        return {1, a.triangle < 0 ? &b : &a};
    // TO_VIEWER rises by 0.5, so twice the height leads from the floor up to the sample along the
    // line of sight.
    auto placeOf = [&](ScreenPoint at, const Sample& sample) { return OnFloor(at) + TO_VIEWER * (sample.height * 2); };
    Vector way = placeOf(At(nextX, nextY), b) - placeOf(At(x, y), a);
    // Measures along the normal: on a steeply seen side the neighbour can be far away and still
    // lie in the same plane, which is no jump.
    auto jumps = [&](const Sample& sample) {
        return std::abs(Dot(way, Unit(Between(sample, &Mesh::Corner::normal)))) > 0.9f;
    };
    const Sample* nearer = a.height > b.height ? &a : &b;
    if (jumps(a) && jumps(b))
        return {0.95f, nearer};
    return TriangleOf(a).thing != TriangleOf(b).thing ? Line{0.5f, nearer} : Line();
}

// With a round pen
void Shot::Mark(int x, int y, const Line& line, float brightness)
{
    const Material& material = mesh.materials[size_t(TriangleOf(*line.owner).material)];
    // At 4 samples a unit a strong line has a radius of 2.48 samples, a fine one 1.74. The
    // material's own factor counts too and can turn a strong line into a fine one.
    float strength = line.strength * material.line, radius = LINE * scale * (strength < 0.8f ? 0.7f : 1);
    Vector ink = Mix(material.color * Vector{0.5f, 0.36f, 0.5f}, {0.25f, 0.12f, 0.25f}, 0.45f) * brightness;
    int reach = int(std::ceil(radius));
    for (int py = std::max(0, y - reach); py <= std::min(height - 1, y + reach); py++)
        for (int px = std::max(0, x - reach); px <= std::min(width - 1, x + reach); px++) {
            float away = std::hypot(float(px - x), float(py - y));
            float cover = std::clamp(radius + 0.5f - away, 0.0f, 1.0f) * strength;
            size_t index = IndexOf(px, py);
            // The strongest cover wins instead of adding up, so overlapping marks don't thicken
            // the line.
            if (cover > lines[index]) {
                lines[index] = cover;
                inks[index] = ink;
            }
        }
}

// Call it once: the marks stay in lines, and a second call would lay them on again. All marks are
// made before ink meets color, as a mark also reaches samples around its own.
void Shot::DrawLines(float brightness)
{
    for (int y = 0; y + 1 < height; y++)
        for (int x = 0; x + 1 < width; x++) {
            if (Line line = LineBetween(x, y, x + 1, y); line.owner)
                Mark(x, y, line, brightness);
            if (Line line = LineBetween(x, y, x, y + 1); line.owner)
                Mark(x, y, line, brightness);
        }
    for (size_t i = 0; i < colors.size(); i++)
        if (float line = lines[i]; line > 0) {
            float alpha = line + alphas[i] * (1 - line);
            colors[i] = (inks[i] * line + colors[i] * (alphas[i] * (1 - line))) * (1 / alpha);
            alphas[i] = alpha;
        }
}

Picture Shot::Develop() const
{
    auto byte = [](float value) { return uint32_t(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
    Picture picture(frame.width, frame.height);
    for (int y = 0; y < frame.height; y++)
        for (int x = 0; x < frame.width; x++) {
            Vector sum;
            float alpha = 0;
            for (int k = 0; k < FINE * FINE; k++) {
                size_t index = IndexOf(x * FINE + k % FINE, y * FINE + k / FINE);
                // Weighted by alpha, so empty samples don't darken the rim: two red samples out of
                // four give pure red with an alpha of 128.
                sum = sum + colors[index] * alphas[index];
                alpha += alphas[index];
            }
            Vector color = alpha > 0 ? sum * (1 / alpha) : Vector();
            picture.pixels[size_t(y) * frame.width + x] =
                byte(color.x) | byte(color.y) << 8 | byte(color.z) << 16 | byte(alpha / (FINE * FINE)) << 24;
        }
    return picture;
}
