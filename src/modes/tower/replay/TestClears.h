// Clears to look at: by hand or not, with one party or three, and somebody has fallen.
#pragma once

#include "data/TowerRecords.h"
#include "data/UnitRecords.h"

// Level and power grow with the index, WinParty goes 1, 2, 3 in turn, and each fourth clear has no
// key, so it counts as manual. Clear 5 has level 25, WinParty 3 and a key. All three parties are
// listed whatever WinParty is.
inline List<TowerReplaySummary> SomeClears(int count)
{
    constexpr int PARTIES = 3, STEP = 100;
    List<TowerReplaySummary> clears;
    for (int i = 0; i < count; i++) {
        TowerReplaySummary clear{
            .TeamLevel = 20 + i, .WinParty = 1 + i % PARTIES, .EncKey = i % 4 ? "k" : "", .PartyList = {}};
        for (int party = 0; party < PARTIES; party++) {
            TowerReplayPartyInfo info{.Power = 4800 + 370 * i, .UnitInfo = {}};
            // The parties have 5, 4 and 3 units.
            for (int unit = 0; unit < 5 - party; unit++)
                info.UnitInfo.Add(MakeShared<ReplayUnitDataForView>(ReplayUnitDataForView{
                    100101 + STEP * ((i + party * 5 + unit) % 20), 20 + i, 3, 3, {}, {}, unit != 2}));
            clear.PartyList.Add(info);
        }
        clears.Add(clear);
    }
    return clears;
}
