// How requests and answers are wrapped, for both ends: a client seals requests and opens answers, a server the other
// way round. Both know the udid.
//
//     body of a request     CryptAES::encrypt(packed record, udid)
//     text of an answer     Envelope::SealAnswer(Pack(headers), Pack(data), udid)
#pragma once

#include <string>

namespace Envelope {

// The header "PARAM", by which the server knows that nobody changed the request: made of its path ("/load/index"), its
// packed record and the player's id, 0 when he has none.
std::string HashOfRequest(std::string_view udid, std::string_view path, std::string_view packedRecord, int viewerId);

// {"data_headers": ..., "data": ...}, of two packed values.
std::string SealAnswer(std::string_view packedHeaders, std::string_view packedData, std::string_view udid);
std::string OpenAnswer(std::string_view text, std::string_view udid);   // the packed map; what is damaged throws

}
