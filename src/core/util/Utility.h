// The framework's helpers for texts: CSV, hashes, and what may be typed into a text field.
#pragma once

#include "engine/base/List.h"

#include <functional>
#include <span>
#include <stdexcept>
#include <string>

struct CsvError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

namespace Utility {

// Calls the handler with the fields of each line that isn't empty. Fields in double quotes may hold commas, line ends and
// doubled quotes. Without its title the first line is left out.
void IterateCSV(std::string_view text, const std::function<void(const List<std::string>&)>& lineHandler,
                bool removeTitle);
List<List<std::string>> ConvertCSV(std::string_view text, bool removeTitle);

std::string CreateHash(std::string_view bytes);   // MD5 in lower-case hexadecimal digits

constexpr const char* GetRegionString() { return "JP"; }
std::string GetRuntimePlatform();                                // as servers know it
std::string LongToTimeSpanString(int64_t seconds);               // 1時間02分, 2分05秒, 9秒
int CountString(std::string_view text, std::string_view find);   // "aaa" holds "aa" twice

// What a player typed: without colour tags, and with "■" for each character that not every device can show.
std::string ConvertInputText(std::string_view text);
std::string StripColorTag(std::string_view text);
bool IsEnableCharSet2(std::string_view character);
bool ContainsProhiditedCharacters(std::string_view text);   // brackets, braces and backslashes

bool IsEnableCharSet(std::string_view character);    // ASCII and what Shift-JIS writes with two bytes
std::string ToShiftJisByte(std::string_view text);   // a text that has no such form stays UTF-8

}
