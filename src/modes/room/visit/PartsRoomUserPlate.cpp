/*
 * Shows players as a scrolling list of plates, each with a button that leads to that player's
 * room. The controller's Init stores the type and the list and then creates the rows;
 * callbackContentSetData fills each plate from the stored list by its index. Initialize switches
 * the optional parts on or off every time, so a plate can be filled again for somebody else.
 */
#include "modes/room/visit/PartsRoomUserPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/util/ColorUtil.h"
#include "modes/room/ui/RoomUIManager.h"
#include "outgame/clan/FavoriteUnitIcon.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRoomUserPlate, iconParent, newIcon, likeDateRoot, likeRewardRoot, userName, comment, levelLabel,
       likeDateLabel, likeRewardLabel, visitButton, partsEmblemAndUserInfo)
FIELDS_ON(CustomUIScrollContentController, PartsRoomLikeHistoryPlateController, nothingLabel)

void PartsRoomUserPlate::Initialize(const RoomUserInfo& info, eType plateType)
{
    userName->SetText(info.Name);
    comment->SetText(info.Comment);
    levelLabel->SetTextNum(info.TeamLevel);
    ShowFavoriteUnit(unitIcon, iconParent, info.FavoriteUnit, info.ViewerId);
    // Every type but Clan counts as a like. A clan member's plate therefore has no new mark, date
    // or reward, while a like with a reward of 0 shows its date alone.
    bool isLike = plateType != eType::Clan;
    newIcon->SetActive(isLike && !info.FlagRead);
    likeDateRoot->SetActive(isLike);
    likeRewardRoot->SetActive(isLike && info.LikeReward > 0);
    if (isLike)
        ShowLike(info);
    partsEmblemAndUserInfo->SetActive(UserUtil::IsReleaseEmblem() && info.Emblem);
    if (info.Emblem)
        partsEmblemAndUserInfo->SetEmblemAndUserName("", info.Emblem);
    // The viewer id is bound, not the record, so the button doesn't depend on `info` living on.
    // Assigning replaces the former action, and a refilled plate leads to its new player.
    visitButton->onClick = {Bind(this, &PartsRoomUserPlate::onVisitOther, info.ViewerId)};
}

void PartsRoomUserPlate::ShowLike(const RoomUserInfo& info)
{
    likeDateLabel->SetText(DateTimeUtils::ToStringFormatDateTimeWithoutYears(DateTime(info.LikeTime), true));
    likeRewardLabel->SetText(ColorUtil::EnchantCode(eColorGradation::EmphasisOrange,
                                                    ConstText::Format(eTextId::ROOM_GET_LIKE_REWARD, info.LikeReward)));
}

void PartsRoomUserPlate::onVisitOther(int targetViewerId)
{
    RoomUIManager::Instance()->ToOtherRoom(targetViewerId);
    dialogMgr->CloseOne();
}

void PartsRoomLikeHistoryPlateController::Init(PartsRoomUserPlate::eType type, const List<RoomUserInfo>& memberList)
{
    // Type and list must be stored before Create, because the rows are filled from them.
    currentType = type;
    activeList = memberList;
    // Both tabs of likes share one text; the clan has its own. The label is visible only when the
    // list is empty and Create is given 0 rows.
    nothingLabel->SetText(type == PartsRoomUserPlate::eType::Clan ? eTextId::ROOM_NOTHING_CRAN_FRIEND
                                                                  : eTextId::ROOM_NOTHING_LIKE);
    nothingLabel->SetActive(activeList.IsEmpty());
    Create(eResourceId::SCROLL_ITEM_PARTS_ROOM_USER_PLATE, activeList.Count(), true);
}

void PartsRoomLikeHistoryPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsRoomUserPlate>(
        contents, dataIndex, activeList.Count(),
        [this](PartsRoomUserPlate& plate, int index) { plate.Initialize(activeList[index], currentType); });
}
