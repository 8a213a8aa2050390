#include "outgame/party/PartsPartyEditClanBattle.h"

#include "data/ePartyType.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "ui/unit/UnitIcon.h"

using enum eUnitIconBottomLabel;

PartsPartyEditClanBattle::PartsPartyEditClanBattle()
    : PartsPartyEditWithSupport(ePartyEdit::CLAN), clanBattleTempData(ClanBattleTempData::CreateInstance())
{
}

void PartsPartyEditClanBattle::Init(int carryOverType, bool needsConfirm)
{
    allSelectLock = carryOverType != 0;
    isNeedConfirm = needsConfirm;
    LoadParties({{ePartyType::CLAN_BATTLE, eSelectParty::PARTY_1}});
}

void PartsPartyEditClanBattle::onInit()
{
    bool isRehearsal = clanBattleTempData->IsRehearsal;
    InitBattleParty(PartsPartyEditPlate::eType::UnitIcons, isNeedConfirm && !isRehearsal);
    if (isRehearsal)
        SayRehearsal();
    InitSupport();
}

PartsPartyEditWithSupport::Choice PartsPartyEditClanBattle::Chosen()
{
    return {clanBattleTempData->SupportUnitId, clanBattleTempData->SupportOwnerId};
}
List<Shared<ClanDispatchUnit>> PartsPartyEditClanBattle::LentUnits()
{
    return AsDispatchUnits(clanBattleTempData->SupportUnitList);
}

eUnitIconBottomLabel PartsPartyEditClanBattle::WhyNotLent(const ClanDispatchUnit& unit)
{
    return WhyNotLentAgain(unit, USED);
}
