// What a character says when its bond grows.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

// Keeps the lines a character can say as three parallel lists of texts, voices and faces, which
// SerifArray joins by index into one record per line.
struct CharacterLoveRankupText {
    COLUMNS(
        int chara_id = 0;
        std::string name;
        int love_level = 0;
        double scale = 0;
        int position_x = 0, position_y = 0;
        List<int> voice_id = List<int>(3), face = List<int>(3);   // of the three lines
        List<std::string> serif = List<std::string>(3);
    )
    PRIMARY_KEY(chara_id)

    struct OneSerif {
        int voice_id;
        std::string serif;
        int face;
    };
    // The texts alone set the length, so the other two lists need at least as many entries. An
    // empty text still yields a record.
    List<OneSerif> SerifArray() const
    {
        List<OneSerif> lines;
        for (int i = 0; i < serif.Count(); i++)
            lines.Add({voice_id[i], serif[i], face[i]});
        return lines;
    }
};

}

class MasterCharacterLoveRankupText final : public MasterTable<Master::CharacterLoveRankupText> {};
