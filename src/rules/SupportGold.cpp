/*
 * Adds up paid time without counting overlaps twice, and turns it, the unit's power and the number
 * of loans into gold.
 */
#include "rules/SupportGold.h"

#include "data/ClanRecords.h"

#include <cmath>

int64_t SupportGold::SecondsWithin(List<Span> spans, int64_t start, int64_t now)
{
    spans.Sort([](const Span& a, const Span& b) { return a.start < b.start; });
    int64_t seconds = 0, countedUntil = start;
    for (const Span& span : spans) {
        // After 150 to 200, a span from 160 to 170 adds nothing, and countedUntil stays at 200.
        int64_t end = std::min(span.end, now);
        seconds += std::max<int64_t>(0, end - std::max(span.start, countedUntil));
        countedUntil = std::max(countedUntil, end);
    }
    return seconds;
}

int SupportGold::RentalCost(int teamLevel, const ClanSetting& setting)
{
    // From the border level on, the cost is fixed.
    return teamLevel < setting.RentalCostFixedBorderTeamLv ? teamLevel * setting.RentalCostRatePerTeamLv
                                                           : setting.RentalCostFixed;
}

int64_t SupportGold::Earned(int power, int dispatchCount, int64_t seconds, const ClanSetting& setting)
{
    double perPeriod = power * static_cast<double>(setting.GoldRatePower) + setting.GoldBase;
    // Only the total is rounded up. A period of 0 leaves just the gold for loans.
    double byTime =
        setting.GoldUnitPeriod > 0 ? std::ceil(static_cast<double>(seconds) * (perPeriod / setting.GoldUnitPeriod)) : 0;
    return static_cast<int64_t>(byTime) + int64_t(power) * setting.GoldPerDispatchCount * dispatchCount;
}
