// One run of triangles with one material, which costs one draw call. Panels, meshes, particles and figures all come down
// to these. Cameras draw those that they see, far ones first.
#pragma once

#include "engine/base/Math.h"
#include "engine/base/Object.h"

#include <cstdint>
#include <vector>

class Material;

// Colours as the graphics library takes them: red in the lowest byte.
constexpr uint32_t PackColor(Color color)
{
    auto byte = [](float value) { return static_cast<uint32_t>(Clamp01(value) * 255 + 0.5f); };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

struct Vertex {
    // Letters lie in a texture of their own that is always at hand, so that texts don't break a run of pictures.
    enum Source : uint32_t { PICTURE, LETTER, LETTER_OUTLINE };

    Vector3 position;
    Vector2 uv;   // y downwards, as pictures are stored
    uint32_t color = 0xFFFFFFFF;
    uint32_t source = PICTURE;
};

// The part of the screen to which a drawable is cut. `toRegion` takes world positions to where the region is the square
// from (-1, -1) to (1, 1); softness is the width of the faded border in the same measure.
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

    // What lies in front: a higher sorting layer, then order, then depth, then a smaller z; equal ones as created.
    int sortingLayer = 0;
    int sortingOrder = 0;
    int depth = 0;

    Matrix4 toWorld;
    Ref<Material> material;
    int glyphPage = 0;       // of the letter texture

    const ClipRegion* clip = nullptr;   // belongs to whoever cuts

    // Four vertices make a quad, in the order lower left, upper left, upper right, lower right, unless indices are given.
    std::vector<Vertex> vertices;
    std::vector<uint16_t> indices;
    void Changed() { version++; }       // after writing them
    int Version() const { return version; }

    static const std::vector<Drawable*>& All();

private:
    int version = 0;
};
