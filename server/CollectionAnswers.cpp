// Characters who come for their memories, and how each of them looks.
#include "data/UnitData.h"
#include "data/UnitUtility.h"
#include "data/UserRecords.h"
#include "data/master/unit/MasterUnlockUnitCondition.h"
#include "outgame/unit/CollectionRequests.h"
#include "server/Collection.h"
#include "server/Household.h"
#include "server/Rewards.h"

namespace {

// The piece of a player's data that says who has come to him. Units are listed one by one,
// characters once, however many of their units are there.
struct Company {
    void Fields(FieldList& list);

    List<Shared<UnitData>> unitList;
    List<Shared<UserChara>> userCharaInfo;

    // Null if this unit hasn't come.
    Shared<UnitData> Find(int unitId) const;
    // Doesn't look whether the unit is there already; Welcome does that before it calls.
    void Add(Shared<UnitData> unit);
};

}

FIELDS(Company, unitList, userCharaInfo)

Shared<UnitData> Company::Find(int unitId) const
{
    for (const auto& unit : unitList)
        if (unit->Id == unitId)
            return unit;
    return nullptr;
}

void Company::Add(Shared<UnitData> unit)
{
    unitList.Add(unit);
    // Another unit of the same character may have come earlier. Its record then stays as it is,
    // and no second one is made.
    int charaId = UnitUtility::GetCharaId(unit->Id);
    for (const auto& character : userCharaInfo)
        if (character->CharaId == charaId)
            return;
    userCharaInfo.Add(MakeShared<UserChara>(UserChara{.CharaId = charaId}));
}

Shared<UnitData> Welcome(Visit& visit, int unitId)
{
    auto company = visit.player.Read<Company>();
    if (company.Find(unitId))
        return nullptr;
    MasterBook book;
    // A newcomer starts with the stars that the master data give this unit.
    int stars = book.NumberOf("SELECT rarity FROM unit_data WHERE unit_id = ", unitId);
    Shared<UnitData> unit = book.Newcomer(unitId, stars, visit.time);
    company.Add(unit);
    // What Read gave is a copy, so without this the newcomer would be forgotten after the request.
    visit.player.Write(company);
    return Household::AsItIsNow(*unit);
}

// What it takes: items, the character's memories, and equipment
static List<InventoryInfo> CostsOf(const Query& condition)
{
    using enum Master::UnlockUnitCondition::ConsumeDetail;
    // The layout follows the columns that Unlock selects: four for each of five conditions, namely
    // type, detail, id and count. The second condition thus starts at i = 4, with its id in column
    // 6 and its count in column 7.
    constexpr int CONDITIONS = 5, COLUMNS = 4, SPENT = 1;
    List<InventoryInfo> costs;
    for (int i = 0; i < CONDITIONS * COLUMNS; i += COLUMNS) {
        auto detail = Master::UnlockUnitCondition::ConsumeDetail(condition.GetInt(i + 1));
        // Materials are taken from the same stock as items, and equipment has one of its own.
        // Other kinds of conditions cost nothing and are passed over.
        if (condition.GetInt(i) == SPENT && (detail == Item || detail == Material || detail == Equip))
            costs.Add({.Id = condition.GetInt(i + 2),
                       .Type = detail == Equip ? eInventoryType::Equip : eInventoryType::Item,
                       .Count = condition.GetInt(i + 3)});
    }
    return costs;
}

// Characters who can come at any time have neither a start nor an end.
static std::string IsInTime(int64_t time)
{
    std::string now = MasterBook::Date(time);
    // Dates are compared as text. An empty or missing start becomes '0', which sorts before any
    // year from 1000 on, and a missing end becomes '9', which sorts after the years up to 8999.
    return "ifnull(nullif(start_time, ''), '0') <= " + now + " AND " + now + " <= ifnull(nullif(end_time, ''), '9')";
}

// Who is there already has come: the answer to the first request was lost on its way.
static UnlockUnitReceiveParam Unlock(Visit& visit, const UnlockUnitPostParam& request)
{
    MasterBook book;
    Query condition = book.master.Query(
        "SELECT " + MasterBook::Columns("condition_type_N, condition_type_detail_N, condition_id_N, count_N", 5) +
        ", pre_unit_id FROM unlock_unit_condition JOIN unit_data USING (unit_id) WHERE only_disp_owned = 0 AND " +
        IsInTime(visit.time) + " AND unit_id = " + std::to_string(request.unitId));
    // No row means that the unit is unknown, has no such condition or is out of its time.
    if (!condition.Step())
        throw Refusal("This character can't come to you now.");
    auto company = visit.player.Read<Company>();
    // If he is there already, the costs below are listed with their stock but not taken again.
    Shared<UnitData> unit = company.Find(request.unitId);
    UnlockUnitReceiveParam answer;
    for (InventoryInfo& cost : CostsOf(condition)) {
        if (!unit && !Rewards::Take(visit.player, cost))
            throw Refusal("You don't have enough memories of this character.");
        // Read after the taking, so that the answer shows what is left.
        cost.Stock = Rewards::StockOf(visit.player, cost);
        answer.ItemData.Add(cost);
    }
    if (!unit) {
        // Column 20 is pre_unit_id, right behind the 5 * 4 columns of the conditions. 0 means that
        // nobody has to come first.
        if (int before = condition.GetInt(20); before != 0 && !company.Find(before))
            throw Refusal("Somebody else must come to you first.");
        // Not null, for Find has just missed him. Welcome reads and writes the company itself, so
        // the copy held here is out of date from now on.
        unit = Welcome(visit, request.unitId);
    }
    answer.UnitData = Household::AsItIsNow(*unit);
    return answer;
}

// 0 means that no look is chosen; 2 is none of the looks.
static bool IsLook(int look) { return look == 0 || look == 1 || look == 3; }

static void ChangeSkin(Visit& visit, const ChangeSkinPostParam& request)
{
    constexpr int OWN_MOTION = 2;
    const SkinDataForRequest& looks = request.skinDataForRequest;
    Household home(visit);
    UnitData& unit = home.UnitOf(looks.unitId);
    bool isChosen = looks.iconSkinId != 0 || looks.sdSkinId != 0 || looks.stillSkinId != 0;
    bool hasMotion =
        MasterBook().NumberOf("SELECT count(*) FROM unit_motion_list WHERE unit_id = ", looks.unitId) > 0;
    // All is checked before anything changes. The stars count only if some look is chosen, so
    // going back to 0 is open to every unit. Motions go from 0 to 2 for a unit in
    // unit_motion_list, and for others 0 is the only one.
    if (!IsLook(looks.iconSkinId) || !IsLook(looks.sdSkinId) || !IsLook(looks.stillSkinId) ||
        (isChosen && unit.UnitRarity < UnitDefine::SKIN_CHANGE_RARITY) || looks.motionId < 0 ||
        looks.motionId > (hasMotion ? OWN_MOTION : 0))
        throw Refusal("This character has no such looks.");
    unit.UpdateSkinData({looks.iconSkinId, looks.sdSkinId, looks.stillSkinId, looks.motionId});
    home.Save();
}

void AddCollectionAnswers(Api& api)
{
    api.Add("unit/change_skin", ChangeSkin);
    api.Add("unit/unlock_unit", Unlock);
}
