// The texts that explain a story event.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzDescription {
    COLUMNS(
        int id = 0, event_id = 0;
        int type = 0;   // a RizuzuzDefine::DescriptionType
        std::string description;
    )
    PRIMARY_KEY(id)
};

}

class MasterRizuzuzDescription final : public MasterTable<Master::RizuzuzDescription> {};
