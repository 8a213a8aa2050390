// The player's real-time session with the others in his lobby. A screen opens it, says what it has to say through the
// session's tasks, and hears what it asked for:
//
//     SocketIOManager::UpdateNodeSetInfo(*lobby.NodeServer);
//     SocketIOManager::CreateSocketIOManager();
//     Ref<SocketIOManager> session = SocketIOManager::Instance();
//     Shared<CoopLobbyTask> lobbyTask = session->CreateTask<CoopLobbyTask>();      connects, too
//     session->SetUriResponseCallback(eSocketResponseUri::COOP_LOBBY_LEAVE, Bind(this, &ViewCoopLobby::OnLeave));
//     lobbyTask->EmitLobbyLeave();
//
//     void ViewCoopLobby::OnLeave(int viewerId, const SocketMessage& message)     message.Read<...>()
//
// CoopTempData knows of a message before its callback does. There is one callback for each number: the latest. It
// stays over changes of the screen, until somebody removes it. Whatever goes wrong ends in a dialog that leads back or
// on, and mostly destroys the session.
#pragma once

#include "engine/base/Callback.h"
#include "modes/coop/session/CoopChatTask.h"
#include "modes/coop/session/CoopLobbyTask.h"
#include "modes/coop/session/CoopMessages.h"
#include "modes/coop/session/CoopQuestTask.h"
#include "network/session/QuendoSocketIOManager.h"

class SocketIOManager final : public Quendo::SocketIOManager {
public:
    using ResponseCallback = Action<int, const SocketMessage&>;   // whom it concerns, and what it says

    static Ref<SocketIOManager> Instance();   // empty without a session
    static void CreateSocketIOManager();      // unless there is one
    static void DestroySocketIOManager();
    static void UpdateNodeSetInfo(const NodeSetInfo& nodeSetInfo);   // where the next session goes

    template <class Task>
    Shared<Task> CreateTask()   // or the one that is there
    {
        Shared<SocketIOBaseTask>& task = taskDic[static_cast<int>(Task::TYPE)];
        if (!task) {
            Connect();
            task = MakeShared<Task>();
        }
        return task.As<Task>();
    }
    void DeleteAllTask();

    void SetUriResponseCallback(eSocketResponseUri uri, ResponseCallback callback);
    void RemoveUriResponseCallback(eSocketResponseUri uri) { responseCallbackDic.Remove(uri); }
    void RemoveAllUriResponseCallback() { responseCallbackDic.Clear(); }
    void SetErrorCallback(Action<int> callback) { errorCallback = callback; }   // gets the server's code
    void RemoveErrorCallback() { errorCallback = nullptr; }
    void SetDisconnectCallback(eSocketDisconnectType type, Action<> callback);
    void RemoveDisconnectResponseCallback(eSocketDisconnectType type);
    void RemoveAllDisconnectResponseCallback();
    Action<> OnReconnectCallback;

    void Connect();   // to the lobby in CoopTempData
    // Without an answer for ten seconds the session ends.
    void EmitAckData(const std::string& eventName, const std::string& message);
    void StopAckWaiting();

private:
    void OnDestroy() override;
    void OnRecvData(const std::string& eventName, const std::string& message) override;
    void OnEmitAck() override { StopAckWaiting(); }
    void OnDisconnect() override;
    void OnError(const std::string& reason) override;
    void OnReconnect() override;
    void OnReconnectFailed() override;

    void Sort(const SocketMessage& message);
    void execCallback(eSocketResponseUri uri, int viewerId, int resultCode, const SocketMessage& message);
    void OnServerError(int resultCode, const SocketMessage& message);
    void OpenErrorPopup(eSocketResultCodeClient clientCode, int serverCode);
    void OpenErrorPopup(eSocketResultCodeClient clientCode, int serverCode, std::string title, std::string message,
                        Action<> onClose, bool isDisconnect);
    Routine WaitForAck();
    Routine WaitForDisconnect();
    void ExecDisconnectCallback();

    Shared<SocketIOBaseTask> taskDic[3];   // by type
    Dictionary<eSocketResponseUri, ResponseCallback> responseCallbackDic;
    Dictionary<eSocketDisconnectType, Action<>> disconnectCallbackDic;
    eSocketDisconnectType disconnectCallbackType{};
    Action<int> errorCallback;
    Routine waitAck;
    bool isDestroy = false;
    bool isCalledDisconnectCallback = false;
};
