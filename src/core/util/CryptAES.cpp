/*
 * Wraps the raw ciphers into messages that carry their own key. Sealing makes a new key, ciphers
 * the bytes in place and adds the key at the end, or in front for the node form; opening takes the
 * key off first and then runs the cipher backwards. The vector is not sent: it is worked out again
 * from the udid, or from the key in the node form.
 */
#include "core/util/CryptAES.h"

#include "core/util/Cryptographer.h"
#include "engine/base/Base64.h"

#include <algorithm>

static constexpr size_t KEY_SIZE = 32, BLOCK_SIZE = 16, WIDE_BLOCK_SIZE = 32;

// A udid of 36 letters has 32 without its dashes: the narrow cipher takes the first 16 of them,
// the wide one all. A shorter udid is filled up with zero bytes.
static std::string VectorOf(std::string_view udid, size_t size)
{
    std::string vector(udid);
    std::erase(vector, '-');
    vector.resize(size);
    return vector;
}

// Shortens `bytes` to the ciphertext as well, so it must run before the cipher does. `blockSize`
// is the least ciphertext that must remain beside the key; the wide form asks for none, as an
// empty text has no blocks there.
static std::string TakeKey(std::string& bytes, size_t blockSize)
{
    if (bytes.size() < KEY_SIZE + blockSize)
        throw CipherError("a body of " + std::to_string(bytes.size()) + " bytes is too short to be deciphered");
    std::string key = bytes.substr(bytes.size() - KEY_SIZE);
    bytes.resize(bytes.size() - KEY_SIZE);
    return key;
}

std::string CryptAES::encrypt(std::string bytes, std::string_view udid)
{
    std::string key = Cryptographer::generateKeyString();
    RunAes(true, bytes, key, VectorOf(udid, BLOCK_SIZE));
    return bytes + key;
}

std::string CryptAES::decrypt(std::string bytes, std::string_view udid)
{
    std::string key = TakeKey(bytes, BLOCK_SIZE);
    RunAes(false, bytes, key, VectorOf(udid, BLOCK_SIZE));
    return bytes;
}

static std::string BytesOfText(std::string_view text)
{
    if (auto bytes = FromBase64(text))
        return *bytes;
    throw CipherError("a text is no ciphered one");
}

std::string CryptAES::encryptForNode(std::string text)
{
    std::string key = Cryptographer::generateKeyString();
    RunAes(true, text, key, key.substr(0, BLOCK_SIZE));
    return key + ToBase64(text);
}

std::string CryptAES::decryptForNode(std::string_view text)
{
    // A text shorter than a key gives a shorter view, and skipping key.size() letters, not
    // KEY_SIZE, keeps the next substr within the text.
    std::string_view key = text.substr(0, KEY_SIZE);
    std::string bytes = BytesOfText(text.substr(key.size()));
    RunAes(false, bytes, key, key.substr(0, BLOCK_SIZE));
    return bytes;
}

static std::string EncryptWide(std::string blocks, std::string_view udid)
{
    std::string key = Cryptographer::generateKeyString();
    RunRijndael(true, blocks, key, VectorOf(udid, WIDE_BLOCK_SIZE));
    return blocks + key;
}

static std::string DecryptWide(std::string bytes, std::string_view udid)
{
    std::string key = TakeKey(bytes, 0);
    RunRijndael(false, bytes, key, VectorOf(udid, WIDE_BLOCK_SIZE));
    return bytes;
}

std::string CryptAES::EncryptRJ256(std::string text, std::string_view udid)
{
    // Rounds up to whole blocks: 33 becomes 64, 32 stays and 0 stays 0. The new bytes are zeros.
    text.resize((text.size() + WIDE_BLOCK_SIZE - 1) / WIDE_BLOCK_SIZE * WIDE_BLOCK_SIZE);
    return ToBase64(EncryptWide(std::move(text), udid));
}

std::string CryptAES::DecryptRJ256(std::string_view text, std::string_view udid)
{
    std::string shown = DecryptWide(BytesOfText(text), udid);
    // If nothing but zeros is left, the search gives npos, and npos + 1 is 0: the text is empty.
    return shown.substr(0, shown.find_last_not_of('\0') + 1);
}

// The length stands in front, as four bytes, the lowest first.
std::vector<uint8_t> CryptAES::EncryptRJ256(std::span<const uint8_t> bytes, std::string_view udid)
{
    std::string blocks;
    for (int shift = 0; shift < 32; shift += 8)
        blocks += static_cast<char>(bytes.size() >> shift);
    blocks.append(bytes.begin(), bytes.end());
    // From 1 to 32, never 0. Opening goes by the length in front and doesn't look at this fill.
    size_t rest = WIDE_BLOCK_SIZE - blocks.size() % WIDE_BLOCK_SIZE;
    blocks.append(rest, static_cast<char>(rest));
    std::string sealed = EncryptWide(std::move(blocks), udid);
    return {sealed.begin(), sealed.end()};
}

std::vector<uint8_t> CryptAES::DecryptRJ256(std::span<const uint8_t> bytes, std::string_view udid)
{
    std::string blocks = DecryptWide({bytes.begin(), bytes.end()}, udid);
    size_t length = 0;
    // Through uint8_t, because a negative char would set the higher bits of the length too.
    for (size_t i = 0; i < 4 && i < blocks.size(); i++)
        length |= size_t{static_cast<uint8_t>(blocks[i])} << 8 * i;
    // The length lies in the first block, which a wrong udid spoils; mostly it then points past
    // the end. This also catches fewer than four bytes.
    if (blocks.size() < 4 + length)
        throw CipherError("bytes can't be deciphered: they are damaged, or meant for another device");
    return {blocks.begin() + 4, blocks.begin() + 4 + static_cast<ptrdiff_t>(length)};
}
