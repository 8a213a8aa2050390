// Korean particles change their form with the sound before them. Texts say "@a" to "@d" where one belongs:
//
//     HungleManager::replaceJosi("책@c")     "책을"
//     HungleManager::replaceJosi("사과@c")   "사과를"
#pragma once

#include <string>

namespace HungleManager {

std::string replaceJosi(std::string_view text);

// The letters that a written syllable is made of: 책 is ㅊ, ㅐ and ㄱ. Zero where there is none.
struct Syllable {
    char32_t chosung = 0, jungsung = 0, jongsung = 0;
};
Syllable getApart_Unicode(char32_t character);

}
