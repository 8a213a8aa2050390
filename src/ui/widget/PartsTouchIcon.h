// A picture that can be touched, with a text: one cell of a row whose owner says what the touch does.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class Texture;
class UITexture;

class PartsTouchIcon final : public Component {
public:
    void SetTexture(Ref<Texture> texture);   // without one the icon is hidden

    Ref<CustomUIButton> CurUIButton() const { return curUIButton; }
    Ref<UITexture> CurUITexture() const { return curUITexture; }
    Ref<CustomUILabel> CurULabel() const { return curULabel; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> curUIButton;
    Ref<UITexture> curUITexture;
    Ref<CustomUILabel> curULabel;
};
