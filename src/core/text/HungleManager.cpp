/*
 * Puts the right form of a Korean particle where a text has a mark such as "@a". replaceJosi goes
 * through the text once and remembers the character before; getApart_Unicode tells whether that
 * one ends in a consonant, which decides between the two forms.
 */
#include "core/text/HungleManager.h"

#include "engine/text/Unicode.h"

// In the order in which the syllables follow each other
static constexpr std::u32string_view CHOSUNG = U"ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ";
static constexpr std::u32string_view JUNGSUNG = U"ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ";
static constexpr std::u32string_view JONGSUNG = U"ㄱㄲㄳㄴㄵㄶㄷㄹㄺㄻㄼㄽㄾㄿㅀㅁㅂㅄㅅㅆㅇㅈㅊㅋㅌㅍㅎ";   // or none
static constexpr char32_t HANGUL_START = U'가', HANGUL_END = U'힣';

struct Particle {
    char letter;
    const char *afterVowel, *afterConsonant;
};
static constexpr Particle PARTICLES[] = {
    {'a', "가", "이"},   // subject
    {'b', "는", "은"},   // topic
    {'c', "를", "을"},   // object
    {'d', "와", "과"},   // and
};

HungleManager::Syllable HungleManager::getApart_Unicode(char32_t character)
{
    if (character < HANGUL_START || character > HANGUL_END)
        return {};
    // Syllables count up by ending first, then vowel, then first consonant, with 28 endings
    // including none. 책 is number 8261: the ending is 1, ㄱ, and the remaining 295 is 14 * 21 + 1,
    // which gives ㅊ and ㅐ.
    size_t number = character - HANGUL_START;
    size_t endings = JONGSUNG.size() + 1, ending = number % endings;
    return {CHOSUNG[number / endings / JUNGSUNG.size()], JUNGSUNG[number / endings % JUNGSUNG.size()],
            ending ? JONGSUNG[ending - 1] : 0};
}

static const Particle* FindParticle(char letter)
{
    for (const Particle& particle : PARTICLES)
        if (particle.letter == letter)
            return &particle;
    return nullptr;
}

// What stands before a mark counts as it is written in the text, even if that is another mark.
std::string HungleManager::replaceJosi(std::string_view text)
{
    std::string result;
    char32_t before = 0;
    for (size_t position = 0; position < text.size();) {
        size_t begin = position;
        char32_t letter = NextCharacter(text, position);
        // An "@" at the very start or end of the text is no mark and is copied.
        bool isMark = letter == '@' && begin > 0 && position < text.size();
        if (const Particle* particle = isMark ? FindParticle(text[position]) : nullptr) {
            // What is no syllable, such as a Latin letter or a digit, has no jongsung and takes
            // the form after a vowel.
            result += getApart_Unicode(before).jongsung ? particle->afterConsonant : particle->afterVowel;
            letter = particle->letter;
            position++;
        } else {
            result += text.substr(begin, position - begin);
        }
        before = letter;
    }
    return result;
}
