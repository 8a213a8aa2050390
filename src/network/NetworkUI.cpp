/*
 * Turns a failed request into a dialog whose buttons carry the next step. The server's own wish,
 * if the answer holds one, is read into a ServerErrorStatus, gets default words when it came
 * without a status, and goes through one switch to the function for that kind of dialog. Where the
 * code must be reported, that happens before any dialog opens. Nothing is kept here between
 * opening and pressing: the callbacks hold what they need, among them the task to send again.
 */
#include "network/NetworkUI.h"

#include "core/Toolbox.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/app/Application.h"
#include "engine/app/LaunchSettings.h"
#include "engine/base/Text.h"
#include "network/ApiManager.h"
#include "network/BaseTask.h"
#include "network/NetworkManager.h"
#include "network/NetworkScreen.h"
#include "ui/dialog/DialogSubmit.h"

using eButton = DialogSubmit::eButtonLabel;

// The server sends these as numbers, counted from None = 0: 5 is UserRetry, 6 is OkOnly, 8 is
// NoDialog. Inserting or reordering names would change what its answers mean.
enum class eServerErrorAct : int {
    None, AppVersionUp, ResourceVersionUp, ReturnTitle, ReturnMenu, UserRetry, OkOnly, RetryOnly, NoDialog,
    Irregular = 999999
};

// What the server wants to be said and done about an error.
struct ServerErrorStatus {
    void Fields(FieldList& list);

    // Still Irregular after reading means that the server sent no status, and the callers then put
    // in words of their own.
    eServerErrorAct ErrorAct = eServerErrorAct::Irregular;
    std::string Title, Message;

    // An answer without "server_error" gives back the defaults: Irregular and two empty texts.
    static ServerErrorStatus Of(const NetworkTask& task)
    {
        ServerErrorStatus error;
        if (Packed own = task.Data()["server_error"])
            own.Read(error);
        return error;
    }
    // Replaces all three fields, so a title or message that came without a status is dropped too.
    void SetUnknown()
    {
        ErrorAct = eServerErrorAct::ReturnTitle;
        Title = ConstText::Name(eTextId::SERVER_ERROR_0002);
        Message = ConstText::Name(eTextId::SERVER_ERROR_0003);
    }
};
// Each field may be absent. With {"status":6} alone the act is OkOnly, and the title and message
// stay empty.
FIELDS(ServerErrorStatus, Optional(Named("status", ErrorAct)), Optional(Title), Optional(Message))

static LaunchSetting<std::string> officialSite("official-site", "http://127.0.0.1:8080/", "the game's own site");

void NetworkUI::AddLaunchSettings() { LaunchSettings::Add(officialSite); }

static void OpenOneButton(const std::string& title, const std::string& message, eButton button, Action<> onClose)
{
    // A message may spell its line breaks as a backslash and an n; these two characters become a
    // real line break here.
    NetworkScreen::Current().OpenSubmit(title, ReplaceAll(message, "\\n", "\n"), button, std::move(onClose));
}

// Whoever waits for this answer learns the code.
static void ReportToSender(int code) { Toolbox::NetworkManager->LastRequestTask()->CallbackOnResultCodeError(code); }

// Ends the batch by way of its failure callback. Without an ApiManager there is no batch to end.
static void AbandonBatch()
{
    if (auto manager = ApiManager::Instance())
        manager->CallbackExecOnFailure();
}

// A screen that waits for this very answer before it opens would wait for ever, unless it deals with refusals itself.
static void AbandonBatchAndLeadOn()
{
    AbandonBatch();
    if (auto manager = ApiManager::Instance(); manager && !manager->IsRefusalExpected())
        NetworkScreen::Current().LeaveUnopenedView();
}

void NetworkUI::StartLoading() { NetworkScreen::Current().SetShowConnect(true); }
void NetworkUI::StopLoading() { NetworkScreen::Current().SetShowConnect(false); }

static Action<> ToTitle() { return Bind(Toolbox::NetworkManager, &NetworkManager::ReturnToTitle); }
// Hides the views before the return to the title begins. The dialogs with two buttons use this
// one, those with a single button ToTitle.
static Action<> HiddenToTitle()
{
    return Bind(Toolbox::NetworkManager, [] {
        NetworkScreen::Current().HideAllViews();
        Toolbox::NetworkManager->ReturnToTitle();
    });
}
// The task is looked up when the dialog opens, not when the button is pressed, so the button stays
// tied to the request that failed.
static Action<> RetryLast()
{
    return Bind(Toolbox::NetworkManager, &NetworkManager::Retry, Toolbox::NetworkManager->LastRequestTask());
}

void NetworkUI::OpenGoToTitleErrorPopUp(const std::string& title, const std::string& message)
{
    OpenOneButton(title, message, eButton::GOTO_TITLE, ToTitle());
}

void NetworkUI::OpenRetryAndToTitleErrorPopUp(const std::string& title, const std::string& message)
{
    NetworkScreen::Current().OpenConfirm(title, message, eTextId::SYSTEM_TEXT_0012, eTextId::SYSTEM_TEXT_0006,
                                         RetryLast(), HiddenToTitle(), true);
}

void NetworkUI::OpenRetryOnlyErrorPopUp(const std::string& title, const std::string& message)
{
    OpenOneButton(title, message, eButton::RETRY, RetryLast());
}

void NetworkUI::OpenGoToMypageErrorPopUp(const std::string& title, const std::string& message)
{
    OpenOneButton(title, message, eButton::OK, [] {
        // The batch ends first, then the home screen is forced, whatever view was waiting for the
        // answer.
        AbandonBatch();
        NetworkScreen::Current().ForceHome();
    });
}

void NetworkUI::OpenOkOnlyErrorPopUp(const std::string& title, const std::string& message)
{
    OpenOneButton(title, message, eButton::OK, &AbandonBatchAndLeadOn);
}

void NetworkUI::OpenToTitleAndOfficialErrorPopUp(const std::string& title, const std::string& message)
{
    NetworkScreen::Current().OpenConfirm(title, message, eTextId::OFFICIAL_HOMEPAGE, eTextId::SYSTEM_TEXT_0006,
                                         [] { Application::OpenURL(*officialSite); }, HiddenToTitle(), false);
}

static void OpenLostPopUp(eTextId message, bool canRetry)
{
    std::string title = ConstText::Name(eTextId::SERVER_ERROR_0002);
    // During coop the retry is withheld even if the task could be sent again; the title is then
    // the only way on.
    if (canRetry && !NetworkScreen::Current().IsInCoop())
        NetworkUI::OpenRetryAndToTitleErrorPopUp(title, ConstText::Name(message));
    else
        NetworkUI::OpenGoToTitleErrorPopUp(title, ConstText::Name(message));
}

void NetworkUI::OpenTimeOutErrorPopUp(bool canRetry) { OpenLostPopUp(eTextId::SYSTEM_TEXT_0004, canRetry); }
void NetworkUI::OpenHttpStatusErrorPopUp(bool canRetry) { OpenLostPopUp(eTextId::SYSTEM_TEXT_0007, canRetry); }
void NetworkUI::OpenRetryFailErrorPopup() { OpenLostPopUp(eTextId::SYSTEM_TEXT_0018, false); }
void NetworkUI::OpenParseFailedPopUp() { OpenLostPopUp(eTextId::OCCUR_ERROR_BY_FETCH_SERVER_DATA, false); }

static bool IsMaintenance(int code)
{
    using namespace QuendoNetworkDefine;
    // Both ends of the range count as maintenance, and so does the one common code outside it.
    return code == RESULT_CODE_MAINTENANCE_COMMON ||
           (code >= RESULT_CODE_MAINTENANCE_FROM && code <= RESULT_CODE_MAINTENANCE_TO);
}

// The official flag matters only for the three acts that lead to the title; the others ignore it.
static void popupByServerErrorStatus(int code, const ServerErrorStatus& error, bool official)
{
    std::string message = error.Message;
    // The code is put before the words, so 3002 with "No." reads "Error code: 3002" and "No." on
    // the next line. Maintenance and OkOnly messages go out as they are.
    if (!IsMaintenance(code) && error.ErrorAct != eServerErrorAct::OkOnly)
        message = ConstText::Format(eTextId::SERVER_ERROR_WITH_CODE, code, message);

    switch (error.ErrorAct) {
    case eServerErrorAct::AppVersionUp:
    case eServerErrorAct::ResourceVersionUp:
    case eServerErrorAct::ReturnTitle:
        if (official)
            NetworkUI::OpenToTitleAndOfficialErrorPopUp(error.Title, message);
        else
            NetworkUI::OpenGoToTitleErrorPopUp(error.Title, message);
        break;
    case eServerErrorAct::ReturnMenu:
        NetworkUI::OpenGoToMypageErrorPopUp(error.Title, message);
        break;
    case eServerErrorAct::UserRetry:
        NetworkUI::OpenRetryAndToTitleErrorPopUp(error.Title, message);
        break;
    case eServerErrorAct::OkOnly:
        NetworkUI::OpenOkOnlyErrorPopUp(error.Title, message);
        break;
    case eServerErrorAct::RetryOnly:
        NetworkUI::OpenRetryOnlyErrorPopUp(error.Title, message);
        break;
    // Does at once, without a word to the player, what the OK button of OkOnly does after he has
    // read the message.
    case eServerErrorAct::NoDialog:
        AbandonBatchAndLeadOn();
        break;
    // None and numbers without a name end here, with the general connection message instead of the
    // server's words. Irregular doesn't get this far, as the callers replace it first.
    default:
        OpenLostPopUp(eTextId::SYSTEM_TEXT_0007, false);
    }
}

void NetworkUI::OpenResourceVersionUpPopUp()
{
    ReportToSender(QuendoNetworkDefine::API_RESULT_VERSION_ERROR);
    OpenGoToTitleErrorPopUp(ConstText::Name(eTextId::SYSTEM_TEXT_0024), ConstText::Name(eTextId::SYSTEM_TEXT_0025));
}

void NetworkUI::OpenGotoStoreErrorPopup()
{
    ReportToSender(QuendoNetworkDefine::API_RESULT_VERSION_ERROR);
    // The task is captured now, so the store is opened through the request that was refused. The
    // store must come before the quit, which ends the program.
    OpenOneButton(ConstText::Name(eTextId::SERVER_ERROR_0002),
                  ConstText::Format(eTextId::SYSTEM_TEXT_0016, ConstText::Name(eTextId::SYSTEM_TEXT_0015)), eButton::OK,
                  Bind(Toolbox::NetworkManager, [task = Toolbox::NetworkManager->LastRequestTask()] {
                      task->GotoStore();
                      Toolbox::ApplicationQuit();
                  }));
}

// The act only decides whether default words are needed. The single button quits, even if the
// server asked for a retry or the title.
void NetworkUI::OpenQuitAppErrorPopUp(const NetworkTask& task)
{
    ReportToSender(task.resultCode);
    auto error = ServerErrorStatus::Of(task);
    if (error.ErrorAct == eServerErrorAct::Irregular)
        error.SetUnknown();
    OpenOneButton(error.Title, error.Message, eButton::QUIT_APP, &Toolbox::ApplicationQuit);
}

void NetworkUI::OpenStrictServerErrorPopUp(const NetworkTask& task)
{
    ReportToSender(task.resultCode);
    OpenOtherServerErrorPopUp(task);
}

// Reports nothing itself; whoever needs the code reported here goes through
// OpenStrictServerErrorPopUp.
void NetworkUI::OpenOtherServerErrorPopUp(const NetworkTask& task)
{
    auto error = ServerErrorStatus::Of(task);
    if (error.ErrorAct == eServerErrorAct::Irregular)
        error.SetUnknown();
    popupByServerErrorStatus(task.resultCode, error, false);
}

void NetworkUI::OpenAllMaintenancePopUp(const NetworkTask& task)
{
    ReportToSender(task.resultCode);
    auto error = ServerErrorStatus::Of(task);
    // Without a status, maintenance has its own default words and leads to the title, in place of
    // those from SetUnknown.
    if (error.ErrorAct == eServerErrorAct::Irregular)
        error = {eServerErrorAct::ReturnTitle, ConstText::Name(eTextId::SERVER_MAINTENANCE_TITLE),
                 ConstText::Name(eTextId::SERVER_MAINTENANCE)};
    std::string end = task.getMaintenanceEndTime();
    // The end time is added to the server's words as well as to the default ones, and left out
    // when it is empty.
    if (!end.empty())
        error.Message = ConstText::Format(eTextId::SERVER_MAINTENANCE_TIME, error.Message, end);
    popupByServerErrorStatus(task.resultCode, error, task.ShowsOfficialSite());
}
