// What one unit has done in a battle: a number, and a bar against the one that did most, who gets a crown.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class UIProgressBar;
class UISprite;

class PartsGivenDamagePlate final : public Component {
public:
    void Initialize(int unitId, int damage, int maxDamage, bool isGrowing = true);   // unit 0: nothing to see

    void Fields(FieldList& list) override;

private:
    Routine Grow();

    Ref<UISprite> crownSprite;
    Ref<CustomUILabel> numLabel;
    Ref<UIProgressBar> damageGauge;

    float share = 0;   // of the highest damage
    Routine growth;
};
