/*
 * Checks the particles after vowels, consonants and other characters, and that an "@" which makes
 * no mark stays.
 */
#include "core/text/HungleManager.h"

#include <gtest/gtest.h>

TEST(KoreanParticles, FollowTheSoundBeforeThem)
{
    // In "책@@a" the first "@" has no particle letter behind it and is kept; the second follows an
    // "@" and so takes the vowel form.
    for (const auto& [text, expected] : {
             std::pair{"사과@c 책@c", "사과를 책을"}, {"물@a 나@b 밥@d 우유@d", "물이 나는 밥과 우유와"},
             {"힣@a ㄱ@a ABC@a 10@a", "힣이 ㄱ가 ABC가 10가"}, {"책@a@b", "책이는"}, {"책@@a", "책@가"},
             {"@a책@", "@a책@"}, {"책@e@A", "책@e@A"}, {"", ""}})
        EXPECT_EQ(expected, HungleManager::replaceJosi(text));

    auto apart = HungleManager::getApart_Unicode(U'책');
    EXPECT_EQ((std::u32string{U'ㅊ', U'ㅐ', U'ㄱ'}), (std::u32string{apart.chosung, apart.jungsung, apart.jongsung}));
}
