/*
 * Turns the parallel condition columns of a unit into a list of conditions and filters the costs
 * out of it. The effect lookup stands apart and works on the table's rows.
 */
#include "data/master/unit/MasterUnlockUnitCondition.h"

#include "data/UnitUtility.h"

using Master::UnlockUnitCondition;

List<UnlockUnitCondition::ConsumeInfo> UnlockUnitCondition::ConsumeArray() const
{
    List<ConsumeInfo> conditions;
    // The four lists are read in step, so they must be equally long. Empty places are kept as
    // entries of type None.
    for (int i = 0; i < condition_type.Count(); i++)
        conditions.Add(
            {ConsumeType(condition_type[i]), ConsumeDetail(condition_type_detail[i]), count[i], condition_id[i]});
    return conditions;
}

List<UnlockUnitCondition::Pair> UnlockUnitCondition::Costs(ConsumeDetail detail) const
{
    List<Pair> costs;
    for (const ConsumeInfo& condition : ConsumeArray())
        if (condition.Type == ConsumeType::Item && condition.Detail == detail)
            costs.Add({condition.Id, condition.Count});
    return costs;
}

UnlockUnitCondition::Pair UnlockUnitCondition::LastCost(ConsumeDetail detail) const
{
    List<Pair> costs = Costs(detail);
    // If several conditions match, the last one counts; they are not added up.
    return costs.IsEmpty() ? Pair{0, 0} : costs.Last();
}

int MasterUnlockUnitCondition::GetEffectType(int unitId)
{
    auto condition = Get(unitId);
    // Unit 100101 with effect 0 takes the effect of 100102. If that row is missing, the result is
    // 1.
    if (condition && condition->release_effect_type == 0)
        condition = Get(UnitUtility::GetUnitId(UnitUtility::GetCharaId(unitId), 2));
    return condition ? condition->release_effect_type : 1;
}
