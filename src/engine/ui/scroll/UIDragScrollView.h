// Stands beside a collider: a drag that begins there moves the scroll view around it.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/input/TouchReceiver.h"

class UIScrollView;

class UIDragScrollView final : public Component, public TouchReceiver {
public:
    Ref<UIScrollView> scrollView;   // when it isn't the next one above

    void OnPress(bool isPressed) override;
    void OnDrag(Vector2 pixels) override;

    void Fields(FieldList& list) override;

private:
    Ref<UIScrollView> held;
};
