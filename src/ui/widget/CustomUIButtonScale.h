// Lets a button grow a little under the finger.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/input/TouchReceiver.h"

class CustomUIButtonScale : public Component, public TouchReceiver {
public:
    Ref<SceneObject> tweenTarget;   // itself when none is named
    Vector3 hover{1.1f, 1.1f, 1.1f};
    Vector3 pressed{1.05f, 1.05f, 1.05f};
    float duration = 0.2f;

    void OnHover(bool isOver) override;
    void OnPress(bool isDown) override;
    void OnSelect(bool isSelected) override;

    void Fields(FieldList& list) override;

protected:
    void Start() override { Begin(); }
    void OnEnable() override;
    void OnDisable() override;

private:
    void Begin();
    void ScaleTo(Vector3 factor);

    Vector3 scale;
    bool isStarted = false;
};
