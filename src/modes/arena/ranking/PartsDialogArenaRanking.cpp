/*
 * Shows the ranking of the player's arena group together with his own standing, and leads him to
 * another group. The parameter made by OpenArenaRanking picks the normal or the grand arena for
 * requests, texts and rewards. SetUp fills the dialog and starts the list, which calls
 * RequestRanking for each page it wants; the answer goes to ShowRanking. A change of group passes
 * a time check, the list of destinations, the choice and the request, and ends in SetUp again. The
 * player's own numbers are read from UserData through Standing.
 */
#include "modes/arena/ranking/PartsDialogArenaRanking.h"

#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/ArenaParameters.h"
#include "data/ePartyType.h"
#include "modes/arena/GrandArenaRequests.h"
#include "modes/arena/PartsArenaOwnInfo.h"
#include "modes/arena/PartsRankingEmblem.h"
#include "modes/arena/ranking/PartsDialogSelectGroup.h"
#include "modes/arena/ranking/PartsRankingListController.h"
#include "network/ApiManager.h"
#include "outgame/reward/RewardDialogs.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogArenaRanking, partsRankingListController, emptyLabel, partsRankingEmblem, own, joinGroupLabel,
       myBestRank, groupChangeButton, rewardListButton)

ParamDialogArenaRanking::ParamDialogArenaRanking(bool isGrand)
    : ParamDialogCommonAbstract(isGrand ? eResourceId::PARTS_DIALOG_GRAND_ARENA_RANKING
                                        : eResourceId::PARTS_DIALOG_NORMAL_ARENA_RANKING),
      IsGrand(isGrand)
{
    SetTitle(isGrand ? eTextId::GRAND_ARENA_RANKING_TITLE : eTextId::ARENA_RANKING_TITLE);
    SetOneButtonParam(eTextId::CLOSE, false);
}

// onGroupChanged only waits in the parameter here. OnSucceededGroupChange hands it on to
// FinishHideCallback, so closing the dialog without a change does not call it.
void Dialogs::OpenArenaRanking(bool isGrand, Action<> onGroupChanged)
{
    auto param = MakeShared<ParamDialogArenaRanking>(isGrand);
    param->OnGroupChanged = std::move(onGroupChanged);
    DialogManager::Instance()->OpenFullSizeCommon(
        isGrand ? eDialogId::GRAND_ARENA_RANKING : eDialogId::NORMAL_ARENA_RANKING, param);
}

// Looks the standing up anew at each call, so that SetUp shows the new values after a change of
// group. The cast gives both branches one base type, and the result stays a reference into the
// user data.
const ArenaStanding& PartsDialogArenaRanking::Standing() const
{
    auto user = UserData::Instance();
    return param->IsGrand ? static_cast<const ArenaStanding&>(*user->GrandArenaParameters->Info)
                          : *user->ArenaParameters->ArenaInfo;
}

void PartsDialogArenaRanking::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // A parameter of another kind gives null, and the dialog stays unfilled. SetUp and the button
    // actions read param, so it has to be set before them.
    param = given.As<ParamDialogArenaRanking>();
    if (!param)
        return;
    rewardListButton->onClick = {Bind(this, &PartsDialogArenaRanking::OpenRewardList)};
    groupChangeButton->onClick = {Bind(this, &PartsDialogArenaRanking::OpenChangeGroupDialog)};
    SetUp();
}

// From then on groups change by themselves with the seasons.
void PartsDialogArenaRanking::SetUp()
{
    using enum ePartyType;
    bool isNewRecord = param->IsGrand ? saveDataMgr->IsGrandArenaNewRecord() : saveDataMgr->IsArenaNewRecord();
    partsRankingEmblem->Initialize(!param->IsGrand, true, Standing().Rank, isNewRecord, Standing().HighestRank);
    own->Show(param->IsGrand ? List<ePartyType>{GRAND_ARENA_1, GRAND_ARENA_2, GRAND_ARENA_3} : List<ePartyType>{ARENA});
    bool hasSeasons = UserData::Instance()->IsReleaseArenaShuffle(!param->IsGrand);
    joinGroupLabel->SetActive(!hasSeasons);
    joinGroupLabel->SetText(eTextId::ARENA_GROUP_KANA, Standing().Group);
    myBestRank->SetActive(hasSeasons);   // else the emblem tells it
    myBestRank->SetText(eTextId::HIGH_SCORE_RECORD, Standing().HighestRank);
    emptyLabel->SetActive(false);
    // Comes before InitParam, which calls RequestRanking for page 1 while it still runs.
    // ShowRanking switches the list on again.
    partsRankingListController->SetActive(false);   // until somebody is there
    partsRankingListController->InitParam(param->IsGrand, Bind(this, &PartsDialogArenaRanking::RequestRanking));
}

void PartsDialogArenaRanking::SetDepth(int depth) { partsRankingListController->SetSortOrder(depth + 1); }
void PartsDialogArenaRanking::FinishShow() { partsRankingEmblem->SetParticleActive(true); }
void PartsDialogArenaRanking::StartHide() { partsRankingEmblem->SetParticleActive(false); }

void PartsDialogArenaRanking::RequestRanking(int page)
{
    if (param->IsGrand)
        ApiManager::Instance()->AddGrandArenaRankingPostParam({ArenaDefine::RANKING_REQUEST_NUM_PER_ONCE, page});
    else
        ApiManager::Instance()->AddArenaRankingPostParam({ArenaDefine::RANKING_REQUEST_NUM_PER_ONCE, page});
    // A refused page is not repeated here. AskAgain makes the list forget what it asked for, so
    // that the next row filled at its edge may ask anew.
    ApiManager::Instance()->Exec(Bind(this, &PartsDialogArenaRanking::ShowRanking),
                                 Bind(this, [this](int) { partsRankingListController->AskAgain(); }));
}

void PartsDialogArenaRanking::ShowRanking()
{
    partsRankingListController->SetActive(true);
    // IsEmpty looks at the rows copied by this call, so the choice between list and label can be
    // made only afterwards.
    partsRankingListController->CreateRankingList();
    partsRankingListController->SetActive(!partsRankingListController->IsEmpty());
    emptyLabel->SetActive(partsRankingListController->IsEmpty());
}

void PartsDialogArenaRanking::OpenRewardList()
{
    if (param->IsGrand)
        Dialogs::OpenGrandArenaRankingReward();
    else
        Dialogs::OpenArenaRankingReward();
}

void PartsDialogArenaRanking::OpenChangeGroupDialog()
{
    // Tells only the largest unit: with one day and five hours left the notice says one day. Below
    // a minute the minutes are 0, and max raises them to 1.
    TimeUtil::TimeLeftParam left(Standing().GroupMovingReleaseTime - UserData::Instance()->NowUnixTime());
    if (left.isEnd)
        RequestDestinationGroup();
    else if (left.day > 0)
        ViewManager::Instance()->OpenNoticeWindow(eTextId::ARENA_GROUP_CHANGE_NOTIFICATION_DAYS, left.day);
    else if (left.hour > 0)
        ViewManager::Instance()->OpenNoticeWindow(eTextId::ARENA_GROUP_CHANGE_NOTIFICATION_HOUR, left.hour);
    else
        ViewManager::Instance()->OpenNoticeWindow(eTextId::ARENA_GROUP_CHANGE_NOTIFICATION_MINUTE,
                                                  std::max(1, left.minute));
}

// The destinations come through the grand arena's request in both modes; the move itself, in
// RequestChangeGroup, differs by arena.
void PartsDialogArenaRanking::RequestDestinationGroup()
{
    auto choose = [this](const GrandArenaGetDestinationGroupReceiveParam& answer) {
        Dialogs::OpenSelectGroup(Standing().Group, answer.GroupList,
                                 Bind(this, &PartsDialogArenaRanking::RequestChangeGroup));
    };
    ApiManager::Instance()->AddGrandArenaGetDestinationGroupPostParam({}, Bind(this, choose));
    ApiManager::Instance()->Exec();
}

void PartsDialogArenaRanking::RequestChangeGroup(int group)
{
    if (param->IsGrand)
        ApiManager::Instance()->AddGrandArenaMoveGroupPostParam({group});
    else
        ApiManager::Instance()->AddArenaMoveGroupPostParam({group});
    ApiManager::Instance()->Exec(Bind(this, &PartsDialogArenaRanking::OnSucceededGroupChange));
}

void PartsDialogArenaRanking::OnSucceededGroupChange()
{
    dialogMgr->OpenSubmit(DialogSubmit::eType::GROUP_CHANGE_FINISH);
    param->FinishHideCallback = param->OnGroupChanged;
    // Empties the list and asks for page 1 again, now for the new group. FinishShow has already
    // run for this dialog, so the emblem's particles are switched on here once more.
    SetUp();
    partsRankingEmblem->SetParticleActive(true);
}
