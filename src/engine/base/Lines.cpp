/*
 * Splits a text into lines of words and keeps the indentation of each. Every line is scanned
 * letter by letter, with quotes and comments handled on the way; lines without words are left out,
 * but still count in the numbering.
 */
#include "engine/base/Lines.h"

#include <utility>

std::vector<Line> ReadLines(const std::string& text, const std::function<void(int, const std::string&)>& onProblem)
{
    std::vector<Line> lines;
    int number = 0;
    for (size_t start = 0; start < text.size();) {
        size_t end = std::min(text.find('\n', start), text.size());
        std::string_view rest(text.data() + start, end - start);
        start = end + 1;
        Line line{++number, 0, {}};
        // Only blanks count as indentation; a tab becomes part of the first word.
        while (!rest.empty() && rest.front() == ' ') {
            rest.remove_prefix(1);
            line.indent++;
        }
        std::string word;
        bool isQuoted = false, hasWord = false;
        // Runs one step past the end, where the '\0' closes the last word.
        for (size_t i = 0; i <= rest.size(); i++) {
            char letter = i < rest.size() ? rest[i] : '\0';
            if (letter == '"') {
                isQuoted = !isQuoted;
                // Set by the quote itself, so that "" gives an empty word.
                hasWord = true;
            } else if (isQuoted && letter == '\\' && i + 1 < rest.size()) {
                letter = rest[++i];
                word += letter == 'n' ? '\n' : letter;
            } else if (letter == '\0' || (!isQuoted && (letter == ' ' || (letter == '#' && !hasWord)))) {
                if (hasWord)
                    line.words.push_back(std::exchange(word, {}));
                hasWord = false;
                if (letter == '#')
                    break;
            } else {
                word += letter;
                hasWord = true;
            }
        }
        // The problem is only reported; the line keeps its words, the unclosed one included.
        if (isQuoted)
            onProblem(number, "a quote is not closed");
        if (!line.words.empty())
            lines.push_back(std::move(line));
    }
    return lines;
}
