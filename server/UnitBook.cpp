/*
 * Reckons the health and the power of a unit from the tables of the game. HpOf and PowerOf both
 * start from TotalsOf, which adds up level, stars, rank, equipment and the story bonus that the
 * unit carries. BonusOf makes such a bonus but doesn't put it on a unit; that has to happen before
 * the totals are asked for. One order of values runs through all of it: place i in an array,
 * column i of a query and the parameter i places after HP mean the same.
 */
#include "server/UnitBook.h"

#include "data/UnitData.h"
#include "data/UnitStatus.h"
#include "data/UnitUtility.h"

#include <cmath>

// In the order of eParamType, from HP on. The ranks below raised the first six by themselves.
static constexpr const char* VALUES[] = {
    "hp", "atk", "def", "magic_str", "magic_def", "physical_critical",
    "magic_critical", "dodge", "life_steal", "wave_hp_recovery", "wave_energy_recovery", "physical_penetrate",
    "magic_penetrate", "energy_recovery_rate", "hp_recovery_rate", "energy_reduce_rate", "accuracy"};
// The first six are hp to physical_critical. Whoever adds a value must raise VALUE_COUNT in the
// header too, or the assertion in ValuesIn stops the build.
static constexpr int COUNT = std::size(VALUES), RAISED_BY_RANKS = 6;

// A story counts when the character stands in one of its ten character columns and the story has
// been read. Without such a story the result is an empty bonus, not null.
Shared<StatusParamShort> UnitBook::BonusOf(int unitId, const List<int>& readStories)
{
    constexpr int BONUSES = 5, CHARACTERS = 10;
    Query rows = master.Query("SELECT story_id, " + Columns("status_type_N, status_rate_N", BONUSES) +
                              " FROM chara_story_status WHERE " + std::to_string(UnitUtility::GetCharaId(unitId)) +
                              " IN (" + Columns("chara_id_N", CHARACTERS) + ")");
    auto bonus = MakeShared<StatusParamShort>();
    // Column 0 is the story, then come pairs of type and rate at 1, 3, 5, 7 and 9. For an unread
    // story the inner loop ends before its first round.
    while (rows.Step())
        for (int i = 1; readStories.Contains(rows.GetInt(0)) && i < 2 * BONUSES; i += 2)
            if (rows.GetInt(i) != 0 && rows.GetInt(i + 1) > 0)
                bonus->AddParam(eParamType(rows.GetInt(i)), rows.GetInt(i + 1));
    return bonus;
}

// Of one row; without it all are 0.
const UnitBook::Values& UnitBook::ValuesIn(const std::string& table, const std::string& condition,
                                           const std::string& ending)
{
    static_assert(COUNT == VALUE_COUNT);
    std::string place = table + " WHERE " + condition;
    // The ending belongs to the key, because the same row of unit_rarity is read once for its
    // first values and once for their growth. A row that doesn't exist is remembered as zeros and
    // not asked for again. Callers hold several of these references at once; that works because an
    // unordered_map doesn't move its elements when it grows.
    auto [found, isNew] = known.try_emplace(place + ending, Values{});
    Values& values = found->second;
    if (!isNew)
        return values;
    std::string columns;
    for (const char* value : VALUES)
        columns += (columns.empty() ? "" : ", ") + std::string(value) + ending;
    Query row = master.Query("SELECT " + columns + " FROM " + place);
    if (row.Step())
        for (int i = 0; i < COUNT; i++)
            values[i] = static_cast<float>(row.GetDouble(i));
    return values;
}

// The levels of unique equipment begin with 1, where nothing is added yet.
UnitBook::Values UnitBook::ValuesWorn(const UnitData& unit)
{
    Values sum{};
    for (const List<EquipSlot>* slots : {&unit.EquipSlot, &unit.UniqueEquipSlot})
        for (const EquipSlot& slot : *slots) {
            if (!slot.IsSlot)
                continue;
            // Subtracted below as 0 or 1: at level 3, unique equipment grows twice and other
            // equipment three times.
            bool isUnique = slots == &unit.UniqueEquipSlot;
            std::string kind = isUnique ? "unique_equipment" : "equipment",
                        id = "equipment_id = " + std::to_string(slot.Id);
            const Values &own = ValuesIn(kind + "_data", id), &growth = ValuesIn(kind + "_enhance_rate", id);
            // The growth is rounded up for each piece and value before it is added: 1.5 at level 3
            // gives 5, and two such pieces give 10, not 9.
            for (int i = 0; i < COUNT; i++)
                sum[i] += own[i] + std::ceil(growth[i] * static_cast<float>(slot.EnhancementLevel - isUnique));
        }
    return sum;
}

// The weights must stand on their row already; columns 2 to 4 are those of the query in PowerOf.
static float SkillLevelsOf(const UnitData& unit, const Query& weights)
{
    constexpr int RARITY_OF_BETTER_EX_SKILLS = 5;
    float sum = 0;
    for (const List<SkillLevelInfo>* skills : {&unit.UnionBurst, &unit.MainSkill, &unit.ExSkill, &unit.FreeSkill})
        for (const SkillLevelInfo& skill : *skills) {
            float level = static_cast<float>(skill.SkillLevel);
            // An evolved main skill is known by the tens digit of its id: 1012013 is one, 1012003
            // isn't.
            bool isEvolved = skills == &unit.MainSkill && skill.SkillId / 10 % 10 == 1;
            // A skill of level 0 gets no extra for the stars.
            bool isBetter = skills == &unit.ExSkill && unit.UnitRarity >= RARITY_OF_BETTER_EX_SKILLS && level > 0;
            sum += level * (isEvolved ? static_cast<float>(weights.GetDouble(2)) : 1);
            sum += static_cast<float>(isEvolved ? weights.GetInt(3) : isBetter ? weights.GetInt(4) : 0);
        }
    return sum;
}

// All that it is worth in a fight, in the same order
std::array<int64_t, UnitBook::VALUE_COUNT> UnitBook::TotalsOf(const UnitData& unit)
{
    std::string ofUnit = "unit_id = " + std::to_string(unit.Id) + " AND ";
    std::string stars = ofUnit + "rarity = " + std::to_string(unit.UnitRarity);
    std::string rank = ofUnit + "promotion_level = " + std::to_string(unit.PromotionLevel);
    const Values &first = ValuesIn("unit_rarity", stars), &growth = ValuesIn("unit_rarity", stars, "_growth"),
                 &added = ValuesIn("unit_promotion_status", rank);
    Values equipment = ValuesWorn(unit);

    std::array<int64_t, COUNT> totals{};
    for (int i = 0; i < COUNT; i++) {
        // At level 50 and rank 5, hp grows as if at level 55, but magic_critical, the seventh, as
        // at level 50.
        int levels = unit.UnitLevel + (i < RAISED_BY_RANKS ? unit.PromotionLevel : 0);
        // The unit's own values and its equipment are rounded separately and then added, so their
        // fractions never join.
        totals[i] = UnitUtility::round(static_cast<float>(levels) * growth[i] + first[i] + added[i]);
        totals[i] += UnitUtility::round(equipment[i]);
        if (unit.BonusParam)
            totals[i] += unit.BonusParam->GetParam(eParamType(i + static_cast<int>(eParamType::HP)));
    }
    return totals;
}

int UnitBook::HpOf(const UnitData& unit) { return static_cast<int>(TotalsOf(unit)[0]); }

// Weighs all totals, adds the weighted skill levels and raises the whole sum to a power. The
// exponent comes last, so the shares of values and skills can't be reckoned apart and added
// afterwards.
int UnitBook::PowerOf(const UnitData& unit)
{
    const Values& weights = ValuesIn("unit_status_coefficient", "coefficient_id = 1", "_coefficient");
    float power = 0;
    auto totals = TotalsOf(unit);
    for (int i = 0; i < COUNT; i++)
        power += static_cast<float>(totals[i]) * weights[i];
    // These columns have names of their own and don't fit ValuesIn. Their order matters, since
    // they are read by number here and in SkillLevelsOf.
    Query others = master.Query("SELECT skill_lv_coefficient, overall_coefficient, skill1_evolution_slv_coefficient,"
                                " skill1_evolution_coefficient, exskill_evolution_coefficient"
                                " FROM unit_status_coefficient WHERE coefficient_id = 1");
    if (!others.Step())
        return 0;
    power += SkillLevelsOf(unit, others) * static_cast<float>(others.GetDouble(0));
    return UnitUtility::round(std::pow(power, static_cast<float>(others.GetDouble(1))));
}
