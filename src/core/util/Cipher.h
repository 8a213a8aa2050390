// The ciphers beneath CryptAES and Cryptographer, with chained blocks (CBC) and, but for one, keys of 256 bits. What went
// in comes out as long as key and vector are the same; else it is an error, or nonsense.
#pragma once

#include <stdexcept>
#include <string>

struct CipherError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// AES: blocks of 16 bytes, and so the vector. The text may have any length.
void RunAes(bool encrypts, std::string& text, std::string_view key, std::string_view vector);

// AES with a key of 128 bits. The text is filled up with zeros to whole blocks, and keeps them.
void RunAes128(bool encrypts, std::string& text, std::string_view key, std::string_view vector);

// Rijndael's wider form, which OpenSSL lacks: blocks of 32 bytes, and so the vector. The text is whole blocks.
void RunRijndael(bool encrypts, std::string& text, std::string_view key, std::string_view vector);
