#include "outgame/party/PartsPartyEditSelectChara.h"

#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "outgame/party/ePartyType.h"
#include "ui/text/TextId.h"

void PartsPartyEditSelectChara::SetCurrentId(int unitId)
{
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
