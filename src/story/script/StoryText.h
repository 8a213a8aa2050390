// Makes what people read of a script's arguments. A text may stand in quotes, and "{0}" is the player's name in it.
#pragma once

#include <string>

namespace StoryText {

std::string Name(const std::string& argument);
std::string Line(const std::string& argument);                 // also with its line breaks
std::string WithoutEscapes(const std::string& text);           // \" is a quote
std::string WithoutOuterQuotes(const std::string& argument);   // one pair of them

}
