#include "engine/base/Format.h"

#include <charconv>
#include <cmath>

static std::string GroupDigits(std::string digits)
{
    size_t first = digits.starts_with('-') ? 1 : 0;
    size_t end = std::min(digits.find('.'), digits.size());
    for (size_t i = end; i > first + 3; i -= 3)
        digits.insert(i - 3, ",");
    return digits;
}

static std::string WithDecimals(double number, int decimals)
{
    char text[400];
    return {text, static_cast<size_t>(std::snprintf(text, sizeof text, "%.*f", decimals, number))};
}

static std::string PadDigits(std::string digits, int width)
{
    size_t first = digits.starts_with('-') ? 1 : 0;
    size_t whole = std::min(digits.find('.'), digits.size()) - first;
    if (static_cast<int>(whole) < width)
        digits.insert(first, width - whole, '0');
    return digits;
}

std::string FormatArgument::ToString(std::string_view format) const
{
    if (auto* text = std::get_if<std::string>(&value))
        return *text;
    auto* integer = std::get_if<int64_t>(&value);
    double number = integer ? static_cast<double>(*integer) : std::get<double>(value);

    if (format.empty()) {
        char text[64];
        auto end = integer    ? std::to_chars(text, text + sizeof text, *integer)
                   : isSingle ? std::to_chars(text, text + sizeof text, static_cast<float>(number))
                              : std::to_chars(text, text + sizeof text, number);
        return {text, end.ptr};
    }

    int size = 0;
    std::from_chars(format.data() + 1, format.data() + format.size(), size);
    size = std::min(size, 99);
    switch (format[0]) {
    case 'D':
    case 'd':
        if (!integer)
            throw FormatError("'" + std::string(format) + "' formats whole numbers only");
        return PadDigits(std::to_string(*integer), size);
    case 'N':
    case 'n':
        return GroupDigits(integer && size == 0 ? std::to_string(*integer) : WithDecimals(number, size));
    case 'F':
    case 'f':
        return WithDecimals(number, size);
    case 'X':
    case 'x': {
        char text[32];
        int length = std::snprintf(text, sizeof text, format[0] == 'X' ? "%0*llX" : "%0*llx", size,
                                   static_cast<unsigned long long>(integer ? *integer : std::llround(number)));
        return {text, static_cast<size_t>(length)};
    }
    case '0':
    case '#': {   // a picture of the number: "#,0", "00", "0.0"
        size_t point = format.find('.');
        int decimals = point == format.npos ? 0 : static_cast<int>(format.size() - point - 1);
        int width = 0;
        for (char letter : format.substr(0, point))
            width += letter == '0';
        std::string text = integer && decimals == 0 ? std::to_string(*integer) : WithDecimals(number, decimals);
        text = PadDigits(text, width);
        return format.find(',') == format.npos ? text : GroupDigits(text);
    }
    default:
        throw FormatError("'" + std::string(format) + "' is no number format");
    }
}

std::string FormatWith(std::string_view format, const FormatArguments& arguments)
{
    std::string result;
    for (size_t i = 0; i < format.size(); i++) {
        char letter = format[i];
        bool isDoubled = i + 1 < format.size() && format[i + 1] == letter;
        if (letter == '}' && !isDoubled)
            throw FormatError("a single '}' in the format \"" + std::string(format) + "\"");
        if (letter != '{' || isDoubled) {
            result += letter;
            i += isDoubled && (letter == '{' || letter == '}');
            continue;
        }
        size_t end = format.find('}', i);
        std::string_view place = format.substr(i + 1, end == format.npos ? format.npos : end - i - 1);
        int number = -1;
        auto [rest, error] = std::from_chars(place.data(), place.data() + place.size(), number);
        place.remove_prefix(rest - place.data());
        if (end == format.npos || error != std::errc() || (!place.empty() && place[0] != ':'))
            throw FormatError("a malformed placeholder in the format \"" + std::string(format) + "\"");
        if (number < 0 || number >= static_cast<int>(arguments.size()))
            throw FormatError("the format \"" + std::string(format) + "\" asks for an argument that was not given");
        result += arguments[number].ToString(place.empty() ? place : place.substr(1));
        i = end;
    }
    return result;
}
