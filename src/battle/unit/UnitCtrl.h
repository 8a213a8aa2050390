// One unit in a battle: the player's, an enemy, or one that was summoned. It decides by itself what to do next, and the
// UnitActionController beside it runs its skills. The battle steps its routines, so that it stands still with the battle.
//
//     UnitInitialize.cpp  from its parameters onto the field, and what each wave resets
//     UnitPlace.cpp       where it stands and looks, and who is in its reach
//     UnitBehaviour.cpp   idle, walk, attack, skill, union burst: one state leads to the next
//     UnitBurst.cpp       when its union burst may begin
//     UnitEntry.cpp       how it comes onto the field
//     UnitDamage.cpp      a hit arrives
//     UnitDeath.cpp       it flinches, falls and fades
//     UnitRecovery.cpp    HP and TP that come and go
//     UnitChanges.cpp     what skills change about it for a while: its pattern, its burst, its form
//     UnitSummon.cpp      how a summoned unit comes, and how one divides and becomes whole again
//     UnitStates.cpp      what befalls it: poison, sleep, haste ...
//     UnitBuffs.cpp       status values that rise and fall for a while
//     UnitMarks.cpp       what else others put on it: seals, stealth, a longer reach ...
//     UnitEnchantments.cpp  what waits on it for later: strike backs, life steal
#pragma once

#include "battle/AccumulativeDamageData.h"
#include "battle/action/DamageData.h"
#include "battle/unit/AbnormalStates.h"
#include "battle/unit/AttackPattern.h"
#include "battle/unit/FixedTransform.h"
#include "battle/unit/PassiveSkills.h"
#include "battle/unit/StatusValues.h"
#include "battle/unit/StrikeBackData.h"
#include "battle/unit/UnitDefines.h"
#include "battle/unit/UnitMarks.h"
#include "data/SystemIdDefine.h"
#include "skeleton/BattleSkeletonController.h"

#include <array>
#include <optional>

class BattleManager;
class FirearmCtrl;
class Skill;
class UnitActionController;
enum class eBattleTreasureBoxType : int;
struct SummonData;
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

    // Those that others summon, and those that divide into several: these share its life, while it is hidden itself.
    void ComeAsSummon(const SummonData& summon);
    void DisappearForDivision(bool fadeOut, bool useCoroutine);   // that routine goes on when the battle has ended
    void ReturnFromDivision();

    void ComeAsSupport();   // to where its union burst reaches somebody; afterwards it leaves
    void StartUndoDivision(Action<> onEnd, bool isTimeOver);

    // What it does
    void SetState(ActionState state, int nextSkillId = 0, int skillId = 0);
    bool IsCancelActionState(bool isSkill1) const;
    bool IsUsing(int skillId) const;
    void SkillEndProcess();   // by whoever has played its last motion
    bool Pause() const { return m_bPause; }
    void SetPause(bool value);
    float DeltaTimeForPause() const;   // a step of the battle; 0 while the unit stands still
    void AppendCoroutine(Routine routine, ePauseType pauseType, Ref<UnitCtrl> unit = nullptr) const;
    void _Update();   // housekeeping, once a step

    // What skills change about it. A limit of 0 seconds is none.
    void CreateAttackPattern(int patternId);   // ahead of its first use
    void ChangeAttackPattern(int patternId, int spSkillLevel, float limitTime = 0);
    void ChangeChargeSkill(int skillId, float limitTime);   // its union burst
    void ReturnToOwnForm();

    // Hits
    int64_t SetDamage(const DamageData& damage, const HitOptions& options);   // answers what landed
    Routine SetStateWithDelayForRevival(float delay, ActionState state, int skillId);   // once it has fallen
    void DieForGood();   // it was to be revived, but isn't
    void SetMissAtk(Ref<UnitCtrl> source, eMissLogType missLogType,
                    eDamageEffectType effectType = eDamageEffectType::NORMAL);
    float GetDodgeRate(int accuracy) const;

    // HP and TP
    float LifeAmount() const { return static_cast<float>(Hp) / static_cast<float>(MaxHp); }
    void SetRecovery(int value, Ref<UnitCtrl> source, const RecoveryOptions& options = {});
    int64_t setRecoveryAndGetOverRecovery(int value, Ref<UnitCtrl> source);   // answers what was too much; negative: it fitted
    void SetCurrentHp(int64_t hp);   // 0 kills it at once
    void BattleRecovery(float hpRate = 1, float tpRate = 1);   // between two waves
    float Energy() const { return energy; }
    float EnegryAmount() const { return energy / 1000; }   // how full the gauge is
    void SetEnergy(float value, eSetEnergyType type, Ref<UnitCtrl> source = nullptr);
    void ChargeEnergy(eSetEnergyType type, float amount, Ref<UnitCtrl> source, bool isShown = false, bool hasEffect = true);
    int ConsumeEnergy();   // for a union burst; 0: there is none
    int ConsumeEnergySimulate() const { return BurstCost().code; }
    bool GetIsReduceEnergy() const;

    // Its union burst
    bool IsUbExecTrying = false;   // the player asks for it, in this step
    bool IsAutoOrUbExecTrying();
    bool JudgeSkillReadyAndIsMyTurn() const { return isMyTurn() && IsSkillReady(); }
    int unionburstLifeStealNum = 0;   // shown when the blackout ends
    bool DisableSortOrderFrontOnBlackoutTarget = false;

    // States
    void SetAbnormalState(eAbnormalState state, const AbnormalStateSetting& setting);
    void EnableAbnormalState(eAbnormalState state, bool enable, bool reduceEnergy = false, bool isSwitch = false);
    bool IsAbnormalState(eAbnormalState state) const { return m_abnormalState[static_cast<int>(state)]; }
    bool IsAbnormalState(eAbnormalStateCategory category) const { return DataOf(category).enable; }
    float GetAbnormalStateMainValue(eAbnormalStateCategory category) const { return DataOf(category).MainValue; }
    const AbnormalStateCategoryData& DataOf(eAbnormalStateCategory category) const
    {
        return abnormalStateCategoryData[static_cast<int>(category)];
    }
    bool IsUnableActionState() const;
    bool IsConfusionOrConvert() const;
    void CureAllAbnormalState();
    void CureAbnormalState(int type);   // as actions that cure name it
    bool ResistStatus(eActionType type, int detail, Ref<UnitCtrl> source);   // may draw, and shows the miss

    // Buffs and debuffs
    void SetBuffParam(const BuffSetting& buff);   // for its time
    void EnableBuffParam(BuffParamKind kind, int value, bool enable, Ref<UnitCtrl> source);   // until it is taken back
    void DespeleBuffDebuff(bool isBuff, Ref<const ActionParameter> action = nullptr);         // ends all of the one or the other
    float StartValueOf(BuffParamKind kind) const;   // as it came into the battle
    int ClearedBuffFieldIndex = 0, ClearedDebuffFieldIndex = 0;   // fields up to these have lost their effect on it

    // What else others put on it, each for so many seconds
    void AddSeal(eStateIconType kind, const ActionParameter& action, int max, float time);
    Dictionary<eStateIconType, SealData> SealDictionary;
    void AddUbAbnormal(const UbAbnormalData& state);
    void Hide(float time);
    void ChangeSearchArea(float width, float time, bool reduceEnergy, float energyRate);   // or as long as it has TP
    // What waits on it for later
    void AddStrikeBacks(const StrikeBackData& data, int count);
    int StrikeBackCount(eStrikeBackEffectType effectType) const;
    void AddLifeSteal(LifeStealQueue queue);
    int TakeLifeSteal();   // the shares of one attacking skill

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
    void PlaySkillAnime(Motion motion, int number, int part, float startTime = 0, bool isLoop = false);
    void Play(Motion motion, const std::string& name, bool isLoop = false, float startTime = 0, bool ignoreBlackout = false);
    bool IsPlayingBattleMotion() const { return GetCurrentSkeletonCtrl()->IsPlayAnimeBattle(); }
    bool IsPlaying(Motion motion) const { return currentMotion == motion; }
    bool HasFaded() const;   // or lies there for good
    void PlayDamageWhenIdle(bool damageMotionWhenUnionBurst);
    void SetEnableColor() { SetAlpha(1); }
    void SetAlpha(float alpha);
    void ResetColor() const;   // by what has befallen it
    int MotionPrefix() const override { return motionPrefix; }
    bool PlayingNoCutinMotion() const override { return isPlayingNoCutinMotion; }
    bool IsLeftDir() const override { return isLeftDir; }
    bool LooksLeft() const { return isLeftDir || IsForceLeftDir; }   // as its figure is drawn, and its effects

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
    bool SupportSkillUsed = false, SupportSkillEnd = false;   // he has come; he has done what he came for
    eSummonType SummonType{};
    Ref<UnitCtrl> SummonSource;
    Dictionary<int, Ref<UnitCtrl>> SummonUnitDictionary;   // by the action that has called them
    bool IsSummonOrPhantom() const { return SummonType == eSummonType::SUMMON || SummonType == eSummonType::PHANTOM; }
    bool IsDivision() const { return SummonType == eSummonType::DIVISION; }
    bool IsDivisionSourceForDamage = false;   // only what hits the others reaches it
    bool IsDivisionSourceForDie = false;      // it hasn't become whole again yet
    eUnitRespawnPos RespawnPos{};
    eUnitRespawnPos SummonRespawnPos = eUnitRespawnPos::INVALID_VALUE;   // the lane to which a summoned unit comes
    int Rupee = 0, RewardCount = 0;   // what it drops
    List<eBattleTreasureBoxType> TreasureTypeList;   // a box for each reward
    Shared<::UnitDamageInfo> UnitDamageInfo;

    // How it stands
    StatusValues Start;   // as it came; passive skills count from there
    int64_t Hp = 0;
    ActionState CurrentState{};
    bool IsDead = false, TimeToDie = false;
    bool IdleOnly = false;   // takes no more part
    bool IsStealth = false, IsTough = false, HasUnDeadTime = false;
    int UnDeadTimeHitCount = 0;   // hits that it survives at 0 HP until it revives, and one more; at 1 it dies
    bool IsWaitingForRevival() const { return Hp <= 0 && UnDeadTimeHitCount > 1; }
    int KnockBackEnableCount = 0;
    void EndKnock();
    bool IsOnDamageCharge = false;   // what hits it makes one of its skills stronger
    bool CancelByAwake = false, CancelByConvert = false;   // what it does is to break off
    bool JoyFlag = false, ModeChangeEnd = false;
    bool isAwakeMotion = false;   // its union burst was exchanged, or a boss shows itself: until it stands idle again
    bool StandByDone = false, StartDashDone = false, GameStartDone = false, StartStateIsWalk = false;
    bool IsMoveSpeedForceZero = false;
    Ref<UnitCtrl> KillBonusTarget;
    std::array<bool, 4> IsReduceEnergyDictionary{};   // by eReduceEnergyType

    // Its skills, by their ids
    int UnionBurstSkillId = 0, CurrentSkillId = 0, CurrentTriggerSkillId = 0;
    Dictionary<int, int> SkillLevels, SkillUseCount;
    Dictionary<int, int> SkillExecCountDictionary;   // by the number of the counter
    Dictionary<int, float> SkillAreaWidthList, castTimeDictionary;
    Dictionary<int, Motion> animeIdDictionary;
    bool AttackWhenSilence = false;
    int MovieId = 0;              // of its union burst; 0: there is none
    bool PlayCutInFlag = false;   // it is seen this time
    Ref<UnitActionController> unitActionController;

    // Whom it reaches, and what is on its way to it
    float SearchAreaSize = 0, StartSearchAreaSize = 0, BodyWidth = 0;
    float BaseX = 0;   // from which it compares distances
    List<Ref<UnitCtrl>> TargetEnemyList, targetPlayerList;
    List<int64_t> ActionsTargetOnMe;
    List<Ref<FirearmCtrl>> FirearmCtrlsOnMe;   // projectiles
    bool IsAimedAt() const { return !ActionsTargetOnMe.IsEmpty() || !FirearmCtrlsOnMe.IsEmpty(); }
    Vector2 ColliderCenter, ColliderSize;   // of its body as it came, from where it stands
    Vector3 middle;                         // of it, likewise, when it looks right
    Vector3 FixedCenterPos() const { return middle * Vector3{LooksLeft() ? -1.0f : 1.0f, 1, 1}; }
    Dictionary<int, AccumulativeDamageData> AccumulativeDamageDataDictionary;   // by the attacker's UnitInstanceId

    Ref<BattleSkeletonController> UnitSkeletonCtrl, UnitSkeletonCtrlModeChange;   // the second in its changed form
    bool IsFront = false, IsDepthBack = false;

    // It tells of itself.
    Action<Ref<UnitCtrl>> OnDieForZeroHp, OnDieFadeOutEnd, OnDeadForRevival, EnergyChange;
    using DamageCallback = Action<bool, float, bool>;   // by an attack; how much; critical
    DamageCallback OnDamage, OnHpChange, OnDamageForLoopTrigger, OnDamageForDivision;
    Action<> OnDodge, OnDamageForUIShake, OnMotionPrefixChanged;
    Action<bool> OnStartErrorUndoDivision;   // it becomes whole by force: the time is up, or else it dies
    Action<> OnDivisionWon;                    // it becomes whole to go on
    Action<float> OnLifeAmmountChange, OnUpdateWhenIdle;

    // By its author
    float UnitAppearDelay = 3, BossAppearDelay = 0.8f, ShowTitleDelay = 0.5f;
    float BattleCameraSize = 1;   // while this boss is there
    float Scale = 1.35f;
    float BossDeltaX = 0, BossDeltaY = 0, BossBodyWidthOffset = 0;
    bool IsGameStartDepthBack = false, BossSortIsBack = false, IsForceLeftDir = false;
    List<ShakeEffect> gameStartShakes, damageShakes, dieShakes;
    std::string SummonTargetAttachmentName, SummonAppliedAttachmentName;   // this part looks like that one while its summon is there
    List<AttachmentChangeData> SortFrontDiappearAttachmentChangeDataList;   // and these while it stands in front
    void Fields(FieldList& list) override;

private:
    void RegisterSkills(const List<int>& ids, const List<struct SkillLevelInfo>& levels, Motion motion);
    void TakeStatus(const struct UnitData& data);
    void TakeEnergyRates();
    void MeasureBody();
    bool canSupportUnitReturn() const;
    Routine LeaveAsSupport();
    void InitializeResistStatus(int resistId);
    void applyPassiveSkillValue(bool first);
    void StartPattern(int patternId);
    Routine updateChangeActionPattern(int oldPatternId, float limitTime);
    Routine updateChangeSkillNum(int oldSkillId, float limitTime);
    void ChangeForm();
    void ShowForm(int prefix);
    Routine updateModeChange();
    void resetActionPatternAndCastTime();
    void setRecastTime(int skillId);

    void resetPosForEnemyUnit();
    void ResetPosForUserUnit();
    float BossEntryDistance() const;   // how far others walk while the boss appears
    Routine waitBossMotionEnd();
    void BeginAtPlace(const EnemyEntry& entry);
    Routine waitShadowAppear(EnemyEntry entry);
    bool isNearestEnemyLeft();
    void SetSortOrder(bool isFront);

    void setStateIdle();
    void setStateAttack();
    void setStateSkill(int skillId);
    void setStateSkill1();
    void setStateWalk();
    void setStateDamage();
    void setStateDie();
    void setStateGameStart();
    void setStateJoy();
    Routine updateAttackTarget();
    void FindUnitsInReach(List<Ref<UnitCtrl>>& inReach, const List<Ref<UnitCtrl>>& units, float width) const;
    Routine updateIdle(int id);
    bool MustWalk() const;
    void NextAction();
    Routine updateAttack();
    bool IsHandedOn(int skillId, int& stepsStill) const;
    Routine updateSkill(int skillId);
    Routine updateSkill1();
    Routine updateWalk(int id);
    bool HasArrived() const;
    Routine updateStandBy();
    Routine updateGameStart();
    Routine updateGameStartMotionIdle();
    void EndGameStart();
    Routine updateStateJoy();
    Routine updateDamage(int id);
    Routine updateDamageWhenIdle(bool damageMotionWhenUnionBurst);
    Routine updateDie(int id);
    void FadeAsSummon(float alpha);
    Routine UpdateSummon(int skillNum, bool isFlying, Vector3 target, float speed);
    void JoinFight(eUnitRespawnPos lane);
    Routine updateDivisionDisappear(bool useCoroutine);
    Routine waitUndoMotionEnd(Action<> onEnd, bool isTimeOver);
    Routine updateUndoDivision();
    void Disappear();
    Routine waitCargeEnergy(float gained);
    void EndCancel() { CancelByAwake = CancelByConvert = false; }
    void HoldDamagePose() const;
    void resumeSkeletonWithTime();
    void DieNow();

    bool isMyTurn() const;
    bool IsSkillReady() const;
    bool HasSkillTarget() const;
    void switchAbnormalState(eAbnormalState state, Ref<const ActionParameter> action);
    Routine UpdateAbnormalState(eAbnormalState state);
    bool IsStateOver(AbnormalStateCategoryData& data);
    void ChangeBehaviour(eAbnormalState state, bool enable, bool reduceEnergy, bool isSwitch);
    AbnormalStateCategoryData& DataOf(eAbnormalState state)
    {
        return abnormalStateCategoryData[static_cast<int>(GetAbnormalStateCategory(state))];
    }
    void setMotionResume() const;
    Routine HurtOrHealBySeconds(eAbnormalStateCategory category, int id);
    Routine updateContinuousDamageNearBy();
    void HurtBy(const AbnormalStateCategoryData& state, DamageData::eDamageSoundType sound);
    Routine UpdateBuffParam(BuffSetting buff, int id);

    void ShowSeal(eStateIconType kind, const ActionParameter* action);
    Routine updateSeal(eStateIconType kind, int actionId, float time);
    Routine updateUbAbnormal(Shared<UbAbnormalData> pending);
    void ExecUbAbnormal();
    Routine updateStealth(float time);
    Routine updateChangeSearchArea();
    bool StrikeBack(const DamageData& hit, float damage);   // false: nothing that waits answers such a hit
    Routine waitStateIdle(Shared<StrikeBackData> data, Ref<UnitCtrl> attacker, int recovery);
    void ExecStrikeBack(const Shared<StrikeBackData>& data, UnitCtrl& attacker, int recovery);
    Routine RemoveStrikeBackLater(Shared<StrikeBackData> data);
    void RemoveStrikeBack(const Shared<StrikeBackData>& data);
    void ClearEnchantments();

    int64_t SetDamageImpl(const DamageData& damage, const HitOptions& options, bool isCritical);
    float PassBarriers(const DamageData& hit, float damage, int& overRecovery);
    void StealLife(UnitCtrl& target, int64_t damage, const class Skill* skill);
    struct Cost {
        int code;
        float left;
    };
    Cost BurstCost() const;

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
    std::array<AbnormalStateCategoryData, static_cast<int>(eAbnormalStateCategory::NUM)> abnormalStateCategoryData;
    StatusValues buffs;   // what they add at present; a new wave starts from the values without them
    int buffDebuffIndex = 0;                              // of the newest; each has its own
    int clearedBuffIndex = 0, clearedDebuffIndex = 0;     // those up to here have been cleared
    int buffCounter = 0, debuffCounter = 0;               // that are seen
    List<int> buffDebuffSkilIds;                          // whose effect has just been shown
    Dictionary<eActionType, Dictionary<int, int>> ResistStatusDictionary;   // percent, by the action's detail
    List<Shared<UbAbnormalData>> UbAbnormalDataList;
    struct {
        bool isRunning = false;
        float time = 0, energyRate = 0;   // left; TP it takes a second
    } searchAreaChange;

    Dictionary<int, AttackPattern> attackPatternDictionary;   // by their ids
    int currentActionPatternId = 0;
    Dictionary<eStrikeBackEffectType, List<Shared<StrikeBackData>>> StrikeBackDictionary;
    List<LifeStealQueue> LifeStealQueueList;

    AttackPatternPlace patternPlace;
    float m_fCastTimer = 0, m_fAtkRecastTime = 0;   // until the next action; before a normal attack

    bool m_bPause = false;
    bool isRunForCatchUp = false;   // nobody is in reach
    bool isDeadBySetCurrentHp = false;
    int idleCoroutineId = 0, walkCoroutineId = 0, damageCoroutineId = 0, dieCoroutineId = 0;   // of the newest; older ones end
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
