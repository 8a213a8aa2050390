// One entry of a pull-down list.
#pragma once

#include "engine/base/Callback.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;

class PartsPulldownElement final : public CustomUIScrollContentObject {
public:
    void SetAction(int key, const std::string& text, Action<int> onClick);
    // Must come before the first SetSelected, which uses the cursor whether the entry is selected
    // or not.
    void SetCursor(Ref<SceneObject> shared) { cursor = shared; }   // which stands on the chosen entry
    void SetSelected(bool isSelected);

    int elementIndex() const { return myself; }
    Ref<CustomUILabel> Label() const { return label; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> myButton;
    Ref<CustomUILabel> label;
    Color defaultColor, selectedColor;
    Ref<SceneObject> cursor;
    // Read at the click and not when the action is set; stays -1 until SetAction.
    int myself = -1;   // its key
};
