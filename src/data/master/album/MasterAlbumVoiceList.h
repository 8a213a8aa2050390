// A character's lines, to be heard again.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct AlbumVoiceList {
    // COLUMN names the source where the field is called otherwise: CueSheetName is read from
    // sheet_id, CueName from voice_id.
    COLUMNS(
        int COLUMN(id) Id = 0, UnitId = 0;
        std::string COLUMN(sheet_id) CueSheetName, COLUMN(voice_id) CueName;
        std::string Title, Description;
    )
    PRIMARY_KEY(Id)
};

}

class MasterAlbumVoiceList final : public MasterTable<Master::AlbumVoiceList> {
public:
    // Looks up by UnitId, which isn't the key.
    RowsWith<int> GetListWithUnitId{this, "UnitId"};
};
