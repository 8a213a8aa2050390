// UTF-8 text read character by character, and its lengths in UTF-16 units, in which the game counts its texts.
#pragma once

#include <string>
#include <string_view>

constexpr char32_t REPLACEMENT_CHARACTER = 0xFFFD;

// Reads the character at the byte position and moves the position behind it. Each part of the text that isn't
// valid UTF-8 reads as one replacement character. The position must be inside the text.
char32_t NextCharacter(std::string_view text, size_t& position);

void AppendCharacter(std::string& text, char32_t character);

constexpr int Utf16Units(char32_t character) { return character > 0xFFFF ? 2 : 1; }
int Utf16Length(std::string_view text);

// The longest beginning of at most so many UTF-16 units. A character that counts two is never split.
std::string_view CutToUtf16(std::string_view text, int units);
