// How strong players' units are, for others to see. The game reckons this for its own player; both must get the same.
#pragma once

#include "server/MasterBook.h"

struct StatusParamShort;

struct UnitBook : MasterBook {
    Shared<StatusParamShort> BonusOf(int unitId, const List<int>& readStories);
    int HpOf(const UnitData& unit);      // unharmed; with the bonus that it has, like its power
    int PowerOf(const UnitData& unit);
};
