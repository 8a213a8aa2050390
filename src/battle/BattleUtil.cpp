/*
 * Turns the battle's floats into whole numbers and rates, and finds a lane for a unit. Both
 * FloatToInt and its reverse first ask Approximately whether a whole number is meant, then leave
 * the cast to Truncate. Nothing here keeps state.
 */
#include "battle/BattleUtil.h"

#include <cmath>
#include <limits>

#include "battle/unit/UnitCtrl.h"

bool BattleUtil::Approximately(float a, float b)
{
    float largest = std::max(std::abs(a), std::abs(b));
    // The tolerance grows with the larger number. Without the tiny second bound, 0 and 0 would
    // fail the strict comparison.
    return std::abs(b - a) < std::max(1e-5f * largest, 8 * std::numeric_limits<float>::denorm_min());
}

int BattleUtil::Truncate(float number)
{
    constexpr float TOO_LARGE = 2147483648.0f;
    // A cast beyond the range of int is undefined, so the limits are answered instead. NaN fails
    // this test too and gives the largest int.
    if (std::abs(number) < TOO_LARGE)
        return static_cast<int>(number);
    return number < 0 ? std::numeric_limits<int>::min() : std::numeric_limits<int>::max();
}

int BattleUtil::FloatToInt(float number)
{
    float next = number >= 0 ? std::ceil(number) : std::floor(number);
    // 2.99999 lies within 0.00003 of 3 and gives 3, while 2.5 gives 2.
    return Truncate(Approximately(number, next) ? next : number);
}

int BattleUtil::FloatToIntReverseTruncate(float number)
{
    float whole = std::trunc(number);
    if (Approximately(whole, number))
        return Truncate(whole);
    // 2.1 gives 3, but 2.00001 has already left above as 2.
    return Truncate(number > 0 ? std::ceil(number) : std::floor(number));
}

int BattleUtil::ScaleToStart(int64_t hp, int64_t maxHp, int64_t startMaxHp)
{
    float rate = std::min(1.0f, static_cast<float>(startMaxHp) / static_cast<float>(maxHp));
    // 500 HP of 2000 with a start of 1000 become 250. Whoever lives keeps at least 1.
    return hp <= 0 ? 0 : std::max(1, Truncate(static_cast<float>(hp) * rate));
}

float BattleUtil::GetCriticalRate(float critical, int level, int targetLevel)
{
    float levels = static_cast<float>(level) / static_cast<float>(targetLevel);
    return critical * 0.05f * levels * 0.01f;
}

float BattleUtil::GetDodgeByLevelDiff(int level, int targetLevel)
{
    // Level 100 against 120 gives 0.8; a target of equal or lower level gives 1.
    return std::max(static_cast<float>(targetLevel - level), 0.0f) / -100 + 1;
}

eUnitRespawnPos BattleUtil::SearchRespawnPos(eUnitRespawnPos wanted, const List<Ref<UnitCtrl>>& side)
{
    constexpr int LANES = 10;
    auto isFree = [&](int lane) {
        for (const Ref<UnitCtrl>& unit : side)
            if (static_cast<int>(unit->RespawnPos) == lane)
                return false;
        return lane >= 0 && lane < LANES;
    };
    int base = static_cast<int>(wanted);
    // Wanting lane 3, it tries 3, 2, 4, 1, 5 and so on, the lower lane first at equal distance.
    // With all ten taken, the wanted one is shared.
    for (int distance = 0; distance < LANES; distance++)
        for (int lane : {base - distance, base + distance})
            if (isFree(lane))
                return static_cast<eUnitRespawnPos>(lane);
    return wanted;
}
