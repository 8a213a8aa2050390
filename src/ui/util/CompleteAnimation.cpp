/*
 * Plays the two "complete" animations on top of AnimationBase. The large one is a timetable: Begin
 * and Rewind start and reset the tweens of its pieces, and updateAnimation waits between the steps
 * while ShowTexts and ShowLights run beside it. The small one leaves the motion to a single
 * animator clip and waits until it is over.
 */
#include "ui/util/CompleteAnimation.h"

#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/tween/TweenAlpha.h"

FIELDS(CompleteAnimation, curPanel, txtAddObjC, txtAddObj, txtLightC, txtLights, frontObj, decoAnime, stars,
       backLightWhite, backLightYellow, blackBlur, blackPlate)
FIELDS(CompleteSmallAnimation, curPanel, animator)

enum class Moves { ALL, FADES, OTHERS };

static void Begin(SceneObject& piece, Moves moves = Moves::ALL)
{
    piece.SetActive(true);
    for (Ref<UITweener> tween : piece.GetComponentsInChildren<UITweener>(true)) {
        bool isFade = dynamic_cast<TweenAlpha*>(tween.Get()) != nullptr;
        // The comparison picks the fades for FADES and everything but the fades for OTHERS.
        if (moves == Moves::ALL || isFade == (moves == Moves::FADES))
            tween->PlayForward();
    }
}

static void Rewind(SceneObject& piece)
{
    for (Ref<UITweener> tween : piece.GetComponentsInChildren<UITweener>(true)) {
        tween->ResetToBeginning();
        // Switched off after the reset, so that the piece rests at its beginning until Begin.
        tween->SetEnabled(false);
    }
    piece.SetActive(false);
}

void CompleteAnimation::initialize()
{
    for (Ref<SceneObject> piece : {txtAddObjC, txtLightC, frontObj, backLightWhite, backLightYellow, blackBlur, blackPlate})
        Rewind(*piece);
    for (const auto& pieces : {txtAddObj, txtLights})
        for (Ref<SceneObject> piece : pieces)
            Rewind(*piece);
}

void CompleteAnimation::setDepth(int depth) { curPanel->SetSortingOrder(depth); }

static constexpr float ONE_FRAME_WAIT = 0.03f, TWO_FRAME_WAIT = 0.07f, WAIT_FRONT_OBJ_ANIMATION_START = 0.2f;

Routine CompleteAnimation::updateAnimation()
{
    constexpr float TEXTS_ANIMATION_END_WAIT = 0.7f;
    co_await NextFrame();
    Begin(*blackPlate);
    co_await Seconds(WAIT_FRONT_OBJ_ANIMATION_START);
    // The fades of the texts are held back, because they take the texts away at the end.
    Begin(*txtAddObjC, Moves::OTHERS);
    co_await Seconds(TWO_FRAME_WAIT);
    // Not awaited, so the texts come one by one while the timetable goes on. With five of them,
    // the last begins 0.12 seconds after the first.
    StartRoutine(ShowTexts());
    co_await Seconds(TWO_FRAME_WAIT);
    Begin(*txtLightC);
    co_await Seconds(TWO_FRAME_WAIT);
    StartRoutine(ShowLights());
    co_await Seconds(WAIT_FRONT_OBJ_ANIMATION_START);
    // This comes 0.2 + 3 × 0.07 + 0.2 = 0.61 seconds after the black plate.
    frontObj->SetActive(true);
    decoAnime->Play("Complete_F_Obj_anime");
    stars->Play();
    for (Ref<SceneObject> light : {backLightWhite, backLightYellow, blackBlur})
        Begin(*light);
    co_await Seconds(TEXTS_ANIMATION_END_WAIT);

    Begin(*txtAddObjC, Moves::FADES);
    for (Ref<SceneObject> text : txtAddObj)
        Begin(*text, Moves::FADES);
    auto fade = txtAddObjC->GetComponent<TweenAlpha>();
    // The fade of the middle text sets the time for all of them, so a longer one on another text
    // would be cut off. Without a fade the texts vanish at once.
    co_await Seconds(fade ? fade->duration : 0);
    txtAddObjC->SetActive(false);
    for (Ref<SceneObject> text : txtAddObj)
        text->SetActive(false);
}

Routine CompleteAnimation::ShowTexts()
{
    for (Ref<SceneObject> text : txtAddObj) {
        Begin(*text, Moves::OTHERS);
        co_await Seconds(ONE_FRAME_WAIT);
    }
}

Routine CompleteAnimation::ShowLights()
{
    for (Ref<SceneObject> light : txtLights) {
        Begin(*light);
        co_await Seconds(ONE_FRAME_WAIT);
    }
}

void CompleteSmallAnimation::initialize()
{
    isPlay = false;
    animator->SetEnabled(false);
    animator->SetActive(false);
}

void CompleteSmallAnimation::setDepth(int depth)
{
    curPanel->SetDepth(depth);
    curPanel->SetSortingOrder(depth);
}

Routine CompleteSmallAnimation::updateAnimation()
{
    // Has to be true before the loop below, which would otherwise end the animation at its first
    // look.
    isPlay = true;
    animator->SetActive(true);
    animator->SetEnabled(true);
    // Starting at 0 brings the clip back to its beginning, even if an earlier run was stopped in
    // the middle.
    animator->Play("Complete_small_anime", 0, 0.0f);
    while (isPlay)
        co_await NextFrame();
}

// Ties the event in the clip to the method by its name, so the string has to match the one set in
// the clip.
bool CompleteSmallAnimation::OnClipEvent(const ClipEvent& event)
{
    return event.Call("onEndAnimation", this, &CompleteSmallAnimation::onEndAnimation);
}
