/*
 * Looks up places and lengths by a line's distance from 0, and finds the line at a place by
 * halving. The search needs places that run on steadily in reading direction.
 */
#include "engine/ui/scroll/UIWrapVariableContent.h"

#include <algorithm>

float UIWrapVariableContent::PlaceOf(int line) const
{
    int index = std::abs(line);
    return index < ItemPosList.Count() ? ItemPosList[index] : 0;
}

float UIWrapVariableContent::SizeOf(int line) const
{
    int index = std::abs(line);
    return index < ItemSizeList.Count() ? static_cast<float>(ItemSizeList[index]) : 0;
}

// Beside the first and the last one lie lines that don't exist.
int UIWrapVariableContent::LineAt(float place) const
{
    // Turned so that `way` grows in reading direction. Vertical lines of 100 and 50 with middles
    // at -50 and -125 start at 0 and 100: place -110 is line -1, -160 lies past the end and gives
    // -2.
    int direction = IsVertical() ? -1 : 1;
    float way = place * static_cast<float>(direction);
    int low = -1, high = ItemPosList.Count();   // it begins after `low` and ends before `high`
    while (high - low > 1) {
        int middle = (low + high) / 2;
        float start = ItemPosList[middle] * static_cast<float>(direction) - SizeOf(middle) / 2;
        (start <= way ? low : high) = middle;
    }
    bool isAfterLast = low == ItemPosList.Count() - 1 && low >= 0 &&
                       way > ItemPosList[low] * static_cast<float>(direction) + SizeOf(low) / 2;
    return (isAfterLast ? low + 1 : low) * direction;
}
