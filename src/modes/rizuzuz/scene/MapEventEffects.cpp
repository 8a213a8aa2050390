/*
 * Shows and hides the effects and balloons of a scene by switching their objects, and plays the
 * sound that an effect names. A balloon needs SetData before its first Play, as that gives it its
 * picture and leaves it hidden. Animator and particles are optional, so an effect may have either,
 * both or none.
 */
#include "modes/rizuzuz/scene/MapEventEffects.h"

#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/UITweener.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"

FIELDS(MapEventEffectData, Optional(animator), Optional(particle))
FIELDS(EventEmotionBalloon, tween, emotionTexture)
FIELDS(EventEffectController, Optional(cueSheetName), Optional(cueName), Optional(waitTime), Optional(charaVanishTime))

// An animator begins anew with its object.
void MapEventEffectData::Play()
{
    SetActive(true);
    if (animator)
        animator->SetActive(true);
    if (particle) {
        particle->SetActive(true);
        particle->Play();
    }
}

void MapEventEffectData::Stop()
{
    if (animator)
        animator->SetActive(false);
    if (particle)
        particle->Stop();
    SetActive(false);
}

void EventEmotionBalloon::SetData(int emotionId)
{
    emotionTexture->SetMainTexture(
        ResourceManager::Instance()->LoadResourceImmediately<Texture>(eResourceId::ROOM_EMOTION_ICON, emotionId));
    // Switched off here so that the tween doesn't run ahead; Play starts it.
    tween->SetEnabled(false);
    Stop();
}

void EventEmotionBalloon::Play()
{
    SetActive(true);
    // A tween that has run stands at its end, so without the reset a second Play would show no
    // movement.
    tween->ResetToBeginning();
    tween->PlayForward();
}

void EventEmotionBalloon::Stop() { SetActive(false); }

void EventEffectController::PlaySe() const
{
    // Both names are optional fields; with either one empty the effect is silent.
    if (!cueSheetName.empty() && !cueName.empty())
        SoundManager::Instance()->PlaySeFromName(cueSheetName, cueName);
}
