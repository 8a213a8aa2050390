// A list of any length, whose items are used again and again: there are only as many as its window and margins hold.
//
//     list->CreateItemObject<FriendItem>(*line, 8);
//     list->SetItemInfoList(friends);
//
// It may be endless, come to rest at the beginning of an entry, and have a scroll bar and a row of check buttons for
// pages.
#pragma once

#include "motion/ui/VxCheckButtonList.h"
#include "motion/ui/VxScrollBase.h"
#include "motion/ui/VxScrollItemObject.h"

class VxObjectScrollList final : public VxScrollBase {
public:
    // Copies of an object, which often carries a VxRoot. Markers in it tell how long it is, and where it stands. An
    // entry is shown by an item of its kind.
    template <class T>
    void CreateItemObject(const SceneObject& original, int count, int sortOffset = 0)   // instead of all others
    {
        ClearItemObjects();
        AddItemObject<T>(original, 0, count, sortOffset);
    }
    template <class T>
    void AddItemObject(const SceneObject& original, int objectID, int count, int sortOffset = 0)
    {
        for (int i = 0; i < count && Exist(); i++)
            Add(MakeShared<T>(), original, objectID, sortOffset);
        ResetItems();
    }
    void SetItemInfoList(const List<Shared<VxScrollItemInfo>>& entries);
    template <class T>
    void SetItemInfoList(const List<Shared<T>>& entries)
    {
        List<Shared<VxScrollItemInfo>> all;
        for (const Shared<T>& entry : entries)
            all.Add(entry);
        SetItemInfoList(all);
    }

    int ItemCount() const { return itemObjectList.IsEmpty() ? 0 : itemInfoList.Count(); }
    const List<Shared<VxScrollItemObject>>& ItemObjectList() const { return itemObjectList; }
    int CurrentIndex() const { return currentIndex; }   // of the first entry that is half in the window
    int CurrentMinIndex() const { return currentMinIndex; }
    int CurrentMaxIndex() const { return currentMaxIndex; }
    Ref<VxCheckButtonList> CheckButtonList() const { return checkButtonList; }

    void SetScrollModeType(ScrollModeTypes type);
    void SetIndexOffset(int count) { indexOffset = count; }   // of entries that are kept on either side
    void SetItemStop(bool enable, bool oneByOne = false);     // it rests where an entry begins
    void SetScrollPosition(float position, bool animation) override;
    void SetScrollIndex(int itemIndex, bool animation = false);                  // it begins where the window does
    void SetScrollPositionInRangeFromItemIndex(int itemIndex, bool animation);   // as little as is needed to see it
    int GetScrollItemIndexFromPosition(float position) const;                    // beyond the ends when it is endless
    float GetScrollPositionFromItemIndex(int itemIndex) const { return RangeOf(itemIndex).start; }
    bool UpdateUI(VxUIInputDirectionTypes direction) override;
    void Fields(FieldList& list) override;

private:
    void InitializeThisData() override;
    void OnDestroy() override;
    void ResetPrevValue() override { isIndexNew = true; }
    void UpdateEnable() override;
    void EnterLoop() override;
    void EnterScroll() override;
    void EnterScrollOut() override;
    void EnterScrollSpring() override;
    float MeasureLength() override { return listLength; }
    void PlaceContent() override;
    Range RangeOf(const VxUIBase& widget) const override;
    Range RangeOf(int itemIndex) const;

    void Add(Shared<VxScrollItemObject> item, const SceneObject& original, int objectID, int sortOffset);
    void Measure(VxScrollItemObject& item);
    void ClearItemObjects();
    void ResetItems();
    int FindEntry(float position, float VxScrollItemInfo::* edge) const;
    int FindNearerCopy(int itemIndex) const;
    void UpdateScrollIndex();
    void UpdateItem();
    void Show(int itemIndex);
    void UpdateCheckButtonList();
    bool IsStopping() const { return isItemStop && !muteItemStop; }

    std::string itemStartPrefix, itemEndPrefix, checkButtonListMotion;   // settings
    bool isItemStop = false;

    Ref<SceneObject> itemRootObject;         // stands where the window begins
    Ref<SceneObject> scrollPositionObject;   // and in it, moved, what carries the items
    List<Shared<VxScrollItemObject>> itemObjectList;
    List<Shared<VxScrollItemInfo>> itemInfoList;
    float listLength = 0;

    int currentIndex = 0, currentMinIndex = 0, currentMaxIndex = -1;
    int indexOffset = 1;
    bool isIndexNew = true;
    bool itemStopOneByOne = false;
    bool muteItemStop = false;   // the program has placed it
    int scrollStartIndex = 0;    // of the drag

    Ref<VxCheckButtonList> checkButtonList;
    bool onCheckButtonList = false;        // it has asked for the move that is under way
    int shownPage = -1, shownPages = -1;   // on it
};
