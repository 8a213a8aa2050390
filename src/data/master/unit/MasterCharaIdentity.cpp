/*
 * Compares units by their chara_type, looked up by unit id; units without a row are passed over or
 * count as different.
 */
#include "data/master/unit/MasterCharaIdentity.h"

bool MasterCharaIdentity::IsSameChara(int originUnitId, int targetUnitId)
{
    auto origin = Get(originUnitId), target = Get(targetUnitId);
    return originUnitId != targetUnitId && origin && target && origin->chara_type == target->chara_type;
}

List<int> MasterCharaIdentity::GetSameCharaList(const List<int>& partyList, int supportUnitId)
{
    constexpr int SUPPORT = 1;
    Dictionary<int, List<int>> unitsOfType;
    for (int unit : partyList) {
        // Only the lookup uses the lent unit's id. The list below keeps the 1, so with a lent unit
        // of the same character as unit 5, the party {5, 1} gives {5, 1}.
        auto identity = Get(unit == SUPPORT ? supportUnitId : unit);
        if (!identity || !isCorrectCsvData(identity->unit_id, identity->chara_type))
            continue;
        if (!unitsOfType.ContainsKey(identity->chara_type))
            unitsOfType.Add(identity->chara_type, {});
        unitsOfType[identity->chara_type].Add(unit);
    }
    List<int> same;
    for (const auto& [type, units] : unitsOfType)
        if (units.Count() > 1)
            same.AddRange(units);
    return same;
}

Dictionary<int, int> MasterCharaIdentity::GetCharaTypeToUnitId(const List<int>& partyList)
{
    Dictionary<int, int> units;
    for (int unit : partyList) {
        auto identity = Get(unit);
        // Later units of a character are dropped. A 1 gets no replacement here, unlike in
        // GetSameCharaList.
        if (identity && isCorrectCsvData(identity->unit_id, identity->chara_type) &&
            !units.ContainsKey(identity->chara_type))
            units.Add(identity->chara_type, identity->unit_id);
    }
    return units;
}
