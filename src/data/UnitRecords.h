// What is told of single units besides UnitData: in replays, and from one battle to the next.
#pragma once

#include "data/SkillLimitCounter.h"
#include "data/UnitData.h"

struct DungeonUnit;
struct TowerUnit;

// One of those who fought in a replay
struct ReplayUnitDataForView {
    void Fields(FieldList& list);

    int Id = 0;
    int UnitLevel = 0;
    int UnitRarity = 0;
    int PromotionLevel = -1;   // an ePromotionLevel
    Shared<::SkinData> SkinData;   // may be empty
    List<EquipSlot> UniqueEquipSlot;
    int IsAlive = 1;   // 0: it fell
};

// The HP that a unit of a player has left
struct UnitHpInfo {
    void Fields(FieldList& list);

    int viewerId = 0;
    int unitId = 0;
    int hp = 0;
};

// What a unit brings along from its last battle
struct ContinuousUnit {
    ContinuousUnit() = default;
    explicit ContinuousUnit(const DungeonUnit& unit);
    explicit ContinuousUnit(const TowerUnit& unit);

    int UnitId = 0;
    int IdentifyNum = 0;   // tells enemies with the same id apart
    int Hp = 0;
    int Energy = 0;
    List<::SkillLimitCounter> SkillLimitCounter;
};

namespace UnitUtility {

Shared<UnitDataForView> ConvertReplayUnitData(const ReplayUnitDataForView& unit);
List<Shared<ContinuousUnit>> ConvertDungeonUnitListToContinuous(const List<Shared<DungeonUnit>>& units);
List<Shared<ContinuousUnit>> ConvertTowerUnitListToContinuous(const List<Shared<TowerUnit>>& units);

}
