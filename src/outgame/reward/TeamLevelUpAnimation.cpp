/*
 * Plays the level-up emblem and keeps its particles in order with its panel. Wake must come first,
 * as it collects the particle systems that Play and SetDepth go through.
 */
#include "outgame/reward/TeamLevelUpAnimation.h"

#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UIPanel.h"

FIELDS(TeamLevelUpAnimation, panel, animator)

void TeamLevelUpAnimation::Wake()
{
    animator->SetEnabled(false);
    // With true the inactive children are collected too.
    for (const Ref<ParticleSystem>& particles : sceneObject->GetComponentsInChildren<ParticleSystem>(true)) {
        rendererList.Add(particles);
        defaultSortingOrders.Add(particles->SortingOrder());
    }
}

void TeamLevelUpAnimation::Play()
{
    constexpr const char* ANIMATION_CLIP = "TeamLevelUp_anime";
    animator->SetEnabled(true);
    animator->Play(ANIMATION_CLIP, 0, 0);
    for (const Ref<ParticleSystem>& particles : rendererList)
        particles->Play(false);
}

void TeamLevelUpAnimation::Stop() { animator->SetEnabled(false); }

void TeamLevelUpAnimation::SetDepth(int depth)
{
    panel->SetSortingOrder(depth);
    panel->SetDepth(depth);
    // Counts from the stored order, not the current one, so calls don't add up: an order of 3
    // becomes 103 at depth 100, then 23 at 20.
    for (int i = 0; i < rendererList.Count(); i++)
        rendererList[i]->SetSortingOrder(depth + defaultSortingOrders[i]);
}
