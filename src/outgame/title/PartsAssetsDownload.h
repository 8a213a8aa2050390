// What the player sees while the game downloads: pictures of its world, and how far it is.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class CustomUILabel;
class UIProgressBar;
class UITexture;

class PartsAssetsDownload final : public Component, protected ManagerReferences {
public:
    void StartView(Action<> finishCallback);   // it is ready once all that is queued has loaded
    void SetLoadingGauge();                    // shows the present progress

    Ref<SceneObject> LoadingImageNode() const { return loadingImageNode; }
    const List<Ref<UITexture>>& Textures() const { return textures; }

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }

    Ref<CustomUILabel> labelProgressPercent;
    Ref<UIProgressBar> gaugeDownload;
    List<Ref<UITexture>> textures;
    Ref<SceneObject> loadingImageNode;
    bool setLoadGaugeFlag = false;
};
