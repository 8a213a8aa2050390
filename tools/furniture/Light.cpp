/*
 * Holds the fixed lights by name and paints sky and lamplight straight into a picture's pixels.
 * LightOf picks the entry, FillSky lays its gradient behind what is drawn, and AddHalos brightens
 * the surroundings of each lamp by the entry's night value. Both painters take a pixel as red in
 * the lowest byte and alpha in the highest, with colors not multiplied by alpha.
 */
#include "tools/furniture/Light.h"

#include <map>
#include <stdexcept>

const Light& LightOf(const std::string& hour)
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
    // The map is static, so the reference stays valid after the call.
    return found->second;
}

void FillSky(Picture& picture, const Light& light)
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
            // The result is opaque: a half covered pixel keeps half its own color and takes the
            // rest from the sky.
            pixel = mix(0, sky.x) | mix(8, sky.y) | mix(16, sky.z) | 0xff000000u;
        }
    }
}

void AddHalos(Picture& picture, const Frame& frame, const std::vector<Mesh::Lamp>& lamps, const Light& light)
{
    for (const Mesh::Lamp& lamp : lamps) {
        ScreenPoint at = ToScreen(lamp.at);
        float x = (at.x - frame.left) * frame.density, y = (at.y - frame.top) * frame.density,
              reach = lamp.reach * frame.density * 0.5f;
        // A halo spans half the lamp's reach: 60 units at density 2 give 60 pixels. Its square is
        // clipped to the picture, so a lamp beyond the edge can still shine in.
        for (int row = std::max(0, int(y - reach)); row < std::min(picture.height, int(y + reach) + 1); row++)
            for (int column = std::max(0, int(x - reach)); column < std::min(picture.width, int(x + reach) + 1);
                 column++) {
                float near = 1 - std::hypot(float(column) - x, float(row) - y) / reach;
                if (near <= 0)
                    continue;
                // Squaring night keeps halos faint indoors: 0.35 gives 0.049 at the lamp's middle,
                // full night 0.4 and day nothing.
                float shine = near * near * 0.4f * light.night * light.night;
                uint32_t& pixel = picture.pixels[size_t(row) * picture.width + column];
                float cover = float(pixel >> 24) / 255, whole = cover + shine * (1 - cover);
                auto mix = [&](int shift, float color) {   // like light on what is there, like mist where nothing is
                    float own = float(pixel >> shift & 255) / 255, lit = own + color * shine * (1 - own * 0.6f);
                    // The sum is weighted by alpha, so dividing by the new alpha makes it a plain
                    // color again. The lower bound avoids dividing by zero where a pixel stays
                    // empty.
                    float mixed = (lit * cover + color * shine * (1 - cover)) / std::max(whole, 0.001f);
                    return uint32_t(std::clamp(mixed, 0.0f, 1.0f) * 255 + 0.5f) << shift;
                };
                pixel = mix(0, lamp.color.x) | mix(8, lamp.color.y) | mix(16, lamp.color.z) |
                        uint32_t(whole * 255 + 0.5f) << 24;
            }
    }
}
