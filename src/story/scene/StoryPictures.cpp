/*
 * Loads and places the pictures behind the characters and runs their moves and fades. Background,
 * split picture and stills are moved through AdvUtility, and a skip acts on the same scene object
 * as the move. A still goes into the slot that the story manager's IsDispMainStill selects:
 * ChangeStill fills it with picture and figures, then stillFade shows it alone or against the
 * other slot. A slot that has faded out ends in EmptyStill, which brings it back to rest for its
 * next use. Throughout, a slot counts as occupied while its BgTexture is set.
 */
#include "story/scene/StoryPictures.h"

#include "data/UnitUtility.h"
#include "engine/animator/Animator.h"
#include "engine/render/Camera.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenPosition.h"
#include "engine/ui/tween/TweenScale.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonController.h"
#include "skeleton/UiSkeletonRenderTexture.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvUtility.h"
#include "story/scene/StillCharacter.h"
#include "story/scene/StoryCharacter.h"
#include "ui/screen/ViewManager.h"

#include <algorithm>
#include <cmath>

using namespace AdvDefine;

// EmptyStill and StillNormalize both return to this place. ChangeStill sets only y and scale, so
// an x left by MoveStill has to be undone by one of these two.
static constexpr Vector3 STILL_AT_REST{0, STILL_TEXTURE_BASE_POSITION};

// Loads within the call, so the picture can be used on the next line. The result can be null;
// callers that load by a story's id test it before they change anything that depends on it.
static Ref<Texture> LoadPicture(eResourceId resource, int id)
{
    return ResourceManager::Instance()->LoadResourceImmediately<Texture>(resource, id);
}

// Null stands for a story that lists no units for its still. Otherwise the pointer leads to the
// manager's own dictionary, whose entries ChangeStill replaces and EmptyStill destroys, so figures
// taken from it should not be kept.
const Dictionary<int, StillCharacter>* StoryPictures::StillCharacters() const
{
    return storyManager->StillUnitNum() > 0 ? &storyManager->StillUnitSkeletonDic() : nullptr;
}

void StoryPictures::ChangeBackground(int bgId, int bgWidth, int bgHeight)
{
    Ref<Texture> picture = LoadPicture(eResourceId::BG, bgId);
    if (!picture)
        return;
    backgroundTexture->SetMainTexture(picture);
    // Removes the tint that ChangeColorBackground or a change of brightness may have left.
    backgroundTexture->SetColor(WHITE);
    float scale = 1;
    // On other screens the picture is enlarged until it covers the width, and never shrunk. With a
    // screen 1000 wide and a picture of 800 by 600 the scale is 1.25, which gives 1000 by 750.
    // Rounding up keeps a fraction from leaving a gap at the edge.
    if (auto views = ViewManager::Instance(); views->CurrentViewId() != eViewId::STORY_ADVENTURE)   // it has no bands there
        scale = std::max(scale, views->ActiveScreenWidthInUIRoot() / static_cast<float>(bgWidth));
    backgroundTexture->SetSize(static_cast<int>(std::ceil(static_cast<float>(bgWidth) * scale)),
                               static_cast<int>(std::ceil(static_cast<float>(bgHeight) * scale)));
}

void StoryPictures::ChangeColorBackground(Color color)
{
    backgroundTexture->SetMainTexture(LoadPicture(eResourceId::WHITE_TEX, 0));
    backgroundTexture->SetColor(color);
    backgroundTexture->SetSize(COLOR_SELECT_BACKGROUND_WIDTH, COLOR_SELECT_BACKGROUND_HEIGHT);
}

// With isEnable false the state is entered at its start, applied once by the advance of zero
// seconds and then frozen. The animator has to be enabled first, since an earlier call may have
// left it off.
void StoryPictures::PlayBackgroundAnimation(const std::string& animationName, bool isEnable)
{
    backgroundAnimation->SetEnabled(true);
    backgroundAnimation->Play(animationName, 0, 0);
    if (!isEnable) {
        backgroundAnimation->Advance(0);   // what the state shows stays
        backgroundAnimation->SetEnabled(false);
    }
}

void StoryPictures::SetDecorationTexture(Ref<Texture> texture)
{
    decorationTexture->SetMainTexture(texture);
    decorationTexture->SetEnabled(bool(texture));
}

void StoryPictures::SetEnableCinemaScope(bool isEnable) { cinemaScope->SetActive(isEnable); }

void StoryPictures::ChangeBackgroundBrightness(Color color) { backgroundTexture->SetColor(color); }

// A shown still takes precedence over the unit still. Background and characters are tinted even
// while a still covers them, so they have the right brightness when it goes.
void StoryPictures::ChangeAllStoryObjectBrightness(Color color)
{
    ChangeBackgroundBrightness(color);
    if (ShownStill()->BgTexture()) {
        ShownStill()->SetColor(color);
        for (auto& [unitId, figure] : storyManager->StillUnitSkeletonDic())
            if (figure.StillUnitController)
                figure.StillUnitController->SetColor(color);
    } else if (unitStillTexture->MainTexture()) {
        unitStillTexture->SetColor(color);
    }
    for (const Ref<StoryCharacter>& character : storyCharacters)
        character->ChangeBrightness(color);
}

// Begins at startPoint wherever the background is now, whereas the horizontal slide sets out from
// the current place. Both keep the other two coordinates.
void StoryPictures::SlideBackGroundVertical(float startPoint, float endPoint, float slideTime, Action<> callback)
{
    Vector3 place = backgroundTexture->sceneObject->LocalPosition();
    AdvUtility::StartMove(backgroundTexture->sceneObject, {place.x, startPoint, place.z}, {place.x, endPoint, place.z},
                          slideTime, TweenMethod::EASE_IN, callback);
}

void StoryPictures::SlideBackGroundHorizontal(float endPoint, float slideTime, Action<> callback)
{
    Vector3 place = backgroundTexture->sceneObject->LocalPosition();
    AdvUtility::StartMove(backgroundTexture->sceneObject, place, {endPoint, place.y, place.z}, slideTime,
                          TweenMethod::EASE_IN, callback);
}

void StoryPictures::SkipBackgroundPan() { AdvUtility::SkipMove(backgroundTexture->sceneObject); }

void StoryPictures::BgCameraZoom(float zoomSize, int zoomTime, Action<> endAction)
{
    // A zoom still running would write the camera's size in the same frames. The new one sets out
    // from whatever size the old one had reached.
    Host().StopRoutine(bgCameraZoomCoroutine);
    bgCameraZoomCoroutine = Host().StartRoutine(bgCameraZoomAction(zoomSize, zoomTime, endAction));
}

Routine StoryPictures::bgCameraZoomAction(float zoomSize, int zoomTime, Action<> endAction)
{
    // A larger zoom needs a smaller orthographic size: 1.5 gives a target of 0.5. From size 1 in
    // 10 frames the step is 0.05. For the way back, zoomSize 1, zoomSize - 1 would be 0, so the
    // step is taken from the current size instead: from 0.5 it is 0.05 again.
    const float target = 2 - zoomSize, start = bgCamera->orthographicSize;
    const float step = std::abs(zoomSize == 1 ? 1 - start : zoomSize - 1) / static_cast<float>(zoomTime);
    float left = std::abs(target - start);
    do {
        co_await NextFrame();
        left -= step;
        // The remaining distance is laid on the side the camera comes from, and the last frame
        // sets the target itself, so rounding leaves no remainder. A step of 0, when the camera is
        // already at 1, ends the loop after one frame.
        bgCamera->orthographicSize = left > 0 ? target + (start > target ? left : -left) : target;
    } while (left > 0 && step > 0);
    endAction();
}

// The other picture's panel is turned so that it ends at the line, and the picture in it is turned back.
void StoryPictures::Splitbackground(int backgroundId, float splitAngle)
{
    if (backgroundId == 0) {
        splitBackgroundTexture->SetMainTexture(nullptr);
        SetEnableSplitBackground(false);
        return;
    }
    // If the picture can't be loaded the former one stays, but angle and size are still applied.
    // Nothing here switches the split on; that is left to SetEnableSplitBackground or
    // SlideSplitBackground.
    if (Ref<Texture> picture = LoadPicture(eResourceId::BG, backgroundId))
        splitBackgroundTexture->SetMainTexture(picture);
    splitBackgroundPanel->sceneObject->SetLocalRotation(Quaternion::Euler({0, 0, splitAngle}));
    splitBackgroundParentObject->SetLocalRotation(Quaternion::Euler({0, 0, -splitAngle}));

    const float screen = ViewManager::Instance()->ActiveScreenWidth();
    // The steeper the angle, the narrower the panel: at 0 degrees it is two screens wide, at 30
    // degrees one and a half, at 90 degrees one. At 0 degrees, centred one screen to the side, its
    // edge falls exactly on x 0.
    const float width = screen + (1 - std::sin(splitAngle / DEGREES_PER_RADIAN)) * screen;
    splitBackgroundPanel->SetClipRegion({}, {width, STORY_COMMAND_BACKGROUND_SPLIT_PANEL_HEIGHT});
    splitBackgroundPanel->sceneObject->SetLocalPosX(screen);
    splitBackgroundLineParentObject->SetLocalRotation(
        Quaternion::Euler({0, 0, splitAngle + STORY_COMMAND_BACKGROUND_SPLIT_LINE_BASE_ANGLE}));
    splitBackgroundLineParentObject->SetLocalPosX(screen);
    // Half the width is the distance from the panel's middle to its edge. The line's parent sits
    // at the same x as the panel and turns with it, so the line stays on the cut at each angle.
    splitBackgroundLine->sceneObject->SetLocalPosY(width / 2);
    // On a screen 200 units wider than the texture the parent goes to x -200.
    if (screen > STILL_TEXTURE_WIDTH)
        splitBackgroundParentObject->SetLocalPosX(STILL_TEXTURE_WIDTH - screen);
}

void StoryPictures::SetEnableSplitBackground(bool isEnable)
{
    splitBackgroundPanel->SetActive(isEnable);
    splitBackgroundLineParentObject->SetActive(isEnable);
}

// Expects Splitbackground to have set picture and angle, as it only places and scales what is
// there. The move runs from slideAmount to slideOffset and carries panel and line along, while
// texScale affects the picture alone.
void StoryPictures::SlideSplitBackground(float texScale, float slideAmount, float slideTime, float texPosX, float texPosY,
                                         float slideOffset, Action<> callback)
{
    SetEnableSplitBackground(true);
    splitBackgroundTexture->sceneObject->SetLocalPosition({texPosX + SPLIT_SLIDE_TEXTURE_DEFAULT_POSX, texPosY});
    splitBackgroundTexture->sceneObject->SetLocalScale({texScale, texScale, 1});
    AdvUtility::StartMove(splitSlideBackgroundObject, {slideAmount, 0}, {slideOffset, 0}, slideTime, TweenMethod::EASE_OUT,
                          callback);
}

// Reads the manager's flag at each call, so the answer changes as soon as the manager switches
// slots. Work that outlasts a switch must remember its slot, as uiSkeletonRenderTextureFadeOut
// does with isMain.
Ref<UiSkeletonRenderTexture> StoryPictures::ShownStill() const
{
    return storyManager->IsDispMainStill ? stillTexture : stillSubTexture;
}

Ref<SceneObject> StoryPictures::ShownStillPicture() const { return ShownStill()->RenderTargetTexture->sceneObject; }

void StoryPictures::SetCharactersActive(bool isActive)
{
    for (const Ref<StoryCharacter>& character : storyCharacters)
        character->SetActive(isActive);
}

void StoryPictures::ChangeStill(int stillId, int stillType, float beginOffset, float stillScale, bool isEyeClose)
{
    Ref<Texture> picture = LoadPicture(eResourceId::STORY_STILL, stillId);
    if (!picture)
        return;
    Ref<UiSkeletonRenderTexture> still = ShownStill();
    // The slot may still be fading from its last use. That tween would go on writing alpha over
    // the new still, so it is brought to its end value and removed before the slot is filled.
    if (Ref<TweenAlpha> fade = ShownStillPicture()->GetComponent<TweenAlpha>()) {
        fade->Sample(1);
        SceneObject::Destroy(*fade);
    }
    bool isNormal = stillType == static_cast<int>(eStoryStillType::NORMAL);
    still->SetupForStill(STILL_TEXTURE_WIDTH, isNormal ? STILL_NORMAL_TEXTURE_HEIGHT : STILL_VERTICAL_TEXTURE_HEIGHT,
                         picture);
    // Offsets count downwards from the base, here as in SlideStill: a beginOffset of 0 followed by
    // an endPoint of 100 lowers the picture by 100.
    ShownStillPicture()->SetLocalPosY(STILL_TEXTURE_BASE_POSITION - beginOffset);
    ShownStillPicture()->SetLocalScale({stillScale, stillScale, 1});

    Dictionary<int, StillCharacter> figures;
    for (int unitId : storyManager->StillUnitIDList()) {
        auto figure = UiSkeletonController::LoadCreateImmidiateWithoutRarity(eSkeletonType::STILL_UI, unitId, stillId,
                                                                             unitId, ShownStillPicture());
        // A unit without a skeleton for this still gets no entry, so the dictionary can be shorter
        // than the list of ids.
        if (!figure)
            continue;
        figure->ChangeSkin(eSkeletonSkinId::NORMAL);
        using enum eSkeletonCharacterAnimeId;
        figure->PlayAnime(SkeletonDefine::EYE_ANIMATION_PLAY_TRACK, isEyeClose ? STORY_EYE_CLOSE : STORY_EYE_IDLE, true);
        figure->PlayAnime(SkeletonDefine::MOUTH_ANIMATION_PLAY_TRACK, STORY_MOUTH_CLOSE, true);
        // Invisible until stillFade decides how the figure appears: with a fade of its own, or at
        // once inside a picture that fades.
        figure->SetAlpha(0);
        figure->SetDrawToRenderTextureMode(true);
        figures.Set(unitId, {figure, isEyeClose});
        still->AddUiSkeletonController(figure);
    }
    storyManager->StillUnitSkeletonDic() = figures;
    // They stay hidden until ClearStill is called with isSceneDisp true.
    SetCharactersActive(false);
    stillFade();
}

// A plain fade is enough only when the main slot is shown and the second is empty. A still in the
// second slot is always cross-faded; if the main slot is empty, the fading out simply does
// nothing. While StayCommandMovieID is set, the plain fade takes 0 seconds.
void StoryPictures::stillFade()
{
    if (!storyManager->IsDispMainStill || stillSubTexture->BgTexture())
        return stillCrossFade();
    stillTexture->SetActive(true);
    float seconds = storyManager->StayCommandMovieID != 0 ? 0 : STILL_TEXTURE_FADE_IN_TIME;
    storyManager->ObjectFadeIn(ShownStillPicture(), seconds, nullptr);
    for (auto& [unitId, figure] : storyManager->StillUnitSkeletonDic())
        figure.StillUnitController->FadeIn(seconds);
}

void StoryPictures::stillCrossFade()
{
    bool isMain = storyManager->IsDispMainStill;
    storyManager->UnitIdListClear(!isMain);
    uiSkeletonRenderTextureFadeOut(!isMain, STILL_CROSS_FADE_TIME);
    ShownStill()->SetActive(true);
    storyManager->ObjectFadeIn(ShownStillPicture(), STILL_CROSS_FADE_TIME, nullptr);
    for (auto& [unitId, figure] : storyManager->StillUnitSkeletonDic())
        figure.StillUnitController->SetAlpha(1);   // fades with the picture
}

// An empty slot is left alone. The callback holds isMain by value, so it empties the slot that
// faded even if the manager has switched slots meanwhile.
void StoryPictures::uiSkeletonRenderTextureFadeOut(bool isMain, float duration)
{
    const Ref<UiSkeletonRenderTexture>& still = isMain ? stillTexture : stillSubTexture;
    if (still->BgTexture())
        storyManager->ObjectFadeOut(still->RenderTargetTexture->sceneObject, duration,
                                Bind(&Host(), [this, isMain] { EmptyStill(isMain); }));
}

// Does nothing for an empty slot, so a second call is harmless. Alpha, place and scale are reset
// because the fade leaves the picture transparent and a pan or zoom may have moved it.
void StoryPictures::EmptyStill(bool isMain)
{
    UiSkeletonRenderTexture& still = isMain ? *stillTexture : *stillSubTexture;
    if (!still.BgTexture())
        return;
    still.SetBgTexture(nullptr);
    // The render texture lets go of the figures before they are destroyed below, so it never holds
    // one that is gone.
    still.ClearUiSkeletonController();
    still.RenderTargetTexture->SetAlpha(1);
    still.RenderTargetTexture->sceneObject->SetLocalPosition(STILL_AT_REST);
    still.RenderTargetTexture->sceneObject->SetLocalScale({1, 1, 1});
    still.SetActive(false);
    // Asks for the dictionary by slot, since the slot being emptied is often not the one shown.
    Dictionary<int, StillCharacter>& figures = storyManager->GetStillSkeletonDictionary(isMain);
    for (auto& [unitId, figure] : figures)
        figure.Destroy();
    figures.Clear();
    storyManager->UnitIdListClear(isMain);
}

void StoryPictures::ClearStill(bool isSceneDisp)
{
    if (isSceneDisp) {
        // Switched on before the fade begins, so the scene shows through the still as it goes.
        // Both slots are faded, as a cross-fade may have left two occupied.
        backgroundTexture->SetActive(true);
        SetCharactersActive(true);
    }
    for (bool isMain : {true, false})
        uiSkeletonRenderTextureFadeOut(isMain, STILL_TEXTURE_FADE_OUT_TIME);
}

void StoryPictures::ChangeClass2Still(int stillUnitId)
{
    if (UnitUtility::GetClassId(stillUnitId) < 2)
        return;
    Ref<Texture> picture = LoadPicture(eResourceId::UNIT_STILL, stillUnitId);
    if (!picture)
        return;
    unitStillTexture->SetMainTexture(picture);
    // While StayCommandMovieID is set, the picture appears without a fade. That relies on
    // ClearClass2Still having put alpha back to 1.
    if (storyManager->StayCommandMovieID == 0)
        storyManager->ObjectFadeIn(unitStillTexture->sceneObject, STILL_TEXTURE_FADE_IN_TIME, nullptr);
}

void StoryPictures::ClearClass2Still()
{
    if (unitStillTexture->MainTexture())
        storyManager->ObjectFadeOut(unitStillTexture->sceneObject, STILL_TEXTURE_FADE_OUT_TIME, Bind(&Host(), [this] {
                                    unitStillTexture->SetMainTexture(nullptr);
                                    unitStillTexture->SetAlpha(1);
                                }));
}

// Moves only y, by an offset from the base, and lasts a fixed time divided by the command time
// scale: half as long at 2. MoveStill instead takes an absolute place and the caller's own
// duration.
void StoryPictures::SlideStill(float endPoint, Action<> callback)
{
    Vector3 place = ShownStillPicture()->LocalPosition();
    AdvUtility::StartMove(ShownStillPicture(), place, {place.x, STILL_TEXTURE_BASE_POSITION - endPoint, place.z},
                          STILL_PAN_TWEEN_DURATION / static_cast<float>(CommandTimeScale()), TweenMethod::EASE_OUT,
                          callback);
}

void StoryPictures::MoveStill(float endPointX, float endPointY, float moveTime, Action<> callback)
{
    Vector3 place = ShownStillPicture()->LocalPosition();
    AdvUtility::StartMove(ShownStillPicture(), place, {endPointX, endPointY, place.z}, moveTime, TweenMethod::EASE_OUT,
                          callback);
}

// Move and scale run side by side with equal duration and easing. The callback hangs on the scale
// alone, so it is called once and not for each of the two.
void StoryPictures::StillNormalize(float normalizeTime, Action<> callback)
{
    MoveStill(STILL_AT_REST.x, STILL_AT_REST.y, normalizeTime, nullptr);
    Ref<TweenScale> grow = BeginTween<TweenScale>(ShownStillPicture(), normalizeTime, Vector3{1, 1, 1});
    grow->method = TweenMethod::EASE_OUT;
    grow->SetOnFinished(Bind(grow, [grow, callback] {
        SceneObject::Destroy(*grow);
        callback();
    }));
}

void StoryPictures::SkipStillPan() { AdvUtility::SkipMove(ShownStillPicture()); }

// Drops the textures at once, without fades. From here on the other methods see both still slots
// as empty.
void StoryPictures::ReleasePictures()
{
    backgroundTexture->SetMainTexture(nullptr);
    stillTexture->SetBgTexture(nullptr);
    stillSubTexture->SetBgTexture(nullptr);
    unitStillTexture->SetMainTexture(nullptr);
}
