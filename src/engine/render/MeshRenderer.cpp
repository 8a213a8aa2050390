/*
 * Builds a sheet of small squares for its drawable. OnEnable shows it and marks it stale;
 * LateUpdate then refills the vertices only while they are stale or the picture flows. When just
 * the object moves, a new matrix is enough, because the vertices lie in the sheet's own space.
 */
#include "engine/render/MeshRenderer.h"

#include "engine/scene/World.h"

FIELDS(MeshRenderer, Optional(texture), size, tiling, flow, color, isUpright, sortingOrder)

MeshRenderer::MeshRenderer() { drawable.isVisible = false; }

void MeshRenderer::OnEnable()
{
    drawable.isVisible = isStale = true;
    drawable.sortingOrder = sortingOrder;
    if (!drawable.material && texture)
        drawable.material = &texture->DefaultMaterial();
}

void MeshRenderer::OnDisable() { drawable.isVisible = false; }

void MeshRenderer::SetColor(Color value)
{
    // Keeps a refill that is already due, even if the same colour is set again.
    isStale |= !(value == color);
    color = value;
}

void MeshRenderer::LateUpdate()
{
    drawable.layer = sceneObject->layer;
    if (placeVersion != sceneObject->PlaceVersion()) {
        placeVersion = sceneObject->PlaceVersion();
        drawable.toWorld = sceneObject->ToWorld();
    }
    if (!isStale && !IsMoving())
        return;
    isStale = false;
    drawable.vertices.clear();
    Fill(drawable.vertices);
    drawable.Changed();
}

// In parts, since haze is worked out at their corners.
void MeshRenderer::Fill(std::vector<Vertex>& vertices)
{
    Ref<Texture> picture = drawable.material ? drawable.material->GetTexture() : nullptr;
    // This changes the texture itself, so it holds for whatever else draws with it.
    if (picture && (tiling != Vector2{1, 1} || flow != Vector2{}))
        picture->wrap = Texture::REPEAT;

    constexpr int PARTS = 12;
    Vector2 flown = flow * World::Current().Time();
    // Dropping whole pictures doesn't show on a repeating texture: 0.3 a second gives 1.5 after 5
    // seconds, kept as 0.5.
    flown = {std::fmod(flown.x, 1.0f), std::fmod(flown.y, 1.0f)};   // large numbers would lose the small steps
    uint32_t packed = PackColor(color);
    auto add = [&](int x, int y) {
        Vector2 part{float(x) / PARTS, float(y) / PARTS};
        float across = (part.x - 0.5f) * size.x, along = (part.y - 0.5f) * size.y;
        vertices.push_back({isUpright ? Vector3{across, along} : Vector3{across, 0, along},
                            {part.x * tiling.x - flown.x, (1 - part.y) * tiling.y + flown.y}, packed});
    };
    // Makes 12 x 12 squares of 4 corners, 576 vertices; neighbours don't share theirs.
    for (int y = 0; y < PARTS; y++)
        for (int x = 0; x < PARTS; x++)
            for (auto [right, up] : {std::pair(0, 0), {0, 1}, {1, 1}, {1, 0}})
                add(x + right, y + up);
}
