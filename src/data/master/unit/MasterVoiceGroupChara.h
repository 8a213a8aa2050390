// Units that share the lines of a voice group.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct VoiceGroupChara {
    COLUMNS(
        int COLUMN(group_unit_id) GroupUnitId = 0;
        std::string COLUMN(group_unit_id_comment) Description;
        List<int> COLUMN(unit_id_01) unitIdList = List<int>(10);   // 0 where there is none
    )
    PRIMARY_KEY(GroupUnitId)

    bool IsExist(int unitId) const { return unitId != 0 && unitIdList.Contains(unitId); }
    bool IsExist(const List<int>& unitIds) const;   // any of them
};

}

class MasterVoiceGroupChara final : public MasterTable<Master::VoiceGroupChara> {};
