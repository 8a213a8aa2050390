// Which characters also have a picture from the real world, and its background.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ActualUnitBackground {
    COLUMNS(
        int unitId = 0;
        std::string unitName;
        int bgId = 0, faceType = 0;
    )
    PRIMARY_KEY(unitId)
};

}

class MasterActualUnitBackground final : public MasterTable<Master::ActualUnitBackground> {
public:
    const Dictionary<int, Row>& RealityUnitBackgroundDictionary();   // by character

private:
    Dictionary<int, Row> realityUnitBackgroundDictionary;
};
