// Which part of a character's picture a story shows.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct StoryCharacterMask {
    COLUMNS(
        int chara_id = 0;
        double offset = 0, size = 0, softness = 0;   // across; the softness is that of the edges
    )
    PRIMARY_KEY(chara_id)
};

}

class MasterStoryCharacterMask final : public MasterTable<Master::StoryCharacterMask> {};
