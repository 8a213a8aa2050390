#include "network/Envelope.h"

#include "core/util/CryptAES.h"
#include "core/util/Cryptographer.h"
#include "engine/base/Base64.h"
#include "engine/net/MessagePack.h"

std::string Envelope::HashOfRequest(std::string_view udid, std::string_view path, std::string_view packedRecord,
                                    int viewerId)
{
    std::string text(udid);
    text += path;
    text += ToBase64(packedRecord);
    if (viewerId)
        text += std::to_string(viewerId);
    return Cryptographer::ComputeSHA1(text);
}

std::string Envelope::SealAnswer(std::string_view packedHeaders, std::string_view packedData, std::string_view udid)
{
    Packer packer;
    packer.Map(2);
    packer.Text("data_headers");
    packer.Raw(packedHeaders);
    packer.Text("data");
    packer.Raw(packedData);
    return ToBase64(CryptAES::encrypt(std::move(packer.bytes), udid));
}

std::string Envelope::OpenAnswer(std::string_view text, std::string_view udid)
{
    auto bytes = FromBase64(text);
    if (!bytes)
        throw CipherError("an answer is no Base64 text");
    return CryptAES::decrypt(std::move(*bytes), udid);
}
