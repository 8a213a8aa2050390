#include "skeleton/SpriteController.h"

void SpriteController::Wake()
{
    drawable.isVisible = false;
    for (Vector2 corner : {Vector2{0, 0}, {0, 1}, {1, 1}, {1, 0}})
        drawable.vertices.push_back({corner - Vector2{0.5f, 0.5f}, {corner.x, 1 - corner.y}});
    drawable.Changed();
    colorShader.Init(this, true);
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
}

void SpriteController::SetHide() { SetMaterialOnly(nullptr); }

void SpriteController::ChangeMaterial(Ref<Material> material)
{
    SetMaterialOnly(material);
    if (tex2D)
        sceneObject->SetLocalScale({static_cast<float>(tex2D->Width()), static_cast<float>(tex2D->Height()), 1});
}

void SpriteController::LateUpdate()
{
    drawable.isVisible = IsSettingTexture();
    drawable.layer = sceneObject->layer;
    if (placeVersion != sceneObject->PlaceVersion()) {
        placeVersion = sceneObject->PlaceVersion();
        drawable.toWorld = sceneObject->ToWorld();
    }
}
