/*
 * Turns the data of a unit into a fighter and readies it again for each wave. Initialize runs
 * first: it copies the master data, registers the skills, picks the attack pattern and takes the
 * status values. Start keeps those values as they were without passives and buffs, and
 * applyPassiveSkillValue computes from it at each wave start. Patterns are built when first asked
 * for and kept by id, while the cast timer decides how long the unit waits before it acts.
 */
#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterAilmentData.h"
#include "data/master/enemy/MasterResistData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnitAttackPattern.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "rules/UnitGrowth.h"

constexpr float START_CAST_TIME = 0.3f;            // before the first action of a wave
constexpr float START_CAST_TIME_STAND_BY = 2.5f;   // of the first wave, when the units come onto the field
constexpr float START_CAST_TIME_STORY = 90;        // stories say themselves what happens

FIELDS(UnitCtrl, Optional(UnitAppearDelay), Optional(BossAppearDelay), Optional(ShowTitleDelay),
       Optional(BattleCameraSize), Optional(Scale), Optional(BossDeltaX), Optional(BossDeltaY),
       Optional(BossBodyWidthOffset), Optional(IsGameStartDepthBack), Optional(BossSortIsBack),
       Optional(IsForceLeftDir), Optional(gameStartShakes), Optional(damageShakes), Optional(dieShakes),
       Optional(SummonTargetAttachmentName), Optional(SummonAppliedAttachmentName),
       Optional(SortFrontDiappearAttachmentChangeDataList))

void UnitCtrl::Initialize(BattleManager& battle, const Shared<::UnitParameter>& parameter, bool isOther)
{
    // Comes first, as SetEnergy below writes to the battle's log.
    battleManager = &battle;
    UnitParameter = parameter;
    const UnitData& data = *parameter->UniqueData;
    const Master::UnitData& master = *parameter->MasterData;
    const Master::UnitSkillData& skills = *parameter->SkillData;

    UnitId = data.Id;
    CharacterUnitId = master.UnitId;
    PrefabId = master.PrefabId;
    WeaponSeType = static_cast<SystemIdDefine::eWeaponSeType>(master.SeType);
    WeaponMotionType = static_cast<SystemIdDefine::eWeaponMotionType>(master.MotionType);
    AtkType = master.AtkType;
    Rarity = data.UnitRarity;
    Level = data.UnitLevel;
    IsOther = isOther;
    IsBoss = UnitUtility::JudgeIsBoss(UnitId);
    eBattleCategory category = battle.BattleCategory;
    IsClanBattleOrSekaiEnemy =
        isOther && (category == eBattleCategory::CLAN_BATTLE || category == eBattleCategory::GLOBAL_RAID);
    // Has to be known before RegisterSkills, which falls back on it, and before TakeEnergyRates,
    // which finds the unit's position by it.
    SearchAreaSize = StartSearchAreaSize = static_cast<float>(master.SearchAreaWidth);
    m_fAtkRecastTime = static_cast<float>(master.AtkCastTime);
    InitializeResistStatus(data.ResistStatusId);
    OwnerPassiveAction = PassiveSkills::OfUnitItself(data);

    SetEnergy(0, eSetEnergyType::INITIALIZE);
    // Stand-by is only played in the first wave, by ordinary units whose figure has the motion.
    // All others count as done at once, so that nobody waits for them.
    StandByDone = IsSummonOrPhantom() || IsCoopUnit || category == eBattleCategory::TUTORIAL || battle.CurrentWave != 0 ||
                  !GetCurrentSkeletonCtrl()->IsAnimation(Motion::STAND_BY);

    RegisterSkills(skills.UnionBurstIds(), data.UnionBurst, Motion::SKILL);
    RegisterSkills(skills.MainSkillIds, data.MainSkill, Motion::SKILL);
    // Evolved skills look for their own ids among the levels of the main skills.
    RegisterSkills(skills.MainSkillEvolutionIds, data.MainSkill, Motion::SKILL);
    List<SkillLevelInfo> specialLevels;   // as high as the unit's own
    for (int skill : skills.SpSkillIds)
        specialLevels.Add({.SkillId = skill, .SkillLevel = Level});
    RegisterSkills(skills.SpSkillIds, specialLevels, Motion::SPECIAL_SKILL);
    UnionBurstSkillId = skills.union_burst;
    // Needs the skills registered above, as the pattern is built with their levels.
    StartPattern(UnitUtility::GetDefaultActionPatternId(UnitId));

    // Sets the MaxHp that TakeEnergyRates divides by and the Hp that is logged below.
    TakeStatus(data);
    // Negative is to the left, the way the enemies go.
    moveRate = MoveSpeedZero() * (isOther ? -1 : 1);
    battle.battleLog.AppendBattleLog({.battleLogType = eBattleLogType::SET_DAMAGE, .type = 3, .currentValue = Hp}, nullptr,
                                     this);
    TakeEnergyRates();
    unitActionController = GetComponent<UnitActionController>();
    unitActionController->Initialize(*this, *parameter);
    MeasureBody();
}

// A skill that isn't in the list has level 0.
static int LevelOf(int skill, const List<SkillLevelInfo>& levels)
{
    for (const SkillLevelInfo& info : levels)
        if (info.SkillId == skill)
            return info.SkillLevel;
    return 0;
}

// Files what is needed to use a skill under its id. An id of 0 is an empty slot and is passed over
// silently, while an unknown one is logged and left out, so the unit can still fight with the
// rest.
void UnitCtrl::RegisterSkills(const List<int>& ids, const List<SkillLevelInfo>& levels, Motion motion)
{
    auto master = MasterDataManager::Instance();
    for (int id : ids) {
        auto row = id == 0 ? nullptr : master->masterSkillData->Get(id);
        if (!row) {
            if (id != 0)
                Log::Warning(Format("unit {0} has a skill {1} that the master data doesn't know", UnitId, id));
            continue;
        }
        SkillLevels.Set(id, LevelOf(id, levels));
        // A width below 1 means that the skill reaches as far as the unit itself: a width of 0
        // with a SearchAreaSize of 400 gives 400.
        SkillAreaWidthList.Set(id, row->skill_area_width >= 1 ? static_cast<float>(row->skill_area_width) : SearchAreaSize);
        castTimeDictionary.Set(id, static_cast<float>(row->skill_cast_time));
        animeIdDictionary.Set(id, motion);
        // Registering a skill again refreshes the values above but keeps the count of its uses.
        if (!SkillUseCount.ContainsKey(id))
            SkillUseCount.Add(id, 0);
    }
}

void UnitCtrl::TakeStatus(const UnitData& data)
{
    Start.MaxHp = data.TotalHp();
    Start.Def = data.TotalDef();
    Start.Atk = data.TotalAtk();
    Start.MagicStr = data.TotalMagicAtk();
    Start.MagicDef = data.TotalMagicDef();
    Start.WaveHpRecovery = data.TotalWaveHpRecovery();
    Start.WaveEnergyRecovery = data.TotalWaveEnergyRecovery();
    Start.PhysicalCritical = data.TotalCritical();
    Start.MagicCritical = data.TotalMagicCritical();
    Start.Dodge = data.TotalDodge();
    Start.Accuracy = data.TotalAccuracy();
    Start.LifeSteal = data.TotalLifeSteal();
    Start.PhysicalPenetrate = data.TotalPhysicalPenetrate();
    Start.MagicPenetrate = data.TotalMagicPenetrate();
    Start.EnergyRecoveryRate = data.TotalEnergyRecoveryRate();
    Start.HpRecoveryRate = data.TotalHpRecoveryRate();
    Start.EnergyReduceRate = data.TotalEnergyReduceRate();
    Start.MoveSpeed = static_cast<float>(UnitParameter->MasterData->MoveSpeed);
    // Assigns only the StatusValues part of the unit and leaves its other fields alone. From here
    // on the unit's values may change, while Start stays as the base for the passives.
    static_cast<StatusValues&>(*this) = Start;
    Hp = MaxHp;
}

// Who stands in front is hit more and gains less by each hit.
void UnitCtrl::TakeEnergyRates()
{
    const BattleManager& battle = *battleManager;
    // Spreads 1000 over the whole MaxHp, before the ratio of the position: with 20,000 MaxHp each
    // point counts 0.05. A later rise of MaxHp in applyPassiveSkillValue doesn't touch this.
    skillStackValDmg = 1000.0f / static_cast<float>(MaxHp);
    // The position comes from the first search area, not from SearchAreaSize, which
    // ChangeSearchArea can alter.
    switch (UnitUtility::GetUnitPosType(StartSearchAreaSize)) {
    case eUnitBattlePos::FRONT:
        skillStackValDmg *= battle.energyStackRatioDamagedFront;
        skillStackVal = battle.energyGainValueSkillFront;
        break;
    case eUnitBattlePos::MIDDLE:
        skillStackValDmg *= battle.energyStackRatioDamagedMiddle;
        skillStackVal = battle.energyGainValueSkillMiddle;
        break;
    case eUnitBattlePos::BACK:
        skillStackValDmg *= battle.energyStackRationDamageBack;
        skillStackVal = battle.energyGainValueSkillBack;
        break;
    default:
        break;
    }
}

// Takes the size of the body from the figure's "Center" box. Without that box the collider and
// BodyWidth stay as they were. The middle is read from the bone of the same name, independently of
// the box.
void UnitCtrl::MeasureBody()
{
    Skeleton& figure = GetCurrentSkeletonCtrl()->GetSkeleton();
    Vector2 center, size;
    if (int slot = figure.FindSlotIndex("Center"); slot >= 0 && figure.BoxBounds(slot, center, size)) {
        ColliderCenter = center * Scale;
        ColliderSize = size * Scale;
        // The offset is added after scaling: a box 100 wide at a Scale of 0.5 with an offset of 20
        // gives 50 + 20 = 70.
        BodyWidth = ColliderSize.x + BossBodyWidthOffset;
    }
    if (const Bone* bone = figure.FindBone("Center"))
        middle = Vector3{bone->worldX, bone->worldY} * Scale;
    for (AttachmentChangeData& change : SortFrontDiappearAttachmentChangeDataList)
        change.Find(figure);
}

// Sorts the resistances by action type and then by the ailment's first detail, so that one action
// type can hold several. An id of 0 means no resistances.
void UnitCtrl::InitializeResistStatus(int resistId)
{
    if (resistId == 0)
        return;
    auto master = MasterDataManager::Instance();
    auto row = master->masterResistData->Get(resistId);
    for (int i = 0; row && i < row->Ailments.Count(); i++) {
        // Ailment ids start at 1 and the columns at 0, so the third column (i = 2) belongs to
        // ailment 3.
        auto ailment = master->masterAilmentData->Get(i + 1);
        if (!ailment)
            continue;
        auto type = static_cast<eActionType>(ailment->ailment_action);
        if (!ResistStatusDictionary.ContainsKey(type))
            ResistStatusDictionary.Add(type, {});
        ResistStatusDictionary[type].Set(ailment->ailment_detail_1, row->Ailments[i]);
    }
}

void UnitCtrl::BattleStartProcess(eUnitRespawnPos respawnPos)
{
    RespawnPos = respawnPos;
    AppendCoroutine(updateAttackTarget(), ePauseType::SYSTEM, this);
    // Lasts until EndGameStart takes it back.
    IsDepthBack = IsGameStartDepthBack;
    SetSortOrder(battleManager->BlackOutUnitList->Contains(this));
}

void UnitCtrl::ExecActionOnStartAndDetermineInstanceID()
{
    // Takes the current count and raises it, so the next unit gets another number. The actions run
    // afterwards and find the number already set.
    UnitInstanceId = battleManager->UnitCount++;
    unitActionController->ExecActionOnStart();
}

void UnitCtrl::WaveStartProcess(bool first)
{
    // The values, pattern and place are all set before the actions of the wave start run on them.
    applyPassiveSkillValue(first);
    resetActionPatternAndCastTime();
    if (IsOther)
        resetPosForEnemyUnit();
    else
        ResetPosForUserUnit();
    unitActionController->ExecActionOnWaveStart();
}

// Applies the passives of the unit's side in this wave together with its own. Summoned and
// supporting units are left as they are.
void UnitCtrl::applyPassiveSkillValue(bool first)
{
    if (IsSummonOrPhantom() || IsCoopUnit)
        return;
    PassiveActions passives = battleManager->passiveSkills.For(IsOther, battleManager->CurrentWave);
    PassiveSkills::Add(passives, OwnerPassiveAction);

    // Pointers to members, so that one entry finds the same value in Start, in buffs and in the
    // unit.
    static const Dictionary<eParamType, int StatusValues::*> VALUES{
        {eParamType::ATK, &StatusValues::Atk},
        {eParamType::DEF, &StatusValues::Def},
        {eParamType::MAGIC_ATK, &StatusValues::MagicStr},
        {eParamType::MAGIC_DEF, &StatusValues::MagicDef},
        {eParamType::PHYSICAL_CRITICAL, &StatusValues::PhysicalCritical},
        {eParamType::MAGIC_CRITICAL, &StatusValues::MagicCritical},
        {eParamType::DODGE, &StatusValues::Dodge},
        {eParamType::LIFE_STEAL, &StatusValues::LifeSteal},
        {eParamType::WAVE_HP_RECOVERY, &StatusValues::WaveHpRecovery},
        {eParamType::WAVE_ENERGY_RECOVERY, &StatusValues::WaveEnergyRecovery},
        {eParamType::PHYSICAL_PENETRATE, &StatusValues::PhysicalPenetrate},
        {eParamType::MAGIC_PENETRATE, &StatusValues::MagicPenetrate},
        {eParamType::ENERGY_RECOVERY_RATE, &StatusValues::EnergyRecoveryRate},
        {eParamType::HP_RECOVERY_RATE, &StatusValues::HpRecoveryRate},
        {eParamType::ENERGY_REDUCE_RATE, &StatusValues::EnergyReduceRate},
        {eParamType::ACCURACY, &StatusValues::Accuracy},
    };
    for (const auto& [type, passive] : passives) {
        if (auto value = VALUES.TryGet(type)) {
            // Computed from Start and not from the current value, so passives don't pile up from
            // wave to wave, and running buffs are added back on top. A Start of 1000 that a
            // passive lifts to 1100, with a buff of 50, gives 1150 in every wave.
            this->*(*value) = static_cast<int>(passive.ApplyTo(static_cast<float>(Start.*(*value)))) + buffs.*(*value);
        } else if (type == eParamType::HP && first && !IsClanBattleOrSekaiEnemy) {
            // Keeps the share of Hp that the unit had: 3000 of 6000 becomes 3300 when MaxHp grows
            // to 6600.
            float ratio = static_cast<float>(Hp) / static_cast<float>(Start.MaxHp);
            MaxHp = static_cast<int64_t>(passive.ApplyTo(static_cast<float>(MaxHp)));
            Hp = static_cast<int64_t>(ratio * static_cast<float>(MaxHp));
        }
    }
}

void UnitCtrl::CreateAttackPattern(int patternId)
{
    if (attackPatternDictionary.ContainsKey(patternId))
        return;
    auto row = MasterDataManager::Instance()->masterUnitAttackPattern->Get(patternId);
    if (!row)
        Log::Warning(Format("unit {0} has no attack pattern {1} and only stands there", UnitId, patternId));
    // A missing row is stored as an empty pattern, so the warning comes once per id and later
    // calls find an entry.
    AttackPattern pattern = row ? ::CreateAttackPattern(*row, *UnitParameter->SkillData, SkillLevels) : AttackPattern();
    // Once one pattern has an attack this stays true, whichever pattern is running.
    AttackWhenSilence |= pattern.hasAttack;
    attackPatternDictionary.Add(patternId, std::move(pattern));
}

// Begins the pattern from its start, even if it is the one already running.
void UnitCtrl::StartPattern(int patternId)
{
    CreateAttackPattern(patternId);
    currentActionPatternId = patternId;
    patternPlace.Start(attackPatternDictionary[patternId]);
}

// Each wave begins with the default pattern again, whatever the unit had switched to in the wave
// before.
void UnitCtrl::resetActionPatternAndCastTime()
{
    StartPattern(UnitUtility::GetDefaultActionPatternId(UnitId));
    switch (battleManager->BattleCategory) {
    case eBattleCategory::STORY:
        m_fCastTimer = START_CAST_TIME_STORY;
        break;
    case eBattleCategory::TUTORIAL:
        m_fCastTimer = START_CAST_TIME;
        break;
    default:
        m_fCastTimer = battleManager->CurrentWave == 0 ? START_CAST_TIME_STAND_BY : START_CAST_TIME;
    }
}

void UnitCtrl::setRecastTime(int skillId)
{
    constexpr double MIN_SPEED = 0.01;
    // No skill leaves the timer as it is.
    if (skillId == 0)
        return;
    m_fCastTimer = skillId == ATTACK_ID ? m_fAtkRecastTime : castTimeDictionary[skillId];
    float speed = GetAbnormalStateMainValue(eAbnormalStateCategory::SPEED);
    // A speed of 0.5 turns 2 seconds into 4, and 1.6 turns them into 1.25. MIN_SPEED keeps a value
    // near 0 from making the wait endless.
    if ((IsAbnormalState(eAbnormalState::SLOW) || IsAbnormalState(eAbnormalState::HASTE)) && speed > MIN_SPEED)
        m_fCastTimer /= speed;
}
