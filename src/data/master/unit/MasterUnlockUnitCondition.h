// What it takes to obtain a unit.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct UnlockUnitCondition {
    COLUMNS(
        int unit_id = 0;
        std::string COLUMN(unit_name) Name;
        int COLUMN(class_id) Class = 0, COLUMN(pre_unit_id) PreUnitId = 0;   // the unit after which it is listed
        List<int> condition_type = List<int>(5), condition_type_detail = List<int>(5), condition_id = List<int>(5),
            count = List<int>(5);
        int release_effect_type = 0;   // 0: as that of the character's second form
    )
    PRIMARY_KEY(unit_id)

    enum class ConsumeType { None, Item, Equip, UnitLv, Rarity };
    enum class ConsumeDetail { Item = 1, Material, Equip, Gold };
    struct ConsumeInfo {
        ConsumeType Type;
        ConsumeDetail Detail;
        int Count, Id;
    };
    List<ConsumeInfo> ConsumeArray() const;   // the five conditions

    struct Pair {
        int Id, Num;
        bool operator==(const Pair&) const = default;
    };

    // What is given away for it:
    int MaterialId() const { return LastCost(ConsumeDetail::Material).Id; }   // the unit's own material
    int ConsumeMaterialNum() const { return LastCost(ConsumeDetail::Material).Num; }
    int ConsumeGold() const { return LastCost(ConsumeDetail::Gold).Num; }
    List<Pair> Item() const { return Costs(ConsumeDetail::Item); }
    List<Pair> Equip() const { return Costs(ConsumeDetail::Equip); }

private:
    List<Pair> Costs(ConsumeDetail detail) const;
    Pair LastCost(ConsumeDetail detail) const;
};

}

class MasterUnlockUnitCondition final : public MasterTable<Master::UnlockUnitCondition> {
public:
    int GetEffectType(int unitId);   // how obtaining it is celebrated
};
