/*
 * Scrolls fixed content by markers set in it. Initialization collects the markers in number order,
 * and indices, ranges and positions are then worked out from the distance between a marker and the
 * first one. Both move with the content, so scrolling does not change these distances.
 */
#include "motion/ui/VxObjectScroll.h"

#include <algorithm>

FIELDS_ON(VxScrollBase, VxObjectScroll, Named("ItemRootMotion", itemRootMotionName),
          Named("ItemStartObjectPrefix", itemStartObjectPrefix))

static constexpr int MOST_ITEMS = 100;

void VxObjectScroll::InitializeThisData()
{
    VxScrollBase::InitializeThisData();
    itemRootMotion =
        Need<VxMotion>(*motion->GameObject(), PathOf(VxCommon::MotionPrefix, itemRootMotionName, "frm_itemRoot"));
    SceneObject& items = *itemRootMotion->GameObject();
    std::string prefix = PathOf(VxCommon::ObjectPrefix, itemStartObjectPrefix, "pos_start");
    // The search ends at the first missing number: of 00, 01 and 03 only the first two are taken.
    for (int i = 0; i < MOST_ITEMS; i++)
        if (SceneObject* marker = VxCommon::FindGameObject(items, prefix + VxCommon::GetNumberString(i, 2)))
            itemStartObjectList.Add(marker);
        else
            break;
    // Other methods read marker 0 without a test, so at least one must exist.
    if (itemStartObjectList.IsEmpty())
        throw MissingPart("there is no '" + prefix + "00' among its items");
    TakeItemWidgets(items);
}

float VxObjectScroll::GetScrollPositionFromItemIndex(int itemIndex) const
{
    int index = std::clamp(itemIndex, 0, itemStartObjectList.Count() - 1);
    return Along(itemStartObjectList[index]->Position() - itemStartObjectList[0]->Position());
}

int VxObjectScroll::GetScrollItemIndexFromPosition(float position) const
{
    // The last marker begins no item. Markers at 0, 100 and 250 make items 0 and 1: position 99
    // gives 0, 120 gives 1, and 300 gives 1 as well.
    int last = std::max(itemStartObjectList.Count() - 2, 0);
    for (int i = 0; i < last; i++)
        if (position < GetScrollPositionFromItemIndex(i + 1))
            return i;
    return last;
}

VxScrollBase::Range VxObjectScroll::RangeOf(int itemIndex) const
{
    int index = std::clamp(itemIndex, 0, std::max(itemStartObjectList.Count() - 2, 0));
    return {GetScrollPositionFromItemIndex(index), GetScrollPositionFromItemIndex(index + 1)};
}

VxScrollBase::Range VxObjectScroll::RangeOf(const VxUIBase& widget) const
{
    Vector3 place = widget.Motion()->GameObject()->Position();
    return RangeOf(GetScrollItemIndexFromPosition(Along(place - itemStartObjectList[0]->Position())));
}

void VxObjectScroll::SetScrollPositionFromItemIndex(int itemIndex, bool animation)
{
    // RangeOf stops at the last item, where GetScrollPositionFromItemIndex would go on to the end
    // marker.
    SetScrollPosition(RangeOf(itemIndex).start, animation);
}

void VxObjectScroll::SetScrollPositionInRangeFromItemIndex(int itemIndex, bool animation)
{
    ScrollIntoView(RangeOf(itemIndex), animation);
}

// And the selection goes on as well.
bool VxObjectScroll::UpdateUI(VxUIInputDirectionTypes direction)
{
    if (int step = GetStep(directionType, direction))
        SetScrollPosition(CurrentScrollPosition() + static_cast<float>(step) * WorldUnit(), false);
    return false;
}
