// A row of choices of which one is taken, such as On and Off.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "engine/scene/Component.h"

class CustomUIButton;

class PartsToggleSetting final : public Component {
public:
    void InitParam(int index, Action<int> onToggleClicked = nullptr);   // told what the player takes
    void SelectToggle(int index);                                       // tells nobody
    int Selected() const { return selected; }

    void SetButtonEnable(int index, bool isEnable);   // one that isn't there is left out
    void SetAllButtonEnable(bool isEnable);

    void Fields(FieldList& list) override;

private:
    List<Ref<CustomUIButton>> rotationButtons;
    List<Ref<SceneObject>> rotationToggles;   // the look of the one that is taken
    int selected = 0;
};
