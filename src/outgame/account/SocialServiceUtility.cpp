/*
 * Runs one sign-in at a time with the service that is registered for the account. Begin marks it
 * as running and gives it a number, Finish takes the answer, and WatchTime gives up after the
 * time-out. Whichever of these two comes first sets running back to NONE, and the other then finds
 * nothing to do. Accounts with a page of their own have neither the loading display nor the
 * time-out, so they run until their service answers.
 */
#include "outgame/account/SocialServiceUtility.h"

#include "core/Toolbox.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "network/NetworkUI.h"
#include "network/StartTasks.h"
#include "outgame/account/AccountDialogs.h"
#include "outgame/account/DataTransferTempData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonText.h"

using ACCOUNT_TYPE = SocialServiceUtility::ACCOUNT_TYPE;

static constexpr float SIGN_IN_TIME_OUT = 30;

void SocialServiceUtility::Start() { Toolbox::SocialServiceUtility = this; }

std::string SocialServiceUtility::GetSocialServiceName() { return ConstText::Name(eTextId::GOOGLE_PLAY); }

// These two show a page of their own, on which the player may take his time.
static bool HasOwnPage(ACCOUNT_TYPE account)
{
    return account == ACCOUNT_TYPE::TAVERNEL || account == ACCOUNT_TYPE::SIGN_IN_WITH_APPLE;
}

// They also ask again when his data isn't linked to the account.
static bool CountsAsSignedIn(const SocialServiceUtility& accounts, ACCOUNT_TYPE account)
{
    return accounts.IsLoggedIn(account) &&
           (!HasOwnPage(account) || GameStartCheckTask::TypesOfDataLinkedSocialAccount.Contains(account));
}

void SocialServiceUtility::TvlSignIn(Action<bool, int, std::string> callback)
{
    Begin(ACCOUNT_TYPE::TAVERNEL, std::move(callback));
}

void SocialServiceUtility::Begin(ACCOUNT_TYPE account, Action<bool> callback)
{
    Begin(account, {Bind(this, [callback](bool isSignedIn, int, const std::string&) { callback(isSignedIn); })});
}

void SocialServiceUtility::Begin(ACCOUNT_TYPE account, Action<bool, int, std::string> callback)
{
    // The callback is dropped here without being called, so a caller mustn't wait for it.
    if (IsRunning())
        return;
    auto service = services.Get(account, nullptr);
    // Answered at once, without asking a service: true for an account that has an id, false for
    // one that has none.
    if (!service || CountsAsSignedIn(*this, account)) {
        callback(IsLoggedIn(account), 0, "");
        return;
    }
    // Both are set before SignIn is called, because a service may answer within that call, and
    // Finish would drop an answer while nothing is running.
    running = account;
    int number = ++signInCount;
    if (!HasOwnPage(account)) {
        NetworkUI::StartLoading();
        StartRoutine(WatchTime(number));
    }
    service->SignIn(
        Bind(this, [this, number, callback](const SignInAnswer& answer) { Finish(number, answer, callback); }));
}

void SocialServiceUtility::Finish(int number, const SignInAnswer& answer,
                                  const Action<bool, int, std::string>& callback)
{
    bool isSignedIn = !answer.accountId.empty();
    // Comes before the check below, so that a success that is too late still closes the message
    // about the time-out, though its id isn't kept.
    if (isSignedIn)
        DialogManager::Instance()->ForceCloseOne(eDialogId::SOCIAL_TIMEOUT_ERROR);
    // If attempt 1 has timed out and attempt 2 is running, the answer to 1 still carries number 1
    // while signInCount is 2, and is dropped.
    if (!IsRunning() || number != signInCount)
        return;   // too late
    // A failed answer stores an empty id, which also wipes an older one: IsLoggedIn is false
    // afterwards.
    accountIds.Set(running, answer.accountId);
    if (!HasOwnPage(running))
        NetworkUI::StopLoading();
    // Reset before the callback, so that the callback can begin another sign-in.
    running = ACCOUNT_TYPE::NONE;
    callback(isSignedIn, answer.errorCode, answer.error);
}

Routine SocialServiceUtility::WatchTime(int number)
{
    co_await Seconds(SIGN_IN_TIME_OUT);
    // The attempt may have ended long ago and another one begun; this timer must not stop that
    // one.
    if (!IsRunning() || number != signInCount)
        co_return;
    running = ACCOUNT_TYPE::NONE;
    NetworkUI::StopLoading();
    OpenSocialServiceNoResponseErrorPopup();
}

void SocialServiceUtility::OpenSocialServiceNoResponseErrorPopup()
{
    if (ignorSocialTimeoutError)
        return;
    auto attempt = DataTransferTempData::Instance();
    // A Facebook sign-in during a data transfer gets the transfer's own message in place of the
    // general one.
    if (attempt && attempt->FromServiceType == DataTransferTempData::TransitionFromService::FACEBOOK)
        return Dialogs::OpenAccountLinkFailed(eTextId::ACCOUNT_LINK_FAILED);
    auto param = MakeShared<ParamDialogCommonText>(eDialogSize::Small);
    param->SetTitle(eTextId::SERVER_ERROR_0002);
    param->MainText = ConstText::Format(eTextId::SOCIAL_NO_RESPONSE, GetSocialServiceName());
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::SOCIAL_TIMEOUT_ERROR, param);
}

void SocialServiceUtility::SignOut(ACCOUNT_TYPE account)
{
    if (IsRunning() || !IsLoggedIn(account))
        return;
    // Ids are stored only in Finish, on a service's answer, so an account that has one has had a
    // service registered.
    services[account]->SignOut();
    accountIds.Remove(account);
}
