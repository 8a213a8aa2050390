#include "outgame/party/PartsPartyEditDungeon.h"

#include "data/DungeonTempData.h"
#include "data/ePartyType.h"
#include "ui/unit/UnitIcon.h"

using enum eUnitIconBottomLabel;

PartsPartyEditDungeon::PartsPartyEditDungeon()
    : PartsPartyEditWithSupport(ePartyEdit::DUNGEON), dungeonTempData(DungeonTempData::CreateInstance())
{
}

void PartsPartyEditDungeon::Init() { LoadParties({{ePartyType::DUNGEON, eSelectParty::PARTY_1}}); }

void PartsPartyEditDungeon::onInit()
{
    InitBattleParty(PartsPartyEditPlate::eType::UnitIconGauges);
    InitSupport();
}

PartsPartyEditWithSupport::Choice PartsPartyEditDungeon::Chosen()
{
    return {dungeonTempData->DispatchUnitId, dungeonTempData->DispatchOwnerId};
}
List<Shared<ClanDispatchUnit>> PartsPartyEditDungeon::LentUnits() { return dungeonTempData->DispatchUnitList; }

eUnitIconBottomLabel PartsPartyEditDungeon::WhyNotLent(const ClanDispatchUnit& unit)
{
    return unit.Hp < 1 ? RETIRE : PartsPartyEditWithSupport::WhyNotLent(unit);
}

void PartsPartyEditDungeon::ShowState(UnitIcon& icon)
{
    if (auto unit = dungeonTempData->UnitsDic.Get(icon.UnitId(), nullptr))
        icon.SetGaugeValues(unit->Hp, unit->MaxHp, unit->Energy);
    else
        icon.SetGaugeValues(0, 1, 0);
}
