// What the story's screen shows behind its characters: a background that is panned, split and zoomed, and stills, which
// cover everything and have figures of their own. There are two slots for stills, so that one can fade into the next.
#pragma once

#include "engine/scene/Routine.h"
#include "story/scene/StoryStage.h"

class Animator;
class Camera;
class StoryManager;
class Texture;
class UITexture;
class UISprite;
class UiSkeletonRenderTexture;

class StoryPictures : public StoryStage {
public:
    // Without that picture everything stays as it is.
    void ChangeBackground(int bgId, int bgWidth, int bgHeight);
    void ChangeColorBackground(Color color);
    void PlayBackgroundAnimation(const std::string& animationName, bool isEnable);   // a state of the animator
    void SetDecorationTexture(Ref<Texture> texture);                                 // a frame around everything; or null
    void SetEnableCinemaScope(bool isEnable);

    void ChangeBackgroundBrightness(Color color);
    void ChangeAllStoryObjectBrightness(Color color);

    void SlideBackGroundVertical(float startPoint, float endPoint, float slideTime, Action<> callback);
    void SlideBackGroundHorizontal(float endPoint, float slideTime, Action<> callback);
    void SkipBackgroundPan();
    void BgCameraZoom(float zoomSize, int zoomTime, Action<> endAction);             // 1 to 1.5, in frames

    // Another background beside a slanting line. Id 0 takes it away.
    void Splitbackground(int backgroundId, float splitAngle);
    void SetEnableSplitBackground(bool isEnable);
    void SlideSplitBackground(float texScale, float slideAmount, float slideTime, float texPosX, float texPosY,
                              float slideOffset, Action<> callback);

    // Stills. Their figures are those that the story manager lists for the slot that it shows.
    void ChangeStill(int stillId, int stillType, float beginOffset, float stillScale, bool isEyeClose);
    void ClearStill(bool isSceneDisp);                                               // and brings the scene back
    void ChangeClass2Still(int stillUnitId);                                         // of a unit that has come of age
    void ClearClass2Still();
    void SlideStill(float endPoint, Action<> callback);
    void MoveStill(float endPointX, float endPointY, float moveTime, Action<> callback);
    void StillNormalize(float normalizeTime, Action<> callback);                     // back to rest
    void SkipStillPan();

protected:
    ~StoryPictures() = default;

    const Dictionary<int, StillCharacter>* StillCharacters() const override;
    void ReleasePictures();

    Ref<StoryManager> storyManager;

    Ref<UITexture> backgroundTexture;
    Ref<Animator> backgroundAnimation;
    Ref<UITexture> decorationTexture;
    Ref<SceneObject> cinemaScope;                     // dark bars above and below
    Ref<Camera> bgCamera;

    Ref<SceneObject> splitSlideBackgroundObject;      // slides everything below
    Ref<UIPanel> splitBackgroundPanel;                // cuts the second picture at the line
    Ref<SceneObject> splitBackgroundParentObject;     // turns it back upright
    Ref<UITexture> splitBackgroundTexture;
    Ref<SceneObject> splitBackgroundLineParentObject;
    Ref<UISprite> splitBackgroundLine;

    Ref<UiSkeletonRenderTexture> stillTexture, stillSubTexture;
    Ref<UITexture> unitStillTexture;

private:
    Ref<UiSkeletonRenderTexture> ShownStill() const;
    Ref<SceneObject> ShownStillPicture() const;
    void stillFade();
    void stillCrossFade();
    void uiSkeletonRenderTextureFadeOut(bool isMain, float duration);
    void EmptyStill(bool isMain);
    void SetCharactersActive(bool isActive);
    Routine bgCameraZoomAction(float zoomSize, int zoomTime, Action<> endAction);

    Routine bgCameraZoomCoroutine;
};
