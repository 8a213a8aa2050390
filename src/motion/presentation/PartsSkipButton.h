// A button that lies in front of a presentation and leads to its end.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class UIAnchor;
class UIPanel;

class PartsSkipButton final : public Component {
public:
    void SetDepth(int depth);

    Ref<UIPanel> CurUiPanel() const { return curUiPanel; }
    Ref<UIAnchor> CurUiAnchor() const { return curUiAnchor; }
    Ref<CustomUIButton> CurUiButton() const { return curUiButton; }

    void Fields(FieldList& list) override;

private:
    Ref<UIPanel> curUiPanel;
    Ref<UIAnchor> curUiAnchor;
    Ref<CustomUIButton> curUiButton;
};
