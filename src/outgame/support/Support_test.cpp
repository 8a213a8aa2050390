/*
 * Checks two things without opening a dialog: which typed months count as a month of birth and
 * what age follows, and what an inquiry mail contains.
 */
#include "TestPlayingGame.h"
#include "network/Certification.h"
#include "outgame/support/PartsDialogInquiry.h"
#include "rules/AgeRules.h"

#include <gtest/gtest.h>

TEST(AgeCheck, TakesMonthsThatAreLongEnoughAgo)
{
    // The latest month taken lies two before the current one. On the last day of March 2024 that
    // is 202401, while 202402 is still refused; on the first of January it goes back over the
    // year's end to 202311.
    DateTime march(2024, 3, 31), january(2024, 1, 1);
    for (auto [text, now, isMonth] : {std::tuple{"202401", march, true},
                                      {"202402", march, false},
                                      {"202403", march, false},
                                      {"202311", january, true},
                                      {"202312", january, false},
                                      {"200013", march, false},
                                      {"200000", march, false},
                                      {"190001", march, true},
                                      {"189912", march, false},
                                      {"20040", march, false},
                                      {"2004031", march, false},
                                      {"", march, false}})
        EXPECT_EQ(isMonth, AgeRules::IsBirthMonth(text, now)) << text;

    EXPECT_EQ(19, AgeRules::AgeOf(200403, march));   // not before the month is over
    EXPECT_EQ(20, AgeRules::AgeOf(200402, march));
}

TEST(Inquiries, TellOnlyWhatThePlayerAllows)
{
    // CreateBody asks Certification and the device manager for its data, so the game has to be
    // booted first.
    BootedGame game;
    ParamDialogInquiry inquiry;
    EXPECT_NE(std::string::npos, inquiry.CreateBody().find("\nPlayer ID: "));
    inquiry.IsUserIdUsed = inquiry.IsApplicationVersionUsed = inquiry.IsOsVersionUsed = inquiry.IsModelNameUsed = false;
    std::string body = inquiry.CreateBody();
    EXPECT_TRUE(body.ends_with("=======================")) << body;
    std::string link = inquiry.MailLink("support@localhost");
    EXPECT_TRUE(link.starts_with("mailto:support@localhost?subject=Starloom%20Ovrel%20Inquiry&body=Please%20answer"))
        << link;
    // The body is full of spaces and line breaks, so finding none in the link shows that they were
    // escaped.
    EXPECT_EQ(std::string::npos, link.find_first_of("\n \""));
}
