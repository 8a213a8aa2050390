/*
 * Turns a quest id into one flat list of box types, by way of the reward groups the quest names.
 * An ordinary floor gives its fixed boxes first, then those of its odds group; an extra floor has
 * fixed ones only. An unknown id gives an empty list.
 */
#include "modes/tower/battle/TowerTreasure.h"

#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "data/master/tower/MasterTowerQuestFixRewardGroup.h"
#include "data/master/tower/MasterTowerQuestOddsGroup.h"

template <class Group>
static void AddBoxes(List<eBattleTreasureBoxType>& boxes, const Group& group)
{
    // Type 0 is skipped, so 2, 0, 3 adds just 2 and 3.
    if (group)
        for (int type : group->TreasureTypes)
            if (type != 0)
                boxes.Add(eBattleTreasureBoxType(type));
}

List<eBattleTreasureBoxType> TowerTreasure::BoxesOf(int questId)
{
    auto master = MasterDataManager::Instance();
    List<eBattleTreasureBoxType> boxes;
    if (auto quest = master->masterTowerQuestData->Get(questId)) {
        AddBoxes(boxes, master->masterTowerQuestFixRewardGroup->Get(quest->fix_reward_group_id));
        AddBoxes(boxes, master->masterTowerQuestOddsGroup->GetWithOddsGroupId(quest->odds_group_id));
    } else if (auto extra = master->masterTowerExQuestData->Get(questId))
        AddBoxes(boxes, master->masterTowerQuestFixRewardGroup->Get(extra->fix_reward_group_id));
    return boxes;
}
