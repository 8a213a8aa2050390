// One answer that the reader may choose. It grows when it comes, swells under the finger, and bursts when it is chosen.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/TouchReceiver.h"

class CustomUIButton;
class CustomUILabel;
class TweenAlpha;
class TweenScale;
class UISprite;

class StoryChoiceButton final : public Component, public TouchReceiver {   // on the object of its choiceButton
public:
    using ChoiceCallback = Action<int, int, Ref<StoryChoiceButton>>;   // tag, affect value, button

    void SetupButton(const std::string& label, int tagId, int affectParam, ChoiceCallback callback);
    void SetVisible(bool isVisible);
    void UnlockButton();
    void OnSelected();

    int TagId = -1;   // where the story goes on; -1 while it can't be chosen
    int AffectParam = 0;
    bool IsVisible = false;
    bool IsPlayingStartAnime = false;

    void Fields(FieldList& list) override;

protected:
    void Wake() override;

private:
    void OnPress(bool isPressed) override;
    void OnTap();
    void SetTouchable(bool isTouchable);
    bool IsMoving() const;   // it comes or goes
    void DestroyAnimation();
    void Scale(float from, float to, float seconds);
    Routine FinishSetVisible(bool isVisible);
    void OnBurst();

    Ref<CustomUIButton> choiceButton;
    Ref<UISprite> buttonSprite;           // its scale is 0 while the button is hidden
    Ref<CustomUILabel> choiceTextLabel;
    Ref<TweenScale> scaleInOut;
    Ref<TweenAlpha> alphaInOut;
    Ref<TweenScale> animationSelected;    // of a press or of the choice
    Ref<TweenAlpha> alphaSelected;
    ChoiceCallback choiceExecCallback;
};
