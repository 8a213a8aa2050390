/*
 * Carries the answers about lent units from the network to the mode that asked. Once the fields of
 * an answer are read, its Apply stores the list in the temp data of that mode, replacing the
 * earlier one. The dungeon, clan battle and tower lists pass through StrongEnough on the way,
 * while the Sekai list is stored whole.
 */
#include "outgame/party/SupportRequests.h"

#include "core/SingletonTree.h"
#include "data/ClanBattleRecords.h"
#include "data/DungeonTempData.h"
#include "data/SekaiTempData.h"
#include "data/UnitData.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/tower/TowerTempData.h"
#include "network/Api.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"

class TowerTask;

// The JSON keys follow these names, dungeonAreaId being sent as dungeon_area_id, so renaming a
// member changes the message.
FIELDS(DungeonClanDispatchUnitListPostParam, dungeonAreaId)
FIELDS(DungeonClanDispatchUnitListReceiveParam, DispatchUnitList)
FIELDS(ClanBattleSupportUnitListPostParam, clanId)
FIELDS(ClanBattleSupportUnitListReceiveParam, SupportUnitList)
FIELDS(SekaiSupportUnitListPostParam, clanId)
FIELDS(SekaiSupportUnitListReceiveParam, SupportUnitList)
FIELDS(TowerSupportUnitListReceiveParam, SupportUnitList)
FIELDS(TowerExSupportUnitListReceiveParam, SupportUnitList)

DEFINE_API(DungeonClanDispatchUnitList)
DEFINE_API(ClanBattleSupportUnitList)
DEFINE_API(SekaiSupportUnitList)
DEFINE_API(TowerSupportUnitList)
DEFINE_API(TowerExSupportUnitList)

template <class Unit>
static List<Shared<Unit>> StrongEnough(List<Shared<Unit>> units, int level)
{
    // A unit at the border stays: with level 30, a 29 goes and a 30 is kept. The test for missing
    // UnitData must come first, as the level is read through it.
    units.RemoveAll([level](const Shared<Unit>& unit) { return !unit->UnitData || unit->UnitData->UnitLevel < level; });
    return units;
}

void DungeonClanDispatchUnitListReceiveParam::Apply()
{
    int border = UserData::Instance()->InitSettingParameter->DungeonSetting->BorderUnitLevel;
    DungeonTempData::CreateInstance()->DispatchUnitList = StrongEnough(DispatchUnitList, border);
}

void ClanBattleSupportUnitListReceiveParam::Apply()
{
    ClanBattleTempData::CreateInstance()->SupportUnitList =
        StrongEnough(SupportUnitList, ClanBattleUtil::BorderUnitLevel());
}

void SekaiSupportUnitListReceiveParam::Apply()
{
    // The units are shared, so the count set here is also what the stored list shows.
    for (const Shared<ClanBattleSupportUnit>& unit : SupportUnitList)
        unit->RemainingCount = 1;   // once for each raid, whatever the answer says
    SekaiTempData::CreateInstance()->SupportUnitList = SupportUnitList;
}

void TowerSupportUnitListReceiveParam::Apply()
{
    // The tower has no border of its own and goes by the one for clan battles.
    CreateSingletonTree<TowerTask>().Get<TowerTempData>()->DispatchUnitList =
        StrongEnough(SupportUnitList, ClanBattleUtil::BorderUnitLevel());
}

void TowerExSupportUnitListReceiveParam::Apply()
{
    CreateSingletonTree<TowerTask>().Get<TowerTempData>()->ExDispatchUnitList =
        StrongEnough(SupportUnitList, ClanBattleUtil::BorderUnitLevel());
}
