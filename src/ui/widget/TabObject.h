// A row of tabs above panels that take turns. It knows which tab is chosen; the screen shows the panel:
//
//     tabObject->SetTabButtonCallback(Bind(this, &ViewShop::ShowPage));
//     tabObject->SetSelectedTab(0);
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "ui/widget/TabButton.h"

enum class eTextId : int;

class TabObject final : public Component {
public:
    // What the player does: he chooses another tab, or taps a locked one.
    void SetTabButtonCallback(Action<int> onSelected, Action<int> onDisabled = nullptr);

    void SetSelectedTab(int tab);   // without a callback; -1 chooses none
    int CurSelectedTab() const { return curSelectedTab; }

    void SetTabLabel(int tab, const std::string& text);   // a tab that isn't there is left out
    void SetTabLabel(int tab, eTextId text);
    void SetForceDisableButton(int tab);   // for good

    const List<TabButton>& Buttons() const { return buttons; }

    void Fields(FieldList& list) override;

private:
    void OnTap(int tab);

    List<TabButton> buttons;
    int curSelectedTab = 0;
    Action<int> selectedCallback;
};
