/*
 * Plays the sign's animation, smoke and sound together one frame after updateAnimation begins;
 * until then initialize keeps all of it still.
 */
#include "modes/battle/DefeatAnimation.h"

#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UIPanel.h"
#include "sound/SoundManager.h"

FIELDS(DefeatAnimation, curPanel, mainObject, smokeEffect)

void DefeatAnimation::initialize()
{
    // At speed 0 the sign stays where it is until updateAnimation sets the speed to 1.
    mainObject->speed = 0;
    smokeEffect->SetActive(false);
    smokeEffect->Stop();
}

void DefeatAnimation::setDepth(int depth)
{
    curPanel->SetSortingOrder(depth);
    smokeEffect->SetSortingOrder(depth);
}

Routine DefeatAnimation::updateAnimation()
{
    co_await NextFrame();
    mainObject->speed = 1;
    mainObject->Play("Defeat_anime", 0, 0);
    smokeEffect->SetActive(true);
    smokeEffect->Play();
    SoundManager::Instance()->PlaySeFromName(SoundManager::SE_BATTLE_CUESHEET, "se_btl_result_defeat");
}
