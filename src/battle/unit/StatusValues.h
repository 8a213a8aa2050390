// The values with which a unit fights. Debuffs may bring them below zero, and there they count as zero: so the reckoning
// asks the Zero forms.
#pragma once

#include <algorithm>
#include <cstdint>

// The fields keep their true sum, even below zero, because a buff is taken back by subtracting
// what it added. With Def 30, a debuff of 50 leaves -20 and DefZero gives 0; when it ends, Def is
// 30 again. Were 0 stored instead, it would end at 50.
struct StatusValues {
    // Wider than the other values, and without a Zero form.
    int64_t MaxHp = 0;
    int Atk = 0, MagicStr = 0, Def = 0, MagicDef = 0;
    int Dodge = 0, Accuracy = 0, PhysicalCritical = 0, MagicCritical = 0;
    int WaveHpRecovery = 0, WaveEnergyRecovery = 0;   // between two waves
    int EnergyRecoveryRate = 0, EnergyReduceRate = 0, HpRecoveryRate = 0;
    int LifeSteal = 0, PhysicalPenetrate = 0, MagicPenetrate = 0;
    // A float among whole numbers, so changes to it take a branch of their own in EnableBuffParam.
    float MoveSpeed = 0;

    int AtkZero() const { return std::max(Atk, 0); }
    int MagicStrZero() const { return std::max(MagicStr, 0); }
    int StrengthZero(bool isPhysical) const { return isPhysical ? AtkZero() : MagicStrZero(); }
    int DefZero() const { return std::max(Def, 0); }
    int MagicDefZero() const { return std::max(MagicDef, 0); }
    int DodgeZero() const { return std::max(Dodge, 0); }
    int AccuracyZero() const { return std::max(Accuracy, 0); }
    int PhysicalCriticalZero() const { return std::max(PhysicalCritical, 0); }
    int MagicCriticalZero() const { return std::max(MagicCritical, 0); }
    int WaveHpRecoveryZero() const { return std::max(WaveHpRecovery, 0); }
    int WaveEnergyRecoveryZero() const { return std::max(WaveEnergyRecovery, 0); }
    int EnergyRecoveryRateZero() const { return std::max(EnergyRecoveryRate, 0); }
    int EnergyReduceRateZero() const { return std::max(EnergyReduceRate, 0); }
    int HpRecoveryRateZero() const { return std::max(HpRecoveryRate, 0); }
    int LifeStealZero() const { return std::max(LifeSteal, 0); }
    int PhysicalPenetrateZero() const { return std::max(PhysicalPenetrate, 0); }
    int MagicPenetrateZero() const { return std::max(MagicPenetrate, 0); }
    // The zero must be a float as well, since std::max takes two values of one type.
    float MoveSpeedZero() const { return std::max(MoveSpeed, 0.0f); }
};
