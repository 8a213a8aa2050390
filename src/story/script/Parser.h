// Story scripts in both their forms: the lines that people write, and the packed rows that the game reads.
//
// A packed row is the command's number in two bytes, then each argument with its length in four, then four zero bytes.
// Arguments are Base64 with some of their bytes inverted.
#pragma once

#include "story/script/StoryDataConfig.h"

class Parser {
public:
    // Rows with a number that this version doesn't know are left out.
    static List<CommandStruct> ConvertBinaryToCommandList(std::string_view bytes);

    // The packed form of a written script. An error names the line and what is wrong with it.
    static std::string ConvertStoryDataTextToBinary(std::string_view text);
};
