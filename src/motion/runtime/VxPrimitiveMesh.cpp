// Round and square bodies that planes may show in place of a flat picture, one unit wide.
#include "motion/runtime/VxMesh.h"

#include <map>

// A surface of `columns` by `rows` fields; `place` takes (0, 0) to (1, 1) to where it lies.
template <class Place>
static void AddSurface(VxMesh& mesh, int columns, int rows, const Place& place)
{
    // Indices start after what the mesh already holds, so that a cube can add its six faces one
    // after another.
    size_t first = mesh.vertices.size();
    for (int y = 0; y <= rows; y++)
        for (int x = 0; x <= columns; x++) {
            // Where a round surface closes, the last column lies on the first but has its own
            // vertices, since u is 1 there and not 0.
            float u = static_cast<float>(x) / static_cast<float>(columns), v = static_cast<float>(y) / static_cast<float>(rows);
            mesh.vertices.push_back(place(u, v));
            mesh.uv.push_back({u, v});
        }
    for (int y = 0; y < rows; y++)
        for (int x = 0; x < columns; x++) {
            // For a cube's second face, first is 4 and columns is 1, which gives the triangles 4 7
            // 5 and 4 6 7.
            int corner = static_cast<int>(first) + y * (columns + 1) + x;
            for (int next : {0, columns + 2, 1, 0, columns + 1, columns + 2})
                mesh.triangles.push_back(static_cast<uint16_t>(corner + next));
        }
}

static VxMesh MakePrimitive(VxPrimitiveMeshTypes type)
{
    constexpr int SIDES = 24;
    VxMesh mesh;
    mesh.type = VxMeshTypes::Mesh;
    auto around = [](float part, float radius, float y) {
        // Starts at -x and passes -z after a quarter turn.
        return Vector3(-std::cos(2 * PI * part) * radius, y, -std::sin(2 * PI * part) * radius);
    };
    switch (type) {
    case VxPrimitiveMeshTypes::Sphere:
        // The first and last rows shrink to the poles at y -0.5 and 0.5.
        AddSurface(mesh, SIDES, SIDES / 2, [&](float u, float v) {
            return around(u, std::sin(PI * v) * 0.5f, -std::cos(PI * v) * 0.5f);
        });
        break;
    case VxPrimitiveMeshTypes::Cylinder:
        // Just the side, without top or bottom.
        AddSurface(mesh, SIDES, 1, [&](float u, float v) { return around(u, 0.5f, v - 0.5f); });
        break;
    case VxPrimitiveMeshTypes::Ring:
        AddSurface(mesh, SIDES, 1, [](float u, float v) {
            float radius = 0.25f + v * 0.25f;
            return Vector3(-std::cos(2 * PI * u) * radius, std::sin(2 * PI * u) * radius, 0);
        });
        break;
    case VxPrimitiveMeshTypes::Cube:
        // The face at z -0.5 is turned to all six sides. They share no vertices, so each shows the
        // whole picture.
        for (Vector3 turn : {Vector3(0, 0), {0, 90}, {0, 180}, {0, 270}, {90, 0}, {-90, 0}})
            AddSurface(mesh, 1, 1, [&](float u, float v) {
                return Quaternion::Euler(turn) * Vector3(u - 0.5f, v - 0.5f, -0.5f);
            });
        break;
    default:
        AddSurface(mesh, 1, 1, [](float u, float v) { return Vector3(u - 0.5f, v - 0.5f, 0); });
    }
    for (Vector3 vertex : mesh.vertices) {
        float length = vertex.Length();
        bool isFlat = type == VxPrimitiveMeshTypes::Plane || type == VxPrimitiveMeshTypes::Ring;
        // Normals point away from the centre, on a cube too, where each axis of a corner's normal
        // measures about 0.577. The length check avoids a division by 0.
        mesh.normals.push_back(isFlat || length == 0 ? Vector3(0, 0, -1) : vertex * (1 / length));
    }
    VxCommon::FixMeshColors(mesh);
    return mesh;
}

const VxMesh* VxCommon::GetPrimitiveMesh(VxPrimitiveMeshTypes type)
{
    static std::map<VxPrimitiveMeshTypes, VxMesh> made;
    if (type == VxPrimitiveMeshTypes::None)
        return nullptr;
    // A std::map leaves its elements in place when it grows, so pointers returned earlier stay
    // good.
    auto found = made.find(type);
    return found != made.end() ? &found->second : &made.emplace(type, MakePrimitive(type)).first->second;
}
