// Which units are versions of the same character.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct CharaIdentity {
    COLUMNS(
        int unit_id = 0, chara_type = 0;
    )
    PRIMARY_KEY(unit_id)
};

}

class MasterCharaIdentity final : public MasterTable<Master::CharaIdentity> {
public:
    // A unit is no other version of itself.
    bool IsSameChara(int originUnitId, int targetUnitId);

    // The units whose character stands in the party more than once, character by character. A 1 in the party is the
    // unit that another player lends.
    List<int> GetSameCharaList(const List<int>& partyList, int supportUnitId);

    Dictionary<int, int> GetCharaTypeToUnitId(const List<int>& partyList);   // the first one of each character

    static bool isCorrectCsvData(int unitId, int charaType) { return unitId != 0 && charaType != 0; }
};
