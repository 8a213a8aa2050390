// What a character says on the home screen and on its birthday.
#pragma once

#include "data/master/table/MasterTable.h"

enum class eCommentUseType { NONE, MYPAGE, BIRTH_DAY };

namespace Master {

struct UnitComments {
    COLUMNS(
        int id = 0, unit_id = 0;
        uint8_t use_type = 0;   // an eCommentUseType
        uint8_t voice_id = 0;   // also the order of the comments
        int face_id = 0;
        double change_time = 0;   // after which the face changes
        int change_face = 0;
        std::string description;
    )
    PRIMARY_KEY(id)
};

}

class MasterUnitComments final : public MasterTable<Master::UnitComments> {
public:
    RowWith<int> GetWithUnitId{this, "unit_id"};
    RowsWith<int, int> GetListWithUnitIdAndUseTypeOrderByVoiceIdAsc{this, "unit_id, use_type", "voice_id"};

    MasterRows<Master::UnitComments> GetCommentDataList(int unitId, eCommentUseType useType)
    {
        return GetListWithUnitIdAndUseTypeOrderByVoiceIdAsc(unitId, static_cast<int>(useType));
    }
    Row GetCommentData(int unitId, eCommentUseType useType, int index)
    {
        return GetCommentDataList(unitId, useType)[index];
    }
};
