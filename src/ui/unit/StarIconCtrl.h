// How rare a unit is, as a row of stars: the others stay there, unlit.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class UISprite;

class StarIconCtrl final : public Component {
public:
    void SetStar(int rarity);
    void SetInvsible();   // all of them
    void Fields(FieldList& list) override;

private:
    List<Ref<UISprite>> starSpriteArray;
    bool isLarge = false;
};
