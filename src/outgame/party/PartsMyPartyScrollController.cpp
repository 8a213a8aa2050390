/*
 * Keeps the parties of the tab and fills the plates with them as they scroll. New data either
 * builds the list anew or only refreshes the plates in place.
 */
#include "outgame/party/PartsMyPartyScrollController.h"

#include "outgame/party/PartsCommonMyPartyPlate.h"
#include "resource/ResourceId.h"

void PartsMyPartyScrollController::SetMyPartyData(const List<Shared<UserMyParty>>& parties, bool isReset)
{
    // Stored first, because the plates are filled from dispMyparty.
    dispMyparty = parties;
    if (isReset)
        Create(eResourceId::SCROLL_ITEM_PARTS_COMMON_MY_PARTY_PLATE, parties.Count(), true);
    else
        ForceItemUpdate();
}

void PartsMyPartyScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsCommonMyPartyPlate>(
        contents, dataIndex, dispMyparty.Count(),
        [this](PartsCommonMyPartyPlate& plate, int index) { fillPlate(plate, dispMyparty[index]); });
}
