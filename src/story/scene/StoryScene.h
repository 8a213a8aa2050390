// The screen on which stories are read. The story manager runs the script, the commands of the script and the reader's
// taps act on this. It is a view of its own, but another one may also show it within itself: then it ends without a
// change of views.
#pragma once

#include "story/scene/StoryPictures.h"
#include "ui/effect/UIShake.h"
#include "ui/screen/ViewBase.h"

class BoxCollider;
class CustomUIButton;
class ParamDialogStoryMoiveSkip;
class ParticleSystem;
class StoryChoiceButton;
class StoryMenu;
class StoryPlaceObjcet;
class StoryTitleTelop;
enum class eViewId : int;

class StoryScene final : public ViewBase, public StoryPictures {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override;   // never leaves the story

    void StartStory();           // the story manager begins
    void ReturnPrevScene();      // to where the story was chosen, or on to the next one
    void EndStory();
    void OpenStoryStartTouch(Action<> dialogCloseCallback);
    void OpenPlayerNameRegistrationDialog(Action<> finishCallback);
    Ref<Texture> GetBackLogIconTexture(int charaId) const;   // null: there is none

    // Reading
    void onClickNextCommand(bool autoClick);
    void SetTouchEnabled(bool isEnable);
    void SetEnableMask(bool isEnable, int sortingOrder);
    void StartAutoPlay();
    void StopAutoPlay();
    void OnClickAutoPlay();
    bool IsAutoPlay() const { return isAutoPlay; }
    void startFastForwardMode();
    void StopFastForwardMode();
    int CommandTimeScale() const override { return commandTimeScale; }

    // Without the window and the menu, to look at the picture
    void OnClickFullDisp();
    void setFullDisp(bool fullDisp);
    bool IsFullDisplayMode() const { return isFullDisplay; }
    void SetTextWindowDisp(bool fullDisp);
    void ChangeTextFrameSprite(int windowType, int posIndex) override;

    void ViewPlaceName(const std::string& placeName);
    void ViewTitleTelop(int telopId, Action<> callback);
    void StorySkipTelopCheck();   // a skip takes away what still shows

    // An effect that covers the screen. With a pause it stays halfway, so that the scene can change under it.
    void PlayChangeSceneEffect(Action<> callback, int effectId, float pauseTime);
    void ResumeChangeSceneEffect(Action<> callback);
    void OnCompleteChangeSceneEffect();

    void MovieProceesDrawChange(bool isDraw);   // a movie takes the whole screen
    void OpenMovieSkipDialog(int64_t movieId, bool approvalPauseBgm, bool isMovieStayCommand, Action<> skipCallback);
    Vector3 getVexelAnimScale() const;          // undoes the scale of the user interface
    Routine timedEnvPlayStopCoroutine(int channel, float playingTime);   // of a sound around the scene

    void ShakeScreen(Action<> callback) override;
    void ShakeScreenOnce(UIShake::eShakeType shakeType, Action<> callback);
    void ShakeScreenLoop();
    void StopLoopShake();
    void StopShake() override;

    // For a screen that goes on with a character where the story left it
    void SetStoryChearcterPositionToTempDataAtUpdate();

    StoryPlayer& Player() const override;
    Component& Host() override { return *this; }
    Ref<StoryMenu> MenuBar() const { return storyMenuBar; }
    Ref<CustomUIButton> TouchCollider() const { return touchCollider; }
    Ref<SceneObject> SituationTelop() const { return situationTelopObj; }
    Ref<SceneObject> HideScreenObject() const { return hideScreenObject; }

    bool IsMoviePlay = false;

    void Fields(FieldList& list) override;

private:
    void Update() override;
    void OnDestroy() override;

    // Coming and going
    void SetupStory();
    Routine PrepareStory();
    void ReturnFromTutorial();
    void GoTo(eViewId view);
    void LeaveScreen();
    bool IsPlaying() const;
    bool IsReadyForNextPage() const;

    void onTouchColliderClickNextCommand();
    void SetAutoPlay(bool isOn);
    void onPressNowFastForwardMode();
    void AdvanceFastForward();
    void changeTypeWriteSpeed();

    Routine PlayTransition(float pauseTime);
    Routine PlayTransitionToEnd();
    List<Ref<UIShake>> ShakesOfCharacters() const;

    Ref<StoryMenu> storyMenuBar;
    Ref<UISprite> storyMenuBaseSprite;   // everything of the menu that is seen lies on it
    Ref<CustomUIButton> autoStopButton;
    Ref<UISprite> autoAnnounce;
    List<Ref<StoryChoiceButton>> choiceButtons;
    Ref<UISprite> situationSprite;
    Ref<SceneObject> situationTelopObj;
    Ref<StoryTitleTelop> titleTelop;
    Ref<StoryPlaceObjcet> placeIcon;
    Ref<StoryMask> storyMask;             // nothing behind it can be touched
    Ref<CustomUIButton> touchCollider;    // the whole screen: leads on
    Ref<SceneObject> windowTouchObj;      // lies over it while nothing may lead on
    Ref<SceneObject> hideScreenObject;    // black, over everything
    Ref<UIShake> stillShake, shakeBGCamera, shakeUICamera;

    bool isChangeView = false;            // it has asked for the next view, and leaves once only
    Dictionary<int, Ref<Texture>> loadedUnitIconMaterialDictionary;

    bool isAutoPlay = false;
    bool isFullDisplay = false;
    int commandTimeScale = 1;
    int tapWaitTime = 0;                  // frames until the next tap counts
    bool isActiveFastForwardCoroutine = false;
    int nowFastForwardCount = 0;          // frames in which the screen was held
    int beforeFastForwardCount = -1;
    List<Ref<UIShake>> loopShakes;        // that go on until they are stopped

    Ref<SceneObject> transitEffectObject;
    Ref<ParticleSystem> transitParticleEffect;
    Routine playTransitCoroutine;
    Action<> callbackChangeSceneAnim;
    Shared<ParamDialogStoryMoiveSkip> movieSkipParam;
};
