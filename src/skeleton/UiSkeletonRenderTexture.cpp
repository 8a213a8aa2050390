/*
 * Redraws a texture from a list of figures in Update and shows it through a UITexture.
 * SetupForStill uses the widget that RenderTargetTexture already refers to, and its figures are
 * added separately. SetupForFull makes a widget for a single figure. In both cases a figure has to
 * be in its render texture mode, or it draws nothing here.
 */
#include "skeleton/UiSkeletonRenderTexture.h"

#include "engine/render/Material.h"
#include "engine/render/Renderer.h"
#include "engine/ui/UITexture.h"
#include "skeleton/ShaderDefine.h"
#include "skeleton/UiSkeletonController.h"

FIELDS(UiSkeletonRenderTexture, Optional(RenderTargetTexture), Optional(bgShader), Optional(isFull))

void UiSkeletonRenderTexture::Wake()
{
    if (!bgShader.empty())
        bgMaterial = std::make_unique<Material>(Shader::Find(bgShader));
}

void UiSkeletonRenderTexture::SetupForStill(int width, int height, Ref<Texture> background)
{
    SetActive(true);
    destroyTexture();
    bgTexture = background;
    MakeTexture(width, height);
    renderOffsetY = -360;   // the figures' origin lies in the middle of the lower 720 units
    renderScale = 1;
}

void UiSkeletonRenderTexture::SetupForFull(Ref<UiSkeletonController> controller)
{
    constexpr float SCALE = 0.74f;
    constexpr int WIDTH = 1414, HEIGHT = 1024;
    destroyTexture();
    // Without this the figure would appear in its panel and leave the texture empty.
    controller->SetDrawToRenderTextureMode(true);
    uiSkeletonController = {controller};
    Ref<SceneObject> object = SceneObject::Create("RenderTargetTexture", controller->sceneObject);
    object->SetActive(false);
    // The second reference marks the widget as made here, so destroyTexture leaves alone one that
    // was set from outside.
    uiTextureMadeByCode = RenderTargetTexture = object->AddComponent<UITexture>();
    fullMaterial = std::make_unique<Material>(ShaderDefine::GetShader(eShader::VERTEX_COLOR_SEPARATE_UI));
    RenderTargetTexture->SetMaterial(fullMaterial.get());
    RenderTargetTexture->SetDepth(controller->Depth());
    // This is 1 / 0.74 and undoes SCALE, so the figure keeps its size. The 1024 units of height
    // become about 1384, and half of that is the 692 by which the widget is raised.
    object->SetLocalScale(Vector3{1, 1, 1} * 1.3513514f);
    object->SetLocalPosY(692);   // so that it stands on the figure's feet
    MakeTexture(WIDTH, HEIGHT);
    renderOffsetY = 0;
    renderScale = SCALE;
}

void UiSkeletonRenderTexture::MakeTexture(int width, int height)
{
    renderTexture = std::make_unique<RenderTexture>(width, height);
    renderTexture->name = "MixTexture";
    RenderTargetTexture->SetActive(true);
    RenderTargetTexture->SetMainTexture(renderTexture.get());
    RenderTargetTexture->SetSize(width, height);
}

void UiSkeletonRenderTexture::destroyTexture()
{
    // The widget goes before the texture that it shows. Both references are cleared, so a second
    // call does nothing.
    if (uiTextureMadeByCode)
        uiTextureMadeByCode->sceneObject->Destroy();
    uiTextureMadeByCode = nullptr;
    renderTexture = nullptr;
}

void UiSkeletonRenderTexture::Update()
{
    // This returns before Clear, so with nothing to draw the texture keeps its last picture.
    if (!renderTexture || Renderer::IsResting() || (uiSkeletonController.IsEmpty() && !bgTexture))
        return;
    renderTexture->Clear();
    if (bgTexture && !isFull)
        renderTexture->Draw(*bgTexture, {0, 0, static_cast<float>(renderTexture->Width()),
                                         static_cast<float>(renderTexture->Height())},
                            {0, 0, 1, 1}, WHITE, bgMaterial.get());
    // Figures are drawn in the order of the list, later ones over earlier ones, and empty
    // references are passed over.
    for (Ref<UiSkeletonController> controller : uiSkeletonController)
        if (controller)
            controller->DrawToRenderTexture(*renderTexture, renderOffsetY, renderScale);
}

Ref<UiSkeletonController> UiSkeletonRenderTexture::GetTopOfUiSkeletonControllerList() const
{
    return uiSkeletonController.IsEmpty() ? nullptr : uiSkeletonController[0];
}

Color UiSkeletonRenderTexture::GetColor() const { return RenderTargetTexture ? RenderTargetTexture->GetColor() : WHITE; }

void UiSkeletonRenderTexture::SetColor(Color color)
{
    if (RenderTargetTexture)
        RenderTargetTexture->SetColor(color);
}
