/*
 * Proves the ciphers by round trips, by known pairs of plain and ciphered bytes, and by damaged
 * input that must throw. The lengths lie on and around the borders of blocks, where the fill
 * changes. The low-level functions work on a string in place, so the tests keep a copy of the
 * plain text to compare with.
 */
#include "core/util/CryptAES.h"
#include "core/util/Cryptographer.h"

#include <gtest/gtest.h>

static const std::string UDID = "01234567-89ab-4def-8123-456789abcdef";

TEST(Cipher, OpensOnlyWhatWasMeantForThisDevice)
{
    for (size_t size : {0, 1, 16, 100000}) {
        std::string text(size, 'x'), sealed = CryptAES::encrypt(text, UDID);
        // The fill adds 1 to 16 bytes and the key another 32: a text of 0 letters gives 16 + 32 =
        // 48, one of 16 gives 32 + 32 = 64.
        EXPECT_EQ((size / 16 + 1) * 16 + 32, sealed.size());
        EXPECT_NE(sealed, CryptAES::encrypt(text, UDID));
        EXPECT_EQ(text, CryptAES::decrypt(sealed, UDID));
        EXPECT_EQ(text, CryptAES::decryptForNode(CryptAES::encryptForNode(text)));
        // The other udid changes the vector. With chained blocks a wrong vector spoils just the
        // first block, so the fill at the end still fits and nonsense comes out, not an error. The
        // 32 extra letters keep the fill out of that first block.
        if (size)
            EXPECT_NE(text, CryptAES::decrypt(CryptAES::encrypt(text + std::string(32, 'x'), "ffff" + UDID), UDID));
    }
    // 47 bytes are one short of a block and a key; 50 leave 18 without the key, which are no whole
    // blocks.
    EXPECT_THROW(CryptAES::decrypt(std::string(47, 'x'), UDID), CipherError);
    EXPECT_THROW(CryptAES::decrypt(std::string(50, 'x'), UDID), CipherError);
}

// The example of the standard for chained blocks (NIST SP 800-38A, F.2.1)
TEST(ShortCipher, GivesWhatTheStandardSaysAndKeepsItsZeros)
{
    auto bytes = [](std::initializer_list<int> numbers) { return std::string(numbers.begin(), numbers.end()); };
    std::string key = bytes({0x2b, 0x7e, 0x15, 0x16, 0x28, 0xae, 0xd2, 0xa6, 0xab, 0xf7, 0x15, 0x88, 0x09, 0xcf, 0x4f,
                             0x3c});
    std::string vector;
    for (char i = 0; i < 16; i++)
        vector += i;
    std::string text = bytes({0x6b, 0xc1, 0xbe, 0xe2, 0x2e, 0x40, 0x9f, 0x96, 0xe9, 0x3d, 0x7e, 0x11, 0x73, 0x93, 0x17,
                              0x2a}), block = text;
    RunAes128(true, block, key, vector);
    EXPECT_EQ(bytes({0x76, 0x49, 0xab, 0xac, 0x81, 0x19, 0xb2, 0x46, 0xce, 0xe9, 0x8e, 0x9b, 0x12, 0xe9, 0x19, 0x7d}),
              block);
    RunAes128(false, block, key, vector);
    EXPECT_EQ(text, block);

    std::string part = "abc";
    RunAes128(true, part, key, vector);
    RunAes128(false, part, key, vector);
    EXPECT_EQ("abc" + std::string(13, 0), part);
    std::string cut(15, 'x');
    EXPECT_THROW(RunAes128(false, cut, key, vector), CipherError);
    EXPECT_THROW(RunAes128(true, part, "short", vector), CipherError);
}

TEST(WideCipher, GivesWhatItsInventorsPublished)
{
    auto bytesOf = [](std::string_view digits) {
        std::string bytes;
        for (size_t i = 0; i < digits.size(); i += 2)
            bytes += static_cast<char>(std::stoi(std::string(digits.substr(i, 2)), nullptr, 16));
        return bytes;
    };
    std::string key = bytesOf("2b7e151628aed2a6abf7158809cf4f3c762e7160f38b4da56a784d9045190cfe");
    std::string text = bytesOf("3243f6a8885a308d313198a2e03707344a4093822299f31d0082efa98ec4e6c8"), block = text;
    // With one block and a vector of zeros the chaining changes nothing, so this is the result of
    // the bare block cipher.
    RunRijndael(true, block, key, std::string(32, 0));
    EXPECT_EQ(bytesOf("a49406115dfb30a40418aafa4869b7c6a886ff31602a7dd19c889dc64f7e4e7a"), block);
    RunRijndael(false, block, key, std::string(32, 0));
    EXPECT_EQ(text, block);
}

TEST(WideCipher, KeepsTextsAndBytesOfAnyLength)
{
    Cryptographer::KeyRJ256 own = Cryptographer::CreateKeyRJ256();
    // 28 bytes and the four of their length fill a block of 32 exactly, so a whole block of fill
    // follows. The bytes are zeros to show that they survive, where a text would lose them at its
    // end.
    for (size_t size : {0, 1, 28, 32, 1000}) {
        std::string text(size, 'x');
        std::vector<uint8_t> bytes(size, 0);
        EXPECT_EQ(text, CryptAES::DecryptRJ256(CryptAES::EncryptRJ256(text, UDID), UDID));
        EXPECT_EQ(bytes, CryptAES::DecryptRJ256(CryptAES::EncryptRJ256(bytes, UDID), UDID));
        std::string sealed = Cryptographer::EncryptRJ256(text, own);
        EXPECT_TRUE(sealed.starts_with(own.key));
        EXPECT_EQ(text, Cryptographer::DecryptRJ256(sealed.substr(own.key.size()), own));
    }
    EXPECT_THROW(CryptAES::DecryptRJ256(std::vector<uint8_t>(50), UDID), CipherError);
    EXPECT_THROW(CryptAES::DecryptRJ256("?", UDID), CipherError);
}

TEST(Scrambler, HidesTextsOfAnyLength)
{
    EXPECT_EQ("0000", Cryptographer::encode("").substr(0, 4));
    // 4 for the length, 4 for each of the 36 letters and 32 at the end; 36 is 24 in hexadecimal.
    EXPECT_EQ(180u, Cryptographer::encode(UDID).size());
    EXPECT_EQ("0024", Cryptographer::encode(UDID).substr(0, 4));
    for (const std::string& text : {std::string(), std::string("7"), UDID, std::string(300, 'z')})
        EXPECT_EQ(text, Cryptographer::decode(Cryptographer::encode(text)));
    // Too short to have a length in front, so it comes back unchanged.
    EXPECT_EQ("abc", Cryptographer::decode("abc"));
    EXPECT_EQ("", Cryptographer::ComputeSHA1(""));
    EXPECT_EQ("a9993e364706816aba3e25717850c26c9cd0d89d", Cryptographer::ComputeSHA1("abc"));
}
