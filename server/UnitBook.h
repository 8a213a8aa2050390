// How strong players' units are, for others to see. The game reckons this for its own player; both must get the same.
#pragma once

#include "server/MasterBook.h"

struct StatusParamShort;

struct UnitBook : MasterBook {
    Shared<StatusParamShort> BonusOf(int unitId, const List<int>& readStories);
    int PowerOf(const UnitData& unit);   // with the bonus that it has
};
