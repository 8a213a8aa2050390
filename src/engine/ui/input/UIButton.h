// A button: runs its handlers when it is tapped.
#pragma once

#include "engine/ui/input/Handlers.h"
#include "engine/ui/input/UIButtonColor.h"

class UIButton : public UIButtonColor {
public:
    List<Action<>> onClick;

    void SetEnabled(bool enabled) override;   // with its collider: a disabled one takes no touch
    void OnClick() override;

    Vector2 MakePlain(const std::string& fieldName) override;
};
