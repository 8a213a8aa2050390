// The framework's part of the real-time session: one Socket.IO connection, which stays when the screen changes and ends
// with its object. What its messages mean is the game's affair, as SocketIOManager.h tells.
#pragma once

#include "engine/net/SocketIOClient.h"
#include "engine/scene/Component.h"

namespace Quendo {

class SocketIOManager : public Component {
public:
    static Ref<SocketIOManager> Instance() { return instance; }   // empty without a session
    static void DestroyInstance();

    bool IsConnect() const { return client.GetState() != SocketIOClient::State::CLOSED; }   // or on its way there
    bool IsOpen() const { return client.GetState() == SocketIOClient::State::OPEN; }
    SocketIOClient::State GetSocketState() const { return client.GetState(); }

    void Disconnect();
    void SetExecReconnect(bool enable) { client.isReconnecting = enable; }
    void SetReconnectNum(int num) { client.reconnectionAttempts = num; }

protected:
    void Connect(const std::string& url, const std::string& query) { client.Open(url, query); }

    // A message is a JSON object. It waits until the session is open.
    void Emit(const std::string& eventName, const std::string& message, bool wantsAcknowledgement);

    virtual void OnRecvData(const std::string& eventName, const std::string& message) = 0;
    virtual void OnEmitAck() = 0;
    virtual void OnDisconnect() = 0;   // also by ourselves
    virtual void OnError(const std::string& reason) = 0;
    virtual void OnReconnect() = 0;
    virtual void OnReconnectFailed() = 0;

    void Wake() override { instance = this; }
    void Update() override;

private:
    void Tell(const SocketIOClient::Event& event);

    static inline Ref<SocketIOManager> instance;
    SocketIOClient client;
};

}
