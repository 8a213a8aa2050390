/*
 * Turns a unit's level, stars, rank and equipment into status values, and these together with its
 * skill levels into its power. CalcParamAndSkill leads the way: enemies take their values straight
 * from a master row, other units get theirs from BaseStatus and EquipmentStatus, and both kinds
 * receive a new UnitParam before the power is worked out from it. Sums run in float and are
 * rounded at fixed points, so changing the order of additions can change results.
 * CalcParamAndSkill checks that the master data are there; the other functions that read them rely
 * on the caller for that.
 */
#include "data/UnitStatus.h"

#include "data/ItemUtil.h"
#include "data/UnitDataForView.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/eParamType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterEquipmentEnhanceData.h"
#include "data/master/inventory/MasterEquipmentEnhanceRate.h"
#include "data/master/inventory/MasterUniqueEquipmentData.h"
#include "data/master/inventory/MasterUniqueEquipmentEnhanceRate.h"
#include "data/master/sekai/MasterSekaiEnemyParameter.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitPromotion.h"
#include "data/master/unit/MasterUnitPromotionStatus.h"
#include "data/master/unit/MasterUnitRarity.h"
#include "data/master/unit/MasterUnitStatusCoefficient.h"
#include "engine/base/Text.h"

using Master::UnitRarity;

int UnitUtility::round(float value)
{
    // The upper bound is the largest float below 2^31, so neither the cast nor the + 1 further
    // down can overflow. The cast cuts towards 0: -1.7 becomes -1 and stays there, as it lies
    // below its start.
    int whole = static_cast<int>(std::clamp(value, -2147483648.0f, 2147483520.0f));
    float start = static_cast<float>(whole), half = start + 0.5f;
    // Float sums may end just short of a half. 2.4999998 is about 0.0000002 away from 2.5, within
    // the tolerance of 0.0000025, and so becomes 3. The tolerance is a millionth of the value and
    // widens with it.
    bool isHalf = std::abs(value - half) < 1e-6f * std::max(std::abs(half), std::abs(value));
    return value - start >= 0.5f || isHalf ? whole + 1 : whole;
}

template <class F>
static void ForEachParameter(F action)
{
    // Counts through the enum's numbers, so the status values must follow each other without a
    // gap, with HP first and ACCURACY last. CalcOverall adds up its floats in this order.
    for (int type = static_cast<int>(eParamType::HP); type <= static_cast<int>(eParamType::ACCURACY); type++)
        action(eParamType(type));
}

// How a unit with these stars begins, and what each level adds. In the order of eParamType, from HP on.
struct GrowthColumns {
    double UnitRarity::* initial;
    double UnitRarity::* growth;
};
// Grown finds a row by its distance from HP. A row in the wrong place would give one value the
// growth of another without any error, so a new eParamType within the run needs its row at the
// same place.
static constexpr GrowthColumns GROWTHS[] = {
    {&UnitRarity::hp, &UnitRarity::hp_growth},
    {&UnitRarity::atk, &UnitRarity::atk_growth},
    {&UnitRarity::def, &UnitRarity::def_growth},
    {&UnitRarity::magic_str, &UnitRarity::magic_str_growth},
    {&UnitRarity::magic_def, &UnitRarity::magic_def_growth},
    {&UnitRarity::physical_critical, &UnitRarity::physical_critical_growth},
    {&UnitRarity::magic_critical, &UnitRarity::magic_critical_growth},
    {&UnitRarity::dodge, &UnitRarity::dodge_growth},
    {&UnitRarity::life_steal, &UnitRarity::life_steal_growth},
    {&UnitRarity::wave_hp_recovery, &UnitRarity::wave_hp_recovery_growth},
    {&UnitRarity::wave_energy_recovery, &UnitRarity::wave_energy_recovery_growth},
    {&UnitRarity::physical_penetrate, &UnitRarity::physical_penetrate_growth},
    {&UnitRarity::magic_penetrate, &UnitRarity::magic_penetrate_growth},
    {&UnitRarity::energy_recovery_rate, &UnitRarity::energy_recovery_rate_growth},
    {&UnitRarity::hp_recovery_rate, &UnitRarity::hp_recovery_rate_growth},
    {&UnitRarity::energy_reduce_rate, &UnitRarity::energy_reduce_rate_growth},
    {&UnitRarity::accuracy, &UnitRarity::accuracy_growth},
};

// Without a row for its stars a unit doesn't grow. The ranks below raised six of the values by themselves.
static int Grown(eParamType type, const UnitRarity* stars, int level, int rank, float added)
{
    int index = static_cast<int>(type) - static_cast<int>(eParamType::HP);
    if (index < 0 || index >= static_cast<int>(std::size(GROWTHS)))
        return 0;
    float growth = stars ? static_cast<float>(stars->*GROWTHS[index].growth) : 0;
    // With a start of 100, a growth of 10, level 20, rank 3 and 50 added, HP comes to 200 + 100 +
    // 50 + 30 = 380. Dodge, which gets nothing for the rank, would come to 350. Without a row for
    // the stars just the 50 remain. Rounding comes once, at the end.
    float value = static_cast<float>(level) * growth;
    value += stars ? static_cast<float>(stars->*GROWTHS[index].initial) : 0;
    value += added;
    value += type <= eParamType::PHYSICAL_CRITICAL ? static_cast<float>(rank) * growth : 0;
    return UnitUtility::round(value);
}

// A unit's own values, without its equipment
class BaseStatus {
public:
    // Keeps bare pointers to master rows, so it must not outlive them. The row for the stars may
    // be missing; Grown copes with null.
    BaseStatus(int unitId, int level, int rarity, int rank)
        : stars(MasterDataManager::Instance()->masterUnitRarity->Get(unitId, rarity).Get()), level(level), rank(rank)
    {
        // Below rank 2 no row is looked up and nothing is added. From rank 2 on the row must
        // exist, as it is dereferenced at once.
        if (rank >= 2)
            promotion = &*MasterDataManager::Instance()->masterUnitPromotionStatus->Get(unitId, rank);
    }

    int operator[](eParamType type) const
    {
        return Grown(type, stars, level, rank, promotion ? promotion->GetFloatValue(type) : 0);
    }

private:
    const UnitRarity* stars;
    const Master::UnitPromotionStatus* promotion = nullptr;
    int level, rank;
};

// What the equipment that is worn adds. Each piece grows with its enhancement, rounded up.
class EquipmentStatus {
public:
    EquipmentStatus(const List<EquipSlot>& slots, const List<EquipSlot>& uniqueSlots)
    {
        // Normal and unique equipment have tables of their own but end up in one list, so one sum
        // covers both.
        auto master = MasterDataManager::Instance();
        Add(slots, *master->masterEquipmentData, *master->masterEquipmentEnhanceRate);
        Add(uniqueSlots, *master->masterUniqueEquipmentData, *master->masterUniqueEquipmentEnhanceRate);
    }

    int operator[](eParamType type) const
    {
        float sum = 0;
        for (const Piece& piece : pieces) {
            // The growth is rounded up for each piece, the sum only at the end. A piece with 10.4,
            // a rate of 1.5 and 3 levels gives 10.4 + 5 = 15.4; two of them give 30.8 and thus 31,
            // where rounding each by itself would give 30.
            float growth = piece.rate ? piece.rate->GetFloatValue(type) * static_cast<float>(piece.levels) : 0;
            sum += piece.data->GetFloatValue(type) + std::ceil(growth);
        }
        return UnitUtility::round(sum);
    }

private:
    struct Piece {
        const Master::StatusValues* data;
        const Master::StatusValues* rate;   // may be null
        int levels;
    };

    void Add(const List<EquipSlot>& slots, auto& equipment, auto& rates)
    {
        for (const EquipSlot& slot : slots) {
            // Places without a piece and pieces nobody knows yet add nothing, nor does an id that
            // the table lacks.
            if (!slot.IsSlot || slot.Id == UnitDefine::UNKNOWN_EQUIPMENT_ID)
                continue;
            auto data = equipment.Get(slot.Id);
            auto rate = rates.Get(slot.Id);
            // The rate's row may shift the level from which the growth counts. Without such a row
            // the piece adds its plain value, whatever its enhancement.
            if (data)
                pieces.push_back({&*data, rate.Get(), slot.EnhancementLevel + (rate ? rate->EnhanceLvOffset() : 0)});
        }
    }

    std::vector<Piece> pieces;
};

int UnitUtility::CalcUnitBaseParameter(eParamType type, int unitId, int level, int rarity, int rank)
{
    return BaseStatus(unitId, level, rarity, rank)[type];
}

int UnitUtility::CalcEquipParameter(eParamType type, const List<EquipSlot>& slots, const List<EquipSlot>& uniqueSlots)
{
    return EquipmentStatus(slots, uniqueSlots)[type];
}

int64_t UnitUtility::CalcUnitParameter(eParamType type, int unitId, int level, int rarity, int rank,
                                       const StatusParam* equipment, const StatusParamShort* bonus)
{
    // Each part is a whole number already, so nothing is rounded here.
    return CalcUnitBaseParameter(type, unitId, level, rarity, rank) + (equipment ? equipment->GetParam(type) : 0) +
           (bonus ? bonus->GetParam(type) : 0);
}

// An hp other than 0 is taken as it is. With 0 the raid table is asked, which keeps the HP as
// text; without a row there, or with text that is no number, the HP stay 0.
static StatusParam EnemyStatus(int enemyId, const Master::Enemy& enemy, int64_t hp)
{
    // The HP of a raid's boss only fit into its own table.
    if (auto boss = hp ? nullptr : MasterDataManager::Instance()->masterSekaiEnemyParameter->Get(enemyId))
        hp = ParseLong(boss->hp).value_or(0);
    StatusParam status;
    status.Hp = hp;
    status.Atk = enemy.atk;
    status.Def = enemy.def;
    status.MagicStr = enemy.magic_str;
    status.MagicDef = enemy.magic_def;
    status.PhysicalCritical = enemy.physical_critical;
    status.MagicCritical = enemy.magic_critical;
    status.WaveHpRecovery = enemy.wave_hp_recovery;
    status.WaveEnergyRecovery = enemy.wave_energy_recovery;
    status.HpRecoveryRate = enemy.hp_recovery_rate;
    status.PhysicalPenetrate = enemy.physical_penetrate;
    status.MagicPenetrate = enemy.magic_penetrate;
    status.LifeSteal = enemy.life_steal;
    status.Dodge = enemy.dodge;
    status.EnergyReduceRate = enemy.energy_reduce_rate;
    status.EnergyRecoveryRate = enemy.energy_recovery_rate;
    status.Accuracy = enemy.accuracy;
    return status;
}

static void CalcEnemy(UnitData& unit, bool isPowerWanted)
{
    auto enemy = MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(unit.Id);
    // An enemy without a row can't be reckoned at all, so this throws, while missing master data
    // merely make CalcParamAndSkill return.
    if (!enemy)
        throw std::runtime_error("the master data have no enemy " + std::to_string(unit.Id));
    unit.UnitParam = MakeShared<UnitParam>();
    unit.UnitParam->BaseParam = EnemyStatus(unit.Id, *enemy, enemy->hp);
    unit.ResistStatusId = enemy->resist_status_id;
    // The power also counts the skills and stars in the unit, so these must be filled in before.
    if (isPowerWanted)
        unit.Power = UnitUtility::calcOverallEnemy(unit.UnitParam->BaseParam, unit);
}

void UnitUtility::CalcParamAndSkill(UnitData& unit, const SummonSkillData* summon, bool isPowerWanted)
{
    // The unit stays untouched then: an empty UnitParam remains empty, and the caller has to come
    // back later.
    if (!MasterDataManager::Instance() || !MasterDataManager::Instance()->IsSetupFinished())
        return;
    // For an enemy the summon data are ignored.
    if (IsQuestMonsterUnit(unit.Id))
        return CalcEnemy(unit, isPowerWanted);

    // The skill's values replace the unit's for this reckoning but aren't written into it: a unit
    // of level 50 summoned by a skill of level 30 counts as level 30 and keeps its 50.
    int level = summon ? summon->SkillLevel : unit.UnitLevel;
    int rarity = summon ? summon->Rarity : unit.UnitRarity;
    int rank = summon ? summon->PromotionLevel : unit.PromotionLevel;
    BaseStatus base(unit.Id, level, rarity, rank);
    // Equipment is read from the unit itself, even if it is summoned.
    EquipmentStatus equipment(unit.EquipSlot, unit.UniqueEquipSlot);
    unit.UnitParam = MakeShared<UnitParam>();
    ForEachParameter([&](eParamType type) {
        unit.UnitParam->BaseParam.SetParam(type, base[type]);
        unit.UnitParam->EquipParam.SetParam(type, equipment[type]);
    });
    // Has to come after the loop, since CalcOverall reads the equipment's part from UnitParam.
    if (isPowerWanted)
        unit.Power = CalcOverall(unit.Id, level, rarity, rank, unit);
}

// A main skill that the unit's own equipment has made better
static bool IsEvolvedSkill(int skillId) { return skillId / 10 % 10 == 1; }

static constexpr int EVOLUTION_RARITY = 5;   // with so many stars the special skills are better, too

// The power is (status + skills * coefficient) raised to the overall coefficient. The unit's own
// values are reckoned anew from the arguments, while equipment, bonus and skills come from the
// unit; so a screen can ask for the power at another level without changing the unit.
int UnitUtility::CalcOverall(int unitId, int level, int rarity, int rank, const UnitData& unit)
{
    auto& coefficients = *MasterDataManager::Instance()->masterUnitStatusCoefficient;
    BaseStatus base(unitId, level, rarity, rank);
    float status = 0;
    ForEachParameter([&](eParamType type) {
        // The three parts are added as whole numbers and weighted as one. A missing UnitParam or
        // BonusParam counts as 0.
        int64_t value = base[type] + (unit.UnitParam ? unit.UnitParam->EquipParam.GetParam(type) : 0) +
                        (unit.BonusParam ? unit.BonusParam->GetParam(type) : 0);
        status += static_cast<float>(value) * coefficients.GetParameterCoefficient(type);
    });

    float skills = 0;
    for (const SkillLevelInfo& skill : unit.UnionBurst)
        skills += static_cast<float>(skill.SkillLevel);
    for (const SkillLevelInfo& skill : unit.MainSkill) {
        float skillLevel = static_cast<float>(skill.SkillLevel);
        // The tens digit of the id decides: an id ending in 12 is evolved, one ending in 02 isn't.
        // With coefficients of 1.5 and 20, an evolved skill of level 100 counts as 150 + 20 = 170
        // instead of 100.
        if (IsEvolvedSkill(skill.SkillId)) {
            skills += skillLevel * coefficients.GetSkill1EvolutionCoefficientForSkillLevel();
            skills += static_cast<float>(coefficients.GetSkill1EvolutionCoefficient());
        } else
            skills += skillLevel;
    }
    for (const SkillLevelInfo& skill : unit.ExSkill) {
        skills += static_cast<float>(skill.SkillLevel);
        // The stars are those of the argument, not the unit's own. The extra comes once for each
        // such skill, and not for one still at level 0.
        if (rarity >= EVOLUTION_RARITY && skill.SkillLevel >= 1)
            skills += static_cast<float>(coefficients.GetExSkillEvolutionCoefficient());
    }
    for (const SkillLevelInfo& skill : unit.FreeSkill)
        skills += static_cast<float>(skill.SkillLevel);

    return round(
        std::pow(status + skills * coefficients.GetSkillLevelCoefficient(), coefficients.GetOverallCoefficient()));
}

// Unlike CalcOverall this takes a finished status and the unit's own stars, and evolved main
// skills get nothing extra.
int UnitUtility::calcOverallEnemy(const StatusParam& status, const UnitData& unit)
{
    auto& coefficients = *MasterDataManager::Instance()->masterUnitStatusCoefficient;
    int levels = 0;
    // The lists are walked by address, so that the special skills can be told from the rest inside
    // the loop.
    for (const List<SkillLevelInfo>* skills : {&unit.UnionBurst, &unit.MainSkill, &unit.ExSkill, &unit.FreeSkill})
        for (const SkillLevelInfo& skill : *skills) {
            levels += skill.SkillLevel;
            if (skills == &unit.ExSkill && skill.SkillLevel >= 1 && unit.UnitRarity >= EVOLUTION_RARITY)
                levels += coefficients.GetExSkillEvolutionCoefficient();
        }

    float power = 0;
    auto add = [&](eParamType type) {
        power += static_cast<float>(status.GetParam(type)) * coefficients.GetParameterCoefficient(type);
    };
    // Accuracy comes after dodge here, but last with the player's units. Single precision makes that a difference.
    ForEachParameter([&](eParamType type) {
        // Accuracy is passed over at its own place because it has already been added after dodge;
        // otherwise it would count twice.
        if (type != eParamType::ACCURACY)
            add(type);
        if (type == eParamType::DODGE)
            add(eParamType::ACCURACY);
    });
    power += static_cast<float>(levels) * coefficients.GetSkillLevelCoefficient();
    return round(std::pow(power, coefficients.GetOverallCoefficient()));
}

// Adds up the powers as they are stored, so they must have been worked out before. A unit with
// neither kind of data counts as 0, but no entry of the list may itself be empty.
int UnitUtility::CalcUnitsTotalPower(const List<Shared<UnitParameter>>& units)
{
    int power = 0;
    for (const Shared<UnitParameter>& unit : units)
        power += unit->UniqueData          ? unit->UniqueData->Power
                 : unit->UniqueDataForView ? unit->UniqueDataForView->Power
                                           : 0;
    return power;
}

int UnitUtility::CalcTotalPower(const List<Shared<UnitDataForView>>& units)
{
    int power = 0;
    for (const Shared<UnitDataForView>& unit : units)
        power += unit->Power;
    return power;
}

// The equipment of the ranks below went into the unit as it was, that of this rank counts with all enhancements.
int UnitUtility::CalcParameterNotHaveUnit(eParamType type, int unitId, int level, int rarity, int rank)
{
    auto master = MasterDataManager::Instance();
    float sum = 0;
    // Stopping at the first higher rank needs the rows in rising order. For rank 3, the pieces of
    // ranks 1 and 2 count with their plain values and those of rank 3 fully enhanced.
    for (auto promotion : master->masterUnitPromotion->GetAllUnitPromotion(unitId)) {
        if (promotion->promotion_level > rank)
            break;
        for (int id : promotion->equip_slot) {
            auto equipment = ItemUtil::GetEquipmentData(id);
            if (equipment && id != UnitDefine::UNKNOWN_EQUIPMENT_ID)
                sum += promotion->promotion_level == rank ? GetEquipmentDataLvMaxValue(id, type)
                                                          : equipment->GetFloatValue(type);
        }
    }
    // The sum of the pieces takes the place of the promotion row that BaseStatus would add, and is
    // rounded together with the growth.
    return Grown(type, master->masterUnitRarity->Get(unitId, rarity).Get(), level, rank, sum);
}

float UnitUtility::GetEquipmentDataLvMaxValue(int equipmentId, eParamType type)
{
    auto master = MasterDataManager::Instance();
    auto equipment = ItemUtil::GetEquipmentData(equipmentId);
    float value = equipment->GetFloatValue(type);
    // A piece that doesn't give this value is done here, before its rate is looked up. For others
    // the rate's row must exist, as must the equipment's row for any id.
    if (value == 0)
        return 0;
    int levels = master->masterEquipmentEnhanceData->LevelMax(equipment->PromotionLevel - 1);
    return value + std::ceil(static_cast<float>(levels) *
                             master->masterEquipmentEnhanceRate->Get(equipmentId)->GetFloatValue(type));
}

// Fills in just the id, level, stars and rank; the status has to be worked out separately. The
// unit needs a master row and at least one promotion, since both are dereferenced.
Shared<UnitData> UnitUtility::GetUnitMaxParam(int unitId)
{
    auto master = MasterDataManager::Instance();
    auto unit = MakeShared<UnitData>();
    unit->Id = unitId;
    unit->UnitLevel = master->masterExperienceUnit->LevelMax();
    unit->UnitRarity = master->masterUnitData->Get(unitId)->Rarity;
    unit->PromotionLevel = master->masterUnitPromotion->GetMaxUnitPromotion(unitId)->promotion_level;
    return unit;
}

float UnitUtility::CompensationStatusParameterString(eParamType type)
{
    switch (type) {
    case eParamType::PHYSICAL_CRITICAL:
    case eParamType::MAGIC_CRITICAL:
    case eParamType::HP_RECOVERY_RATE:
        return 0.7f;
    case eParamType::WAVE_ENERGY_RECOVERY:
    case eParamType::MAGIC_PENETRATE:
        return 0.9f;
    // A factor of 1 leaves the name at its full width.
    default:
        return 1;
    }
}
