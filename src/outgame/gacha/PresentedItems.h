// The panel with what was drawn, while a presentation calls it in: it lies before that, and on its own screen after it.
//
//     items.Begin(itemsUIPanel, 10, Bind(this, &ViewGachaResult::StartIconAnimation));
//     Dialogs::OpenGachaNormalResult(Bind(this, &ViewGachaResult::EndNormalPresentation));     which calls items.End()
#pragma once

#include "engine/base/Callback.h"

class UIPanel;

class PresentedItems {
public:
    void Begin(Ref<UIPanel> items, int count, Action<int> onIcon);   // told whose turn it is
    void End();

private:
    Ref<UIPanel> panel;
    int defaultDepth = 0;
};
