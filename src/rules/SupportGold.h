// What a character costs and earns that somebody lends to his clan. The game shows it, and the server pays it.
#pragma once

#include "engine/base/List.h"

struct ClanSetting;

namespace SupportGold {

struct Span {
    int64_t start, end;
};
int64_t SecondsWithin(List<Span> spans, int64_t start, int64_t now);   // they may overlap
int RentalCost(int teamLevel, const ClanSetting& setting);   // what whoever borrows it pays
int64_t Earned(int power, int dispatchCount, int64_t seconds, const ClanSetting& setting);

}
