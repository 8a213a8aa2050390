// What shakes and covers the whole screen: effects between two scenes, movies, tremors.
#include "core/text/TextId.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonRenderTexture.h"
#include "sound/SoundManager.h"
#include "story/player/ParamDialogStoryMoiveSkip.h"
#include "story/player/StoryFindHelper.h"
#include "story/player/StoryMenu.h"
#include "story/scene/AdvDefine.h"
#include "story/scene/StoryCharacter.h"
#include "story/scene/StoryScene.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

void StoryScene::PlayChangeSceneEffect(Action<> callback, int effectId, float pauseTime)
{
    // Replaces a callback that is still waiting; the effect it belonged to is stopped below and
    // won't report any more.
    callbackChangeSceneAnim = callback;
    // Stopped before the object is destroyed, because the routine goes on using it after its wait.
    StopRoutine(playTransitCoroutine);
    if (transitEffectObject)
        transitEffectObject->Destroy();
    transitEffectObject = resourceMgr->LoadImmediately(eResourceId::STORY_PARTICLE_EFFECT, particleEffectObj, effectId);
    // Without an effect for this id the story goes on at once instead of waiting for an end that
    // never comes.
    if (!transitEffectObject)
        return OnCompleteChangeSceneEffect();
    for (const Ref<ParticleSystem>& particles : transitEffectObject->GetComponentsInChildren<ParticleSystem>(true))
        particles->SetSortingOrder(AdvDefine::TRANSITION_EFFECT_SORT_ORDER);
    // The first particle system stands for the whole effect: its duration, pause and end decide
    // when the callback comes.
    transitParticleEffect = transitEffectObject->GetComponentInChildren<ParticleSystem>(true);
    playTransitCoroutine = StartRoutine(PlayTransition(pauseTime));
}

Routine StoryScene::PlayTransition(float pauseTime)
{
    transitParticleEffect->Play();
    // With a pauseTime of 1.5 the effect freezes after 1.5 seconds and stays for
    // ResumeChangeSceneEffect. With 0 it runs for its full duration and is then destroyed.
    co_await Seconds(pauseTime > 0 ? pauseTime : transitParticleEffect->duration);
    if (pauseTime > 0)
        transitParticleEffect->Pause();
    else
        transitEffectObject->Destroy();
    OnCompleteChangeSceneEffect();   // it may begin the next one
}

void StoryScene::ResumeChangeSceneEffect(Action<> callback)
{
    callbackChangeSceneAnim = callback;
    // Read before the routine starts, since that plays the effect again and the pause would be
    // gone.
    bool isPaused = transitParticleEffect && transitParticleEffect->IsPaused();
    if (transitParticleEffect) {
        StopRoutine(playTransitCoroutine);
        playTransitCoroutine = StartRoutine(PlayTransitionToEnd());
    }
    // A paused effect calls back when it has played to its end. In other cases the callback comes
    // now, and the routine finds none left later.
    if (!isPaused)
        OnCompleteChangeSceneEffect();   // it may begin the next one
}

Routine StoryScene::PlayTransitionToEnd()
{
    // The rest runs at the speed of the story's commands: at 2 it takes half the time.
    for (const Ref<ParticleSystem>& particles : transitEffectObject->GetComponentsInChildren<ParticleSystem>())
        particles->simulationSpeed = static_cast<float>(commandTimeScale);
    transitParticleEffect->Play();
    while (transitParticleEffect->IsPlaying())
        co_await NextFrame();
    transitEffectObject->Destroy();
    OnCompleteChangeSceneEffect();
}

// The field is emptied before the call. A callback that begins the next effect stores its own
// there, and clearing it afterwards would lose that one.
void StoryScene::OnCompleteChangeSceneEffect() { std::exchange(callbackChangeSceneAnim, nullptr)(); }

void StoryScene::MovieProceesDrawChange(bool isDraw)
{
    backgroundTexture->SetActive(isDraw);
    stillTexture->SetActive(isDraw);
    stillSubTexture->SetActive(isDraw);
    for (const Ref<StoryCharacter>& character : GetActiveCharacter(false))
        character->SetActive(isDraw);
    StoryFindHelper::Instance()->TextWindowAll()->SetActive(isDraw);
    storyMenuBar->SetActive(isDraw);
}

void StoryScene::OpenMovieSkipDialog(int64_t movieId, bool approvalPauseBgm, bool isMovieStayCommand,
                                     Action<> skipCallback)
{
    // Made once and used again. The buttons are bound to the parameter itself, which
    // movieSkipParam keeps alive.
    if (!movieSkipParam) {
        movieSkipParam = MakeShared<ParamDialogStoryMoiveSkip>();
        auto* param = movieSkipParam.Get();
        param->SetTitle(eTextId::SKIP);
        param->ViewId = viewMgr->CurrentViewId();
        param->SetTwoButtonParam(eTextId::CANCEL, Bind(param, &ParamDialogStoryMoiveSkip::DialogClickCancelButtonAction),
                                 eTextId::SKIP, Bind(param, &ParamDialogStoryMoiveSkip::DialogClickOKButtonAction));
    }
    // These belong to the movie in question, so they are set on each opening, before the dialog
    // gets the parameter.
    movieSkipParam->MovieId = movieId;
    movieSkipParam->IsMovieStayCommand = isMovieStayCommand;
    movieSkipParam->FinishAction = skipCallback;
    movieSkipParam->ApprovalPauseBgm = approvalPauseBgm;
    dialogMgr->OpenSmallCommon(eDialogId::STORY_MOVIE_SKIP, movieSkipParam);
}

Vector3 StoryScene::getVexelAnimScale() const
{
    Vector3 scale = sceneObject->GetComponentInParent<UIRoot>()->sceneObject->LocalScale();
    // Undoes the scale of the UI's root: 0.5 becomes 2. A width or height of 0 gives a zero vector
    // instead of a division by zero.
    return scale.x == 0 || scale.y == 0 ? Vector3() : Vector3(1 / scale.x, 1 / scale.y, 1 / scale.z);
}

Routine StoryScene::timedEnvPlayStopCoroutine(int channel, float playingTime)
{
    co_await Seconds(playingTime);
    // Stops the channel, whatever plays on it by then.
    soundMgr->StopEnv(channel);
}

List<Ref<UIShake>> StoryScene::ShakesOfCharacters() const
{
    List<Ref<UIShake>> shakes;
    for (const Ref<StoryCharacter>& character : GetActiveCharacter(false))
        shakes.AddIfNonNull(character->GetComponent<UIShake>());
    return shakes;
}

void StoryScene::ShakeScreen(Action<> callback)
{
    for (const Ref<UIShake>& shake : ShakesOfCharacters()) {
        shake->SetShakeParamter(AdvDefine::SHAKE_SCREEN_COMMAND_CHARACTER_DECAY,
                                AdvDefine::SHAKE_SCREEN_COMMAND_CHARACTER_INTENSITY);
        shake->SetShakeTimeScale(commandTimeScale);
        shake->Shake();
    }
    // Gets no callback: the background camera alone reports the end, so that the caller hears of
    // it once.
    ShakeText(nullptr);
    shakeBGCamera->SetShakeTimeScale(commandTimeScale);
    shakeBGCamera->Shake(callback);
}

void StoryScene::ShakeScreenOnce(UIShake::eShakeType shakeType, Action<> callback)
{
    List<Ref<UIShake>> shakes = ShakesOfCharacters();
    shakes.AddRange({shakeTextFrame, shakeBGCamera});
    for (const Ref<UIShake>& shake : shakes) {
        shake->SetShakeType(shakeType);
        shake->SetShakeParamter(AdvDefine::SHAKE_ONCE_COMMAND_DECAY, AdvDefine::SHAKE_ONCE_COMMAND_INTENSITY);
        shake->SetShakeTimeScale(commandTimeScale);
        // With three characters five shakes run, but only the camera's calls back.
        shake->Shake(shake == shakeBGCamera ? callback : nullptr);
    }
}

// Also those that leave meanwhile stop in the end.
void StoryScene::ShakeScreenLoop()
{
    // Comes before the list is replaced, or the shakes of an earlier loop could no longer be
    // stopped through it.
    StopLoopShake();
    loopShakes = ShakesOfCharacters();
    loopShakes.AddRange({shakeBGCamera, stillShake});
    for (const Ref<UIShake>& shake : loopShakes) {
        shake->SetShakeType(UIShake::eShakeType::NORMAL);
        // A decay of 0 keeps the strength constant, so it goes on until it is stopped.
        shake->SetShakeParamter(0, AdvDefine::SHAKE_LOOP_COMMAND_INTENSITY);
        shake->Shake();
    }
}

void StoryScene::StopLoopShake()
{
    // The list is emptied as it is read, so a second stop finds nothing to do.
    for (const Ref<UIShake>& shake : std::exchange(loopShakes, {}))
        shake->StopShake();
}

void StoryScene::StopShake()
{
    // Characters and the still picture aren't among these; their loop ends with StopLoopShake.
    for (const Ref<UIShake>& shake : {shakeTextFrame, shakeBGCamera, shakeUICamera})
        shake->StopShake();
}
