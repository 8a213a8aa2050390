/*
 * Lets the player pick one text from a scrolling list and hands it back. The openers number the
 * texts, and KeyOf finds the entry that the label shows at the moment. A tap reaches Select, which
 * only changes the selection kept in the scroll controller. OnDecide reads it from there for the
 * label and the callback, while the cancel button just hides the dialog.
 */
#include "ui/dialog/DialogPullDown.h"

#include "engine/base/Text.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogPullDownPrein.h"
#include "ui/dialog/PartsPulldownElement.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(CustomUIScrollContentController, PullDownScrollController, cursor)
FIELDS_ON(DialogBase, DialogPullDown, scrollController, buttonCancel, buttonDecide)

static PullDownItems Numbered(const List<std::string>& texts)
{
    // The key is the position in the list, as Count is read before the entry is added: "a", "b"
    // become 0 and 1.
    PullDownItems items;
    for (const std::string& text : texts)
        items.Add(items.Count(), text);
    return items;
}

void DialogManager::OpenPullDown(Ref<CustomUILabel> target, const List<std::string>& texts, Action<int> onSelect,
                                 bool isKeyIndex)
{
    auto& dialog = dynamic_cast<DialogPullDown&>(*Open(eDialogId::PULLDOWN));
    dialog.Initialize(target, Numbered(texts), std::move(onSelect), isKeyIndex);
    dialog.Show();
}

void DialogManager::OpenPullDownPrein(Ref<CustomUILabel> target, const List<std::string>& texts, Action<int> onSelect)
{
    auto& dialog = dynamic_cast<DialogPullDownPrein&>(*Open(eDialogId::PULLDOWN_PREIN));
    dialog.Initialize(target, Numbered(texts), std::move(onSelect));
    dialog.Show();
}

// The rows are filled from these members, so they are all set before Create. itemParamKeys leads
// from a row's position to its key; the two need not be equal in a dictionary.
void PullDownScrollController::SetItem(const PullDownItems& items, Action<int> onClick, int key)
{
    itemParamList = items;
    itemParamKeys.Clear();
    for (const auto& [itemKey, text] : items)
        itemParamKeys.Add(itemKey);
    onClickAction = std::move(onClick);
    selectedKey = key;
    cursor->SetActive(false);
    cursor->SetParent(sceneObject, false);
    Create(eResourceId::SCROLL_ITEM_PARTS_PULLDOWN, itemParamKeys.Count(), true);
    ForceItemUpdate();
}

void PullDownScrollController::Select(int key)
{
    // A tap on the entry that is already selected leaves the rows alone.
    if (std::exchange(selectedKey, key) != key)
        ForceItemUpdate();
}

void PullDownScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsPulldownElement>(
        contents, dataIndex, itemParamKeys.Count(), [this](PartsPulldownElement& element, int index) {
            int key = itemParamKeys[index];
            element.SetCursor(cursor);
            element.SetAction(key, itemParamList[key], onClickAction);
            element.SetSelected(key == selectedKey);
        });
}

void DialogPullDown::Init()
{
    buttonCancel->onClick = {Bind(this, &DialogPullDown::Hide)};
    buttonDecide->onClick = {Bind(this, &DialogPullDown::OnDecide)};
}

// The list has a sort order of its own, which must follow every change of depth to stay one above
// the dialog.
void DialogPullDown::SetDepth(int depth)
{
    DialogBase::SetDepth(depth);
    scrollController->SetSortOrder(depth + 1);
}

void DialogPullDown::Initialize(Ref<CustomUILabel> target, const PullDownItems& items, Action<int> onSelect,
                                bool isKeyIndex)
{
    targetLabel = target;
    callbackAction = std::move(onSelect);
    scrollController->SetItem(items, Bind(scrollController, &PullDownScrollController::Select),
                              KeyOf(target->Text(), items, isKeyIndex));
}

// Tries the label as a key if isKeyIndex is set, then as the exact text of an entry, then as a
// number within a range if it isn't. The result is 0 when none of them fits.
int DialogPullDown::KeyOf(const std::string& text, const PullDownItems& items, bool isKeyIndex)
{
    std::optional<int32_t> number = ParseInt(text);
    // With isKeyIndex a label "2" gives key 2, even if entry 0 says "2". A number that is no key
    // goes on to the comparison of texts.
    if (isKeyIndex && number && items.ContainsKey(*number))
        return *number;
    for (const auto& [key, said] : items)
        if (said == text)
            return key;
    int result = 0;
    std::optional<int32_t> lower;
    // Each round tests the range from the entry before, whose key is in result, up to this one, so
    // the numbers must ascend. For 12 in "1", "10", "20" the range 1 to 10 fails, then 10 to 20
    // holds and gives key 1. An entry that isn't a number neither ends a range nor begins one.
    for (const auto& [key, said] : items) {
        std::optional<int32_t> upper = ParseInt(said);
        if (!isKeyIndex && number && lower && upper && *lower <= *number && *number < *upper)
            return result;
        lower = upper;
        result = key;
    }
    return 0;
}

void DialogPullDown::OnDecide()
{
    // Without a label only the text is skipped: the callback still gets the key, and the dialog
    // still hides.
    if (targetLabel)
        targetLabel->SetText(scrollController->SelectedText());
    callbackAction(scrollController->SelectedKey());
    Hide();
}
