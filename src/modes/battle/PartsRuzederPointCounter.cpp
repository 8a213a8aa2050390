/*
 * Turns points made into points missing, picks the digit set that fits and swaps in its sprites,
 * with particles and an animation if wanted. The index of the set moves forward only, so the
 * missing points are expected to fall from call to call.
 */
#include "modes/battle/PartsRuzederPointCounter.h"

#include "engine/animator/Animator.h"
#include "engine/base/Format.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UISprite.h"

FIELDS(PointCounterData, MinValue, SpriteList, AdditiveSpriteList)
FIELDS(PartsRuzederPointCounter, pointCounterDataList, spriteName, additiveSpriteName, particleRoot, animator, animationName)

void PointCounterData::SetNum(int number, const std::string& spriteName, const std::string& additiveSpriteName) const
{
    // A set of three sprites gets 47 as 7, 4, 0 from the last digit on, so with a leading zero;
    // digits beyond the set are dropped.
    for (int i = 0; i < SpriteList.Count(); i++, number /= 10) {
        SpriteList[i]->SetSpriteName(Format(spriteName, number % 10));
        AdditiveSpriteList[i]->SetSpriteName(Format(additiveSpriteName, number % 10));
    }
}

void PartsRuzederPointCounter::SetNum(int points, bool playAnime)
{
    int missing = std::max(purposeCount - points, 0);   // the last one may have brought more than it took
    // With sets from 100, 10 and 0, 47 missing hides the first and stops at the second. The last
    // set is kept whatever its MinValue.
    while (missing < pointCounterDataList[currentDispIndex]->MinValue && currentDispIndex + 1 < pointCounterDataList.Count())
        pointCounterDataList[currentDispIndex++]->SetActive(false);
    const PointCounterData& shown = *pointCounterDataList[currentDispIndex];
    shown.sceneObject->SetActive(true);
    shown.SetNum(missing, spriteName, additiveSpriteName);

    if (!playAnime) {
        particleRoot->Stop();
    } else if (animator->NormalizedTime() >= 1) {
        // An animation that is still running is left to end, so points in quick succession don't
        // restart it.
        particleRoot->Simulate(0);
        particleRoot->Play();
        animator->Play(Format(animationName, currentDispIndex + 1), 0, 0);
    }
}
