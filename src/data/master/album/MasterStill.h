// The stills of stories, which the album keeps.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct Still {
    COLUMNS(
        int still_id = 0, story_group_id = 0, story_id = 0;
        int still_group_id = 0;   // stills of the same group are one entry
        int vertical_still_flg = 0, position_y = 0;
        List<int> unit_id = List<int>(10);   // who is in the picture; 0 where there is nobody
        int facial_id = 0;
        int album_ignore = 0;   // above 0: the album leaves it out
    )
    PRIMARY_KEY(still_id)

    List<int> StillUnitIDs() const   // without the empty places
    {
        List<int> units = unit_id;
        units.RemoveAll([](int unit) { return unit == 0; });
        return units;
    }
};

}

class MasterStill final : public MasterTable<Master::Still> {
public:
    RowsWith<int> GetListWithStoryId{this, "story_id"};

    List<int> GetStillUnitIDs(int stillId)
    {
        auto still = Get(stillId);
        return still ? still->StillUnitIDs() : List<int>();
    }
};
