// Small operations on texts that the standard library lacks.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to);
std::string_view Trim(std::string_view text);   // blanks and line ends
std::string LowerCase(std::string text);        // Latin letters without marks

// A whole number as people and tables write it: blanks around it and a sign are fine, anything else is no number.
std::optional<int32_t> ParseInt(std::string_view text);
std::optional<int64_t> ParseLong(std::string_view text);
std::optional<float> ParseFloat(std::string_view text);   // with a point, whatever the language
