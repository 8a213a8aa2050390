#include "tools/furniture/Camera.h"

#include "tools/Files.h"
#include "tools/furniture/Patterns.h"

#include <map>
#include <stdexcept>
#include <utility>

static constexpr int FINE = 2;   // samples for a pixel, along and across
static constexpr int STRIP = 96;       // pixels high
static constexpr float LINE = 0.62f;   // half an outline's width, in units
static constexpr Vector SHADOW = {0.26f, 0.12f, 0.28f};

static const Light& LightOf(const std::string& hour)
{
    // Towards the key light, its color, the sky's and the ground's; how dark it is; the sky above and at the horizon
    static const std::map<std::string, Light> LIGHTS = {
        {"room",    {Unit({0.8f, 0.3f, 1.15f}),  {0.5f, 0.45f, 0.37f},  {0.6f, 0.58f, 0.66f},  {0.14f, 0.1f, 0.09f},
                     0.35f, {}, {}}},
        {"day",     {Unit({0.8f, 0.25f, 1.1f}),  {0.54f, 0.5f, 0.4f},   {0.58f, 0.6f, 0.68f},  {0.1f, 0.1f, 0.07f},
                     0,     {0.42f, 0.72f, 0.96f}, {0.86f, 0.95f, 1}}},
        {"evening", {Unit({0.9f, -0.1f, 0.6f}),  {0.62f, 0.42f, 0.22f}, {0.54f, 0.48f, 0.58f}, {0.08f, 0.05f, 0.04f},
                     0.7f,  {0.47f, 0.4f, 0.7f},   {1, 0.74f, 0.55f}}},
        {"night",   {Unit({0.5f, 0.3f, 1.2f}),   {0.13f, 0.17f, 0.31f}, {0.22f, 0.27f, 0.48f}, {0.01f, 0.01f, 0.03f},
                     1,     {0.07f, 0.1f, 0.27f},  {0.25f, 0.31f, 0.58f}}},
    };
    auto found = LIGHTS.find(hour);
    if (found == LIGHTS.end())
        throw std::runtime_error("there is no light '" + hour + "'");
    return found->second;
}

// Calls DRAW with the place of each sample in a triangle, and the shares of its first two corners.
template <class Draw>
static void Fill(const ScreenPoint (&corner)[3], int width, int height, const Draw& draw)
{
    auto [a, b, c] = corner;
    float area = (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
    if (std::abs(area) < 1e-7f)
        return;
    int top = std::max(0, int(std::ceil(std::min({a.y, b.y, c.y}) - 0.5f)));
    int bottom = std::min(height - 1, int(std::floor(std::max({a.y, b.y, c.y}) - 0.5f)));
    for (int y = top; y <= bottom; y++) {
        float py = float(y) + 0.5f, from = 1e9f, to = -1e9f;   // where the row crosses the triangle
        for (auto [start, end] : {std::pair(a, b), {b, c}, {c, a}})
            if ((start.y <= py) != (end.y <= py)) {
                float x = start.x + (end.x - start.x) * (py - start.y) / (end.y - start.y);
                from = std::min(from, x), to = std::max(to, x);
            }
        int left = std::max(0, int(std::ceil(std::clamp(from, -1e6f, 1e6f) - 0.5f))),
            right = std::min(width - 1, int(std::floor(std::clamp(to, -1e6f, 1e6f) - 0.5f)));
        for (int x = left; x <= right; x++) {
            float px = float(x) + 0.5f;
            float first = ((b.x - px) * (c.y - py) - (b.y - py) * (c.x - px)) / area;
            float second = ((c.x - px) * (a.y - py) - (c.y - py) * (a.x - px)) / area;
            draw(x, y, first, second);
        }
    }
}

// What a light sees: all else lies in the shadow.
struct Camera::Shadows {
    Vector toLight, across, along;
    float softness;   // what touches a place hardly darkens it
    float left = 1e9f, top = 1e9f, texel = 1;
    int width = 0, height = 0;
    std::vector<float> nearest;

    Shadows(const Mesh& mesh, Vector toLight, float finest, float softness) : toLight(toLight), softness(softness)
    {
        across = Unit(Cross(toLight, std::abs(toLight.z) > 0.9f ? Vector{1, 0, 0} : Vector{0, 0, 1}));
        along = Cross(toLight, across);
        float right = -1e9f, bottom = -1e9f;
        for (const Mesh::Corner& corner : mesh.corners) {
            float x = Dot(corner.at, across), y = Dot(corner.at, along);
            left = std::min(left, x), right = std::max(right, x);
            top = std::min(top, y), bottom = std::max(bottom, y);
        }
        texel = std::max(finest, std::max(right - left, bottom - top) / 1600);
        left -= texel * 2, top -= texel * 2;
        width = int((right - left) / texel) + 4, height = int((bottom - top) / texel) + 4;
        nearest.assign(size_t(width) * height, -1e9f);
        for (const Mesh::Triangle& triangle : mesh.triangles) {
            ScreenPoint corner[3];
            float depth[3];
            for (int i = 0; i < 3; i++) {
                Vector at = mesh.corners[size_t(triangle.corners[i])].at;
                corner[i] = {(Dot(at, across) - left) / texel, (Dot(at, along) - top) / texel};
                depth[i] = Dot(at, toLight);
            }
            Fill(corner, width, height, [&](int x, int y, float a, float b) {
                float& there = nearest[size_t(y) * width + x];
                there = std::max(there, depth[0] * a + depth[1] * b + depth[2] * (1 - a - b));
            });
        }
    }

    // 1: in full light. The edge of a shadow is soft.
    float Sees(Vector at) const
    {
        float x = (Dot(at, across) - left) / texel - 0.5f, y = (Dot(at, along) - top) / texel - 0.5f;
        float depth = Dot(at, toLight) + texel * 0.6f;
        int column = int(std::floor(x)), row = int(std::floor(y));
        if (column < 0 || row < 0 || column + 1 >= width || row + 1 >= height)
            return 1;
        float u = x - float(column), v = y - float(row);
        auto lit = [&](int i, int k) {
            float above = nearest[size_t(row + k) * width + column + i] - depth;
            return std::clamp(1 - above / softness, 0.0f, 1.0f);
        };
        return (lit(0, 0) * (1 - u) + lit(1, 0) * u) * (1 - v) + (lit(0, 1) * (1 - u) + lit(1, 1) * u) * v;
    }
};

Camera::Camera(const Mesh& mesh, const std::string& hour, Ground ground) : mesh(mesh), ground(ground)
{
    int lights = hour == "room" ? 36 : 18;   // outside, they are many samples, and nobody looks so closely
    for (int i = 0; i < lights; i++) {       // evenly over the upper half of a ball
        float z = 0.2f + 0.8f * (float(i) + 0.5f) / float(lights), angle = float(i) * 2.3999632f;
        float flat = std::sqrt(1 - z * z);
        sky.emplace_back(mesh, Vector{std::cos(angle) * flat, std::sin(angle) * flat, z}, 0.9f, 3.5f);
    }
    SetHour(hour);
}
Camera::~Camera() = default;

void Camera::SetHour(const std::string& hour)
{
    light = LightOf(hour);
    sun = std::make_unique<Shadows>(mesh, light.toKey, 0.4f, 1.0f);
}

float Camera::Hidden(Vector at, Vector normal) const
{
    float seen = 0, all = 0;
    for (const Shadows& from : sky)
        if (float share = Dot(normal, from.toLight); share > 0.02f) {
            all += share;
            seen += share * from.Sees(at + normal * (from.texel * 0.9f));
        }
    return all > 0 ? 1 - seen / all : 0.6f;
}

static float Ramp(float from, float to, float value)
{
    float t = std::clamp((value - from) / (to - from), 0.0f, 1.0f);
    return t * t * (3 - 2 * t);
}

Vector Camera::Shade(Vector at, Vector normal, const Material& material, Vector color, float hidden) const
{
    float open = 1 - hidden * 0.8f;
    float facing = Dot(normal, light.toKey);
    float sunny = facing > 0 ? sun->Sees(at + normal * 0.8f) * Ramp(0.02f, 0.85f, facing) : 0;
    float fill = std::max(0.0f, Dot(normal, {-0.1f, 0.9f, 0.3f}));   // no side is left in the dark
    Vector lit = light.sky * (open * (0.86f + 0.14f * normal.z)) + light.key * (sunny + fill * open * 0.3f) +
                 light.bounce * (0.5f - 0.5f * normal.z);
    for (const Mesh::Lamp& lamp : mesh.lamps) {
        Vector way = lamp.at - at;
        float distance = Length(way) / lamp.reach;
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

struct Camera::Sample {
    float height = -1e9f;   // the highest on a line of sight is the nearest
    int triangle = -1;
    float first = 0, second = 0;
};

struct Camera::Shot {
    Frame frame;
    int width, height;
    float scale;   // samples for a unit
    std::vector<Sample> samples;
    std::vector<Vector> colors;
    std::vector<float> alphas;
    std::vector<float> lines, hidden;

    explicit Shot(const Frame& frame)
        : frame(frame), width(frame.width * FINE), height(frame.height * FINE), scale(frame.density * FINE),
          samples(size_t(width) * height), colors(samples.size()), alphas(samples.size()), lines(samples.size()),
          hidden(samples.size())
    {
    }
    ScreenPoint At(int x, int y) const
    {
        return {frame.left + (float(x) + 0.5f) / scale, frame.top + (float(y) + 0.5f) / scale};
    }
};

void Camera::Draw(Shot& shot, int piece) const
{
    for (size_t i = 0; i < mesh.triangles.size(); i++) {
        const Mesh::Triangle& triangle = mesh.triangles[i];
        if (piece != ALL && triangle.piece != piece)
            continue;
        ScreenPoint corner[3];
        float height[3];
        for (int k = 0; k < 3; k++) {
            Vector at = mesh.corners[size_t(triangle.corners[k])].at;
            ScreenPoint point = ToScreen(at);
            corner[k] = {(point.x - shot.frame.left) * shot.scale, (point.y - shot.frame.top) * shot.scale};
            height[k] = at.z;
        }
        Fill(corner, shot.width, shot.height, [&](int x, int y, float a, float b) {
            Sample& sample = shot.samples[size_t(y) * shot.width + x];
            float own = height[0] * a + height[1] * b + height[2] * (1 - a - b);
            if (own > sample.height)
                sample = {own, int(i), a, b};
        });
    }
}

void Camera::ShadeRow(Shot& shot, int row, bool withGround) const
{
    for (int x = 0; x < shot.width; x++) {
        // How open a place is changes slowly: one sample in four is asked, and the others on the same thing share it.
        size_t index = size_t(row) * shot.width + x, asked = size_t(row & ~1) * shot.width + (x & ~1);
        const Sample& sample = shot.samples[index];
        auto hiddenAt = [&](Vector at, Vector normal) {
            const Sample& other = shot.samples[asked];
            bool isShared = index != asked && (sample.triangle < 0) == (other.triangle < 0) &&
                            (sample.triangle < 0 || mesh.triangles[size_t(sample.triangle)].thing ==
                                                        mesh.triangles[size_t(other.triangle)].thing);
            return shot.hidden[index] = isShared ? shot.hidden[asked] : Hidden(at, normal);
        };
        ScreenPoint point = shot.At(x, row);
        if (sample.triangle < 0) {
            if (ground == NONE || !withGround)
                continue;
            Vector at = OnFloor(point), normal = {0, 0, 1};
            if (ground == LEFT_WALL)
                at = OnWall(point), normal = {0, 1, 0};
            if (ground == RIGHT_WALL)
                at = {0, point.x, (point.x / 2 - point.y) / RISE}, normal = {1, 0, 0};
            float dark = hiddenAt(at, normal) * 0.8f + (1 - sun->Sees(at + normal)) * 0.12f;
            shot.colors[index] = SHADOW;
            shot.alphas[index] = std::max(0.0f, dark - 0.13f) * 0.85f;
            continue;
        }
        const Mesh::Triangle& triangle = mesh.triangles[size_t(sample.triangle)];
        const Mesh::Corner *a = &mesh.corners[size_t(triangle.corners[0])],
                           *b = &mesh.corners[size_t(triangle.corners[1])],
                           *c = &mesh.corners[size_t(triangle.corners[2])];
        float third = 1 - sample.first - sample.second;
        auto between = [&](Vector Mesh::Corner::*what) {
            return a->*what * sample.first + b->*what * sample.second + c->*what * third;
        };
        Vector normal = Unit(between(&Mesh::Corner::normal));
        if (Dot(normal, TO_VIEWER) < 0)
            normal = normal * -1;
        const Material& material = mesh.materials[size_t(triangle.material)];
        Vector color = PatternAt(material, between(&Mesh::Corner::local), between(&Mesh::Corner::localNormal));
        Vector at = between(&Mesh::Corner::at);
        shot.colors[index] = Shade(at, normal, material, color, hiddenAt(at, normal));
        shot.alphas[index] = 1;
    }
}

// Where the view jumps from one thing to what lies behind it, and finer ones where two things touch.
void Camera::DrawLines(Shot& shot) const
{
    auto placeOf = [&](int x, int y, const Sample& sample) {
        return OnFloor(shot.At(x, y)) + TO_VIEWER * (sample.height * 2);
    };
    auto normalOf = [&](const Sample& sample) {
        const Mesh::Triangle& triangle = mesh.triangles[size_t(sample.triangle)];
        return Unit(mesh.corners[size_t(triangle.corners[0])].normal * sample.first +
                    mesh.corners[size_t(triangle.corners[1])].normal * sample.second +
                    mesh.corners[size_t(triangle.corners[2])].normal * (1 - sample.first - sample.second));
    };
    std::vector<Vector> inks(shot.colors.size());
    auto mark = [&](int x, int y, float strength, const Sample& owner) {
        const Material& material = mesh.materials[size_t(mesh.triangles[size_t(owner.triangle)].material)];
        strength *= material.line;
        Vector ink = Mix(material.color * Vector{0.5f, 0.36f, 0.5f}, {0.25f, 0.12f, 0.25f}, 0.45f) *
                     (light.night > 0.9f ? 0.45f : 1);
        float radius = LINE * shot.scale * (strength < 0.8f ? 0.7f : 1);
        int reach = int(std::ceil(radius));
        for (int dy = -reach; dy <= reach; dy++)
            for (int dx = -reach; dx <= reach; dx++) {
                int px = x + dx, py = y + dy;
                if (px < 0 || py < 0 || px >= shot.width || py >= shot.height)
                    continue;
                float cover = std::clamp(radius + 0.5f - std::hypot(float(dx), float(dy)), 0.0f, 1.0f) * strength;
                size_t index = size_t(py) * shot.width + px;
                if (cover > shot.lines[index]) {
                    shot.lines[index] = cover;
                    inks[index] = ink;
                }
            }
    };
    for (int y = 0; y + 1 < shot.height; y++)
        for (int x = 0; x + 1 < shot.width; x++)
            for (int down = 0; down < 2; down++) {
                const Sample& a = shot.samples[size_t(y) * shot.width + x];
                const Sample& b = shot.samples[size_t(y + down) * shot.width + x + 1 - down];
                if (a.triangle < 0 && b.triangle < 0)
                    continue;
                if (a.triangle < 0 || b.triangle < 0) {
                    mark(x, y, 1, a.triangle < 0 ? b : a);
                    continue;
                }
                Vector way = placeOf(x + 1 - down, y + down, b) - placeOf(x, y, a), first = normalOf(a),
                       second = normalOf(b);
                if (std::abs(Dot(way, first)) > 0.9f && std::abs(Dot(way, second)) > 0.9f)
                    mark(x, y, 0.95f, a.height > b.height ? a : b);
                else if (mesh.triangles[size_t(a.triangle)].thing != mesh.triangles[size_t(b.triangle)].thing)
                    mark(x, y, 0.5f, a.height > b.height ? a : b);
            }
    for (size_t i = 0; i < shot.colors.size(); i++)
        if (float line = shot.lines[i]; line > 0) {
            float alpha = line + shot.alphas[i] * (1 - line);
            shot.colors[i] = (inks[i] * line + shot.colors[i] * (shot.alphas[i] * (1 - line))) * (1 / alpha);
            shot.alphas[i] = alpha;
        }
}

// Large ones in strips, several at once
Picture Camera::Take(const Frame& frame, int piece) const
{
    constexpr int MARGIN = 4;   // so that lines go on from strip to strip
    if (frame.height <= STRIP * 8)
        return TakeStrip(frame, piece);
    Picture picture(frame.width, frame.height);
    RunAll(size_t((frame.height + STRIP - 1) / STRIP), [&](size_t i) {
        int top = int(i) * STRIP, rows = std::min(STRIP, frame.height - top);
        Frame strip = frame;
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
    Shot shot(frame);
    Draw(shot, piece);
    for (int row = 0; row < shot.height; row++)
        ShadeRow(shot, row, piece <= 0);
    DrawLines(shot);
    Picture picture(frame.width, frame.height);
    for (int y = 0; y < frame.height; y++)
        for (int x = 0; x < frame.width; x++) {
            Vector sum;
            float alpha = 0;
            for (int k = 0; k < FINE * FINE; k++) {
                size_t index = size_t(y * FINE + k / FINE) * shot.width + x * FINE + k % FINE;
                sum = sum + shot.colors[index] * shot.alphas[index];
                alpha += shot.alphas[index];
            }
            auto byte = [](float value) { return uint32_t(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
            Vector color = alpha > 0 ? sum * (1 / alpha) : Vector();
            picture.pixels[size_t(y) * frame.width + x] =
                byte(color.x) | byte(color.y) << 8 | byte(color.z) << 16 | byte(alpha / (FINE * FINE)) << 24;
        }
    return picture;
}

void Camera::FillSky(Picture& picture) const
{
    for (int y = 0; y < picture.height; y++) {
        Vector sky = Mix(light.zenith, light.horizon, Ramp(0, 0.62f, float(y) / float(picture.height)));
        for (int x = 0; x < picture.width; x++) {
            uint32_t& pixel = picture.pixels[size_t(y) * picture.width + x];
            float cover = float(pixel >> 24) / 255;
            auto mix = [&](int shift, float behind) {
                float own = float(pixel >> shift & 255);
                return uint32_t(own * cover + behind * 255 * (1 - cover) + 0.5f) << shift;
            };
            pixel = mix(0, sky.x) | mix(8, sky.y) | mix(16, sky.z) | 0xff000000u;
        }
    }
}

void Camera::AddHalos(Picture& picture, const Frame& frame) const
{
    for (const Mesh::Lamp& lamp : mesh.lamps) {
        ScreenPoint at = ToScreen(lamp.at);
        float x = (at.x - frame.left) * frame.density, y = (at.y - frame.top) * frame.density,
              reach = lamp.reach * frame.density * 0.5f;
        for (int row = std::max(0, int(y - reach)); row < std::min(picture.height, int(y + reach) + 1); row++)
            for (int column = std::max(0, int(x - reach)); column < std::min(picture.width, int(x + reach) + 1);
                 column++) {
                float near = 1 - std::hypot(float(column) - x, float(row) - y) / reach;
                if (near <= 0)
                    continue;
                float shine = near * near * 0.4f * light.night * light.night;
                uint32_t& pixel = picture.pixels[size_t(row) * picture.width + column];
                float cover = float(pixel >> 24) / 255, whole = cover + shine * (1 - cover);
                auto mix = [&](int shift, float color) {   // like light on what is there, like mist where nothing is
                    float own = float(pixel >> shift & 255) / 255, lit = own + color * shine * (1 - own * 0.6f);
                    float mixed = (lit * cover + color * shine * (1 - cover)) / std::max(whole, 0.001f);
                    return uint32_t(std::clamp(mixed, 0.0f, 1.0f) * 255 + 0.5f) << shift;
                };
                pixel = mix(0, lamp.color.x) | mix(8, lamp.color.y) | mix(16, lamp.color.z) |
                        uint32_t(whole * 255 + 0.5f) << 24;
            }
    }
}

Camera::Edges Camera::Around(int piece) const
{
    Edges edges;
    for (const Mesh::Triangle& triangle : mesh.triangles)
        if (piece == ALL || triangle.piece == piece)
            for (int corner : triangle.corners) {
                ScreenPoint point = ToScreen(mesh.corners[size_t(corner)].at);
                edges.left = std::min(edges.left, point.x), edges.right = std::max(edges.right, point.x);
                edges.top = std::min(edges.top, point.y), edges.bottom = std::max(edges.bottom, point.y);
            }
    return edges;
}
