// The messages that come with presents.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct GiftMessage {
    COLUMNS(
        int id = 0;
        std::string discription;         // a format for up to four parameters
        List<int> type = List<int>(4);   // what kind each of them is, an eMessageParameterType
    )
    PRIMARY_KEY(id)
};

}

class MasterGiftMessage final : public MasterTable<Master::GiftMessage> {};
