#include "outgame/account/TransitionCodeTasks.h"

#include "core/Toolbox.h"
#include "core/save/SavedataManager.h"
#include "network/Certification.h"
#include "network/StartTasks.h"
#include "player/Notification.h"
#include "player/TempData.h"

FIELDS(PublishTransitionCodePostParams, password)
FIELDS(TransitionCodePostParams, inputViewerId, password)
FIELDS_ON(TransitionCodePostParams, TransferPostParams, connectType)
OPTIONAL_FIELDS(TransitionCodeAnswer, chainedViewerId, name, teamLevel, tutorialFlag, nowName, nowTeamLevel,
                nowTutorialFlag)

struct TransferResult {
    void Fields(FieldList& list);
    int chainedViewerId = 0;
    List<int> tipsIdList;   // that the player has read
};
FIELDS(TransferResult, chainedViewerId, Optional(tipsIdList))

using QuendoNetworkDefine::ApiType;

static bool IsSuccess(const NetworkTask& task)
{
    return task.resultCode == QuendoNetworkDefine::API_RESULT_SUCCESS_CODE;
}

PublishTransitionCode::PublishTransitionCode(const std::string& passwordDigest)
    : NetworkTask(ApiType::GetTransitionCode)
{
    Params = PublishTransitionCodePostParams{passwordDigest};
}

void PublishTransitionCode::Parse()
{
    if (!IsSuccess(*this))
        return;
    GameStartCheckTask::IsSetTransitionPassword = true;
    if (Packed news = Data()["notification"]) {
        auto notification = MakeShared<Notification>();
        news.Read(*notification);
        TempData::CreateInstance()->UpdateNotification(notification);
    }
}

GetGameDataByTransitionCode::GetGameDataByTransitionCode(int viewerId, const std::string& passwordDigest)
    : NetworkTask(ApiType::GetGameDataByTransitionCode), password(passwordDigest)
{
    Params = TransitionCodePostParams{viewerId, passwordDigest};
}

static TransferUser UserOf(int viewerId, const std::string& name, const std::string& teamLevel, int tutorialFlag)
{
    TransferUser user{.ViewerId = viewerId, .TutorialFlag = tutorialFlag};
    if (!name.empty())
        user.Name = name;
    if (!teamLevel.empty())
        user.TeamLevel = teamLevel;
    return user;
}

void GetGameDataByTransitionCode::Parse()
{
    if (!IsSuccess(*this))
        return;
    TransitionCodeAnswer answer;
    Data().Read(answer);
    LinkedData = UserOf(answer.chainedViewerId, answer.name, answer.teamLevel, answer.tutorialFlag);
    NowUser = UserOf(Certification::ViewerId(), answer.nowName, answer.nowTeamLevel, answer.nowTutorialFlag);
    LinkedPassword = password;
}

UpdateTransitionCodeTask::UpdateTransitionCodeTask(int viewerId, const std::string& passwordDigest)
    : NetworkTask(ApiType::TransitionCodeMigration)
{
    constexpr int TRANS_CODE_GAME_DATA_UPDATE = 4;
    Params = TransferPostParams{{viewerId, passwordDigest}, TRANS_CODE_GAME_DATA_UPDATE};
}

void UpdateTransitionCodeTask::Parse()
{
    if (!IsSuccess(*this))
        return;
    TransferResult result;
    Data().Read(result);
    Certification::SetViewerId(result.chainedViewerId);
    if (Data()["tips_id_list"])
        Toolbox::SavedataManager->SetIntArray(eSaveKey::SAVE_GAME_TIPS_DATA, result.tipsIdList);
}
