// The picture of a piece that is enhanced. Below it stand its stars: those that it has, blinking those that the chosen
// materials would add, and empty ones up to the top. Unique equipment has a level in their place.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class Animator;
class ItemIcon;
class TweenAlpha;
class TweenScale;
class UISprite;

class PartsEquipEnchantItemIconAnimationStar final : public Component {
public:
    void ResetAnimation();
    void Fields(FieldList& list) override;

private:
    Ref<TweenScale> tweenScale;
    Ref<TweenAlpha> tweenAlpha;
};

class PartsEquipEnchantItemIcon final : public Component {
public:
    void SetItemIcon(int equipmentId, bool isUnique);
    void SetLevel(int level);
    void SetStar(int now, int future, int max);

    void PlayRankUpStarAnimation();   // on the highest star
    void StopRankUpStarAnimation();
    bool IsPlayingRankUpStarAnimation() const;

    int NowLevel = 0, FutureLevel = 0, MaxLevel = 0;   // as the stars show them
    void Fields(FieldList& list) override;

private:
    Ref<ItemIcon> itemIcon;
    Ref<SceneObject> starParent;
    List<Ref<UISprite>> normalStarSpriteList;
    List<Ref<PartsEquipEnchantItemIconAnimationStar>> animationStarList;   // in the same places
    Ref<Animator> rankUpAnimationStarAnimator;
};
