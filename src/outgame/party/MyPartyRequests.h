// A saved party, or the name of a tab, on its way to the server.
#pragma once

#include "data/BaseReceiveParam.h"

struct SetMyPartyPostParam {
    void Fields(FieldList& list);

    int tabNumber, partyNumber, partyLabelType;
    std::string partyName;
    int unitId1, unitId2, unitId3, unitId4, unitId5;
};
struct SetMyPartyReceiveParam : BaseReceiveParam {};

struct SetMyPartyTabPostParam {
    void Fields(FieldList& list);

    int tabNumber;
    std::string tabName;
};
struct SetMyPartyTabReceiveParam : BaseReceiveParam {};
