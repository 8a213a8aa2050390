/*
 * Replaces, trims and lowers texts, and reads numbers that must fill the whole text.
 */
#include "engine/base/Text.h"

#include <cctype>
#include <charconv>

std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to)
{
    std::string result;
    size_t start = 0;
    // Searching goes on behind the match, so what was put in isn't searched: "aaa" with "aa"
    // turned into "a" gives "aa".
    for (size_t found; (found = text.find(from, start)) != text.npos; start = found + from.size())
        result.append(text, start, found - start).append(to);
    return result.append(text, start);
}

std::string_view Trim(std::string_view text)
{
    constexpr const char* BLANKS = " \t\r\n\v\f";
    size_t first = text.find_first_not_of(BLANKS);
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(BLANKS) + 1 - first);
}

std::string LowerCase(std::string text)
{
    // Without the unsigned step a negative char would be undefined input for tolower.
    for (char& letter : text)
        letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return text;
}

template <class Number>
static std::optional<Number> ParseNumber(std::string_view text)
{
    text = Trim(text);
    // from_chars knows no plus sign. "+-5" keeps its plus and so fails instead of reading as -5.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);

    Number number;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // Stopping early counts as failure, as in "12a", and so does a number out of range.
    if (error != std::errc() || end != text.data() + text.size())
        return {};
    return number;
}

std::optional<int32_t> ParseInt(std::string_view text) { return ParseNumber<int32_t>(text); }
std::optional<int64_t> ParseLong(std::string_view text) { return ParseNumber<int64_t>(text); }
std::optional<float> ParseFloat(std::string_view text) { return ParseNumber<float>(text); }
