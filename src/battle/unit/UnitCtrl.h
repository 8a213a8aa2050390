// One unit in a battle: the player's, an enemy, or one that was summoned. It decides by itself what to do next, and the
// UnitActionController beside it runs its skills. The battle steps its routines, so that it stands still with the battle.
//
//     UnitInitialize.cpp  from its parameters onto the field, and what each wave resets
//     UnitPlace.cpp       where it stands and looks, and who is in its reach
//     UnitBehaviour.cpp   idle, walk, attack, skill, union burst: one state leads to the next
//     UnitEntry.cpp       how it comes onto the field
//     UnitDamage.cpp      a hit arrives
//     UnitDeath.cpp       it flinches, falls and fades
//     UnitRecovery.cpp    HP and TP that come and go
#pragma once

#include "battle/AccumulativeDamageData.h"
#include "battle/action/DamageData.h"
#include "battle/unit/AttackPattern.h"
#include "battle/unit/FixedTransform.h"
#include "battle/unit/PassiveSkills.h"
#include "battle/unit/StatusValues.h"
#include "battle/unit/UnitDefines.h"
#include "battle/unit/eAbnormalState.h"
#include "data/SystemIdDefine.h"
#include "skeleton/BattleSkeletonController.h"

#include <array>
#include <optional>

class BattleManager;
class Skill;
class UnitActionController;
struct UnitDamageInfo;

// What a hit brings along besides its damage.
struct HitOptions {
    bool byAttack = true;   // not by something that lasts
    bool hasEffect = true, energyAdd = true, noMotion = false;
    int actionId = 0;
    class Skill* skill = nullptr;
    float weight = 1, weightSum = 1;   // its share of the action
    Action<float> onDamageHit{};
    Action<> onDefeat{};
    std::function<int(int damage, float criticalFactor)> upperLimit{};   // the last word on how much it is
};

struct RecoveryOptions {
    bool isRevival = false, isUnionBurstLifeSteal = false, isRegenerate = false;
    bool hasEffect = true, hasNumberEffect = true;
};

class UnitCtrl final : public BattleSkeletonOwner, public StatusValues {
public:
    using Motion = eSkeletonCharacterAnimeId;

    BattleManager& Battle() const { return *battleManager; }

    // Onto the field; its figure must be there.
    void Initialize(BattleManager& battle, const Shared<::UnitParameter>& parameter, bool isOther);
    void BattleStartProcess(eUnitRespawnPos respawnPos);
    void ExecActionOnStartAndDetermineInstanceID();
    void WaveStartProcess(bool first);
    void Enter() { SetState(IdleOnly ? ActionState::IDLE : ActionState::WALK); }
    void MoveToNext();   // on to the next wave

    // What it does
    void SetState(ActionState state, int nextSkillId = 0, int skillId = 0, bool quiet = false);
    bool IsCancelActionState(bool isSkill1) const;
    bool Pause() const { return m_bPause; }
    void SetPause(bool value);
    float DeltaTimeForPause() const;   // a step of the battle; 0 while the unit stands still
    void AppendCoroutine(Routine routine, ePauseType pauseType, Ref<UnitCtrl> unit = nullptr) const;
    void _Update();   // housekeeping, once a step

    // Hits
    int64_t SetDamage(const DamageData& damage, const HitOptions& options);   // answers what landed
    void SetMissAtk(Ref<UnitCtrl> source, eMissLogType missLogType,
                    eDamageEffectType effectType = eDamageEffectType::NORMAL);
    float GetDodgeRate(int accuracy) const;

    // HP and TP
    float LifeAmount() const { return static_cast<float>(Hp) / static_cast<float>(MaxHp); }
    void SetRecovery(int value, Ref<UnitCtrl> source, const RecoveryOptions& options = {});
    void SetCurrentHp(int64_t hp);   // 0 kills it at once
    void BattleRecovery(float hpRate = 1, float tpRate = 1);   // between two waves
    float Energy() const { return energy; }
    float EnegryAmount() const { return energy / 1000; }   // how full the gauge is
    void SetEnergy(float value, eSetEnergyType type, Ref<UnitCtrl> source = nullptr);
    void ChargeEnergy(eSetEnergyType type, float amount, Ref<UnitCtrl> source, bool isShown = false);
    int ConsumeEnergy();   // for a union burst; 0: there is none
    int ConsumeEnergySimulate() const { return BurstCost().code; }
    bool GetIsReduceEnergy() const;

    // States
    bool IsAbnormalState(eAbnormalState state) const { return m_abnormalState[static_cast<int>(state)]; }
    float MainValueOf(eAbnormalStateCategory) const { return 0; }   // how strong it is
    bool IsUnableActionState() const;
    bool IsConfusionOrConvert() const;
    void CureAllAbnormalState();
    bool ResistStatus(eActionType type, int detail, Ref<UnitCtrl> source);   // may draw, and shows the miss

    // Where it is
    FixedTransform& transform();
    const FixedTransform& transform() const { return const_cast<UnitCtrl*>(this)->transform(); }
    float X() const { return transform().LocalPosition().x; }
    float FootX() const { return X() + OverlapPosX; }   // from which distances are compared
    void SetLeftDirection(bool isLeft);
    void SetDirectionAuto() { SetLeftDirection(isNearestEnemyLeft()); }
    bool judgeFrontAreaTarget(const UnitCtrl& target, float distance) const;
    bool IsStanding() const { return !IsDead && Hp > 0; }
    void SetOverlapPos(float offset);   // beside another one of its kind
    void SetSortOrderFront() { SetSortOrder(true); }   // before a blackout
    void SetSortOrderBack() { SetSortOrder(false); }

    // Its figure
    Ref<BattleSkeletonController> GetCurrentSkeletonCtrl() const;
    void PlayAnime(Motion motion, bool isLoop = false, bool ignoreBlackout = false);   // in its present form
    void PlaySkillAnime(Motion motion, int number, int part, float startTime);
    bool IsPlaying(Motion motion) const { return currentMotion == motion; }
    bool HasFaded() const;   // or lies there for good
    void PlayDamageWhenIdle(bool damageMotionWhenUnionBurst);
    void SetEnableColor() { SetAlpha(1); }
    int MotionPrefix() const override { return motionPrefix; }
    bool PlayingNoCutinMotion() const override { return isPlayingNoCutinMotion; }
    bool IsLeftDir() const override { return isLeftDir; }

    // Who it is
    int UnitId = 0, CharacterUnitId = 0;
    int PrefabId = 0;         // whose looks, voice and sounds it has
    int UnitInstanceId = 0;   // counts up as they come; breaks ties
    int Level = 0, Rarity = 0;
    int SkinRarity = 0;       // how its figure looks
    int AtkType = 0;          // physical or magic
    SystemIdDefine::eWeaponSeType WeaponSeType{};
    SystemIdDefine::eWeaponMotionType WeaponMotionType{};
    Shared<::UnitParameter> UnitParameter;
    bool IsOther = false;   // fights on the enemies' side
    bool IsBoss = false;
    bool IsClanBattleOrSekaiEnemy = false;   // never healed, and keeps its maximum HP
    bool IsShadow = false;
    bool IsCoopUnit = false;   // a partner's
    eSummonType SummonType{};
    Ref<UnitCtrl> SummonSource;
    Dictionary<int, Ref<UnitCtrl>> SummonUnitDictionary;
    bool IsSummonOrPhantom() const { return SummonType == eSummonType::SUMMON || SummonType == eSummonType::PHANTOM; }
    eUnitRespawnPos RespawnPos{};
    int Rupee = 0, RewardCount = 0;   // what it drops
    Shared<::UnitDamageInfo> UnitDamageInfo;

    // How it stands
    StatusValues Start;   // as it came; passive skills count from there
    int64_t Hp = 0;
    ActionState CurrentState{};
    bool IsDead = false, TimeToDie = false;
    bool IdleOnly = false;   // takes no more part
    bool IsStealth = false, IsTough = false, HasUnDeadTime = false;
    int UnDeadTimeHitCount = 0, KnockBackEnableCount = 0;
    bool CancelByAwake = false, CancelByConvert = false;   // what it does is to break off
    bool JoyFlag = false, ModeChangeEnd = false;
    bool StandByDone = false, StartDashDone = false, GameStartDone = false, StartStateIsWalk = false;
    bool IsMoveSpeedForceZero = false;
    Ref<UnitCtrl> KillBonusTarget;
    std::array<bool, 4> IsReduceEnergyDictionary{};   // by eReduceEnergyType

    // Its skills, by their ids
    int UnionBurstSkillId = 0, CurrentSkillId = 0, CurrentTriggerSkillId = 0;
    Dictionary<int, int> SkillLevels, SkillUseCount;
    Dictionary<int, float> SkillAreaWidthList, castTimeDictionary;
    Dictionary<int, Motion> animeIdDictionary;
    bool AttackWhenSilence = false;
    Ref<UnitActionController> unitActionController;

    // Whom it reaches, and what is on its way to it
    float SearchAreaSize = 0, StartSearchAreaSize = 0, BodyWidth = 0;
    float BaseX = 0;   // from which it compares distances
    List<Ref<UnitCtrl>> TargetEnemyList, targetPlayerList;
    List<int64_t> ActionsTargetOnMe;
    Dictionary<int, AccumulativeDamageData> AccumulativeDamageDataDictionary;   // by the attacker's UnitInstanceId

    Ref<BattleSkeletonController> UnitSkeletonCtrl, UnitSkeletonCtrlModeChange;   // the second in its changed form
    bool IsFront = false, IsDepthBack = false;

    // It tells of itself.
    Action<Ref<UnitCtrl>> OnDieForZeroHp, OnDieFadeOutEnd, OnDeadForRevival, EnergyChange;
    using DamageCallback = Action<bool, float, bool>;   // by an attack; how much; critical
    DamageCallback OnDamage, OnHpChange, OnDamageForLoopTrigger, OnDamageForDivision;
    Action<> OnDodge, OnDamageForUIShake;
    Action<float> OnLifeAmmountChange, OnUpdateWhenIdle;

    // By its author
    float UnitAppearDelay = 3, BossAppearDelay = 0.8f, ShowTitleDelay = 0.5f;
    float BattleCameraSize = 1;   // while this boss is there
    float Scale = 1.35f;
    float BossDeltaX = 0, BossDeltaY = 0, BossBodyWidthOffset = 0;
    bool IsGameStartDepthBack = false, BossSortIsBack = false, IsForceLeftDir = false;
    void Fields(FieldList& list) override;

private:
    void RegisterSkills(const List<int>& ids, const List<struct SkillLevelInfo>& levels, Motion motion);
    void TakeStatus(const struct UnitData& data);
    void TakeEnergyRates();
    void MeasureBody();
    void InitializeResistStatus(int resistId);
    void applyPassiveSkillValue(bool first);
    void StartPattern(int patternId);
    void resetActionPatternAndCastTime();
    void setRecastTime(int skillId);

    void resetPosForEnemyUnit();
    void ResetPosForUserUnit();
    float BossEntryDistance() const;   // how far others walk while the boss appears
    Routine waitBossMotionEnd();
    bool isNearestEnemyLeft();
    void SetSortOrder(bool isFront);

    void setStateIdle();
    void setStateAttack();
    void setStateSkill(int skillId);
    void setStateSkill1();
    void setStateWalk();
    void setStateDamage(bool quiet);
    void setStateDie();
    void setStateGameStart();
    void setStateJoy();
    Routine updateAttackTarget();
    void FindUnitsInReach(List<Ref<UnitCtrl>>& inReach, const List<Ref<UnitCtrl>>& units, float width) const;
    Routine updateIdle();
    bool MustWalk() const;
    void NextAction();
    Routine updateAttack();
    Routine updateSkill(int skillId);
    Routine updateSkill1();
    Routine updateWalk(int id);
    bool HasArrived() const;
    Routine updateStandBy();
    Routine updateGameStart();
    Routine updateStateJoy();
    Routine updateDamage(int id);
    Routine updateDamageWhenIdle(bool damageMotionWhenUnionBurst);
    Routine updateDie(int id);
    void FadeAsSummon(float alpha);
    void Disappear();
    Routine waitCargeEnergy(float gained);
    bool IsPlayingBattleMotion() const;
    void EndCancel() { CancelByAwake = CancelByConvert = false; }
    void HoldDamagePose() const;
    void resumeSkeletonWithTime();
    void DieNow();

    int64_t SetDamageImpl(const DamageData& damage, const HitOptions& options, bool isCritical);
    void StealLife(UnitCtrl& target, int64_t damage, const class Skill* skill);
    struct Cost {
        int code;
        float left;
    };
    Cost BurstCost() const;
    void SetAlpha(float alpha);

    BattleManager* battleManager = nullptr;
    std::optional<FixedTransform> transformRaw;
    float OverlapPosX = 0;
    bool isLeftDir = false;
    float moveRate = 0;   // signed, a second
    List<Ref<UnitCtrl>> enemyListForSort;   // kept, so that looking around allocates nothing
    int sortOrder = 0;

    float energy = 0;
    float skillStackVal = 0, skillStackValDmg = 0;   // TP for each skill, and for each point of damage
    int64_t accumulateDamage = 0;
    PassiveActions OwnerPassiveAction;
    std::array<bool, static_cast<int>(eAbnormalState::NUM)> m_abnormalState{};
    Dictionary<eActionType, Dictionary<int, int>> ResistStatusDictionary;   // percent, by the action's detail

    AttackPatternPlace patternPlace;
    float m_fCastTimer = 0, m_fAtkRecastTime = 0;   // until the next action; before a normal attack

    bool m_bPause = false;
    bool isRunForCatchUp = false;   // nobody is in reach
    bool isDeadBySetCurrentHp = false;
    int walkCoroutineId = 0, damageCoroutineId = 0, dieCoroutineId = 0;   // of the newest; older ones end
    int motionPrefix = -1;   // 1 in its changed form
    bool isPlayingNoCutinMotion = false;
    Motion currentMotion{};

    // What its figure did before it flinched
    struct Flinch {
        bool isActive = false, isStopState = false, loop = false;
        float time = 0;
        std::string name;
    } flinch;
};
