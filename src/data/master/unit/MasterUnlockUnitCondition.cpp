#include "data/master/unit/MasterUnlockUnitCondition.h"

#include "unit/UnitUtility.h"

using Master::UnlockUnitCondition;

List<UnlockUnitCondition::Pair> UnlockUnitCondition::Costs(ConsumeDetail detail) const
{
    List<Pair> costs;
    for (int i = 0; i < condition_type.Count(); i++)
        if (ConsumeType(condition_type[i]) == ConsumeType::Item && ConsumeDetail(condition_type_detail[i]) == detail)
            costs.Add({condition_id[i], count[i]});
    return costs;
}

UnlockUnitCondition::Pair UnlockUnitCondition::LastCost(ConsumeDetail detail) const
{
    List<Pair> costs = Costs(detail);
    return costs.IsEmpty() ? Pair{0, 0} : costs.Last();
}

int MasterUnlockUnitCondition::GetEffectType(int unitId)
{
    auto condition = Get(unitId);
    if (condition && condition->release_effect_type == 0)
        condition = Get(UnitUtility::GetUnitId(UnitUtility::GetCharaId(unitId), 2));
    return condition ? condition->release_effect_type : 1;
}
