#include "modes/battle/PartyOfBattle.h"

#include "data/DungeonTempData.h"
#include "data/SekaiTempData.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "player/TempData.h"
#include "player/UserData.h"

static constexpr int LENT_UNIT = 1;   // in a saved party

template <class Lender>
static Shared<UnitParameter> ChosenOf(const Lender& lender)
{
    for (const Shared<ClanBattleSupportUnit>& unit : lender.SupportUnitList)
        if (unit->UnitData->Id == lender.SupportUnitId && unit->OwnerViewerId == lender.SupportOwnerId)
            return MakeShared<UnitParameter>(unit->UnitData);
    return nullptr;
}

static Shared<UnitParameter> LentUnit(eBattleCategory mode)
{
    if (auto clan = ClanBattleTempData::Instance(); clan && mode == eBattleCategory::CLAN_BATTLE)
        return ChosenOf(*clan);
    if (auto raid = SekaiTempData::Instance(); raid && mode == eBattleCategory::GLOBAL_RAID)
        return ChosenOf(*raid);
    if (auto dungeon = DungeonTempData::Instance(); dungeon && mode == eBattleCategory::DUNGEON)
        for (const Shared<UnitParameter>& unit : dungeon->DungeonBattle.UserUnitList)   // as hurt as it is
            if (unit->UniqueData->Id == dungeon->DispatchUnitId)
                return unit;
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
        Shared<UnitParameter> unit = unitId == LENT_UNIT ? LentUnit(stage.CurrentBattleCategory)
                                                         : user->UnitParameterDictionary.Get(unitId, nullptr);
        if (unit)
            party.Add(unit);
    }
    return party;
}
