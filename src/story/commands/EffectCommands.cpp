/*
 * Shows particle effects in a story, removes them again and covers the screen for a scene change.
 * The two effect commands load an object by its id and store it in the player's
 * StoryPlayEffectDic, where the delete command later finds it under the same id. These three
 * complete within their own call, whatever the effect still does. The two transition commands hand
 * Completion() to the story manager instead, and touch stays disabled until their
 * OnCompleteCommand() runs.
 */
#include "story/commands/EffectCommands.h"

#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UIPanel.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "story/commands/StoryCommands.h"
#include "story/player/StoryFindHelper.h"
#include "story/player/StoryManager.h"
#include "story/scene/StoryCharacter.h"
#include "story/scene/StoryStage.h"
#include "ui/dialog/DialogBase.h"
#include "ui/screen/LayerDefine.h"
#include "ui/util/FadeUtil.h"

// Callers take a null result as nothing to show and still complete, so an effect that fails to
// load doesn't stop the story.
static Ref<SceneObject> LoadEffect(const StoryStage& stage, int effectId)
{
    return ResourceManager::Instance()->LoadImmediately(eResourceId::STORY_PARTICLE_EFFECT, stage.ParticleEffectObj(),
                                                        effectId);
}

void StoryCommandParticleEffect::ExecCommand()
{
    int effectId = Int(0);
    if (Ref<SceneObject> effect = LoadEffect(Stage(), effectId)) {
        // Without a fourth argument, or with nobody at that position, the effect sits at x 0.
        Ref<StoryCharacter> character = Has(3) ? Stage().GetCharacterWithPos(args[3]) : nullptr;
        effect->SetLocalPosX(character ? character->sceneObject->LocalPosition().x : 0);
        effect->SetLocalRotation(Quaternion::Euler({0, 0, Float(2)}));
        auto systems = effect->GetComponentsInChildren<ParticleSystem>(true);
        for (Ref<ParticleSystem> system : systems) {
            // The argument can switch looping on but not off: a system that already loops goes on
            // looping when it is 0.
            system->loop |= Int(4) == 1;
            // Without a story manager the host must be a DialogBase, or the cast throws. The
            // remainder keeps the systems' order among themselves close above the dialog: depth 50
            // and order 312 give 50 + 12 = 62.
            if (!storyManager) {
                int dialogDepth = dynamic_cast<DialogBase&>(Stage().Host()).Depth();
                system->SetSortingOrder(dialogDepth + system->SortingOrder() % 100);
            }
        }
        if (!storyManager)
            effect->ChangeChildObjectLayer(LayerDefine::LAYER_DIALOG);
        if (!systems.IsEmpty()) {
            systems[0]->simulationSpeed = static_cast<float>(TimeScale());
            systems[0]->Play();
        }
        player->StoryPlayEffectDic.Set(effectId, effect);
    }
    if (std::string se = GetSeId(args); !se.empty())
        soundManager->PlaySeFromName(se, se);
    OnCompleteCommand();
}

void StoryCommandParticleEffectEnv::ExecCommand()
{
    // A missing id reads as -1, and any negative id skips the loading.
    int effectId = GetEffectId(args);
    Ref<SceneObject> effect = effectId < 0 ? nullptr : LoadEffect(Stage(), effectId);
    if (effect) {
        // Every system gets this one order, so their own orders are lost: a background at depth 10
        // puts them all at 12.
        int order = StoryFindHelper::Instance()->BgPanel()->GetComponent<UIPanel>()->Depth() + 2;
        auto systems = effect->GetComponentsInChildren<ParticleSystem>(true);
        for (Ref<ParticleSystem> system : systems)
            system->SetSortingOrder(order);
        if (!systems.IsEmpty())
            systems[0]->Play();
        player->StoryPlayEffectDic.Set(effectId, effect);
    }
    OnCompleteCommand();
}

// Sounds around the scene fall silent until "transition_resume".
void StoryCommandTransition::ExecCommand()
{
    storyManager->ReleaseMovieStayCommandAction();
    player->TransitionEnvVolumeChange(true, TimeScale());
    // Switched off before the effect starts, because OnCompleteCommand() switches it on again and
    // has to come last.
    player->SetTouchEnabled(false);
    HoldTouch();
    storyManager->PlayChangeSceneEffect(Completion(), Int(0), Float(1));
}

void StoryCommandTransition::OnCompleteCommand()
{
    player->SetTouchEnabled(true);
    StoryCommandBase::OnCompleteCommand();
}

namespace {

class StoryCommandTransitionResume final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        storyManager->ReleaseMovieStayCommandAction();
        player->SetTouchEnabled(false);
        HoldTouch();
        storyManager->ResumeChangeSceneEffect(Completion());
    }

    void OnCompleteCommand() override
    {
        player->SetTouchEnabled(true);
        // The counterpart of the call with true in StoryCommandTransition; it waits until the
        // resuming effect has ended.
        player->TransitionEnvVolumeChange(false, TimeScale());
        StoryCommandBase::OnCompleteCommand();
    }
};

// "effect_delete": at once, or after a fade.
class StoryCommandParticleDelete final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        static constexpr float FPS = 30;
        Ref<SceneObject>* playing = player->StoryPlayEffectDic.TryGet(Int(0));
        // The exchange empties the entry in place, so deleting the same id twice, or one that was
        // never played, does nothing but complete.
        if (Ref<SceneObject> effect = playing ? std::exchange(*playing, nullptr) : nullptr; !effect)
            ;
        else if (Has(1))
            Stage().Host().StartRoutine(FadeUtil::Fade(1, 0, Float(1) / FPS / TimeScale(),
                                                       Bind(effect, [effect](float alpha) { SetAlpha(*effect, alpha); }),
                                                       Bind(effect, [effect] { effect->Destroy(); })));
        else
            effect->Destroy();
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }

private:
    static void SetAlpha(const SceneObject& effect, float alpha)
    {
        PropertyBlock faded;
        faded.SetColor("_Color", WHITE.WithAlpha(alpha));
        for (Ref<ParticleSystem> system : effect.GetComponentsInChildren<ParticleSystem>())
            system->SetProperties(faded);
    }
};

}

const StoryCommandClasses& EffectCommands()
{
    // Built on the first call and then shared. The classes in the unnamed namespace can be reached
    // from outside through this table alone.
    static const StoryCommandClasses classes{
        STORY_COMMAND(StoryCommandParticleEffect), STORY_COMMAND(StoryCommandParticleEffectEnv),
        STORY_COMMAND(StoryCommandParticleDelete), STORY_COMMAND(StoryCommandTransition),
        STORY_COMMAND(StoryCommandTransitionResume)};
    return classes;
}
