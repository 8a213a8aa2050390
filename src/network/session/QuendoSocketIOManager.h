// The framework's part of the real-time session: one Socket.IO connection, which lives as long as its object and stays when
// the screen changes. What messages mean is the game's affair, as SocketIOManager.h tells.
#pragma once

#include "core/Singleton.h"
#include "engine/net/SocketIOClient.h"

namespace Quendo {

class SocketIOManager : public SingletonComponent<SocketIOManager> {
public:
    static void DestroyInstance();

    bool IsConnect() const { return client.GetState() != SocketIOClient::State::CLOSED; }   // or on its way there
    bool IsOpen() const { return client.GetState() == SocketIOClient::State::OPEN; }
    SocketIOClient::State GetSocketState() const { return client.GetState(); }

    void Disconnect();
    void SetExecReconnect(bool enable) { client.isReconnecting = enable; }
    void SetReconnectNum(int num) { client.reconnectionAttempts = num; }

    // Both wait until the session is open. A message is a JSON object.
    virtual void EmitData(const std::string& eventName, const std::string& message);
    virtual void EmitAckData(const std::string& eventName, const std::string& message);   // the server shall answer it

protected:
    void Connect(const std::string& url, const std::string& query);

    virtual void OnRecvData(const std::string& eventName, const std::string& message) = 0;
    virtual void OnEmitAck() {}
    virtual void OnDisconnected() {}
    virtual void OnError(const std::string& /*reason*/) {}
    virtual void OnReconnect() {}
    virtual void OnReconnectFailed() {}

    void Update() override;

private:
    SocketIOClient client;
};

}
