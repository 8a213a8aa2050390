// One tab of a TabObject. The chosen one is lit, and takes no taps.
#pragma once

#include "engine/base/Fields.h"

class CustomUIButton;
class CustomUILabel;
class SceneObject;

struct TabButton {
    void Fields(FieldList& list);

    void SetSelected(bool isSelected);

    Ref<CustomUIButton> button;
    Ref<SceneObject> unselected, selected;   // its two looks
    Ref<CustomUILabel> label;                // over both
    bool ForceDisable = false;               // locked: taps on it are those on a disabled button
};
