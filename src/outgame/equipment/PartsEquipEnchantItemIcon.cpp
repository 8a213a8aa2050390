/*
 * Shows a piece of equipment with a row of stars: lit, blinking for those to be gained, or empty.
 * SetStar remembers the levels it drew and uses them to skip repeats and to notice a rise. The
 * rank-up animation goes to the star at FutureLevel, so SetStar has to run before it.
 */
#include "outgame/equipment/PartsEquipEnchantItemIcon.h"

#include "engine/animator/Animator.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenScale.h"
#include "outgame/item/ItemIcon.h"
#include "ui/util/ExtensionMethods.h"

FIELDS(PartsEquipEnchantItemIconAnimationStar, tweenScale, tweenAlpha)
FIELDS(PartsEquipEnchantItemIcon, itemIcon, starParent, normalStarSpriteList, animationStarList,
       rankUpAnimationStarAnimator)

void PartsEquipEnchantItemIconAnimationStar::ResetAnimation()
{
    // Both tweens restart together, which keeps size and transparency in step.
    PlayPingPong(*tweenScale, true);
    PlayPingPong(*tweenAlpha, true);
}

void PartsEquipEnchantItemIcon::SetItemIcon(int equipmentId, bool isUnique)
{
    itemIcon->SetId(equipmentId, eInventoryType::Equip);
    starParent->SetActive(!isUnique);
    if (!isUnique)
        itemIcon->SetMode(ItemIcon::Mode::NONE);
}

void PartsEquipEnchantItemIcon::SetLevel(int level) { itemIcon->SetLevel(level); }

void PartsEquipEnchantItemIcon::SetStar(int now, int future, int max)
{
    if (now == NowLevel && future == FutureLevel && max == MaxLevel)
        return;
    // Compared before FutureLevel is overwritten below. When the number falls, the blinking stars
    // that remain run on undisturbed.
    bool hasRisen = future > FutureLevel;
    // The spacing is taken from the first two stars; with fewer there is none, and the row isn't
    // shifted.
    float step = normalStarSpriteList.Count() > 1 ? normalStarSpriteList[1]->sceneObject->LocalPosition().x -
                                                        normalStarSpriteList[0]->sceneObject->LocalPosition().x
                                                  : 0;
    // Centres the visible part: with 5 stars, a maximum of 3 and a step of 20, the row moves by 20
    // * 2 / 2 = 20.
    starParent->SetLocalPosX(step * static_cast<float>(normalStarSpriteList.Count() - max) / 2);
    for (int i = 0; i < normalStarSpriteList.Count(); i++) {
        // With now 2, future 4 and max 5, stars 0 and 1 are lit, 2 and 3 blink, and 4 is empty.
        bool isAdded = i >= now && i < future;
        normalStarSpriteList[i]->SetActive(!isAdded && i < std::max(now, max));
        normalStarSpriteList[i]->SetSpriteName(i < now ? "common_star_m_on" : "common_star_m_off");
        animationStarList[i]->SetActive(isAdded);
        if (hasRisen && isAdded)   // so that all blink together
            animationStarList[i]->ResetAnimation();
    }
    NowLevel = now;
    FutureLevel = future;
    MaxLevel = max;
}

void PartsEquipEnchantItemIcon::PlayRankUpStarAnimation()
{
    // Level 0 or one beyond the row has no star to play on.
    if (FutureLevel < 1 || FutureLevel > normalStarSpriteList.Count())
        return;
    rankUpAnimationStarAnimator->sceneObject->SetPosition(
        normalStarSpriteList[FutureLevel - 1]->sceneObject->Position());
    rankUpAnimationStarAnimator->SetActive(true);
    // Starts at time 0, so a repeated call plays it from the beginning.
    rankUpAnimationStarAnimator->Play("Equipment_anime_rank_up_star", 0, 0);
}

void PartsEquipEnchantItemIcon::StopRankUpStarAnimation() { rankUpAnimationStarAnimator->SetActive(false); }

bool PartsEquipEnchantItemIcon::IsPlayingRankUpStarAnimation() const { return IsPlaying(*rankUpAnimationStarAnimator); }
