// The triangles of a plane, and how they are built. Places in textures count from the lower left corner.
#pragma once

#include "engine/base/Math.h"
#include "engine/render/Material.h"
#include "motion/runtime/VxTypes.h"

struct VxMeshInfoParameter;

struct VxMesh {
    struct Box {
        Vector3 center, size;
    };
    Box Bounds() const;

    VxMeshTypes type = VxMeshTypes::Normal;
    std::vector<Vector3> vertices, normals;
    std::vector<uint16_t> triangles;
    std::vector<Vector2> uv;
    std::vector<Color> colors, colorOffsets;   // the offsets are added to the picture
};

namespace VxCommon {

// A part of a texture; what is stored turned by a quarter is shown upright.
struct TextureRegion {
    Vector2 offset, size;
    bool isRotated = false;

    Vector2 At(float x, float y) const;   // from (0, 0), its lower left corner, to (1, 1)
};

// A picture's four corners: lower left, upper right, lower right, upper left
VxMesh CreateMesh(Vector2 size, Vector2 offset, const TextureRegion& region);
std::vector<Vector2> CornersOf(const TextureRegion& region);

// Sixteen places, row by row from below. The borders keep their size when it is scaled, as long as there is room; they
// are given as parts of the size: left, bottom, right, top.
VxMesh CreateNinesliceMesh(Vector2 size, Vector2 offset, const TextureRegion& region, Vector4 slices);
void UpdateNinesliceVertexPositionList(Vector2 size, Vector2 scale, Vector4 slices, Vector2 pivot,
                                       std::vector<Vector3>& vertices);

// Leaves a strip or band of a picture with four corners; above 1 it stays whole.
void FillPlane(VxMesh& mesh, float percent, const TextureRegion& region, VxFillType type);

// Shapes of one unit, for effects
const VxMesh* GetPrimitiveMesh(VxPrimitiveMeshTypes type);   // null for None

struct Margins {   // parts of the size
    float top = 0, bottom = 0, right = 0, left = 0;
};
void FixMeshColors(VxMesh& mesh);   // where some lack
void FixMeshSize(VxMesh& mesh, Vector2 size, const Margins& margins, bool keepsAspect);
void OffsetMesh(VxMesh& mesh, Vector3 position, Vector3 degrees, Vector3 scaleOffset);   // about its middle
void InvertMeshNormal(VxMesh& mesh);
void FixMeshUV(VxMesh& mesh, const TextureRegion& region, Vector2 textureSize, Vector2 size, const Margins& margins);
void OffsetMeshUV(VxMesh& mesh, Vector2 offset, Vector2 scale);

// Keeps a texture that scrolls for long from losing its precision
inline Vector2 FixUV(Vector2 value) { return {std::fmod(value.x, 10.0f), std::fmod(value.y, 10.0f)}; }

}
