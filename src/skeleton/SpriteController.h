// One picture in the scene, outside of any panel. The object's scale is the picture's size.
#pragma once

#include "skeleton/ColorShader.h"

class SpriteController : public DrawnComponent {
public:
    void Init();
    void Init(Ref<SceneObject> parent);   // which it becomes a child of, where it stands

    void ChangeMaterial(Ref<Material> material);   // and shows it in its own size
    void SetHide();                                // until the next one
    bool IsSettingTexture() const { return drawable.material && tex2D; }

    int Depth() const { return colorShader.Depth(); }
    void SetDepth(int depth) { colorShader.SetDepth(depth); }
    Color CurColor() const { return colorShader.CurColor(); }
    void SetCurColor(Color color) { colorShader.SetCurColor(color); }
    Color CurColorOffset() const { return colorShader.CurColorOffset(); }
    void SetCurColorOffset(Color offset) { colorShader.SetCurColorOffset(offset); }
    void FadeIn(float timeMax, Action<> onFinish = nullptr) { colorShader.FadeIn(*this, timeMax, onFinish); }
    void FadeOut(float timeMax, Action<> onFinish = nullptr) { colorShader.FadeOut(*this, timeMax, onFinish); }

protected:
    void SetMaterialOnly(Ref<Material> material);   // the scale stays

    Ref<Texture> tex2D;

private:
    void Wake() override;
    void OnEnable() override { placeVersion = -1; }
    void OnDisable() override { drawable.isVisible = false; }
    void LateUpdate() override;
    void Fill();

    ColorShader colorShader;
    int stripCount = -1;   // that were known of the picture
    int placeVersion = -1;
};
