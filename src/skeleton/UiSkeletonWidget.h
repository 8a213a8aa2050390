// A figure among the widgets of a panel, drawn, coloured and cut like them.
#pragma once

#include "engine/skeleton/SkeletonPlayer.h"
#include "engine/ui/UIWidget.h"

class Shader;

// The figure's parts as they were drawn last, four vertices each: lower left, upper left, upper right, lower right.
class CachedMeshGenerator {
public:
    float scale = 1;
    std::vector<Vertex> vertices;

    void Update(const Skeleton& skeleton);
};

class UiSkeletonWidget : public UIWidget, public SkeletonPlayer {
public:
    // Makes the figure of its data, in its first skin and motion. One that is there stays, unless it is to be replaced.
    void Initialize(bool overwrite);
    void Clear() { SetSkeletonDataAsset(nullptr); }   // and shows nothing
    void UpdateMesh();

    const CachedMeshGenerator& SkeletonMeshGenerator() const { return meshGenerator; }

    Ref<Texture> MainTexture() const override;
    Ref<Material> GetMaterial() const override { return material; }   // its own, unless another one was set
    void SetMaterial(Ref<Material> value);
    void SetShader(const Shader* shader);

    void MakePixelPerfect() override;   // the size of the skeleton; an error without one

    bool freeze = false;   // stands still as it is
    float scale = 1;       // counts twice, for its parts and for the whole

    void Fields(FieldList& list) override;

protected:
    UiSkeletonWidget() { isSharp = false; }

    void Wake() override;
    void Update() override;
    void LateUpdate() override;
    void OnFill(std::vector<Vertex>& vertices) override;

    Ref<SkeletonDataAsset> dataAsset;
    std::string initialSkinName = "default";
    std::string animationName;

private:
    CachedMeshGenerator meshGenerator;
    Ref<Material> material;
    std::unique_ptr<Material> ownMaterial;
};
