/*
 * Edits the members of one saved party and posts the result. Init has to come before onInit, which
 * reads the party's name and label from userMyParty. The ids live in the common member list
 * meanwhile and go back into a party only in OnClickDecide.
 */
#include "outgame/party/PartsPartyEditMyParty.h"

#include "core/text/TextId.h"
#include "data/ePartyType.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/MyPartyUtility.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"

void PartsPartyEditMyParty::Init(Shared<UserMyParty> party)
{
    partyType = ePartyType::MY_PARTY_EDIT;
    userMyParty = party;
    nowPartyUnitIdList() = MyPartyUtility::CreateIdListFromMyPartyData(*party, {});
}

void PartsPartyEditMyParty::onInit()
{
    dialog->SetTitleText(eTextId::MY_PARTY_UNIT_ORGANIZATION);
    dialog->SetDecideButtonText(eTextId::SAVE);
    editPlate->Init(PartsPartyEditPlate::eType::MyParty);
    editPlate->SetPartyName(userMyParty->PartyLabelType, userMyParty->PartyName);
    scrollController->isBattlePos = true;
}

// The saved party itself changes once the server has the new one.
void PartsPartyEditMyParty::OnClickDecide()
{
    // A copy by value takes the new ids, so giving up or a failed request leaves userMyParty with
    // its old members.
    UserMyParty changed = *userMyParty;
    MyPartyUtility::SetUnitIdList(changed, nowPartyUnitIdList());
    MyPartyUtility::PostSetParty(changed, Bind(this, &PartsPartyEditMyParty::DecideExec));
}
