// One action of a skill: whom it reaches, when, and how strongly. What it does then is the affair of the classes that
// derive from it, one for each eActionType; SkillDefine makes them.
//
// The UnitActionController makes the actions when their unit comes into the battle, and calls them: Initialize, then
// SetLevel, ExecActionOnStart, at each wave ExecActionOnWaveStart, at each use of the skill ReadyAction, when its times
// begin to run Begin, and at each of them and for each target ExecAction.
#pragma once

#include "battle/action/ActionParameterOnPrefab.h"
#include "battle/eActionType.h"
#include "data/master/skill/MasterSkillAction.h"
#include "engine/base/Callback.h"

#include <array>

class Skill;
class UnitActionController;
class UnitCtrl;

enum class eValueNumber : int { VALUE_1, VALUE_2, VALUE_3, VALUE_4, VALUE_5, VALUE_6, VALUE_7 };

NAMED_ENUM(eTargetAssignment, OTHER_SIDE = 1, OWNER_SITE, ALL)
NAMED_ENUM(DirectionType, FRONT = 1, FRONT_AND_BACK, ALL)   // from where the unit looks

// Who comes first among possible targets
NAMED_ENUM(PriorityPattern,
    NONE = 1, RANDOM, NEAR, FAR, HP_ASC, HP_DEC, OWNER, RANDOM_ONCE, FORWARD, BACK, ABSOLUTE_POSITION, ENERGY_DEC,
    ENERGY_ASC, ATK_DEC, ATK_ASC, MAGIC_STR_DEC, MAGIC_STR_ASC, SUMMON, ENERGY_REDUCING, ATK_PHYSICS, ATK_MAGIC,
    ALL_SUMMON_RANDOM, OWN_SUMMON_RANDOM, BOSS)

// The seven numbers of an action.
class ActionValues {
public:
    explicit ActionValues(float all = 0) { values.fill(all); }
    float& operator[](eValueNumber number) { return values[static_cast<int>(number)]; }
    float operator[](eValueNumber number) const { return values[static_cast<int>(number)]; }

private:
    std::array<float, 7> values;
};

// One execution on one target.
struct ActionExecution {
    UnitCtrl& source;
    UnitCtrl& target;
    int num;   // which of the action's times it is, from 0
    UnitActionController& controller;
    const Shared<Skill>& skill;
    float starttime;   // seconds since the skill began
    const ActionValues& values;
    Dictionary<int, bool>& enabledChildAction;   // an action that depends on this one and is set to false here stays out
};

class ActionParameter : public Object {
public:
    virtual void Initialize(UnitCtrl&) {}
    virtual void SetLevel(float) {}
    virtual void ExecActionOnStart(Skill&, UnitCtrl&, UnitActionController&) {}
    virtual void ExecActionOnWaveStart(Skill&, UnitCtrl&, UnitActionController&) {}
    virtual void ReadyAction(UnitCtrl&, UnitActionController&, Skill&) { SetAllHits(true); }
    virtual void Begin(const Shared<Skill>&, UnitActionController&) {}
    virtual void ExecAction(const ActionExecution&) {}

    void BeginUse();   // forgets what others have given to the use before
    ActionValues EffectiveValues() const;   // with what other actions have added for this use

    // Whom it reaches
    eTargetAssignment TargetAssignment{};
    PriorityPattern TargetSort{};
    int TargetNth = 0;   // so many of the first are passed over
    int TargetNum = 0;   // 0: all
    float TargetWidth = 0;
    DirectionType Direction{};
    float Position = 0;   // an offset along the field, set by the action on which it depends
    List<Ref<UnitCtrl>> TargetList;
    bool IsSearchAndSorted = false;   // found ahead of the use, which doesn't search again then

    // What it does. The meaning of details and values depends on the type.
    int ActionId = 0;
    eActionType ActionType{};
    int ActionDetail1 = 0, ActionDetail2 = 0, ActionDetail3 = 0;
    ActionValues Value;
    ActionValues AdditionalValue, MultipleValue{1};   // given for one use
    Master::SkillAction MasterData;                   // its row; empty for the normal attack

    // When
    List<ActionExecTime> ActionExecTimeList;   // in the order of their times
    float ActionWeightSum = 0;
    float WeightOf(int num) const { return ActionExecTimeList[num].Weight; }

    // The actions of one skill depend on each other.
    int DepenedActionId = 0;
    List<int> ActionChildrenIndexes;       // in the skill's list
    bool ReferencedByEffect = false;       // a projectile's hit starts it
    bool ReferencedByReflection = false;   // its parent only tells it where to search
    bool CancelByIfForAll = false;         // the rest of this use is dropped

    // The ids of executions under way, by the target's UnitInstanceId. An action that goes on after ExecAction takes its own
    // out there, and releases it when it is done: meanwhile the target stays on the field, and the wave open.
    Dictionary<int, int64_t> IdOffsetDictionary;

    // Whom it has hit in this use, by the UnitInstanceId. Damaging actions enter their targets before they hit.
    Dictionary<int, bool> HitOnceDic;

    Action<float> OnDamageHit;   // gets the damage that landed
    Action<> OnActionEnd, OnDefeatEnemy, OnInitWhenNoTarget;

    List<NormalSkillEffect> ActionEffectList;
    eEffectType EffectType{};
    AnimationCurve KnockAnimationCurve, KnockDownAnimationCurve;

protected:
    void SetAllHits(bool isHit);
    void Scale(float level, std::initializer_list<eValueNumber> numbers);   // each by the value after it, for each level
};
