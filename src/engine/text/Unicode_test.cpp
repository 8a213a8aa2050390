/*
 * Checks decoding, encoding and the counts in UTF-16 units. Decoded reads a whole text through
 * NextCharacter, and the tests of broken text and of the way back compare its result. The counts
 * and cuts use one text whose characters take one, three, four and one bytes.
 */
#include "engine/text/Unicode.h"

#include <string>

#include <gtest/gtest.h>

static std::u32string Decoded(std::string_view text)
{
    std::u32string characters;
    for (size_t position = 0; position < text.size();)
        characters += NextCharacter(text, position);
    return characters;
}

TEST(Unicode, BrokenTextReadsAsReplacementsAndNothingAfterItIsLost)
{
    struct Case { const char *what, *text; std::u32string expected; };
    for (auto& [what, text, expected] : {
             // E6 B0 is a correct beginning and reads as one replacement together. C0 can't lead a
             // character, so it and the AF behind it give one each.
             Case{"whole", "aé永😀", U"aé永😀"},
             Case{"cut off", "a\xE6\xB0", U"a\xFFFD"},
             Case{"cut off in the middle", "\xF0\x9F\x98z", U"\xFFFDz"},
             Case{"stray following byte", "\x80z", U"\xFFFDz"},
             Case{"overlong slash", "\xC0\xAFz", U"\xFFFD\xFFFDz"},
             Case{"half a surrogate pair", "\xED\xA0\x80z", U"\xFFFD\xFFFD\xFFFDz"},
             Case{"beyond the last character", "\xF4\x90\x80\x80z", U"\xFFFD\xFFFD\xFFFD\xFFFDz"}})
        EXPECT_EQ(expected, Decoded(text)) << what;
}

TEST(Unicode, CharactersSurviveTheWayThereAndBack)
{
    // These lie on both sides of each change in encoded length, such as 7F with one byte and 80
    // with two.
    for (char32_t character : {U'a', U'\x7F', U'\x80', U'\x7FF', U'\x800', U'永', U'\xFFFF', U'\x10000', U'\x10FFFF'}) {
        std::string text;
        AppendCharacter(text, character);
        EXPECT_EQ(std::u32string(1, character), Decoded(text));
    }
}

TEST(Unicode, CutsCountUtf16UnitsAndNeverSplitAPair)
{
    // The units are 1 + 1 + 2 + 1.
    EXPECT_EQ(5, Utf16Length("a永😀b"));
    struct Case { int units; const char* expected; };
    for (auto [units, expected] :
         {Case{0, ""}, Case{2, "a永"}, Case{3, "a永"}, Case{4, "a永😀"}, Case{9, "a永😀b"}})
        EXPECT_EQ(expected, CutToUtf16("a永😀b", units)) << units;
}
