/*
 * Defines Fields for three party records, none of whose fields is optional.
 */
#include "data/DeckRecords.h"

#include "data/UnitDataForView.h"

FIELDS(DeckData, DeckNumber, UnitId1, UnitId2, UnitId3, UnitId4, UnitId5)
FIELDS(DeckListData, deckNumber, unitList)
FIELDS(DeckListDataForView, DeckNumber, DeckDataForView)
