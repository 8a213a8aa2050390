// Bands of the battlefield that skills lay down for a while. They act on the units of one side that stand in them.
#pragma once

#include "battle/action/DamageData.h"
#include "battle/unit/AbnormalStates.h"
#include "engine/base/Dictionary.h"
#include "engine/scene/Routine.h"

class ActionParameter;
class BattleManager;
class Skill;
struct ActionExecution;

class FieldDataBase : public Object {
public:
    // By a use of this action at this target, which is its middle. `value` is how strong it is.
    FieldDataBase(const ActionExecution& execution, const ActionParameter& action, float value, float limitTime,
                  float size);

    void StartField(int index);
    int fieldIndex = 0;      // its number in the battle
    bool Enable = false;     // from its first step to its last

    const float Value;
    const float LimitTime;        // in seconds
    const float CenterX, Size;    // so far it reaches to each side
    const Ref<UnitCtrl> Source;
    const Ref<const ActionParameter> Action;   // which may bring a look of its own
    const bool IsOther;           // laid by the enemies' side, whatever becomes of its source
    virtual bool HelpsItsSide() const { return true; }

protected:
    virtual bool IsRepeating() const;   // it acts once a second
    virtual void OnEnter(UnitCtrl&) {}
    virtual void OnExit(UnitCtrl&) {}
    virtual void OnRepeat(UnitCtrl&) {}
    virtual int getClearedIndex(const UnitCtrl&) const { return 0; }   // fields up to this one have no power over the unit

    const Shared<Skill> skill;

private:
    Routine Update();
    void UpdateMembers();
    bool IsInside(const UnitCtrl& unit) const;
    bool IsWaveOver() const;

    BattleManager& battle;
    const bool belongsToSource;   // goes on in the blackout of its skill
    List<Ref<UnitCtrl>> TargetList;   // who stands in it, in the order in which they came
};

class AttackFieldData final : public FieldDataBase {
public:
    using FieldDataBase::FieldDataBase;
    bool HelpsItsSide() const override { return false; }

private:
    void OnRepeat(UnitCtrl& unit) override;
};

class HealFieldData final : public FieldDataBase {
public:
    using FieldDataBase::FieldDataBase;

private:
    void OnRepeat(UnitCtrl& unit) override;
};

// Raises one of the values of its own side, or lowers one of the other.
class ChangeParameterFieldData final : public FieldDataBase {
public:
    ChangeParameterFieldData(const ActionExecution& execution, const ActionParameter& action, float value, float limitTime,
                             float size);
    bool HelpsItsSide() const override { return Value > 0; }

private:
    bool IsRepeating() const override { return false; }
    void OnEnter(UnitCtrl& unit) override;
    void OnExit(UnitCtrl& unit) override;
    int getClearedIndex(const UnitCtrl& unit) const override;
    int AmountFor(const UnitCtrl& unit) const;

    const ::BuffParamKind BuffParamKind;
    const bool isPercentage;
    Dictionary<int, int> given;   // to whom, by the UnitInstanceId
};
