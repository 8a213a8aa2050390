/*
 * Computes MD5 digests with OpenSSL, whose context stays hidden in State so that the header needs
 * none of its includes.
 */
#include "engine/base/Hash.h"

#include "engine/base/Format.h"

#include <openssl/evp.h>

struct Md5::State {
    ~State() { EVP_MD_CTX_free(context); }
    EVP_MD_CTX* context = EVP_MD_CTX_new();
};

Md5::Md5() : state(std::make_unique<State>())
{
    if (!EVP_DigestInit_ex(state->context, EVP_md5(), nullptr))
        throw std::runtime_error("MD5 is not available");
}

// Defaulted here because unique_ptr can delete State only where its definition is known.
Md5::~Md5() = default;

void Md5::Add(std::string_view bytes) { EVP_DigestUpdate(state->context, bytes.data(), bytes.size()); }

// Finalising ends the context, so neither Add nor a second Text may follow.
std::string Md5::Text()
{
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_DigestFinal_ex(state->context, digest, &size);
    std::string text;
    for (unsigned i = 0; i < size; i++)
        text += Format("{0:x2}", digest[i]);
    return text;
}

std::string Md5Text(std::string_view bytes)
{
    Md5 md5;
    md5.Add(bytes);
    return md5.Text();
}
