/*
 * Takes the small pictures that stand for a thing. KeepThumbnails asks for a bare thumbnail and,
 * at level 1, for an icon too; KeepOne fits the mesh into either size, and PutOnTile then paints a
 * tile behind the icon where the thing leaves room.
 */
#include "tools/furniture/Thumbnails.h"

#include "tools/drawing/Format.h"
#include "tools/furniture/Camera.h"

// Icons of all kinds of things lie on such a tile.
static void PutOnTile(Picture& picture)
{
    constexpr Vector EDGE = {0.86f, 0.66f, 0.42f}, UPPER = {1, 0.97f, 0.9f}, LOWER = {1, 0.86f, 0.62f};
    auto inside = [&](float x, float y, float margin, float below,
                      float round) {   // 0 to 1: a square with round corners
        // Half the width serves both directions, so the picture has to be square.
        float half = float(picture.width) / 2 - margin;
        // below lifts the lower side only: at 128 pixels the tile spans 5 to 123 and its face 8.5
        // to 115.5, which leaves a rim of 3.5 above and 7.5 below.
        float dx = std::abs(x - float(picture.width) / 2) - half + round,
              dy = std::abs(y + below / 2 - float(picture.height) / 2) - half + below / 2 + round;
        float out = std::hypot(std::max(dx, 0.0f), std::max(dy, 0.0f)) + std::min(std::max(dx, dy), 0.0f) - round;
        return std::clamp(0.5f - out, 0.0f, 1.0f);
    };
    for (int y = 0; y < picture.height; y++)
        for (int x = 0; x < picture.width; x++) {
            uint32_t& pixel = picture.pixels[size_t(y) * picture.width + x];
            float px = float(x) + 0.5f, py = float(y) + 0.5f, cover = float(pixel >> 24) / 255;
            float tile = inside(px, py, 5, 0, 18), alpha = cover + tile * (1 - cover);
            Vector face = Mix(UPPER, LOWER, py / float(picture.height));
            // The stored color isn't multiplied by alpha, so each share is divided by it; 0.001
            // avoids a division by 0 in the empty corners.
            Vector behind =
                Mix(EDGE, face, inside(px, py, 8.5f, 4, 15)) * (tile * (1 - cover) / std::max(alpha, 0.001f));
            auto mix = [&](int shift, float color) {
                float own = float(pixel >> shift & 255) * cover / std::max(alpha, 0.001f);
                return uint32_t(std::min(own + color * 255, 255.0f) + 0.5f) << shift;
            };
            pixel = mix(0, behind.x) | mix(8, behind.y) | mix(16, behind.z) | uint32_t(alpha * 255 + 0.5f) << 24;
        }
}

static void KeepOne(const Mesh& mesh, const std::string& place, int width, int height, bool isOnTile, const Kit& kit)
{
    kit.KeepPicture(place, mesh, Format("thumbnail %d %d", width, height), [&] {
        Edges edges = mesh.Around();
        float wide = edges.right - edges.left + 4, high = edges.bottom - edges.top + 4, margin = isOnTile ? 22 : 0;
        // For an icon of a mesh 60 by 40 units, 106 / 64 gives 1.66 and 106 / 44 gives 2.41, so
        // the density is 1.66. The 2 keeps small things from being blown up.
        float density = std::min({(float(width) - margin) / wide, (float(height) - margin) / high, 2.0f});
        Frame frame{(edges.left + edges.right - float(width) / density) / 2,
                    (edges.top + edges.bottom - float(height) / density) / 2, width, height, density};
        Picture picture = Camera(mesh, "room", Camera::NONE).Take(frame);
        if (isOnTile)
            PutOnTile(picture);
        return picture.EncodePng();
    });
}

void KeepThumbnails(const Mesh& mesh, int itemId, int level, const Kit& kit)
{
    KeepOne(mesh, Format("pictures/furniture/%d_%d_thumbnail", itemId, level), 200, 120, false, kit);
    // The icon's name holds no level, so other levels would go to the same place.
    if (level == 1)
        KeepOne(mesh, Format("pictures/icon_room_item_%d", itemId), 128, 128, true, kit);
}
