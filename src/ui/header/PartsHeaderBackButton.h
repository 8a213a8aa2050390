// The title of a screen, on a line as long as the text, with or without the button that leads back.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;

class PartsHeaderBackButton final : public Component {
public:
    void SetTitleText(const std::string& text);      // an empty one only takes the line below it away
    void SetSubTitleText(const std::string& text);
    void SetClickBackButton(Action<> onClick);
    int GetUnderLineWidth() const;

    void Fields(FieldList& list) override;

private:
    void Update() override;

    Ref<CustomUIButton> backButton;
    Ref<CustomUILabel> titleLabel, titleLabel2nd;   // the first letter is larger than the others
    Ref<CustomUILabel> subTitleLabel;
    Ref<UISprite> underLine;
    int leftOffset = 0, rightOffset = 32;           // how far the line goes beyond the text
    bool changeTitleText = false;
};
