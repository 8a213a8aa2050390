/*
 * Sets up the edit of the player's one favourite unit and stores the outcome. onInit puts the
 * saved favourite into the member list, and OnClickDecide compares the chosen id with it, so the
 * server is asked only about a change.
 */
#include "outgame/party/PartsPartyEditFavorite.h"

#include "core/text/TextId.h"
#include "data/ePartyType.h"
#include "network/ApiManager.h"
#include "outgame/party/DeckRequests.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "player/UserData.h"

void PartsPartyEditFavorite::onInit()
{
    partyType = ePartyType::FAVORITE;
    dialog->SetTitleText(eTextId::EDIT_FAVORITE_TEAM_TITLE);
    dialog->SetDecideButtonText(eTextId::FAVORITE_PARTY_EDIT_DECIDE);
    nowPartyUnitIdList().Clear();
    // An id of 0 means no favourite; the list then stays empty and ChosenUnitId gives 0 too.
    if (int unitId = UserData::Instance()->UserInfo->FavoriteUnitId)
        nowPartyUnitIdList().Add(unitId);
    editPlate->Init(PartsPartyEditPlate::eType::Favorite);
    editPlate->SetTitle(eTextId::FAVORITE_UNIT_LABEL);
    scrollController->isBattlePos = false;
}

void PartsPartyEditFavorite::OnClickDecide()
{
    int unitId = ChosenUnitId();
    if (unitId == UserData::Instance()->UserInfo->FavoriteUnitId)
        return DecideExec();
    apiMgr->AddProfileFavoriteUnitPostParam({unitId});
    apiMgr->Exec(Bind(this, [this, unitId] {
        // Waits for the request's callback, so the local favourite stays as it was until then.
        UserData::Instance()->SetFavoriteUnitId(unitId);
        DecideExec();
    }));
}
