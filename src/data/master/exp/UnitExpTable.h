// The levels of units, players and bonds, each with the experience on the way.
#pragma once

#include "engine/base/Dictionary.h"

struct UnitExpTable {
    int level = 0;
    int next_exp = 0;    // from here to the next level; 0 at the last one
    int total_exp = 0;   // at which this level begins
    int unlocked_class = 0;
};

class ExpLevels {
public:
    const UnitExpTable* operator[](int level) const { return expTableDic.TryGet(level); }   // null: no such level
    const Dictionary<int, UnitExpTable>& ExpTableDic() const { return expTableDic; }

protected:
    void AddLevel(int level, int totalExp, int unlockedClass = 0);   // in their order

private:
    Dictionary<int, UnitExpTable> expTableDic;
};
