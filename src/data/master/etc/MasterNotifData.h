// What a character says in a notification on the phone.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct NotifData {
    COLUMNS(
        int unitId = 0;
        uint8_t notifType = 0;   // an eLocalPushType + 1
        std::string comment;
    )
    PRIMARY_KEY(unitId, notifType)
};

}

class MasterNotifData final : public MasterTable<Master::NotifData> {
public:
    RowsWith<int> GetListWithUnitIdOrderByNotifTypeAsc{this, "unitId", "notifType"};
};
