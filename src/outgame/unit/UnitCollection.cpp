/*
 * Works out the two lists of units afresh at each call, from the unlock conditions in the master
 * data and from what the player owns. Each condition's unit passes CanBeMet, then goes to the
 * ready or the locked ones. The ready ones are put before the owned units, which come in the order
 * asked for, while SortLocked gives the locked ones a fixed order.
 */
#include "outgame/unit/UnitCollection.h"

#include "core/time/TimeUtil.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnlockUnitCondition.h"
#include "player/UserData.h"
#include "rules/UnitNotification.h"

#include <tuple>

using UnitPlateType = UnitListPlate::UnitPlateType;

static bool CanBeMet(const Master::UnitData& unit, eUnitBattlePos position)
{
    auto user = UserData::Instance();
    return (position == eUnitBattlePos::ALL ||
            UnitUtility::GetUnitPosType(static_cast<float>(unit.SearchAreaWidth)) == position) &&
           unit.OnlyDispOwned < 1 && !user->IsMyUnit(unit.UnitId) &&
           TimeUtil::IsWithinTheTimeLimit(user->NowUnixTime(), unit.StartTime, unit.EndTime);
}

// Compares class id first, then stars, then unit id. The unit id settles all ties, so the order
// doesn't change from call to call.
static void SortLocked(List<UnitListPlates::Unit>& units)
{
    auto key = [](const UnitListPlates::Unit& unit) {
        return std::tuple(UnitUtility::GetClassId(unit.unitId),
                          MasterDataManager::Instance()->masterUnitData->Get(unit.unitId)->Rarity, unit.unitId);
    };
    units.Sort([&](const auto& a, const auto& b) { return key(a) < key(b); });
}

UnitCollection::Lists UnitCollection::Sorted(const UnitSort::Order& order)
{
    auto user = UserData::Instance();
    auto master = MasterDataManager::Instance();
    Lists lists;
    List<UnitListPlates::Unit> ready;
    for (auto condition : master->masterUnlockUnitCondition->dictionary()) {
        int unitId = condition->unit_id;
        auto unit = master->masterUnitData->Get(unitId);
        // A condition that names an earlier unit is for another form, which stays hidden until
        // that earlier unit is owned.
        bool isForm = condition->PreUnitId != 0;
        if (!unit || !CanBeMet(*unit, order.position) || (isForm && !user->IsMyUnit(condition->PreUnitId)))
            continue;
        if (UnitUtility::CanReleaseUnit(unitId))
            ready.Add({unitId, isForm ? UnitPlateType::CLASS_GET : UnitPlateType::UNIT_GET});
        else
            lists.locked.Add({unitId, isForm ? UnitPlateType::CLASS_UNGET : UnitPlateType::UNIT_UNGET});
    }
    for (int i = ready.Count() - 1; i >= 0; i--)   // the latest first
        lists.first.Add(ready[i]);
    // Owned units keep the default type NONE, by which the plates know that there is nothing to
    // collect.
    for (const auto& unit : UnitSort::SortUnit(order, user->UnitParameterDictionary, nullptr, true))
        if (!UnitUtility::IsEnemyUnit(unit.key))
            lists.first.Add({unit.key});
    SortLocked(lists.locked);
    return lists;
}
