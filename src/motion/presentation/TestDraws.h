// A draw for one test, as the server's answer leaves it with the player.
#pragma once

#include "data/GachaResult.h"
#include "data/UnitData.h"
#include "data/eCurrencyId.h"
#include "player/UserData.h"

// {100201, 3} is a new unit with three stars; with false behind it, she is one that the player
// already has.
struct DrawnUnit {
    int unitId, stars;
    bool isNew = true;
};

// Replaces the player's last draw, as the result is reset before the units are added in their
// order.
inline void BringDraw(const List<DrawnUnit>& units)
{
    GachaResult& result = *UserData::Instance()->GachaResult;
    result.Reset();
    for (const DrawnUnit& drawn : units) {
        InventoryInfo info{.Id = drawn.unitId, .Type = eInventoryType::Unit, .Count = 1, .Received = 1};
        if (drawn.isNew) {
            info.UnitData = MakeShared<UnitData>();
            info.UnitData->Id = drawn.unitId;
            info.UnitData->UnitRarity = drawn.stars;
        } else {
            // A unit drawn again arrives as ten coins, and ExchangeData remembers which unit they
            // stand for and her stars.
            info = {.Id = static_cast<int>(eCurrencyId::MemoryPieceCoin), .Type = eInventoryType::Item, .Received = 10};
            info.ExchangeData = MakeShared<DuplicateUnitInfo>(DuplicateUnitInfo{drawn.unitId, drawn.stars, 10});
        }
        result.GachaResultList.Add(GachaRewardInfo(info));
    }
}
