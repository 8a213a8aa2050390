/*
 * Makes random keys and identifiers, and hides or digests short texts. The random values come from
 * OpenSSL's generator by way of FillWithChance, which throws when it fails. encode and decode are
 * a pair that must agree on the layout and on the scrambler offset, and MakeMd5 depends on the
 * shared suffix in the same way. Both are settings that AddLaunchSettings registers.
 */
#include "core/util/Cryptographer.h"

#include "core/util/Cipher.h"
#include "engine/app/LaunchSettings.h"
#include "engine/base/Base64.h"
#include "engine/base/Hash.h"

#include <algorithm>
#include <charconv>
#include <openssl/evp.h>
#include <openssl/rand.h>

static LaunchSetting<std::string> sharedSuffix("shared-suffix", "local-server",
                                               "what client and server add to a session id; both need the same");
static LaunchSetting<int> scramblerOffset("scrambler-offset", 10,
                                          "how the device's identity is hidden; client and server need the same");

void Cryptographer::AddLaunchSettings()
{
    LaunchSettings::Add(sharedSuffix);
    LaunchSettings::Add(scramblerOffset);
}

static void FillWithChance(void* place, size_t size)
{
    // RAND_bytes returns 1 on success; going on after anything else would use bytes that aren't
    // random.
    if (RAND_bytes(static_cast<unsigned char*>(place), static_cast<int>(size)) != 1)
        throw std::runtime_error("the system gives no random numbers");
}

static uint32_t RandomBelow(uint32_t limit)
{
    uint32_t number;
    FillWithChance(&number, sizeof(number));
    return number % limit;
}

std::string Cryptographer::RandomBytes(size_t count)
{
    std::string bytes(count, 0);
    FillWithChance(bytes.data(), count);
    return bytes;
}

int Cryptographer::random() { return 1 + static_cast<int>(RandomBelow(8)); }

std::string Cryptographer::generateKeyString()
{
    std::string digits;
    char number[8];
    // Each round adds one to four digits, so there are at least 32. Their Base64 has 44 letters or
    // more, and the first 32 stand for 24 whole bytes, without any "=" of padding.
    for (int i = 0; i < 32; i++)
        digits.append(number, std::to_chars(number, std::end(number), RandomBelow(0xffff), 16).ptr);
    return ToBase64(digits).substr(0, 32);
}

std::string Cryptographer::generateGuid()
{
    // The fixed 4 marks a random GUID (version 4), and y, one of 8, 9, a and b, its variant.
    std::string text = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
    for (char& letter : text)
        if (letter == 'x')
            letter = "0123456789abcdef"[RandomBelow(16)];
        else if (letter == 'y')
            letter = "89ab"[RandomBelow(4)];
    return text;
}

Cryptographer::KeyRJ256 Cryptographer::CreateKeyRJ256()
{
    // A block and a key of AES-256, in bytes; as Base64 they have 24 and 44 letters.
    std::string iv(16, 0), key(32, 0);
    FillWithChance(iv.data(), iv.size());
    FillWithChance(key.data(), key.size());
    return {ToBase64(iv), ToBase64(key)};
}

static std::string RunAesOnText(bool encrypts, std::string text, const Cryptographer::KeyRJ256& with)
{
    RunAes(encrypts, text, FromBase64(with.key).value_or(""), FromBase64(with.iv).value_or(""));
    return text;
}

std::string Cryptographer::EncryptRJ256(std::string text, const KeyRJ256& with)
{
    return with.key + ToBase64(RunAesOnText(true, std::move(text), with));
}

std::string Cryptographer::DecryptRJ256(std::string_view ciphertext, const KeyRJ256& with)
{
    return RunAesOnText(false, FromBase64(ciphertext).value_or(""), with);
}

static char Filler() { return static_cast<char>('0' + Cryptographer::random()); }

std::string Cryptographer::generateIvString()
{
    std::string digits(32, ' ');
    std::generate(digits.begin(), digits.end(), Filler);
    return digits;
}

// Four hexadecimal digits of length, then two fillers, the shifted letter and one more filler for
// each letter, then 32 digits. With an offset of 10, "7" (55) is sent as "A" (65), so the result
// may begin "000153A8".
std::string Cryptographer::encode(std::string_view text)
{
    char length[5];
    std::snprintf(length, sizeof(length), "%04x", static_cast<unsigned>(text.size() & 0xffff));
    std::string hidden = length;
    for (char letter : text) {
        hidden += Filler();
        hidden += Filler();
        hidden += static_cast<char>(letter + *scramblerOffset);
        hidden += Filler();
    }
    return hidden + generateIvString();
}

std::string Cryptographer::decode(std::string_view text)
{
    size_t length = 0;
    // What doesn't begin with four hexadecimal digits was not made by encode and is returned as it
    // is.
    if (text.size() < 4 || std::from_chars(text.data(), text.data() + 4, length, 16).ptr != text.data() + 4)
        return std::string(text);
    std::string shown;
    // The first letter stands behind the length and two fillers, at 6, the next at 10. Stopping at
    // `length` keeps the 32 digits at the end from being read as letters.
    for (size_t i = 4 + 2; i < text.size() && shown.size() < length; i += 4)
        shown += static_cast<char>(text[i] - *scramblerOffset);
    return shown;
}

std::string Cryptographer::ComputeSHA1(std::string_view text)
{
    // Differs from plain SHA-1, which has a digest for empty input too.
    if (text.empty())
        return "";
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(text.data(), text.size(), digest, &size, EVP_sha1(), nullptr);
    std::string digits;
    for (unsigned i = 0; i < size; i++) {
        // The upper half of the byte comes first: 0xa9 gives "a9".
        digits += "0123456789abcdef"[digest[i] >> 4];
        digits += "0123456789abcdef"[digest[i] & 15];
    }
    return digits;
}

std::string Cryptographer::MakeMd5(std::string_view text) { return Md5Text(std::string(text) + *sharedSuffix); }
