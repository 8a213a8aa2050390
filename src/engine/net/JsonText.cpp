/*
 * Turns packed bytes into JSON text and back through nlohmann::json; text bytes that are no UTF-8
 * come out as replacement characters instead of throwing.
 */
#include "engine/base/ParseJson.h"
#include "engine/net/MessagePack.h"

using nlohmann::json;

std::string ToJsonText(const std::string& packed)
{
    return json::from_msgpack(packed).dump(-1, ' ', false, json::error_handler_t::replace);
}

std::string PackJsonText(const std::string& text)
{
    json value = ParseJson(text);
    if (value.is_discarded())
        throw MessagePackError("this is no JSON: " + text.substr(0, 100));
    std::string packed;
    json::to_msgpack(value, packed);
    return packed;
}
