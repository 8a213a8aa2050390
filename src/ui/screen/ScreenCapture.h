// Makes a picture of the middle of the screen as a camera sees it, cut to the size of a box and, with a mask, to a
// shape.
#pragma once

#include "engine/render/Material.h"
#include "engine/render/RenderTexture.h"
#include "engine/scene/Component.h"

#include <memory>
#include <optional>

class BoxCollider;
class Camera;

class ScreenCapture final : public Component {
public:
    void Init(Ref<Camera> camera, Ref<Texture> mask = nullptr, bool isEveryFrame = false);
    void Exec();
    Ref<Texture> Tex2D() const { return tex2D.get(); }   // as large as the box, in units

    void Fields(FieldList& list) override;

private:
    void Wake() override { SetEnabled(false); }
    void Update() override { Exec(); }

    Ref<BoxCollider> boxCollider;
    Ref<Camera> targetCamera;
    std::unique_ptr<RenderTexture> nowRenderTexture;         // the whole screen,
    std::unique_ptr<RenderTexture> resizeRenderTexture;      // its part,
    std::unique_ptr<RenderTexture> processedRenderTexture;   // and that through the mask
    std::unique_ptr<Texture> tex2D;
    std::optional<Material> maskMaterial;
};
