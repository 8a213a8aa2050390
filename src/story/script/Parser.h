// Story scripts in both their forms: the lines that people write, and the packed rows that the game reads.
//
// A packed row is the command's number in two bytes, then each argument with its length in four, then four zero bytes.
// Arguments are Base64 with some of their bytes inverted. A written line is a command and its arguments, with quotes
// around those that hold blanks. Commands in angle brackets within a text run between its words, and a line with a text
// ends by waiting for a tap:
//     print "Joss" "A good railing <wait 30>is a good railing."
#pragma once

#include "story/script/StoryDataConfig.h"

class Parser {
public:
    // Rows with a number that this version doesn't know are left out. Damaged bytes are an error.
    static List<CommandStruct> ConvertBinaryToCommandList(std::string_view bytes);

    // Errors name the line.
    static std::string ConvertStoryDataTextToBinary(std::string_view text);
};
