/*
 * Plays the word in overlapping steps: letters fly in and flash one after the other, then the
 * lasting picture, the lights behind and the particles start, the letters fade, and last flashes
 * follow. initialize puts all pieces back to their hidden beginning, so that updateAnimation only
 * has to show them and play their tweens forward. Two routines run beside it, for the letters and
 * for their flashes, and the pauses between their starts keep them apart.
 */
#include "modes/battle/VictoryAnimation.h"

#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenPosition.h"
#include "engine/ui/tween/TweenScale.h"
#include "sound/SoundManager.h"

FIELDS(VictoryAnimation, curPanel, txtAddObjV, txtAddObj, txtObjVscale, txtObjscale, txtLightV, txtLights, frontObj,
       blackBlur, backLightWhite, backLightYellow, additiveAnime, kirakira)

// One that was interrupted would go on by itself as soon as its object is shown again.
static void Rewind(const Ref<UITweener>& tween)
{
    tween->SetEnabled(false);
    tween->ResetToBeginning();
}

static void HideAndRewind(const Ref<SceneObject>& piece)
{
    piece->SetActive(false);
    // The piece has just been hidden, so the search has to take in inactive objects.
    for (const Ref<UITweener>& tween : piece->GetComponentsInChildren<UITweener>(true))
        Rewind(tween);
}

// Starts only the tweens for position and scale. The one for alpha sits on the same object and has
// to wait for the fade at the end.
static void FlyIn(const Ref<SceneObject>& text)
{
    text->SetActive(true);
    text->GetComponent<TweenPosition>()->PlayForward();
    text->GetComponent<TweenScale>()->PlayForward();
}

static void Flash(const Ref<SceneObject>& light)
{
    // Shown first, because the search below does not ask for inactive objects.
    light->SetActive(true);
    for (const Ref<UITweener>& tween : light->GetComponentsInChildren<UITweener>())
        tween->PlayForward();
}

void VictoryAnimation::initialize()
{
    for (const Ref<SceneObject>& piece : {txtAddObjV, txtLightV, backLightWhite, backLightYellow})
        HideAndRewind(piece);
    Rewind(txtObjVscale);
    // One index runs through all three lists, so each letter needs its scale tween and its light
    // at the same place.
    for (int i = 0; i < txtAddObj.Count(); i++) {
        HideAndRewind(txtAddObj[i]);
        Rewind(txtObjscale[i]);
        HideAndRewind(txtLights[i]);
    }
    frontObj->SetActive(false);
    HideAndRewind(blackBlur->sceneObject);
    for (const Ref<TweenAlpha>& flash : additiveAnime)
        HideAndRewind(flash->sceneObject);
    kirakira->SetActive(false);
    kirakira->Stop();
}

void VictoryAnimation::setDepth(int depth)
{
    // Panel and particles get the same order, so that they move together in front of or behind
    // other things.
    curPanel->SetSortingOrder(depth);
    kirakira->SetSortingOrder(depth);
}

static constexpr float ONE_FRAME_WAIT = 0.03f, TWO_FRAME_WAIT = 0.07f;

Routine VictoryAnimation::updateAnimation()
{
    constexpr float WAIT_FRONT_OBJ_ANIMATION_START = 0.2f, TEXTS_ANIMATION_END_WAIT = 0.7f;
    co_await NextFrame();
    FlyIn(txtAddObjV);
    txtObjVscale->PlayForward();
    SoundManager::Instance()->PlaySeFromName(SoundManager::SE_BATTLE_CUESHEET, "se_btl_result_victory");
    co_await Seconds(TWO_FRAME_WAIT);
    // Not awaited, so the letters go on while the first one flashes. Letter i starts at about 0.07
    // + 0.03 * i seconds and its light at 0.21 + 0.03 * i, so a flash comes about 0.14 seconds
    // after its letter, as it does for the first.
    StartRoutine(ShowTexts());
    co_await Seconds(TWO_FRAME_WAIT);
    Flash(txtLightV);
    co_await Seconds(TWO_FRAME_WAIT);
    StartRoutine(LightTexts());
    // Counted from the start of the flashes, not from their end: with six letters in the list the
    // last flash starts after 0.15 seconds, just before the picture appears.
    co_await Seconds(WAIT_FRONT_OBJ_ANIMATION_START);

    frontObj->SetActive(true);
    frontObj->Play("Victory_F_Obj_anim", 0, 0);
    Flash(backLightWhite);
    Flash(backLightYellow);
    Flash(blackBlur->sceneObject);
    kirakira->SetActive(true);
    kirakira->Play();
    co_await Seconds(TEXTS_ANIMATION_END_WAIT);

    Ref<TweenAlpha> fade = txtAddObjV->GetComponent<TweenAlpha>();
    fade->PlayForward();
    for (const Ref<SceneObject>& text : txtAddObj)
        text->GetComponent<TweenAlpha>()->PlayForward();
    // The fade of the first letter sets the time for all; one with a longer fade would be hidden
    // before it ends.
    co_await Seconds(fade->duration);
    txtAddObjV->SetActive(false);
    for (const Ref<SceneObject>& text : txtAddObj)
        text->SetActive(false);
    co_await Seconds(ONE_FRAME_WAIT);
    for (const Ref<TweenAlpha>& flash : additiveAnime)
        Flash(flash->sceneObject);
}

Routine VictoryAnimation::ShowTexts()
{
    for (int i = 0; i < txtAddObj.Count(); i++) {
        FlyIn(txtAddObj[i]);
        txtObjscale[i]->PlayForward();
        co_await Seconds(ONE_FRAME_WAIT);
    }
}

Routine VictoryAnimation::LightTexts()
{
    for (int i = 0; i < txtAddObj.Count(); i++) {
        Flash(txtLights[i]);
        co_await Seconds(ONE_FRAME_WAIT);
    }
}
