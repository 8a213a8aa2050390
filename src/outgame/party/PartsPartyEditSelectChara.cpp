/*
 * Treats the character on the card as a party of one, kept as the sole entry of the current
 * party's list. Deciding hands the chosen id to the callback before DecideExec runs, and saves no
 * party here.
 */
#include "outgame/party/PartsPartyEditSelectChara.h"

#include "core/text/TextId.h"
#include "data/ePartyType.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"

void PartsPartyEditSelectChara::SetCurrentId(int unitId)
{
    // Clearing first keeps the list at one entry at most; id 0 leaves it empty.
    nowPartyUnitIdList().Clear();
    if (unitId)
        nowPartyUnitIdList().Add(unitId);
}

void PartsPartyEditSelectChara::onInit()
{
    partyType = ePartyType::FAVORITE;
    dialog->SetTitleText(eTextId::VIEW_UNIT_TOP_TITLE);
    dialog->SetDecideButtonText(eTextId::DECISION);
    editPlate->Init(PartsPartyEditPlate::eType::ProfileCard);
    editPlate->SetTitle(eTextId::SELECTED_CHARA);
    scrollController->isBattlePos = false;
}

void PartsPartyEditSelectChara::OnClickDecide()
{
    updateSelectCharaID(ChosenUnitId());
    DecideExec();
}
