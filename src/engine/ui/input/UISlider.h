// A progress bar that a finger sets, anywhere on its object's collider.
#pragma once

#include "engine/ui/input/TouchReceiver.h"
#include "engine/ui/input/UIProgressBar.h"

class UISlider : public UIProgressBar, public TouchReceiver {
public:
    List<Action<>> onDragFinished;   // the finger was lifted, also after a mere tap

    void OnPress(bool isPressed) override;
    void OnDrag(Vector2 pixels) override;

    Vector2 MakePlain(const std::string& fieldName) override;

private:
    void FollowFinger();
};
