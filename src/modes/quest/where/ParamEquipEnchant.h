// How a piece of equipment that a unit wears can best be enhanced now.
#pragma once

#include "outgame/shop/EnchantMaterials.h"

struct UnitData;

struct ParamEquipEnchant {
    enum eError { NONE, LACK_GOLD = 1, LACK_MATERIAL = 2 };   // 3: both

    // As far as the player's own threads and his gold reach, or else with those that he can buy. Where that isn't
    // enough for a level: what the next one takes.
    static ParamEquipEnchant Best(const UnitData& unit, int slotId, int equipId);

    int UseItemPt() const;
    int UsePt() const { return std::min(UseItemPt(), RequirePtMax); }
    int64_t BuyItemGold() const;
    int64_t GoldFor(int points) const;
    int64_t UseGold() const { return BuyItemGold() + GoldFor(UsePt()); }

    int UnitId = 0, SlotId = 0, EquipId = 0;
    int CostPerPoint = 0;   // in gold; -1 for unique equipment, where each level has its price
    int CurrentEnchantPt = 0;
    int RequirePt = 0;      // for the level that it would reach
    int RequirePtMax = 0;   // for the highest one
    int EnchantLevel = 0, EnchantMaxLevel = 0, UpLevel = 0;
    List<UserItemParameter> UseItemList = {};
    List<Shared<ShopItem>> RequireItemList = {};   // to be bought before
    int Error = NONE;
};
