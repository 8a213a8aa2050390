// Things that stand one behind the other in a motion, which moves behind its window. Markers tell where each begins,
// and the last one where they end: the objects PREFIX00, PREFIX01 and so on.
#pragma once

#include "motion/ui/VxScrollBase.h"

class VxObjectScroll final : public VxScrollBase {
public:
    VxMotion* ItemRootMotion() const { return itemRootMotion; }
    void SetScrollPositionFromItemIndex(int itemIndex, bool animation);          // it begins where the window does
    void SetScrollPositionInRangeFromItemIndex(int itemIndex, bool animation);   // as little as is needed to see it
    int GetScrollItemIndexFromPosition(float position) const;
    float GetScrollPositionFromItemIndex(int itemIndex) const;
    bool UpdateUI(VxUIInputDirectionTypes direction) override;
    void Fields(FieldList& list) override;

private:
    void InitializeThisData() override;
    float MeasureLength() override { return GetScrollPositionFromItemIndex(itemStartObjectList.Count() - 1); }
    void PlaceContent() override { MoveContent(*itemRootMotion->GameObject(), {}); }
    Range RangeOf(const VxUIBase& widget) const override;
    Range RangeOf(int itemIndex) const;

    std::string itemRootMotionName, itemStartObjectPrefix;   // settings
    VxMotion* itemRootMotion = nullptr;
    List<SceneObject*> itemStartObjectList;
};
