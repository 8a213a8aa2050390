/*
 * Answers questions about the tower's floors and extra quests by walking all rows of a table on
 * each call.
 */
#include "data/master/tower/MasterTowerQuestData.h"

#include "data/master/tower/MasterTowerExQuestData.h"

int MasterTowerQuestData::CalcMaxFloorForArea(int areaId)
{
    int floors = 0;
    // Counts the rows of this area and of those with lower ids, so it relies on one row for each
    // floor.
    for (auto quest : dictionary())
        floors += quest->tower_area_id <= areaId;
    return floors;
}

List<int> MasterTowerQuestData::SearchAdditionalRewardQuestList()
{
    List<int> quests;
    for (auto quest : dictionary())
        if (quest->additional_reward_id != 0)
            quests.Add(quest->tower_quest_id);
    return quests;
}

List<int> MasterTowerExQuestData::SearchAdditionalRewardQuestList()
{
    List<int> quests;
    for (auto quest : dictionary())
        if (quest->additional_reward_id != 0)
            quests.Add(quest->tower_ex_quest_id);
    return quests;
}
