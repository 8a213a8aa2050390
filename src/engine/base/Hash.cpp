#include "engine/base/Hash.h"

#include "engine/base/Format.h"

#include <openssl/evp.h>

std::string Md5Text(std::string_view bytes)
{
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    if (!EVP_Digest(bytes.data(), bytes.size(), digest, &size, EVP_md5(), nullptr))
        throw std::runtime_error("MD5 is not available");
    std::string text;
    for (unsigned i = 0; i < size; i++)
        text += Format("{0:x2}", digest[i]);
    return text;
}
