// The Japanese rules for the ends of lines.
#include "core/text/TextUtil.h"

#include "engine/ui/UILabel.h"

static constexpr std::string_view NOT_AT_THE_START =
    "､、｡。)）］」』}｝】,〕〉＞》≫〟’”.・:; \u3000!?！？…ー～－☆★♪ヽヾぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ‐＝゛゜％+＋々";
static constexpr std::string_view NOT_AT_THE_END = "(（［{｛〔〈＜《≪「『【〝‘“×";

// A tag is markup such as [ff0000], [-] or [/b].
static size_t TagLength(std::string_view text)
{
    // Capitals and other characters end the search before the bracket, so "[Red]" is no tag, while
    // "[ff0000]" gives 8. Zero means that the text doesn't start with a tag, and ends the loop in
    // WithoutFirstTags.
    size_t end = text.starts_with('[') ? text.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789/-", 1) : text.npos;
    return end != text.npos && text[end] == ']' ? end + 1 : 0;
}

static std::string_view WithoutFirstTags(std::string_view text)
{
    while (size_t length = TagLength(text))
        text.remove_prefix(length);
    return text;
}

static std::string_view WithoutLastTags(std::string_view text)
{
    for (size_t start; text.ends_with(']') && (start = text.rfind('[')) != text.npos;) {
        // The last "[" must open a tag that reaches exactly to the end of the text. "日[-][/b]"
        // loses both tags in two rounds.
        if (TagLength(text.substr(start)) != text.size() - start)
            break;
        text = text.substr(0, start);
    }
    return text;
}

static std::string_view FirstLetter(std::string_view text)
{
    size_t end = text.empty() ? 0 : 1;
    // In UTF-8 the bytes after the first one of a letter have the form 10xxxxxx, so this stops
    // before the next letter.
    while (end < text.size() && (text[end] & 0xC0) == 0x80)
        end++;
    return text.substr(0, end);
}

static std::string_view WithoutLastLetter(std::string_view text)
{
    size_t end = text.empty() ? 0 : text.size() - 1;
    while (end > 0 && (text[end] & 0xC0) == 0x80)
        end--;
    return text.substr(0, end);
}

static bool IsOneOf(std::string_view letters, std::string_view letter)
{
    // An empty letter would be found in any list, hence the first check; the loop in WithoutLast
    // also ends by it when the text runs out. A whole UTF-8 letter can't match in the middle of
    // others, as first and following bytes differ.
    return !letter.empty() && letters.find(letter) != letters.npos;
}

static std::string_view WithoutLast(std::string_view text, std::string_view letters)
{
    // `rest` is the text without its last letter, and what lies behind it is the letter to test.
    // With the opening brackets, "日「（" becomes "日".
    for (std::string_view rest; IsOneOf(letters, text.substr((rest = WithoutLastLetter(text)).size()));)
        text = rest;
    return text;
}

// Cuts the text there and returns what followed.
static std::string CutAt(std::string& text, size_t place)
{
    std::string rest = text.substr(place);
    text.resize(place);
    return rest;
}

std::string TextUtil::CorrectIllegalCharacters(const std::string& wrapped,
                                               const std::function<WrappedText(const std::string&)>& wrap)
{
    List<std::string> lines;
    // Even an empty text gives one line, on which `lines[0]` at the end relies.
    for (size_t start = 0, end = 0; end != wrapped.npos; start = end + 1) {
        end = wrapped.find('\n', start);
        lines.Add(wrapped.substr(start, end - start));
    }
    // What moves down goes in front of the next line's own text, and behind the last line a new
    // one is made. The next line has its turn later, and is wrapped again there if it has become
    // too long.
    auto moveToNext = [&lines](int line, const std::string& moved) {
        if (line + 1 == lines.Count())
            lines.Add("");
        lines[line + 1].insert(0, moved);
    };

    for (int i = 0; i < lines.Count(); i++) {
        std::string_view content = WithoutLastTags(lines[i]);
        size_t opening = WithoutLast(content, NOT_AT_THE_END).size();
        if (opening < content.size()) {
            bool isLast = i + 1 == lines.Count() || lines[i + 1].empty();
            if (isLast && FirstLetter(content.substr(opening)).size() == content.size() - opening)
                break;
            moveToNext(i, CutAt(lines[i], opening));
        }
        // The first line, and one after an empty line, has nothing above from which a letter could
        // come.
        if (i == 0 || lines[i - 1].empty())
            continue;

        // The letter before takes along what must stand beside it.
        if (IsOneOf(NOT_AT_THE_START, FirstLetter(WithoutFirstTags(lines[i])))) {
            // If "日本「語」" stands above "。次", the 」 is passed over, then 語 as the letter to take
            // along, then the 「 before it. So "「語」" moves, leaving "日本" above and "「語」。次" here.
            std::string_view before = WithoutLast(WithoutLastTags(lines[i - 1]), NOT_AT_THE_START);
            size_t start = WithoutLast(WithoutLastLetter(before), NOT_AT_THE_END).size();
            // At 0 the whole line above would move and leave an empty one, so both stay as they
            // are.
            if (start > 0)
                lines[i].insert(0, CutAt(lines[i - 1], start));
        }
        // An empty line or a single letter can't be divided further.
        if (FirstLetter(lines[i]).size() == lines[i].size())
            continue;
        WrappedText fitted = wrap(lines[i]);
        // Letters from above may have made the line too long. What follows the last break moves on
        // to the next line; the rest stays here, with earlier breaks still in it. A break at the
        // very start doesn't count, as it would leave this line empty.
        size_t end = fitted.text.rfind('\n');
        if (fitted.fits && end != fitted.text.npos && end > 0) {
            moveToNext(i, fitted.text.substr(end + 1));
            lines[i] = fitted.text.substr(0, end);
        }
    }

    std::string result = lines[0];
    for (int i = 1; i < lines.Count(); i++)
        result += "\n" + lines[i];
    return result;
}

std::string TextUtil::CutToLines(const std::string& text, int maxLines)
{
    size_t end = 0;
    for (int line = 0; line < maxLines; line++) {
        // The first search begins at 0 and the later ones just behind the break found before. With
        // fewer than `maxLines` breaks there is nothing to cut.
        end = text.find('\n', end + (line > 0));
        if (end == text.npos)
            return text;
    }
    std::string_view visible = std::string_view(text).substr(0, end), content = WithoutLastTags(visible);
    // The ellipsis takes the place of the last letter, and closing tags stay behind it: "日本[-]"
    // becomes "日…[-]".
    return std::string(WithoutLastLetter(content)) + "…" + std::string(visible.substr(content.size()));
}

std::string TextUtil::CorrectIllegalCharactersForUILabel(const UILabel& label)
{
    if (label.Overflow() == TextOverflow::RESIZE_FREELY || label.Overflow() == TextOverflow::SCALE_WIDTH)
        return label.Text();
    WrappedText wrapped = label.Wrap(label.Text());
    // Where wrapping fails or changes nothing, the text goes back as it was, without any
    // correction.
    if (!wrapped.fits || wrapped.text == label.Text())
        return label.Text();

    std::string text = CorrectIllegalCharacters(wrapped.text, [&](const std::string& line) { return label.Wrap(line); });
    // Rounded down to whole lines: a height of 100 with a font size of 24 and a spacing of 4 has
    // room for 3. The correction can add lines to a text that fitted before, so it is cut
    // afterwards.
    int maxLines = static_cast<int>(label.Height() / (label.FontSize() + label.Spacing().y));
    bool cuts = label.Overflow() == TextOverflow::CLAMP_CONTENT && label.HasEllipsis() && maxLines > 0;
    return cuts ? CutToLines(text, maxLines) : text;
}
