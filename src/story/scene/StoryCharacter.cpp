/*
 * Puts a unit's figure on a place, gives it a face, clipping, depth and brightness, then fades,
 * moves or swaps it on command. Wake has to come first, as it fetches the panel and the name; then
 * a StartStory, which loads the skeleton for moods and records the position that ReturnToPlace
 * goes back to. The figure itself may be missing, so methods that need it ask UiUnitSkeleton() and
 * otherwise do nothing. Brightness and fades share one colour: SetFocus changes its brightness and
 * keeps the alpha, a fade changes the alpha and keeps the brightness.
 */
#include "story/scene/StoryCharacter.h"

#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterStoryCharacterMask.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/TweenPosition.h"
#include "motion/presentation/VexelPlayer.h"
#include "player/TempData.h"
#include "skeleton/UiSkeletonController.h"
#include "skeleton/UiSkeletonRenderTexture.h"
#include "skeleton/UnitSkeletonController.h"
#include "story/scene/AdvUtility.h"

using namespace AdvDefine;

// Its alpha is never used: SetFocus puts the figure's current one in its place.
static constexpr Color NON_FOCUS_COLOR{0.6f, 0.6f, 0.6f, 1};
static constexpr int FOCUS_DEPTH = 10;     // how much further in front a lit one stands
static constexpr int EMOTION_DEPTH = 29;   // of the signs of moods, above the lowest of the characters

// The two optional ones may stay null, so their uses below are checked.
FIELDS(StoryCharacter, Optional(flashAnime), defaultEffectPosition, defaultEffectPosSubY, defaultDepth,
       Optional(uiSkeletonFull))

void StoryCharacter::Wake()
{
    // Taken before a unit's id can replace it, since ReturnToPlace has to restore it.
    defaultName = sceneObject->name;
    clipPanel = GetComponent<UIPanel>();
}

void StoryCharacter::Update()
{
    // While the flag is set each frame overwrites the stored position, so the last one remains for
    // the next screen.
    if (IsPositionStoreToTempDataAtUpdate)
        StorePosition();
}

void StoryCharacter::StorePosition() const
{
    if (uiSkeletonFull)
        if (auto figure = uiSkeletonFull->GetTopOfUiSkeletonControllerList())
            TempData::Instance()->StoryCharacterLastGlobalPosition = figure->sceneObject->Position();
}

void StoryCharacter::StartStory()
{
    // 1000 + 29 = 1029, the same as the field starts with; the place's own depth stays as it is.
    emotionDepth = 1000 + EMOTION_DEPTH;
    LoadEmotion();
    HeightNumber = UnitDefine::eCharacterHeightNumber::INVALID;
}

void StoryCharacter::StartStory(int baseDepth, int addDepth)
{
    // With base 2000 and add 5 the panel gets 2005, a lit figure 2015 and the signs of moods 2029,
    // still in front.
    defaultDepth = baseDepth + addDepth;
    clipPanel->SetDepth(defaultDepth);
    clipPanel->SetSortingOrder(defaultDepth);
    emotionDepth = baseDepth + EMOTION_DEPTH;
    LoadEmotion();
    // Has to follow LoadEmotion, which replaces the skeleton; a layer set earlier would go to the
    // one that is destroyed.
    if (emotionSkeletonController)
        emotionSkeletonController->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
}

void StoryCharacter::LoadEmotion()
{
    // A place can be started again, and would otherwise collect one skeleton each time.
    if (emotionSkeletonController)
        emotionSkeletonController->sceneObject->Destroy();
    emotionSkeletonController =
        UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::CHARACTER_EMOTION, 0, 0, sceneObject);
    if (emotionSkeletonController) {
        emotionSkeletonController->sceneObject->SetLocalPosY(defaultEffectPosSubY);
        emotionSkeletonController->SetDepth(emotionDepth);
        // Hidden until PlayEmotion needs it.
        emotionSkeletonController->SetActive(false);
    }
    // The place must stand where it belongs at this moment: a position reached by a move would
    // become its home.
    DefaultLocalPosition = sceneObject->LocalPosition();
    IsUnface = false;
}

void StoryCharacter::StoryCharacterSetUp(int unitId, int faceId, bool isTutorial, eSkeletonType skeletonType,
                                         bool isEyeClose)
{
    SetActive(true);
    // Unit 0 leaves early: no focus, no saved face, and clipping is switched off.
    if (unitId == 0) {
        if (uiSkeletonFull)
            uiSkeletonFull->ClearUiSkeletonController();
        ResetStoryCharacter();
        clipPanel->SetClipping(false);
        return;
    }
    SetUpUiSkeletonCharacter(unitId, faceId, false, isTutorial, skeletonType);
    // Needs the figure that the line before has set up, as do the eyes, the effect's place and the
    // clipping below.
    SetFocus(true);
    saveFace = faceId;
    IsEyeClose = isEyeClose;
    if (isEyeClose && UiUnitSkeleton())
        UiUnitSkeleton()->PlayAnime(SkeletonDefine::EYE_ANIMATION_PLAY_TRACK, eSkeletonCharacterAnimeId::STORY_EYE_CLOSE,
                                    false);
    SetUnitSkeletonEmotionalEffect();
    setClippingPanel(isTutorial);
    if (uiSkeletonFull && UiUnitSkeleton())
        uiSkeletonFull->SetupForFull(UiUnitSkeleton());
}

void StoryCharacter::EmptyPlace()
{
    // With unit 0 the set-up returns before it looks at the face or the skeleton type, so these
    // two values don't matter.
    StoryCharacterSetUp(0, DEFAULT_STORY_FACE_ID, false, eSkeletonType::SD_FULL_UI);
}

void StoryCharacter::ResetStoryCharacter()
{
    // Leaves the clipping and the list in uiSkeletonFull alone; the set-up with unit 0 deals with
    // both around this call.
    ReturnToPlace();
    IsEyeClose = false;
    SetUpUiSkeletonCharacter(0, DEFAULT_STORY_FACE_ID, false, false, eSkeletonType::SD_FULL_UI);
    HeightNumber = UnitDefine::eCharacterHeightNumber::INVALID;
}

void StoryCharacter::ReturnToPlace()
{
    sceneObject->name = defaultName;
    sceneObject->SetLocalPosition(DefaultLocalPosition);
}

void StoryCharacter::TutorialCharacterReset()
{
    ReturnToPlace();
    if (UiUnitSkeleton())
        UiUnitSkeleton()->Destroy();
}

void StoryCharacter::UnfaceStoryCharacterSetUp(int unitId, bool isTutorial)
{
    if (unitId == 0)
        return EmptyPlace();
    // saveFace isn't touched on this way, so a later LoadFace brings back the face that was saved
    // before.
    SetUpUiSkeletonCharacter(unitId, UNFACE_ID, false, isTutorial, eSkeletonType::STORY_FULL_UI);
    StoryCharacterSetUnFace();
    SetFocus(true);
    setClippingPanel(isTutorial);
}

void StoryCharacter::StoryCharacterSetUnFace()
{
    SetFaceUiSkeletonUnit(UnitId(), UNFACE_ID);
    // Tells StoryCharacterSetFace that shader and slots have to be restored before a face can show
    // again.
    IsUnface = true;
    SetUnitSkeletonEmotionalEffect();
}

void StoryCharacter::StoryCharacterSetFace(int newFaceID)
{
    Ref<UiSkeletonController> figure = UiUnitSkeleton();
    if (!figure)
        return;
    // Worked out once, because IsUnface is cleared on the way. From 12 to 3 the shader is
    // restored, the face set and the slots reset; from 3 to 4 only the face changes; from 12 to 12
    // the shape stays.
    bool getsFaceBack = IsUnface && newFaceID != UNFACE_ID;
    if (getsFaceBack)
        figure->ChangeDefaultShader();
    SetFaceUiSkeletonUnit(UnitId(), newFaceID);
    if (getsFaceBack) {
        figure->SetSlotsToSetupPose();
        IsUnface = false;
    }
    SetUnitSkeletonEmotionalEffect();
}

void StoryCharacter::SetUnitSkeletonEmotionalEffect()
{
    Ref<UiSkeletonController> figure = UiUnitSkeleton();
    if (!flashAnime || !figure)
        return;
    Vector3 place = figure->sceneObject->LocalPosition();
    const SkeletonData& data = figure->GetSkeleton().Data();
    // A figure at (0, -50) that is 600 wide and 1200 high puts the effect at (300, 1150). One
    // exactly at its origin uses the default position instead.
    flashAnime->sceneObject->SetLocalPosition(
        place.x != 0 || place.y != 0 ? place + Vector3(data.width / 2, data.height) : defaultEffectPosition);
}

void StoryCharacter::PlayEffect(const std::string& effectName, Action<> callback, Vector3 offset)
{
    // Nothing will play, so the callback comes at once and whoever waits for it goes on.
    if (!flashAnime)
        return callback();
    flashAnime->sceneObject->SetLocalPosition(flashAnime->sceneObject->LocalPosition() + offset);
    flashAnime->Play(effectName, callback);
}

void StoryCharacter::EndEffect()
{
    if (!flashAnime)
        return;
    flashAnime->Stop();
    flashAnime->SetActive(false);
}

void StoryCharacter::HistoryReturnCharacterNameCheck()
{
    // A name with the places' header that isn't this place's own belongs to another place. The
    // name of a unit lacks the header and is left alone.
    if (sceneObject->name.find(DEFAULT_CHARACTER_HEADER) != std::string::npos && sceneObject->name != defaultName)
        EmptyPlace();
}

void StoryCharacter::SetFocus(bool isFocus)
{
    Ref<UiSkeletonController> figure = UiUnitSkeleton();
    if (!figure)
        return;
    // With the default depth of 1010 a lit one has 1020 and sorting order 1021, one in the
    // background 1010 and 1011.
    int depth = defaultDepth + (isFocus ? FOCUS_DEPTH : 0);
    clipPanel->SetDepth(depth);
    clipPanel->SetSortingOrder(depth + 1);
    figure->SetDepth(depth);
    // The alpha is carried over, so that a change of focus in the middle of a fade doesn't make
    // the figure jump to full view.
    SetColor((isFocus ? BrightnessColor : NON_FOCUS_COLOR).WithAlpha(GetColor().a));
    // The bool counts as 1: a lit character's signs lie one step above those of the others.
    if (emotionSkeletonController)
        emotionSkeletonController->SetDepth(emotionDepth + isFocus);
}

bool StoryCharacter::IsFocus() const
{
    // Compares with WHITE and not with BrightnessColor: one that is lit in another brightness
    // doesn't count.
    return UiUnitSkeleton() && !IsFadeProccess && !reservedFadeIn && GetColor() == WHITE;
}

void StoryCharacter::ChangeBrightness(Color color)
{
    // Remembered, so that SetFocus comes back to this colour after a time in the background.
    BrightnessColor = color;
    SetColor(color);
}

Color StoryCharacter::GetColor() const
{
    // Has to choose the same target as SetColor, since SetAlphaOnly reads the colour here and
    // writes it there.
    if (uiSkeletonFull)
        return uiSkeletonFull->GetColor();
    return UiUnitSkeleton() ? UiUnitSkeleton()->GetColor() : WHITE;
}

void StoryCharacter::SetColor(Color color)
{
    if (uiSkeletonFull)
        uiSkeletonFull->SetColor(color);
    else if (UiUnitSkeleton())
        UiUnitSkeleton()->SetColor(color);
}

void StoryCharacter::SetVisible(bool isVisible)
{
    if (!UiUnitSkeleton())
        return;
    // A running fade would overwrite the alpha in its next frame, so it is replaced by one that
    // takes no time.
    if (IsFadeProccess)
        isVisible ? FadeIn(0) : FadeOut(0);
    SetAlphaOnly(isVisible ? 1 : 0);
}

// Whoever was made invisible still counts: a later command fades them in.
bool StoryCharacter::IsVisible() const
{
    // Alpha 0 counts as invisible only while a fade runs, as in the first frame of a fade-in that
    // wasn't reserved.
    return UiUnitSkeleton() && (reservedFadeIn || GetColor().a != 0 || !IsFadeProccess);
}

void StoryCharacter::FadeIn(float timeMax, Action<> onFinish)
{
    Fade(eFadeState::FADEIN, timeMax, onFinish);
}

void StoryCharacter::FadeOut(float timeMax, Action<> onFinish)
{
    Fade(eFadeState::FADEOUT, timeMax, onFinish);
}

void StoryCharacter::Fade(eFadeState state, float timeMax, Action<> onFinish)
{
    StopRoutine(fadeIE);
    // The stopped routine can't clear this any more. Its onFinish is never called either.
    IsFadeProccess = false;
    FadeState = state;
    fadeIE = StartRoutine(FadeRoutine(state == eFadeState::FADEIN ? 1 : 0, timeMax, onFinish));
}

Routine StoryCharacter::FadeRoutine(float to, float timeMax, Action<> onFinish)
{
    // A time of 0 skips the loop, and with it the division by timeMax.
    if (timeMax > 0) {
        IsFadeProccess = true;
        SetAlphaOnly(1 - to);
        for (float elapsed = 0; elapsed <= timeMax; elapsed += World::Current().DeltaTime()) {
            // Half a second into a fade-in of two seconds: Lerp(0, 1, 0.25) gives 0.25.
            SetAlphaOnly(Lerp(1 - to, to, elapsed / timeMax));
            co_await NextFrame();
        }
        IsFadeProccess = false;
    }
    // The loop may end just short, say at 1.98 of 2 seconds with 0.99; this sets the exact end.
    SetAlphaOnly(to);
    FadeState = eFadeState::NONE;
    onFinish();
}

void StoryCharacter::PlayEmotion(const std::string& emotionName, float timeScale)
{
    if (!emotionSkeletonController)
        return;
    emotionSkeletonController->SetActive(true);
    emotionSkeletonController->SetTimeScale(timeScale);
    // Resets track 0 first, so that the new mood doesn't begin with what an earlier one left
    // behind.
    EndEmotion();
    emotionSkeletonController->PlayAnime(0, emotionName, false);
}

void StoryCharacter::PlayEmotion(const std::string& emotionName, float positionX, float positionY, float timeScale)
{
    // The position stays for later moods without one, until LoadEmotion builds a new skeleton.
    if (emotionSkeletonController)
        emotionSkeletonController->sceneObject->SetLocalPosition({positionX, positionY});
    PlayEmotion(emotionName, timeScale);
}

void StoryCharacter::EndEmotion()
{
    if (emotionSkeletonController)
        emotionSkeletonController->PlayAnime(0, "reset", false);
}

void StoryCharacter::setClippingPanel(bool isTutorial)
{
    float offset = STORY_CHARACTER_CLIPPING_DEFAULT_OFFSET, softness = STORY_CHARACTER_CLIPPING_DEFAULT_SOFTNESS;
    float width = STORY_CHARACTER_CLIPPING_DEFAULT_SIZE;
    // A unit without an entry keeps the defaults. Only the horizontal offset and softness change;
    // the panel's vertical ones are kept.
    if (auto mask = MasterDataManager::Instance()->masterStoryCharacterMask->Get(UnitId())) {
        offset = static_cast<float>(mask->offset);
        softness = static_cast<float>(mask->softness);
        width = static_cast<float>(mask->size);
    }
    clipPanel->SetClipOffset({offset, clipPanel->ClipOffset().y});
    clipPanel->SetClipSoftness({softness, clipPanel->ClipSoftness().y});
    clipPanel->SetClipRegion(clipPanel->ClipCenter(),
                             {width, isTutorial ? TUTORIAL_CHARACTER_CLIPPANEL_HEIGHT : CHARACTER_CLIPPANEL_HEIGHT});
}

void StoryCharacter::CharacterMoveVertical(float startPos, float endPos, float moveTime, Action<> callback)
{
    // endPos is a distance from the start, not a target: a figure at y 20 with startPos 50 and
    // endPos 100 moves from 70 to 170.
    MoveFigure({0, startPos}, {0, startPos + endPos}, moveTime, callback);
}

void StoryCharacter::CharacterMoveHorizontal(float endPos, float moveTime, Action<> callback, float startPos,
                                             bool isEventChangeMode)
{
    if (Ref<TweenPosition> move = MoveFigure({startPos, 0}, {startPos + endPos, 0}, moveTime, callback))
        if (isEventChangeMode)
            move->animationCurve = {{0, 0, 0, 2}, {1, 1, 0, 0}};   // fast at first
}

Ref<TweenPosition> StoryCharacter::MoveFigure(Vector3 from, Vector3 to, float moveTime, Action<> callback)
{
    // No move begins, and the callback isn't called.
    if (!UiUnitSkeleton())
        return nullptr;
    Ref<SceneObject> figure = UiUnitSkeleton()->sceneObject;
    Vector3 place = figure->LocalPosition();
    // Both ends count from where the figure stands now, so one move continues from the last.
    return AdvUtility::StartMove(figure, place + from, place + to, moveTime, TweenMethod::LINEAR, callback);
}

void StoryCharacter::SkipFigureMove()
{
    if (UiUnitSkeleton())
        AdvUtility::SkipMove(UiUnitSkeleton()->sceneObject);
}

void StoryCharacter::SkipMove()
{
    // Ends a move of the whole place; SkipFigureMove ends one of the figure within it.
    if (!IsJumpCommandAction)
        AdvUtility::SkipMove(sceneObject);
}

// Afterwards each of the two behaves as one that has always stood at its new place.
void StoryCharacter::SwapCharacterInArrayStatic(const std::string& position0, const std::string& position1,
                                                List<Ref<StoryCharacter>>& characters)
{
    // Both names must be those of places, as the indexes are used directly.
    int index0 = PositionNameToIndex(position0), index1 = PositionNameToIndex(position1);
    std::swap(characters[index0], characters[index1]);
    // The list is already swapped: a is the object that stood at position1. What belongs to a
    // place changes hands below, while unit, face and colour stay with their object. Nothing moves
    // here; the new home takes effect with ReturnToPlace.
    StoryCharacter &a = *characters[index0], &b = *characters[index1];
    std::swap(a.defaultName, b.defaultName);
    std::swap(a.defaultEffectPosSubY, b.defaultEffectPosSubY);
    std::swap(a.defaultDepth, b.defaultDepth);
    std::swap(a.DefaultLocalPosition, b.DefaultLocalPosition);

    // The current values are exchanged as they are, including what focus added.
    int depth = a.clipPanel->Depth(), order = a.clipPanel->SortingOrder();
    a.clipPanel->SetDepth(b.clipPanel->Depth());
    a.clipPanel->SetSortingOrder(b.clipPanel->SortingOrder());
    b.clipPanel->SetDepth(depth);
    b.clipPanel->SetSortingOrder(order);

    Ref<UiSkeletonController> figureA = a.UiUnitSkeleton(), figureB = b.UiUnitSkeleton();
    if (figureA && figureB) {
        int figureDepth = figureA->Depth();
        figureA->SetDepth(figureB->Depth());
        figureB->SetDepth(figureDepth);
    }
    for (StoryCharacter* moved : {&a, &b}) {
        // After the exchange above, since the picture takes over its figure's new depth.
        if (moved->UiUnitSkeleton() && moved->uiSkeletonFull && moved->uiSkeletonFull->RenderTargetTexture)
            moved->uiSkeletonFull->RenderTargetTexture->SetDepth(moved->UiUnitSkeleton()->Depth());
        // Only an object that bears a place's name is renamed; a unit's id stays, so scripts still
        // find it.
        if (CharaNameToIndex(moved->sceneObject->name) >= 0)
            moved->sceneObject->name = moved->defaultName;
    }
}
