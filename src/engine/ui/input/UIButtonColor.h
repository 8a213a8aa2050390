// Colours a widget by what a finger or the mouse does with it. All its colours are factors on the widget's own one; the
// alpha stays as it is, for it belongs to those who fade the button.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/input/TouchReceiver.h"

class TweenColor;
class UIWidget;

NAMED_ENUM(ButtonState, NORMAL, HOVER, PRESSED, DISABLED)

class UIButtonColor : public Component, public TouchReceiver {
public:
    Ref<UIWidget> tweenTarget;                // the widget on its own object when none is named
    Color hover{1, 1, 1, 1};                  // times the default colour
    Color pressed{0.75f, 0.75f, 0.75f, 1};    // times the default colour
    Color disabledColor{0.5f, 0.5f, 0.5f, 1};
    float duration = 0.2f;

    // Whether it can be pressed. Component::SetEnabled is another switch: with it off, nothing reacts at all.
    virtual bool IsEnabled() const { return isUsable; }
    virtual void SetEnabled(bool enabled);

    ButtonState State() const { return state; }
    virtual void SetState(ButtonState newState, bool isInstant);

    Color DefaultColor() const { return defaultColor; }   // of the normal state
    void SetDefaultColor(Color color);

    void OnHover(bool isOver) override;
    void OnPress(bool isPressed) override;

    void Fields(FieldList& list) override;

protected:
    void Wake() override;
    void OnDisable() override;

private:
    Color FactorOf(ButtonState of) const;

    ButtonState state = ButtonState::NORMAL;
    Color defaultColor = WHITE;
    Color ownColor, shownColor;
    bool isUsable = true;
    bool isHeld = false;
    Ref<TweenColor> fade;
};
