/*
 * Builds the parameters of enemies, raid bosses and summoned units from rows of the master data.
 * Both enemy functions find their row and leave the rest to CreateEnemy. For a summoned unit,
 * searchSummonSkill gathers what the summoner's skills can call, and the first entry for the
 * wanted unit decides its rarity and rank. If a needed row is absent, the public functions throw
 * std::runtime_error.
 */
#include "battle/unit/CreateUnitParameter.h"

#include "battle/eActionType.h"
#include "data/UnitParameter.h"
#include "data/UnitStatus.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/sekai/MasterSekaiEnemyParameter.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "data/master/unit/MasterUnlockSkillData.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"

using UnitUtility::SummonSkillData;

static const Master::UnitSkillData& SkillsOf(int unitId)
{
    if (auto skills = MasterDataManager::Instance()->masterUnitSkillData->Get(unitId))
        return *skills;
    throw std::runtime_error(Format("the master data have no skills for the unit {0}", unitId));
}

// Skills and levels belong together by position, so there must be a level at the place of each id
// that isn't 0. An empty place is dropped along with its level: the ids 22, 0, 23 with the levels
// 7, 8, 9 give 22 at 7 and 23 at 9.
static List<SkillLevelInfo> createSkillLevel(const List<int>& skills, const List<int>& levels)
{
    List<SkillLevelInfo> known;
    for (int i = 0; i < skills.Count(); i++)
        if (skills[i] != 0)
            known.Add({.SkillId = skills[i], .SkillLevel = levels[i]});
    return known;
}

static Shared<UnitParameter> CreateEnemy(int enemyId, const Master::Enemy& row)
{
    const Master::UnitSkillData& skills = SkillsOf(row.unit_id);
    auto enemy = MakeShared<UnitData>();
    // The id of the enemy, not of its unit: the skills come by unit_id, so several enemies can
    // share a unit and differ in their levels.
    enemy->Id = enemyId;
    enemy->UnitLevel = row.level;
    // Just one level is passed, so only the first place of UnionBurstIds() may hold an id.
    enemy->UnionBurst = createSkillLevel(skills.UnionBurstIds(), {row.union_burst_level});
    enemy->MainSkill = createSkillLevel(skills.MainSkillIds, row.main_skill_lv);
    enemy->ExSkill = createSkillLevel(skills.ExSkillIds, row.ex_skill_lv);
    return MakeShared<UnitParameter>(enemy);   // which works out its status
}

Shared<UnitParameter> UnitUtility::CreateUnitParameterFromEnemyParameter(int enemyId)
{
    if (auto row = MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(enemyId))
        return CreateEnemy(enemyId, *row);
    throw std::runtime_error(Format("the master data have no enemy {0}", enemyId));
}

Shared<UnitParameter> UnitUtility::CreateUnitParameterFromEnemyParameterForSekai(int enemyId)
{
    auto row = MasterDataManager::Instance()->masterSekaiEnemyParameter->Get(enemyId);
    // The HP are parsed here only to see that they are a number; the result isn't kept. Without
    // this, a row with bad text would go on to CreateEnemy.
    if (row && ParseLong(row->hp))
        return CreateEnemy(enemyId, *row);
    throw std::runtime_error(Format("the master data have no raid boss {0}, or its HP are no number", enemyId));
}

static SummonSkillData SummonedBy(const SkillLevelInfo& skill, const Master::SkillAction& action, const UnitData& summoner)
{
    // A division reads its target from the first detail and takes rarity and rank from the
    // summoner; other summons have the target in the second detail.
    if (static_cast<eActionType>(action.action_type) == eActionType::DIVISION)   // into some of its own kind
        return {skill.SkillId, skill.SkillLevel, summoner.UnitRarity, summoner.PromotionLevel, action.action_detail[0]};
    constexpr int ACTION_VALUE4_RARITY_ID = 100;   // 503: five stars, rank 3
    // A part that is 0 is taken from the summoner: 500 means five stars and the summoner's rank, 4
    // means rank 4 and the summoner's rarity.
    int code = static_cast<int>(action.action_value[3]);
    int rarity = code / ACTION_VALUE4_RARITY_ID, rank = code % ACTION_VALUE4_RARITY_ID;
    return {skill.SkillId, skill.SkillLevel, rarity != 0 ? rarity : summoner.UnitRarity,
            rank != 0 ? rank : summoner.PromotionLevel, action.action_detail[1]};
}

// The order counts, because CreateSummonUnitParameter takes the first entry that fits: union
// burst, main, ex, special and then free skills.
static List<SummonSkillData> searchSummonSkill(const UnitParameter& summoner)
{
    const UnitData& unit = *summoner.UniqueData;
    List<SkillLevelInfo> skills = unit.UnionBurst;
    skills.AddRange(unit.MainSkill);
    skills.AddRange(unit.ExSkill);
    for (int skill : summoner.SkillData->SpSkillIds)
        skills.Add({.SkillId = skill});
    skills.AddRange(unit.FreeSkill);

    List<SummonSkillData> found;
    for (const SkillLevelInfo& skill : skills)
        if (auto row = MasterDataManager::Instance()->masterSkillData->Get(skill.SkillId))
            for (const Master::SkillAction& action : row->ActionDataList())
                if (auto type = static_cast<eActionType>(action.action_type);
                    type == eActionType::SUMMON || type == eActionType::DIVISION)
                    found.Add(SummonedBy(skill, action, unit));
    return found;
}

// Those that its rank hasn't opened yet stay at level 0.
static List<int> MainSkillLevels(int rank, int level)
{
    // The ten places must be consecutive enum values, in the same order as MainSkillIds, since
    // createSkillLevel pairs the two lists by position.
    constexpr int FIRST = static_cast<int>(eSkillLocationCategory::MAIN_SKILL_1), COUNT = 10;
    List<int> levels;
    for (int place = FIRST; place < FIRST + COUNT; place++) {
        auto unlock = MasterDataManager::Instance()->masterUnlockSkillData->Get(place);
        // A place without an unlock row counts as closed and gets level 0.
        levels.Add(unlock && unlock->promotion_level <= rank ? level : 0);
    }
    return levels;
}

Shared<UnitParameter> UnitUtility::CreateSummonUnitParameter(const UnitParameter& summoner, int unitId, int level)
{
    for (const SummonSkillData& summon : searchSummonSkill(summoner)) {
        if (summon.SummonTargetUnitId != unitId)
            continue;
        const Master::UnitSkillData& skills = SkillsOf(unitId);
        auto unit = MakeShared<UnitData>();
        unit->Id = unitId;
        unit->UnitLevel = level;
        // A closed skill stays in the list at level 0, because createSkillLevel drops only empty
        // ids. The rank is that of the summon entry, which may differ from the summoner's own.
        unit->MainSkill = createSkillLevel(skills.MainSkillIds, MainSkillLevels(summon.PromotionLevel, level));
        unit->UnionBurst = createSkillLevel(skills.UnionBurstIds(), {level});
        // The entry lives in a list that ends with this loop, so the pointer to it must not be
        // kept beyond the return.
        CalcParamAndSkill(*unit, &summon, true);
        return MakeShared<UnitParameter>(unit);
    }
    throw std::runtime_error(Format("the unit {0} has no skill that summons {1}", summoner.UniqueData->Id, unitId));
}
