// A unit together with its rows of the master data.
#pragma once

#include "data/UnitData.h"

namespace Master {
struct UnitData;
struct UnitSkillData;
}

struct UnitParameter {
    UnitParameter() = default;
    explicit UnitParameter(const Shared<UnitData>& uniqueData);   // works out its status, if nobody has yet
    explicit UnitParameter(const Shared<UnitDataForView>& uniqueDataForView);

    void SetMasterData();   // for units that came before the master data
    void CalcUnitData();    // the status anew; the power stays

    Shared<UnitData> UniqueData;                 // one of the two
    Shared<UnitDataForView> UniqueDataForView;
    Ref<const Master::UnitData> MasterData;      // may be empty, as the next
    Ref<const Master::UnitSkillData> SkillData;
    int EnemyColor = 0;   // 0: as it is
};
