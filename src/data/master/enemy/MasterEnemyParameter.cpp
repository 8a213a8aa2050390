/*
 * Finds an enemy by its id in four tables and gives it the form of an ordinary row. The ordinary
 * table comes first, then those of events, the tower and the world raid. What the last three yield
 * is kept by id.
 */
#include "data/master/enemy/MasterEnemyParameter.h"

#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterEventEnemyParameter.h"
#include "data/master/sekai/MasterSekaiEnemyParameter.h"
#include "data/master/tower/MasterTowerEnemyParameter.h"

static Ref<const Master::EnemyParameter> KeepEnemy(const Master::Enemy& enemy, int id, int hp, const std::string& name)
{
    // Copies just the part that all enemies share; id, HP and name differ by table and come from
    // the caller.
    Master::EnemyParameter row;
    static_cast<Master::Enemy&>(row) = enemy;
    row.enemy_id = id;
    row.hp = hp;
    row.name = name;
    return KeepRow(row);
}

static Ref<const Master::EnemyParameter> FindElsewhere(int enemyId)
{
    auto master = MasterDataManager::Instance();
    if (auto enemy = master->masterEventEnemyParameter->Get(enemyId))
        return KeepEnemy(*enemy, enemyId, enemy->hp, "");
    if (auto enemy = master->masterTowerEnemyParameter->Get(enemyId))
        return enemy;
    if (auto enemy = master->masterSekaiEnemyParameter->Get(enemyId))
        return KeepEnemy(*enemy, enemyId, 0, enemy->name);
    return {};
}

MasterEnemyParameter::Row MasterEnemyParameter::GetFromAllKind(int enemyId)
{
    if (auto enemy = Get(enemyId))
        return enemy;
    // A miss is kept as well, as an empty row, so an unknown id is searched for once.
    if (!others.ContainsKey(enemyId))
        others.Add(enemyId, FindElsewhere(enemyId));
    return others[enemyId];
}
