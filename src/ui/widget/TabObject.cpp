/*
 * Keeps one tab of a row chosen and passes on what the player taps. A tap goes through OnTap(),
 * which changes the looks by SetSelectedTab() and then calls the screen; a call of
 * SetSelectedTab() from code stays silent.
 */
#include "ui/widget/TabObject.h"

#include "core/text/ConstText.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(TabObject, buttons)

void TabObject::SetTabButtonCallback(Action<int> onSelected, Action<int> onDisabled)
{
    selectedCallback = std::move(onSelected);
    for (int i = 0; i < buttons.Count(); i++) {
        // Assigning a new list replaces earlier handlers, so setting the callbacks twice doesn't
        // report a tap twice.
        buttons[i].button->onClick = {Bind(this, &TabObject::OnTap, i)};
        buttons[i].button->onDisabledClick = {Bind(this, [onDisabled, i] { onDisabled(i); })};
    }
}

void TabObject::OnTap(int tab)
{
    if (tab == curSelectedTab)
        return;
    // Chosen before the callback runs, so that the screen already reads the new tab from
    // CurSelectedTab().
    SetSelectedTab(tab);
    selectedCallback(tab);
}

void TabObject::SetSelectedTab(int tab)
{
    curSelectedTab = tab;
    for (int i = 0; i < buttons.Count(); i++)
        buttons[i].SetSelected(i == tab);
}

void TabObject::SetTabLabel(int tab, const std::string& text)
{
    if (tab < buttons.Count())
        buttons[tab].label->SetText(text);
}

void TabObject::SetTabLabel(int tab, eTextId text) { SetTabLabel(tab, ConstText::Name(text)); }

void TabObject::SetForceDisableButton(int tab)
{
    // The flag comes first, because SetSelected() reads it to disable the button.
    buttons[tab].ForceDisable = true;
    buttons[tab].SetSelected(false);
}
