#include "motion/runtime/VxMesh.h"

#include "motion/runtime/VxCommon.h"

#include <algorithm>

VxMesh::Box VxMesh::Bounds() const
{
    if (vertices.empty())
        return {};
    Vector3 low = vertices[0], high = vertices[0];
    for (Vector3 vertex : vertices) {
        low = {std::min(low.x, vertex.x), std::min(low.y, vertex.y), std::min(low.z, vertex.z)};
        high = {std::max(high.x, vertex.x), std::max(high.y, vertex.y), std::max(high.z, vertex.z)};
    }
    return {(low + high) * 0.5f, high - low};
}

Vector2 VxCommon::TextureRegion::At(float x, float y) const
{
    // When turned, going right in the picture means going down in the texture, and going up means
    // going right. So (0, 0) lies at the region's upper left corner and (1, 0) at its offset.
    return isRotated ? Vector2(offset.x + y * size.x, offset.y + (1 - x) * size.y)
                     : Vector2(offset.x + x * size.x, offset.y + y * size.y);
}

std::vector<Vector2> VxCommon::CornersOf(const TextureRegion& region)
{
    return {region.At(0, 0), region.At(1, 1), region.At(1, 0), region.At(0, 1)};
}

// A list of the wrong length is replaced as a whole, not topped up; one of the right length keeps
// its colours.
void VxCommon::FixMeshColors(VxMesh& mesh)
{
    size_t count = mesh.vertices.size();
    if (mesh.colors.size() != count)
        mesh.colors.assign(count, WHITE);
    if (mesh.colorOffsets.size() != count)
        mesh.colorOffsets.assign(count, TRANSPARENT);
}

VxMesh VxCommon::CreateMesh(Vector2 size, Vector2 offset, const TextureRegion& region)
{
    VxMesh mesh;
    Vector2 half = size * 0.5f;
    mesh.vertices = {offset - half, offset + half, offset + Vector2(half.x, -half.y), offset + Vector2(-half.x, half.y)};
    // Both triangles share the diagonal from 0 to 1 and run clockwise as seen from the side the
    // normals point to.
    mesh.triangles = {0, 1, 2, 0, 3, 1};
    mesh.normals.assign(4, {0, 0, -1});
    mesh.uv = CornersOf(region);
    FixMeshColors(mesh);
    return mesh;
}

VxMesh VxCommon::CreateNinesliceMesh(Vector2 size, Vector2 offset, const TextureRegion& region, Vector4 slices)
{
    VxMesh mesh;
    mesh.type = VxMeshTypes::NineSlice;
    // Borders of 0.25 on the left and right put the columns at 0, 0.25, 0.75 and 1.
    float columns[] = {0, slices.x, 1 - slices.z, 1}, rows[] = {0, slices.y, 1 - slices.w, 1};
    for (float y : rows)
        for (float x : columns) {
            mesh.vertices.push_back(offset + Vector2(size.x * (x - 0.5f), size.y * (y - 0.5f)));
            mesh.uv.push_back(region.At(x, y));
        }
    for (int row = 0; row < 3; row++)
        for (int column = 0; column < 3; column++) {
            uint16_t first = static_cast<uint16_t>(4 * row + column);
            // In a grid four wide, +1 is the place to the right, +4 the one above and +5 the one
            // across, which gives two triangles per cell.
            for (int next : {0, 5, 1, 0, 4, 5})
                mesh.triangles.push_back(static_cast<uint16_t>(first + next));
        }
    mesh.normals.assign(16, {0, 0, -1});
    FixMeshColors(mesh);
    return mesh;
}

void VxCommon::UpdateNinesliceVertexPositionList(Vector2 size, Vector2 scale, Vector4 slices, Vector2 pivot,
                                                 std::vector<Vector3>& vertices)
{
    // The parts are measured from the middle and multiplied by the scale below, so the border is
    // divided by it first. At scale 2 a border of 0.25 is cut at 0.375, which lands at 0.75 of the
    // size with the edge at 1: still 0.25 wide. At scale 0.4 the cut is held at 0, and the borders
    // meet in the middle.
    auto cut = [](float border, float scaled) { return scaled == 0 ? 0 : std::clamp(0.5f - border / scaled, 0.0f, 0.5f); };
    float columns[] = {-0.5f, -cut(slices.x, scale.x), cut(slices.z, scale.x), 0.5f};
    float rows[] = {-0.5f, -cut(slices.y, scale.y), cut(slices.w, scale.y), 0.5f};
    // The first term keeps the place at minus the pivot where it is. With size 100, pivot 50 and
    // scale 2 the left edge stays at -50 while the right one goes from 50 to 150. The list must
    // already have sixteen places, in the order of CreateNinesliceMesh.
    for (int i = 0; i < 16; i++)
        vertices[i] = {(scale.x - 1) * pivot.x + scale.x * size.x * columns[i % 4],
                       (scale.y - 1) * pivot.y + scale.y * size.y * rows[i / 4], 0};
}

void VxCommon::FillPlane(VxMesh& mesh, float percent, const TextureRegion& region, VxFillType type)
{
    // Nine-slice meshes and most shapes don't have four corners and stay whole.
    if (type == VxFillType::None || mesh.vertices.size() != 4 || mesh.uv.size() != 4 || percent > 1)
        return;
    percent = std::max(percent, 0.0f);
    float left = 0, right = 1, bottom = 0, top = 1;
    switch (type) {
    case VxFillType::TopToButtom:
        // At 0.25 the bottom rises to 0.75, so the upper quarter is left.
        bottom = 1 - percent;
        break;
    case VxFillType::ButtomToTop:
        top = percent;
        break;
    case VxFillType::LeftToRight:
        right = percent;
        break;
    case VxFillType::RightToLeft:
        left = 1 - percent;
        break;
    case VxFillType::CenterToSide:
        left = (1 - percent) / 2;
        right = (1 + percent) / 2;
        break;
    // Every other type keeps a band around the middle height: 0.5 leaves 0.25 to 0.75.
    default:
        bottom = (1 - percent) / 2;
        top = (1 + percent) / 2;
    }
    // Taken before the loop overwrites the corners. They must be those of the whole picture, as a
    // strip that was already cut would be cut again.
    Vector3 origin = mesh.vertices[0], across = mesh.vertices[2] - origin, up = mesh.vertices[3] - origin;
    Vector2 corners[] = {{left, bottom}, {right, top}, {right, bottom}, {left, top}};
    for (int i = 0; i < 4; i++) {
        mesh.vertices[i] = origin + across * corners[i].x + up * corners[i].y;
        mesh.uv[i] = region.At(corners[i].x, corners[i].y);
    }
}

void VxCommon::FixMeshSize(VxMesh& mesh, Vector2 size, const Margins& margins, bool keepsAspect)
{
    VxMesh::Box box = mesh.Bounds();
    // The box's width and height are divided by below.
    if (box.size.x == 0 || box.size.y == 0)
        return;
    float width = size.x * (1 - margins.right - margins.left), height = size.y * (1 - margins.top - margins.bottom);
    if (keepsAspect) {
        float aspect = box.size.x / box.size.y;
        // The largest box of the shape's proportions that fits: a square shape in 200 by 100
        // becomes 100 by 100.
        width = std::min(width, height * aspect);
        height = std::min(height, width / aspect);
    }
    for (Vector3& vertex : mesh.vertices) {
        // Unequal margins also shift the shape. With 0.2 on the left and none on the right it is
        // 0.8 wide and moves right by 0.1, so it spans -0.3 to 0.5 of the size. Depth isn't
        // scaled.
        Vector3 d = vertex - box.center;
        vertex = {width * d.x / box.size.x - size.x * (margins.right - margins.left) / 2,
                  height * d.y / box.size.y - size.y * (margins.top - margins.bottom) / 2, d.z};
    }
}

void VxCommon::OffsetMesh(VxMesh& mesh, Vector3 position, Vector3 degrees, Vector3 scaleOffset)
{
    if (position == Vector3() && degrees == Vector3() && scaleOffset == Vector3())
        return;
    Vector3 center = mesh.Bounds().center;
    Quaternion turn = Quaternion::Euler(degrees);
    // Turned first and scaled after, so the scale acts along the plane's axes and not the shape's
    // own. An offset of 0.5 means 1.5 times the size.
    for (Vector3& vertex : mesh.vertices)
        vertex = (turn * (vertex - center)) * (Vector3(1, 1, 1) + scaleOffset) + center + position;
}

void VxCommon::InvertMeshNormal(VxMesh& mesh)
{
    for (Vector3& normal : mesh.normals)
        normal = -normal;
}

void VxCommon::FixMeshUV(VxMesh& mesh, const TextureRegion& region, Vector2 textureSize, Vector2 size,
                         const Margins& margins)
{
    if (mesh.uv.empty())
        return;
    Vector2 sum, low = mesh.uv[0], high = mesh.uv[0];
    for (Vector2 uv : mesh.uv) {
        sum = sum + uv;
        low = {std::min(low.x, uv.x), std::min(low.y, uv.y)};
        high = {std::max(high.x, uv.x), std::max(high.y, uv.y)};
    }
    // Texture places are measured from the average of all vertices, which then lands in the
    // region's middle.
    Vector2 mean = sum * (1 / static_cast<float>(mesh.uv.size())), middle = region.offset + region.size * 0.5f;
    // Places that don't differ along an axis would divide by zero; they all go to the middle.
    auto part = [](float distance, float spread) { return spread == 0 ? 0 : distance / spread; };
    for (Vector2& uv : mesh.uv) {
        Vector2 n{part(uv.x - mean.x, high.x - low.x), part(uv.y - mean.y, high.y - low.y)};
        if (region.isRotated) {
            // A quarter turn clockwise, as in TextureRegion::At: the lower right corner (0.5,
            // -0.5) becomes (-0.5, -0.5), the region's offset.
            n = Rotate2DPosition(n, {}, -90);
            uv = middle + Vector2(region.size.x * n.x, region.size.y * n.y);
        } else {
            uv = middle + Vector2((1 - margins.right - margins.left) * region.size.x * n.x -
                                      size.x * (margins.right - margins.left) / 2 / textureSize.x,
                                  (1 - margins.top - margins.bottom) * region.size.y * n.y -
                                      size.y * (margins.top - margins.bottom) / 2 / textureSize.y);
        }
    }
}

void VxCommon::OffsetMeshUV(VxMesh& mesh, Vector2 offset, Vector2 scale)
{
    // The offset is scaled too: 0.3 with offset 0.1 and scale 2 becomes 0.8.
    for (Vector2& uv : mesh.uv)
        uv = {scale.x * (offset.x + uv.x), scale.y * (offset.y + uv.y)};
}
