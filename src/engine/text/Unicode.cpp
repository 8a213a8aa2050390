/*
 * Turns UTF-8 into characters and characters back into UTF-8. Both counting functions walk a text
 * through NextCharacter, so a broken part counts as one unit, like the replacement character it
 * reads as. Each reading moves the position by at least one byte, which is what ends their loops.
 */
#include "engine/text/Unicode.h"

char32_t NextCharacter(std::string_view text, size_t& position)
{
    auto byte = [&](size_t at) { return at < text.size() ? static_cast<unsigned char>(text[at]) : 0u; };
    unsigned lead = byte(position++);
    if (lead < 0x80)
        return lead;

    if (lead < 0xC2 || lead > 0xF4)
        return REPLACEMENT_CHARACTER;
    int following = lead < 0xE0 ? 1 : lead < 0xF0 ? 2 : 3;

    // The second byte's range rules out overlong forms, halves of surrogate pairs and what lies beyond Unicode.
    unsigned lowest = lead == 0xE0 ? 0xA0 : lead == 0xF0 ? 0x90 : 0x80;
    unsigned highest = lead == 0xED ? 0x9F : lead == 0xF4 ? 0x8F : 0xBF;
    // The lead byte holds 5, 4 or 3 bits of the character, for one, two or three following bytes.
    char32_t character = lead & (0x3F >> following);
    for (; following > 0; following--) {
        unsigned next = byte(position);
        // The position stays at the unfit byte, which may begin the next character. Behind the
        // end, byte gives 0, which is unfit too.
        if (next < lowest || next > highest)
            return REPLACEMENT_CHARACTER;
        character = character << 6 | (next & 0x3F);
        position++;
        lowest = 0x80;
        highest = 0xBF;
    }
    return character;
}

void AppendCharacter(std::string& text, char32_t character)
{
    int following = character < 0x80 ? 0 : character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
    constexpr char32_t LEADS[] = {0, 0xC0, 0xE0, 0xF0};
    // 永 is 0x6C38: with two following bytes it becomes E6 B0 B8.
    text += static_cast<char>(LEADS[following] | character >> 6 * following);
    while (following-- > 0)
        text += static_cast<char>(0x80 | (character >> 6 * following & 0x3F));
}

int Utf16Length(std::string_view text)
{
    int length = 0;
    for (size_t position = 0; position < text.size();)
        length += Utf16Units(NextCharacter(text, position));
    return length;
}

std::string_view CutToUtf16(std::string_view text, int units)
{
    size_t end = 0;
    // The break skips the step that moves the end, so a character that didn't fit stays out: 3
    // units of "a永😀b" end at byte 4.
    for (size_t position = 0; position < text.size(); end = position) {
        units -= Utf16Units(NextCharacter(text, position));
        if (units < 0)
            break;
    }
    return text.substr(0, end);
}
