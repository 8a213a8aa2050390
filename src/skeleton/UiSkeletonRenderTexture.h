// Draws figures, with a picture behind them if there is one, into a texture that a widget shows: so a whole scene can be
// faded and coloured as one picture.
#pragma once

#include "engine/render/RenderTexture.h"
#include "engine/scene/Component.h"

class Material;
class UITexture;
class UiSkeletonController;

class UiSkeletonRenderTexture : public Component {
public:
    void SetupForStill(int width, int height, Ref<Texture> background);
    void SetupForFull(Ref<UiSkeletonController> controller);   // one figure in its whole size; makes the widget

    void ClearUiSkeletonController() { uiSkeletonController.Clear(); }
    void AddUiSkeletonController(Ref<UiSkeletonController> controller) { uiSkeletonController.Add(controller); }
    Ref<UiSkeletonController> GetTopOfUiSkeletonControllerList() const;   // the first, or null

    Color GetColor() const;   // white without a widget
    void SetColor(Color color);
    Ref<Texture> BgTexture() const { return bgTexture; }
    void SetBgTexture(Ref<Texture> texture) { bgTexture = texture; }

    Ref<UITexture> RenderTargetTexture;   // shows what is drawn

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Update() override;
    void OnDestroy() override { destroyTexture(); }

    void MakeTexture(int width, int height);
    void destroyTexture();

    std::string bgShader;   // for the picture behind; "" for the usual one
    bool isFull = false;    // never shows a picture behind

    List<Ref<UiSkeletonController>> uiSkeletonController;
    Ref<Texture> bgTexture;
    std::unique_ptr<Material> bgMaterial, fullMaterial;
    std::unique_ptr<RenderTexture> renderTexture;
    Ref<UITexture> uiTextureMadeByCode;
    float renderOffsetY = 0, renderScale = 1;
};
