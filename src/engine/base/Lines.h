// Texts in which the indentation of a line says what it belongs to, such as templates: words with blanks between them,
// "quotes" around those that hold blanks, and a comment after #.
#pragma once

#include <functional>
#include <string>
#include <vector>

struct Line {
    int number;
    int indent;
    std::vector<std::string> words;   // one at least
};

std::vector<Line> ReadLines(const std::string& text,
                            const std::function<void(int number, const std::string& problem)>& onProblem);
