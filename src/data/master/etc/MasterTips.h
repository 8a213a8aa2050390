// The comics that the loading screen shows and the memories keep.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct Tips {
    COLUMNS(
        int id = 0;
        int value = 0, tips_index = 0;   // the unit that it belongs to, and its number there; both name the picture
        std::string title;
    )
    PRIMARY_KEY(id)
};

}

class MasterTips final : public MasterTable<Master::Tips> {
public:
    Row GetTipsData(int64_t createTipsId);   // the number in the name of its picture
    Row getTipsData(int unitId, int tipsIndex);
};
