/*
 * Paints a mesh with light, shadow and ink lines. The constructor sets up one Shadows for the key
 * light and a dome of them for the sky, and shading asks these how much light arrives. Take cuts
 * tall frames into strips; TakeStrip draws the triangles into a Shot, colours the samples where a
 * thing or the ground shows, and lets the Shot add lines and become a picture. Samples must be
 * shaded in order, because HiddenAt reuses answers the same Shot already holds.
 */
#include "tools/furniture/Camera.h"

#include "tools/Files.h"
#include "tools/furniture/Patterns.h"

static constexpr int STRIP = 96;   // pixels high
static constexpr Vector SHADOW = {0.26f, 0.12f, 0.28f};

// The mesh is kept by reference, so it must outlive the camera.
Camera::Camera(const Mesh& mesh, const std::string& hour, Ground ground)
    : mesh(mesh), light(LightOf(hour)), ground(ground), sun(mesh, light.toKey, 0.4f, 1.0f)
{
    int lights = hour == "room" ? 36 : 18;   // outside, they are many samples, and nobody looks so closely
    for (int i = 0; i < lights; i++) {       // evenly over the upper half of a ball
        // Equal steps in height cover equal areas of a ball. With 18 lights, z runs from 0.22 to
        // 0.98, so none lies at the horizon; the constant turn keeps neighbours in height apart.
        float z = 0.2f + 0.8f * (float(i) + 0.5f) / float(lights), angle = float(i) * 2.3999632f;
        float flat = std::sqrt(1 - z * z);
        sky.emplace_back(mesh, Vector{std::cos(angle) * flat, std::sin(angle) * flat, z}, 0.9f, 3.5f);
    }
}

float Camera::Hidden(Vector at, Vector normal) const
{
    // Lights count by how squarely they face the surface. If two have shares 0.9 and 0.3 and just
    // the first is seen, 1 - 0.9 / 1.2 = 0.25 is hidden.
    float seen = 0, all = 0;
    for (const Shadows& from : sky)
        if (float share = Dot(normal, from.ToLight()); share > 0.02f) {
            all += share;
            // The step along the normal grows with the texel, or a surface would throw shadow on
            // itself.
            seen += share * from.Sees(at + normal * (from.Texel() * 0.9f));
        }
    return all > 0 ? 1 - seen / all : 0.6f;
}

// How open a place is changes slowly: one sample in four is asked, and the others on the same thing share it.
float Camera::HiddenAt(Shot& shot, int x, int y, Vector at, Vector normal) const
{
    // Clearing the lowest bit gives the upper left sample of a block of two by two: 5,3 asks 4,2.
    size_t index = shot.IndexOf(x, y), asked = shot.IndexOf(x & ~1, y & ~1);
    const Shot::Sample &sample = shot.samples[index], &other = shot.samples[asked];
    bool isShared = index != asked && (sample.triangle < 0) == (other.triangle < 0) &&
                    (sample.triangle < 0 || shot.TriangleOf(sample).thing == shot.TriangleOf(other).thing);
    return shot.hidden[index] = isShared ? shot.hidden[asked] : Hidden(at, normal);
}

// Sky, key light and bounce are summed, lamps are added, and the sum multiplies the colour. Gleam
// and glow are mixed in afterwards, so a dark colour doesn't swallow them.
Vector Camera::Shade(Vector at, Vector normal, const Material& material, Vector color, float hidden) const
{
    float open = 1 - hidden * 0.8f;
    float facing = Dot(normal, light.toKey);
    float sunny = facing > 0 ? sun.Sees(at + normal * 0.8f) * Ramp(0.02f, 0.85f, facing) : 0;
    float fill = std::max(0.0f, Dot(normal, {-0.1f, 0.9f, 0.3f}));   // no side is left in the dark
    Vector lit = light.sky * (open * (0.86f + 0.14f * normal.z)) + light.key * (sunny + fill * open * 0.3f) +
                 light.bounce * (0.5f - 0.5f * normal.z);
    for (const Mesh::Lamp& lamp : mesh.lamps) {
        Vector way = lamp.at - at;
        float distance = Length(way) / lamp.reach;
        // Light falls off with the square: at half its reach a lamp gives a quarter. The 0.25
        // below lets it reach a little round to surfaces turned away.
        if (light.night > 0 && distance < 1)
            lit = lit + lamp.color * (light.night * (1 - distance) * (1 - distance) *
                                      std::max(0.0f, Dot(Unit(way), normal) * 0.75f + 0.25f) * (0.35f + 0.65f * open));
    }
    Vector result = color * lit;
    if (material.gleam > 0) {
        Vector half = Unit(light.toKey + TO_VIEWER);
        float gleam = std::pow(std::max(0.0f, Dot(normal, half)), 24.0f) * material.gleam;
        result = Mix(result, {1, 0.98f, 0.93f}, Ramp(0.25f, 0.6f, gleam) * 0.65f * (0.3f + 0.7f * open));
    }
    return material.glow > 0 ? Mix(result, color, material.glow * std::min(1.0f, 0.7f + light.night)) : result;
}

void Camera::ShadeThing(Shot& shot, int x, int y) const
{
    size_t index = shot.IndexOf(x, y);
    const Shot::Sample& sample = shot.samples[index];
    Vector at = shot.Between(sample, &Mesh::Corner::at), normal = Unit(shot.Between(sample, &Mesh::Corner::normal));
    // Triangles may be seen from behind; then the normal is turned over, or they would be lit from
    // the wrong side.
    if (Dot(normal, TO_VIEWER) < 0)
        normal = normal * -1;
    const Material& material = mesh.materials[size_t(shot.TriangleOf(sample).material)];
    Vector color = PatternAt(material, shot.Between(sample, &Mesh::Corner::local),
                             shot.Between(sample, &Mesh::Corner::localNormal));
    shot.colors[index] = Shade(at, normal, material, color, HiddenAt(shot, x, y, at, normal));
    shot.alphas[index] = 1;
}

// The shadow on what a thing stands or hangs on
void Camera::ShadeGround(Shot& shot, int x, int y) const
{
    ScreenPoint point = shot.At(x, y);
    Vector at = OnFloor(point), normal = {0, 0, 1};
    if (ground == LEFT_WALL)
        at = OnLeftWall(point), normal = {0, 1, 0};
    if (ground == RIGHT_WALL)
        at = OnRightWall(point), normal = {1, 0, 0};
    // Little darkness is cut off, so open ground stays clear: hidden 0.1 in full sun gives 0.08,
    // below 0.13, and alpha 0. At most it is 0.92, which gives alpha 0.67.
    float dark = HiddenAt(shot, x, y, at, normal) * 0.8f + (1 - sun.Sees(at + normal)) * 0.12f;
    shot.colors[shot.IndexOf(x, y)] = SHADOW;
    shot.alphas[shot.IndexOf(x, y)] = std::max(0.0f, dark - 0.13f) * 0.85f;
}

// Large ones in strips, several at once
Picture Camera::Take(const Frame& frame, int piece) const
{
    constexpr int MARGIN = 4;   // so that lines go on from strip to strip
    if (frame.height <= STRIP * 8)
        return TakeStrip(frame, piece);
    Picture picture(frame.width, frame.height);
    // Rounded up: 800 rows make 9 strips, the last with 32 rows. Strips write to separate rows of
    // the picture.
    RunAll(size_t((frame.height + STRIP - 1) / STRIP), [&](size_t i) {
        int top = int(i) * STRIP, rows = std::min(STRIP, frame.height - top);
        Frame strip = frame;
        // The margin is in pixels, but the frame's top isn't, hence the division.
        strip.top += float(top - MARGIN) / frame.density;
        strip.height = rows + 2 * MARGIN;
        Picture part = TakeStrip(strip, piece);
        std::copy_n(part.pixels.begin() + MARGIN * frame.width, rows * frame.width,
                    picture.pixels.begin() + top * frame.width);
    });
    return picture;
}

Picture Camera::TakeStrip(const Frame& frame, int piece) const
{
    Shot shot(mesh, frame);
    shot.Draw(piece);
    bool hasGround = ground != NONE && piece <= 0;   // what moves throws no shadow
    // Row by row from the upper left, so that the sample HiddenAt asks is done before those that
    // share it.
    for (int y = 0; y < shot.height; y++)
        for (int x = 0; x < shot.width; x++)
            if (shot.samples[shot.IndexOf(x, y)].triangle >= 0)
                ShadeThing(shot, x, y);
            else if (hasGround)
                ShadeGround(shot, x, y);
    shot.DrawLines(light.night > 0.9f ? 0.45f : 1);
    return shot.Develop();
}
