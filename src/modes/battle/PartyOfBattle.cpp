/*
 * Builds the list of fighters from the battle that TempData holds. Replays and stories bring
 * theirs ready; otherwise the saved party is walked in order, and its entries are looked up among
 * the player's units or, for the lent one, in the temporary data of the mode being played. A saved
 * entry that isn't found is left out, so the list can be shorter than the saved party.
 */
#include "modes/battle/PartyOfBattle.h"

#include "core/SingletonTree.h"
#include "data/DungeonTempData.h"
#include "data/SekaiTempData.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/tower/TowerTempData.h"
#include "player/TempData.h"
#include "player/UserData.h"

class BattleManager;

static constexpr int LENT_UNIT = 1;   // in a saved party

// Makes a new UnitParameter at each call from the data of the chosen unit. The owner has to match
// too, since several players may lend a unit with the same id.
template <class Lender>
static Shared<UnitParameter> ChosenOf(const Lender& lender)
{
    for (const Shared<ClanBattleSupportUnit>& unit : lender.SupportUnitList)
        if (unit->UnitData->Id == lender.SupportUnitId && unit->OwnerViewerId == lender.SupportOwnerId)
            return MakeShared<UnitParameter>(unit->UnitData);
    return nullptr;
}

// As hurt as it is
template <class Lender>
static Shared<UnitParameter> ToldAtStart(const Lender& lender, const ContinuousBattle& battle)
{
    // The very object of the battle's list is handed out, not a fresh one, so it carries the state
    // it has there.
    for (const Shared<UnitParameter>& unit : battle.UserUnitList)
        if (unit->UniqueData->Id == lender.DispatchUnitId)
            return unit;
    return nullptr;
}

static Shared<UnitParameter> LentInTower(const TowerTempData& tower)
{
    for (const Shared<TowerExDispatchUnit>& unit : tower.ExDispatchUnitList)
        if (unit->UnitData->Id == tower.ExDispatchUnitId && unit->OwnerViewerId == tower.ExDispatchOwnerId)
            return MakeShared<UnitParameter>(unit->UnitData);
    return nullptr;
}

static Shared<UnitParameter> LentUnit(eBattleCategory mode)
{
    // The mode is checked along with the data, so that data of another mode which is still around
    // doesn't lend its unit here.
    if (auto clan = ClanBattleTempData::Instance(); clan && mode == eBattleCategory::CLAN_BATTLE)
        return ChosenOf(*clan);
    if (auto raid = SekaiTempData::Instance(); raid && mode == eBattleCategory::GLOBAL_RAID)
        return ChosenOf(*raid);
    if (auto dungeon = DungeonTempData::Instance(); dungeon && mode == eBattleCategory::DUNGEON)
        return ToldAtStart(*dungeon, dungeon->DungeonBattle);
    if (mode == eBattleCategory::TOWER || mode == eBattleCategory::TOWER_REHEARSAL) {
        auto tower = CreateSingletonTree<BattleManager>().Get<TowerTempData>();
        return ToldAtStart(*tower, tower->TowerBattle);
    }
    if (mode == eBattleCategory::TOWER_EX)
        return LentInTower(*CreateSingletonTree<BattleManager>().Get<TowerTempData>());
    return nullptr;
}

List<Shared<UnitParameter>> PartyOfBattle()
{
    auto user = UserData::Instance();
    auto temp = TempData::Instance();
    const BattleStage& stage = *temp->BattleStageData;
    auto type = static_cast<ePartyType>(temp->SelectedPartyType);
    if (type == ePartyType::REPLAY)
        return stage.ReplayPartyUnits;

    List<Shared<UnitParameter>> party;
    if (type == ePartyType::STORY) {
        for (const auto& [id, unit] : temp->StoryQuestPartyParameter)
            party.Add(unit);
        return party;
    }
    for (int unitId : user->FindPartyUnitIdArray(type)) {
        // {100201, 1, 0, 100101, 0} with a lent 100501 gives 100201, 100501, 100101: the lent unit
        // keeps its place in the order, and the zeros drop out because the lookup finds nothing
        // for them.
        Shared<UnitParameter> unit = unitId == LENT_UNIT ? LentUnit(stage.CurrentBattleCategory)
                                                         : user->UnitParameterDictionary.Get(unitId, nullptr);
        if (unit)
            party.Add(unit);
    }
    return party;
}
