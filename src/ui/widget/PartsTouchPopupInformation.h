// Tells more about something for as long as a finger rests on it: whoever shows it asks again in every frame. One with a
// panel stays inside the screen.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class CustomUIRepositionPanel;

class PartsTouchPopupInformation : public Component {
public:
    void StartDraw(Vector2 place);
    Ref<CustomUIRepositionPanel> CurUIRepositionPanel() const { return curUIRepositionPanel; }
    void Fields(FieldList& list) override;

private:
    Routine HideSoon();

    Ref<CustomUIRepositionPanel> curUIRepositionPanel;
    Routine drawIE;
};

class PartsTouchPopupText final : public PartsTouchPopupInformation {
public:
    void SetData(const std::string& title, const std::string& detail, const std::string& caution);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> titleUILabel, detailUILabel, cautionUILabel;
    Ref<SceneObject> cautionUIBgSprite;
};
