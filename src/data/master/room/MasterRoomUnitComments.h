// What characters say in the room.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomUnitComments {
    COLUMNS(
        int id = 0, unit_id = 0;
        uint8_t trigger = 0;   // an eRoomCharaCommentTrigger
        uint8_t voice_id = 0;
        uint8_t beloved_step = 0;   // the bond that it takes
        uint8_t time = 0;           // an eRoomCharaVoiceTimeZone
        int face_id = 0;
        std::string description;
        int insert_word_type = 0;
    )
    PRIMARY_KEY(unit_id, trigger, voice_id, time)
};

}

class MasterRoomUnitComments final : public MasterTable<Master::RoomUnitComments> {
public:
    RowsWith<int> GetListWithUnitIdOrderByVoiceIdAsc{this, "unit_id", "voice_id"};
};
