// Chooses the comic for each loading screen: at random, but each one once before any comes again.
#pragma once

#include "data/master/etc/MasterTips.h"
#include "engine/base/List.h"

class ShuffleTipsData {
public:
    using Tips = MasterTips::Row;

    Tips Choose(MasterTips& all, int contentsId = 0);   // null when there is none. The id is that of a feature, or 0

private:
    List<Tips> ShuffleList;    // not shown since it was last filled
    List<Tips> HistoryArray;   // the last five, the oldest one first: they go back to the others later
};
