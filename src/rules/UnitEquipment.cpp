/*
 * Works out what can be done about a unit's equipment slots: their status, what filling them uses
 * up, and which quests bring what is lacking. EquipmentStatusCalc derives a status from stock,
 * recipes, level and rank, and UpdateUnitEquipmentSlot stores it in the slot. CalcBulkEquipment
 * and CalcNonEquipSlotCount, and with them IsBulkEquipment and CanRankup, read the stored status,
 * so slots must be updated after a change before these are asked. The quest lists compute it anew.
 * Materials come from makeNeededCraftMaterials, with experience items added where the level is too
 * low.
 */
#include "rules/UnitEquipment.h"

#include "data/DungeonRecords.h"
#include "data/ItemUtil.h"
#include "data/MyLogUnitData.h"
#include "data/UnitDataForView.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/eItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentCraft.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterEquipmentEnhanceData.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/inventory/MasterUniqueEquipmentEnhanceData.h"
#include "data/master/unit/MasterUnitUniqueEquip.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "rules/EquipSettings.h"
#include "rules/OwnUnits.h"
#include "rules/QuestUtility.h"

using UnitDefine::UnitEquipmentStatus;

static int TeamLevel() { return UserData::Instance()->UserInfo->TeamLevel; }

// The rank from which a missing unique piece may be made. The limit list needs at least one entry,
// as the first is read directly.
int UnitUtility::UniqueEquipRank()
{
    return UserData::Instance()->InitSettingParameter->UniqueEquipSetting->LimitList[0].Promotion;
}

UnitEquipmentStatus UnitUtility::EquipmentStatusCalc(int unitId, const EquipSlot& slot)
{
    // Comes first, so the placeholder id doesn't reach the lookups of stock, recipe and row below.
    if (slot.Id == UnitDefine::UNKNOWN_EQUIPMENT_ID)
        return UnitEquipmentStatus::UNKNOWN;
    if (slot.IsSlot)
        return UnitEquipmentStatus::EQUIPPED;

    const UnitData& unit = OwnUnit(unitId);
    bool isHeld = UserData::Instance()->SearchPossession(eInventoryType::Equip, slot.Id) > 0;
    // A recipe matters only if none is held. CAN_CRAFT isn't final here, because rank or level may
    // still stand in the way.
    if (!isHeld)
        if (auto status = getRecipe(slot.Id); status != UnitEquipmentStatus::CAN_CRAFT)
            return status;

    auto equipment = ItemUtil::GetEquipmentData(slot.Id);
    // Making a unique piece depends on the unit's rank alone. One that is held goes through the
    // level checks below like other equipment.
    if (!isHeld && equipment->IsUnique())
        return unit.PromotionLevel < UniqueEquipRank() ? UnitEquipmentStatus::RANK_SHORTAGE
                                                       : UnitEquipmentStatus::CAN_CRAFT;
    // For a required level of 50, a unit at 50 gets CAN_EQUIP or CAN_CRAFT. A unit at 40 gets the
    // same with LV_SHORTAGE if levelling up can bring it to 50, and plain LV_SHORTAGE if not.
    if (unit.UnitLevel >= equipment->RequireLevel)
        return isHeld ? UnitEquipmentStatus::CAN_EQUIP : UnitEquipmentStatus::CAN_CRAFT;
    if (CanEquipByLevelUp(unitId, equipment->RequireLevel))
        return isHeld ? UnitEquipmentStatus::CAN_EQUIP_LV_SHORTAGE : UnitEquipmentStatus::CAN_CRAFT_LV_SHORTAGE;
    return UnitEquipmentStatus::LV_SHORTAGE;
}

void UnitUtility::UpdateUnitEquipmentSlot(int unitId)
{
    UnitData& unit = OwnUnit(unitId);
    // Pointers and references lead into the unit's own lists, so the status is written to the
    // player's data and not to a copy.
    for (List<EquipSlot>* slots : {&unit.EquipSlot, &unit.UniqueEquipSlot})
        for (EquipSlot& slot : *slots)
            slot.Status = static_cast<int>(EquipmentStatusCalc(unitId, slot));
}

// All units draw on one stock, so a piece gained or used for one can change the status of the
// others.
void UnitUtility::UpdateAllUnitEquipmentSlot()
{
    for (const auto& [unitId, unit] : UserData::Instance()->UnitParameterDictionary)
        UpdateUnitEquipmentSlot(unitId);
}

// Too low a level doesn't rule a slot out as long as levelling up can reach it; CalcPortionInfo
// finds the experience items for that.
static bool CanBeFilled(const EquipSlot& slot)
{
    switch (UnitEquipmentStatus(slot.Status)) {
    case UnitEquipmentStatus::CAN_EQUIP:
    case UnitEquipmentStatus::CAN_CRAFT:
    case UnitEquipmentStatus::CAN_EQUIP_LV_SHORTAGE:
    case UnitEquipmentStatus::CAN_CRAFT_LV_SHORTAGE:
        return true;
    default:
        return false;
    }
}

static void AddTo(UnitUtility::Materials& sum, const UnitUtility::Materials& added)
{
    for (const auto& [id, count] : added)
        sum.Set(id, sum.Get(id, 0) + count);
}

static UnitUtility::Materials ExpItemsFor(int unitId, int level)
{
    // No items for level 0, for a level the unit already has, or for one above the team level,
    // which counts as out of reach.
    if (level < 1 || UnitUtility::OwnUnit(unitId).UnitLevel >= level || TeamLevel() < level)
        return {};
    return UnitUtility::CalcNeededStrengthItems(unitId, level);
}

// The places share what is held, the first one takes it. What was found for a place that the gold doesn't reach stays
// taken.
UnitUtility::BulkEquipment UnitUtility::CalcBulkEquipment(int unitId, bool withExpItems)
{
    auto user = UserData::Instance();
    // SkillupCost is taken off first, so equipment can't be planned with that gold.
    int64_t budget = user->TotalGold() - user->SkillupCost;
    BulkEquipment bulk;
    Holdings holdings;
    const List<EquipSlot>& slots = OwnUnit(unitId).EquipSlot;
    for (int i = 0; i < slots.Count(); i++) {
        if (!CanBeFilled(slots[i]))
            continue;
        auto plan = makeNeededCraftMaterials(slots[i].Id, holdings);
        // A slot that is too dear doesn't end the loop, as a cheaper one may still fit: with 1000
        // gold and costs of 600, 500 and 300, the first and third are filled. The sum is made in
        // 64 bits so that it can't overflow an int.
        if (!plan || budget < static_cast<int64_t>(bulk.gold) + plan->gold)
            continue;
        bulk.gold += plan->gold;
        // Keys are slot numbers from 1, not indexes from 0.
        bulk.slots.Add(i + 1, slots[i]);
        AddTo(bulk.materials, plan->materials);
    }
    // Has to wait until all slots are chosen, because the level to reach is the highest that one
    // of them requires.
    if (withExpItems)
        AddTo(bulk.materials, CalcPortionInfo(unitId, bulk));
    return bulk;
}

// Experience items are left out, so they can't make this true on their own.
bool UnitUtility::IsBulkEquipment(int unitId) { return CalcBulkEquipment(unitId, false).materials.Count() > 0; }

int UnitUtility::CalcNonEquipSlotCount(int unitId)
{
    int count = 0;
    // Counts slots that can't be filled as well; CanRankup relies on that to fail when one of them
    // remains.
    for (const EquipSlot& slot : OwnUnit(unitId).EquipSlot)
        count += slot.Status != static_cast<int>(UnitEquipmentStatus::EQUIPPED);
    return count;
}

bool UnitUtility::CanRankup(int unitId)
{
    // With 6 slots and 4 worn, both others must have been filled from the shared stock and gold.
    // If all are worn, 0 equals 0 and the answer is true.
    return CalcBulkEquipment(unitId, false).slots.Count() == CalcNonEquipSlotCount(unitId);
}

static int HeldEquipment(int id) { return UserData::Instance()->SearchPossession(eInventoryType::Equip, id); }

// Looks only one recipe deep, and not at the gold.
bool UnitUtility::IsPromotionPossible(const Materials& needed)
{
    Materials missing;
    for (const auto& [id, count] : needed) {
        if (HeldEquipment(id) >= count)
            continue;
        auto recipe = MasterDataManager::Instance()->masterEquipmentCraft->Get(id);
        if (!recipe || recipe->GetConditionEquipmentCount() < 1)
            return false;
        // Only the shortfall is made: 3 needed, 1 held and 5 parts for each add 5 * (3 - 1) = 10
        // to what is missing.
        for (int i = 0; i < recipe->GetConditionEquipmentCount(); i++)
            AddTo(missing, {{recipe->GetConditionEquipmentId(i),
                             recipe->GetConditionConsumeNum(i) * (count - HeldEquipment(id))}});
    }
    // Checked after all pieces are summed up, so two that need the same part can't both count on
    // the same stock.
    for (const auto& [id, count] : missing)
        if (HeldEquipment(id) < count)
            return false;
    return true;
}

// An empty result means that the piece is already worn, nullopt that it can't be had.
std::optional<UnitUtility::Materials> UnitUtility::CalcNeededItems(int unitId, const EquipSlot& slot)
{
    if (slot.IsSlot)
        return Materials();
    Holdings holdings;
    auto plan = makeNeededCraftMaterials(slot.Id, holdings);
    if (!plan)
        return std::nullopt;
    int level = ItemUtil::GetEquipmentData(slot.Id)->RequireLevel;
    if (OwnUnit(unitId).UnitLevel < level)
        AddTo(plan->materials, CalcNeededStrengthItems(unitId, level));
    return plan->materials;
}

// Pieces above the team level are skipped rather than capped: at team level 80, requirements of 40
// and 90 give 40. If none is left the result is 0, for which ExpItemsFor returns nothing.
int UnitUtility::calcMaxRequireLevel(const List<EquipSlot>& slots)
{
    int level = 0;
    for (const EquipSlot& slot : slots)
        if (auto equipment = MasterDataManager::Instance()->masterEquipmentData->Get(slot.Id))
            if (equipment->RequireLevel <= TeamLevel())
                level = std::max(level, equipment->RequireLevel);
    return level;
}

// Here slotIndex counts from 0, unlike the keys of BulkEquipment's slots.
UnitUtility::Materials UnitUtility::CalcPortionInfo(int unitId, int slotIndex)
{
    int equipmentId = OwnUnit(unitId).EquipSlot[slotIndex].Id;
    return ExpItemsFor(unitId, MasterDataManager::Instance()->masterEquipmentData->Get(equipmentId)->RequireLevel);
}

UnitUtility::Materials UnitUtility::CalcPortionInfo(int unitId, const BulkEquipment& bulk)
{
    List<EquipSlot> filled;
    for (const auto& [number, slot] : bulk.slots)
        filled.Add(slot);
    return ExpItemsFor(unitId, calcMaxRequireLevel(filled));
}

UnitUtility::Materials UnitUtility::CalcMaxPortionInfo(int unitId)
{
    return CalcNeededStrengthItems(unitId, TeamLevel());
}

int UnitUtility::EnhanceLevelMax(int equipmentId)
{
    auto equipment = MasterDataManager::Instance()->masterEquipmentData->Get(equipmentId);
    // The table is asked for one rank less, so a piece of PromotionLevel 3 looks up 2. Pieces
    // below 2 and ids without a row can't be enhanced.
    return equipment && equipment->PromotionLevel >= 2
               ? MasterDataManager::Instance()->masterEquipmentEnhanceData->LevelMax(equipment->PromotionLevel - 1)
               : 0;
}

// The points that each enhancement material and each piece of equipment would give
static List<int> EnhancementPoints()
{
    auto user = UserData::Instance();
    auto master = MasterDataManager::Instance();
    List<int> points;
    for (const UserItemParameter& item : user->ListUpStrengthenItems(false))
        if (item.ItemCount > 0)
            points.Add(master->masterItemData->Get(item.ItemId)->Value);
    user->InventoryForEach(eInventoryType::Equip, [&](const InventoryData& held) {
        auto equipment = held.Stock > 0 ? master->masterEquipmentData->Get(held.Id) : nullptr;
        if (equipment)
            points.Add(equipment->EnhancementPoint);
    });
    // Zeros have to go, because LeastEnhancement uses 0 for "nothing found yet".
    points.RemoveAll([](int point) { return point <= 0; });
    return points;
}

static int LeastEnhancement()   // 0: nothing to enhance with
{
    int least = 0;
    // The first value is taken as it is and later ones only if smaller: 8, 3, 5 give 3.
    for (int points : EnhancementPoints())
        least = least ? std::min(least, points) : points;
    return least;
}

bool UnitUtility::IsEnoughEnhanceUseGold()
{
    int64_t gold = UserData::Instance()->TotalGold();
    // Points are whole and at least 1, so with less gold than this the inventory needn't be
    // searched.
    if (gold < UnitDefine::MINIMUM_ENHANCE_USE_GOLD)
        return false;
    int points = LeastEnhancement();
    return points > 0 && gold >= static_cast<int64_t>(points) * UnitDefine::MINIMUM_ENHANCE_USE_GOLD;
}

bool UnitUtility::IsEnoughUniqueEnhanceUseGold(int slotIndex, int currentPoint)
{
    int points = LeastEnhancement();
    // The cost is looked up only if there is something to enhance with, so it isn't asked for 0
    // points.
    return points > 0 && UserData::Instance()->TotalGold() >=
                             MasterDataManager::Instance()->masterUniqueEquipmentEnhanceData->RequireCost(
                                 slotIndex, currentPoint, points);
}

int UnitUtility::GetUniqueEquipSlotNum(int unitId)
{
    // Ownership is tested before OwnUnit is asked for the rank. The limit is the fixed rank Gold1,
    // not UniqueEquipRank.
    if (!UserData::Instance()->IsMyUnit(unitId) ||
        OwnUnit(unitId).PromotionLevel < static_cast<int>(ePromotionLevel::Gold1))
        return 0;
    auto equipment = MasterDataManager::Instance()->masterUnitUniqueEquip->Get(unitId);
    return equipment ? equipment->equip_slot : 0;
}

// A flag in the form of a number, not a count: two worn pieces still give 1.
static int WearsAny(const List<EquipSlot>& slots)
{
    for (const EquipSlot& slot : slots)
        if (slot.IsSlot)
            return 1;
    return 0;
}

int UnitUtility::GetUniqueEquipInfo(const UnitData& unit) { return WearsAny(unit.UniqueEquipSlot); }
int UnitUtility::GetUniqueEquipInfo(const UnitParameter& unit)
{
    return unit.UniqueData ? GetUniqueEquipInfo(*unit.UniqueData) : 0;
}
int UnitUtility::GetUniqueEquipInfo(const UnitDataForView& unit) { return WearsAny(unit.UniqueEquipSlot); }
int UnitUtility::GetUniqueEquipInfo(const MyLogUnitData& unit) { return WearsAny(unit.UniqueEquipSlot); }
int UnitUtility::GetUniqueEquipInfo(const DungeonUnit& unit)
{
    for (int equipped : unit.UniqueEquippedList)
        if (equipped)
            return 1;
    return 0;
}

// Tells whether the unit has reached unique equipment, by table and rank; whether it wears any
// isn't looked at.
bool UnitUtility::CheckEquippedUnique(const UnitData& unit)
{
    return MasterDataManager::Instance()->masterUnitUniqueEquip->HasKey(unit.Id) &&
           unit.PromotionLevel >= UniqueEquipRank();
}

bool UnitUtility::IsUniqueEquipmentStrength(const UnitData& unit, int slotIndex)
{
    if (slotIndex < 0 || slotIndex >= unit.UniqueEquipSlot.Count())
        return false;
    const EquipSlot& slot = unit.UniqueEquipSlot[slotIndex];
    auto& levels = *MasterDataManager::Instance()->masterUniqueEquipmentEnhanceData;
    // Only a worn piece can be strengthened, and the limit depends on its rank, so a rank-up may
    // make this true again.
    return slot.IsSlot && slot.EnhancementLevel < levels.LimitLevel(slotIndex, slot.Rank);
}

static List<int> OpenQuestsThatDrop(int id)
{
    List<int> quests = QuestUtility::CreateRewardItemList(id);
    // A quest stays only if the player's quest map has it and his team level meets the area's
    // condition.
    quests.RemoveAll([](int questId) {
        return !UserData::Instance()->QuestMapParameterDictionary.ContainsKey(questId) ||
               TeamLevel() < QuestUtility::GetNextAreaReleaseCondition(QuestUtility::GetAreaId(questId));
    });
    return quests;
}

static void AddIfNew(UnitUtility::ObtainQuests& quests, int id, const List<int>& added)
{
    // The first list found for an id stays, since different parts may lead down to the same
    // material.
    if (!quests.ContainsKey(id))
        quests.Add(id, added);
}

// An item's quests are listed under the equipment that needs it.
UnitUtility::ObtainQuests UnitUtility::getEquipmentObtainQuestList(int equipmentId)
{
    ObtainQuests quests;
    if (!ItemUtil::GetEquipmentData(equipmentId))
        return quests;
    auto recipe = ItemUtil::GetEquipmentCraft(equipmentId);
    if (!recipe) {
        // Without a recipe the piece itself must drop. The entry is made even if no quest is open,
        // so that QuestsForSlots can see the gap.
        quests.Add(equipmentId, OpenQuestsThatDrop(equipmentId));
        return quests;
    }
    for (int i = 0; i < recipe->GetConditionEquipmentCount(); i++) {
        int id = recipe->GetConditionEquipmentId(i);
        bool isEquipment = bool(ItemUtil::GetEquipmentData(id));
        auto type = isEquipment ? eInventoryType::Equip : eInventoryType::Item;
        // Parts held in sufficient number need no quests, so a recipe whose parts are all there
        // gives an empty result.
        if (UserData::Instance()->SearchPossession(type, id) >= recipe->GetConditionConsumeNum(i))
            continue;
        // Equipment is followed down to pieces without a recipe, while an item ends the descent
        // here.
        if (isEquipment)
            for (const auto& [material, list] : getEquipmentObtainQuestList(id))
                AddIfNew(quests, material, list);
        else
            AddIfNew(quests, equipmentId, OpenQuestsThatDrop(id));
    }
    return quests;
}

static Dictionary<int, UnitUtility::ObtainQuests> QuestsForSlots(int unitId, const List<EquipSlot>& slots)
{
    Dictionary<int, UnitUtility::ObtainQuests> all;
    for (const EquipSlot& slot : slots) {
        // Calculated now instead of read from the slot, so it doesn't depend on an earlier update.
        // Pieces that can be made or lack only level or rank are left out.
        auto status = UnitUtility::EquipmentStatusCalc(unitId, slot);
        if ((status != UnitEquipmentStatus::NO_POSSESION && status != UnitEquipmentStatus::NO_POSSESION_CANNOT_CRAFT) ||
            all.ContainsKey(slot.Id))
            continue;
        auto quests = UnitUtility::getEquipmentObtainQuestList(slot.Id);
        bool isAllFound = true;
        for (const auto& [material, list] : quests)
            isAllFound &= !list.IsEmpty();
        // One material without an open quest drops the whole piece. An empty result passes this
        // test, so a piece may be listed with nothing under it.
        if (isAllFound)
            all.Add(slot.Id, quests);
    }
    return all;
}

Dictionary<int, UnitUtility::ObtainQuests> UnitUtility::GetUnitObtainEquipmentQuestList(int unitId)
{
    return QuestsForSlots(unitId, OwnUnit(unitId).EquipSlot);
}

Dictionary<int, UnitUtility::ObtainQuests> UnitUtility::GetUnitObtainUniqueEquipmentQuestList(int unitId)
{
    return QuestsForSlots(unitId, OwnUnit(unitId).UniqueEquipSlot);
}

bool UnitUtility::IsObtainEquipment(int unitId)
{
    // The count is checked because a listed piece may have no quests under it.
    for (const auto& [equipmentId, quests] : GetUnitObtainEquipmentQuestList(unitId))
        if (quests.Count() > 0)
            return true;
    return false;
}

bool UnitUtility::IsObtainEquipment(int unitId, int equipmentId)
{
    // Being listed is enough here, whereas the overload for the whole unit also wants an entry
    // under the piece.
    return GetUnitObtainEquipmentQuestList(unitId).ContainsKey(equipmentId);
}

bool UnitUtility::IsObtainUniqueEquipment(int unitId, int equipmentId)
{
    return GetUnitObtainUniqueEquipmentQuestList(unitId).ContainsKey(equipmentId);
}
