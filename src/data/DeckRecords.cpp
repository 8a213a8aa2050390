#include "data/DeckRecords.h"

#include "data/UnitDataForView.h"

FIELDS(DeckData, DeckNumber, UnitId1, UnitId2, UnitId3, UnitId4, UnitId5)
FIELDS(DeckListData, deck_number, unit_list)
FIELDS(DeckListDataForView, DeckNumber, DeckDataForView)
