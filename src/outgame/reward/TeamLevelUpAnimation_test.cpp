/*
 * Checks that the emblem's panel takes the depth it is given and that its particles keep their own
 * distance above it, one of them under an inactive child.
 */
#include "outgame/reward/TeamLevelUpAnimation.h"

#include "engine/animator/RegisterAnimator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/particle/RegisterParticle.h"
#include "engine/scene/Template.h"
#include "engine/scene/TestWorld.h"
#include "engine/ui/RegisterUI.h"
#include "engine/ui/UIPanel.h"

#include <gtest/gtest.h>

TEST(TeamLevelUpAnimation, KeepsItsSparklesInFrontAtEveryDepth)
{
    TestWorld world;
    RegisterUI();
    RegisterAnimator();
    RegisterParticle();
    REGISTER(TeamLevelUpAnimation);
    auto emblem = SceneObject::Instantiate(*Template::Parse("emblem", R"(emblem
    .TeamLevelUpAnimation panel=emblem animator=emblem
    .UIPanel
    .Animator controller=TeamLevelUp
    near
        .ParticleSystem sortingOrder=1
    nearer active=false
        .ParticleSystem sortingOrder=3
)"))->GetComponent<TeamLevelUpAnimation>();
    auto particles = emblem->sceneObject->GetComponentsInChildren<ParticleSystem>(true);
    // The second depth is lower on purpose: if orders were added to the current ones, the first
    // particles would go from 101 to 121 instead of 21.
    for (int depth : {100, 20}) {
        emblem->SetDepth(depth);
        EXPECT_EQ(depth, emblem->GetComponent<UIPanel>()->SortingOrder());
        EXPECT_EQ(depth + 1, particles[0]->SortingOrder());
        EXPECT_EQ(depth + 3, particles[1]->SortingOrder());
    }
}
