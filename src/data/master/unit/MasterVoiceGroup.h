// Units that speak to each other in battle.
#pragma once

#include "data/master/table/MasterTable.h"
#include "data/master/unit/MasterVoiceGroupChara.h"

namespace Master {

struct VoiceGroup {
    COLUMNS(
        int COLUMN(group_id) GroupId = 0;
        std::string COLUMN(group_id_comment) Description;
        List<int> COLUMN(group_unit_id_01) groupUnitId = List<int>(5);   // 0 where there is none
    )
    PRIMARY_KEY(GroupId)

    List<int> CloneGroupUnitIdList() const;
    List<Ref<const VoiceGroupChara>> CloneGroupUnitList() const;
    bool IsExist(int unitId) const;
};

}

class MasterVoiceGroup final : public MasterTable<Master::VoiceGroup> {};
