// Rules for texts: line breaks, markup, and the ways in which Japanese is written.
#pragma once

#include <functional>
#include <string>

class UILabel;
struct WrappedText;

namespace TextUtil {

// Tables write a line break as "/\n" or, where that form does not occur, as "\n", in letters.
std::string ReplaceNewLine(const std::string& text);
std::string DeleteNewLine(const std::string& text);

std::string ConvertHanKanaToZenKana(std::string_view text);   // ｶﾞｷﾞ becomes ガギ

std::string DeleteColorCode(std::string_view text);       // "[ff0000]red[-]" becomes "red"
std::string DeleteVersionText(const std::string& name);   // the name before "（New Year）"

// The label's text, broken so that no line begins with "。" or ends with "「". `wrap` breaks a line where it overflows.
std::string CorrectIllegalCharactersForUILabel(const UILabel& label);
std::string CorrectIllegalCharacters(const std::string& wrapped,
                                     const std::function<WrappedText(const std::string&)>& wrap);

// At most so many lines, with "…" in place of the last letter when there were more.
std::string CutToLines(const std::string& text, int maxLines);

}

namespace StringUtil {

bool IsHankakuNumber(char letter);
int GetNumberInString(std::string_view text);   // the first one in it, or 0

}
