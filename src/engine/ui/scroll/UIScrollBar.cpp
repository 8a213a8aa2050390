/*
 * Draws the foreground as a piece of the bar: barSize gives its length, the value its place in the
 * room that is left.
 */
#include "engine/ui/scroll/UIScrollBar.h"

#include "engine/ui/UIWidget.h"

#include <algorithm>

FIELDS_ON(UIProgressBar, UIScrollBar, Optional(background))

void UIScrollBar::SetBarSize(float part)
{
    part = std::clamp(part, 0.0f, 1.0f);
    if (barSize == part)
        return;
    barSize = part;
    Show();
}

void UIScrollBar::Show()
{
    constexpr float SHORTEST = 32;
    if (!foreground)
        return;
    Measure();
    Rect place = FullRect();
    bool isLying = fillFrom == FillFrom::LEFT || fillFrom == FillFrom::RIGHT;
    bool isFromFarEnd = fillFrom == FillFrom::RIGHT || fillFrom == FillFrom::TOP;
    float& start = isLying ? place.x : place.y;
    float& length = isLying ? place.width : place.height;
    float whole = length;
    // Of 280, a barSize of 0.3 takes 84 and leaves 196 to move in; 0.05 would be 14 and becomes
    // 32.
    length = std::min(std::max(whole * barSize, SHORTEST), whole);
    start += (whole - length) * (isFromFarEnd ? 1 - Value() : Value());
    foreground->SetRect(place);
}
