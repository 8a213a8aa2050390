/*
 * Edits the three parties of an extra floor, with one borrowed member who may stand in any of
 * them. Init loads the parties and onInit sets up the plates, after which the base class leads
 * from one to the next. The borrowed choice is shared by all three, so icons and buttons here have
 * to look beyond the party on view.
 */
#include "outgame/party/PartsPartyEditTowerEx.h"

#include "core/SingletonTree.h"
#include "core/text/TextId.h"
#include "data/UnitDefine.h"
#include "data/ePartyType.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsPartyEditEnemyPlate.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "ui/unit/UnitIcon.h"

void PartsPartyEditTowerEx::Init()
{
    towerTempData = CreateSingletonTree<PartsPartyEditTowerEx>().Get<TowerTempData>();
    // Has to be filled before onInit, where InitParties counts it to tell three parties from one.
    parties = {{ePartyType::TOWER_EX_1, eSelectParty::PARTY_1},
               {ePartyType::TOWER_EX_2, eSelectParty::PARTY_2},
               {ePartyType::TOWER_EX_3, eSelectParty::PARTY_3}};
    LoadParties(parties);
}

void PartsPartyEditTowerEx::onInit()
{
    dialog->SetTitleText(eTextId::TEAM_EDIT_TITLE);
    editPlate->Init(PartsPartyEditPlate::eType::UnitIcons);
    scrollController->isBattlePos = true;
    enemyPlate->Init(towerTempData->ExEnemyUnitList);
    enemyPlate->SetParty(0);
    InitSupport();
    // Comes last because it shows the first party and refreshes, for which the plates and the
    // borrowed unit should be ready.
    InitParties(eTextId::TEAM_EDIT_BUTTON);
}

PartsPartyEditWithSupport::Choice PartsPartyEditTowerEx::Chosen()
{
    return {towerTempData->ExDispatchUnitId, towerTempData->ExDispatchOwnerId};
}

List<Shared<ClanDispatchUnit>> PartsPartyEditTowerEx::LentUnits()
{
    return AsDispatchUnits(towerTempData->ExDispatchUnitList);
}

// Who was borrowed for another of the parties can't be taken out here.
void PartsPartyEditTowerEx::onUpdateSupportUnitIcon(int index, UnitIcon& icon)
{
    using enum eUnitIconBottomLabel;
    static constexpr eUnitIconBottomLabel LABELS[] = {SUPPORT_PARTY_1, SUPPORT_PARTY_2, SUPPORT_PARTY_3};
    PartsPartyEditThreeParties::onUpdateSupportUnitIcon(index, icon);
    // The base gives SUPPORT to the chosen unit alone, so every other icon keeps its label.
    if (icon.BottomSpriteType() != SUPPORT)
        return;
    // With the borrowed unit in party 2 and party 1 on view, SUPPORT becomes SUPPORT_PARTY_2. If
    // he is in the party on view, SUPPORT stays and he can be tapped out.
    for (const auto& [type, party] : parties)
        if (party != nowSelectParty && PartyUnitIdList(party).Contains(UnitDefine::DISPATCH_UNIT_ID))
            Mark(icon, LABELS[static_cast<int>(party)], true);
}

// Somebody new is asked about before the battle begins.
void PartsPartyEditTowerEx::updateDecideButton()
{
    using eButtonSE = CustomUIButton::eButtonSE;
    PartsPartyEditThreeParties::updateDecideButton();
    bool isQuestionNext = getSupportUnitId() != 0 && !TowerUtility::GetCurrentExDispatchUnit(*towerTempData);
    // Before the last party the button names the next one, and that text must not be replaced.
    if (IsLast())
        dialog->SetDecideButtonText(eTextId::TEAM_EDIT_BUTTON, isQuestionNext ? eButtonSE::OK : eButtonSE::LARGE);
}
