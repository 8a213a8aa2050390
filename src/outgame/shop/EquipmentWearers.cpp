/*
 * Answers who can wear a piece of equipment, who already does, and how that looks on a unit's
 * icon. With addCraft a piece also stands for what can be made of it, which
 * createCanCraftEquipList collects. GetUnitListCanEquip goes by the master data of a unit's
 * present rank, while the checks for worn and empty places go by the unit's own slots through
 * CountPlaces.
 */
#include "outgame/shop/EquipmentWearers.h"

#include "core/util/ColorUtil.h"
#include "data/UnitParameter.h"
#include "data/eInventoryType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentCraft.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/unit/MasterUnitPromotion.h"
#include "player/UserData.h"
#include "ui/unit/UnitIcon.h"

// The piece, and all that is made of it, directly or by way of others
static List<int> createCanCraftEquipList(int equipId)
{
    List<int> pieces{equipId};
    // The list grows while it is walked, so the count is read anew each time. If 1 goes into 2 and
    // 2 into 3, the result is {1, 2, 3}. A piece that is already there isn't added again, so the
    // loop ends even if recipes form a circle.
    for (int i = 0; i < pieces.Count(); i++)
        for (auto recipe : MasterDataManager::Instance()->masterEquipmentCraft->dictionary())
            if (recipe->ConditionEquipmentId.Contains(pieces[i]))
                pieces.AddIfNoContains(recipe->Id);
    return pieces;
}

static bool Wears(const UnitParameter& unit, int equipId)
{
    // Looks at what the present rank asks for, whether or not it is worn. A rank without a row
    // counts as no.
    const UnitData& data = *unit.UniqueData;
    auto rank = MasterDataManager::Instance()->masterUnitPromotion->Get(data.Id, data.PromotionLevel);
    return rank && rank->equip_slot.Contains(equipId);
}

List<Shared<UnitParameter>> ShopUtility::GetUnitListCanEquip(int equipId, bool addCraft, bool sort)
{
    List<Shared<UnitParameter>> units;
    // A unit can match several pieces, but is listed once.
    for (int piece : addCraft ? createCanCraftEquipList(equipId) : List<int>{equipId})
        for (const auto& [id, unit] : UserData::Instance()->UnitParameterDictionary)
            if (Wears(*unit, piece))
                units.AddIfNoContains(unit);
    if (sort)
        units.Sort([](const Shared<UnitParameter>& a, const Shared<UnitParameter>& b) {
            const UnitData &one = *a->UniqueData, &other = *b->UniqueData;
            // Strongest first; equal power is settled by level, then by the higher id, so the
            // order is always the same.
            return std::tuple(one.Power, one.UnitLevel, one.Id) > std::tuple(other.Power, other.UnitLevel, other.Id);
        });
    return units;
}

// How many of its places are for this piece, and in how many of them it is worn
static std::pair<int, int> CountPlaces(const UnitParameter& unit, int equipId)
{
    int places = 0, worn = 0;
    // The same piece can have several places. With two of them and one filled, the result is {2,
    // 1}.
    for (const EquipSlot& slot : unit.UniqueData->EquipSlot)
        if (slot.Id == equipId) {
            places++;
            worn += slot.IsSlot;
        }
    return {places, worn};
}

static bool HasEmptyPlace(const UnitParameter& unit, const List<int>& pieces)
{
    // One free place for one of the pieces is enough.
    for (int piece : pieces)
        if (auto [places, worn] = CountPlaces(unit, piece); worn < places)
            return true;
    return false;
}

bool ShopUtility::CheckUnitCanEquip(const UnitParameter& unit, int equipId, bool addCraft)
{
    // Asks for a free place alone; the required level is not looked at here, unlike in
    // CanSomebodyWear.
    return HasEmptyPlace(unit, addCraft ? createCanCraftEquipList(equipId) : List<int>{equipId});
}

// Who has no place for any of it counts as having all that he can wear.
bool ShopUtility::CheckUnitEquiped(const UnitParameter& unit, int equipId, bool addCraft, bool allCheck)
{
    for (int piece : addCraft ? createCanCraftEquipList(equipId) : List<int>{equipId})
        if (auto [places, worn] = CountPlaces(unit, piece); places > 0)
            return allCheck ? worn == places : worn > 0;
    return allCheck;
}

void ShopUtility::SetUnitEquiped(UnitIcon& icon, const UnitParameter& unit, int equipId, eUnitIconScale scale)
{
    auto equipment = MasterDataManager::Instance()->masterEquipmentData->Get(equipId);
    const UnitData& data = *unit.UniqueData;
    // Without a row for the piece there is no level to miss, so the unit doesn't count as too low.
    bool isLevelShort = equipment && data.UnitLevel < equipment->RequireLevel;
    bool isWorn = CheckUnitEquiped(unit, equipId, true, true);
    icon.SetUnitIconForUserUnit(data.Id);
    icon.SetScale(scale);
    icon.SetTopLeftValue(eUnitIconTopLeftSprite::NONE, "");
    icon.SetDisable(isLevelShort || isWorn);
    // A level that is too low goes before worn: if both hold, the icon shows LEVEL_SHORT. It is
    // disabled either way.
    if (isLevelShort) {
        icon.SetBottomLabel(eUnitIconBottomLabel::LEVEL_SHORT);
        icon.SetOverBottomTextGradation(eColorGradation::Alert);
    } else if (isWorn) {
        icon.SetBottomLabel(eUnitIconBottomLabel::ALREADY_EQUIP);
    }
}

bool ShopUtility::CanSomebodyWear(eInventoryType type, int id)
{
    bool isWorn = type == eInventoryType::Equip || type == eInventoryType::Design || type == eInventoryType::Piece;
    // A design or a piece is looked up by its id among the equipment too; other types, and ids
    // without a row, end in false.
    auto equipment = isWorn ? MasterDataManager::Instance()->masterEquipmentData->Get(id) : nullptr;
    if (!equipment)
        return false;
    // Collected once before the loop, since it goes through the recipes again for each piece
    // found.
    const List<int> pieces = createCanCraftEquipList(id);
    for (const auto& [unitId, unit] : UserData::Instance()->UnitParameterDictionary)
        if (unit->UniqueData->UnitLevel >= equipment->RequireLevel && HasEmptyPlace(*unit, pieces))
            return true;
    return false;
}
