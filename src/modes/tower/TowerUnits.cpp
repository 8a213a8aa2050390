/*
 * Keeps the life and energy of the player's units and of the enemies between battles, all of it in
 * TowerTempData. The server's list first builds MyUnitsDictionary, and units it doesn't mention
 * are filled in unharmed. Enemies are built from the master data and then wounded by their number.
 * After a battle its results are written over both sides without building them anew. Lent units
 * are found by unit and owner together.
 */
#include "modes/tower/TowerUnits.h"

#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitRecords.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerEnemyParameter.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "data/master/tower/MasterTowerWaveGroupData.h"
#include "data/master/unit/MasterUnitData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/tower/TowerTempData.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "rules/UnitGrowth.h"

// Both lists only grow here and hold each id once. A unit that is healed leaves them only when
// someone else empties them.
static void MarkUsed(TowerTempData& tower, const TowerUnit& unit)
{
    tower.UsedUnitIdList.AddIfNoContains(unit.UnitId);
    if (unit.Hp == 0)
        tower.KnockedOutUnitIdList.AddIfNoContains(unit.UnitId);
}

// Builds the dictionary anew from the server's list; units the player doesn't own are left out.
// The entries are the same objects as in used, so the changes below show there too.
void TowerUtility::UpdateUnitsDictionary(TowerTempData& tower, const List<Shared<TowerUnit>>& used)
{
    tower.MyUnitsDictionary.Clear();
    for (const Shared<TowerUnit>& unit : used) {
        if (!UserData::Instance()->IsMyUnit(unit->UnitId))
            continue;
        // Taken before the limit is applied. With 1500 reported and room for 1000, SavedHp stays
        // 1500 while Hp becomes 1000.
        unit->SavedHp = unit->Hp;
        tower.MyUnitsDictionary.Set(unit->UnitId, unit);
    }
    UpdateUsedUnitMaxHp(tower);
    for (const auto& [id, unit] : tower.MyUnitsDictionary)
        MarkUsed(tower, *unit);
    // Must come after the loop with MarkUsed. Otherwise the used units wouldn't be in
    // UsedUnitIdList yet, and full life would overwrite their wounds.
    InitUnusedUnit(tower);
}

// Gives every owned unit outside UsedUnitIdList full life and the initial energy, replacing any
// entry it had. Once that list is emptied, a call heals everybody.
void TowerUtility::InitUnusedUnit(TowerTempData& tower)
{
    auto user = UserData::Instance();
    int energy = user->InitSettingParameter->TowerSetting->InitialEnergy;
    tower.LvShortageUnitIdList.Clear();
    for (const auto& [id, unit] : user->UnitParameterDictionary) {
        // Checked before used units are skipped, so the list names all units below the border
        // level, used or not.
        if (unit->UniqueData->UnitLevel < ClanBattleUtil::BorderUnitLevel())
            tower.LvShortageUnitIdList.Add(id);
        if (tower.UsedUnitIdList.Contains(id))
            continue;
        int hp = static_cast<int>(unit->UniqueData->TotalHp());
        tower.MyUnitsDictionary.Set(
            id, MakeShared<TowerUnit>(TowerUnit{.UnitId = id, .Hp = hp, .Energy = energy, .MaxHp = hp}));
    }
}

// Whoever has become weaker can't have more life than he has room for. Nobody gets up again by it.
void TowerUtility::UpdateUsedUnitMaxHp(TowerTempData& tower)
{
    // Hp is never raised: 900 of 1000 becomes 800 of 800 for a weaker unit, but 900 of 1200 for a
    // stronger one. An unharmed unit that has grown would therefore look wounded until
    // InitUnusedUnit sets it anew.
    for (const auto& [id, unit] : tower.MyUnitsDictionary)
        if (auto own = UserData::Instance()->UnitParameterDictionary.Get(id, nullptr)) {
            unit->MaxHp = static_cast<int>(own->UniqueData->TotalHp());
            unit->Hp = std::min(unit->Hp, unit->MaxHp);
        }
}

// Writes a battle's results over what is known. Units that can't be found are passed over, and
// when one appears twice the last report stands.
void TowerUtility::UpdateMyUnitList(TowerTempData& tower, const List<TowerQueryUnit>& results)
{
    int self = UserData::Instance()->UserInfo->ViewerId;
    for (const TowerQueryUnit& result : results) {
        if (result.ownerViewerId != self) {
            // Someone else's unit must not touch the player's own of the same id. Only its life
            // and energy are kept, and it doesn't count as used.
            if (auto lent = GetDispatchUnit(tower.DispatchUnitList, result.unitId, result.ownerViewerId)) {
                lent->Hp = result.hp;
                lent->Energy = result.energy;
            }
        } else if (auto unit = tower.MyUnitsDictionary.Get(result.unitId, nullptr)) {
            unit->Hp = result.hp;
            unit->Energy = result.energy;
            UnitUtility::UpdateSkillLimitCount(unit->SkillLimitCounter, result.skillLimitCounter);
            MarkUsed(tower, *unit);
        }
    }
}

// True only if a recovery is left and somebody would gain life by it. Lost energy alone is no
// reason.
bool TowerUtility::CalcCanRecover(const TowerTempData& tower)
{
    if (tower.RemainResetCount == 0)
        return false;
    for (const auto& [id, unit] : tower.MyUnitsDictionary)
        if (unit->Hp < unit->MaxHp)
            return true;
    return false;
}

bool TowerUtility::IsUnusedUnit(const List<int>& usedIds, int unitId)
{
    // The id that stands for a borrowed unit is never unused, whatever the list holds.
    return unitId != UnitDefine::DISPATCH_UNIT_ID && !usedIds.Contains(unitId);
}

// Only persons come with energy, and only on ordinary floors.
static bool IsPerson(const Master::TowerEnemyParameter& enemy)
{
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(enemy.unit_id);
    return unit && UnitUtility::IsPersonUnit(unit->PrefabId);
}

// An unknown floor or wave gives an empty list.
static List<Shared<TowerUnit>> EnemiesOf(const Master::TowerFloor* floor, int personEnergy)
{
    List<Shared<TowerUnit>> enemies;
    auto master = MasterDataManager::Instance();
    auto wave = floor ? master->masterTowerWaveGroupData->Get(floor->wave_group_id) : nullptr;
    // The first 0 ends the wave. An id without parameters is skipped but keeps its number: with
    // the second of three missing, the others are still 1 and 3, which Wound relies on.
    for (int i = 0; wave && i < wave->enemyIdArray.Count() && wave->enemyIdArray[i] != 0; i++)
        if (auto enemy = master->masterTowerEnemyParameter->Get(wave->enemyIdArray[i]))
            enemies.Add(MakeShared<TowerUnit>(TowerUnit{.UnitId = enemy->enemy_id,
                                                        .IdentifyNum = i + 1,
                                                        .Hp = enemy->hp,
                                                        .Energy = IsPerson(*enemy) ? personEnergy : 0,
                                                        .MaxHp = enemy->hp,
                                                        .Level = enemy->level,
                                                        .Rarity = enemy->rarity,
                                                        .PromotionLevel = enemy->promotion_level,
                                                        .EnemyColor = enemy->enemy_color}));
    return enemies;
}

static List<Shared<TowerUnit>> EnemiesOfQuest(int questId)
{
    auto quest = MasterDataManager::Instance()->masterTowerQuestData->Get(questId);
    return EnemiesOf(quest.Get(), quest ? quest->start_tp_rate : 0);
}

// Needs CurrentQuestId to be set already. All wounds of the former list are lost.
void TowerUtility::InitializeEnemyList(TowerTempData& tower)
{
    tower.EnemyUnitList = EnemiesOfQuest(tower.CurrentQuestId);
}

void TowerUtility::InitializeExEnemyList(TowerTempData& tower)
{
    auto quest = MasterDataManager::Instance()->masterTowerExQuestData->Get(tower.CurrentExQuestId);
    tower.ExEnemyUnitList = EnemiesOf(quest.Get(), 0);
}

// Finds enemies by number, since the same id may stand on a floor twice. A number that isn't there
// changes nothing.
static void Wound(TowerTempData& tower, int identifyNum, int hp, int energy)
{
    for (const Shared<TowerUnit>& enemy : tower.EnemyUnitList)
        if (enemy->IdentifyNum == identifyNum) {
            enemy->Hp = hp;
            enemy->Energy = energy;
        }
}

// Starts from unharmed enemies, so whoever is missing in left has full life afterwards.
void TowerUtility::UpdateEnemyList(TowerTempData& tower, const List<Shared<TowerUnit>>& left)
{
    InitializeEnemyList(tower);
    for (const Shared<TowerUnit>& enemy : left)
        Wound(tower, enemy->IdentifyNum, enemy->Hp, enemy->Energy);
}

// Unlike UpdateEnemyList it doesn't build the list anew, so enemies that the results leave out
// keep their earlier wounds.
void TowerUtility::UpdateEnemyListByPostParam(TowerTempData& tower, const List<TowerQueryUnit>& results)
{
    for (const TowerQueryUnit& enemy : results)
        Wound(tower, enemy.identifyNum, enemy.hp, enemy.energy);
}

List<Shared<ContinuousUnit>> TowerUtility::CreateInitialContinuousInfo(int questId)
{
    // Extra quests are tried first. An id that is neither kind leads to an empty list, not to an
    // error as in CreateStage.
    auto extra = MasterDataManager::Instance()->masterTowerExQuestData->Get(questId);
    return UnitUtility::ConvertTowerUnitListToContinuous(extra ? EnemiesOf(extra.Get(), 0) : EnemiesOfQuest(questId));
}

// One search for both kinds of lent units. Unit and owner must both match, as several mates may
// lend the same unit; entries without UnitData are passed over.
template <class Unit>
static Shared<Unit> FindLent(const List<Shared<Unit>>& units, int unitId, int ownerViewerId)
{
    for (const Shared<Unit>& unit : units)
        if (unit->UnitData && unit->UnitData->Id == unitId && unit->OwnerViewerId == ownerViewerId)
            return unit;
    return nullptr;
}

// The first unit marked as rented, or null if there is none.
template <class Unit>
static Shared<Unit> FindRented(const List<Shared<Unit>>& units)
{
    for (const Shared<Unit>& unit : units)
        if (unit->CurrentSupportUnit == 1)
            return unit;
    return nullptr;
}

Shared<ClanDispatchUnit> TowerUtility::GetDispatchUnit(const List<Shared<ClanDispatchUnit>>& units, int unitId,
                                                       int ownerViewerId)
{
    return FindLent(units, unitId, ownerViewerId);
}

Shared<TowerExDispatchUnit> TowerUtility::GetExDispatchUnit(const List<Shared<TowerExDispatchUnit>>& units, int unitId,
                                                            int ownerViewerId)
{
    return FindLent(units, unitId, ownerViewerId);
}

Shared<ClanDispatchUnit> TowerUtility::GetCurrentDispatchUnit(const TowerTempData& tower)
{
    return FindRented(tower.DispatchUnitList);
}

Shared<TowerExDispatchUnit> TowerUtility::GetCurrentExDispatchUnit(const TowerTempData& tower)
{
    return FindRented(tower.ExDispatchUnitList);
}
