// How strong players' units are, for others to see. The game reckons this for its own player; both must get the same.
#pragma once

#include "server/MasterBook.h"

#include <array>
#include <unordered_map>

struct StatusParamShort;

struct UnitBook : MasterBook {
    Shared<StatusParamShort> BonusOf(int unitId, const List<int>& readStories);
    int HpOf(const UnitData& unit);      // unharmed; with the bonus that it has, like its power
    int PowerOf(const UnitData& unit);

private:
    static constexpr int VALUE_COUNT = 17;
    using Values = std::array<float, VALUE_COUNT>;

    const Values& ValuesIn(const std::string& table, const std::string& condition, const std::string& ending = "");
    Values ValuesWorn(const UnitData& unit);
    std::array<int64_t, VALUE_COUNT> TotalsOf(const UnitData& unit);

    std::unordered_map<std::string, Values> known;   // whole lists of units wear and are much the same
};
