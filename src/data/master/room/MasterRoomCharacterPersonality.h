// How each character behaves in the room.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomCharacterPersonality {
    COLUMNS(
        int characterId = 0;
        uint8_t COLUMN(personality_id) characterPersonality = 0;   // an eRoomPersonality
    )
    PRIMARY_KEY(characterId)
};

}

class MasterRoomCharacterPersonality final : public MasterTable<Master::RoomCharacterPersonality> {};
