// What all players have left of the boss, and the boxes that have opened for that.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class CustomUILabel;
class UISprite;

class PartsEventRoboLlamaHpGauge final : public Component {
public:
    void SetHp(int sekaiId, int64_t currentHp, int64_t maxHp);
    void Fields(FieldList& list) override;

private:
    Ref<UISprite> gaugeSprite, onGaugeSprite;   // full, and what it has lost, which lies over it from the left
    List<Ref<UISprite>> treasureBoxArray;       // the first ones open first
    Ref<CustomUILabel> hpLabel;
};
