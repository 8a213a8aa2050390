/*
 * Fills the parameters of the framework's first requests and takes over what their answers say.
 * The versions of the terms pass from the agreement check to the sign-up through static fields, so
 * the check has to be answered before a SignUpTask is constructed. The answers to sign-up and
 * game-start check can change the player's ids, which are then saved at once; the latter also
 * adjusts the resource settings.
 */
#include "network/StartTasks.h"

#include "core/Toolbox.h"
#include "core/device/CustomPreference.h"
#include "core/device/DeviceManager.h"
#include "core/save/SavedataManager.h"
#include "engine/base/Log.h"
#include "network/Certification.h"
#include "network/URLScheme.h"

using namespace QuendoNetworkDefine;

// After a failure the versions of the last good answer stay, or 0 when there was none.
void CheckAgreementTask::Parse()
{
    if (resultCode != API_RESULT_SUCCESS_CODE)
        return;
    AgreementVer = static_cast<int>(Data()["agreement_ver"].ToInteger());
    PolicyVer = static_cast<int>(Data()["policy_ver"].ToInteger());
}

struct SignUpPostParams {
    void Fields(FieldList& list);
    std::string carrier;
    int agreementVer;
    int policyVer;
};
FIELDS(SignUpPostParams, carrier, agreementVer, policyVer)

SignUpTask::SignUpTask() : NetworkTask(ApiType::SignUp)
{
    // Packed here and now: versions that arrive after the construction no longer reach this
    // request.
    Params = SignUpPostParams{Toolbox::DeviceManager->GetCarrier(), CheckAgreementTask::AgreementVer,
                              CheckAgreementTask::PolicyVer};
}

void SignUpTask::Parse()
{
    Packed headers = getDataHeader();
    // An answer that names another udid is ignored even when it reports success, so its ids never
    // replace ours.
    if (resultCode != API_RESULT_SUCCESS_CODE || headers["udid"].ToText() != Certification::Udid())
        return;
    Certification::SetViewerId(static_cast<int>(headers["viewer_id"].ToInteger()));
    Certification::SetShortUdid(static_cast<int>(headers["short_udid"].ToInteger()));
    Toolbox::SavedataManager->Save();   // whoever loses these loses his game
    Log::Info("id_registration");
}

struct GameStartCheckParams {
    void Fields(FieldList& list);
    int appType;   // of the link that started the program; 0 when none did
    std::string campaignData;
};
FIELDS(GameStartCheckParams, appType, campaignData)

GameStartCheckTask::GameStartCheckTask() : NetworkTask(ApiType::GameStartCheck)
{
    Params = GameStartCheckParams{static_cast<int>(URLScheme::AppType()), URLScheme::CampaignData()};
}

struct LinkedAccounts {
    struct Account {
        void Fields(FieldList& list);
        ACCOUNT_TYPE socialAccountType{};
    };
    void Fields(FieldList& list);
    List<Account> transitionAccountData;
};
FIELDS(LinkedAccounts::Account, socialAccountType)
FIELDS(LinkedAccounts, Optional(transitionAccountData))

void GameStartCheckTask::Parse()
{
    // Stands before the test of the result, so that a refused check doesn't send the campaign a
    // second time. The constructor packed it already, so this request loses nothing.
    URLScheme::ClearCampaignData();   // the server has it
    if (resultCode != API_RESULT_SUCCESS_CODE)
        return;
    Packed data = Data();
    LinkedAccounts linked;
    data.Read(linked);
    // The list is static and outlives the task; without this a second check would add the same
    // accounts again.
    TypesOfDataLinkedSocialAccount.Clear();
    for (const auto& account : linked.transitionAccountData)
        TypesOfDataLinkedSocialAccount.Add(account.socialAccountType);
    // The key itself is tested because a missing list leaves linked empty just as an empty one
    // does. Only a list that was sent and is empty says that no account is linked.
    IsSocialAccountDataTransNotSetAndTutorialClear = data["transition_account_data"] &&
                                                     linked.transitionAccountData.IsEmpty() &&
                                                     data["now_tutorial"] && data["now_tutorial"].ToTruth();
    // A missing key counts as false, so the value of an earlier check doesn't survive.
    IsSetTransitionPassword = data["is_set_transition_password"] && data["is_set_transition_password"].ToTruth();

    if (Packed id = data["rewrite_viewer_id"]) {
        Certification::SetViewerId(static_cast<int>(id.ToInteger()));
        Toolbox::SavedataManager->Save();
    }
    Packed bundleVersion = data["bundle_ver"];
    if (bundleVersion)
        CustomPreference::SetAppResourceVersionSuffix(bundleVersion.ToText());
    // Comes after the suffix, so that a new one is already set. The header required_res_ver leads
    // here too, even without bundle_ver.
    if (bundleVersion || getDataHeader()["required_res_ver"])
        CustomPreference::createResourcePath();
    // Here a missing key changes nothing, unlike is_set_transition_password above.
    if (Packed fix = data["resource_fix"])
        CustomPreference::SetResourceVersionFixed(fix.ToTruth());
    if (Packed fix = data["bundle_fix"])
        CustomPreference::SetBundleVersionFixed(fix.ToTruth());
}

struct SendClientLogParam {
    void Fields(FieldList& list);
    std::string log;
};
FIELDS(SendClientLogParam, log)

SendClientLogTask::SendClientLogTask(const std::string& log) : NetworkTask(ApiType::ClientLog)
{
    Params = SendClientLogParam{log};
}
