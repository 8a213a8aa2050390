/*
 * Edits the SEKAI party together with a lent unit, with SekaiTempData as the source of all that is
 * special to this mode. Its remaining count and the member list decide whether the button works,
 * while its support fields feed Chosen and LentUnits.
 */
#include "outgame/party/PartsPartyEditGlobalRaid.h"

#include "core/text/TextId.h"
#include "data/SekaiTempData.h"
#include "data/ePartyType.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsPartyEditCost.h"
#include "ui/unit/UnitIcon.h"

using enum eUnitIconBottomLabel;

PartsPartyEditGlobalRaid::PartsPartyEditGlobalRaid()
    : PartsPartyEditWithSupport(ePartyEdit::GLOBAL_RAID), sekaiTempData(SekaiTempData::CreateInstance())
{
}

void PartsPartyEditGlobalRaid::Init() { LoadParties({{ePartyType::SEKAI, eSelectParty::PARTY_1}}); }

void PartsPartyEditGlobalRaid::onInit()
{
    InitBattleParty(PartsPartyEditPlate::eType::UnitIcons);
    InitSupport();
    // The cost part may be missing, hence the test. RentalCost is 0 here, so there is no price to
    // show.
    if (cost)
        cost->SetActive(false);
}

void PartsPartyEditGlobalRaid::updateDecideButton()
{
    bool canFight = sekaiTempData->RemainingCount > 0;
    // Chosen by the tries alone: with none left the text speaks of the limit, even if the party is
    // empty too.
    disabledClickDecideText = canFight ? eTextId::PARTY_EDIT_DECIDE_WARNING : eTextId::TRY_COUNT_LIMIT_REACHED;
    dialog->SetDecideButtonEnable(canFight && !nowPartyUnitIdList().IsEmpty());
}

PartsPartyEditWithSupport::Choice PartsPartyEditGlobalRaid::Chosen()
{
    return {sekaiTempData->SupportUnitId, sekaiTempData->SupportOwnerId};
}
List<Shared<ClanDispatchUnit>> PartsPartyEditGlobalRaid::LentUnits()
{
    return AsDispatchUnits(sekaiTempData->SupportUnitList);
}

eUnitIconBottomLabel PartsPartyEditGlobalRaid::WhyNotLent(const ClanDispatchUnit& unit)
{
    return WhyNotLentAgain(unit, SUPPORT_COUNT_MAX);
}
