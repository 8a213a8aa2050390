// The seventeen values of a unit's status, in two forms: as the unit has them from its level and its equipment, and as
// it is given more of them for stories that were read.
#pragma once

#include "engine/base/Fields.h"

enum class eParamType : int;

struct StatusParam {
    void Fields(FieldList& list);

    int64_t GetParam(eParamType type) const;   // 0 for what is no such value
    void SetParam(eParamType type, int64_t value);

    int64_t Hp = 0;
    int Atk = 0, Def = 0, MagicStr = 0, MagicDef = 0;
    int PhysicalCritical = 0, MagicCritical = 0;
    int WaveHpRecovery = 0, WaveEnergyRecovery = 0, HpRecoveryRate = 0;
    int PhysicalPenetrate = 0, MagicPenetrate = 0;
    int LifeSteal = 0, Dodge = 0;
    int EnergyReduceRate = 0, EnergyRecoveryRate = 0;
    int Accuracy = 0;
};

struct StatusParamShort {
    void Fields(FieldList& list);

    int64_t GetParam(eParamType type) const;   // 0 for what is no such value
    void AddParam(eParamType type, int64_t value);

    int64_t Hp = 0;
    int Atk = 0, Def = 0, Matk = 0, Mdef = 0;
    int Crt = 0, Mcrt = 0;
    int Hrec = 0, Erec = 0, HrecRate = 0;
    int Pnt = 0, Mpnt = 0;
    int LifeSteal = 0, Dodge = 0;
    int ErecRate = 0, EredRate = 0;
    int Accuracy = 0;
};
