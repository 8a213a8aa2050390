// Parties on their way between the game and its server.
#pragma once

#include "data/ePartyType.h"

struct UnitDataForView;

struct DeckData {
    void Fields(FieldList& list);

    List<int> UnitIds() const { return {UnitId1, UnitId2, UnitId3, UnitId4, UnitId5}; }

    ePartyType DeckNumber = ePartyType::INVALID_VALUE;
    int UnitId1 = 0, UnitId2 = 0, UnitId3 = 0, UnitId4 = 0, UnitId5 = 0;   // 0 is an empty place
};

// For requests that send several
struct DeckListData {
    void Fields(FieldList& list);

    int deckNumber = 0;   // an ePartyType
    List<int> unitList;
};

// Another player's, to look at
struct DeckListDataForView {
    void Fields(FieldList& list);

    int DeckNumber = 0;
    List<Shared<UnitDataForView>> DeckDataForView;
};
