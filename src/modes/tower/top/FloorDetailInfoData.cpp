/*
 * Gathers what the panel of a floor shows. Background and rewards are copied from the floor's row;
 * each enemy is put together from its id in the wave group, its row in the enemy table and the
 * condition at the same index.
 */
#include "modes/tower/top/FloorDetailInfoData.h"

#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerEnemyParameter.h"
#include "data/master/tower/MasterTowerWaveGroupData.h"
#include "data/master/tower/TowerFloor.h"
#include "data/master/unit/MasterUnitEnemyData.h"
#include "engine/base/Log.h"

static bool IsPerson(int unitId)
{
    auto enemy = MasterDataManager::Instance()->masterUnitEnemyData->Get(unitId);
    return enemy && UnitUtility::IsPersonUnit(enemy->prefab_id);
}

FloorDetailInfoData::FloorDetailInfoData(const Master::TowerFloor& floor, const List<Condition>& conditions)
    : BackGroundId(floor.background), rewardIcons(floor.rewardImages), rewardNums(floor.rewardNums),
      additionalRewardId(floor.additional_reward_id), IsClearPartyEnable(floor.clp_flag == 1)
{
    constexpr float UNIT_INPO_Y = -30;
    auto master = MasterDataManager::Instance();
    auto wave = master->masterTowerWaveGroupData->Get(floor.wave_group_id);
    List<Vector2> positions = floor.enemyPositions();
    // The shorter of wave and conditions ends the loop, and without a wave there are no enemies.
    // Positions and sizes are read by the same index, so they must reach as far.
    for (int i = 0; wave && i < wave->enemyIdArray.Count() && i < conditions.Count(); i++) {
        int enemyId = wave->enemyIdArray[i];
        // A 0 ends the wave, while an unknown id only loses its own place.
        if (enemyId == 0)
            break;
        auto enemy = master->masterTowerEnemyParameter->Get(enemyId);
        if (!enemy) {
            Log::Warning(Format("floor {0} of the tower: there is no enemy {1}", floor.floor_num, enemyId));
            continue;
        }
        Condition condition = conditions[i];
        // Both HP values fall back to the table separately: with 5000 there, a condition of 1200
        // and no maximum gives 1200 of 5000.
        bool isUntouched = condition.hp == TowerDefine::INVALID_ENEMY_HP;
        unitInfoDatas.Add({
            .enemyKindId = enemy->unit_id,
            .enemyParameterId = enemyId,
            .level = enemy->level,
            .currentHp = isUntouched ? static_cast<int>(enemy->hp) : condition.hp,
            .maxHp = condition.maxHp == TowerDefine::INVALID_ENEMY_HP ? static_cast<int>(enemy->hp) : condition.maxHp,
            .tpRate = isUntouched && !IsPerson(enemy->unit_id) ? 0 : condition.tpRate,
            .LocalPos = {positions[i].x, UNIT_INPO_Y},
            .skeletonLocalY = positions[i].y,
            .size = static_cast<float>(floor.enemySizes[i]),
            .enemyColor = enemy->enemy_color,
        });
    }
}
