#include "network/NetworkManager.h"

#include "core/Toolbox.h"
#include "core/device/DeviceManager.h"
#include "engine/app/Clock.h"
#include "engine/base/Log.h"
#include "network/BootNetwork.h"
#include "network/Certification.h"
#include "network/NetworkUI.h"
#include "network/StartTasks.h"
#include "ui/boot/SoftwareReset.h"

static constexpr double TIME_OUT = 30;   // seconds
static constexpr double INTERNET_REACHABILITY_STABILITY_TIME = 0.5;
static constexpr size_t MAX_LOGGED_PAGE = 1800;   // letters of a server's error page

void NetworkManager::Start()
{
    Certification::SetSessionId("");
    Toolbox::NetworkManager = this;
}

Routine NetworkManager::Connect(Shared<NetworkTask> task, Action<NetworkTask::ResultCode> callbackOnSuccess,
                                Action<NetworkTask::ResultCode> callbackOnFailure,
                                Action<int> callbackOnResultCodeError, bool encrypt, bool useJson)
{
    while (isConnect)
        co_await NextFrame();
    task->CallbackOnSuccess = callbackOnSuccess;
    task->CallbackOnFailure = callbackOnFailure;
    task->CallbackOnResultCodeError = callbackOnResultCodeError;
    task->Prepare(encrypt, useJson);
    co_await Send(task, false);
}

void NetworkManager::Retry(Shared<NetworkTask> task)
{
    if (!task)
        NetworkUI::OpenRetryFailErrorPopup();
    else if (!retrying.IsRunning())   // or the button was tapped twice
        retrying = StartRoutine(Send(task, true));
}

Routine NetworkManager::Send(Shared<NetworkTask> task, bool isRetry)
{
    while (isConnect)
        co_await NextFrame();
    isConnect = true;
    lastRequestTask = task;
    NetworkUI::StartLoading();

    if (isRetry)
        co_await checkReachAbilityStability();
    if (isRetry ? !isStable : !DeviceManager::IsReachability()) {
        Fail(*task, NetworkTask::ResultCode::Error, "there is no network", true);
        co_return;
    }

    request = HttpRequest::Post(task->Url(), task->Header(), task->Body());
    double deadline = Clock::Now() + TIME_OUT;
    do {
        if (Clock::Now() >= deadline) {
            Fail(*task, NetworkTask::ResultCode::TimeOut, "no answer came in time", task->AbleRetry());
            co_return;
        }
        co_await NextFrame();   // even if the answer is there at once: whoever asks has yet to finish his own lines
    } while (!request.Update());
    NetworkUI::StopLoading();

    std::string problem = request.IsOk() ? TakeAnswer(*task) : request.Error();
    if (problem.empty())
        Finish();
    else
        Fail(*task, NetworkTask::ResultCode::Error, problem, task->AbleRetry());
}

// Answers what is wrong with it.
std::string NetworkManager::TakeAnswer(NetworkTask& task)
{
    const std::string& text = request.Body();
    try {
        task.SetResponseData(text);
        task.CheckResultCode();
        return "";
    } catch (const std::exception& error) {
        bool isErrorPage = text.find("php") != text.npos;
        return isErrorPage ? text.substr(0, MAX_LOGGED_PAGE) : error.what();
    }
}

void NetworkManager::Fail(NetworkTask& task, NetworkTask::ResultCode result, const std::string& problem, bool canRetry)
{
    Log::Warning(task.Path() + ": " + problem);
    Finish();
    if (result == NetworkTask::ResultCode::TimeOut) {
        if (!task.isSkipCommonTimeOutPopUp())
            NetworkUI::OpenTimeOutErrorPopUp(canRetry);
    } else if (!task.isSkipCommonHttpStatusErrorPopUp())
        NetworkUI::OpenHttpStatusErrorPopUp(canRetry);
    task.CallbackOnFailure(result);
}

void NetworkManager::Finish()
{
    request.Dispose();
    isConnect = false;
    NetworkUI::StopLoading();
}

// The network counts as back once it has stayed for a moment.
Routine NetworkManager::checkReachAbilityStability()
{
    double started = Clock::Now(), stableSince = started;
    while (Clock::Now() - stableSince <= INTERNET_REACHABILITY_STABILITY_TIME) {
        if (!DeviceManager::IsReachability())
            stableSince = Clock::Now();
        if (stableSince - started > TIME_OUT)
            break;
        co_await NextFrame();
    }
    isStable = DeviceManager::IsReachability();
}

void NetworkManager::ReturnToTitle() { SoftwareReset::exec(); }

void NetworkManager::CheckAgreement(Action<NetworkTask::ResultCode> callback, Action<int> callbackOnResultCodeError)
{
    Certification::GenerateUdid();
    StartRoutine(Connect(MakeShared<CheckAgreementTask>(), callback, nullptr, callbackOnResultCodeError));
}

Routine NetworkManager::Login(Action<int> callbackOnResultCodeError)
{
    if (Certification::ViewerId()) {
        co_await GameStartCheck(callbackOnResultCodeError);
        co_return;
    }
    Certification::GenerateUdid();
    co_await Connect(MakeShared<SignUpTask>(),
                     Bind(this,
                          [this, callbackOnResultCodeError](NetworkTask::ResultCode) {
                              StartRoutine(GameStartCheck(callbackOnResultCodeError));
                          }),
                     nullptr, callbackOnResultCodeError);
}

Routine NetworkManager::GameStartCheck(Action<int> callbackOnResultCodeError)
{
    Toolbox::BootNetwork->IsDoneGameStartCheck = false;
    co_await Connect(
        MakeShared<GameStartCheckTask>(),
        Bind(Toolbox::BootNetwork,
             [](NetworkTask::ResultCode) { Toolbox::BootNetwork->IsDoneGameStartCheck = true; }),
        nullptr, callbackOnResultCodeError);
}
