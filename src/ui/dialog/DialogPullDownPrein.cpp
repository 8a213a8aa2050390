/*
 * Shows a pull-down whose entries are all created at once and placed by their keys. Initialize
 * replaces the entries of the last opening and selects the one that the label shows. Select marks
 * a single entry, and OnDecide writes its text into the label, passes its key to the callback and
 * hides the dialog.
 */
#include "ui/dialog/DialogPullDownPrein.h"

#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/PartsPulldownElement.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogPullDownPrein, toggleParent, cursor, buttonCancel, buttonDecide)

void DialogPullDownPrein::Init()
{
    buttonCancel->onClick = {Bind(this, &DialogPullDownPrein::Hide)};
    buttonDecide->onClick = {Bind(this, &DialogPullDownPrein::OnDecide)};
}

// A short list begins one line lower.
void DialogPullDownPrein::Initialize(Ref<CustomUILabel> target, const PullDownItems& items, Action<int> onSelect)
{
    constexpr int ITEM_HEIGHT = 68, LONG_LIST = 5;
    // The entries are all given this one cursor. It is taken back before they are destroyed, since
    // it would go with an entry that held it as a child.
    cursor->SetParent(toggleParent, false);
    for (const ElementItem& item : elementItems)
        item.element->sceneObject->Destroy();
    elementItems.Clear();
    targetLabel = target;
    callbackAction = std::move(onSelect);
    int startPosision = items.Count() < LONG_LIST ? 1 : 0;
    for (const auto& [key, text] : items) {
        auto element = resourceMgr->InstantiateAndGetComponent<PartsPulldownElement>(
            eResourceId::SCROLL_ITEM_PARTS_PULLDOWN_PREIN, toggleParent);
        // Three entries have startPosision 1 and stand at -68, -136 and -204; five have 0 and
        // begin at 0.
        element->sceneObject->SetLocalPosY(static_cast<float>(-(startPosision + key) * ITEM_HEIGHT));
        element->SetCursor(cursor);
        element->SetAction(key, text, Bind(this, &DialogPullDownPrein::Select));
        elementItems.Add({key, text, element});
    }
    // A text that no entry has leaves this at 0, which selects the first entry.
    int current = 0;
    for (const ElementItem& item : elementItems)
        if (!current && item.label == target->Text())
            current = item.index;
    Select(current);
}

void DialogPullDownPrein::Select(int key)
{
    selectedIndex = key;
    for (const ElementItem& item : elementItems)
        item.element->SetSelected(item.index == key);
}

void DialogPullDownPrein::OnDecide()
{
    for (const ElementItem& item : elementItems)
        if (item.index == selectedIndex && targetLabel)
            targetLabel->SetText(item.label);
    callbackAction(selectedIndex);
    Hide();
}
