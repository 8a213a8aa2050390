// The bar that slides out from its tab: skip, auto play, back log, and the picture without the window.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "story/player/ParamDialogStorySkip.h"

class CustomUIButton;
class CustomUILabel;
class DialogManager;
class StoryManager;
class StoryTitleTelop;
class UISprite;
class UITweener;

class StoryMenu final : public Component {
public:
    void Init();
    void OpenMenu();
    void CloseMenu();
    void SetLogButtonEnabled(bool isEnabled);
    void SetSkipButtonEnabled(bool isEnabled);
    void ChangeAutoButton(bool isAutoPlay);

    bool IsOpen = false;

    void Fields(FieldList& list) override;

private:
    void OnClickSlider();
    void OnClickSkip();
    void OnClickLog();
    void Slide(bool isOpening);

    Ref<CustomUIButton> sliderButton, skipButton, autoPlayButton, logButton, fullDispButton;
    Ref<CustomUILabel> autoLabel;
    Ref<UISprite> autoIcon;
    Ref<StoryTitleTelop> storyTitleTelop;
    Ref<SceneObject> tweenObject;   // carries the tweens that slide it
    List<Ref<UITweener>> slideTween;
    bool isMove = false;
    Shared<ParamDialogStorySkip> storySkipParam;
    Ref<StoryManager> storyManager;
    Ref<DialogManager> dialogManager;
};
