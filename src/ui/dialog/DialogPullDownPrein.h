// The same as DialogPullDown for a few entries that need no scrolling. It is part of the program, for what comes before
// the downloads.
#pragma once

#include "ui/dialog/DialogPullDown.h"

class PartsPulldownElement;

class DialogPullDownPrein final : public DialogBase {
public:
    void Initialize(Ref<CustomUILabel> target, const PullDownItems& items, Action<int> onSelect);
    void Fields(FieldList& list) override;

private:
    struct ElementItem {
        int index;   // its key
        std::string label;
        Ref<PartsPulldownElement> element;
    };

    void Init() override;
    void Select(int key);
    void OnDecide();

    Ref<SceneObject> toggleParent, cursor;
    Ref<CustomUIButton> buttonCancel, buttonDecide;
    Ref<CustomUILabel> targetLabel;
    Action<int> callbackAction;
    List<ElementItem> elementItems;
    int selectedIndex = 0;
};
