// Carries one request at a time to the game's server. When one fails, a message lets the player decide how it goes on.
#pragma once

#include "engine/scene/Component.h"
#include "network/NetworkTask.h"

class NetworkManager final : public Component {
public:
    // Waits for its turn, and ends once the answer has been dealt with. One of the callbacks tells how it went;
    // that of a result code may come before the player has read the message.
    Routine Connect(Shared<NetworkTask> task, Action<NetworkTask::ResultCode> callbackOnSuccess = nullptr,
                    Action<NetworkTask::ResultCode> callbackOnFailure = nullptr,
                    Action<int> callbackOnResultCodeError = nullptr, bool encrypt = true, bool useJson = false);
    void Retry(Shared<NetworkTask> task);   // for the messages of errors
    Shared<NetworkTask> LastRequestTask() const { return lastRequestTask; }

    bool IsConnecting() const { return isConnect; }
    void ReturnToTitle();   // starts the whole game anew

    // The versions of the terms that a new player has to accept. CheckAgreementTask keeps them.
    void CheckAgreement(Action<NetworkTask::ResultCode> callback, Action<int> callbackOnResultCodeError = nullptr);

    // Signs a new player up, then asks whether the game may start. BootNetwork knows the result.
    Routine Login(Action<int> callbackOnResultCodeError = nullptr);

    int64_t ChatBANEndtime = 0;   // until then this player may not write in chats

private:
    void Start() override;
    Routine Send(Shared<NetworkTask> task, bool isRetry);
    Routine GameStartCheck(Action<int> callbackOnResultCodeError);
    Routine checkReachAbilityStability();
    std::string TakeAnswer(NetworkTask& task);
    void Fail(NetworkTask& task, NetworkTask::ResultCode result, const std::string& problem, bool canRetry);
    void Finish();

    Shared<NetworkTask> lastRequestTask;
    HttpRequest request;
    Routine retrying;
    bool isConnect = false;
    bool isStable = false;
};
