/*
 * Sends queued requests one after another as a batch. addTask appends to the list, Exec starts the
 * routine, and startTask takes the front request through the network and removes it when it is
 * done, so requests added meanwhile join the same batch. The result callbacks leave their outcome
 * in connectType, isDropped and isExecuteFailed, which the routine reads to go on, wait or stop. A
 * batch ends in the finish callback, the error callback or, when dropped, neither.
 */
#include "network/ApiManager.h"

#include "core/Toolbox.h"
#include "network/BaseTask.h"
#include "network/NetworkManager.h"
#include "network/NetworkScreen.h"
#include "network/session/QuendoSocketIOManager.h"
#include "player/UserData.h"

void ApiManager::onInit() { networkMgr = Toolbox::NetworkManager; }

void ApiManager::addTask(eApiType type, const PostParams& params, void (*deliver)(const BaseTask&),
                         void (*clearCallback)())
{
    auto task = MakeShared<BaseTask>(type);
    task->Params = params;
    task->deliver = deliver;
    taskList.Add(task);
    callbackClearPostCallback.Add(clearCallback);
}

void ApiManager::allClearPostParamCallback()
{
    for (auto clear : callbackClearPostCallback)
        clear();
    callbackClearPostCallback.Clear();
}

Shared<BaseTask> ApiManager::CurrentTask() const { return taskList.IsEmpty() ? nullptr : taskList[0]; }

void ApiManager::Exec(Action<> finishConnectApi, Action<int> setCallbackOnResultCode)
{
    // A call during a running batch is ignored along with its callbacks; requests added for it
    // still go out, and the first caller's callbacks report them.
    if (isExecuting)
        return;
    isExecuting = true;
    callbackFinish = finishConnectApi;
    callbackErrorResultCode = setCallbackOnResultCode;
    StartRoutine(startTask());
}

// Asked again within the second, these answer the same.
static bool MustNotHurry(eApiType type)
{
    switch (type) {
    case eApiType::ArenaSearch:
    case eApiType::ClanSearchClan:
    case eApiType::ClanChat:
    case eApiType::ClanInvitedClanList:
    case eApiType::CooperationLobbyList:
    case eApiType::CooperationLobbyChat:
    case eApiType::GrandArenaSearch:
        return true;
    default:
        return false;
    }
}

Routine ApiManager::startTask()
{
    NetworkScreen::Current().SetShowConnect(true);
    connectType = eConnect::None;
    isDropped = isExecuteFailed = false;
    if (onBatch)
        onBatch(false);

    // The shared pointer keeps the request alive even if TaskClear empties the list during the
    // wait.
    while (auto task = CurrentTask()) {
        if (isNextDayCheck(task->IsPreExecNextDayCheck()))
            break;
        // lastExecApiType outlives the batch, so the pause also holds between the last request of
        // one and the first of the next.
        if (task->apiType == lastExecApiType && MustNotHurry(task->apiType))
            co_await Seconds(1);
        lastExecApiType = task->apiType;
        auto setConnectType = Bind(this, [this](NetworkTask::ResultCode result) {
            connectType = result == NetworkTask::ResultCode::Success ? eConnect::Success
                          : result == NetworkTask::ResultCode::Error ? eConnect::Error
                                                                     : eConnect::TimeOut;
            if (connectType != eConnect::Success)   // then the others are lost, too
                Quendo::SocketIOManager::DestroyInstance();
        });
        co_await networkMgr->Connect(task, setConnectType, setConnectType,
                                     Bind(this, &ApiManager::callbackOnResultCodeError));

        // Who left a code to his own screen gets it at once, without a message.
        if (connectType == eConnect::ResultCodeError && task->IsSkipped(task->resultCode))
            CallbackExecOnFailure();

        // The message of an error decides: the same request comes through after all, or the batch is given up.
        while (connectType == eConnect::Error || connectType == eConnect::TimeOut ||
               connectType == eConnect::ResultCodeError)
            co_await NextFrame();
        if (isDropped || (connectType == eConnect::Success && isNextDayCheck(task->IsNextDayCheck())))
            break;
        // It stays in front until here, as callbackOnResultCodeError needs a current task.
        taskList.Remove(task);
    }

    NetworkScreen::Current().SetShowConnect(false);
    // Must come before the final callbacks: these may queue and start the next batch, whose own
    // callbacks would otherwise be wiped.
    allClearPostParamCallback();
    isExecuting = false;   // from here on errors can't keep the next batch waiting
    auto user = UserData::CreateInstance();
    // The flag is taken back even for a dropped batch, which only goes without the new badges.
    if (std::exchange(user->IsUpdateUserInventory, false) && !isDropped)
        NetworkScreen::Current().UpdateUnitBadges();
    if (isDropped)
        co_return;
    // An empty batch leaves connectType at None and so calls neither callback.
    if (isExecuteFailed)
        callbackErrorResultCode(serverErrorResultCode);
    else if (connectType == eConnect::Success) {
        if (onBatch)
            onBatch(true);
        callbackFinish();
    }
}

bool ApiManager::isNextDayCheck(bool isCheck)
{
    if (!UserData::CreateInstance()->TimeData.IsNextDayCheck(isCheck))
        return false;
    DropBatch();
    NetworkScreen::Current().ShowDialogDateChanged();
    return true;
}

void ApiManager::DropBatch()
{
    TaskClear();
    isDropped = true;
}

void ApiManager::CallbackExecOnFailure()
{
    TaskClear();
    // None ends the wait in startTask without counting as a success; the emptied list then ends
    // the batch.
    connectType = eConnect::None;
    isExecuteFailed = true;
}

void ApiManager::callbackOnResultCodeError(int resultCode)
{
    NetworkScreen::Current().SetShowConnect(false);
    serverErrorResultCode = resultCode;
    if (CurrentTask())
        connectType = eConnect::ResultCodeError;
}
