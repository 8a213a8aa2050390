// The curtain between two waves: broad ribbons that close one after the other, wait until everything behind them has changed,
// and run on to the left.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class Texture;
class UIPanel;
class UITexture;

class TransformEffectCtrl final : public Component {
public:
    void Play();
    void Open();   // what lies behind has changed

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Update() override;
    void Place();

    List<Ref<SceneObject>> ribbons;   // from the left; together they cover every screen
    int offset = 0;                   // how far outside the first one begins
    List<float> homes;
    float x = 0;
    bool isOpen = false;
};

// Before a boss, what stands there dissolves into the empty scenery of the next wave, and then what comes into it appears.
class TransformEffectCtrlForBoss final : public Component {
public:
    void Play(Ref<Texture> nextScenery);
    void Open() { isOpen = true; }

    void Fields(FieldList& list) override;

private:
    Routine Fade();

    Ref<UIPanel> panel;
    Ref<UITexture> next;
    bool isOpen = false;
};
