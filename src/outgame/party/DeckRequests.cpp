#include "outgame/party/DeckRequests.h"

#include "network/Api.h"

FIELDS(DeckUpdatePostParam, deck_number, unit_id_1, unit_id_2, unit_id_3, unit_id_4, unit_id_5)
FIELDS(DeckUpdateListPostParam, deck_list)
FIELDS(ProfileFavoriteUnitPostParam, unit_id)

DEFINE_API(DeckUpdate)
DEFINE_API(DeckUpdateList)
DEFINE_API(ProfileFavoriteUnit)
