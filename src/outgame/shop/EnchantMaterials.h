// The threads with which equipment is enhanced: which of them to use, and which to buy before.
#pragma once

#include "data/CurrencyRecords.h"
#include "data/ShopRecords.h"

#include <optional>

namespace ShopUtility {

struct EnchantMaterials {
    List<UserItemParameter> use;
    List<Shared<ShopItem>> buy;   // of the normal shop
};

// For so many points; nothing if there aren't enough.
std::optional<EnchantMaterials> GetEquipEnchantMaterial(int requirePt, bool isBuy);

}
