// The songs of the jukebox.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct MusicContent {
    COLUMNS(
        int music_id = 0;
        std::string name, total_playing_time;
        std::string listen_start_time;   // where one listens in: "1:05"
        std::string detail;
        std::string sheet_id, cue_id;
    )
    PRIMARY_KEY(music_id)
};

}

class MasterMusicContent final : public MasterTable<Master::MusicContent> {};
