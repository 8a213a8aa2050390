// Random keys, digests, and the scrambler that hides the device's identity from a casual eye. Client and server both
// use it; the two secrets that they share are launch settings.
#pragma once

#include <string>

class Cryptographer {
public:
    static void AddLaunchSettings();

    static std::string RandomBytes(size_t count);
    static std::string generateKeyString();   // 32 letters of Base64, always new
    static std::string generateIvString();    // 32 digits from 1 to 8
    static int random();                      // 1 to 8
    static std::string generateGuid();        // 01234567-89ab-4def-8123-456789abcdef

    // AES-256 with a vector and a key of one's own, both as Base64. The key stands before the encrypted text, and must be
    // taken off it again.
    struct KeyRJ256 {
        std::string iv, key;
    };
    static KeyRJ256 CreateKeyRJ256();
    static std::string EncryptRJ256(std::string text, const KeyRJ256& with);
    static std::string DecryptRJ256(std::string_view ciphertext, const KeyRJ256& with);

    // A text of n letters becomes 4n + 36.
    static std::string encode(std::string_view text);
    static std::string decode(std::string_view text);

    static std::string ComputeSHA1(std::string_view text);   // in hexadecimal digits; of an empty text it is empty
    static std::string MakeMd5(std::string_view text);       // with the shared suffix: how a session id travels
};
