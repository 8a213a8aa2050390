/*
 * Looks up what a battle needs to place, layer and time its units: lanes, their heights, drawing
 * orders and the delays of weapons.
 */
#include "battle/BattleDefine.h"

#include "battle/unit/UnitCtrl.h"

using Weapon = SystemIdDefine::eWeaponMotionType;

eUnitRespawnPos BattleDefine::GetUnitRespawnPos(int index)
{
    // An index outside the list gets the same lane as index 0.
    bool isThere = index >= 0 && index < static_cast<int>(std::size(UnitRespawnPosList));
    return isThere ? UnitRespawnPosList[index] : eUnitRespawnPos::MAIN_POS_3;
}

int BattleDefine::IndexOfRespawnPos(eUnitRespawnPos lane)
{
    auto found = std::find(std::begin(UnitRespawnPosList), std::end(UnitRespawnPosList), lane);
    return found == std::end(UnitRespawnPosList) ? -1 : static_cast<int>(found - std::begin(UnitRespawnPosList));
}

float BattleDefine::RESPAWN_POS(eUnitRespawnPos lane)
{
    // From 40 to -186 in nine equal steps, as they were rounded once: heights are compared to the last digit.
    static constexpr float HEIGHTS[] = {40,          14.888889f, -10.222222f,  -35.333332f, -60.444443f,
                                        -85.55556f,  -110.666664f, -135.77777f, -160.88889f, -186};
    // The lane is the index, so it has to be between 0 and 9; unlike above, nothing stands in for
    // another value.
    return HEIGHTS[static_cast<int>(lane)];
}

int BattleDefine::GetUnitSortOrder(const UnitCtrl& unit)
{
    if (unit.IsDepthBack)
        return BACK_CHARA_ORDER;
    if (unit.RespawnPos == eUnitRespawnPos::INVALID_VALUE)
        return 0;
    // Lane 3 gives 4500 for the player's unit and 4000 for an enemy, who thus stays in front of
    // lane 2 with its 3500.
    return 1500 + 1000 * static_cast<int>(unit.RespawnPos) - (unit.IsOther ? COOP_UNIT_SPACE_SORT : 0);
}

const float* BattleDefine::WEAPON_HIT_DELAY(Weapon weapon)
{
    static const Dictionary<Weapon, float> DELAYS{
        {Weapon::ARROW, 0},           {Weapon::AX, 0.45f},          {Weapon::KNUCKLE, 0.4f},
        {Weapon::LONGSWORD, 0.47f},   {Weapon::SHORTSWORD, 0.4f},   {Weapon::SPEAR, 0.35f},
        {Weapon::SWORD, 0.35f},       {Weapon::WAND, 0},            {Weapon::DAGGER, 0},
        {Weapon::LONGSWORD_2, 0.6f},  {Weapon::SWORD_KIMONO, 0.4f}, {Weapon::WAND_KIMONO, 0},
        {Weapon::NO_WAND_WITCH, 0}};
    // 0 is a delay too and means at once; null only says that the weapon isn't listed.
    return DELAYS.TryGet(weapon);
}

const float* BattleDefine::WEAPON_EFFECT_DELAY(Weapon weapon)
{
    static const Dictionary<Weapon, float> DELAYS{{Weapon::ARROW, 0.9f}, {Weapon::WAND, 0.3f}, {Weapon::DAGGER, 0.3f}};
    return DELAYS.TryGet(weapon);
}
