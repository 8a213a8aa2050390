/*
 * Checks which words an id shows before and after the download, how ranks become ordinals, that
 * ids keep their numbers and how the CSV is read. The tests share the one ConstTextData, so the
 * fixture deletes it before each of them. Those that need downloaded words load the program's own
 * rows first.
 */
#include "core/text/ConstText.h"

#include "core/text/TextId.h"

#include <gtest/gtest.h>

struct ConstTexts : testing::Test {
    ConstTexts() { ConstTextData::DeleteInstance(); }   // an earlier test may have left the game running
};

TEST_F(ConstTexts, BuiltInOnesAreThereBeforeTheDownloadAndWinAfterIt)
{
    EXPECT_EQ("Network Error", ConstText::Name(eTextId::SERVER_ERROR_0589));
    EXPECT_EQ("RANK_NUM", ConstText::Name(eTextId::RANK_NUM));
    // No text has the id 7, so its number stands in for a name; once the data is loaded, it gives
    // an empty text.
    EXPECT_EQ("7", ConstText::Name(eTextId{7}));

    ConstTextData::CreateInstanceAndLoadInitialize();
    EXPECT_EQ("{0}", ConstText::Name(eTextId::RANK_NUM));
    EXPECT_EQ("", ConstText::Name(eTextId{7}));
    // Even a dictionary entry for a built-in id must not change what shows.
    ConstTextData::Instance()->ConstTextDictionary.Set(eTextId::SERVER_ERROR_0589, "another");
    EXPECT_EQ("Network Error", ConstText::Name(eTextId::SERVER_ERROR_0589));
}

TEST_F(ConstTexts, TurnRanksIntoOrdinalsWhereTheTextShowsRanks)
{
    ConstTextData::CreateInstanceAndLoadInitialize();
    struct Case { FormatArgument rank; const char* expected; };
    // 11 and 112 end like 1 and 2 but take "th". The last case is too long for an int and stays as
    // it is.
    for (const auto& [rank, expected] : {Case{1, "1st"}, Case{"2", "2nd"}, Case{3, "3rd"}, Case{4, "4th"},
             Case{11, "11th"}, Case{112, "112th"}, Case{22, "22nd"}, Case{0, "0"}, Case{-1, "-1"}, Case{"-", "-"},
             Case{"99999999999", "99999999999"}})
        EXPECT_EQ(expected, ConstText::FormatWith(eTextId::RANK_NUM, {rank}));
    // This text isn't in the list of rank texts, so the 3 doesn't become "3rd".
    EXPECT_EQ("3d", ConstText::Format(eTextId::DAYS_FOR_FORMAT, 3));
}

// Texts that were packed for one version of the program are read by another.
TEST_F(ConstTexts, IdsKeepTheirValues)
{
    // The numbers are written out instead of computed with TextIdValue, so that a change to the
    // hash fails here.
    EXPECT_EQ(1672466659, static_cast<int>(eTextId::NONE));
    EXPECT_EQ(1335273219, static_cast<int>(eTextId::CLOSE));
    EXPECT_EQ("CLOSE", NameOf(eTextId::CLOSE));
    EXPECT_EQ(eTextId::CLOSE, ParseEnum("CLOSE", eTextId::NONE));
}

TEST_F(ConstTexts, DownloadedOnesSkipUnknownIdsAndRefuseWhatIsBroken)
{
    // Of the four rows, GONE is unknown and NONE is skipped. The backslash and "n" in the first
    // text become a line break.
    auto texts = ConstTextData::ReadCsv("HASH,ID,STRING\n1,RANK_NUM,\"a, \"\"b\"\"\\nc\"\n2,GONE,x\n3,NONE,x\n4,CLOSE,y\n");
    EXPECT_EQ(2, texts.Count());
    EXPECT_EQ("a, \"b\"\nc", texts[eTextId::RANK_NUM]);

    EXPECT_THROW(ConstTextData::ReadCsv("HASH,ID,STRING\nx,CLOSE,y\n"), std::runtime_error);
    EXPECT_THROW(ConstTextData::ReadCsv("HASH,ID,STRING\n1,CLOSE,y\n1,CLOSE,y\n"), std::runtime_error);
}
