/*
 * Fills the parameters of three requests about linked accounts and takes over the answers to two
 * of them; the log request has no Parse of its own here. The results go into shared static state:
 * LinkedData and NowUser after a search, the viewer id and the list of linked account types after
 * a change. An answer without the success code changes none of these.
 */
#include "outgame/account/SocialAccountTasks.h"

#include "core/Toolbox.h"
#include "core/device/DeviceManager.h"
#include "engine/base/Text.h"
#include "network/Certification.h"
#include "network/StartTasks.h"

using namespace QuendoNetworkDefine;

// Reads the account type on its own once connectType shows that a link has changed. Unlike in
// UpdateSocialAccountAnswer, the field isn't Optional here.
struct ChangedLink {
    void Fields(FieldList& list);
    ACCOUNT_TYPE socialAccountType;
};
FIELDS(ChangedLink, socialAccountType)
FIELDS(SocialAccountPostParams, socialAccountId, socialAccountType, deviceId)
FIELDS_ON(SocialAccountPostParams, UpdateSocialAccountPostParams, connectType)
FIELDS(UpdateSocialAccountAnswer, chainedViewerId, connectType, Optional(socialAccountType))
FIELDS(TVLLoginLogParams, socialAccountId, socialAccountType, error)

GetGameDataBySocialAccountTask::GetGameDataBySocialAccountTask(const std::string& accountId, ACCOUNT_TYPE type)
    : NetworkTask(ApiType::GetGameDataBySocialAccount)
{
    Params =
        SocialAccountPostParams{accountId, static_cast<int>(type), Toolbox::DeviceManager->GetDeviceUniqueIdentifier()};
}

void GetGameDataBySocialAccountTask::Parse()
{
    // After a failure LinkedData and NowUser still hold what an earlier answer brought, so they
    // mustn't be taken for the result of this one.
    if (resultCode != API_RESULT_SUCCESS_CODE)
        return;
    TransitionCodeAnswer answer = TransitionCodeAnswer::From(Data());
    LinkedData = answer.Found();
    NowUser = answer.Now();
}

UpdateSocialAccountTask::UpdateSocialAccountTask(CONNECT_TYPE connectType, const std::string& accountId,
                                                 ACCOUNT_TYPE type)
    : NetworkTask(ApiType::AccountMigration)
{
    Params = UpdateSocialAccountPostParams{
        {accountId, static_cast<int>(type), Toolbox::DeviceManager->GetDeviceUniqueIdentifier()},
        static_cast<int>(connectType)};
}

void UpdateSocialAccountTask::Parse()
{
    if (resultCode != API_RESULT_SUCCESS_CODE)
        return;
    UpdateSocialAccountAnswer answer;
    Data().Read(answer);
    // When the text gives no number, as when it is empty, the viewer id stays as it is.
    if (auto id = ParseInt(answer.chainedViewerId))
        Certification::SetViewerId(*id);
    bool isLinked = answer.connectType == CONNECT_TYPE::SOCIAL_ACCOUNT_CONNECT;
    if (isLinked || answer.connectType == CONNECT_TYPE::SOCIAL_ACCOUNT_DISCONNECT) {
        ChangedLink change;
        Data().Read(change);
        List<ACCOUNT_TYPE>& linked = GameStartCheckTask::TypesOfDataLinkedSocialAccount;
        // Taking the type out first serves both cases: a disconnect is done with that, and a type
        // linked again doesn't stand in the list twice.
        linked.Remove(change.socialAccountType);
        if (isLinked)
            linked.Add(change.socialAccountType);
    }
    // Done for every successful answer, even when connectType is neither of the two above.
    TakeOverTips(Data());
}

TVLLoginLogTask::TVLLoginLogTask(const std::string& logKey, ACCOUNT_TYPE type, const std::string& error)
    : NetworkTask(ApiType::TVLLoginLog)
{
    Params = TVLLoginLogParams{logKey, static_cast<int>(type), error};
}
