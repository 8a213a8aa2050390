// A story of the tutorial, over the screen that it belongs to: the characters stand in the dialog, and a tap anywhere
// leads on.
#pragma once

#include "story/scene/StoryStage.h"
#include "ui/dialog/DialogBase.h"

class CustomUIButton;
class StoryChoiceButton;
class TutorialStoryManager;
class UISprite;

class DialogTutorialAdventure final : public DialogBase, public StoryStage {
public:
    void InitParam(Action<> finishHide, Action<> finishShow);
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

    // For the player
    void StartStory();
    void SetTouchEnabled(bool isEnable);
    void SetEnableMask(bool isEnable, int sortingOrder);
    void SetTextWindowVisible(bool isVisible);
    Ref<UISprite> ArrowSprite() const { return arrowSprite; }
    Ref<SceneObject> TextFrameObj() const { return textFrameObj; }

    StoryPlayer& Player() const override;
    Component& Host() override { return *this; }
    void ChangeTextFrameSprite(int windowType, int posIndex) override;
    void DispSpeechOption(int talkUnitId) override;
    void ShakeScreen(Action<> callback) override;
    void StopShake() override;

private:
    void Init() override;
    void Update() override;
    void finishShow() override;
    void startHide() override;
    void finishHide() override;
    void onDestroy() override;

    Routine LoadAndShow();
    void OnTap();

    Ref<UIPanel> advBasePanel;   // the text's window
    Ref<SceneObject> textFrameObj;
    Ref<UISprite> textFrame, arrowSprite;
    List<Ref<UISprite>> speechOptionSprites;   // a tail of the window, for each place
    Ref<StoryMask> mask;         // nothing behind it can be touched
    Ref<CustomUIButton> touchCollider;
    Ref<SceneObject> windowTouch;   // lies over it while nothing may lead on
    List<Ref<StoryChoiceButton>> choiceButtons;

    Ref<TutorialStoryManager> storyManager;
    Action<> finishHideCallBack, finishShowCallBack;
    Ref<UIShake> uiShakeCamera;
    Ref<UISprite> nowDispSpeechOption;
    int nowWindoType = 0;
    int tapWaitTime = 0;   // frames until the next tap counts
};
