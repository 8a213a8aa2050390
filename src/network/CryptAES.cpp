#include "network/CryptAES.h"

#include "network/Cryptographer.h"

#include <algorithm>
#include <memory>
#include <openssl/evp.h>

static constexpr size_t KEY_SIZE = 32, BLOCK_SIZE = 16;

// Puts the result in place of the text.
static void RunCipher(bool encrypts, std::string& text, std::string_view key, std::string_view udid)
{
    std::string vector(udid);
    std::erase(vector, '-');
    vector.resize(BLOCK_SIZE);

    auto bytesOf = [](std::string_view bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); };
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    int length = static_cast<int>(text.size()), size = 0, last = 0;
    text.resize(text.size() + BLOCK_SIZE);
    auto* bytes = reinterpret_cast<unsigned char*>(text.data());
    bool isOk = EVP_CipherInit_ex(cipher.get(), EVP_aes_256_cbc(), nullptr, bytesOf(key), bytesOf(vector), encrypts) &&
                EVP_CipherUpdate(cipher.get(), bytes, &size, bytes, length) &&
                EVP_CipherFinal_ex(cipher.get(), bytes + size, &last);
    if (!isOk)
        throw CipherError("a body can't be deciphered: it is damaged, or meant for another device");
    text.resize(static_cast<size_t>(size) + last);
}

std::string CryptAES::encrypt(std::string bytes, std::string_view udid)
{
    std::string key = Cryptographer::generateKeyString();
    RunCipher(true, bytes, key, udid);
    return bytes + key;
}

std::string CryptAES::decrypt(std::string bytes, std::string_view udid)
{
    if (bytes.size() < KEY_SIZE + BLOCK_SIZE)
        throw CipherError("a body of " + std::to_string(bytes.size()) + " bytes is too short to be deciphered");
    std::string key = bytes.substr(bytes.size() - KEY_SIZE);
    bytes.resize(bytes.size() - KEY_SIZE);
    RunCipher(false, bytes, key, udid);
    return bytes;
}
