/*
 * Draws a skeleton figure as quads of a panel. Wake makes the figure from the data asset; then
 * Update moves it on by the frame's time, LateUpdate turns the pose into vertices, and OnFill
 * hands copies of them to the panel. The mesh generator keeps the vertices in between, so a fill
 * shows the pose of the last UpdateMesh.
 */
#include "skeleton/UiSkeletonWidget.h"

#include "engine/render/Material.h"
#include "engine/scene/World.h"

FIELDS_ON(UIWidget, UiSkeletonWidget, Optional(initialSkinName), Optional(animationName), Optional(loop),
          Optional(timeScale), Optional(freeze), Optional(scale))

void CachedMeshGenerator::Update(const Skeleton& skeleton)
{
    // AppendQuads only adds, so the quads of the last pose must go first.
    vertices.clear();
    skeleton.AppendQuads(vertices, scale);
}

void UiSkeletonWidget::Wake()
{
    UIWidget::Wake();
    Initialize(false);
    UpdateMesh();
}

void UiSkeletonWidget::Initialize(bool overwrite)
{
    if ((IsValid() && !overwrite) || !dataAsset)
        return;
    SetSkeletonDataAsset(dataAsset);
    // The figure gets a material of its own; replacing the figure also replaces one given to
    // SetMaterial.
    ownMaterial = std::make_unique<Material>(dataAsset->GetMaterial());
    material = ownMaterial.get();
    if (!initialSkinName.empty() && initialSkinName != "default")
        GetSkeleton().SetSkin(initialSkinName);
    if (!animationName.empty())
        PlayAnime(animationName, loop);
}

void UiSkeletonWidget::UpdateMesh()
{
    if (IsValid()) {
        GetState().ShowNew(GetSkeleton());
        GetSkeleton().color = GetColor().WithAlpha(1);   // the panel applies the alpha
        meshGenerator.scale = scale;
        meshGenerator.Update(GetSkeleton());
    }
    MarkAsChanged();
}

void UiSkeletonWidget::Update()
{
    if (!freeze)
        Advance(World::Current().DeltaTime());
}

void UiSkeletonWidget::LateUpdate()
{
    if (!freeze)
        UpdateMesh();
}

void UiSkeletonWidget::OnFill(std::vector<Vertex>& vertices)
{
    if (!CanBeSeen())
        return;
    for (Vertex vertex : meshGenerator.vertices) {
        // The loop works on copies: scaling the cached vertices themselves would make the figure
        // grow or shrink with each fill.
        vertex.position = vertex.position * scale;
        vertices.push_back(vertex);
    }
}

Ref<Texture> UiSkeletonWidget::MainTexture() const
{
    return GetSkeletonDataAsset() ? &GetSkeletonDataAsset()->GetTexture() : nullptr;
}

void UiSkeletonWidget::SetMaterial(Ref<Material> value)
{
    material = value;
    MarkAsChanged();
}

void UiSkeletonWidget::SetShader(const Shader* shader)
{
    if (material)
        material->SetShader(shader);
    MarkAsChanged();
}

void UiSkeletonWidget::MakePixelPerfect()
{
    const SkeletonData& data = GetSkeleton().Data();
    SetSize(static_cast<int>(data.width * scale), static_cast<int>(data.height * scale));
}
