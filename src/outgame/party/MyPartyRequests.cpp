#include "outgame/party/MyPartyRequests.h"

#include "network/Api.h"

FIELDS(SetMyPartyPostParam, tab_number, party_number, party_label_type, party_name, unit_id_1, unit_id_2, unit_id_3,
       unit_id_4, unit_id_5)
FIELDS(SetMyPartyTabPostParam, tab_number, tab_name)

DEFINE_API(SetMyParty)
DEFINE_API(SetMyPartyTab)
