// Any answer may bring news along.
#pragma once

#include "player/Notification.h"
#include "server/Players.h"

#include <nlohmann/json.hpp>

// Unpacks the answer again to add the news beside its fields, so no answer type needs a field for
// it.
template <class Answer>
std::string PackWithNews(const Answer& answer, const Notification& news)
{
    auto pieces = ReadPlain(Pack(answer));
    pieces["notification"] = ReadPlain(Pack(news));
    std::string packed;
    nlohmann::json::to_msgpack(pieces, packed);
    return packed;
}
