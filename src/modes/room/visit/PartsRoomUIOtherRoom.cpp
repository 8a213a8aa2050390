/*
 * Fills what lies over a visited room from OtherUserInfo in RoomAllDataManager. onInit shows the
 * whole host once; UpdateLikeInfo reads the same record again and refreshes just the like button
 * and the count. The record is used without a check, so it must be set before either of them runs.
 */
#include "modes/room/visit/PartsRoomUIOtherRoom.h"

#include "core/text/TextId.h"
#include "data/RoomRecords.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "outgame/clan/FavoriteUnitIcon.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "player/UserUtil.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRoomOtherUserInfo, infoBtn, userName, likeNum, partsEmblemAndUserInfo, iconParent)
FIELDS_ON(PartsRoomUIBase, PartsRoomUIOtherRoom, otherUserInfo, returnMyRoomBtn, likeExecBtn, likeExecBtnTxt)

void PartsRoomOtherUserInfo::Init(const RoomUserInfo& userInfo)
{
    userName->SetText(userInfo.Name);
    SetLikeNum(userInfo.TotalLiked);
    ShowFavoriteUnit(favoriteUnitIcon, iconParent, userInfo.FavoriteUnit, userInfo.ViewerId);
    // The icon answers a tap as the info button does. This has to follow ShowFavoriteUnit, which
    // fills favoriteUnitIcon.
    favoriteUnitIcon->ButtonObject()->onClick = infoBtn->onClick;
    partsEmblemAndUserInfo->SetActive(UserUtil::IsReleaseEmblem() && userInfo.Emblem);
    if (userInfo.Emblem)
        partsEmblemAndUserInfo->SetEmblemAndUserName("", userInfo.Emblem);
}

void PartsRoomOtherUserInfo::SetLikeNum(int count) { likeNum->SetTextCurrency(count); }

void PartsRoomUIOtherRoom::onInit()
{
    otherUserInfo->Init(*RoomAllDataManager::Instance()->OtherUserInfo);
    UpdateLikeInfo();
}

void PartsRoomUIOtherRoom::UpdateLikeInfo()
{
    const RoomUserInfo& host = *RoomAllDataManager::Instance()->OtherUserInfo;
    likeExecBtnTxt->SetText(host.TodayLikeFlag ? eTextId::ROOM_ALREADY_LIKE : eTextId::ROOM_EXEC_LIKE);
    // Once today's like is given, the button is disabled and its text says so.
    likeExecBtn->SetEnabled(!host.TodayLikeFlag);
    otherUserInfo->SetLikeNum(host.TotalLiked);
}
