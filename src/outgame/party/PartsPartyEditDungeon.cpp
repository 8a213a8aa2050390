/*
 * Edits the dungeon party and keeps the borrowed unit's ids in DungeonTempData, through the
 * references that Chosen gives out. Init clears that choice and loads the party, onInit builds the
 * dialog, and ShowState draws each unit's gauges from UnitsDic.
 */
#include "outgame/party/PartsPartyEditDungeon.h"

#include "core/text/TextId.h"
#include "data/DungeonTempData.h"
#include "data/ePartyType.h"
#include "modes/dungeon/DungeonUtility.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "ui/unit/UnitIcon.h"

using enum eUnitIconBottomLabel;

PartsPartyEditDungeon::PartsPartyEditDungeon()
    : PartsPartyEditWithSupport(ePartyEdit::DUNGEON), dungeonTempData(DungeonTempData::CreateInstance())
{
}

// Whoever was chosen before, but never paid for, doesn't come back by himself.
void PartsPartyEditDungeon::Init()
{
    dungeonTempData->DispatchUnitId = dungeonTempData->DispatchOwnerId = 0;
    LoadParties({{ePartyType::DUNGEON, eSelectParty::PARTY_1}});
}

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
    // Having no HP left goes before the base's reasons, so such a unit is shown as RETIRE whatever
    // else would keep him out.
    return unit.Hp < 1 ? RETIRE : PartsPartyEditWithSupport::WhyNotLent(unit);
}

// Somebody new is asked about before the battle begins.
void PartsPartyEditDungeon::updateDecideButton()
{
    using eButtonSE = CustomUIButton::eButtonSE;
    // No question follows if nobody is borrowed, or if a borrowed unit is in use already.
    bool isQuestionNext = getSupportUnitId() != 0 && !DungeonUtility::IsAlreadyUseSupportUnit();
    dialog->SetDecideButtonText(eTextId::TEAM_EDIT_BUTTON, isQuestionNext ? eButtonSE::OK : eButtonSE::LARGE);
    PartsPartyEditWithSupport::updateDecideButton();
}

void PartsPartyEditDungeon::ShowState(UnitIcon& icon)
{
    // A unit without an entry gets an empty gauge. The maximum is 1 because 0 of 0 would give no
    // ratio.
    if (auto unit = dungeonTempData->UnitsDic.Get(icon.UnitId(), nullptr))
        icon.SetGaugeValues(unit->Hp, unit->MaxHp, unit->Energy);
    else
        icon.SetGaugeValues(0, 1, 0);
}
