/*
 * Splits CSV text in one pass and cuts typed text down to what can be shown. ConvertCSV gathers
 * what IterateCSV hands to its handler, and IterateCSV shares one position with ReadCsvField,
 * which leaves it on the separator behind the field. ConvertInputText removes the colour tags
 * first, then joins characters with their marks and asks IsEnableCharSet2 about each group. Both
 * character checks compare ranges of the Shift-JIS code that ToShiftJisByte gets from iconv.
 */
#include "core/util/Utility.h"

#include "engine/base/Format.h"
#include "engine/base/Hash.h"
#include "engine/text/Unicode.h"

#include <algorithm>
#include <hb.h>
#include <iconv.h>
#include <utility>

// Reads one field and moves the position behind it.
static std::string ReadCsvField(std::string_view text, size_t& position)
{
    // Only a quote at the very start makes a quoted field; a later one is kept as plain text. The
    // size is tested first because a comma at the end of the text leaves the position behind the
    // last character, which gives an empty last field.
    if (position == text.size() || text[position] != '"') {
        size_t start = position;
        position = std::min(text.find_first_of(",\r\n", start), text.size());
        return std::string(text.substr(start, position - start));
    }
    std::string field;
    for (;;) {
        // The position stands on a quote here: the opening one, or the second of a doubled pair.
        // With "x""y" the first round takes x and adds one quote, the second takes y and stops.
        size_t start = position + 1;
        size_t quote = text.find('"', start);
        if (quote == text.npos)
            throw CsvError("Malformed CSV: Unterminated double quote");
        field += text.substr(start, quote - start);
        position = quote + 1;
        if (!text.substr(position).starts_with('"'))
            break;
        field += '"';
    }
    if (position < text.size() && text.find_first_of(",\r\n", position) != position)
        throw CsvError("Malformed CSV: Trailing double quote");
    return field;
}

void Utility::IterateCSV(std::string_view text, const std::function<void(const List<std::string>&)>& lineHandler,
                         bool removeTitle)
{
    constexpr std::string_view BYTE_ORDER_MARK = "\uFEFF";
    while (text.starts_with(BYTE_ORDER_MARK))
        text.remove_prefix(BYTE_ORDER_MARK.size());

    List<std::string> fields;
    // The step at the end of each round passes the line end at which the last field stopped. The
    // \n of a \r\n is then skipped like an empty line.
    for (size_t position = 0; position < text.size(); position++) {
        if (text[position] == '\r' || text[position] == '\n')
            continue;
        // One list serves all lines, so a handler that wants to keep the fields must copy them, as
        // ConvertCSV does.
        fields.Clear();
        fields.Add(ReadCsvField(text, position));
        while (position < text.size() && text[position] == ',')
            fields.Add(ReadCsvField(text, ++position));
        // The first line that isn't empty counts as the title. It is parsed all the same, so
        // broken quotes in it throw, too.
        if (!std::exchange(removeTitle, false))
            lineHandler(fields);
    }
}

List<List<std::string>> Utility::ConvertCSV(std::string_view text, bool removeTitle)
{
    List<List<std::string>> lines;
    IterateCSV(text, [&](const List<std::string>& fields) { lines.Add(fields); }, removeTitle);
    return lines;
}

std::string Utility::CreateHash(std::string_view bytes) { return Md5Text(bytes); }

std::string Utility::GetRuntimePlatform() { return "Windows"; }   // stands for every desktop

std::string Utility::LongToTimeSpanString(int64_t seconds)
{
    // 3725 seconds are 62 minutes or 1 hour, so the text shows 62 % 60 = 2 minutes and drops the 5
    // seconds.
    int64_t minutes = seconds / 60, hours = minutes / 60;
    if (hours >= 1)
        return Format("{0}時間{1:D2}分", hours, minutes % 60);
    if (minutes >= 1)
        return Format("{0}分{1:D2}秒", minutes, seconds % 60);
    return Format("{0}秒", seconds);
}

int Utility::CountString(std::string_view text, std::string_view find)
{
    int count = 0;
    // An empty search text would be found at every position, so it counts as 0.
    if (!find.empty())
        for (size_t at = text.find(find); at != text.npos; at = text.find(find, at + 1))
            count++;
    return count;
}

std::string Utility::StripColorTag(std::string_view text)
{
    auto isTag = [](std::string_view tag) {
        // Six letters or digits are enough, hexadecimal or not. The size comes first, since near
        // the end of the text fewer than 8 bytes are left to look at.
        return tag.size() == 8 && tag[0] == '[' && tag[7] == ']' && std::all_of(&tag[1], &tag[7], [](unsigned char letter) {
                   return std::isalnum(letter);
               });
    };
    std::string result;
    for (size_t i = 0; i < text.size();) {
        if (isTag(text.substr(i, 8)))
            i += 8;
        else
            result += text[i++];
    }
    return result;
}

bool Utility::ContainsProhiditedCharacters(std::string_view text) { return text.find_first_of("[]{}\\") != text.npos; }

// Marks such as accents belong to the character before them.
static bool IsMark(char32_t character)
{
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), character)) {
    case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK:
        return true;
    default:
        return false;
    }
}

std::string Utility::ConvertInputText(std::string_view text)
{
    std::string stripped = StripColorTag(text), result;
    for (size_t start = 0, end = 0; start < stripped.size(); start = end) {
        NextCharacter(stripped, end);
        // next runs one character ahead, and end follows only if that was a mark. So e with U+0301
        // behind it is one group and becomes one "■", not two.
        for (size_t next = end; next < stripped.size() && IsMark(NextCharacter(stripped, next));)
            end = next;
        std::string_view character = std::string_view(stripped).substr(start, end - start);
        result += IsEnableCharSet2(character) ? character : "■";
    }
    return result;
}

std::string Utility::ToShiftJisByte(std::string_view text)
{
    static const iconv_t converter = iconv_open("CP932", "UTF-8");
    std::string bytes(text.size(), 0);   // never longer than UTF-8
    char* from = const_cast<char*>(text.data());
    char* to = bytes.data();
    size_t fromLeft = text.size(), toLeft = bytes.size();
    // The converter is kept between calls. Without buffers this call sets it back to its initial
    // state, so that nothing of an earlier conversion reaches this one.
    iconv(converter, nullptr, nullptr, nullptr, nullptr);
    if (iconv(converter, &from, &fromLeft, &to, &toLeft) == static_cast<size_t>(-1))
        return std::string(text);
    bytes.resize(bytes.size() - toLeft);
    return bytes;
}

// The character's two bytes in Shift-JIS as one number, or 0.
static int ShiftJisCode(std::string_view character)
{
    std::string bytes = Utility::ToShiftJisByte(character);
    // A character that can't be converted comes back as UTF-8, which may have two bytes as well: é
    // gives 0xC3A9. Such codes start with 0xC2 to 0xDF and so lie between the ranges that both
    // callers accept.
    return bytes.size() == 2 ? static_cast<unsigned char>(bytes[0]) << 8 | static_cast<unsigned char>(bytes[1]) : 0;
}

bool Utility::IsEnableCharSet(std::string_view character)
{
    int code = ShiftJisCode(character);
    return character.size() == 1 || (code >= 0x8140 && code < 0x879D) || (code >= 0x889F && code < 0xA000) ||
           (code >= 0xE040 && code < 0xEAC0);
}

bool Utility::IsEnableCharSet2(std::string_view character)
{
    if (character.size() == 1)
        return character[0] >= 0x20 && character[0] <= 0x7E;
    size_t position = 0;
    char32_t first = character.empty() ? 0 : NextCharacter(character, position);
    // A character with marks behind it is refused here, as only its first code point has been
    // read.
    if (position != character.size())
        return false;
    constexpr char32_t VOICED_U = 0x3094;   // ゔ, which Shift-JIS lacks
    // Half-width katakana take a single byte in Shift-JIS, so ShiftJisCode gives 0 for them and
    // the ranges below would refuse them.
    if ((first >= 0xFF61 && first <= 0xFF9F) || first == VOICED_U)
        return true;
    // The first range ends earlier than in IsEnableCharSet: ① with 0x8740 passes there but not
    // here.
    int code = ShiftJisCode(character);     // symbols and letters, then kanji
    return (code >= 0x8140 && code < 0x84BF) || (code >= 0x889F && code < 0xA000) || (code >= 0xE040 && code < 0xEAA5);
}
