/*
 * Lists the fields that each party request carries and defines the three calls.
 */
#include "outgame/party/DeckRequests.h"

#include "network/Api.h"

FIELDS(DeckUpdatePostParam, deckNumber, unitId1, unitId2, unitId3, unitId4, unitId5)
FIELDS(DeckUpdateListPostParam, deckList)
FIELDS(ProfileFavoriteUnitPostParam, unitId)

DEFINE_API(DeckUpdate)
DEFINE_API(DeckUpdateList)
DEFINE_API(ProfileFavoriteUnit)
