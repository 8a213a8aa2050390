// The buttons of a saved party's plate: one, two or three.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
enum class eTextId : int;

class PartsMyPartyButtonGroup final : public Component {
public:
    struct Setting {
        eTextId text;
        bool isBlue = false, isEnabled = true;
        Action<> onClick, onDisabledClick;
    };
    void SetButtons(const List<Setting>& settings);   // from the right

    void Fields(FieldList& list) override;

private:
    // Each has a picture "sprite" and a text "label". The groups lie in one place, the first button at the right.
    List<Ref<CustomUIButton>> oneButton, twoButtons, threeButtons;
};
