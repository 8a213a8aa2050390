// The server keeps one party of each kind for the player.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/DeckRecords.h"

struct DeckUpdatePostParam {
    void Fields(FieldList& list);

    int deckNumber;   // an ePartyType
    int unitId1, unitId2, unitId3, unitId4, unitId5;
};
struct DeckUpdateReceiveParam : BaseReceiveParam {};

struct ProfileFavoriteUnitPostParam {
    void Fields(FieldList& list);

    int unitId;
};
struct ProfileFavoriteUnitReceiveParam : BaseReceiveParam {};

struct DeckUpdateListPostParam {
    void Fields(FieldList& list);

    List<DeckListData> deckList;
};
struct DeckUpdateListReceiveParam : BaseReceiveParam {};
