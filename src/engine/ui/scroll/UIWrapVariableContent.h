// A wrapped list whose lines differ in length.
#pragma once

#include "engine/ui/scroll/UIWrapContent.h"

class UIWrapVariableContent final : public UIWrapContent {
public:
    // Of every line, in the order in which they are read: the place of its middle, and its length with the gap.
    List<float> ItemPosList;
    List<int> ItemSizeList;

    float PlaceOf(int line) const override;
    float SizeOf(int line) const override;

private:
    int LineAt(float place) const override;
};
