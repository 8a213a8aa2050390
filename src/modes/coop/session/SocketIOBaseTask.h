// One subject of the real-time session: what the player can say about it, and what becomes of the others' messages
// before a screen hears of them.
#pragma once

#include "engine/base/Object.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/SocketIODefine.h"

class SocketMessage;

class SocketIOBaseTask : public Object {
public:
    // Writes the message into CoopTempData. What lacks something is an error, and changes no more from there on.
    void ParseReceivedData(eSocketResponseUri uri, int viewerId, int resultCode, const SocketMessage& message);

    bool IsIgnored(int resultCode) const { return ignoredCodes.Contains(resultCode); }   // nothing happens then
    bool CheckResultCode(int resultCode) const;

protected:
    SocketIOBaseTask(const char* eventName, const List<int>& ignoredCodes = {});

    struct Value {
        Value(const char* key, int64_t number) : key(key), text(std::to_string(number)) {}
        Value(const char* key, const List<int>& numbers);

        std::string key, text;
    };
    // About the player's lobby. Without a connection nothing is sent.
    void Emit(eSocketRequestUri uri, const std::vector<Value>& values = {});

    virtual void Apply(eSocketResponseUri uri, int viewerId, const SocketMessage& message) = 0;

    static CoopTempData& Coop() { return *CoopTempData::CreateInstance(); }

private:
    const std::string eventName;
    const List<int> ignoredCodes;
    eSocketRequestUri lastRequsetUri{};   // until something comes
    bool isSameRequestUri = false;        // a message was sent twice in a row, ever
};
