/*
 * Draws a rarity by swapping star sprites: with five sprites and rarity 3, the first three are lit
 * and two unlit. A rarity above their number lights them all.
 */
#include "ui/unit/StarIconCtrl.h"

#include "engine/ui/UISprite.h"

FIELDS(StarIconCtrl, starSpriteArray, Optional(isLarge))

void StarIconCtrl::SetStar(int rarity)
{
    for (int i = 0; i < starSpriteArray.Count(); i++)
        starSpriteArray[i]->SetSpriteName(std::string(isLarge ? "common_star_l_" : "common_star_") + (i < rarity ? "on" : "off"));
}

void StarIconCtrl::SetInvsible()
{
    for (Ref<UISprite> star : starSpriteArray)
        star->SetActive(false);
}
