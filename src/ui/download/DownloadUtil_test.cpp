/*
 * Checks the text for download sizes at the borders between its units, and the file names made
 * from one unit id.
 */
#include "ui/download/DownloadUtil.h"

#include <gtest/gtest.h>

TEST(DownloadSizes, AreReadInMegabytesOrGigabytes)
{
    struct Case {
        int64_t bytes;
        const char* text;
    };
    // One byte rounds up to a hundredth, while the values just below and at a gigabyte show where
    // the unit changes.
    for (auto [bytes, text] :
         {Case{0, "(0.00 MB)"}, Case{1, "(0.01 MB)"}, Case{5242880, "(5.00 MB)"}, Case{1073741823, "(1023.99 MB)"},
          Case{1073741824, "(1.00 GB)"}, Case{int64_t(1) << 42, "(4096.00 GB)"}})
        EXPECT_EQ(text, DownloadUtil::MakeDownloadDataSizeStringFromBytes(bytes)) << bytes;
}

TEST(CharacterFiles, AreAllVoicesAndSoundsOfItsForms)
{
    List<std::string> voices = {"vo_cmn_1058", "vo_cmn_105801", "vo_cmn_105811", "vo_cmn_105831"};
    EXPECT_EQ(voices, DownloadUtil::GetCharaVoiceCueSheets(105801));
    List<std::string> files = DownloadUtil::GetCharaFiles(105801, false);
    for (const char* name : {"vo_btl_105801.awb", "cutin_105801.usm", "se_cutin_1058.acb", "se_btl_105802.awb"})
        EXPECT_TRUE(files.Contains(name)) << name;
    // Voices add four cue sheets of two files each, hence 8.
    EXPECT_EQ(8 + files.Count(), DownloadUtil::GetCharaFiles(105801, true).Count());
}
