/*
 * Keeps a switch, its sprite and its group in step. Enabled toggles stand in one shared list,
 * through which the one switched on switches off the others of its group.
 */
#include "engine/ui/input/UIToggle.h"

#include "engine/ui/UIRect.h"

#include <algorithm>

FIELDS(UIToggle, value, Optional(activeSprite), group, optionCanBeNone)

static std::vector<UIToggle*> shownToggles;

void UIToggle::OnEnable() { shownToggles.push_back(this); }
void UIToggle::OnDisable() { std::erase(shownToggles, this); }

void UIToggle::Start()
{
    hasStarted = true;
    Change(true);
}

void UIToggle::SetValue(bool on, bool notify)
{
    if (value == on)
        return;
    value = on;
    Change(notify);
}

void UIToggle::Change(bool notify)
{
    if (activeSprite)
        activeSprite->SetAlpha(value ? 1 : 0);
    // The others go off before this one's handlers run. They enter Change with value false, so
    // their own loop doesn't start.
    for (size_t i = 0; value && group != 0 && i < shownToggles.size(); i++)
        if (shownToggles[i] != this && shownToggles[i]->group == group)
            shownToggles[i]->SetValue(false, notify);
    if (notify && hasStarted)
        RunHandlers(onChange);
}

void UIToggle::OnClick()
{
    if (IsTakingPart())
        SetValue((group != 0 && !optionCanBeNone) || !value);
}
