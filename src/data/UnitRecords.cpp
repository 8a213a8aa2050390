/*
 * Turns what replays, dungeons and towers tell of units into two common forms: UnitDataForView to
 * show a unit, and ContinuousUnit to carry its HP, energy and skill counters on.
 */
#include "data/UnitRecords.h"

#include "data/DungeonRecords.h"
#include "data/TowerRecords.h"
#include "data/UnitDataForView.h"

FIELDS(ReplayUnitDataForView, Id, UnitLevel, UnitRarity, PromotionLevel, Optional(SkinData), Optional(UniqueEquipSlot),
       Optional(IsAlive))
FIELDS(UnitHpInfo, viewerId, unitId, Optional(hp))

ContinuousUnit::ContinuousUnit(const DungeonUnit& unit)
    : UnitId(unit.UnitId), Hp(unit.Hp), Energy(unit.Energy), SkillLimitCounter(unit.SkillLimitCounter)
{
}

// Tower units bring an IdentifyNum; with those of a dungeon it stays 0.
ContinuousUnit::ContinuousUnit(const TowerUnit& unit)
    : UnitId(unit.UnitId), IdentifyNum(unit.IdentifyNum), Hp(unit.Hp), Energy(unit.Energy),
      SkillLimitCounter(unit.SkillLimitCounter)
{
}

Shared<UnitDataForView> UnitUtility::ConvertReplayUnitData(const ReplayUnitDataForView& unit)
{
    // Filled by position, so the order must be that of the fields of UnitDataForView. The 0 is the
    // power, which the replay's record doesn't have.
    return MakeShared<UnitDataForView>(UnitDataForView{unit.Id, unit.UnitLevel, unit.UnitRarity, unit.PromotionLevel, 0,
                                                       unit.SkinData, unit.UniqueEquipSlot});
}

// The type of the list picks the constructor of ContinuousUnit. Order and length stay the same,
// and no entry may be empty.
template <class Unit>
static List<Shared<ContinuousUnit>> ToContinuous(const List<Shared<Unit>>& units)
{
    List<Shared<ContinuousUnit>> result;
    for (const Shared<Unit>& unit : units)
        result.Add(MakeShared<ContinuousUnit>(*unit));
    return result;
}

List<Shared<ContinuousUnit>>
UnitUtility::ConvertDungeonUnitListToContinuous(const List<Shared<DungeonUnit>>& units)
{
    return ToContinuous(units);
}

List<Shared<ContinuousUnit>> UnitUtility::ConvertTowerUnitListToContinuous(const List<Shared<TowerUnit>>& units)
{
    return ToContinuous(units);
}
