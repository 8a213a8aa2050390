// One picture of the background, with the material and the effect that some pictures have.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class EffectObject;
class Material;
class UIPanel;
class UITexture;
enum class eResourceId : int;

class BgData final : public Component, private ManagerReferences {
public:
    void LoadTexture(eResourceId resource, int id);   // instead of what it held; invisible until it fades in
    void DestoryResource(bool isUnload);
    bool IsSameRes(eResourceId resource, int id) const { return ResBgId == resource && BgId == id; }

    // To be started. Without time they are done at once.
    Routine FadeIn(float seconds);
    Routine FadeOut(float seconds, Action<> finished = nullptr);

    void SetEffectValid(bool isValid);
    void SetEffectScale();   // to the picture's size

    int Id() const { return BgId; }
    int DisplayOffsetY() const { return LoadedUnitStillDisplayOffsetY; }
    Ref<UITexture> Texture() const { return bgTexture; }

    void Fields(FieldList& list) override;

private:
    void Start() override;   // the managers are there by then
    void LoadMaterial(eResourceId resource);
    void LoadEffect(eResourceId resource);
    void SetOrder(int order);

    Ref<UIPanel> bgPanel;
    Ref<UITexture> bgTexture;

    eResourceId ResBgId{};
    int BgId = 0;   // 0: it is empty
    Ref<EffectObject> EffectObj;
    Ref<Material> tmpBufMaterial;   // also while the effects are off
    int LoadedUnitStillDisplayOffsetY = 0;
};
