// JSON as the library has it, for the few sources that can't read it into a record (Json.h).
#pragma once

#include <nlohmann/json.hpp>
#include <string_view>

// Lists and objects within each other, all of which are open at once. The library steps down into each by a call.
inline int DepthOfJson(std::string_view text)
{
    int depth = 0, deepest = 0;
    bool isInText = false;
    for (size_t i = 0; i < text.size(); i++) {
        char letter = text[i];
        if (isInText && letter == '\\')
            i++;
        else if (letter == '"')
            isInText = !isInText;
        else if (!isInText && (letter == '[' || letter == '{'))
            deepest = std::max(deepest, ++depth);
        else if (!isInText && (letter == ']' || letter == '}'))
            depth--;
    }
    return deepest;
}

// A discarded value when the text is none, or so deep that it could only be meant to do harm.
template <class Value = nlohmann::json>
Value ParseJson(std::string_view text)
{
    constexpr int DEEPEST = 200;
    return DepthOfJson(text) > DEEPEST ? Value(nlohmann::json::value_t::discarded) : Value::parse(text, nullptr, false);
}
