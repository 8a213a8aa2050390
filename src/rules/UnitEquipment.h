// What a unit wears and what it could wear: the state of its places, filling them all at once, enhancement, and where
// missing pieces are found. Operations on a unit's id mean the one that the player has.
#pragma once

#include "rules/UnitCraft.h"

struct DungeonUnit;
struct MyLogUnitData;
struct UnitParameter;

namespace UnitUtility {

UnitDefine::UnitEquipmentStatus EquipmentStatusCalc(int unitId, const EquipSlot& slot);
void UpdateUnitEquipmentSlot(int unitId);   // the state of all its places
void UpdateAllUnitEquipmentSlot();

// The next four count on the places' states.
struct BulkEquipment {
    Dictionary<int, EquipSlot> slots;   // that can be filled, by their numbers from 1
    Materials materials;                // for all of them; EquipDictionaryToList makes the request's list of it
    int gold = 0;
};
BulkEquipment CalcBulkEquipment(int unitId, bool withExpItems);   // with those for the levels that it needs
bool IsBulkEquipment(int unitId);
bool CanRankup(int unitId);   // once everything is equipped
int CalcNonEquipSlotCount(int unitId);

bool IsPromotionPossible(const Materials& needed);   // these pieces are held, or what they are made of

// What one place needs, with the items for the level; nothing when it can't be had.
std::optional<Materials> CalcNeededItems(int unitId, const EquipSlot& slot);
int calcMaxRequireLevel(const List<EquipSlot>& slots);   // as far as the player's level allows
Materials CalcPortionInfo(int unitId, int slotIndex);    // items for the level
Materials CalcPortionInfo(int unitId, const BulkEquipment& bulk);
Materials CalcMaxPortionInfo(int unitId);   // for the player's level

int EnhanceLevelMax(int equipmentId);   // of ordinary equipment; 0 for the lowest grade, which isn't worth it

// Enhancement: whether the gold is there for the smallest step
bool IsEnoughEnhanceUseGold();
bool IsEnoughUniqueEnhanceUseGold(int slotIndex, int currentPoint);

// Equipment of its own. A unit can have it from a certain rank on.
int UniqueEquipRank();   // from which on it may be made
int GetUniqueEquipSlotNum(int unitId);
int GetUniqueEquipInfo(const UnitData& unit);   // 1: it wears some
int GetUniqueEquipInfo(const UnitParameter& unit);
int GetUniqueEquipInfo(const UnitDataForView& unit);
int GetUniqueEquipInfo(const DungeonUnit& unit);
int GetUniqueEquipInfo(const MyLogUnitData& unit);
bool CheckEquippedUnique(const UnitData& unit);
bool IsUniqueEquipmentStrength(const UnitData& unit, int slotIndex);   // it can be enhanced

// The quests that bring what is missing, by material
using ObtainQuests = Dictionary<int, List<int>>;
ObtainQuests getEquipmentObtainQuestList(int equipmentId);
Dictionary<int, ObtainQuests> GetUnitObtainEquipmentQuestList(int unitId);   // by the piece in the place
Dictionary<int, ObtainQuests> GetUnitObtainUniqueEquipmentQuestList(int unitId);
bool IsObtainEquipment(int unitId);
bool IsObtainEquipment(int unitId, int equipmentId);
bool IsObtainUniqueEquipment(int unitId, int equipmentId);

}
