// What a player can see and hear of a character again: how she came, how they grew closer, and what she says.
#pragma once

#include "engine/base/List.h"

#include <string>

struct CharacterAlbumContentsData {
    int UnitId = 0;
    std::string Title;
    int LoveLevel = 0;                  // a moment at this level of the bond; 0: she comes, or speaks
    std::string CueSheet{}, CueName{};   // what she says
};

namespace AlbumUtil {

List<CharacterAlbumContentsData> CreateProductData(int unitId);
List<CharacterAlbumContentsData> CreateVoiceData(int unitId);

}
