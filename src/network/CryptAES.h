// The cipher of request and answer bodies: AES-256-CBC. The key is new each time and follows the ciphertext; the
// initialisation vector comes from the device's udid, so both ends must know that.
#pragma once

#include <stdexcept>
#include <string>

struct CipherError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class CryptAES {
public:
    static std::string encrypt(std::string bytes, std::string_view udid);

    // A wrong udid, a changed or a cut text is an error, or gives nonsense.
    static std::string decrypt(std::string bytes, std::string_view udid);
};
