/*
 * Cleans and converts texts by searching their UTF-8 bytes: written line breaks, half-width kana,
 * codes in square brackets, additions in round brackets, and numbers inside a text. The functions
 * keep no state and return their results as new values. ConstTextData passes each downloaded text
 * that it keeps through ReplaceNewLine.
 */
#include "core/text/TextUtil.h"

#include "engine/base/Text.h"
#include "engine/ui/UILabel.h"

std::string TextUtil::ReplaceNewLine(const std::string& text)
{
    // The longer form contains the shorter one, so it is looked for first; otherwise its slash
    // would stay in the text. One form is replaced per text: where "/\n" occurs, a bare "\n"
    // stays.
    return ReplaceAll(text, text.find("/\\n") != text.npos ? "/\\n" : "\\n", "\n");
}

std::string TextUtil::DeleteNewLine(const std::string& text)
{
    for (const char* form : {"/\\n", "\\n", "\n"})
        if (text.find(form) != text.npos)
            return ReplaceAll(text, form, "");
    return text;
}

// The letter at the same place in the other list, or nothing. All kana have three bytes.
static std::string_view Counterpart(std::string_view letter, std::string_view from, std::string_view to)
{
    // The length check turns away an empty letter, which would be found at 0, and single bytes,
    // which could match inside a letter. The place counts bytes and holds for both lists: ｲ at 3
    // gives イ.
    size_t place = letter.size() == 3 ? from.find(letter) : from.npos;
    return place == from.npos ? "" : to.substr(place, 3);
}

std::string TextUtil::ConvertHanKanaToZenKana(std::string_view text)
{
    constexpr std::string_view
        HALF = "ｱｲｳｴｵｶｷｸｹｺｻｼｽｾｿﾀﾁﾂﾃﾄﾅﾆﾇﾈﾉﾊﾋﾌﾍﾎﾏﾐﾑﾒﾓﾔﾕﾖﾗﾘﾙﾚﾛﾜｦﾝｧｨｩｪｫｬｭｮｯﾞﾟ､｡",
        FULL = "アイウエオカキクケコサシスセソタチツテトナニヌネノハヒフヘホマミムメモヤユヨラリルレロワヲンァィゥェォャュョッ゛゜、。",
        PLAIN_VOICED = "カキクケコサシスセソタチツテトハヒフヘホウワイエヲ",
        VOICED = "ガギグゲゴザジズゼゾダヂヅデドバビブベボヴヷヸヹヺ",
        PLAIN_SEMI_VOICED = "ハヒフヘホ",
        SEMI_VOICED = "パピプペポ";

    std::string result;
    while (!text.empty()) {
        // Letters of one, two or four bytes may come in pieces here, but these match nothing and
        // are put together again unchanged in the result.
        std::string_view letter = text.substr(0, static_cast<unsigned char>(text[0]) >= 0xE0 ? 3 : 1);
        text.remove_prefix(letter.size());
        if (std::string_view full = Counterpart(letter, HALF, FULL); !full.empty())
            letter = full;
        // A half-width sound mark is a letter of its own and joins the one before it: ｶﾞ becomes カ
        // and then ガ. After a letter without a voiced form it stays in the text, and the next
        // round turns it into ゛.
        std::string_view marked = text.starts_with("ﾞ")   ? Counterpart(letter, PLAIN_VOICED, VOICED)
                                  : text.starts_with("ﾟ") ? Counterpart(letter, PLAIN_SEMI_VOICED, SEMI_VOICED)
                                                          : "";
        if (!marked.empty()) {
            letter = marked;
            text.remove_prefix(3);
        }
        result += letter;
    }
    return result;
}

std::string TextUtil::DeleteColorCode(std::string_view text)
{
    std::string result;
    for (size_t i = 0; i < text.size(); i++) {
        // Whatever stands between "[" and the next "]" goes, colour or not: "[ff0000]Red[-]" gives
        // "Red". A "[" that isn't closed stays.
        size_t end = text[i] == '[' ? text.find(']', i) : text.npos;
        if (end == text.npos)
            result += text[i];
        else
            i = end;
    }
    return result;
}

std::string TextUtil::DeleteVersionText(const std::string& name)
{
    for (const char* bracket : {"（", "("})
        if (size_t place = name.find(bracket); place != name.npos && place > 0)
            return name.substr(0, place);
    return name;
}

bool StringUtil::IsHankakuNumber(char letter) { return letter >= '0' && letter <= '9'; }

int StringUtil::GetNumberInString(std::string_view text)
{
    size_t start = text.find_first_of("0123456789");
    if (start == text.npos)
        return 0;
    // Takes the first run of digits: "Lv12-3" gives 12. If the digits reach the end of the text,
    // the length is too great and substr shortens it.
    std::string_view digits = text.substr(start, text.find_first_not_of("0123456789", start) - start);
    std::optional<int> number = ParseInt(digits);
    if (!number)
        throw std::out_of_range("the number " + std::string(digits) + " is too long");
    return *number;
}
