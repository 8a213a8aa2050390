/*
 * Adds a print command that puts the state of the tower into one line of text, read from the
 * shared tower data at the moment of the call.
 */
#include "modes/tower/top/TowerScript.h"

#include "core/SingletonTree.h"
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "engine/app/ScriptRunner.h"
#include "engine/base/Format.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/top/PartsTowerObject.h"

static std::string LifeOf(const TowerUnit& unit)
{
    // The product is made in 64 bits, so large values can't overflow. The division rounds down: 1
    // of 300 gives 0%, as does a unit whose MaxHp is 0.
    return " " + std::to_string(unit.MaxHp > 0 ? int64_t(unit.Hp) * 100 / unit.MaxHp : 0) + "%";
}

static std::string PrintTower(const std::string&)
{
    auto tower = CreateSingletonTree<PartsTowerObject>().Get<TowerTempData>();
    auto quest = MasterDataManager::Instance()->masterTowerQuestData->Get(tower->CurrentQuestId);
    // Without a quest for the current id the floor reads as 0.
    std::string text = Format("floor {0}{1}, {2} recoveries, enemies", quest ? quest->floor_num : 0,
                              tower->IsClearedTop ? " cleared" : "", tower->RemainResetCount);
    for (const auto& enemy : tower->EnemyUnitList)
        text += LifeOf(*enemy);
    text += ", used";
    for (int unitId : tower->UsedUnitIdList)
        text += " " + std::to_string(unitId) + LifeOf(*tower->MyUnitsDictionary[unitId]);
    return text;
}

void AddTowerPrint() { ScriptRunner::AddPrint("tower", &PrintTower); }
