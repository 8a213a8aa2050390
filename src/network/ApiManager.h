// The one way from the game's features to its server. A feature queues what it wants to know and starts the batch:
//
//     apiMgr->AddHomeIndexPostParam({.messageId = read + 1, .tipsIdList = tips, .isFirst = 1, .goldHistory = bought},
//                                   Bind(this, &ViewHome::OnHomeIndex));
//     apiMgr->Exec(Bind(this, &ViewHome::OnAllAnswered), Bind(this, &ViewHome::OnRefused));
//
// The requests go out one after the other. Each answer changes the player's state first, then its callback gets it. A
// record that lacks a field does not compile, and a request that isn't made yet does not link: network/Api.h tells how.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "network/eApiType.h"

class BaseTask;
class NetworkManager;
class PostParams;

#define API(after, before, again, type, path, Name)                                                                    \
    struct Name##PostParam;                                                                                            \
    struct Name##ReceiveParam;
#include "network/Apis.inc"
#undef API

class ApiManager final : public ManagerSingleton<ApiManager> {
public:
    // A callback belongs to the kind of request: with two of a kind in one batch, the later one gets both answers.
#define API(after, before, again, type, path, Name)                                                                    \
    void Add##Name##PostParam(const Name##PostParam& params);                                                          \
    void Add##Name##PostParam(const Name##PostParam& params, const Action<const Name##ReceiveParam&>& callback);
#include "network/Apis.inc"
#undef API

    // The first callback comes when every answer was good, the second with the code of the one that was not, once the
    // player has closed its message. Neither comes when the day has changed or an answer can't be understood: then a
    // dialog leads to the title. During a batch this only lengthens it.
    void Exec(Action<> finishConnectApi = nullptr, Action<int> setCallbackOnResultCode = nullptr);

    Shared<BaseTask> CurrentTask() const;
    int TaskCount() const { return taskList.Count(); }
    void TaskClear() { taskList.Clear(); }

    bool IsRefusalExpected() const { return bool(callbackErrorResultCode); }   // by whoever sent the latest batch
    void CallbackExecOnFailure();   // ends the batch after an error

    // Told before the first request of a batch goes out, and once every answer was good and has had its callback.
    static inline void (*onBatch)(bool isAnswered) = nullptr;

private:
    friend class BaseTask;

    enum class eConnect { None, Success, Error, TimeOut, ResultCodeError };

    void onInit() override;
    void onDestroy() override { allClearPostParamCallback(); }
    Routine startTask();
    void addTask(eApiType type, const PostParams& params, void (*deliver)(const BaseTask&), void (*clearCallback)());
    void allClearPostParamCallback();
    bool isNextDayCheck(bool isCheck);
    void DropBatch();
    void callbackOnResultCodeError(int resultCode);

    List<Shared<BaseTask>> taskList;   // the first one is under way
    List<void (*)()> callbackClearPostCallback;   // one for each request of the batch
    Ref<NetworkManager> networkMgr;
    Action<int> callbackErrorResultCode;
    Action<> callbackFinish;
    eConnect connectType = eConnect::None;
    int serverErrorResultCode = 0;
    eApiType lastExecApiType = eApiType::None;
    bool isDropped = false;   // by a day change, or an answer that can't be used
    bool isExecuting = false;
    bool isExecuteFailed = false;
};
