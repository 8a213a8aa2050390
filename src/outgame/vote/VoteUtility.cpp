#include "outgame/vote/VoteUtility.h"

#include "data/master/MasterDataManager.h"
#include "data/master/vote/MasterVoteData.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

using enum VoteDefine::eVotePeriodType;

int VoteUtility::GetInSessionVoteId(int64_t nowUnixTime, eVotePeriodType periodType)
{
    if (TutorialState::IsStartTutorial())
        return 0;
    auto vote = MasterDataManager::Instance()->masterVoteData->GetOpenVoteData(nowUnixTime, periodType);
    return vote ? vote->vote_id : 0;
}

VoteDefine::eVotePeriodType VoteUtility::GetVotePeriod(int voteId, int64_t nowUnixTime)
{
    auto vote = MasterDataManager::Instance()->masterVoteData->Get(voteId);
    if (!vote || !vote->IsOpen(nowUnixTime, ALL))
        return CLOSE;
    return vote->IsOpen(nowUnixTime, VOTE) ? VOTE : vote->IsOpen(nowUnixTime, RESULT) ? RESULT : AGGREGATE;
}

bool VoteUtility::IsVoteLoginNeedViewing()
{
    auto save = SaveDataManager::Instance();
    int64_t now = UserData::Instance()->NowUnixTime();
    int voteId = GetInSessionVoteId(now, ALL);
    eVotePeriodType period = GetVotePeriod(voteId, now);
    return (period == VOTE && !save->CharacterVoteTopOpenning().Contains(voteId)) ||
           (period == RESULT && !save->CharacterVoteResultOpenning().Contains(voteId));
}

void VoteUtility::ChangeViewVoteLogin()
{
    TempData::Instance()->CharacterVoteOpenningId = GetInSessionVoteId(UserData::Instance()->NowUnixTime(), ALL);
    ViewManager::Instance()->ChangeView(eViewId::CHARACTER_VOTE_OPENING);
}

void VoteUtility::CheckAndOpenningViewing()
{
    int& voteId = TempData::Instance()->CharacterVoteOpenningId;
    if (TutorialState::IsStartTutorial() || voteId <= 0)
        return;
    SaveVoteLoginViewing(voteId, GetVotePeriod(voteId, UserData::Instance()->NowUnixTime()));
    voteId = 0;
}

void VoteUtility::SaveVoteLoginViewing(int voteId, eVotePeriodType periodType)
{
    auto save = SaveDataManager::Instance();
    auto add = [voteId](List<int> seen) {
        if (!seen.Contains(voteId))
            seen.Add(voteId);
        return seen;
    };
    if (periodType == VOTE)
        save->SetCharacterVoteTopOpenning(add(save->CharacterVoteTopOpenning()));
    else if (periodType == RESULT)
        save->SetCharacterVoteResultOpenning(add(save->CharacterVoteResultOpenning()));
}

void VoteUtility::OpenVotePeriodEndInfoDialog(eVotePeriodType periodType)
{
    using eType = DialogSubmit::eType;
    Action<> restart = [] {
        SoftwareReset::setAction();
        SoftwareReset::exec();
    };
    if (periodType == RESULT)
        DialogManager::Instance()->OpenFrontSubmit(eType::CHARACTER_VOTE_OUT_OF_AGGREGATING, restart);
    else if (periodType == CLOSE)
        DialogManager::Instance()->OpenFrontSubmit(eType::CHARACTER_VOTE_OUT_OF_PERIOD, restart);
}
