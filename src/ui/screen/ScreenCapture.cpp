/*
 * Turns what a camera sees into a texture as large as the box collider. Init has to come first: it
 * makes the textures and decides whether Update repeats Exec in each frame or the owner calls it.
 * The image goes from the whole screen to its middle part, through the mask material if there is
 * one, and then as pixels into tex2D.
 */
#include "ui/screen/ScreenCapture.h"

#include "engine/input/BoxCollider.h"
#include "engine/render/Camera.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"

#include <cmath>

FIELDS(ScreenCapture, boxCollider)

void ScreenCapture::Init(Ref<Camera> camera, Ref<Texture> mask, bool isEveryFrame)
{
    targetCamera = camera;
    boxCollider->SetEnabled(false);   // it only marks the place
    Vector2 screen = ViewManager::Instance()->ActiveScreenSizeInUIRoot();
    nowRenderTexture =
        std::make_unique<RenderTexture>(static_cast<int>(std::ceil(screen.x)), static_cast<int>(std::ceil(screen.y)));
    // The box is measured here once; a later change of its size needs another Init.
    int width = static_cast<int>(boxCollider->size.x), height = static_cast<int>(boxCollider->size.y);
    resizeRenderTexture = std::make_unique<RenderTexture>(width, height);
    tex2D = std::make_unique<Texture>(width, height);
    if (mask) {
        processedRenderTexture = std::make_unique<RenderTexture>(width, height);
        maskMaterial.emplace(Shader::Find("Halvane/Unlit/Transparent Masked"));
        maskMaterial->SetTexture("_Mask", mask);
    }
    SetEnabled(isEveryFrame);
}

void ScreenCapture::Exec()
{
    targetCamera->Render(*nowRenderTexture);
    Vector2 screen(static_cast<float>(nowRenderTexture->Width()), static_cast<float>(nowRenderTexture->Height()));
    Vector2 box(static_cast<float>(tex2D->Width()), static_cast<float>(tex2D->Height()));
    float safeAreaY = ScreenWrapper::GetUiSafeArea().y;
    resizeRenderTexture->Clear();
    // The source is given in fractions of the screen. A box 400 wide on 1280 covers 0.3125 and
    // starts at (1 - 0.3125) / 2 = 0.34375. The safe area's y lowers the vertical start by half
    // its own share.
    resizeRenderTexture->Draw(
        *nowRenderTexture, {0, 0, box.x, box.y},
        {(1 - box.x / screen.x) / 2, (1 - (box.y + safeAreaY) / screen.y) / 2, box.x / screen.x, box.y / screen.y});
    if (maskMaterial)
        processedRenderTexture->Fill(*resizeRenderTexture, &*maskMaterial);
    tex2D->Write(0, 0, (maskMaterial ? processedRenderTexture : resizeRenderTexture)->Pixels());
}
