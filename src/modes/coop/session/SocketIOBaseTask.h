// One subject of the real-time session: what the player can say about it, and what becomes of the others' messages
// before a screen hears of them.
#pragma once

#include "engine/base/Object.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/SocketIODefine.h"

class SocketMessage;

class SocketIOBaseTask : public Object {
public:
    SocketIOBaseTask(const char* eventName, std::initializer_list<eSocketResultCode> ignoredCodes);
    ~SocketIOBaseTask() override;

    const char* const eventName;

    // Writes the message into CoopTempData.
    void ParseReceivedData(eSocketResponseUri uri, int viewerId, int resultCode, const SocketMessage& message);

    bool IsIgnored(int resultCode) const { return ignoredCodes.Contains(resultCode); }   // nothing happens then
    bool CheckResultCode(int resultCode) const;

protected:
    struct Value {
        Value(const char* key, int64_t number);
        Value(const char* key, const List<int>& numbers);
        const char* key;
        std::string text;
    };
    // About the player's lobby. Without a connection nothing is sent.
    void Emit(eSocketRequestUri uri, std::initializer_list<Value> values = {});

    virtual void Apply(eSocketResponseUri uri, int viewerId, const SocketMessage& message) = 0;

    Shared<CoopTempData> coopTempData = CoopTempData::CreateInstance();

private:
    List<int> ignoredCodes;
    eSocketRequestUri lastRequsetUri{};   // until something comes
    bool isSameRequestUri = false;        // a message was sent twice in a row, ever
};
