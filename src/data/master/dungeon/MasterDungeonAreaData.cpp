/*
 * Counts a dungeon's floors by its rows in the quest table, so MasterDataManager must hold that
 * table by then.
 */
#include "data/master/dungeon/MasterDungeonAreaData.h"

#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonQuestData.h"

int Master::DungeonAreaData::FloorNum() const
{
    return MasterDataManager::Instance()->masterDungeonQuestData->GetListWithDungeonAreaId(DungeonAreaId).Count();
}
