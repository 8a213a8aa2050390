/*
 * Filters typed text character by character, and moves a caret through UTF-8 without splitting a
 * character. AcceptedText decodes each character and lets IsAccepted judge it by what stands
 * before and behind it. What was accepted counts as standing before the next one, so pasted text
 * obeys the same rules as single keys.
 */
#include "engine/ui/input/TextRules.h"

#include "engine/text/Unicode.h"

static bool IsDigit(char32_t letter) { return letter >= '0' && letter <= '9'; }
static bool IsSmall(char32_t letter) { return letter >= 'a' && letter <= 'z'; }
static bool IsLarge(char32_t letter) { return letter >= 'A' && letter <= 'Z'; }

static bool IsAccepted(UIInput::Validation validation, std::string_view before, std::string_view behind,
                       char32_t letter)
{
    using enum UIInput::Validation;
    if (letter < ' ' || letter == 0x7F)
        return false;   // a line's end, too: it is one line
    switch (validation) {
    case NONE:
        return true;
    case INTEGER:
    case FLOAT:
        // Nothing may stand before a minus sign, not even a digit.
        if (behind.starts_with('-'))
            return false;
        if (letter == '.')
            return validation == FLOAT && before.find('.') == before.npos && behind.find('.') == behind.npos;
        return IsDigit(letter) || (letter == '-' && before.empty());
    case ALPHANUMERIC:
    case USERNAME:
        return IsDigit(letter) || IsSmall(letter) || IsLarge(letter);
    case NAME:
        // Neither first nor after one another: "O'Neil" passes, while the second of two spaces is
        // dropped.
        if (letter == ' ' || letter == '\'')
            return !before.empty() && before.back() != ' ' && before.back() != '\'';
        return IsSmall(letter) || IsLarge(letter) || letter >= 0x80;
    case FILENAME:
        // The test for 0x80 must come first: cut down to a char, U+012F would become 0x2F, the
        // slash, and be refused.
        return letter >= 0x80 ||
               std::string_view("/\\:*?\"<>|").find(static_cast<char>(letter)) == std::string_view::npos;
    }
    return false;
}

std::string AcceptedText(UIInput::Validation validation, std::string_view text, size_t place, std::string_view typed,
                         int units)
{
    // Begins with the text before the place, which must not lie beyond its end, or substr throws.
    // For FLOAT, "2.3.4" typed into an empty field gives "2.34": the second point finds the first
    // one in here.
    std::string result(text.substr(0, place));
    for (size_t position = 0; position < typed.size();) {
        size_t start = position;
        char32_t letter = NextCharacter(typed, position);
        if (!IsAccepted(validation, result, text.substr(place), letter))
            continue;
        units -= Utf16Units(letter);
        // Stops at the first character that doesn't fit, rather than trying smaller ones behind
        // it: a character of two units ends the text when one is left.
        if (units < 0)
            break;
        if (validation == UIInput::Validation::USERNAME && IsLarge(letter))
            result += static_cast<char>(letter - 'A' + 'a');
        else
            result += typed.substr(start, position - start);
    }
    return result.substr(place);
}

// In UTF-8 every byte of a character after its first one has the form 10xxxxxx.
static bool IsInsideCharacter(char byte) { return (static_cast<unsigned char>(byte) & 0xC0) == 0x80; }

size_t CharacterBefore(std::string_view text, size_t position)
{
    // Goes back at least one byte, then on to a first byte: behind a letter of two bytes, 2
    // becomes 1 and then 0. At 0 it stays.
    while (position > 0 && IsInsideCharacter(text[--position])) {
    }
    return position;
}

size_t CharacterAfter(std::string_view text, size_t position)
{
    if (position < text.size())
        NextCharacter(text, position);
    return position;
}
