// The server keeps one party of each kind for the player.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/DeckRecords.h"

struct DeckUpdatePostParam {
    void Fields(FieldList& list);

    int deck_number;   // an ePartyType
    int unit_id_1, unit_id_2, unit_id_3, unit_id_4, unit_id_5;
};
struct DeckUpdateReceiveParam : BaseReceiveParam {};

struct ProfileFavoriteUnitPostParam {
    void Fields(FieldList& list);

    int unit_id;
};
struct ProfileFavoriteUnitReceiveParam : BaseReceiveParam {};

struct DeckUpdateListPostParam {
    void Fields(FieldList& list);

    List<DeckListData> deck_list;
};
struct DeckUpdateListReceiveParam : BaseReceiveParam {};
