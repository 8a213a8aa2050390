// Notes on how a character was made.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

// Id alone is the key, so several notes can share a UnitId.
struct AlbumProductionList {
    COLUMNS(
        int COLUMN(id) Id = 0, UnitId = 0, Type = 0;
        std::string Title, Description;
    )
    PRIMARY_KEY(Id)
};

}

class MasterAlbumProductionList final : public MasterTable<Master::AlbumProductionList> {
public:
    // Called like a method; the text must name the field above.
    RowsWith<int> GetListWithUnitId{this, "UnitId"};
};
