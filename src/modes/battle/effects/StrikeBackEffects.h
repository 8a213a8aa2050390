// What waits on a unit to strike back goes around it, a piece for each strike.
#pragma once

#include "battle/unit/StrikeBackData.h"
#include "engine/base/List.h"
#include "engine/scene/Component.h"

class BattleEffects;
class CircleEffectController;
class UnitCtrl;

class StrikeBackEffects final : public Component {
public:
    void Add(UnitCtrl& unit, eStrikeBackEffectType type, int count);
    void Strike(UnitCtrl& unit, eStrikeBackEffectType type);
    void Hide(UnitCtrl& unit);

    void Fields(FieldList& list) override;

private:
    Ref<BattleEffects> effects;

    struct Circle {
        Ref<UnitCtrl> unit;
        eStrikeBackEffectType type;
        Ref<CircleEffectController> effect;
    };
    Circle* Find(const UnitCtrl& unit, eStrikeBackEffectType type);
    List<Circle> circles;
};
