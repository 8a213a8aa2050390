/*
 * Hides the interface around the character and, in rotate mode, also turns the whole view area.
 * SetRotateMode starts TurnUnderCover, which fades the mask in, calls setRotateMode while it is
 * opaque, fades it out and then starts FollowTouches. Leaving goes through OnClickViewModeMask,
 * which undoes whichever mode is active. Init must run first, as it fetches the managers and the
 * mask.
 */
#include "outgame/home/PartsHomeViewRotate.h"

#include "engine/scene/World.h"
#include "engine/ui/UITexture.h"
#include "outgame/home/PartsHomeCharacter.h"
#include "sound/movie/MovieUtility.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsHomeViewRotate, buttonViewModeMask, hideViewNode, touchObject, titleLogo, unitNodeTransform,
       partsHomeCharacter)

static constexpr Vector3 ROTATE_PARAM{0, 0, 90};
static constexpr float FADE_TIME = 0.3f;
static constexpr float CLEAR_MASK_ALPHA = 1.0f / 255;   // too faint to see, but still a widget that can be touched

void PartsHomeViewRotate::Init()
{
    FindManagers();
    maskTexture = blockLayerMgr->CurUITexture();
    buttonViewModeMask->onClick = {Bind(this, &PartsHomeViewRotate::OnClickViewModeMask)};
    buttonViewModeMask->SetActive(false);
    isRun = false;
}

void PartsHomeViewRotate::SetViewMode(bool on)
{
    // Everything the home screen owns gets the opposite of the mask button, so the mask takes the
    // taps while the mode is on.
    isRun = on;
    viewMgr->Header()->SetActive(!on);
    viewMgr->Footer()->SetActive(!on);
    hideViewNode->SetActive(!on);
    touchObject->SetActive(!on);
    buttonViewModeMask->SetActive(on);
}

void PartsHomeViewRotate::OnClickViewModeMask()
{
    if (isRotateMode)
        setRotateMode(false);
    else
        SetViewMode(false);
}

void PartsHomeViewRotate::SetRotateMode(int illustId)
{
    // Set at once and not after the fade, so that callers of IsRun see the mode during the
    // transition too.
    isRun = true;
    selectUnitId = illustId;
    StartRoutine(TurnUnderCover());
}

Routine PartsHomeViewRotate::TurnUnderCover()
{
    TouchBlock untilTurned;
    // With frames of 0.2 seconds the alpha goes 0.67, then 1 through the clamp. On the way back it
    // goes 0.33, then 1/255, because the time has fallen below 0.
    for (float time = 0; time < FADE_TIME;) {
        co_await EndOfFrame();
        time += World::Current().DeltaTime();
        maskTexture->SetAlpha(std::min(time / FADE_TIME, 1.0f));
    }
    setRotateMode(true);
    for (float time = FADE_TIME; time > 0;) {
        co_await EndOfFrame();
        time -= World::Current().DeltaTime();
        maskTexture->SetAlpha(std::max(time / FADE_TIME, CLEAR_MASK_ALPHA));
    }
    untilTurned.Lift();
    // Kept in a member, because the loop has no end of its own and setRotateMode(false) must stop
    // it.
    followingTouches = StartRoutine(FollowTouches());
}

void PartsHomeViewRotate::setRotateMode(bool on)
{
    isRotateMode = on;
    viewMgr->ViewArea()->SetLocalRotation(on ? Quaternion::Euler(ROTATE_PARAM) : Quaternion());
    SetViewMode(on);
    titleLogo->SetActive(on);
    TurnMovie(on);
    partsHomeCharacter->ChangeRotateMode(on);
    if (!on) {
        StopRoutine(followingTouches);
        touchScaleMove.SetEnablePinch(false);
        return;
    }
    Ref<PartsBackGround> background = viewMgr->CurPartsBackGround();
    // Read after ChangeRotateMode has fitted the background to the turned screen.
    touchScaleMove.InitializeForRotateBG(background->CurUITexture()->Width(), background->CurUITexture()->Height());
    // Both get the same movement, so that what surrounds the character stays in line with the
    // picture.
    touchScaleMove.AddTransform(unitNodeTransform);
    touchScaleMove.AddTransform(background->sceneObject);
}

void PartsHomeViewRotate::TurnMovie(bool on) const
{
    // Must equal the index with which PartsHomeCharacter starts its movies, or IsPlay won't find
    // them.
    constexpr int STILL_MOVIE = 2;
    if (!movieMgr->IsPlay(eMovieType::CHARACTER, selectUnitId, STILL_MOVIE))
        return;
    // Under unitNodeTransform the movie follows the fingers; afterwards it returns to its
    // manager's own object.
    movieMgr->SetParent(eMovieType::CHARACTER, selectUnitId, on ? unitNodeTransform : movieMgr->sceneObject, STILL_MOVIE);
    MovieUtility::FitBG({eMovieType::CHARACTER, selectUnitId, STILL_MOVIE}, on);
}

Routine PartsHomeViewRotate::FollowTouches()
{
    touchScaleMove.SetEnablePinch(true);
    while (true) {
        co_await EndOfFrame();
        touchScaleMove.Update();
    }
}

// An error can take the screen away at any moment. The next one must not lie on its side, or in the dark.
void PartsHomeViewRotate::OnDestroy()
{
    if (maskTexture)
        maskTexture->SetAlpha(CLEAR_MASK_ALPHA);
    if (!isRotateMode || !viewMgr)
        return;
    viewMgr->ViewArea()->SetLocalRotation({});
    touchScaleMove.SetEnablePinch(false);
}
