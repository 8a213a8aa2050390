/*
 * Names the fields that are sent for a party and a tab, and defines both requests.
 */
#include "outgame/party/MyPartyRequests.h"

#include "network/Api.h"

FIELDS(SetMyPartyPostParam, tabNumber, partyNumber, partyLabelType, partyName, unitId1, unitId2, unitId3, unitId4,
       unitId5)
FIELDS(SetMyPartyTabPostParam, tabNumber, tabName)

DEFINE_API(SetMyParty)
DEFINE_API(SetMyPartyTab)
