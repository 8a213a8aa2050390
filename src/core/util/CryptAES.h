// The cipher of request and answer bodies: AES-256-CBC. The key is new each time and follows the ciphertext; the
// initialisation vector comes from the device's udid, so both ends must know that.
//
// A wrong udid, a changed or a cut text is an error (CipherError), or gives nonsense.
#pragma once

#include "core/util/Cipher.h"

#include <span>
#include <vector>

class CryptAES {
public:
    static std::string encrypt(std::string bytes, std::string_view udid);
    static std::string decrypt(std::string bytes, std::string_view udid);

    // As text, for who doesn't know the udid: the vector comes from the key, which stands in front.
    static std::string encryptForNode(std::string text);
    static std::string decryptForNode(std::string_view text);

    // With wider blocks. Texts are Base64 then, and lose zeros at their end.
    static std::string EncryptRJ256(std::string text, std::string_view udid);
    static std::string DecryptRJ256(std::string_view text, std::string_view udid);
    static std::vector<uint8_t> EncryptRJ256(std::span<const uint8_t> bytes, std::string_view udid);
    static std::vector<uint8_t> DecryptRJ256(std::span<const uint8_t> bytes, std::string_view udid);
};
