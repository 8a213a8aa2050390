// A feature that an answer has opened, with the parties that come with it.
#pragma once

#include "data/DeckRecords.h"

struct ReleaseContentData {
    void Fields(FieldList& list);

    int SystemId = -1;   // an eSystemId
    List<DeckData> DeckList;
};
