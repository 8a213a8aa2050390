/*
 * Loads a unit's figure, places it to suit the current view, and changes its face, opacity, scale
 * and position. Setting up a figure unloads the one before, picks the face and then places it,
 * which records the offsets that later moves start from. Methods that check uiUnitSkeleton may be
 * called without a figure; the tweens and the widget size need one.
 */
#include "ui/figure/FacialCharacter.h"

#include "core/util/Random.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenPosition.h"
#include "engine/ui/tween/TweenScale.h"
#include "player/TempData.h"
#include "resource/AssetHandle.h"
#include "skeleton/UiSkeletonController.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"

static constexpr const char* CALC_DIFF_Y_USE_BONE_NAME = "home";   // it stands in the middle of the screen
static constexpr float ADV_CHARACTER_BASE_POSITION_Y_NO_BONE = -100;
static constexpr float VOTE_CHARACTER_SCALE = 0.59f, PROFILE_CARD_CHARACTER_SCALE = 0.65f;
static constexpr float VOTE_RESULT_POSITION_Y_ADD = 43;

// Without a view manager the view is NONE, which gets the medium scale.
static eViewId CurrentFigureView()
{
    auto views = ViewManager::Instance();
    return views ? views->CurrentViewId() : eViewId::NONE;
}

static bool IsProfileCard(eViewId view)
{
    return view == eViewId::MY_PROFILE_CARD || view == eViewId::CLAN_PROFILE_CARD;
}

static float ScaleOn(eViewId view)
{
    if (IsProfileCard(view))
        return PROFILE_CARD_CHARACTER_SCALE;
    return view == eViewId::CHARACTER_VOTE_RESULT ? VOTE_CHARACTER_SCALE
                                                  : FacialCharacter::CHARACTER_MEDIUM_DISTANCE_SCALE;
}

// On these screens Place leaves out the view's own offset and uses a fixed height for figures
// without the bone.
static bool IsOnStage()
{
    return CurrentFigureView() == eViewId::STORY_ADVENTURE || TempData::Instance()->StoryTemp.IsEventTopAdv();
}

// Faces 0 and 1 share NORMAL, and 12 is DEFAULT. Numbers outside the table, such as -1 or 13, fall
// back to NORMAL.
eSkeletonSkinId FacialCharacter::SkinOfFace(int faceId)
{
    using enum eSkeletonSkinId;
    constexpr eSkeletonSkinId FACES[] = {NORMAL,    NORMAL,    JOY,       ANGER,     SAD,       SHY,    SURPRISED,
                                         SPECIAL_A, SPECIAL_B, SPECIAL_C, SPECIAL_D, SPECIAL_E, DEFAULT};
    return faceId >= 0 && faceId < std::ssize(FACES) ? FACES[faceId] : NORMAL;
}

void FacialCharacter::SetUpUiSkeletonCharacter(int newUnitId, int newFaceId, bool isRegistCommon, bool isTutorial,
                                               eSkeletonType newSkeletonType,
                                               Action<Ref<UiSkeletonController>> callback)
{
    isUiUnitSkeletonRegistCommon = isRegistCommon;
    Unload();
    // Set after Unload, which resets unitId to 0.
    unitId = newUnitId;
    faceId = newFaceId;
    // Unit 0 only clears the figure. The callback is left out then, and also when loading fails.
    if (unitId == 0)
        return;
    skeletonType = newSkeletonType;
    uiUnitSkeleton = UiSkeletonController::LoadCreateImmidiate(skeletonType, unitId, 0, sceneObject, isRegistCommon);
    if (!uiUnitSkeleton)
        return;
    SetFaceUiSkeletonUnit(unitId, faceId);
    Place(isTutorial);
    callback(uiUnitSkeleton);
}

void FacialCharacter::SetUpUiSkeletonCharacterRegistCommon(int newUnitId)
{
    SetUpUiSkeletonCharacter(newUnitId, DEFAULT_FACE_ID, true, false, eSkeletonType::SD_FULL_UI);
}

void FacialCharacter::Place(bool isTutorial)
{
    constexpr int TUTORIAL_DEPTH = 9501, WIDGET_SIZE = 1000;
    eViewId view = CurrentFigureView();
    float scale = ScaleOn(view);
    const Bone* bone = uiUnitSkeleton->GetSkeleton().FindBone(CALC_DIFF_Y_USE_BONE_NAME);
    // The figure is lowered by the scaled height of the bone, which brings the bone to the
    // parent's origin. With worldY 200 and scale 0.65 the offset is 130 and y is -130.
    characterOffsetY = bone ? scale * bone->worldY : 0;
    float y = -characterOffsetY;
    if (isTutorial || IsOnStage()) {
        if (!bone)
            y = ADV_CHARACTER_BASE_POSITION_Y_NO_BONE;
        if (isTutorial) {
            // Follows the height in use, also the fixed one, so that
            // UpdateUiCharacterScaleAndPosition comes back to it at scale 1.
            characterOffsetY = -y;
            uiUnitSkeleton->SetDepth(TUTORIAL_DEPTH);
        }
    } else if (!IsProfileCard(view)) {
        auto views = ViewManager::Instance();
        // Kept out of characterOffsetY, which holds only the bone's share.
        y -= views ? views->CharacterOffsetY() : 0;
        if (view == eViewId::CHARACTER_VOTE_RESULT)
            y += VOTE_RESULT_POSITION_Y_ADD;
    }
    // AddLocalPositionY measures from this place.
    uiUnitSkeletonLocalPositionAdLoaded = {0, y, 0};
    uiUnitSkeleton->sceneObject->SetLocalPosition(uiUnitSkeletonLocalPositionAdLoaded);
    uiUnitSkeleton->sceneObject->SetLocalScale({scale, scale, 1});
    SetUiSkeletonWidgetSize(WIDGET_SIZE, WIDGET_SIZE);
}

// Unit 0 marks that there is no figure, so a face change that comes due later does nothing. The
// resource is released while the figure still exists, and only then is the figure destroyed.
void FacialCharacter::Unload()
{
    unitId = 0;
    if (!uiUnitSkeleton)
        return;
    uiUnitSkeleton->UnloadResource(!isUiUnitSkeletonRegistCommon);
    uiUnitSkeleton->Destroy();
}

// Affects only figures that were set up with isRegistCommon.
void FacialCharacter::SetUnloadTypeToNone()
{
    if (uiUnitSkeleton && isUiUnitSkeletonRegistCommon)
        uiUnitSkeleton->SetUnloadType(eUnloadType::None);
}

// A figure without this face keeps the one that it has.
void FacialCharacter::SetFaceUiSkeletonUnit(int ofUnitId, int newFaceId)
{
    // A face set now replaces one that is still waiting, which would otherwise overwrite it later.
    StopFaceChange();
    if (ofUnitId == 0 || !uiUnitSkeleton)
        return;
    eSkeletonSkinId skin = SkinOfFace(newFaceId);
    if (uiUnitSkeleton->GetSkeleton().Data().FindSkin(SkeletonDefine::GetSkinName(skin)))
        uiUnitSkeleton->ChangeSkin(skin);
    faceId = newFaceId;
}

void FacialCharacter::ChangeFaceLater(float seconds, int newFaceId)
{
    // Only the latest request counts; one that is waiting is dropped.
    StopFaceChange();
    faceChange = StartRoutine(ChangeFace(seconds, newFaceId));
}

Routine FacialCharacter::ChangeFace(float seconds, int newFaceId)
{
    if (seconds > 0)
        co_await Seconds(seconds);
    // Cleared first, because SetFaceUiSkeletonUnit stops a waiting change and would otherwise find
    // this very routine.
    faceChange = nullptr;
    // Reads unitId only after the wait, so the face goes to the figure present by then.
    SetFaceUiSkeletonUnit(unitId, newFaceId);
}

void FacialCharacter::SetAlpha(float alpha)
{
    if (uiUnitSkeleton)
        uiUnitSkeleton->SetAlpha(alpha);
    // This figure takes a whole colour, so the present one is kept apart from its alpha.
    if (UnitSkeleton)
        UnitSkeleton->SetCurColor(UnitSkeleton->CurColor().WithAlpha(alpha));
}

void FacialCharacter::SetUiSkeletonWidgetSize(int width, int height) { uiUnitSkeleton->SetSize(width, height); }

void FacialCharacter::AddLocalPositionY(float addY)
{
    // Counts from the loaded place, not the current one, so repeated calls do not add up: from
    // -130, adding 20 gives -110 each time.
    if (uiUnitSkeleton)
        uiUnitSkeleton->sceneObject->SetLocalPosY(uiUnitSkeletonLocalPositionAdLoaded.y + addY);
}

void FacialCharacter::SetUiSafeAreaRateScale()
{
    if (!uiUnitSkeleton)
        return;
    // Multiplies the present scale, so each further call scales again: at a rate of 0.9, 0.65
    // becomes 0.585 and then 0.5265.
    float scale = uiUnitSkeleton->sceneObject->LocalScale().x * ScreenWrapper::GetUiSafeAreaRate();
    uiUnitSkeleton->sceneObject->SetLocalScale({scale, scale, scale});
}

void FacialCharacter::SetRotateModeScale()
{
    constexpr float ROTATED_SCALE = 1.32f;
    float scale = ROTATED_SCALE * ScreenWrapper::GetUiSafeAreaRate();
    // Scales this object, the parent of the figure, so the figure's own scale stays as it is and
    // multiplies with this one.
    sceneObject->SetLocalScale({scale, scale, scale});
}

// A newScale of 1 leads back to the offset recorded by Place and ignores offsetY. Any other moves
// the bone to the origin at the new scale and then lowers it by offsetY; without the bone the
// recorded offset is used.
void FacialCharacter::UpdateUiCharacterScaleAndPosition(float newScale, float tweenTime, Action<> finishCallback,
                                                        float offsetY)
{
    float scale = CHARACTER_MEDIUM_DISTANCE_SCALE * newScale;
    float y = -characterOffsetY;
    if (newScale != 1) {
        if (const Bone* bone = uiUnitSkeleton->GetSkeleton().FindBone(CALC_DIFF_Y_USE_BONE_NAME))
            y = -scale * bone->worldY;
        y -= offsetY;
    }
    tweenFacialCharacterPosition({0, y, 0}, tweenTime);
    // Both tweens take the same time, and only this one carries the callback, so it comes once.
    tweenFacialCharacterScaling(scale, scale, tweenTime, std::move(finishCallback));
}

void FacialCharacter::tweenFacialCharacterPosition(Vector3 afterPos, float tweenTime, Action<> finishCallback)
{
    BeginTween<TweenPosition>(uiUnitSkeleton->sceneObject, tweenTime, afterPos)
        ->SetOnFinished(std::move(finishCallback));
}

void FacialCharacter::tweenFacialCharacterScaling(float afterScaleX, float afterScaleY, float tweenTime,
                                                  Action<> finishCallback)
{
    BeginTween<TweenScale>(uiUnitSkeleton->sceneObject, tweenTime, Vector3{afterScaleX, afterScaleY, 1})
        ->SetOnFinished(std::move(finishCallback));
}

void FacialCharacter::tweenFaicalCharacterAplha(float from, float to, float tweenTime, Action<> finishCallback)
{
    // The tween is given only its end, so the start has to be set beforehand.
    uiUnitSkeleton->SetAlpha(from);
    BeginTween<TweenAlpha>(uiUnitSkeleton->sceneObject, tweenTime, to)->SetOnFinished(std::move(finishCallback));
}

// Plays the eye animation after a random wait between min and max, so that several figures need
// not blink together. The timer runs on timerBehaviour, and the figure is looked up only when it
// fires: one exchanged meanwhile is used, and a missing one is passed over.
void FacialCharacter::RandomStartEyeAnimationPlay(float min, float max, Component& timerBehaviour, bool playLoop)
{
    Action<> play = Bind(this, [this, playLoop] {
        if (uiUnitSkeleton)
            uiUnitSkeleton->PlayAnime(SkeletonDefine::EYE_ANIMATION_PLAY_TRACK,
                                      eSkeletonCharacterAnimeId::STORY_EYE_IDLE, playLoop);
    });
    timerBehaviour.StartRoutine(Timer(Random::Global().Float(min, max), play));
}
