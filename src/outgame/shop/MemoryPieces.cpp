/*
 * Works out how many memories a character can still use, and turns that into numbers of purchases
 * and prices. The need comes from the master tables for stars and own equipment, set against what
 * the unit has reached already. UpdateBuyMaterialLimit takes off what the player holds and leaves
 * the result in the item's AvailableNum, a total that includes the purchases already made.
 * CalcMemoryLimit reads that total again, together with the coins, the price step and the next
 * star, to bound a single deal.
 */
#include "outgame/shop/MemoryPieces.h"

#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterUniqueEquipmentData.h"
#include "data/master/inventory/MasterUniqueEquipmentRankup.h"
#include "data/master/shop/MasterShopStaticPriceGroup.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitRarity.h"
#include "data/master/unit/MasterUnitUniqueEquip.h"
#include "player/UserData.h"

// Null for a unit that the player doesn't own; the callers then count from no stars and no slots.
// It is a bare pointer into the user data, meant for use within one call.
static const UnitData* OwnUnit(int unitId)
{
    auto unit = UserData::Instance()->UnitParameterDictionary.TryGet(unitId);
    return unit ? (*unit)->UniqueData.Get() : nullptr;
}

static bool CanCollect(int unitId)
{
    auto row = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    return row && UnitUtility::IsPersonUnit(unitId) && !UnitUtility::JudgeIsGuest(unitId) && row->Rarity > 0 &&
           row->CutIn1 != 0;
}

// Adds up the stars above the present one. At rarity 3, with 100 for star 4 and 120 for star 5, it
// gives 220. For a unit not owned, each row with a rarity above 0 counts.
static int NeededForStars(int unitId, const UnitData* unit)
{
    int needed = 0;
    for (auto star : MasterDataManager::Instance()->masterUnitRarity->GetListWithUnitId(unitId))
        needed += star->rarity > (unit ? unit->UnitRarity : 0) ? star->consume_num : 0;
    return needed;
}

static int NeededForOwnEquipment(int unitId, const UnitData* unit, int materialId)
{
    auto master = MasterDataManager::Instance();
    auto own = master->masterUnitUniqueEquip->Get(unitId);
    auto equipment = own ? master->masterUniqueEquipmentData->Get(own->equip_id) : nullptr;
    if (!equipment || !equipment->IsPurchasablePiece())
        return 0;
    // The slot number counts from 1 and the list from 0, hence the - 1 below. The test against
    // Count keeps the index within the list when the unit has fewer slots.
    bool hasSlot = unit && own->equip_slot <= unit->UniqueEquipSlot.Count();
    const EquipSlot* slot = hasSlot ? &unit->UniqueEquipSlot[own->equip_slot - 1] : nullptr;
    // Once the equipment is made, its recipe costs nothing more, and only the steps up in rank are
    // left.
    bool isMade = (slot && slot->IsSlot) || UserData::Instance()->HasBefore(eInventoryType::Equip, own->equip_id);
    auto recipe = master->masterUniqueEquipmentCraft->Get(own->equip_id);
    int needed = recipe && !isMade ? recipe->GetConsumeNumByItemId(materialId) : 0;
    // A step counts from the rank the slot has now: at rank 3 the steps of ranks 1 and 2 are paid
    // for. Without a slot it starts at rank 1, so all steps from there on are still to come.
    for (auto step : master->masterUniqueEquipmentRankup->GetListWithEquipId(own->equip_id))
        needed += step->UniqueEquipRank >= (slot ? slot->Rank : 1) ? step->GetConsumeNumByItemId(materialId) : 0;
    return needed;
}

// The whole need, without taking off what the player holds; UpdateBuyMaterialLimit does that.
int ShopUtility::CalcBuyMaterialLimit(int materialId)
{
    auto star = MasterDataManager::Instance()->masterUnitRarity->GetWithUnitMaterialId(materialId);
    if (!star || !CanCollect(star->unit_id))
        return 0;
    const UnitData* unit = OwnUnit(star->unit_id);
    return NeededForStars(star->unit_id, unit) + NeededForOwnEquipment(star->unit_id, unit, materialId);
}

void ShopUtility::UpdateBuyMaterialLimit(ShopItem& item)
{
    if (item.IsSold() || item.Type != eInventoryType::Item)
        return;
    int needed = CalcBuyMaterialLimit(item.ItemId);
    if (needed < 1) {
        item.AvailableNum = 0;
        return;
    }
    int rest = std::max(0, needed - UserData::Instance()->SearchPossession(eInventoryType::Item, item.ItemId));
    // Rounds up, as a purchase can't be split: 7 missing memories at 5 a purchase make 2
    // purchases. The lower bound of 1 for the unit prevents a division by zero.
    int unit = std::max(1, item.Num), purchases = (rest + unit - 1) / unit;
    if (purchases == 0 && item.ExchangeCount == 0)
        item.ExchangeCount = 1;   // so that it counts as bought out
    // Purchases made are part of the total: 2 more after 3 make 5. CalcMemoryLimit subtracts them
    // again.
    item.AvailableNum = purchases + std::max(0, item.ExchangeCount);
}

List<Shared<ShopItem>> ShopUtility::ShopItemListFilterByMyUnitMaterial(const List<Shared<ShopItem>>& goods)
{
    List<int> memories;
    for (const auto& [unitId, unit] : UserData::Instance()->UnitParameterDictionary) {
        // The first row stands for all stars of the unit, which relies on them taking the same
        // material.
        auto stars = MasterDataManager::Instance()->masterUnitRarity->GetListWithUnitId(unitId);
        if (stars.Count() > 0)
            memories.Add(stars[0]->unit_material_id);
    }
    // The copy leaves the caller's list as it was, but the items in it are shared.
    List<Shared<ShopItem>> own = goods;
    own.RemoveAll([&](const Shared<ShopItem>& item) { return !memories.Contains(item->ItemId); });
    return own;
}

ShopUtility::PriceSteps ShopUtility::GetShopStaticPriceGroups(int groupId)
{
    PriceSteps steps;
    for (auto step : MasterDataManager::Instance()->masterShopStaticPriceGroup->dictionary())
        if (step->price_group_id == groupId)
            steps.Add(step);
    // FindPriceStep takes the first match and the price list shows the steps in this order, so the
    // order of the table mustn't matter.
    steps.Sort([](const auto& a, const auto& b) { return a->buy_count_from < b->buy_count_from; });
    return steps;
}

// The count is the number of the purchase asked about, so callers pass one more than those made. A
// negative buy_count_to means no end: with steps 1 to 5 and 6 to -1, purchase 7 finds the second.
Ref<const Master::ShopStaticPriceGroup> ShopUtility::FindPriceStep(const PriceSteps& steps, int exchangeCount)
{
    for (const auto& step : steps)
        if (step->buy_count_from <= exchangeCount && (exchangeCount <= step->buy_count_to || step->buy_count_to < 0))
            return step;
    return nullptr;
}

int ShopUtility::GetMemoryPiecePrice(const PriceSteps& steps, int exchangeCount)
{
    auto step = FindPriceStep(steps, exchangeCount);
    return step ? step->count : 0;
}

// The first star that he can't reach with what he holds, and how many memories are missing for it
static std::pair<int, int> NextStar(int materialId)
{
    auto master = MasterDataManager::Instance();
    auto first = master->masterUnitRarity->GetWithUnitMaterialId(materialId);
    if (!first)
        return {0, 0};
    const UnitData* unit = OwnUnit(first->unit_id);
    int held = UserData::Instance()->SearchPossession(eInventoryType::Item, materialId);
    for (auto star : master->masterUnitRarity->GetListWithUnitId(first->unit_id)) {
        if (star->rarity <= (unit ? unit->UnitRarity : 0))
            continue;
        // What he holds is spent star by star, which needs the rows in rising order. With 130 held
        // and costs of 100 and 120, the first star leaves 30, and the second is returned with 90
        // missing.
        if (held < star->consume_num)
            return {star->rarity, star->consume_num - held};
        held -= star->consume_num;
    }
    return {0, 0};
}

ShopUtility::MemoryLimit ShopUtility::CalcMemoryLimit(const ShopItem& item,
                                                      Ref<const Master::ShopStaticPriceGroup> step)
{
    // Without a price nothing can be bought, and the division below needs a step that costs
    // something.
    if (!step || step->count < 1)
        return {};
    int bought = std::max(0, item.ExchangeCount);
    MemoryLimit limit{UserData::Instance()->MemoryPieceCoin() / step->count, 0};
    // A deal stops at the end of its step, so that one price holds for all of it: with 3 bought
    // and a step up to 5, at most 2 are left.
    if (step->buy_count_to >= 0) {
        limit.purchases = std::min(limit.purchases, step->buy_count_to - bought);
    } else if (auto [star, missing] = NextStar(item.ItemId); star > 0) {
        // Set also when the coins run out before that star, so the deal dialog names it then too.
        limit.stars = star;
        limit.purchases = std::min(limit.purchases, missing);
    }
    if (item.AvailableNum >= 1)
        limit.purchases = std::min(limit.purchases, item.AvailableNum - bought);
    return limit;
}
