/*
 * Draws one texture as a stack of quads that leave out its empty margins. Changing the material
 * merely marks the quads as outdated; LateUpdate rebuilds them and passes visibility, layer and
 * place on to the drawable.
 */
#include "skeleton/SpriteController.h"

#include "engine/render/FilledStrips.h"

void SpriteController::Wake()
{
    drawable.isVisible = false;
    colorShader.Init(this, true);
}

// Pixels that show nothing take as long to draw as others, and a house leaves most of its picture empty.
void SpriteController::Fill()
{
    drawable.vertices.clear();
    auto add = [this](float left, float right, float top, float bottom) {
        for (Vector2 place : {Vector2{left, bottom}, {left, top}, {right, top}, {right, bottom}})
            drawable.vertices.push_back({Vector2{place.x - 0.5f, 0.5f - place.y}, place});
    };
    // The strips are rows of equal height from the top down. The second of four covers 0.25 to 0.5
    // of the picture, so its quad reaches from y = 0.25 down to 0.
    const auto& strips = FilledStripsOf(*tex2D);
    auto count = static_cast<float>(strips.size());
    for (size_t i = 0; i < strips.size(); i++)
        if (strips[i].left < strips[i].right)
            add(strips[i].left, strips[i].right, static_cast<float>(i) / count, static_cast<float>(i + 1) / count);
    if (strips.empty())
        add(0, 1, 0, 1);
    drawable.Changed();
}

void SpriteController::Init()
{
    sceneObject->SetLocalScale({1, 1, 0});
    colorShader.Init(this, true);
}

void SpriteController::Init(Ref<SceneObject> parent)
{
    sceneObject->SetParent(parent);
    Init();
}

void SpriteController::SetMaterialOnly(Ref<Material> material)
{
    SetMaterial(material);
    tex2D = material ? material->GetTexture() : nullptr;
    // No picture has -1 strips, so the next LateUpdate with a texture calls Fill even if both
    // pictures have equally many.
    stripCount = -1;
}

void SpriteController::SetHide() { SetMaterialOnly(nullptr); }

void SpriteController::ChangeMaterial(Ref<Material> material)
{
    SetMaterialOnly(material);
    // The quads span one unit in all, so the scale alone gives the size.
    if (tex2D)
        sceneObject->SetLocalScale({static_cast<float>(tex2D->Width()), static_cast<float>(tex2D->Height()), 1});
}

void SpriteController::LateUpdate()
{
    drawable.isVisible = IsSettingTexture();
    drawable.layer = sceneObject->layer;
    if (int known = tex2D ? static_cast<int>(FilledStripsOf(*tex2D).size()) : stripCount; known != stripCount) {
        stripCount = known;
        Fill();
    }
    if (placeVersion != sceneObject->PlaceVersion()) {
        placeVersion = sceneObject->PlaceVersion();
        drawable.toWorld = sceneObject->ToWorld();
    }
}
