#include "data/master/skill/MasterSkillData.h"

#include "data/master/MasterDataManager.h"

List<Master::SkillAction> Master::SkillData::ActionDataList() const
{
    List<SkillAction> actions;
    for (int i = 0; i < ActionIds.Count(); i++) {
        auto action = ActionIds[i] ? MasterDataManager::Instance()->masterSkillAction->Get(ActionIds[i]) : nullptr;
        if (!action)
            continue;
        actions.Add(*action);
        actions.Last().DependActionId = DependedIds[i];
    }
    return actions;
}
