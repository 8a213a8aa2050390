// From the sign-in to a linked account, or to the data that is linked to it.
#include "core/Toolbox.h"
#include "core/save/SavedataManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/base/Log.h"
#include "network/Certification.h"
#include "network/NetworkManager.h"
#include "outgame/account/AccountDialogs.h"
#include "outgame/account/AccountLink.h"
#include "outgame/account/PartsDialogDataLink.h"
#include "outgame/account/PartsDialogDataLinkUserInfo.h"
#include "outgame/account/SocialAccountTasks.h"
#include "ui/dialog/DialogManager.h"

using enum QuendoNetworkDefine::CONNECT_TYPE;
using LookUpTask = GetGameDataBySocialAccountTask;

// Read anew for every request from the service chosen for this attempt. Nothing here keeps a copy,
// so the id belongs to whichever account is signed in when the request is built.
static std::string AccountId() { return Toolbox::SocialServiceUtility->AccountId(AccountLink::Chosen().account); }

// Those with a page of their own ask anew at the next attempt. He may want another account then.
static void ForgetSignIn()
{
    // PLATFORM and FACEBOOK keep their sign-in here. TellFailure and showAccountDisconnectResult
    // are stricter and sign out whichever service was chosen.
    const AccountLink::Service& service = AccountLink::Chosen();
    if (service.type == AccountLink::ServiceType::TAVERNEL ||
        service.type == AccountLink::ServiceType::SIGN_IN_WITH_APPLE)
        Toolbox::SocialServiceUtility->SignOut(service.account);
}

// The cancel buttons of OfferLink and of the view with both users end here, as does a refused
// update by way of GiveUpOnceRead. It closes no dialog itself.
static void GiveUp()
{
    AccountLink::EndTitlesQuestion();
    ForgetSignIn();
}

// Waits until no dialog is open before it gives up, so the player has read the error message by
// the time the title goes on.
static Routine GiveUpOnceRead()
{
    // One frame passes before the first check. With a plain while, IsOpen() could still be false
    // and GiveUp would run before the message is on the screen.
    do
        co_await NextFrame();   // the message opens only now
    while (DialogManager::Instance()->IsOpen());
    GiveUp();
}

// Starts the request as a routine on the NetworkManager and returns at once. onSuccess is a plain
// function pointer without captures, so what follows takes its data from the static results of the
// look-up and from Chosen(). The result code of a success is dropped, and without onRefusal
// nothing here reacts to a refusal.
static void Send(Shared<NetworkTask> task, void (*onSuccess)(), Action<int> onRefusal = nullptr)
{
    Toolbox::NetworkManager->StartRoutine(Toolbox::NetworkManager->Connect(
        task, Bind(DialogManager::Instance(), [onSuccess](NetworkTask::ResultCode) { onSuccess(); }), nullptr,
        std::move(onRefusal)));
}

// No other dialog is open by now. After a refusal the title would wait for ever.
static void Update(QuendoNetworkDefine::CONNECT_TYPE connectType, void (*onSuccess)())
{
    // Linking, taking over and unlinking all pass through here and differ only in the connect type
    // and in what follows success. The code of a refusal isn't used: the routine just waits for
    // the message to be closed and gives up then.
    Send(MakeShared<UpdateSocialAccountTask>(connectType, AccountId(), AccountLink::Chosen().account), onSuccess,
         [](int) { Toolbox::NetworkManager->StartRoutine(GiveUpOnceRead()); });
}

// Reports a failed sign-in to the player and, if there is a code, to the server as well.
static void TellFailure(int code, const std::string& error)
{
    const AccountLink::Service& service = AccountLink::Chosen();
    std::string reason;
    // Only TAVERNEL can bring a code other than 0, since onPlainAnswer passes 0 and an empty error
    // for the other three. Those get the bare message and no log entry. A code of 5 sends the log
    // and adds a second line made from SERVER_ERROR_WITH_CODE and 5.
    if (code != 0) {
        auto log = MakeShared<TVLLoginLogTask>(AccountId(), service.account, error);
        log->SkipAllQuendoResultCodeCheckErrorPopup();   // one message is enough when there is no network
        log->SkipQuendoTimeOutPopup();
        log->SkipQuendoHttpStatusErrorPopup();
        // No callbacks: the message below doesn't wait for the log, and a log that fails changes
        // nothing for the player.
        Toolbox::NetworkManager->StartRoutine(Toolbox::NetworkManager->Connect(log));
        reason = "\n" + ConstText::Format(eTextId::SERVER_ERROR_WITH_CODE, code, "");
    }
    // Stays below the log task, which takes AccountId() while the service is still as the sign-in
    // left it.
    Toolbox::SocialServiceUtility->SignOut(service.account);
    Dialogs::OpenAccountLinkFailed(eTextId::ACCOUNT_LINK_FAILED, reason);
}

// Signs in to the chosen service and then asks the server which game data is linked to that
// account. The answer goes on to processDataTransferOrAccountLink, a failed sign-in to
// TellFailure. A refused look-up only forgets the sign-in, so the next attempt can use another
// account.
void Dialogs::OpenGetAccountLinkDataDialog()
{
    Ref<SocialServiceUtility> services = Toolbox::SocialServiceUtility;
    Action<bool, int, std::string> onAnswer =
        Bind(DialogManager::Instance(), [](bool isSignedIn, int code, const std::string& error) {
            // AccountId() is read in the answer and not before the sign-in, so the request carries
            // the account that has just signed in.
            if (isSignedIn)
                Send(MakeShared<LookUpTask>(AccountId(), AccountLink::Chosen().account),
                     &processDataTransferOrAccountLink, [](int) { ForgetSignIn(); });
            else
                TellFailure(code, error);
        });
    // Three of the services report only yes or no. This fits them to onAnswer with code 0, which
    // TellFailure takes as "no details".
    Action<bool> onPlainAnswer =
        Bind(DialogManager::Instance(), [onAnswer](bool isSignedIn) { onAnswer(isSignedIn, 0, ""); });
    switch (AccountLink::Chosen().type) {
    case AccountLink::ServiceType::PLATFORM:
        services->SignIn(onPlainAnswer);
        break;
    case AccountLink::ServiceType::FACEBOOK:
        services->FbSignIn(onPlainAnswer);
        break;
    case AccountLink::ServiceType::TAVERNEL:
        services->TvlSignIn(onAnswer);
        break;
    case AccountLink::ServiceType::SIGN_IN_WITH_APPLE:
        services->SignInWithAppleSignIn(onPlainAnswer);
        break;
    }
}

// Nothing is linked to the account yet, so the data of this device can be. Cancel goes to GiveUp,
// which also forgets the sign-in.
static void OfferLink()
{
    auto param = MakeShared<ParamDialogDataLinkWarnMiddle>();
    param->SetTitle(eTextId::DATA_LINK_12_TITLE);
    param->explainTitle = ConstText::Name(eTextId::DATA_LINK_38_TOP);
    param->subTitle = eTextId::DATA_LINK_38_SUBTITLE;
    param->contentmessage = ConstText::Name(eTextId::DATA_LINK_12__EXPLAIN);
    param->SetTwoButtonParam(eTextId::CANCEL, &GiveUp, eTextId::ACCOUNT_LINK, &Dialogs::openProcessAccountLinkDialog);
    DialogManager::Instance()->CloseAll();
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::DATALINK_WARN_MIDDLE, param);
}

// The confirmation doesn't close what is open, so the view of the users has to go first.
static void ConfirmUnlink()
{
    DialogManager::Instance()->CloseAll();
    Dialogs::showSocialAccountUnlinkComfirm();
}

// Decides by the player id that the look-up left in its static LinkedData. With 0 the account is
// free and a link is offered. With the player's own id the data is linked already and can only be
// unlinked. Any other id means another player's data, which can be unlinked or taken over.
void Dialogs::processDataTransferOrAccountLink()
{
    const TransferUser& found = LookUpTask::LinkedData;
    if (found.ViewerId == 0)
        return OfferLink();
    const std::string& name = DataTransferTempData::CreateInstance()->SeletedPlatformName;
    bool isOwn = found.ViewerId == Certification::ViewerId();
    bool isPlatform = AccountLink::Chosen().type == AccountLink::ServiceType::PLATFORM;
    auto param = MakeShared<ParamDialogDataLinkUserInfo>();
    param->MainExplain = ConstText::Format(eTextId::DATA_LINK_21_DATA_LINK_EXPLAIN, name);
    // The warning is left out in one case only: another player's data on a PLATFORM account. For
    // example, player 5 who finds player 78 through TAVERNEL sees it, but through PLATFORM
    // doesn't.
    if (isOwn || !isPlatform)
        param->SetTopAlert(ConstText::Format(eTextId::DATA_LINK_28_DATA_LINK_WARN_01, name));
    if (isOwn) {
        param->SetTitle(eTextId::DATA_LINK_21_DATA_LINK_TITLE);
        param->explainTitle = ConstText::Format(eTextId::DATA_LINK_21_DATA_LINK_TOP, name);
        param->SetUser(found);
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::DATA_LINK_15_DATA_LINK_RIGHT_BTN, &ConfirmUnlink);
    } else {
        param->SetTitle(eTextId::DATA_LINK_28_DATA_LINK_TITLE);
        param->explainTitle = ConstText::Format(eTextId::DATA_LINK_28_DATA_LINK_TOP, name);
        // NowUser is the player of this device, found the one of the account. With false they are
        // only compared; openProcessAccountOverwriteDialog passes true once the first is about to
        // be replaced.
        param->SetBothUsers(LookUpTask::NowUser, found, false);
        param->SetBottomAlert(ConstText::Name(eTextId::DATA_LINK_01_WARN_02));
        // HasDataToLose() is asked when the button is pressed. If it is false, the takeover starts
        // without a further question.
        param->SetThreeBtnParamCustom(
            eTextId::CANCEL,
            [] {
                GiveUp();
                DialogManager::Instance()->CloseAll();
            },
            eTextId::DATA_LINK_15_DATA_LINK_RIGHT_BTN, &ConfirmUnlink, eTextId::DO_DATA_TRANSFER,
            [] { openProcessAccountOverwriteDialog(LookUpTask::NowUser.HasDataToLose()); });
    }
    DialogManager::Instance()->OpenBigCommon(eDialogId::DATALINK_USER_INFO, param, eDialogDepthLevel::FRONT);
}

// Builds the question but doesn't open it: the caller still adds one user or both, and opens it.
// Cancel ends only the title's question here and, unlike GiveUp, leaves the sign-in as it is.
static Shared<ParamDialogDataLinkUserInfo> AskBefore(eTextId title, eTextId explanation, eTextId buttonText,
                                                     void (*onOk)())
{
    auto param = MakeShared<ParamDialogDataLinkUserInfo>();
    param->SetTitle(title);
    param->explainTitle = ConstText::Name(explanation);
    param->SetTwoButtonParam(eTextId::CANCEL, &AccountLink::EndTitlesQuestion, buttonText, onOk);
    return param;
}

// Shows the player whose data will be linked. NowUser is filled by the look-up, so this has to
// come after it.
void Dialogs::openProcessAccountLinkDialog()
{
    auto param =
        AskBefore(eTextId::ACCOUNT_LINK, eTextId::DATA_LINK_13__TOP, eTextId::DO_LINK, &Dialogs::processAccountLink);
    param->SetUser(LookUpTask::NowUser);
    DialogManager::Instance()->CloseAll();
    DialogManager::Instance()->OpenBigCommon(eDialogId::DATALINK_USER_INFO, param);
}

void Dialogs::processAccountLink() { Update(SOCIAL_ACCOUNT_CONNECT, &Dialogs::showAccountLinkResult); }

static const char* EventOfLink(AccountLink::ServiceType service)
{
    switch (service) {
    case AccountLink::ServiceType::FACEBOOK: return "facebook_login";
    case AccountLink::ServiceType::TAVERNEL: return "tavernel_login";
    case AccountLink::ServiceType::SIGN_IN_WITH_APPLE: return "apple_login";
    default: return "social_share";
    }
}

void Dialogs::showAccountLinkResult()
{
    const std::string& name = DataTransferTempData::CreateInstance()->SeletedPlatformName;
    DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::LINK_RESULT),
                                          ConstText::Format(eTextId::CONTENT_ACCOUNT_LINK_RESULT, name),
                                          {.onClose = [] {
                                              // The event needs the service of this attempt, so it
                                              // is logged before DeleteInstance ends the attempt.
                                              Log::Info(EventOfLink(AccountLink::Chosen().type));
                                              // Set and saved when the message is closed, not when
                                              // it opens. If the game is quit while the message is
                                              // up, the flag isn't stored.
                                              Toolbox::SavedataManager->SetBool(eSaveKey::DATALINK_REBOOT, true);
                                              Toolbox::SavedataManager->Save();
                                              DataTransferTempData::DeleteInstance();
                                          }});
}

// With isDispDialog false there is nothing to lose, and the request goes out at once. Otherwise
// both users are shown and the player has to confirm.
void Dialogs::openProcessAccountOverwriteDialog(bool isDispDialog)
{
    // Needed on both ways. After a refusal GiveUpOnceRead waits until no dialog is open, so one
    // left behind here would hold it up.
    DialogManager::Instance()->CloseAll();
    if (!isDispDialog)
        return processDataTransfer();
    auto param = AskBefore(eTextId::DATA_TRANSFER, eTextId::DATA_LINK_01_WARN_01, eTextId::TRANSFER,
                           &Dialogs::processDataTransfer);
    param->SetBothUsers(LookUpTask::NowUser, LookUpTask::LinkedData, true);
    DialogManager::Instance()->OpenBigCommon(eDialogId::DATALINK_USER_INFO, param);
}

// Success leads to the same end as a transfer by link password: showAccountLinkedResult deletes
// the local data and starts the game over.
void Dialogs::processDataTransfer() { Update(SOCIAL_ACCOUNT_GAME_DATA_UPDATE, &Dialogs::showAccountLinkedResult); }

void Dialogs::showSocialAccountUnlinkComfirm()
{
    auto param =
        AskBefore(eTextId::DATA_LINK_15_DATA_LINK_16_TITLE, eTextId::DATA_LINK_15_DATA_LINK_TOP,
                  eTextId::DATA_LINK_15_DATA_LINK_RIGHT_BTN, [] {
                      // Closed before the request goes out, because Update counts on no other
                      // dialog being open.
                      DialogManager::Instance()->CloseAll();
                      processAccountUnlink();
                  });
    // LinkedData and not NowUser: what gets unlinked is the data found at the account, which may
    // be another player's than the one on this device.
    param->SetUser(LookUpTask::LinkedData);
    DialogManager::Instance()->OpenBigCommon(eDialogId::DATALINK_USER_INFO, param, eDialogDepthLevel::FRONT);
}

void Dialogs::processAccountUnlink() { Update(SOCIAL_ACCOUNT_DISCONNECT, &Dialogs::showAccountDisconnectResult); }

// The game data on the device stays as it is, so unlike after a takeover nothing is deleted and
// the game doesn't start over.
void Dialogs::showAccountDisconnectResult()
{
    // Chosen() has to name the service still, so the sign-out comes now and the attempt is deleted
    // only when the message closes.
    Toolbox::SocialServiceUtility->SignOut(AccountLink::Chosen().account);
    DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::ACCOUNT_UNLINK_RESULT),
                                          ConstText::Name(eTextId::ACCOUNT_LINK_DONE),
                                          {.onClose = [] { DataTransferTempData::DeleteInstance(); }});
}
