// Up to which reach a unit stands in front and in the middle. Only the first row is used.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct PositionSetting {
    COLUMNS(
        int position_setting_id = 0, front = 0, middle = 0;
    )
    PRIMARY_KEY(position_setting_id)
};

}

class MasterPositionSetting final : public MasterTable<Master::PositionSetting> {};
