// The gauges over all who fight. They hang in the field, so that they shake and grow with it. Bosses have theirs in the header.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class LifeGaugeController;
class UnitCtrl;
enum class eStateIconType : int;

class LifeGauges final : public Component {
public:
    void Add(const List<Ref<UnitCtrl>>& side);   // who has come onto the field
    void IndicateSkillName(UnitCtrl& unit, const std::string& name);
    void ChangeStateIcon(UnitCtrl& unit, eStateIconType icon, bool isOn);
    void Step();   // after each step of the battle
    void Sort();   // before or behind a blackout, like their units

    void Fields(FieldList& list) override;

private:
    Ref<LifeGaugeController> Of(UnitCtrl& unit);   // null for a boss

    Ref<SceneObject> inFront;   // where those hang whose unit stands before a blackout
    struct Entry {
        Ref<UnitCtrl> unit;
        Ref<LifeGaugeController> gauge;
    };
    List<Entry> gauges;
};
