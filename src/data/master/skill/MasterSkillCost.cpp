#include "data/master/skill/MasterSkillCost.h"

int MasterSkillCost::GetUseCost(int beforeLevel, int afterLevel)
{
    if (beforeLevel >= Count() || afterLevel >= Count())
        return 0;
    int total = 0;
    for (int level = beforeLevel + 1; level <= afterLevel; level++)
        total += Get(level)->cost;
    return total;
}
