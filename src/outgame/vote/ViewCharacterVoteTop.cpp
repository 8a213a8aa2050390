/*
 * Shows who can be voted for, in three groups, and sends the player's choice. StartView finds the
 * vote and Ask queries the server; OnAnswer then fills the screen from what the answer left in
 * UserData. A tap on a plate leads through the detail and the confirmation to SendVote, and
 * OnVoted marks the choice on the screen without asking again. currentPeriod is the period that
 * the statuses and buttons go by; when a tap or a refusal shows that it may be over, Ask starts
 * anew.
 */
#include "outgame/vote/ViewCharacterVoteTop.h"

#include "core/device/CustomPreference.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitStatus.h"
#include "data/VoteRecords.h"
#include "data/eNaviComment.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/vote/MasterVoteUnit.h"
#include "network/ApiManager.h"
#include "outgame/vote/PartsDialogHowToVoteDetail.h"
#include "outgame/vote/PartsVoteCharacterPlateController.h"
#include "outgame/vote/VoteDialogs.h"
#include "outgame/vote/VoteRequests.h"
#include "outgame/vote/VoteUtility.h"
#include "player/UserData.h"
#include "rules/UnitGrowth.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/NaviCommentOfView.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS_ON(ViewBase, ViewCharacterVoteTop, partsVoteCharacterPlateController, buttonHowToVote, tabObject,
          labelHeadlineLeft, labelVoteLeftName, labelHeadlineCenter, labelVoteCenterName, labelHeadlineRight,
          labelVoteRightName, aggregateObj, periodObj, labelPeriod, preVoteBadgeLeft, preVoteBadgeCenter,
          preVoteBadgeRight)

using enum VoteDefine::eVotePeriodType;
using VoteDefine::eVoteStatus;
using VoteUtility::GetConvertToRarity;

static int64_t Now() { return UserData::Instance()->NowUnixTime(); }

// Maps a group to its three widgets. Anything but 1 and 2 ends at the right-hand group, so a
// rarity has to be in 1 to 3 before it comes here.
ViewCharacterVoteTop::Group ViewCharacterVoteTop::GroupOf(int rarity) const
{
    if (rarity == 1)
        return {*labelHeadlineLeft, *labelVoteLeftName, *preVoteBadgeLeft};
    if (rarity == 2)
        return {*labelHeadlineCenter, *labelVoteCenterName, *preVoteBadgeCenter};
    return {*labelHeadlineRight, *labelVoteRightName, *preVoteBadgeRight};
}

void ViewCharacterVoteTop::StartView()
{
    // ALL, because a vote whose votes are being counted is shown here too; VOTE alone would miss
    // it.
    voteId = VoteUtility::GetInSessionVoteId(Now(), ALL);
    Ask();
}

// Also when its period has changed under the player's hands
void ViewCharacterVoteTop::Ask()
{
    currentPeriod = VoteUtility::GetVotePeriod(voteId, Now());
    // Neither a closed vote nor one with results belongs on this screen. The dialog restarts the
    // game, so nothing below is set up.
    if (currentPeriod == CLOSE || currentPeriod == RESULT)
        return VoteUtility::OpenVotePeriodEndInfoDialog(currentPeriod);
    // Comes after the check above: the opening counts as seen only when its vote can really be
    // shown here.
    VoteUtility::CheckAndOpenningViewing();
    // Only VOTE and AGGREGATE get this far, so whatever isn't VOTE is the counting.
    ViewDefine::SetNaviComment(eViewId::CHARACTER_VOTE_TOP, currentPeriod == VOTE
                                                                ? eNaviComment::CHARACTER_VOTE_PERIOD
                                                                : eNaviComment::CHARACTER_VOTE_AGGREGATE);
    // Assigned rather than added, as Ask can run more than once on the same screen.
    buttonHowToVote->onClick = {Bind(this, &ViewCharacterVoteTop::onClickHowToVote)};
    partsVoteCharacterPlateController->SetButtonDelegate(Bind(this, &ViewCharacterVoteTop::onClickCharacterPlate));
    apiMgr->AddVoteTopPostParam({voteId});
    apiMgr->Exec(Bind(this, &ViewCharacterVoteTop::OnAnswer));
}

void ViewCharacterVoteTop::OnAnswer()
{
    // A ranking comes once the results are out. It overrules the period that Ask worked out before
    // the request.
    if (UserData::Instance()->VoteRanking)
        return VoteUtility::OpenVotePeriodEndInfoDialog(RESULT);
    // Taken again, since voting may have turned into counting while the request was under way. The
    // opening tab, the labels and the statuses below depend on it.
    currentPeriod = VoteUtility::GetVotePeriod(voteId, Now());
    headerInstance->SetTitleText(ConstText::Format(eTextId::CHARACTER_VOTE_TOP_TITLE, voteId));
    // Each group starts out as not voted for. CreateCandidates puts in the names and badges of
    // votes already given, so it has to run after this loop.
    for (int tab = 0; tab < VoteUtility::GROUPS; tab++) {
        Group group = GroupOf(GetConvertToRarity(tab));
        std::string name = VoteUtility::GetRarityText(GetConvertToRarity(tab));
        tabObject->SetTabLabel(tab, name);
        group.headline.SetText(name);
        group.name.SetText(eTextId::NO_VOTE);
        group.badge.SetActive(false);
    }
    currentTabIndex = FindOpeningTab();
    tabObject->SetSelectedTab(currentTabIndex);
    tabObject->SetTabButtonCallback(Bind(this, &ViewCharacterVoteTop::onClickTab));
    aggregateObj->SetActive(currentPeriod == AGGREGATE);
    periodObj->SetActive(currentPeriod == VOTE);
    labelPeriod->SetText(VoteUtility::GetVotePeriodLabelText(voteId, currentPeriod));
    CreateCandidates();
    // Fills the plates the way a tap would. It hands over voteUnitData, so the candidates must
    // exist by now.
    onClickTab(currentTabIndex);
    callbackStartView();
}

// A vote in group 1 but none in group 2 opens tab 1, which is the second one. With all three given
// the current tab stays; while votes are counted, or with no record of votes, it is the first.
int ViewCharacterVoteTop::FindOpeningTab() const
{
    Shared<VotedUnit> voted = UserData::Instance()->VotedUnit;
    if (currentPeriod == AGGREGATE || !voted)
        return 0;
    return !voted->Rarity1 ? 0 : !voted->Rarity2 ? 1 : !voted->Rarity3 ? 2 : currentTabIndex;
}

// The stars with which somebody begins tell the group.
void ViewCharacterVoteTop::CreateCandidates()
{
    // A repeated Ask comes here again, and without this each candidate would be listed twice.
    voteUnitData.Clear();
    eVoteStatus status = currentPeriod == AGGREGATE ? eVoteStatus::END_VOTE : eVoteStatus::NO_VOTE;
    // Rows of other votes are passed over, and so are units that the master data doesn't know.
    for (auto row : masterDataMgr->masterVoteUnit->dictionary())
        if (auto unit = row->vote_id == voteId ? masterDataMgr->masterUnitData->Get(row->unit_id) : nullptr)
            voteUnitData.Add(
                {row->unit_id, unit->Rarity, unit->UnitName, UnitUtility::GetUnitMaxRarity(row->unit_id), status});
    // Votes given earlier replace the statuses set above. An id of 0 means that the group still
    // has its vote.
    if (Shared<VotedUnit> voted = UserData::Instance()->VotedUnit)
        for (auto [unitId, rarity] : {std::pair(voted->Rarity1, 1), {voted->Rarity2, 2}, {voted->Rarity3, 3}})
            if (unitId > 0)
                updateViewTop(unitId, rarity);
}

// Gives the whole group its statuses, not just the chosen one. If 12 is chosen among 11, 12 and
// 13, then 12 becomes PRE_VOTE and the others OTHER_PRE_VOTE, or END_VOTE during the count. An id
// that isn't in the group leaves the text for no vote.
void ViewCharacterVoteTop::updateViewTop(int unitId, int rarity)
{
    std::string name = ConstText::Name(eTextId::NO_VOTE);
    for (VoteUnitData& candidate : voteUnitData)
        if (candidate.Rarity == rarity) {
            bool isChosen = candidate.UnitId == unitId;
            candidate.Status = isChosen                     ? eVoteStatus::PRE_VOTE
                               : currentPeriod == AGGREGATE ? eVoteStatus::END_VOTE
                                                            : eVoteStatus::OTHER_PRE_VOTE;
            if (isChosen)
                name = candidate.CharaName;
        }
    Group group = GroupOf(rarity);
    group.name.SetText(name);
    // More than decoration: onClickCharacterPlate reads the badge to tell that this group's vote
    // is spent.
    group.badge.SetActive(true);
}

void ViewCharacterVoteTop::onClickTab(int selectTab)
{
    // SendVote and OnVoted take the group from this index and not from the unit, so it must match
    // the plates on show.
    currentTabIndex = selectTab;
    partsVoteCharacterPlateController->SwitchCharaList(selectTab, voteUnitData);
}

void ViewCharacterVoteTop::onClickHowToVote() { Dialogs::OpenHowToVoteDialog(HowToVoteTexts(voteId)); }

void ViewCharacterVoteTop::onClickCharacterPlate(int unitId)
{
    // The period may have ended while the screen stood open. Then the screen is set up afresh
    // instead of offering a vote.
    if (VoteUtility::GetVotePeriod(voteId, Now()) != currentPeriod)
        return Ask();
    // The detail opens in either case, so a character can still be looked at when no vote is left
    // to give.
    bool isVoteImpossible =
        GroupOf(GetConvertToRarity(currentTabIndex)).badge.IsActiveSelf() || currentPeriod == AGGREGATE;
    Dialogs::OpenDialogCharacterVoteDetail(UnitUtility::GetUnitMaxParam(unitId), isVoteImpossible,
                                           Bind(this,
                                                [this, unitId] {
                                                    // The unit is bound now; the bool, whether to post
                                                    // on Twitter, comes from the confirmation.
                                                    Action<bool> send =
                                                        Bind(this, &ViewCharacterVoteTop::SendVote, unitId);
                                                    Dialogs::OpenCharacterVoteConfirmDialog(unitId, send);
                                                }),
                                           Bind(viewMgr, &ViewManager::StopNaviVoice));
}

void ViewCharacterVoteTop::SendVote(int unitId, bool isTwitterPost)
{
    apiMgr->AddVoteExecPostParam({voteId, GetConvertToRarity(currentTabIndex), unitId});
    apiMgr->Exec(Bind(this, &ViewCharacterVoteTop::OnVoted, unitId, isTwitterPost),
                 Bind(this, &ViewCharacterVoteTop::OnRefused));
}

// What it takes to vote isn't there any more: the time, or his vote, which he has given on another device.
void ViewCharacterVoteTop::OnRefused(int)
{
    // The detail still lies under the confirmation and would otherwise stay over whatever Ask
    // brings up.
    dialogMgr->ForceCloseOne(eDialogId::CHARACTER_VOTE_DETAIL);
    Ask();
}

// The result points into voteUnitData and holds only until CreateCandidates clears the list. It is
// null for an unknown id.
const VoteUnitData* ViewCharacterVoteTop::FindCandidate(int unitId) const
{
    for (const VoteUnitData& candidate : voteUnitData)
        if (candidate.UnitId == unitId)
            return &candidate;
    return nullptr;
}

void ViewCharacterVoteTop::OnVoted(int unitId, bool isTwitterPost)
{
    // updateViewTop picks the statuses by the period, which may have changed during the request.
    currentPeriod = VoteUtility::GetVotePeriod(voteId, Now());
    if (isTwitterPost) {
        const VoteUnitData* candidate = FindCandidate(unitId);
        VoteUtility::VoteByTwitter(candidate ? candidate->CharaName : "",
                                   CustomPreference::GetApplicationServerURL() + "vote_invitation/index");
    }
    // The type Action<> selects the overload that says thanks; an Action<bool> would ask for
    // confirmation again. Closing the thanks also closes the detail beneath it.
    Action<> closeDetail = Bind(dialogMgr, [] { DialogManager::Instance()->CloseOne(); });
    Dialogs::OpenCharacterVoteConfirmDialog(unitId, closeDetail);
    // The statuses have to change first, because onClickTab then passes them to the plates.
    updateViewTop(unitId, GetConvertToRarity(currentTabIndex));
    onClickTab(currentTabIndex);
}
