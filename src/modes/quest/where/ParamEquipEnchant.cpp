/*
 * Finds the best way to enhance one worn piece by drawing up several plans and sorting them. Best
 * makes plans for the levels still ahead, first from the player's own items and then with bought
 * ones, and adds one that tells what the next level takes. Each plan derives its points and gold
 * from its own item lists. IsBetter ranks them by what is lacking, and the first one is the
 * answer.
 */
#include "modes/quest/where/ParamEquipEnchant.h"

#include "data/ItemUtil.h"
#include "data/UnitData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/inventory/MasterEquipmentEnhanceData.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/inventory/MasterUniqueEquipmentEnhanceData.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "rules/EquipSettings.h"

int ParamEquipEnchant::UseItemPt() const
{
    int points = 0;
    // Three items worth 10 and one worth 50 make 80 points. Only UseItemList counts, not what is
    // still to be bought.
    for (const UserItemParameter& item : UseItemList)
        points += MasterDataManager::Instance()->masterItemData->Get(item.ItemId)->Value * item.ItemCount;
    return points;
}

int64_t ParamEquipEnchant::BuyItemGold() const
{
    int64_t gold = 0;
    for (const Shared<ShopItem>& item : RequireItemList)
        gold += item->Price->CurrencyNum;
    return gold;
}

int64_t ParamEquipEnchant::GoldFor(int points) const
{
    // With a rate of 200, 30 points cost 6000, multiplied in 64 bits so that large sums fit. The
    // -1 of unique equipment leads to the table instead, which needs the current points as its
    // starting place.
    return CostPerPoint >= 0 ? int64_t(CostPerPoint) * points
                             : MasterDataManager::Instance()->masterUniqueEquipmentEnhanceData->RequireCost(
                                   SlotId, CurrentEnchantPt, points);
}

static int LackOfGold(int64_t gold)
{
    return UserData::Instance()->TotalGold() < gold ? ParamEquipEnchant::LACK_GOLD : ParamEquipEnchant::NONE;
}

// What lacks less comes first; of those that cost too much, the cheapest. Otherwise they stay as they were found.
static bool IsBetter(const ParamEquipEnchant& a, const ParamEquipEnchant& b)
{
    // The flags compare as numbers, so lacking gold (1) ranks before lacking material (2), and
    // both (3) come last.
    return a.Error != b.Error ? a.Error < b.Error
                              : (a.Error & ParamEquipEnchant::LACK_GOLD) != 0 && a.UseGold() < b.UseGold();
}

ParamEquipEnchant ParamEquipEnchant::Best(const UnitData& unit, int slotId, int equipId)
{
    auto master = MasterDataManager::Instance();
    auto equipment = ItemUtil::GetEquipmentData(equipId);
    bool isUnique = equipment->IsUnique();
    const EquipSlot& slot = (isUnique ? unit.UniqueEquipSlot : unit.EquipSlot)[slotId];
    const InterfaceEquipmentEnhanceData& levels =
        isUnique ? static_cast<const InterfaceEquipmentEnhanceData&>(*master->masterUniqueEquipmentEnhanceData)
                 : *master->masterEquipmentEnhanceData;
    // Unique equipment is graded by its slot, other pieces by promotion level from zero, so level
    // 1 reads grade 0.
    int grade = isUnique ? slotId : equipment->PromotionLevel - 1;
    int highest = levels.LevelMax(grade);
    // A rank below 1 is taken as 1, so that a limit can be looked up for it.
    int limit = isUnique ? master->masterUniqueEquipmentEnhanceData->LimitLevel(slotId, std::max(slot.Rank, 1)) : highest;
    List<int> points = levels.RequirePtList(grade, slot.EnhancementPt, isUnique ? limit : -1);

    const ParamEquipEnchant plain{
        .UnitId = unit.Id,
        .SlotId = slotId,
        .EquipId = equipId,
        .CostPerPoint =
            isUnique ? -1 : UserData::Instance()->InitSettingParameter->EquipStr->GoldPerPoint(equipment->PromotionLevel),
        .CurrentEnchantPt = slot.EnhancementPt,
        .RequirePtMax = points.Last(),
        .EnchantLevel = slot.EnhancementLevel,
        .EnchantMaxLevel = highest,
    };
    List<ParamEquipEnchant> plans;
    // The order of these loops decides between plans that lack nothing: own items go before bought
    // ones, and higher levels before lower. With level 2 and five entries, 4, 3 and 2 are tried. A
    // need of zero ends the inner loop.
    for (bool isBuy : {false, true})
        for (int i = points.Count() - 1; i >= slot.EnhancementLevel && points[i] > 0; i--) {
            auto materials = ShopUtility::GetEquipEnchantMaterial(points[i], isBuy);
            if (!materials)
                continue;
            ParamEquipEnchant plan = plain;
            plan.UseItemList = materials->use;
            plan.RequireItemList = materials->buy;
            // The level follows from the points that the items really give, not from the one asked
            // for, and is then cut to the limit.
            int reached = std::min(levels.ResultLevel(grade, slot.EnhancementPt + plan.UseItemPt()), limit);
            plan.UpLevel = reached - slot.EnhancementLevel;
            plan.RequirePt = levels.RequirePt(grade, slot.EnhancementPt, reached);
            plan.Error = LackOfGold(plan.UseGold());
            plans.Add(plan);
        }

    ParamEquipEnchant next = plain;
    next.RequirePt = plain.RequirePtMax;
    // The smallest need above zero belongs to the next level: of 0, 0, 30 and 80 it is 30.
    for (int needed : points)
        if (needed > 0)
            next.RequirePt = std::min(next.RequirePt, needed);
    // This plan always lacks material, so it loses to those that lack nothing or only gold. It
    // also makes sure that there is a first plan to return when no materials were found.
    next.Error = LACK_MATERIAL | LackOfGold(plain.GoldFor(next.RequirePt));
    next.RequirePtMax = 0;
    plans.Add(next);
    plans.Sort(IsBetter);
    return plans[0];
}
