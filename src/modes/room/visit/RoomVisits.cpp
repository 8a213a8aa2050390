// What the room's interface does about other players: it leads to them and home again, and tells of likes.
#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomRequests.h"
#include "modes/room/ui/PartsRoomUIMyRoom.h"
#include "modes/room/ui/RoomUIManager.h"
#include "modes/room/visit/PartsRoomUIOtherRoom.h"
#include "modes/room/visit/RoomVisitDialogs.h"
#include "network/ApiManager.h"
#include "outgame/profile/ProfileDialogs.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/UserNotices.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

// Wires the buttons of both screens, the player's own room and the host's, in one go. Both like
// logs lead to the same handler, which then updates whichever screen is current.
void RoomUIManager::setVisitButtonAction()
{
    uiMyRoom->VisitRandomBtn()->onClick = {Bind(this, &RoomUIManager::onOpenRandomVisitDialog)};
    uiMyRoom->VisitFriendBtn()->onClick = {Bind(this, &RoomUIManager::onOpenClanMemberDialog)};
    uiMyRoom->VisitFriendBtn()->onDisabledClick = {
        Bind(this, [] { UserUtil::NoticeUnreleaseContentsText(eSystemId::CLAN); })};
    uiMyRoom->LikeLogBtn()->onClick = {Bind(this, &RoomUIManager::onClickLikeLog)};
    uiOtherRoom->LikeLogBtn()->onClick = {Bind(this, &RoomUIManager::onClickLikeLog)};
    uiOtherRoom->ReturnMyRoomBtn()->onClick = {Bind(this, &RoomUIManager::ReturnMyRoom)};
    uiOtherRoom->LikeExecBtn()->onClick = {Bind(this, &RoomUIManager::onClickLikeExec)};
    // A disabled like button means that this host has been liked already, so a press brings a
    // notice and sends no request.
    uiOtherRoom->LikeExecBtn()->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::ROOM_ALREADY_LIKE_THIS_USER); })};
    uiOtherRoom->InfoBtn()->onClick = {Bind(this, &RoomUIManager::OnClickOtherUserProfile)};
}

// The id has to be stored before the floor changes, since RoomOtherController::StartApiExec reads
// it from RoomAllDataManager and gets no argument for it.
void RoomUIManager::ToOtherRoom(int targetViewerId)
{
    auto all = RoomAllDataManager::Instance();
    all->IsConnect = false;
    all->OtherRoomViewerId = targetViewerId;
    coverChange();
    FloorChange(eRoomFloor::FIRST, true, true);
}

// Goes the same way as ToOtherRoom, but with the host's data cleared first, so that the room which
// follows is the player's own.
void RoomUIManager::ReturnMyRoom()
{
    RoomAllDataManager::Instance()->ResetOtherUserInfo();
    coverChange();
    FloorChange(eRoomFloor::FIRST, true, true);
}

void RoomUIManager::onOpenRandomVisitDialog()
{
    // The 0 is bound as targetViewerId and passed on once the player confirms. It names nobody:
    // the host is learned from the answer to the visit request.
    DialogManager::Instance()->OpenConfirm(DialogConfirm::eType::ROOM_VISIT_RANDOM,
                                           Bind(this, &RoomUIManager::ToOtherRoom, 0));
}

void RoomUIManager::onOpenClanMemberDialog()
{
    RoomAllDataManager::Instance()->FetchClanMemberList(
        Bind(this, [](const List<RoomUserInfo>& members) { Dialogs::OpenRoomClanMember(members); }));
}

// Once a stay is enough, unless there are new likes.
void RoomUIManager::onClickLikeLog()
{
    auto all = RoomAllDataManager::Instance();
    // With the flag down and 0 unread likes the dialog opens from what is already held. A single
    // unread like is enough to ask the server again, even if the history was fetched before.
    if (!all->NeedUpdateLikeHistory && all->UnreadLikedCount < 1)
        return OpenLikeLogDialog();
    apiMgr->AddRoomLikeHistoryPostParam({});
    apiMgr->Exec(Bind(this, [this, all] {
        // Cleared only once the answer is there, so after a failed request the next press asks
        // again.
        all->NeedUpdateLikeHistory = false;
        OpenLikeLogDialog();
    }));
}

void RoomUIManager::OpenLikeLogDialog()
{
    // Opening the log counts as reading it. If the stored count stayed above 0, each further press
    // would send a request; the number on the screen is set to 0 along with it.
    RoomAllDataManager::Instance()->UnreadLikedCount = 0;
    currentUiRoom->UpdateNewLikeNum(0);
    Dialogs::OpenRoomLikeHistory();
}

void RoomUIManager::onClickLikeExec()
{
    // Needs the visit's answer to have filled OtherUserInfo. OtherRoomViewerId would not do here,
    // because it is 0 after a random visit.
    apiMgr->AddRoomLikePostParam({.targetViewerId = RoomAllDataManager::Instance()->OtherUserInfo->ViewerId},
                                 Bind(this, [this](const RoomLikeReceiveParam& answer) {
                                     // An empty reward list must not be indexed, so it is told as
                                     // an increase of 0. Otherwise the first entry gives the
                                     // increase.
                                     bool isRewarded = !answer.RewardList.IsEmpty();
                                     OpenExecLikeResultDialog(UserData::Instance()->RoomCoin(),
                                                              isRewarded ? answer.RewardList[0].Received : 0);
                                 }));
    apiMgr->Exec();
}

void RoomUIManager::OpenExecLikeResultDialog(int afterAddRupee, int increaseRupee)
{
    // The host's screen is brought up to date first, so that it already shows the new like behind
    // the dialog.
    uiOtherRoom->UpdateLikeInfo();
    Dialogs::OpenRoomDoLikeResult(afterAddRupee, increaseRupee);
}

void RoomUIManager::OnClickOtherUserProfile()
{
    Dialogs::OpenUserInfoDialog(this, RoomAllDataManager::Instance()->OtherUserInfo->ViewerId, false);
}
