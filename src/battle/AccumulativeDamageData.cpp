/*
 * Works out a hit's extra damage from the hits counted before it, then counts this one, up to the
 * limit.
 */
#include "battle/AccumulativeDamageData.h"

int AccumulativeDamageData::TakeBonus(int damage)
{
    int bonus = 0;
    // With PercentageValue 10, damage 200 and two counted hits: 10 * 400 / 100 = 40. The product
    // is taken in 64 bits so that it can't overflow an int.
    if (AccumulativeDamageType == eAccumulativeDamageType::PERCENTAGE)
        bonus = static_cast<int>(PercentageValue * static_cast<float>(int64_t{damage} * DamagedCount) / 100);
    else if (AccumulativeDamageType == eAccumulativeDamageType::FIXED)
        bonus = static_cast<int>(static_cast<float>(DamagedCount) * FixedValue);
    DamagedCount = std::min(DamagedCount + 1, CountLimit);
    return bonus;
}
