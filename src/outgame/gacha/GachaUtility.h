// Rules that the gacha's screens and answers share.
#pragma once

#include "outgame/gacha/GachaDefine.h"

struct InventoryInfo;

namespace GachaUtility {

constexpr GachaDefine::eGachaType GetGachaType(int gachaId)   // MAX for an id of no gacha
{
    using GachaDefine::eGachaType;
    if (gachaId < int(eGachaType::NORMAL) || gachaId >= int(eGachaType::MAX))
        return eGachaType::MAX;
    return eGachaType(gachaId - gachaId % GachaDefine::GACHA_TYPE_UP_LIMIT);
}

bool NewGachaEventNotification();            // one has begun that the player hasn't seen
void ResetGachaUpdateLastestNewUnixTime();   // he sees them now

// Gives the player the units and goods of a draw, but no money, and keeps all of it as his last result.
void ParseGachaResult(const List<InventoryInfo>& gachaRewardList);

}
