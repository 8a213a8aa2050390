/*
 * Measures the active children first, then finds the largest cell of each column and row, and
 * moves the children last, since a place depends on the columns and rows before it.
 */
#include "engine/ui/UITable.h"

#include "engine/ui/UIBounds.h"

#include <algorithm>

FIELDS(UITable, columns, padding, pivot, cellPivot)

void UITable::Reposition()
{
    std::vector<std::pair<SceneObject*, Rect>> cells;
    for (int i = 0; i < sceneObject->ChildCount(); i++)
        if (SceneObject* child = sceneObject->Child(i); child->IsActiveSelf())
            cells.emplace_back(child, BoundsOf(*child, *sceneObject));
    // At least 1, or an empty table would divide by zero below.
    size_t perRow = columns > 0 ? columns : std::max<size_t>(cells.size(), 1);
    // Rounded up: 7 cells in rows of 3 make (7 + 2) / 3 = 3 rows.
    std::vector<float> widths(perRow), heights((cells.size() + perRow - 1) / perRow);
    for (size_t i = 0; i < cells.size(); i++) {
        float& width = widths[i % perRow];
        float& height = heights[i / perRow];
        width = std::max(width, cells[i].second.width + 2 * padding.x);
        height = std::max(height, cells[i].second.height + 2 * padding.y);
    }

    Vector2 total, parts = PartsOf(pivot), inCell = PartsOf(cellPivot);
    for (float width : widths)
        total.x += width;
    for (float height : heights)
        total.y += height;
    // Rows run downwards from here: a total height of 200 with parts.y 0.5 starts at 100.
    float top = total.y * (1 - parts.y);
    for (size_t row = 0, i = 0; row < heights.size(); top -= heights[row++]) {
        float left = -total.x * parts.x;
        for (size_t column = 0; column < perRow && i < cells.size(); left += widths[column++], i++) {
            auto& [child, bounds] = cells[i];
            float x = left + padding.x + (widths[column] - 2 * padding.x - bounds.width) * inCell.x;
            float y = top - heights[row] + padding.y + (heights[row] - 2 * padding.y - bounds.height) * inCell.y;
            // Moved by a difference, as a child's origin needn't be its lower left corner: with
            // bounds.x -50 and x 0 it moves by 50.
            child->SetLocalPosition(child->LocalPosition() + Vector3{x - bounds.x, y - bounds.y});
        }
    }
}
