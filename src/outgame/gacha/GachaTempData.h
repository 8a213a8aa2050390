// What the screens of the gacha hand to each other.
#pragma once

#include "outgame/gacha/GachaDefine.h"
#include "outgame/gacha/GachaInfo.h"

struct GachaTempData {
    // The units that a gacha features, by the gacha's id and then by their characters'
    using PickupUnits = Dictionary<int, List<RecommendUnit>>;
    Dictionary<int, PickupUnits> PickupUnitDataDictionary;

    GachaDefine::eGachaType StartGachaType = GachaDefine::eGachaType::MAX;   // the first tab; MAX: any
};
