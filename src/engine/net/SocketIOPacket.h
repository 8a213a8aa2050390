// The text of one message between a Socket.IO server and its client, for both ends:
//
//     42["lobby",{"uri":1102}]        an event, and what it brings
//     427["lobby",{"uri":1102}]       the same, to be acknowledged as number 7 ...
//     437[]                           ... like this
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

struct SocketIOPacket {
    enum Kind { OTHER, OPENED, CONNECTED, REFUSED, EVENT, ACKNOWLEDGEMENT, PING, PONG, MARK, CLOSED };

    explicit SocketIOPacket(std::string_view text);   // of nonsense: OTHER

    Kind kind = OTHER;
    int id = -1;           // of an acknowledgement, or for one
    std::string name;      // of an event
    std::string content;   // its first argument in JSON; of all others whatever they bring

    int64_t Patience() const;   // of an OPENED one: so many microseconds may pass without a word

    static std::string Event(const std::string& name, const std::string& content, int id = -1);
    static std::string Acknowledge(int id, const char* arguments = "");

    static constexpr char CONNECT[] = "40", CLOSE[] = "1", NOOP[] = "6";
};
