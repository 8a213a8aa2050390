/*
 * Three network tasks carry out the move: one sets the password, one looks up the data behind an
 * id and a password, and one takes that data over. Each fills Params in its constructor and
 * handles the answer in Parse, which changes nothing unless the result code means success. The
 * lookup leaves both players and the digest in static members, so they outlive the task.
 */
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
                nowTutorialFlag, favoriteUnitId, nowFavoriteUnitId)

struct NowHere {
    void Fields(FieldList& list);
    std::string nowName, nowTeamLevel;
};
struct TransferResult {
    void Fields(FieldList& list);
    int chainedViewerId = 0;
};
struct ReadTips {
    void Fields(FieldList& list);
    List<int> tipsIdList;
};
FIELDS(NowHere, nowName, nowTeamLevel)
FIELDS(TransferResult, chainedViewerId)
FIELDS(ReadTips, Optional(tipsIdList))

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
    // The notification may be missing from a good answer; the one in TempData then stays.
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

static TransferUser UserOf(int viewerId, const std::string& name, const std::string& teamLevel, int tutorialFlag,
                           int favoriteUnitId)
{
    TransferUser user{.ViewerId = viewerId, .TutorialFlag = tutorialFlag, .FavoriteUnitId = favoriteUnitId};
    // An empty text keeps the default of TransferUser: with no name and the team level "12", the
    // result has the name " - " and the level "12".
    if (!name.empty())
        user.Name = name;
    if (!teamLevel.empty())
        user.TeamLevel = teamLevel;
    return user;
}

TransitionCodeAnswer TransitionCodeAnswer::From(Packed answer)
{
    // Its values are thrown away. This read is here because it demands nowName and nowTeamLevel,
    // which the lenient read below would let pass as optional.
    NowHere needed;
    answer.Read(needed);
    TransitionCodeAnswer read;
    answer.ReadWhatFits(read);
    return read;
}

TransferUser TransitionCodeAnswer::Found() const
{
    return UserOf(chainedViewerId, name, teamLevel, tutorialFlag, favoriteUnitId);
}

TransferUser TransitionCodeAnswer::Now() const
{
    // The id of the player here comes from Certification, not from the answer. Once
    // UpdateTransitionCodeTask has succeeded, that is already the id taken over.
    return UserOf(Certification::ViewerId(), nowName, nowTeamLevel, nowTutorialFlag, nowFavoriteUnitId);
}

void TakeOverTips(Packed answer)
{
    // Without this key the saved list stays as it is.
    if (!answer["tips_id_list"])
        return;
    ReadTips tips;
    answer.Read(tips);
    Toolbox::SavedataManager->SetIntArray(eSaveKey::SAVE_GAME_TIPS_DATA, tips.tipsIdList);
}

void GetGameDataByTransitionCode::Parse()
{
    if (!IsSuccess(*this))
        return;
    TransitionCodeAnswer answer = TransitionCodeAnswer::From(Data());
    // These three are set together, so the digest belongs to the player found. After a failed
    // lookup they still hold the last good one.
    LinkedData = answer.Found();
    NowUser = answer.Now();
    LinkedPassword = password;
}

UpdateTransitionCodeTask::UpdateTransitionCodeTask(int viewerId, const std::string& passwordDigest)
    : NetworkTask(ApiType::TransitionCodeMigration)
{
    constexpr int TRANS_CODE_GAME_DATA_UPDATE = 4;
    // The inner braces fill the base, TransitionCodePostParams, and the number after them is
    // connectType.
    Params = TransferPostParams{{viewerId, passwordDigest}, TRANS_CODE_GAME_DATA_UPDATE};
}

void UpdateTransitionCodeTask::Parse()
{
    if (!IsSuccess(*this))
        return;
    TransferResult result;
    Data().Read(result);
    // From here on the game acts as the player whose data was taken over; the tips of the same
    // answer are saved after that.
    Certification::SetViewerId(result.chainedViewerId);
    TakeOverTips(Data());
}
