/*
 * Cuts a received message into kind, id, name and content, and writes the texts that go out. The
 * constructor takes off the sign of the kind, then a number if there is one, and looks into the
 * JSON array only for an event, where EndOfValue finds the ends of name and first argument. The
 * pieces are copied as they stand, escapes included.
 */
#include "engine/net/SocketIOPacket.h"

#include <charconv>
#include <cstring>

// Where the value that begins there ends: at the comma or bracket behind it.
static size_t EndOfValue(std::string_view text, size_t start)
{
    // Only brackets opened since the start are counted, so the one closing the surrounding array
    // ends the value.
    int depth = 0;
    bool isInText = false;
    for (size_t i = start; i < text.size(); i++) {
        char letter = text[i];
        if (isInText) {
            if (letter == '\\')
                i++;
            else if (letter == '"')
                isInText = false;
        } else if (letter == '"') {
            isInText = true;
        } else if (letter == '{' || letter == '[') {
            depth++;
        } else if (letter == '}' || letter == ']') {
            if (depth-- == 0)
                return i;
        } else if (letter == ',' && depth == 0) {
            return i;
        }
    }
    return text.npos;
}

SocketIOPacket::SocketIOPacket(std::string_view text)
{
    // No sign is the beginning of another, so their order is free. Without a match the kind stays
    // OTHER and the content is the whole text.
    static constexpr struct {
        const char* sign;
        Kind kind;
    } KINDS[] = {{"0", OPENED}, {"1", CLOSED}, {"2", PING}, {"3", PONG}, {"6", MARK}, {"40", CONNECTED},
                 {"41", CLOSED}, {"42", EVENT}, {"43", ACKNOWLEDGEMENT}, {"44", REFUSED}};
    for (const auto& one : KINDS)
        if (text.starts_with(one.sign)) {
            kind = one.kind;
            text.remove_prefix(std::strlen(one.sign));
            break;
        }
    // Without digits from_chars moves nothing and the id stays -1.
    if (kind == EVENT || kind == ACKNOWLEDGEMENT)
        text.remove_prefix(std::from_chars(text.data(), text.data() + text.size(), id).ptr - text.data());
    if (kind != EVENT) {
        content = text;
        return;
    }

    // In ["lobby",{"uri":1102}] the name ends at 8, which leaves five letters from 2.
    size_t nameEnd = text.starts_with("[\"") ? EndOfValue(text, 1) : text.npos;
    if (nameEnd == text.npos || text[nameEnd - 1] != '"') {
        kind = OTHER;
        return;
    }
    name = text.substr(2, nameEnd - 3);
    size_t end = text[nameEnd] == ',' ? EndOfValue(text, nameEnd + 1) : text.npos;
    if (end != text.npos)
        content = text.substr(nameEnd + 1, end - nameEnd - 1);
}

static int64_t NumberIn(std::string_view json, std::string_view key)
{
    size_t start = json.find(key);
    int64_t number = 0;
    if (start != json.npos)
        std::from_chars(json.data() + start + key.size(), json.data() + json.size(), number);
    return number;
}

int64_t SocketIOPacket::Patience() const
{
    // Milliseconds become microseconds: 25000 and 20000 give 45000000. A missing key counts as 0.
    return (NumberIn(content, "\"pingInterval\":") + NumberIn(content, "\"pingTimeout\":")) * 1000;
}

std::string SocketIOPacket::Event(const std::string& name, const std::string& content, int id)
{
    return "42" + (id < 0 ? "" : std::to_string(id)) + "[\"" + name + "\"," + content + "]";
}

std::string SocketIOPacket::Acknowledge(int id, const char* arguments)
{
    return "43" + std::to_string(id) + "[" + arguments + "]";
}
