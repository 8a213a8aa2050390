// How the jukebox lists and sells its songs.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct MusicList {
    COLUMNS(
        int music_id = 0;
        std::string list_name, kana;
        double font_size = 0;
        int sort = 0;   // of songs with the same name
        std::string pre_shop_start, shop_start, shop_end;
        int story_id = 0;        // to be read before the early sale; -1: none
        int cost_item_num = 0;   // -1: given, not sold
        std::string ios_url, android_url, dmm_url;
    )
    PRIMARY_KEY(music_id)

    bool IsSold() const { return cost_item_num != -1; }
    bool IsOfStory() const { return story_id != -1; }
};

}

class MasterMusicList final : public MasterTable<Master::MusicList> {};
