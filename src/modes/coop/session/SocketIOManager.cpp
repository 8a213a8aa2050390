/*
 * Carries the real-time session of a lobby, from the connection to its end. A received message is
 * sorted by its uri to a task, which writes it into CoopTempData, and then goes to the callback a
 * screen has set. Errors open a pop-up and mostly destroy the session. A lost connection, a failed
 * reconnect and the destruction itself all meet in ExecDisconnectCallback, which acts once for
 * each connection.
 */
#include "modes/coop/session/SocketIOManager.h"

#include "core/Toolbox.h"
#include "core/device/CustomPreference.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "modes/coop/session/CoopUtility.h"
#include "network/BootNetwork.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

static constexpr int DELAY_FRAME_DISCONNECT = 2;

Ref<SocketIOManager> SocketIOManager::Instance()
{
    // The base class holds the instance, so the cast relies on this class being the one that was
    // created. Null stays null.
    return static_cast<SocketIOManager*>(Quendo::SocketIOManager::Instance().Get());
}

void SocketIOManager::CreateSocketIOManager()
{
    if (!Instance())
        ResourceManager::Instance()->LoadImmediately(eResourceId::SOCKET_IO_MANAGER, Toolbox::BootNetwork->sceneObject);
}

void SocketIOManager::DestroySocketIOManager() { DestroyInstance(); }

void SocketIOManager::UpdateNodeSetInfo(const NodeSetInfo& nodeSetInfo)
{
    // The closing slash is needed, as Connect appends its path directly.
    CustomPreference::SetNodeServerURL(nodeSetInfo.ServerAddress + ":" + std::to_string(nodeSetInfo.Port) + "/");
}

void SocketIOManager::Connect()
{
    if (IsConnect())
        return;
    // Parameters of an earlier lobby would otherwise be sent along.
    CustomPreference::ClearNodeServerUrlParameter();
    CustomPreference::AddNodeServerUrlParameter("lobby_id", std::to_string(CoopTempData::CreateInstance()->LobbyId));
    CustomPreference::AddNodeServerUrlParameter("viewer_id", std::to_string(UserData::Instance()->UserInfo->ViewerId));
    std::string query;
    // The first pair gets no separator, the later ones an ampersand: lobby_id=7&viewer_id=9.
    for (const auto& [key, value] : CustomPreference::GetNodeServerUrlParameter())
        query += (query.empty() ? "" : "&") + key + "=" + value;
    Quendo::SocketIOManager::Connect(CustomPreference::GetNodeServerURL() + "socket.io/", query);
    SetReconnectNum(SocketIODefine::RECONNECT_NUM);
    // Arms ExecDisconnectCallback again for the new connection.
    isCalledDisconnectCallback = false;
}

void SocketIOManager::DeleteAllTask()
{
    // The slots are emptied but stay, since Sort and execCallback index them by task type.
    for (Shared<SocketIOBaseTask>& task : taskDic)
        task = nullptr;
}

void SocketIOManager::SetUriResponseCallback(eSocketResponseUri uri, ResponseCallback callback)
{
    responseCallbackDic.Set(uri, std::move(callback));
}

void SocketIOManager::SetDisconnectCallback(eSocketDisconnectType type, Action<> callback)
{
    // A null callback changes only the type in use and keeps what was set for it earlier.
    disconnectCallbackType = type;
    if (callback)
        disconnectCallbackDic.Set(type, std::move(callback));
}

void SocketIOManager::RemoveDisconnectResponseCallback(eSocketDisconnectType type)
{
    disconnectCallbackDic.Remove(type);
    if (disconnectCallbackType == type)
        disconnectCallbackType = eSocketDisconnectType::NONE;
}

void SocketIOManager::RemoveAllDisconnectResponseCallback()
{
    disconnectCallbackType = eSocketDisconnectType::NONE;
    disconnectCallbackDic.Clear();
}

// One wait covers all messages that are sent meanwhile.
void SocketIOManager::EmitAckData(const std::string& eventName, const std::string& message)
{
    // A running wait isn't restarted, so the time counts from the first message and not from the
    // latest.
    if (!waitAck.IsRunning())
        waitAck = StartRoutine(WaitForAck());
    Emit(eventName, message, true);
}

void SocketIOManager::StopAckWaiting() { StopRoutine(waitAck); }

Routine SocketIOManager::WaitForAck()
{
    co_await Seconds(CoopDefine::WAIT_EMITACK_TIMEOUT);
    if (CoopTempData::CreateInstance()->IsInResume)   // it has a time-out of its own
        co_return;
    // Without a connection no disconnect will follow that could bring the pop-up, so it is opened
    // here.
    if (IsConnect())
        Disconnect();
    else
        CoopUtility::OpenDisconnectPopUp();
}

void SocketIOManager::OnRecvData(const std::string&, const std::string& text)
{
    try {
        std::string packed = PackJsonText(text);
        // The task and the screen's callback run inside this call, so what they throw is caught
        // below too.
        Sort(SocketMessage(Packed(packed)));
    } catch (const std::exception& error) {   // the next ones are heard all the same
        Log::Warning(std::string("a message of the lobby can't be used: ") + error.what());
    }
}

void SocketIOManager::Sort(const SocketMessage& message)
{
    if (!message["uri"].IsThere())
        return OpenErrorPopup(eSocketResultCodeClient::NO_URI, 0);
    auto uri = static_cast<eSocketResponseUri>(message["uri"].ToInteger());
    // Has to come before the check of the result code, which these messages lack. Zeros take the
    // place of sender and result.
    if (SocketIODefine::IsOneWay(uri))
        return execCallback(uri, 0, 0, message);
    if (!message["result_code"].IsThere())
        return OpenErrorPopup(eSocketResultCodeClient::NO_SERVER_RESULT_CODE, 0);

    int resultCode = static_cast<int>(message["result_code"].ToInteger());
    eSocketTaskType type = SocketIODefine::GetTaskTypeFromURI(uri);
    // NONE is -1 and must be ruled out before it is used as an index. A message without a task or
    // a sender goes to OnServerError even when its result is OK.
    bool isKnown = type != eSocketTaskType::NONE && taskDic[static_cast<int>(type)] && message["viewer_id"].IsThere();
    if (isKnown && taskDic[static_cast<int>(type)]->CheckResultCode(resultCode))
        execCallback(uri, static_cast<int>(message["viewer_id"].ToInteger()), resultCode, message);
    else
        OnServerError(resultCode, message);
}

// Whoever is called may end the session, or wait for something else from then on.
void SocketIOManager::execCallback(eSocketResponseUri uri, int viewerId, int resultCode, const SocketMessage& message)
{
    // Held here, the task stays alive even if the callback empties taskDic.
    Shared<SocketIOBaseTask> task = taskDic[static_cast<int>(SocketIODefine::GetTaskTypeFromURI(uri))];
    if (!task)
        return;
    task->ParseReceivedData(uri, viewerId, resultCode, message);
    // The task has written its data by now, so the screen finds CoopTempData up to date. An event
    // nobody waits for gets a null callback.
    if (!task->IsIgnored(resultCode))
        responseCallbackDic.Get(uri, nullptr)(viewerId, message);
}

static void GoTo(eViewId view)
{
    // The battle may have been paused for the error, and the next view needs time to run.
    World::Current().timeScale = 1;
    ViewManager::Instance()->DisableFadeOut();
    ViewManager::Instance()->ChangeForceView(view);
}

void SocketIOManager::OnServerError(int resultCode, const SocketMessage& message)
{
    auto text = [&](const char* key) { return message[key] ? message[key].ToText() : ""; };
    auto behaviour = message["client_behavior"]
                         ? static_cast<eSocketClientBehaviorType>(message["client_behavior"].ToInteger())
                         : eSocketClientBehaviorType::RETURN_TITLE;
    // The title and the end of the session are the default, which also covers USER_RETRY and
    // numbers not listed. NONE and THROUGH_ERROR only show the message and keep the session;
    // CLOSE_DISCONNECT ends it but leaves the player on his screen.
    Action<> onClose = &CoopUtility::ResetToTitle;
    bool isDisconnect = true;
    switch (behaviour) {
    case eSocketClientBehaviorType::NONE:
    case eSocketClientBehaviorType::THROUGH_ERROR:
        isDisconnect = false;
        onClose = nullptr;
        break;
    case eSocketClientBehaviorType::RETURN_HOME:
        onClose = [] { GoTo(eViewId::HOME); };
        break;
    case eSocketClientBehaviorType::RETURN_QUEST_TOP:
        onClose = [] { GoTo(eViewId::QUEST_TOP); };
        break;
    case eSocketClientBehaviorType::RETURN_MAP:
        onClose = [] { GoTo(eViewId::COOP_TOP); };
        break;
    case eSocketClientBehaviorType::CLOSE_DISCONNECT:
        onClose = nullptr;
        break;
    default:
        break;
    }
    if (isDisconnect)
        CoopUtility::PauseBattle();
    // Copied first, because the pop-up may destroy this manager and its members with it.
    Action<int> tell = errorCallback;
    OpenErrorPopup(eSocketResultCodeClient::OK, resultCode, text("error_title"), text("error_message"), onClose,
                   isDisconnect);
    tell(resultCode);
}

void SocketIOManager::OpenErrorPopup(eSocketResultCodeClient clientCode, int serverCode)
{
    OpenErrorPopup(clientCode, serverCode, "", "", &CoopUtility::ResetToTitle, true);
}

void SocketIOManager::OpenErrorPopup(eSocketResultCodeClient clientCode, int serverCode, std::string title,
                                     std::string message, Action<> onClose, bool isDisconnect)
{
    // From here on only parameters and locals are used, as the manager may be gone.
    if (isDisconnect)
        DestroySocketIOManager();
    if (title.empty())
        title = ConstText::Name(eTextId::SOCKET_ERROR_TITLE);
    if (message.empty())
        message = ConstText::Name(eTextId::SOCKET_ERROR_MESSAGE);
    // Both codes are shown: a message without a uri gives 103 for the client and 0 for the server.
    DialogManager::Instance()->OpenFrontSubmit(
        title, ConstText::Format(eTextId::NODE_ERROR_CODE, message, static_cast<int>(clientCode), serverCode),
        {.onClose = onClose, .isKept = true});
}

void SocketIOManager::OnError(const std::string& reason)
{
    Log::Warning("the session with the lobby has failed: " + reason);
    DestroySocketIOManager();
    // Destroying the session opens no pop-up by itself, since OnDestroy marks the end as intended.
    CoopUtility::OpenDisconnectPopUp();
}

void SocketIOManager::OnDisconnect()
{
    if (GetSocketState() != SocketIOClient::State::RECONNECTING)
        StartRoutine(WaitForDisconnect());
}

Routine SocketIOManager::WaitForDisconnect()
{
    // The state is looked at now and in the next frame, and the loss is reported one frame later.
    // A reconnect that has begun by the second look calls it off.
    for (int frame = 0; frame < DELAY_FRAME_DISCONNECT; frame++) {
        if (GetSocketState() == SocketIOClient::State::RECONNECTING)
            co_return;
        co_await NextFrame();
    }
    ExecDisconnectCallback();
}

void SocketIOManager::ExecDisconnectCallback()
{
    // One loss can arrive here by several ways, and DestroySocketIOManager below may lead back
    // here through OnDestroy. Only the first call gets past this line.
    if (std::exchange(isCalledDisconnectCallback, true))
        return;
    // Copied before the destruction, and called last, once the pop-up is open.
    Action<> tell = disconnectCallbackDic.Get(disconnectCallbackType, nullptr);
    if (!isDestroy) {
        DestroySocketIOManager();
        CoopUtility::OpenDisconnectPopUp();
    }
    tell();
}

void SocketIOManager::OnReconnect()
{
    // Tasks made after this start without the mark of a repeated request, which would hold back
    // the resume notice.
    DeleteAllTask();
    OnReconnectCallback();
}

void SocketIOManager::OnReconnectFailed() { ExecDisconnectCallback(); }

void SocketIOManager::OnDestroy()
{
    // Set before the call, so that an intended end runs the callback but opens no pop-up.
    isDestroy = true;
    ExecDisconnectCallback();
}
