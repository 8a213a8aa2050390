// Units grow by experience from sweets, by skills that gold raises, by what they wear and in rank once they wear all that
// belongs to theirs, and by another star for memories. The server says what has become of the unit, and what is left of all
// that it took.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/CurrencyRecords.h"
#include "data/InventoryInfo.h"
#include "data/UnitRequests.h"

struct ItemInfo {
    void Fields(FieldList& list);

    int ItemId = 0;
    int ItemNum = 0;      // that are used
    int CurrentNum = 0;   // that the player has
};
List<ItemInfo> ItemsToUse(const Dictionary<int, int>& counts);   // by their ids

struct UseExpItemPostParam {
    void Fields(FieldList& list);

    List<ItemInfo> itemList;
    int unitId;
};
struct UseExpItemReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> ItemData;   // what is left
    Shared<::UnitData> UnitData;
};

struct UnitEquipPostParam {
    void Fields(FieldList& list);

    int unitId;
    int equipSlotNum;   // from 1
};
struct UnitEquipReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
    InventoryInfo EquipData;   // what is left of the piece
};

struct UnitGrowthReceiveParam : BaseReceiveParam {
    void Apply();

    Shared<::UnitData> UnitData;
    List<InventoryInfo> EquipList, ItemData;   // what is left of them
    Shared<::UserGold> UserGold;
};

// The pieces that are used up may be made on the way: the recipe has all that this takes.
struct UnitCraftEquipPostParam {
    void Fields(FieldList& list);

    int unitId;
    int equipSlotNum;
    List<UserEquipParameterIdCount> equipRecipeList;
    List<ItemInfo> itemList;   // sweets, as far as it lacks levels for the piece
};
struct UnitCraftEquipReceiveParam : UnitGrowthReceiveParam {
    void Fields(FieldList& list);
};

struct UnitMultiEquipPostParam {
    void Fields(FieldList& list);

    int unitId;
    List<int> equipSlotNumList;
    List<UserEquipParameterIdCount> equipRecipeList;
    List<ItemInfo> itemList;
};
struct UnitMultiEquipReceiveParam : UnitGrowthReceiveParam {
    void Fields(FieldList& list);
};

// All that makes it stronger now, at once
struct AutomaticEnhancePostParam {
    void Fields(FieldList& list);

    int unitId;
    List<ItemInfo> itemList;
    List<UserEquipParameterIdCount> equipRecipeList;
    List<int> equipSlotNumList;
    List<SkillLevelUpDetail> skillLevelupList;
};
struct AutomaticEnhanceReceiveParam : UnitGrowthReceiveParam {
    void Fields(FieldList& list);
};

struct UnitPromotionPostParam {
    void Fields(FieldList& list);

    int unitId;
    int currentPromotionLevel;
};
struct UnitPromotionReceiveParam : UnitGrowthReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> RefundItems;   // for enhanced pieces that it leaves behind: what there is of them now
    int AddPresentCount = 0;           // and what the player couldn't carry
};

struct UnitEquipPromotionPostParam {
    void Fields(FieldList& list);

    int unitId;
    List<UserEquipParameterIdCount> equipRecipeList;
    List<ItemInfo> itemList;
};
struct UnitEquipPromotionReceiveParam : UnitPromotionReceiveParam {
    void Fields(FieldList& list);
};

struct UnitEvolutionPostParam {
    void Fields(FieldList& list);

    int unitId;
    int currentUnitRarity;
};
struct UnitEvolutionReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<::UnitData>> UnitDataList;   // all forms of the character
    Shared<::UserGold> UserGold;
    List<InventoryInfo> ItemData;
};

struct SkillLevelUpPostParam {
    void Fields(FieldList& list);

    int unitId;
    List<SkillLevelUpDetail> skillLevelupList;
};
struct SkillLevelUpReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
    Shared<::UserGold> UserGold;
    List<InventoryInfo> ItemData;
};

// A skill of one of its character's other forms takes a free place, or leaves it.
struct SkillSetFreePostParam {
    void Fields(FieldList& list);

    int unitId;
    int location;
    int originUnitId;
    int originLocation;
};
struct SkillSetFreeReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
};
struct SkillRemoveFreePostParam {
    void Fields(FieldList& list);

    int unitId;
    int location;
};
struct SkillRemoveFreeReceiveParam : SkillSetFreeReceiveParam {
    void Fields(FieldList& list);
};
