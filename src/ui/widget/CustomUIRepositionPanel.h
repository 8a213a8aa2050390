// A pop-up window that stays inside the screen wherever it is placed.
#pragma once

#include "engine/ui/UIPanel.h"

class UIRoot;

class CustomUIRepositionPanel : public UIPanel {
public:
    Vector2 PanelSize() const { return panelSize; }
    void Init(Ref<UIRoot> root) { curTrgUIRoot = root; }
    void SetPosition(Vector2 wanted);

    void Fields(FieldList& list) override;

private:
    Vector2 panelSize;   // of the window
    Ref<UIRoot> curTrgUIRoot;
};
