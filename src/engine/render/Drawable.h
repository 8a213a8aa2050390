// One run of triangles with one material. Panels, meshes, particles and figures all come down to these. Cameras draw
// those that they see, far ones first; neighbours that look alike join in one draw call.
#pragma once

#include "engine/base/Math.h"
#include "engine/base/Object.h"
#include "engine/render/PropertyBlock.h"

#include <cstdint>
#include <vector>

class Material;

// Colours as the graphics library takes them: red in the lowest byte.
constexpr uint32_t PackColor(Color color)
{
    auto byte = [](float value) { return static_cast<uint32_t>(Clamp01(value) * 255 + 0.5f); };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

// For colours that are added: parts from -1 to 1.
constexpr uint32_t PackOffset(Color color)
{
    auto byte = [](float value) {
        float part = value < -1 ? -1 : value > 1 ? 1 : value;
        return static_cast<uint32_t>(static_cast<int>(part * 127 + (part < 0 ? -0.5f : 0.5f))) & 0xFF;
    };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

struct Vertex {
    // Letters lie in textures of their own that are always at hand, so texts don't break a run of pictures.
    enum Source : uint16_t {
        PICTURE,          // the material's texture
        LETTER,           // the letter's own ink, coloured
        LETTER_OUTLINE,   // the same with its outline
        PLAIN,            // nothing but the colour
    };

    Vector3 position;
    Vector2 uv;                   // y downwards, as pictures are stored
    uint32_t color = 0xFFFFFFFF;
    uint32_t colorOffset = 0;     // added after the colour has multiplied the picture
    uint16_t source = PICTURE;
    uint16_t glyphPage = 0;       // of LETTER and LETTER_OUTLINE
};

// The part of the screen to which a drawable is cut. `toRegion` takes world positions to where the region is the square
// from (-1, -1) to (1, 1); softness is the width of the faded border in the same measure. Writing it needs no
// Changed().
struct ClipRegion {
    Matrix4 toRegion;
    Vector2 softness;
};

class Drawable {
public:
    Drawable();   // enters the list of everything that is drawn
    ~Drawable();
    Drawable(const Drawable&) = delete;
    Drawable& operator=(const Drawable&) = delete;

    bool isVisible = true;
    int layer = 0;           // cameras whose mask has this bit see it

    // What lies in front: a higher sorting layer, then order, then depth, then a smaller z, then a higher serial.
    int sortingLayer = 0;
    int sortingOrder = 0;
    int depth = 0;
    uint64_t serial;         // grows by 65536 with each new drawable, so that its maker can number others in between

    Matrix4 toWorld;
    Ref<Material> material;  // may be missing when no vertex has the source PICTURE
    PropertyBlock properties;   // in place of the material's; writing them needs no Changed()

    const ClipRegion* clip = nullptr;   // belongs to whoever cuts

    // Four vertices make a quad, in the order lower left, upper left, upper right, lower right, unless indices are
    // given.
    std::vector<Vertex> vertices;
    std::vector<uint16_t> indices;
    void Changed() { version++; }       // after writing them
    int Version() const { return version; }

    static const std::vector<Drawable*>& All();

private:
    friend class DrawList;

    // Its vertices in the draw list.
    struct Stored {
        int packing = 0;       // the numbers below are those of this one
        int version = 0;
        int first = 0, room = 0;
        int needs = 0;
        Matrix4 toWorld;
    };

    int version = 0;
    Stored stored;
};
