/*
 * Turns the standing of a battle into a hash by writing its numbers one after another into a byte
 * string and taking the MD5 of that. HashOfState begins with the numbers of the battle itself,
 * then lets AddUnit write those of UnitList and of EnemyList, in list order. The order is part of
 * the result: the same units listed differently give another text.
 */
#include "battle/BattleState.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/base/Hash.h"

#include <cstring>

namespace {

class StateBytes {
public:
    // Numbers only: what a record has between its members isn't the same everywhere.
    template <class... Numbers>
    void Add(Numbers... numbers)
    {
        // Enums and structs are refused here, so callers cast an enum to int and take a vector
        // apart.
        static_assert((std::is_arithmetic_v<Numbers> && ...));
        (bytes.append(reinterpret_cast<const char*>(&numbers), sizeof numbers), ...);
    }
    std::string bytes;
};

}

static void AddUnit(StateBytes& state, const UnitCtrl& unit)
{
    state.Add(unit.UnitId, unit.UnitInstanceId, unit.Hp, unit.Energy(), static_cast<int>(unit.CurrentState), unit.IsDead);
    // Floats go in bit for bit, so the smallest difference in a place changes the hash.
    Vector3 place = unit.transform().LocalPosition();
    state.Add(place.x, place.y, unit.IsLeftDir());
    state.Add(unit.MaxHp, unit.Atk, unit.MagicStr, unit.Def, unit.MagicDef, unit.Dodge, unit.Accuracy, unit.PhysicalCritical,
              unit.MagicCritical, unit.EnergyRecoveryRate, unit.LifeSteal, unit.MoveSpeed);
    for (int i = 0; i < static_cast<int>(eAbnormalState::NUM); i++)
        state.Add(unit.IsAbnormalState(static_cast<eAbnormalState>(i)));
    state.Add(unit.CurrentSkillId, unit.TargetEnemyList.Count(), unit.ActionsTargetOnMe.Count());
}

std::string HashOfState(const BattleManager& battle)
{
    StateBytes state;
    state.Add(battle.CurrentWave, battle.FrameCount, battle.TimeLimit, static_cast<int>(battle.GameState));
    for (const List<Ref<UnitCtrl>>* side : {&battle.UnitList, &battle.EnemyList})
        for (const Ref<UnitCtrl>& unit : *side)
            AddUnit(state, *unit);
    for (int i = 0; i < 4; i++)   // where the random numbers stand
        state.Add(BattleRandom(battle.random).Int(0, 1 << 30));
    return Md5Text(state.bytes);
}
