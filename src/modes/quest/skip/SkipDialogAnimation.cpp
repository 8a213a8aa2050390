/*
 * Plays the scene by setting triggers on an Animator, whose clips call back through OnClipEvent
 * for motions and hits. isPlayAnimation is set with an attack or the end and holds until a clip
 * reports OnEndPlayAnimation; others can ask for it meanwhile. Figures must be set before the
 * speed, and the hit effect loaded before the sorting order, because those setters work on what is
 * there at that moment.
 */
#include "modes/quest/skip/SkipDialogAnimation.h"

#include "engine/animator/Animator.h"
#include "engine/base/Format.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/render/Material.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonController.h"
#include "sound/SoundManager.h"

FIELDS(SkipDialogAnimation, mainAnimator, bgTexture, damageEffectPosition, bgTexuterBlurRate)

using Anime = eSkeletonCharacterAnimeId;

// Both are defined here because unique_ptr needs the complete Material to delete it, and the
// header only declares it.
SkipDialogAnimation::SkipDialogAnimation() = default;
SkipDialogAnimation::~SkipDialogAnimation() = default;

void SkipDialogAnimation::Wake()
{
    FindManagers();
    bgMaterial = std::make_unique<Material>(Shader::Find("Halvane/Unlit/Transparent Blurred"));
    bgMaterial->SetFloat("_DirectionX", 1);
    // The texture gets a plain pointer; bgMaterial goes on owning the material.
    bgTexture->SetMaterial(bgMaterial.get());
}

void SkipDialogAnimation::SetBgTexture(Ref<Texture> texture) { bgTexture->SetMainTexture(texture); }

void SkipDialogAnimation::SetSkeletonData(Ref<UiSkeletonController> player, Ref<UiSkeletonController> monster)
{
    playerUnitSkeleton = player;
    monsterUnitSkeleton = monster;
}

void SkipDialogAnimation::LoadHitEffect(eResourceId resource)
{
    if (hitEffectParticle)
        hitEffectParticle->sceneObject->Destroy();
    hitEffectParticle = resourceMgr->InstantiateAndGetComponent<ParticleSystem>(resource, damageEffectPosition);
    // The new effect doesn't have the order set earlier, so the stored one is applied to its
    // parts.
    SetSortingOrder(sortingOrder);
}

void SkipDialogAnimation::SetSortingOrder(int order)
{
    sortingOrder = order;
    for (const Ref<ParticleSystem>& part : hitEffectParticle->sceneObject->GetComponentsInChildren<ParticleSystem>(true))
        part->SetSortingOrder(order);
}

void SkipDialogAnimation::SetAnimationSpeed(float speed)
{
    mainAnimator->speed = speed;
    for (Ref<UiSkeletonController> figure : {playerUnitSkeleton, monsterUnitSkeleton})
        if (figure)
            figure->timeScale = speed;
}

void SkipDialogAnimation::InitAnimation(bool boss)
{
    mainAnimator->SetBool("Boss", boss);
    mainAnimator->Play("Start", 0, 0);
    // A trigger that nothing has consumed stays set, and would set off its animation right after
    // the restart.
    for (const char* left : {"Attack", "End", "Loop"})
        mainAnimator->ResetTrigger(left);
    isPlayAnimation = false;
}

void SkipDialogAnimation::PlayAttackAnimation()
{
    // Set along with the trigger, so the scene counts as playing even before the Animator reaches
    // the clip.
    isPlayAnimation = true;
    mainAnimator->SetTrigger("Attack");
}

// isPlayAnimation is left alone, so these blows don't count as an animation to wait for.
void SkipDialogAnimation::PlayBossAttackLoopAnimation() { mainAnimator->SetTrigger("Loop"); }

void SkipDialogAnimation::PlayEndAnimation()
{
    isPlayAnimation = true;
    mainAnimator->SetTrigger("End");
}

// A line of neighbours to each side, which weigh less the farther they are
void SkipDialogAnimation::LateUpdate()
{
    float r = std::clamp(bgTexuterBlurRate, 0.0f, 1.0f);
    // The middle and both sides add up to 1, which keeps the brightness: at r = 0.5 the middle has
    // 0.5, and each side 0.1125 + 0.075 + 0.0625 = 0.25.
    bgMaterial->SetVector("_GaussParam0", {1 - r, 0.225f * r, 0.15f * r, 0.125f * r});
}

bool SkipDialogAnimation::OnClipEvent(const ClipEvent& event)
{
    return event.Call("PlayUnitMotion", this, &SkipDialogAnimation::PlayUnitMotion) ||
           event.Call("PlayMonsterUnitMotion", this, &SkipDialogAnimation::PlayMonsterUnitMotion) ||
           event.Call("PlayHitEffect", this, &SkipDialogAnimation::PlayHitEffect) ||
           event.Call("OnEndPlayAnimation", this, &SkipDialogAnimation::OnEndPlayAnimation);
}

// Some have motions of their own here.
static void Play(Ref<UiSkeletonController> figure, SkipDialogAnimation::eAnimationType type)
{
    using enum SkipDialogAnimation::eAnimationType;
    static constexpr struct {
        SkipDialogAnimation::eAnimationType type;
        Anime motion, motionForSkip;
    } MOTIONS[] = {
        {Idle, Anime::IDLE, Anime::IDLE_SKIP},
        {Awake, Anime::AWAKE, Anime::AWAKE},
        {Attack, Anime::ATTACK, Anime::ATTACK_SKIPQUEST},
        {Damage, Anime::DAMEGE, Anime::DAMAGE_SKIP},
        {JoyShort, Anime::JOY_SHORT, Anime::JOY_SHORT},
        {Die, Anime::DIE, Anime::DIE},
    };
    if (!figure)
        return;
    // The motion for skipping is preferred if the figure has it, else the common one is played.
    // Idle alone loops.
    for (const auto& row : MOTIONS)
        if (row.type == type)
            figure->PlayAnime(figure->IsAnimation(row.motionForSkip) ? row.motionForSkip : row.motion, type == Idle);
    // After a single motion the figure goes back to idling, except after Die, where it stays down.
    if (type != Idle && type != Die)
        figure->EntryAnime(Anime::IDLE);
}

void SkipDialogAnimation::PlayUnitMotion(eAnimationType type) { Play(playerUnitSkeleton, type); }
void SkipDialogAnimation::PlayMonsterUnitMotion(eAnimationType type) { Play(monsterUnitSkeleton, type); }

void SkipDialogAnimation::PlayHitEffect()
{
    hitEffectParticle->Clear();
    hitEffectParticle->Play();
    // Without a player, as against a boss, the sound of weapon 1 is used. Two digits are written,
    // so that is 01_attack_skipQuest.
    int weapon = playerUnitSkeleton ? playerUnitSkeleton->MotionType() : 1;
    soundMgr->PlaySeFromName("se_battle", Format("{0:D2}_attack_skipQuest", weapon));
}
