#include "engine/base/Base64.h"

#include <openssl/evp.h>

std::string ToBase64(std::string_view bytes)
{
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), reinterpret_cast<const unsigned char*>(bytes.data()),
                    static_cast<int>(bytes.size()));
    return text;
}

std::optional<std::string> FromBase64(std::string_view text)
{
    size_t padding = text.size() - (text.find_last_not_of('=') + 1);
    if (text.size() % 4 || padding > 2 || text.find('=') < text.size() - padding)
        return std::nullopt;
    std::string bytes(text.size() / 4 * 3, '\0');
    int size = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                               reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
    if (size != static_cast<int>(bytes.size()))   // it also skips spaces at both ends, which don't belong there
        return std::nullopt;
    bytes.resize(bytes.size() - padding);
    return bytes;
}
