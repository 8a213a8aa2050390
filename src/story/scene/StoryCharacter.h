// One of the five places for characters on a story's screen, and who stands there: lit or in the background, with a face,
// with signs of a mood above the head. The object bears the name of its place while it is empty, and the id of the unit
// that it shows otherwise: scripts find characters by it.
#pragma once

#include "data/UnitDefine.h"
#include "ui/figure/FacialCharacter.h"

class TweenPosition;
class UIPanel;
class UiSkeletonRenderTexture;
class UnitSkeletonController;
class VexelPlayer;

class StoryCharacter final : public FacialCharacter {
public:
    enum class eFadeState { NONE, FADEIN, FADEOUT };

    static constexpr int DEFAULT_STORY_FACE_ID = 1, UNFACE_ID = 12;

    void StartStory();                               // at each story's beginning
    void StartStory(int baseDepth, int addDepth);    // within a dialog

    // Unit 0 empties the place.
    void StoryCharacterSetUp(int unitId, int faceId, bool isTutorial, eSkeletonType skeletonType, bool isEyeClose = false);
    void UnfaceStoryCharacterSetUp(int unitId, bool isTutorial);
    void EmptyPlace();
    void ResetStoryCharacter();
    void TutorialCharacterReset();
    void HistoryReturnCharacterNameCheck();          // empties a place that bears another one's name
    static void SwapCharacterInArrayStatic(const std::string& position0, const std::string& position1,
                                           List<Ref<StoryCharacter>>& characters);

    void StoryCharacterSetFace(int newFaceID);
    void StoryCharacterSetUnFace();                  // a shape without a face
    void SaveFace() { saveFace = FaceId(); }
    void LoadFace() { StoryCharacterSetFace(saveFace); }

    // A character in the background is darker, and stands behind the others.
    void SetFocus(bool isFocus);
    bool IsFocus() const;
    void ChangeBrightness(Color color);
    Color GetColor() const;
    void SetColor(Color color);

    void SetVisible(bool isVisible);                 // at once
    bool IsVisible() const;
    void FadeIn(float timeMax, Action<> onFinish = nullptr);
    void FadeOut(float timeMax, Action<> onFinish = nullptr);
    void SetReservedFadeIn(bool isReserved) { reservedFadeIn = isReserved; }

    void PlayEffect(const std::string& effectName, Action<> callback, Vector3 offset = {});   // above the head
    void EndEffect();
    void PlayEmotion(const std::string& emotionName, float timeScale);
    void PlayEmotion(const std::string& emotionName, float positionX, float positionY, float timeScale);
    void EndEmotion();

    void CharacterMoveVertical(float startPos, float endPos, float moveTime, Action<> callback);
    void CharacterMoveHorizontal(float endPos, float moveTime, Action<> callback, float startPos = 0,
                                 bool isEventChangeMode = false);
    void SkipCharacterMoveVertical() { SkipFigureMove(); }
    void SkipCharacterMoveHorizontal() { SkipFigureMove(); }
    void SkipMove();                                 // of the whole place

    void StorePosition() const;                      // for the screen that goes on after the story

    float DefaultEffectPosSubY() const { return defaultEffectPosSubY; }
    int DefaultDepth() const { return defaultDepth; }
    const std::string& DefaultName() const { return defaultName; }
    Ref<UiSkeletonRenderTexture> UiSkeletonFull() const { return uiSkeletonFull; }
    Ref<UnitSkeletonController> EmotionSkeletonController() const { return emotionSkeletonController; }
    Ref<UIPanel> ClipPanel() const { return clipPanel; }

    bool IsJumpCommandAction = false;                // a jump moves it, and isn't cut short
    Vector3 DefaultLocalPosition;
    bool IsUnface = false;
    Color BrightnessColor = WHITE;                   // while it is lit
    bool IsEyeClose = false;
    UnitDefine::eCharacterHeightNumber HeightNumber{};
    eFadeState FadeState = eFadeState::NONE;
    bool IsFadeProccess = false;
    bool IsPositionStoreToTempDataAtUpdate = false;

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Update() override;

    void LoadEmotion();
    void ReturnToPlace();
    void SetUnitSkeletonEmotionalEffect();
    void setClippingPanel(bool isTutorial);
    void Fade(eFadeState state, float timeMax, Action<> onFinish);
    Routine FadeRoutine(float to, float timeMax, Action<> onFinish);
    void SetAlphaOnly(float alpha) { SetColor(GetColor().WithAlpha(alpha)); }
    Ref<TweenPosition> MoveFigure(Vector3 from, Vector3 to, float moveTime, Action<> callback);
    void SkipFigureMove();

    Ref<VexelPlayer> flashAnime;                     // null: nobody shows effects here
    Vector3 defaultEffectPosition;
    float defaultEffectPosSubY = 400;                // how high the signs of moods hang
    int defaultDepth = 1010;
    Ref<UiSkeletonRenderTexture> uiSkeletonFull;     // draws the figure as one picture, so that it fades as one

    std::string defaultName;
    Ref<UIPanel> clipPanel;
    Ref<UnitSkeletonController> emotionSkeletonController;
    int emotionDepth = 1029;
    bool reservedFadeIn = false;                     // it is about to fade in, and counts as visible
    int saveFace = DEFAULT_STORY_FACE_ID;
    Routine fadeIE;
};
