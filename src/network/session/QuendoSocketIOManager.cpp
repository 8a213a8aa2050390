/*
 * Passes the events of the socket client on to the game's handlers. They gather in the client
 * until Update takes them, and Tell picks the handler for each.
 */
#include "network/session/QuendoSocketIOManager.h"

void Quendo::SocketIOManager::DestroyInstance()
{
    if (instance)
        instance->sceneObject->Destroy();
}

void Quendo::SocketIOManager::Disconnect()
{
    // Keeps a second call from reporting the end again.
    if (!IsConnect())
        return;
    client.Close();
    OnDisconnect();
}

void Quendo::SocketIOManager::Emit(const std::string& eventName, const std::string& message, bool wantsAcknowledgement)
{
    client.Emit(eventName, message, wantsAcknowledgement);
}

void Quendo::SocketIOManager::Update()
{
    // Turns empty when a handler destroys this object; the events left over are then dropped.
    Ref<SocketIOManager> self = this;
    for (const SocketIOClient::Event& event : client.Take())
        if (self)   // who hears of an event may end the session
            Tell(event);
}

void Quendo::SocketIOManager::Tell(const SocketIOClient::Event& event)
{
    using enum SocketIOClient::Event::Kind;
    switch (event.kind) {
    case MESSAGE: return OnRecvData(event.name, event.content);
    case ACKNOWLEDGED: return OnEmitAck();
    // Only a reconnection has a handler; the first connection shows in IsOpen.
    case CONNECTED: return;
    case DISCONNECTED: return OnDisconnect();
    case ERROR: return OnError(event.content);
    case RECONNECTED: return OnReconnect();
    case RECONNECT_FAILED: return OnReconnectFailed();
    }
}
