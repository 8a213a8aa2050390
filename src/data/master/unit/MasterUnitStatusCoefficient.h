// How much each value counts in the power of a unit. Only the first row is used.
#pragma once

#include "data/master/table/MasterTable.h"

// Declared with its underlying type, so this header needs no include for it; the full definition
// must use the same type.
enum class eParamType : int;

namespace Master {

// The columns up to accuracy_coefficient are reached by parameter kind through
// GetParameterCoefficient. The ones after it belong to no kind and have getters of their own.
struct UnitStatusCoefficient {
    COLUMNS(
        int coefficient_id = 0;
        double hp_coefficient = 0, atk_coefficient = 0, magic_str_coefficient = 0, def_coefficient = 0,
            magic_def_coefficient = 0, physical_critical_coefficient = 0, magic_critical_coefficient = 0,
            wave_hp_recovery_coefficient = 0, wave_energy_recovery_coefficient = 0, dodge_coefficient = 0,
            physical_penetrate_coefficient = 0, magic_penetrate_coefficient = 0, life_steal_coefficient = 0,
            hp_recovery_rate_coefficient = 0, energy_recovery_rate_coefficient = 0, energy_reduce_rate_coefficient = 0,
            accuracy_coefficient = 0;
        double skill_lv_coefficient = 0;
        int exskill_evolution_coefficient = 0;
        double overall_coefficient = 0;
        int skill1_evolution_coefficient = 0;
        double skill1_evolution_slv_coefficient = 0;
    )
    PRIMARY_KEY(coefficient_id)
};

}

// The getters look up the row with key 1 on each call and keep no copy, so the table must be
// loaded with that row before any of them is used.
class MasterUnitStatusCoefficient final : public MasterTable<Master::UnitStatusCoefficient> {
public:
    float GetParameterCoefficient(eParamType parameterKind);   // 0 for what is no such value
    // The column is a double; the cast makes the loss of precision explicit.
    float GetOverallCoefficient() { return static_cast<float>(Get(1)->overall_coefficient); }
    float GetSkillLevelCoefficient() { return static_cast<float>(Get(1)->skill_lv_coefficient); }
    // This column is an integer, so it is returned without a cast.
    int GetExSkillEvolutionCoefficient() { return Get(1)->exskill_evolution_coefficient; }
    int GetSkill1EvolutionCoefficient() { return Get(1)->skill1_evolution_coefficient; }
    float GetSkill1EvolutionCoefficientForSkillLevel()
    {
        return static_cast<float>(Get(1)->skill1_evolution_slv_coefficient);
    }
};
