#include "outgame/account/SocialServiceUtility.h"

#include "core/Toolbox.h"
#include "network/NetworkUI.h"
#include "network/StartTasks.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/text/ConstText.h"
#include "ui/text/TextId.h"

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

void SocialServiceUtility::Begin(ACCOUNT_TYPE account, Action<bool> callback)
{
    if (IsRunning())
        return;
    auto service = services.Get(account, nullptr);
    if (!service || CountsAsSignedIn(*this, account)) {
        callback(IsLoggedIn(account));
        return;
    }
    running = account;
    int number = ++signInCount;
    if (!HasOwnPage(account)) {
        NetworkUI::StartLoading();
        StartRoutine(WatchTime(number));
    }
    service->SignIn(
        Bind(this, [this, number, callback](const std::string& id) { Finish(number, id, callback); }));
}

void SocialServiceUtility::Finish(int number, const std::string& id, const Action<bool>& callback)
{
    if (!IsRunning() || number != signInCount)
        return;   // too late
    accountIds.Set(running, id);
    if (!HasOwnPage(running))
        NetworkUI::StopLoading();
    running = ACCOUNT_TYPE::NONE;
    callback(!id.empty());
}

Routine SocialServiceUtility::WatchTime(int number)
{
    co_await Seconds(SIGN_IN_TIME_OUT);
    if (!IsRunning() || number != signInCount)
        co_return;
    running = ACCOUNT_TYPE::NONE;
    NetworkUI::StopLoading();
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
    services[account]->SignOut();
    accountIds.Remove(account);
}
