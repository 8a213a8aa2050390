// Runs the skills of one unit. It stands beside its UnitCtrl on the unit's template, which holds what the unit's author has
// set: when each action takes effect, and what is seen of it. What each skill does follows from the master data.
//
//     SkillSetup.cpp      puts both together when the unit comes into the battle
//     SkillExecution.cpp  a use of a skill, from its targets to the last hit
//     SkillMotions.cpp    the motions that follow its first one, and its end
//     TargetSearch.cpp    whom an action reaches, and in which order
//     BlackoutTargets.cpp whom a union burst leaves in the light
//     SkillEffects.cpp    what is seen of it, and what flies
#pragma once

#include "battle/action/Skill.h"
#include "skeleton/BattleSkeletonController.h"

class BattleManager;
class FirearmCtrl;
struct UnitParameter;
namespace Master {
struct UnitSkillData;
}

class UnitActionController final : public Component {
public:
    void Initialize(UnitCtrl& owner, const UnitParameter& parameter);
    void ExecActionOnStart();
    void ExecActionOnWaveStart();

    bool StartAction(int skillId);   // false: nobody there to act on, or silenced
    void CancelAction(int skillId);
    void AddBlackoutTarget(int skillId);   // finds a burst's targets ahead of its use, which keeps to them
    List<Routine> EffectsOfCutIn(const Shared<Skill>& skill);   // for whoever shows it; the use begins later
    bool HasNextAnime(int skillId) const;   // the skill goes on with another motion
    ::SkillMotionType GetSkillMotionType(int skillId) const { return skillDictionary[skillId]->SkillMotionType; }
    bool IsModeChange(int skillId) const { return skillDictionary[skillId]->IsModeChange; }

    // For actions that go on by themselves, start others, and find their targets
    void AppendCoroutine(Routine routine, const Skill& skill, ePauseType pauseType = ePauseType::SYSTEM) const;
    void ExecUnitActionWithDelay(const Shared<Skill>& skill, const Shared<ActionParameter>& action, bool first);
    void ExecAction(const Shared<Skill>& skill, ActionParameter& action, UnitCtrl& target, int num, float time);
    void Release(Ref<UnitCtrl> target, int64_t id) const;   // an execution that an action has taken over is done
    void searchAndSortTarget(const Skill& skill, ActionParameter& action, float baseX, bool considersBodyWidth = true);

    // A skill may have more motions than one; then whoever plays the last of them ends it.
    enum SkillMotion { LOOP_MOTION_NUMBER = 1, END_MOTION_NUMBER };
    bool HasMotion(const Skill& skill, int motion) const;
    void PlayMotion(const Skill& skill, int motion, bool isLoop = false) const;
    bool IsPlayingMotion() const;
    bool IsGoingOn(const Skill& skill) const;   // it wasn't broken off, and the unit is still at it
    Routine UpdateBranchMotion(Shared<Skill> skill);   // the motion of the branch that it has taken
    Routine waitMotinEnd(Shared<Skill> skill);         // ends the skill with the motion that plays
    void EndSkill(const Skill& skill) const;           // at once
    bool IsOnItsWay(int skillId) const;                // some of its actions haven't taken effect yet

    // The effects that belong to one of its motions
    void CreateNormalPrefabWithTargetMotion(const Shared<Skill>& skill, int motion, bool first = false,
                                            bool isModeChangeEnd = false);
    void EndLoopEffects(Skill& skill);
    static void BindEffects(const Skill& skill, List<NormalSkillEffect>& effects);   // to the actions that they name
    void StartShakes(const Shared<Skill>& skill, int motion, bool first = false);
    void StartShakes(const List<ShakeEffect>& shakes);   // of the unit itself

    Ref<UnitCtrl> Owner;
    Dictionary<int, Shared<Skill>> skillDictionary;   // by their ids, all that the unit can use

    bool Skill1IsChargeTime = false;   // the union burst is one that is charged
    bool Skill1Charging = false, Skill1ModeChanging = false;
    bool MoveEnd = false;   // the latest run has arrived
    bool ContinuousActionEndDone = false;

    void Fields(FieldList& list) override;

private:
    void CreateNormalAttack();
    void RegisterSkills(const Master::UnitSkillData& skills);
    void setSkillParameter(Skill& skill, int skillId);
    void createActionValue(Skill& skill, const Master::SkillAction& row, int place);
    static void dependActionSolve(Skill& skill);

    bool FindTargets(Skill& skill);   // of all actions; false when nobody is there
    void FindTargetsOfChildren(Skill& skill, ActionParameter& action);
    void StartBlackout(const Skill& skill);
    int64_t Announce(UnitCtrl& target, int actionId) const;
    Routine ExecActionWithDelayAndTarget(Shared<Skill> skill, Shared<ActionParameter> action, Ref<UnitCtrl> target,
                                         float time, bool first);
    void ExecChildrenAction(const Shared<Skill>& skill, const ActionParameter& action, const ActionExecution& execution);

    void searchTargetUnit(const Skill& skill, ActionParameter& action, float baseX, bool considersBodyWidth);
    bool judgeIsTarget(const UnitCtrl& unit, const ActionParameter& action) const;
    void sortTargetListByTargetPattern(ActionParameter& action);

    bool IsCutInSeen(const NormalSkillEffect& effect) const;
    float TimeOf(const NormalSkillEffect& effect, const Skill& skill, int num) const;
    Routine createNormalPrefabWithDelay(Shared<Skill> skill, NormalSkillEffect effect, bool first,
                                        bool isDuringCutIn, bool isAfterHit);
    Routine createNormalPrefabWithDelayAndTarget(Shared<Skill> skill, NormalSkillEffect effect,
                                                 Ref<UnitCtrl> target);
    Routine StartShakeWithDelay(ShakeEffect shake, Shared<Skill> skill, bool first);
    bool CreateEffects(const Shared<Skill>& skill, const NormalSkillEffect& effect, int num, float startTime);
    Ref<UnitCtrl> TargetOfEffect(const NormalSkillEffect& effect, eEffectTarget target, int num) const;
    void createNormalEffectPrefab(const Shared<Skill>& skill, const NormalSkillEffect& effect, UnitCtrl& target,
                                  Ref<UnitCtrl> fireTarget, bool startsAction, float startTime);
    static Vector3 MiddleOf(const List<Ref<UnitCtrl>>& units);
    Vector3 SomewhereInArea(const NormalSkillEffect& effect) const;
    Shared<FirearmCtrl> Launch(const Shared<Skill>& skill, const NormalSkillEffect& effect, UnitCtrl& source,
                               Ref<UnitCtrl> fireTarget, bool startsAction);
    static Routine Fly(Shared<FirearmCtrl> flight);
    void onFirearmHit(const Shared<Skill>& skill, const NormalSkillEffect& effect, Ref<UnitCtrl> target,
                      bool startsAction);

    BattleManager* battleManager = nullptr;

    // By the unit's author; the n-th skill serves the n-th id of the unit's row.
    Skill Attack;
    List<float> AttackTimes;   // of the normal attack; without any it hits when its weapon does
    List<Skill> UnionBurstList, MainSkillList, SpecialSkillList, MainSkillEvolutionList;
};
