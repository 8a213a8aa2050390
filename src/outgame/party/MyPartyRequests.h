// A saved party, or the name of a tab, on its way to the server.
#pragma once

#include "data/BaseReceiveParam.h"

struct SetMyPartyPostParam {
    void Fields(FieldList& list);

    int tab_number, party_number, party_label_type;
    std::string party_name;
    int unit_id_1, unit_id_2, unit_id_3, unit_id_4, unit_id_5;
};
struct SetMyPartyReceiveParam : BaseReceiveParam {};

struct SetMyPartyTabPostParam {
    void Fields(FieldList& list);

    int tab_number;
    std::string tab_name;
};
struct SetMyPartyTabReceiveParam : BaseReceiveParam {};
