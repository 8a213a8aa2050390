// Composite formatting: Format("{0} of {1:D3}", 5, 12) gives "5 of 012". The texts of the game are such formats.
// After the colon: D3 (digits, padded with zeros), N0 and #,0 (groups of three), F1 and 0.0 (decimals), 00, X2.
// "{{" and "}}" stand for single braces; anything else that is malformed, or names no argument, is an error.
#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

struct FormatError : std::invalid_argument {
    using std::invalid_argument::invalid_argument;
};

class FormatArgument {
public:
    FormatArgument(const char* text) : value(std::string(text)) {}
    FormatArgument(std::string_view text) : value(std::string(text)) {}
    FormatArgument(std::string text) : value(std::move(text)) {}
    FormatArgument(bool truth) : value(std::string(truth ? "True" : "False")) {}
    template <class T>
        requires(std::is_integral_v<T> && !std::is_same_v<T, bool>)
    FormatArgument(T number) : value(static_cast<int64_t>(number))
    {
    }
    template <class T>
        requires std::is_floating_point_v<T>
    FormatArgument(T number) : value(static_cast<double>(number)), isSingle(std::is_same_v<T, float>)
    {
    }

    std::string ToString(std::string_view format = {}) const;

private:
    std::variant<std::string, int64_t, double> value;
    bool isSingle = false;
};

using FormatArguments = std::vector<FormatArgument>;

std::string FormatWith(std::string_view format, const FormatArguments& arguments);

template <class... Args>
std::string Format(std::string_view format, const Args&... arguments)
{
    return FormatWith(format, {FormatArgument(arguments)...});
}
