/*
 * Opens and fills the dialogs about likes: the result of a like given or received, the history
 * with its tabs, and the list of clan members. The Dialogs functions build a param object and pass
 * it to DialogManager; a dialog keeps its param in InitializeParam and fills its list from
 * StartShow on. The history is one shared object, held by RoomAllDataManager, the param and the
 * closing callback. What is changed in it here, such as the read marks, is therefore seen by all
 * of them.
 */
#include "modes/room/visit/PartsDialogRoomLikeHistory.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/eSystemId.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/visit/RoomVisitDialogs.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/dialog/PartsDialogListingObject.h"
#include "ui/screen/UserNotices.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsDialogRoomLikeHistory, tabRoot, doLikeToday, beLikedToday, totalLike, plateController)
FIELDS(PartsDialogRoomClanMember, panelController)

using PlateType = PartsRoomUserPlate::eType;

ParamDialogRoomLikeHistory::ParamDialogRoomLikeHistory(Shared<RoomLikeHistoryData> historyData)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_LIKE_HISTORY), HistoryData(std::move(historyData))
{
}

ParamDialogRoomClanMember::ParamDialogRoomClanMember(const List<RoomUserInfo>& clanMemberList)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_CLAN_MEMBER), ClanMemberList(clanMemberList)
{
}

namespace {

struct LikeResult {
    eTextId message;
    int coinsGained, coinsNow;
    int newLikes = 0;   // 0: the player has given one himself
};

}

// Serves both directions of a like; newLikes tells them apart. With a gain of 20, a balance of
// 1500 and 3 new likes, it shows the 3, the 20 in orange and the balance, and opens with the
// default sound. With newLikes at 0 the line for the likes is missing and the like sound plays.
static void OpenLikeResult(const LikeResult& result)
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::ROOM_GET_LIKE_REWARD_DIALOG_TITLE);
    param->SetBlank(ParamDialogBulkConfirm::SMALL);
    param->SetText(result.message);
    param->SetBlank(ParamDialogBulkConfirm::SMALL);
    if (result.newLikes > 0)
        param->SetCommonParam(PartsDialogCommonItems::LIKE_NUM,
                              ConstText::Format(eTextId::ROOM_LIKE_NUM_FMT, result.newLikes));
    std::string gained = std::to_string(result.coinsGained);
    // A gain of 0 is still shown, but in grey.
    param->SetCommonParam(PartsDialogCommonItems::GET_ROOM_COIN,
                          result.coinsGained > 0 ? ColorUtil::EnchantCode(eColorGradation::EmphasisOrange, gained)
                                                 : ColorUtil::EnchantCode(eColor::GRAY, gained),
                          Format("{0:N0}", result.coinsNow));
    param->SetAlert(ConstText::Format(eTextId::ROOM_LIKE_DIALOG_CAUTION_SUM, RoomDefine::MAX_LIKE_RECEIVE_REWARD_NUM),
                    eTextId::ROOM_LIKE_DIALOG_CAUTION_LIMIT);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    param->OpenSe = result.newLikes > 0 ? eDialogOpenSe::DEFAULT : eDialogOpenSe::LIKE_ROOM;
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

void Dialogs::OpenRoomDoLikeResult(int afterAddRoomCoin, int increaseRoomCoin)
{
    // The two numbers change places: LikeResult takes the gain first and the balance second.
    // newLikes is left at 0, which marks a like given by the player.
    OpenLikeResult({eTextId::ROOM_DO_LIKE, increaseRoomCoin, afterAddRoomCoin});
}

// The coins that new likes have brought are the player's from now on.
static void openRoomBeLikedResult(RoomLikeHistoryData& history)
{
    auto user = UserData::Instance();
    int received = 0;
    // The list is taken out and left empty, so opening the history again can't credit the same
    // rewards twice.
    for (const InventoryInfo& reward : std::exchange(history.RewardList, {}))
        if (reward.Type == eInventoryType::Gold || reward.Type == eInventoryType::Item) {
            user->UpdateRoomCoin(reward);
            received = reward.Received;
        }
    // The count is reset in the same way, so the result appears once per batch of likes. Without
    // new likes no dialog opens, though any rewards above have been credited.
    if (int newLikes = std::exchange(history.UnreadCount, 0); newLikes > 0)
        OpenLikeResult({eTextId::ROOM_BE_LIKED, received, user->RoomCoin(), newLikes});
}

void Dialogs::OpenRoomLikeHistory()
{
    auto history = RoomAllDataManager::Instance()->RoomLikeHistoryData;
    auto param = MakeShared<ParamDialogRoomLikeHistory>(history);
    param->SetTitle(eTextId::ROOM_LIKE_INFORMATION);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    // The likes count as read only when the dialog has gone, so their new marks stay visible while
    // it is open. The callback holds its own share of the history, which keeps the lists alive
    // until then.
    param->FinishHideCallback = Bind(DialogManager::Instance(), [history] {
        for (List<RoomUserInfo>* likes : {&history->DoLikeHistory, &history->BeLikedHistoryList})
            for (RoomUserInfo& like : *likes)
                like.FlagRead = true;
    });
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::ROOM_LIKE_HISTORY, param);
    // Called last, so that the result dialog is opened after the history and not before it.
    openRoomBeLikedResult(*history);
}

void Dialogs::OpenRoomClanMember(const List<RoomUserInfo>& clanMember)
{
    // Without members a short notice takes the place of an empty dialog.
    if (clanMember.IsEmpty()) {
        ViewManager::Instance()->OpenNoticeWindow(eTextId::ROOM_NOTHING_CRAN_FRIEND);
        return;
    }
    auto param = MakeShared<ParamDialogRoomClanMember>(clanMember);
    param->SetTitle(eTextId::DIALOG_TITLE_ROOM_VISIT_CLAN_MEMBER);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::ROOM_CLAN_MEMBER, param);
}

void PartsDialogRoomLikeHistory::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    historyParam = param.As<ParamDialogRoomLikeHistory>();
    const RoomLikeHistoryData& history = *historyParam->HistoryData;
    // Until clans are released the tab can't be chosen. The second callback below then explains
    // why.
    if (!UserUtil::CheckReleaseContents(eSystemId::CLAN))
        tabRoot->SetForceDisableButton(ClanMember);
    tabRoot->SetTabButtonCallback(Bind(this, &PartsDialogRoomLikeHistory::setCurrentType),
                                  Bind(this, [](int) { UserUtil::NoticeUnreleaseContentsText(eSystemId::CLAN); }));
    doLikeToday->RightText()->SetTextNum(history.DailyDoLikeCount);
    beLikedToday->RightText()->SetTextNum(history.DailyBeLikedCount);
    totalLike->RightText()->SetTextNum(history.TotalBeLiked);
}

void PartsDialogRoomLikeHistory::StartShow()
{
    tabRoot->SetSelectedTab(BeLiked);
    setCurrentType(BeLiked);
}

// Both lists of likes are at hand in the history, while the clan's members are fetched and arrive
// through a callback.
void PartsDialogRoomLikeHistory::setCurrentType(int selectedTabIndex)
{
    const RoomLikeHistoryData& history = *historyParam->HistoryData;
    if (selectedTabIndex == BeLiked)
        plateController->Init(PlateType::BeLiked, history.BeLikedHistoryList);
    else if (selectedTabIndex == DoLike)
        plateController->Init(PlateType::DoLike, history.DoLikeHistory);
    else
        RoomAllDataManager::Instance()->FetchClanMemberList(Bind(this, [this](const List<RoomUserInfo>& members) {
            // The player may have changed tabs during the fetch. Without this check the members
            // would replace, say, the DoLike list he is now looking at.
            if (tabRoot->CurSelectedTab() == ClanMember)   // still
                plateController->Init(PlateType::Clan, members);
        }));
}

void PartsDialogRoomClanMember::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    // The param is kept because StartShow reads the member list from it.
    memberParam = param.As<ParamDialogRoomClanMember>();
}

// Uses the same plates as the history's clan tab, but with the list its opener passed in, so
// nothing is fetched here.
void PartsDialogRoomClanMember::StartShow() { panelController->Init(PlateType::Clan, memberParam->ClanMemberList); }
