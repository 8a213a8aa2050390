/*
 * Translates story scripts between the text in which they are written and the bytes from which
 * they are played. A row is a command index in two bytes, then each argument with its length in
 * four bytes before it, then a length of zero; numbers are big-endian. Arguments are Base64 with
 * some bytes inverted. Writing goes line by line through RemoveComments, SplitString and PackRow,
 * reading goes row by row through RowReader, and both throw on input that doesn't fit.
 */
#include "story/script/Parser.h"

#include "engine/base/Base64.h"
#include "engine/base/Format.h"

#include <regex>
#include <stdexcept>

static constexpr size_t INVERTED_BYTE = 3;   // every third

// Inverts the bytes 0, 3, 6 and so on. Doing it twice restores the input, so reading and writing
// share it.
static std::string BitInverse(std::string bytes)
{
    for (size_t i = 0; i < bytes.size(); i += INVERTED_BYTE)
        bytes[i] = static_cast<char>(~bytes[i]);
    return bytes;
}

// Reading

namespace {

class RowReader {
public:
    explicit RowReader(std::string_view bytes) : rest(bytes) {}

    // A row has at least six bytes, two for the index and four for the closing zero. One or two
    // bytes left over are ignored, while three to five make Take throw.
    bool IsAtEnd() const { return rest.size() < 3; }   // no row is that short

    int32_t Number(size_t size)
    {
        uint32_t number = 0;
        // The bytes 01 02 give 258. Without the cast to unsigned, a byte from 0x80 up could be
        // extended by its sign and spoil the higher bits.
        for (char byte : Take(size))
            number = number << 8 | static_cast<unsigned char>(byte);
        return static_cast<int32_t>(number);
    }

    std::string Argument(int32_t length)
    {
        std::optional<std::string> text;
        // Zero never arrives here, as it ends the row in the caller. A negative length leaves the
        // text unset and so throws.
        if (length > 0)
            text = FromBase64(BitInverse(std::string(Take(static_cast<size_t>(length)))));
        if (!text)
            throw std::runtime_error("an argument of the story script can't be read");
        return *text;
    }

private:
    std::string_view Take(size_t size)
    {
        if (size > rest.size())
            throw std::runtime_error("the story script ends within a row");
        std::string_view taken = rest.substr(0, size);
        rest.remove_prefix(size);
        return taken;
    }

    // Only a view: the bytes must outlive the reader.
    std::string_view rest;
};

}

List<CommandStruct> Parser::ConvertBinaryToCommandList(std::string_view bytes)
{
    StoryDataConfig config;
    List<CommandStruct> rows;
    for (RowReader reader(bytes); !reader.IsAtEnd();) {
        int index = reader.Number(2);
        CommandStruct row{config.GetCommandName(index), {}, config.GetCommandCategory(index), config.GetCommandNumber(index)};
        while (int32_t length = reader.Number(4))
            row.Args.Add(reader.Argument(length));
        // A row without a name is dropped only after its arguments are read, so that the next row
        // starts at the right byte.
        if (!row.Name.empty())
            rows.Add(std::move(row));
    }
    return rows;
}

// Writing

using Tokens = std::vector<std::string>;

// Also over several lines.
static std::string RemoveComments(std::string line, bool& isInComment)
{
    line.resize(std::min(line.find("//"), line.size()));
    if (size_t begin = line.find("/*"), end = line.rfind("*/"); begin != line.npos && end != line.npos && end >= begin + 2)
        line.erase(begin, end + 2 - begin);
    if (isInComment) {
        size_t end = line.rfind("*/");
        isInComment = end == line.npos;
        return isInComment ? "" : line.substr(end + 2);
    }
    size_t begin = line.find("/*");
    isInComment = begin != line.npos;
    // Without an opening, begin is npos and the whole line is returned.
    return line.substr(0, begin);
}

static bool IsText(const std::string& word) { return word == "print" || word == "double"; }

static std::string WithoutQuotes(std::string token)
{
    if (token.starts_with('"'))
        token.erase(0, 1);
    // A quote behind a backslash belongs to the text and stays.
    if (token.ends_with('"') && !token.ends_with("\\\""))
        token.pop_back();
    return token;
}

// A command in brackets splits a text in two, and the second half gets the words before the text again:
//     print A "x<wait 9>y"   becomes   print A x < wait 9 < print A y
static Tokens SplitString(std::string_view line)
{
    Tokens tokens;
    std::vector<bool> quotes;   // true: within quotes; false: within brackets
    size_t start = 0;
    bool isEscaped = false;
    auto take = [&](size_t end) {
        tokens.emplace_back(line.substr(start, end - start));
        start = end + 1;
    };
    for (size_t i = 0; i < line.size(); i++) {
        char letter = line[i];
        if (letter == ' ' && quotes.empty()) {
            take(i);
        } else if (letter == '"' && !isEscaped) {
            if (!quotes.empty() && quotes.back())
                quotes.pop_back();
            else
                quotes.push_back(true);
        } else if (letter == '<') {
            take(i);
            tokens.emplace_back("<");
            quotes.push_back(false);
        } else if (letter == '>') {
            if (quotes.empty())
                throw std::runtime_error("a '>' without its '<'");
            if (!quotes.back())
                quotes.pop_back();
            // What stands in the brackets is split as a line of its own, so its spaces separate
            // words again.
            for (std::string& inner : SplitString(line.substr(start, i - start)))
                tokens.push_back(std::move(inner));
            start = i + 1;
            tokens.emplace_back("<");
            // Repeats the words up to the first "<", then drops the last of them, the first half
            // of the text: for the example above print, A and "x are added and "x is removed. The
            // second half follows as the next token.
            for (size_t k = 0; tokens[k] != "<"; k++)
                tokens.push_back(std::string(tokens[k]));
            tokens.pop_back();
        } else {
            // A backslash escapes the next letter unless it is escaped itself, so after two of
            // them a quote counts again.
            isEscaped = letter == '\\' && !isEscaped;
            continue;
        }
        isEscaped = false;
    }
    if (start < line.size())
        take(line.size());

    for (size_t k = 0; k < tokens.size();) {
        // The text is the third word. In print A "<wait 9>y" the first half is a lone quote, so
        // its three words and the "<" behind them go, and wait 9 < print A y remains. k stays
        // where it is, to look at what moved up.
        bool isEmptyText = IsText(tokens[k]) && k + 2 < tokens.size() && (tokens[k + 2].empty() || tokens[k + 2] == "\"");
        if (isEmptyText) {   // before or after brackets at its edge
            tokens.erase(tokens.begin() + k, tokens.begin() + k + 3);
            if (k < tokens.size() && tokens[k] == "<")
                tokens.erase(tokens.begin() + k);
        } else {
            tokens[k] = WithoutQuotes(tokens[k]);
            k++;
        }
    }
    if (auto empty = std::find(tokens.begin(), tokens.end(), ""); empty != tokens.end())
        tokens.erase(empty);
    return tokens;
}

static std::string BigEndian(size_t number, int size)
{
    std::string bytes;
    while (size-- > 0)
        bytes += static_cast<char>(number >> 8 * size);
    return bytes;
}

static std::string PackRow(const Tokens& words, const std::string& lineBefore)
{
    StoryDataConfig config;
    std::string name = words.empty() ? "" : words[0];
    int index = config.GetCommandIndex(name);
    int count = static_cast<int>(words.size()) - 1;
    if (index < 0) {
        if (name.empty() && count == 0)
            return "";
        throw std::runtime_error("不正なコマンドです : " + name);
    }
    int least = config.GetCommandMinArgCount(index), most = config.GetCommandMaxArgCount(index);
    if (count < least || count > most)
        throw std::runtime_error(Format("直前のコマンド{0}\nエラーコマンド名 : {1},引数の数が合いません。[mim {2}] [max {3}] [now {4}]",
                                        lineBefore, name, least, most, count));
    std::string row = BigEndian(static_cast<size_t>(index), 2);
    for (size_t i = 1; i < words.size(); i++) {
        std::string argument = BitInverse(ToBase64(words[i]));
        row += BigEndian(argument.size(), 4) + argument;
    }
    return row + BigEndian(0, 4);
}

static std::string PackLine(std::string& line, const std::string& lineBefore)
{
    // What the log adds by itself stands in parentheses there.
    static const std::regex LOG(R"RE(log ([0-9]*) (".*") "(.*)")RE");
    // log 12 "A" "b" becomes log 12 "A" "（b）". The caller's line is changed too, and is what a
    // later error shows as the line before.
    line = std::regex_replace(line, LOG, "log $1 $2 \"（$3）\"", std::regex_constants::format_first_only);

    Tokens tokens = SplitString(line), words;
    std::string rows;
    for (const std::string& token : tokens) {
        if (token != "<") {
            words.push_back(token);
            continue;
        }
        rows += PackRow(words, lineBefore);
        words.clear();
    }
    if (!words.empty())
        rows += PackRow(words, lineBefore);
    // One for the whole line, after all its rows: a text split by brackets gives print, wait,
    // print and a single touch.
    if (std::any_of(tokens.begin(), tokens.end(), IsText))
        rows += PackRow({"touch"}, lineBefore);
    return rows;
}

std::string Parser::ConvertStoryDataTextToBinary(std::string_view text)
{
    std::string bytes, lineBefore;
    bool isInComment = false;
    for (int number = 1; !text.empty(); number++) {
        std::string_view written = text.substr(0, text.find('\n'));
        // The last line may lack its line break; the minimum then keeps the removal within the
        // text.
        text.remove_prefix(std::min(written.size() + 1, text.size()));
        std::string line = RemoveComments(std::string(written), isInComment);
        try {
            bytes += PackLine(line, lineBefore);
        } catch (const std::exception& error) {
            throw std::runtime_error(Format("StoryData Convert Error {0} : {1}", number, error.what()));
        }
        lineBefore = line;
    }
    return bytes;
}
