// A plate among the results of skipped runs: a run, what came on top of all, or everything together.
#pragma once

#include "modes/quest/skip/SkipTicketTempData.h"

struct SkipPlate {
    enum class Kind { RUN, BONUS, TOTAL };

    static List<SkipPlate> ListOf(const SkipTicketTempData& skip);   // the total comes last

    Kind kind = Kind::RUN;
    std::string title;
    List<InventoryInfo> rewards = {};   // without gold, which counts below
    int teamExp = 0;
    int64_t gold = 0;
};
