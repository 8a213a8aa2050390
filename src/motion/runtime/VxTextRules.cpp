// What texts say about themselves, and where their lines break.
#include "engine/base/Text.h"
#include "engine/text/Unicode.h"
#include "motion/runtime/VxGlobalData.h"
#include "motion/runtime/VxText.h"

#include <optional>

std::string VxCommon::GetRichTextContent(const std::string& text, const std::string& prefix)
{
    // A tag that is never closed counts as none.
    size_t start = text.find(prefix), end = start == text.npos ? text.npos : text.find('>', start);
    return end == text.npos ? "" : text.substr(start, end + 1 - start);
}

std::string VxCommon::RemoveStringFromText(const std::string& text, const std::string& prefix)
{
    std::string tag = GetRichTextContent(text, prefix);
    // Only the first such tag goes. Later ones stay in the text.
    return tag.empty() ? text : std::string(text).erase(text.find(tag), tag.size());
}

std::string VxCommon::GetTextValue(const std::string& tag, const std::string& key)
{
    size_t start = tag.find(key);
    if (start == tag.npos)
        return "";
    start += key.size();
    // npos is the largest number, so an end that isn't found loses against the other one: " ls="
    // in a tag that ends with "ls=1.2>" gives "1.2". With neither end there is no value.
    size_t end = std::min(tag.find(' ', start), tag.find('>', start));
    return end == tag.npos ? "" : tag.substr(start, end - start);
}

static void ReadNumber(const std::string& tag, const char* key, float& number)
{
    // A value that is missing or can't be read leaves the number as it was.
    number = ParseFloat(VxCommon::GetTextValue(tag, key)).value_or(number);
}

static void ReadSwitch(const std::string& tag, const char* key, bool& value)
{
    std::string text = VxCommon::GetTextValue(tag, key);
    // "1" switches on and "0" switches off. Anything else, a missing key too, keeps the value.
    value = text == "1" || (value && text != "0");
}

void VxCommon::GetTextSetting(const std::string& text, VxTextSetting& setting)
{
    std::string tag = GetRichTextContent(text, "<vxset");
    if (tag.empty())
        return;
    ReadNumber(tag, " ls=", setting.lineSpace);
    if (std::string anchor = GetTextValue(tag, " an="); !anchor.empty()) {
        // The first letter is the row and the last one the column: "ml" gives 1 * 3 + 0 = 3,
        // MiddleLeft. This relies on the order of VxTextAnchor. Anything but two known letters
        // means the middle, not the anchor from before.
        size_t row = std::string_view("uml").find(anchor[0]), column = std::string_view("lcr").find(anchor.back());
        bool isKnown = anchor.size() == 2 && row != std::string::npos && column != std::string::npos;
        setting.anchor = isKnown ? static_cast<VxTextAnchor>(row * 3 + column) : VxTextAnchor::MiddleCenter;
    }
    if (std::string alignment = GetTextValue(tag, " al="); !alignment.empty())
        setting.alignment = alignment == "l"   ? VxTextAlignment::Left
                            : alignment == "r" ? VxTextAlignment::Right
                                               : VxTextAlignment::Center;
    ReadNumber(tag, " tab=", setting.tabSize);
    // A tag that doesn't name an offset sets it to zero, whereas the other values stay as they
    // were.
    setting.offset = setting.iconOffset = {};
    ReadNumber(tag, " poffx=", setting.offset.x);
    ReadNumber(tag, " poffy=", setting.offset.y);
    ReadNumber(tag, " ioffs=", setting.iconSizeOffset);
    ReadNumber(tag, " ioffx=", setting.iconOffset.x);
    ReadNumber(tag, " ioffy=", setting.iconOffset.y);
    ReadSwitch(tag, " fit=", setting.useFit);
    ReadSwitch(tag, " wrap=", setting.useWrap);
}

namespace {

// Letters between an opening tag and its closing one. The tags stay whole, and take no room.
struct RichSpan {
    size_t openEnd, closeStart, closeEnd;   // the last character of a tag, or its first one
};

std::optional<RichSpan> FindRichSpan(const std::u32string& text, size_t at)
{
    if (text[at] != '<' || at + 1 >= text.size())
        return {};
    size_t firstClose = text.find(U"</", at);
    // The last '>' before the first closing tag ends the opening part, so several opening tags in
    // a row count as one. A stray closing tag finds none behind its own start, and begins no span.
    size_t openEnd = firstClose == text.npos || firstClose == 0 ? text.npos : text.rfind('>', firstClose);
    if (openEnd == text.npos || openEnd <= at)
        return {};
    // Looks for the closing tag by its first letter only. When a bold tag encloses a colour tag
    // and the word Hi, the span opens with both tags, holds Hi and closes with both closing tags.
    size_t closeTag = text.find(std::u32string(U"</") + text[at + 1], at);
    size_t closeEnd = closeTag == text.npos ? text.npos : text.find('>', closeTag);
    if (closeEnd == text.npos || closeEnd <= firstClose)
        return {};
    return RichSpan{openEnd, firstClose, closeEnd};
}

// Copies the text to the output character by character and measures the current line after each.
// When it is too wide, the last characters are taken back, a line break takes their place, and the
// reading index goes back by as many, so that they are read again for the next line. It keeps
// references, so the text, the rules and the function have to outlive it.
class LineBreaker {
public:
    LineBreaker(const std::u32string& text, float width, const VxGlobalData& rules,
                const std::function<float(const std::string&)>& measure)
        : text(text), width(width), rules(rules), measure(measure)
    {
    }

    std::string Break()
    {
        for (size_t i = 0; i < text.size(); i++) {
            // Comes before the search for a new span, so that the closing tags are copied whole
            // and never measured or broken.
            if (span && i >= span->closeStart) {
                output += text.substr(span->closeStart, span->closeEnd + 1 - span->closeStart);
                i = span->closeEnd;
                span.reset();
            } else if (std::optional<RichSpan> begun = span ? std::nullopt : FindRichSpan(text, i)) {
                span = begun;
                output += text.substr(i, begun->openEnd + 1 - i);
                i = begun->openEnd;
                // Where the span's letters begin in the output. Movable doesn't reach behind it,
                // or a break would tear the opening tag.
                spanStart = output.size();
            } else {
                output += text[i];
                if (measure(ToUtf8(CurrentLine())) >= width)
                    i = BreakLine(i);
            }
        }
        return ToUtf8(output);
    }

private:
    static std::string ToUtf8(const std::u32string& characters)
    {
        std::string result;
        for (char32_t character : characters)
            AppendCharacter(result, character);
        return result;
    }

    std::u32string CurrentLine() const { return output.substr(output.rfind('\n') + 1); }

    // How many characters can go to the next line while one stays: not the tags, and not what a line began with
    size_t Movable() const
    {
        size_t lineStart = output.rfind('\n') + 1;   // 0 when there is none
        // A span may have begun on an earlier line, and then the line's own start counts.
        size_t start = span ? std::max(spanStart, lineStart) : lineStart;
        size_t lastTag = output.rfind('>');
        if (!span && lastTag != output.npos && lastTag >= start)
            start = lastTag + 1;
        // Counted from the line's start, one character is held back. So a line takes at least one,
        // however narrow it is, and the loop moves on.
        return output.size() - start - (start == lineStart ? 1 : 0);
    }

    // The word between two blanks, or else commas or full stops, in which this character stands
    std::optional<std::pair<size_t, size_t>> WordAt(size_t i) const
    {
        constexpr size_t SHORTEST = 2, LONGEST = 25;
        size_t before = text.npos, after = text.npos;
        for (char32_t separator : {U' ', U',', U'.'}) {
            // Each side takes the first separator it finds, blanks before commas before full
            // stops. In "go home now" the m gives 2 and 7, a word of 4 letters. A word with no
            // separator on one side isn't found.
            before = before == text.npos ? text.rfind(separator, i) : before;
            after = after == text.npos ? text.find(separator, i) : after;
        }
        if (before == text.npos || after == text.npos || after - before - 1 < SHORTEST || after - before - 1 > LONGEST)
            return {};
        return std::pair(before, after);
    }

    // Answers the last character that stays on this line.
    size_t BreakLine(size_t i)
    {
        char32_t character = text[i], previous = text[i ? i - 1 : 0];
        if (character == U' ') {   // it ends this line, and doesn't begin the next one
            // The blank becomes the line break, so nothing has to be read again.
            output.back() = U'\n';
            return i;
        }
        size_t moved = 1;
        if (rules.IsJoinChar(previous) && rules.IsJoinChar(character)) {
            // The whole word so far moves on: in "go home now", a line too wide at the m gives
            // back "hom", and reading goes on at the h. A word that takes more than the line can
            // give is broken where it stands.
            if (auto word = WordAt(i); word && i - word->first <= Movable())
                moved = i - word->first;
        } else if (rules.IsBanPrefixChar(character) || (i > 0 && rules.IsBanSuffixChar(previous))) {
            // The character before goes along, either because this one may not begin a line or
            // because that one may not end it.
            moved = 2;
        }
        moved = std::min(moved, Movable());
        if (moved == 0)
            return i;   // nothing else is on the line: it has to stay there
        // Output and text go back by the same number. That holds because Movable lets no tag be
        // among these characters.
        output.resize(output.size() - moved);
        output += '\n';
        return i - moved;
    }

    const std::u32string& text;
    float width;
    const VxGlobalData& rules;
    const std::function<float(const std::string&)>& measure;
    std::u32string output;
    std::optional<RichSpan> span;
    size_t spanStart = 0;
};

}

std::string VxCommon::BreakLines(const std::string& text, float width, const VxGlobalData& rules,
                                 const std::function<float(const std::string&)>& measure)
{
    // Whole characters instead of bytes, so that one index is one character and no break falls
    // inside a letter.
    std::u32string characters;
    for (size_t at = 0; at < text.size();)
        characters += NextCharacter(text, at);
    return LineBreaker(characters, width, rules, measure).Break();
}
