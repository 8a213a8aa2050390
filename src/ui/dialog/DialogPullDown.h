// A list from which the player takes one entry. What he decides on is written into the label that he came from.
#pragma once

#include "engine/base/Dictionary.h"
#include "ui/dialog/DialogBase.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;

using PullDownItems = Dictionary<int, std::string>;   // what each key says, in the order of the list

class PullDownScrollController final : public CustomUIScrollContentController {
public:
    void SetItem(const PullDownItems& items, Action<int> onClick, int key);
    void Select(int key);

    int SelectedKey() const { return selectedKey; }
    const std::string& SelectedText() const { return itemParamList[selectedKey]; }

    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Ref<SceneObject> cursor;
    PullDownItems itemParamList;
    List<int> itemParamKeys;
    Action<int> onClickAction;
    int selectedKey = 0;
};

class DialogPullDown final : public DialogBase {
public:
    // With isKeyIndex a number in the label is the key of its entry, whatever the entries say.
    void Initialize(Ref<CustomUILabel> target, const PullDownItems& items, Action<int> onSelect, bool isKeyIndex = false);
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

    // The entry that a label shows. Where it only has a number, entries are the lower ends of ranges: 15 belongs to "10"
    // of "1", "10", "20". The first one when nothing fits.
    static int KeyOf(const std::string& text, const PullDownItems& items, bool isKeyIndex);

private:
    void Init() override;
    void OnDecide();

    Ref<PullDownScrollController> scrollController;
    Ref<CustomUIButton> buttonCancel, buttonDecide;
    Ref<CustomUILabel> targetLabel;
    Action<int> callbackAction;
};
