// A unit as a full figure among widgets, with a face that changes. It stands on the lower edge of the screen; the
// object that carries this is the point below its feet.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class UiSkeletonController;
class UnitSkeletonController;
enum class eSkeletonSkinId : int;
enum class eSkeletonType : int;

class FacialCharacter : public Component {
public:
    static constexpr int DEFAULT_FACE_ID = 1;
    static constexpr float CHARACTER_MEDIUM_DISTANCE_SCALE = 0.74f;
    static constexpr float CHARACTER_CLOSE_DISTANCE_SCALE = 1;

    // At once; the one before goes. Unit 0 leaves nobody. What is registered as common stays loaded when the screen
    // changes. The callback gets the figure once it stands at its place.
    void SetUpUiSkeletonCharacter(int unitId, int faceId, bool isRegistCommon, bool isTutorial,
                                  eSkeletonType skeletonType, Action<Ref<UiSkeletonController>> callback = nullptr);
    void SetUpUiSkeletonCharacterRegistCommon(int unitId);
    void Unload();
    void SetUnloadTypeToNone();   // the next release frees it

    void SetFaceUiSkeletonUnit(int unitId, int faceId);   // 0 to 12
    void ChangeFaceLater(float seconds, int faceId);      // in the middle of a line, unless the face is set before
    void StopFaceChange() { StopRoutine(faceChange); }
    static eSkeletonSkinId SkinOfFace(int faceId);
    void SetAlpha(float alpha);
    void SetUiSkeletonWidgetSize(int width, int height);
    void AddLocalPositionY(float addY);   // to where it was put first; not cumulative
    void SetUiSafeAreaRateScale();
    void SetRotateModeScale();   // for a screen that is turned by 90 degrees

    // Nearer or farther. Its middle stays where it is, without an offset downwards.
    void UpdateUiCharacterScaleAndPosition(float newScale, float tweenTime, Action<> finishCallback = nullptr,
                                           float offsetY = 0);
    void tweenFacialCharacterPosition(Vector3 afterPos, float tweenTime, Action<> finishCallback = nullptr);
    void tweenFacialCharacterScaling(float afterScaleX, float afterScaleY, float tweenTime,
                                     Action<> finishCallback = nullptr);
    void tweenFaicalCharacterAplha(float from, float to, float tweenTime, Action<> finishCallback = nullptr);

    // The eyes begin to blink after some seconds, so that several don't blink together.
    void RandomStartEyeAnimationPlay(float min, float max, Component& timerBehaviour, bool playLoop);

    int UnitId() const { return unitId; }   // 0: nobody
    int FaceId() const { return faceId; }
    eSkeletonType SkeletonType() const { return skeletonType; }
    Ref<UiSkeletonController> UiUnitSkeleton() const { return uiUnitSkeleton; }
    float CharacterOffsetY() const { return characterOffsetY; }   // how high its middle lies, at the screen's scale

    Ref<UnitSkeletonController> UnitSkeleton;   // a figure outside of the widgets that shall fade together with it

private:
    void Place(bool isTutorial);
    Routine ChangeFace(float seconds, int newFaceId);

    int unitId = 0;
    int faceId = DEFAULT_FACE_ID;
    Routine faceChange;
    eSkeletonType skeletonType{};
    Ref<UiSkeletonController> uiUnitSkeleton;
    float characterOffsetY = 0;
    bool isUiUnitSkeletonRegistCommon = false;
    Vector3 uiUnitSkeletonLocalPositionAdLoaded;
};
