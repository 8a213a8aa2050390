#include "network/CryptAES.h"
#include "network/Cryptographer.h"

#include <gtest/gtest.h>

static const std::string UDID = "01234567-89ab-4def-8123-456789abcdef";

TEST(Cipher, OpensOnlyWhatWasMeantForThisDevice)
{
    for (size_t size : {0, 1, 16, 100000}) {
        std::string text(size, 'x'), sealed = CryptAES::encrypt(text, UDID);
        EXPECT_EQ((size / 16 + 1) * 16 + 32, sealed.size());
        EXPECT_NE(sealed, CryptAES::encrypt(text, UDID));
        EXPECT_EQ(text, CryptAES::decrypt(sealed, UDID));
        if (size)
            EXPECT_NE(text, CryptAES::decrypt(CryptAES::encrypt(text + std::string(32, 'x'), "ffff" + UDID), UDID));
    }
    EXPECT_THROW(CryptAES::decrypt(std::string(47, 'x'), UDID), CipherError);
    EXPECT_THROW(CryptAES::decrypt(std::string(50, 'x'), UDID), CipherError);
}

TEST(Scrambler, HidesTextsOfAnyLength)
{
    EXPECT_EQ("0000", Cryptographer::encode("").substr(0, 4));
    EXPECT_EQ(180u, Cryptographer::encode(UDID).size());
    EXPECT_EQ("0024", Cryptographer::encode(UDID).substr(0, 4));
    for (const std::string& text : {std::string(), std::string("7"), UDID, std::string(300, 'z')})
        EXPECT_EQ(text, Cryptographer::decode(Cryptographer::encode(text)));
    EXPECT_EQ("abc", Cryptographer::decode("abc"));
    EXPECT_EQ("", Cryptographer::ComputeSHA1(""));
    EXPECT_EQ("a9993e364706816aba3e25717850c26c9cd0d89d", Cryptographer::ComputeSHA1("abc"));
}
