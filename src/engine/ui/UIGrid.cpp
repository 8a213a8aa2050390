/*
 * Counts the children that are switched on, works out rows and columns from that, and places them
 * in child order. The grid as a whole is shifted so that its pivot falls on the object.
 */
#include "engine/ui/UIGrid.h"

#include <algorithm>

FIELDS(UIGrid, arrangement, maxPerLine, cellWidth, cellHeight, pivot)

void UIGrid::Reposition()
{
    int count = 0;
    for (int i = 0; i < sceneObject->ChildCount(); i++)
        count += sceneObject->Child(i)->IsActiveSelf();
    int perLine = maxPerLine > 0 ? std::min(maxPerLine, count) : count;
    // This must come before the division, as perLine is 0 here.
    if (count == 0)
        return;
    // Rounds up: 7 children with 3 in a line need 3 lines.
    int lines = (count + perLine - 1) / perLine;
    bool isHorizontal = arrangement == Arrangement::HORIZONTAL;
    int columns = isHorizontal ? perLine : lines, rows = isHorizontal ? lines : perLine;
    Vector2 parts = PartsOf(pivot);
    // Positions are cell centres, so the span is one cell less than the count: three columns of
    // 200 around a middle pivot stand at -200, 0 and 200.
    Vector2 start(-parts.x * (columns - 1) * cellWidth, (1 - parts.y) * (rows - 1) * cellHeight);
    for (int i = 0, index = 0; i < sceneObject->ChildCount(); i++) {
        SceneObject& child = *sceneObject->Child(i);
        if (!child.IsActiveSelf())
            continue;
        // With 3 in a line, index 4 is the second place of the second line.
        int along = index % perLine, across = index / perLine;
        int column = isHorizontal ? along : across, row = isHorizontal ? across : along;
        child.SetLocalPosition({start.x + column * cellWidth, start.y - row * cellHeight, child.LocalPosition().z});
        index++;
    }
}
