// The widgets that every common dialog has around its content.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;

class DialogFundationObject final : public Component {
public:
    Ref<SceneObject> partsParent;   // where the content goes
    Ref<SceneObject> titleBlueBack;
    Ref<CustomUILabel> titleTextBlueBack;

    Ref<CustomUIButton> oneButtonWhite, oneButtonBlue;
    Ref<CustomUILabel> oneButtonWhiteText, oneButtonBlueText;
    Ref<CustomUIButton> twoLeftButton, twoRightButton;
    Ref<CustomUILabel> twoLeftButtonText, twoRightButtonText;
    Ref<CustomUIButton> threeLeftButton, threeCenterButton, threeRightButton;
    Ref<CustomUILabel> threeLeftButtonText, threeCenterButtonText, threeRightButtonText;
    Ref<SceneObject> threeLockIconCenterButton, threeLockIconRightButton;

    Ref<CustomUILabel> downAlertText;   // near the buttons
    Ref<CustomUILabel> upAlertText;     // above it

    void UpdateAlert(const std::string& nearButtons, const std::string& above);
    void Fields(FieldList& list) override;
};
