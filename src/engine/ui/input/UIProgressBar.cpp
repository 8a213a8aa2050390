/*
 * Turns a value from 0 to 1 into the look of a bar. Waking, SetValue and SetFullRect lead to Show,
 * which has Measure remember the foreground's full rectangle before the foreground is shortened,
 * and then moves the thumb to the end of the filled part. Steps are applied only when Value is
 * read; the field keeps the clamped number that was set.
 */
#include "engine/ui/input/UIProgressBar.h"

#include "engine/ui/UIPicture.h"

FIELDS(UIProgressBar, value, foreground, Optional(thumb), fillFrom, numberOfSteps, fullCorner, fullSize)

void UIProgressBar::Wake() { Show(); }

// The foreground is still full then. A value or a size may come before the bar wakes.
void UIProgressBar::Measure() const
{
    // A size of zero means not measured yet. Once there is one, the foreground may already be
    // shortened and must not be measured again.
    if (!foreground || fullSize != Vector2())
        return;
    Rect own = foreground->LocalRect();
    fullCorner = foreground->sceneObject->LocalPosition().XY() + Vector2{own.x, own.y};
    fullSize = {own.width, own.height};
}

void UIProgressBar::Start()
{
    hasStarted = true;
    RunHandlers(onChange);
}

Rect UIProgressBar::FullRect() const
{
    Measure();
    return {fullCorner.x, fullCorner.y, fullSize.x, fullSize.y};
}

void UIProgressBar::SetFullRect(Rect full)
{
    fullCorner = {full.x, full.y};
    fullSize = {full.width, full.height};
    Show();
}

float UIProgressBar::Value() const
{
    return numberOfSteps > 1 ? std::round(value * (numberOfSteps - 1)) / (numberOfSteps - 1) : value;
}

void UIProgressBar::SetValue(float newValue, bool notify)
{
    float before = Value();
    value = newValue > 0 ? std::min(newValue, 1.0f) : 0;   // 0 of 0 is no number, and empty
    // Steps are compared, not the raw numbers: with 11 steps, 0.80 and 0.81 both read 0.8, so
    // nothing is drawn or reported.
    if (Value() == before)
        return;
    Show();
    if (notify && hasStarted)
        RunHandlers(onChange);
}

void UIProgressBar::Show()
{
    Measure();
    float part = Value();
    bool isLying = fillFrom == FillFrom::LEFT || fillFrom == FillFrom::RIGHT;
    bool isFromFarEnd = fillFrom == FillFrom::RIGHT || fillFrom == FillFrom::TOP;
    Rect full = FullRect(), filled = full;
    (isLying ? filled.width : filled.height) *= part;
    // Filled from the top, a quarter of a bar from -50 to 50 is 25 high and starts at -50 + 75 =
    // 25.
    if (isFromFarEnd)
        (isLying ? filled.x : filled.y) += (isLying ? full.width : full.height) * (1 - part);

    if (auto* picture = dynamic_cast<UIPicture*>(foreground.Get());
        picture && picture->GetType() == UIPicture::Type::FILLED) {
        picture->SetFillAmount(part);
    } else if (foreground) {
        foreground->SetEnabled(part > 0);   // borders would still be seen
        foreground->SetRect(filled);
    }
    if (thumb) {
        float along = isFromFarEnd ? 1 - part : part;
        thumb->SetLocalPosition({full.x + full.width * (isLying ? along : 0.5f),
                                 full.y + full.height * (isLying ? 0.5f : along), thumb->LocalPosition().z});
    }
}
