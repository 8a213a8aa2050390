/*
 * Shows a long list of entries through a small pool of item objects. Items are copied and measured
 * first, then ResetItems lays the entries end to end using the measures of their kind. Whenever
 * the content is placed, UpdateScrollIndex finds the entries in the window, UpdateItem frees items
 * outside it and Show binds free ones to what came in. isIndexNew carries the need for a new
 * binding from one step to the next. In an endless list an index may lie outside the entries and
 * then stands for a repetition.
 */
#include "motion/ui/VxObjectScrollList.h"

#include <algorithm>

FIELDS_ON(VxScrollBase, VxObjectScrollList, Named("ItemStartPrefix", itemStartPrefix),
          Named("ItemEndPrefix", itemEndPrefix), Named("ScrollMode", scrollModeType), Named("ItemStop", isItemStop),
          Named("CheckButtonListMotion", checkButtonListMotion))

void VxScrollItemObject::SetVisible(bool visible)
{
    // An item with a VxRoot is shown and hidden through that root; only one without it has its
    // object switched.
    if (root && root->Visible() != visible)
        root->SetVisible(visible);
    else if (!root)
        rootObject->SetActive(visible);
}

void VxObjectScrollList::InitializeThisData()
{
    VxScrollBase::InitializeThisData();
    itemRootObject = SceneObject::Create("ScrollListItemRoot", root->TopObject());
    scrollPositionObject = SceneObject::Create("ScrollPosition", itemRootObject);
    checkButtonList = FindWidget<VxCheckButtonList>(PathOf(VxCommon::MotionPrefix, checkButtonListMotion, "chkList_"));
    if (!checkButtonList)
        return;
    checkButtonList->SetParentUI(this);
    checkButtonList->Motion()->SetVisible(false);
    checkButtonList->Hook(VxUIHooks::ValueChangeStart).vxAction.AddAction(Bind(this, [this](const std::any&) {
        // Set before the move, so that UpdateCheckButtonList does not write passing pages back to
        // the buttons until EnterLoop clears it.
        onCheckButtonList = true;
        SetScrollIndex(checkButtonList->CurrentIndex(), true);
    }));
}

void VxObjectScrollList::OnDestroy()
{
    VxScrollBase::OnDestroy();
    // The items hang under the root's top object, so the list has to take them down itself.
    if (itemRootObject)
        itemRootObject->Destroy();
}

// Items are motions of their own: they are seen as long as the list is.
void VxObjectScrollList::UpdateEnable()
{
    VxScrollBase::UpdateEnable();
    if (bool isVisible = motion->VisibleInHierarchy(); itemRootObject->IsActiveSelf() != isVisible)
        itemRootObject->SetActive(isVisible);
}

// Items

void VxObjectScrollList::Add(Shared<VxScrollItemObject> item, const SceneObject& original, int objectID, int sortOffset)
{
    item->rootObject = SceneObject::Instantiate(original, scrollPositionObject);
    item->rootObject->SetLocalPosition({});
    item->rootObject->SetActive(true);
    item->root = item->rootObject->GetComponentInChildren<VxRoot>(true);
    item->objectID = objectID;
    // The copy's own default is replaced here: a sortOffset of 3 in a list at 10 gives 13.
    if (item->root)
        item->root->SetDefaultSortOffset(sortOffset + root->DefaultSortOffset());
    // Measured before it is hidden and before ResetItems, which builds the positions of the
    // entries from these numbers.
    Measure(*item);
    TakeItemWidgets(*item->rootObject);
    item->SetVisible(false);
    itemObjectList.Add(item);
}

// From marker to marker; without them, as far as its objects stand from each other.
void VxObjectScrollList::Measure(VxScrollItemObject& item)
{
    SceneObject& object = *item.rootObject;
    SceneObject* start = VxCommon::FindGameObject(object, PathOf(VxCommon::ObjectPrefix, itemStartPrefix, "pos_start"));
    SceneObject* end = VxCommon::FindGameObject(object, PathOf(VxCommon::ObjectPrefix, itemEndPrefix, "pos_end"));
    float first = Along(object.Position()), last = first;
    if (start && end) {
        first = Along(start->Position());
        last = Along(end->Position());
    } else {
        VxCommon::EachObject(object, [&](const SceneObject& part) {
            first = std::min(first, Along(part.Position()));
            last = std::max(last, Along(part.Position()));
        });
    }
    // With the start at -50, the end at 70 and the object at 0, the width is 120 and the offset
    // 50: the object stands 50 behind the beginning of its entry.
    item.objectWidth = std::abs(last - first);
    item.objectOffset = Along(object.Position()) - first;
}

void VxObjectScrollList::ClearItemObjects()
{
    for (const auto& item : itemObjectList)
        item->RootObject().Destroy();
    itemObjectList.Clear();
    ForgetItemWidgets();
}

// An entry without an item of its kind takes no room.
void VxObjectScrollList::SetItemInfoList(const List<Shared<VxScrollItemInfo>>& entries)
{
    itemInfoList.Clear();
    itemInfoList.Reserve(entries.Count());
    for (const Shared<VxScrollItemInfo>& entry : entries)
        if (entry) {
            // Null entries are left out and the numbers stay without gaps: A, null, B become 0 and
            // 1. Index and positions are stored in the entry itself, so one entry must not stand
            // in the list twice.
            entry->index = itemInfoList.Count();
            itemInfoList.Add(entry);
        }
    ResetItems();
}

void VxObjectScrollList::ResetItems()
{
    for (const auto& item : itemObjectList) {
        item->itemInfo = nullptr;
        item->SetVisible(false);
    }
    listLength = 0;
    for (const auto& entry : itemInfoList) {
        // For items of width 100 and offset 50, the second entry gets start 100, center 150 and
        // end 200. Without a matching item all three are equal.
        entry->startPosition = entry->centerPosition = listLength;
        for (const auto& item : itemObjectList)
            if (item->objectID == entry->objectID) {
                entry->centerPosition += item->objectOffset;
                listLength += item->objectWidth;
                break;
            }
        entry->endPosition = listLength;
    }
    Refresh();
}

// Places in the list

// The first entry whose edge lies behind the position. Of an endless list the entries repeat, and so do their numbers.
int VxObjectScrollList::FindEntry(float position, float VxScrollItemInfo::* edge) const
{
    int count = itemInfoList.Count();
    bool isEndless = scrollModeType == ScrollModeTypes::Endless && listLength > 0;
    // Rounding down keeps the rest positive. With three entries of 100, position -50 is turn -1
    // and rest 250; by endPosition that finds entry 2, and the result is -3 + 2 = -1.
    int turn = isEndless ? static_cast<int>(std::floor(position / listLength)) : 0;
    position -= static_cast<float>(turn) * listLength;
    // Halving the range needs edges in rising order. A position exactly on an edge belongs to the
    // next entry: with ends at 100 and 200, position 100 gives 1.
    int low = 0;
    for (int high = count; low < high;) {
        int middle = (low + high) / 2;
        if ((*itemInfoList[middle]).*edge > position)
            high = middle;
        else
            low = middle + 1;
    }
    // Behind the last edge an endless list goes on to the first entry of the next turn, while
    // another stays at its last one. An empty list would give -1, so callers ask ItemCount first.
    return turn * count + (isEndless ? low : std::min(low, count - 1));
}

VxScrollBase::Range VxObjectScrollList::RangeOf(int itemIndex) const
{
    int count = itemInfoList.Count();
    if (!ItemCount())
        return {};
    bool isEndless = scrollModeType == ScrollModeTypes::Endless;
    // The remainder of a negative number is negative, hence the added count: of three entries, -1
    // becomes 2, one turn back. With a length of 300 its range is -100 to 0.
    int index = isEndless ? ((itemIndex % count) + count) % count : std::clamp(itemIndex, 0, count - 1);
    float moved = isEndless ? static_cast<float>((itemIndex - index) / count) * listLength : 0;
    return {itemInfoList[index]->startPosition + moved, itemInfoList[index]->endPosition + moved};
}

VxScrollBase::Range VxObjectScrollList::RangeOf(const VxUIBase& widget) const
{
    for (const auto& item : itemObjectList)
        if (item->root.Get() == widget.Root() && !item->IsFree())
            return RangeOf(item->extendedIndex);
    // A widget that belongs to no bound item gets an empty range at the current position.
    return {CurrentScrollPosition(), CurrentScrollPosition()};
}

int VxObjectScrollList::GetScrollItemIndexFromPosition(float position) const
{
    return ItemCount() ? FindEntry(position, &VxScrollItemInfo::endPosition) : 0;
}

// Of an endless list's repetitions the one that is nearer
int VxObjectScrollList::FindNearerCopy(int itemIndex) const
{
    int count = itemInfoList.Count();
    if (scrollModeType == ScrollModeTypes::Normal || !count)
        return itemIndex;
    // With ten entries and 8 as the current one, a move to 1 goes to 11, which is 3 away and not
    // 7. From 1, entry 9 is reached as -1.
    int other = currentIndex * 2 > count - 1 ? itemIndex + count : itemIndex - count;
    return std::abs(currentIndex - other) < std::abs(currentIndex - itemIndex) ? other : itemIndex;
}

void VxObjectScrollList::SetScrollModeType(ScrollModeTypes type)
{
    scrollModeType = type;
    ResetItems();
}

void VxObjectScrollList::SetItemStop(bool enable, bool oneByOne)
{
    isItemStop = enable;
    itemStopOneByOne = oneByOne;
}

void VxObjectScrollList::SetScrollPosition(float position, bool animation)
{
    // An endless list takes no new position while a scroll is under way.
    if (scrollModeType == ScrollModeTypes::Endless && CurrentScrollState() != ScrollStateTypes::None)
        return;
    // While this is set, EnterScrollSpring does not replace the target by the beginning of an
    // entry. The next EnterScroll clears it.
    muteItemStop = true;
    VxScrollBase::SetScrollPosition(position, animation);
}

void VxObjectScrollList::SetScrollIndex(int itemIndex, bool animation)
{
    if (ItemCount())
        SetScrollPosition(RangeOf(FindNearerCopy(itemIndex)).start, animation);
}

void VxObjectScrollList::SetScrollPositionInRangeFromItemIndex(int itemIndex, bool animation)
{
    if (ItemCount())
        ScrollIntoView(RangeOf(FindNearerCopy(itemIndex)), animation);
}

bool VxObjectScrollList::UpdateUI(VxUIInputDirectionTypes direction)
{
    int step = GetStep(directionType, direction);
    if (step)
        SetScrollIndex(currentMinIndex + step, true);
    // Any step counts as a use of the key, so VxKeyInput leaves the selection where it is.
    return step;
}

// Scrolling

void VxObjectScrollList::EnterLoop()
{
    VxScrollBase::EnterLoop();
    if (std::exchange(onCheckButtonList, false))
        shownPage = -1;   // it may have asked in vain
}

void VxObjectScrollList::EnterScroll()
{
    muteItemStop = false;
    scrollStartIndex = currentIndex;
    VxScrollBase::EnterScroll();
}

void VxObjectScrollList::EnterScrollOut()
{
    VxScrollBase::EnterScrollOut();
    // Stopping one by one leaves this state at once, so that a fast drag does not run on over
    // several entries.
    if (IsStopping() && itemStopOneByOne)
        EnterScrollSpring();
}

void VxObjectScrollList::EnterScrollSpring()
{
    if (IsStopping() && ItemCount()) {
        UpdateScrollIndex();   // the drag may have led round an endless list
        int index = currentIndex;
        // A drag that ends on the entry where it began still turns one page if it had speed: from
        // 4 it goes to 5 or 3. If it has already reached 5, it stays there.
        if (itemStopOneByOne && index == scrollStartIndex && outStartSpeed != 0)
            index += outStartSpeed > 0 ? 1 : -1;
        SetTarget(RangeOf(index).start);
    }
    VxScrollBase::EnterScrollSpring();
}

void VxObjectScrollList::PlaceContent()
{
    // Comes first, since it may take whole turns off the scroll position by which the content is
    // then moved.
    UpdateScrollIndex();
    Vector3 start = rangeStartObject->Position();
    if (itemRootObject->Position() != start)
        itemRootObject->SetPosition(start);
    MoveContent(*scrollPositionObject, {});
    UpdateItem();
    UpdateCheckButtonList();
}

void VxObjectScrollList::UpdateScrollIndex()
{
    int count = ItemCount(), first = 0, last = -1;
    if (count) {
        // An entry counts as first until its center has passed the window's start. At position 60
        // with centers at 50 and 150 that is entry 1; entry 0, still partly in view, is kept by
        // the margin of indexOffset.
        first = FindEntry(currentScrollPosition, &VxScrollItemInfo::centerPosition);
        // Slightly less than the whole range, so that an entry which begins exactly at the
        // window's end is not counted: a window of 300 over entries of 100 ends with entry 2, not
        // 3.
        last = FindEntry(currentScrollPosition + scrollRange * 0.9999f, &VxScrollItemInfo::endPosition);
    }
    if (scrollModeType == ScrollModeTypes::Endless && count && (first < 0 || first >= count)) {
        // Brings the first index back among the entries. Of three entries with length 300,
        // position 280 finds first 3, which becomes 0 at position -20.
        int turn = static_cast<int>(std::floor(static_cast<float>(first) / static_cast<float>(count)));
        first -= turn * count;
        last -= turn * count;
        currentScrollPosition -= static_cast<float>(turn) * listLength;
        // Bound items still carry indices of the former turn, so they have to be bound again.
        isIndexNew = true;
    }
    // Adds to the flag, so that a request made earlier is not lost.
    isIndexNew |= first != currentMinIndex || last != currentMaxIndex;
    currentIndex = currentMinIndex = first;
    currentMaxIndex = last;
}

// Takes back what has left the window and its margins, and gives it to what came.
void VxObjectScrollList::UpdateItem()
{
    bool isNew = std::exchange(isIndexNew, false);
    int first = currentMinIndex - indexOffset, last = currentMaxIndex + indexOffset;
    // Items are freed before others are shown, since Show can only draw on free ones.
    for (const auto& item : itemObjectList)
        if (isNew && !item->IsFree() && (item->extendedIndex < first || item->extendedIndex > last || !ItemCount())) {
            item->itemInfo = nullptr;
            item->SetVisible(false);
        }
    if (isNew && ItemCount())
        for (int i = first; i <= last; i++)
            Show(i);
    for (const auto& item : itemObjectList)
        if (!item->IsFree())
            item->UpdateEnd();
}

void VxObjectScrollList::Show(int itemIndex)
{
    int count = itemInfoList.Count(), index = ((itemIndex % count) + count) % count;
    // The margins reach beyond both ends of a normal list, where there is nothing to show.
    if (index != itemIndex && scrollModeType == ScrollModeTypes::Normal)
        return;
    const Shared<VxScrollItemInfo>& entry = itemInfoList[index];
    Shared<VxScrollItemObject> free;
    for (const auto& item : itemObjectList) {
        // An item already bound to this index is left as it is, without another UpdateValue.
        if (!item->IsFree() && item->extendedIndex == itemIndex)
            return;
        if (!free && item->IsFree() && item->objectID == entry->objectID)
            free = item;
    }
    // When each item of this kind is in use the entry stays unseen, so the pool must be large
    // enough for window and margins.
    if (!free)
        return;
    free->itemInfo = entry;
    free->extendedIndex = itemIndex;
    // Adds the length of the turns to the entry's own place: index 4 of three entries is entry 1
    // with center 150, and 150 + 400 - 100 gives 450.
    float place = entry->centerPosition + RangeOf(itemIndex).start - entry->startPosition;
    Vector3 way = GetDirectionVector(directionType) * place;
    free->rootObject->SetLocalPosition(scrollPositionObject->ToLocal().Direction(way));
    free->SetVisible(true);
    free->UpdateValue();
}

void VxObjectScrollList::UpdateCheckButtonList()
{
    if (!checkButtonList)
        return;
    if (checkButtonList->Motion()->Visible() != (ItemCount() > 0))
        checkButtonList->Motion()->SetVisible(ItemCount() > 0);
    // The buttons are written only when count or index has changed, and not during a move that
    // they asked for.
    if (onCheckButtonList || (shownPages == ItemCount() && shownPage == currentIndex))
        return;
    shownPages = ItemCount();
    shownPage = currentIndex;
    // The count goes first, so that the index lies within it.
    checkButtonList->SetCount(shownPages);
    checkButtonList->SetIndex(shownPage, true);
}
