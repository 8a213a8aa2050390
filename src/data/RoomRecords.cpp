#include "data/RoomRecords.h"

#include "data/DeckRecords.h"
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"

FIELDS(RoomItemPosition, serial_id, direction, x, y)
FIELDS(RoomTheme, Optional(floor_theme), Optional(wall_theme), Optional(background_theme))
FIELDS(RoomFloorLayout, Optional(floor), Optional(wall), Optional(theme))
FIELDS(RoomWholeLayout, background_theme, floor_layout)
FIELDS(RoomUserItem, SerialId, RoomItemId, RoomItemLevel, Optional(LevelUpEndTime), Optional(ItemBaseTime),
       Optional(ItemCount))
FIELDS(RoomUserInfo, ViewerId, Name, Optional(Comment), TeamLevel, Optional(TodayLikeFlag), Optional(LikeTime),
       Optional(FlagRead), Optional(TotalLiked), Optional(LikeReward), FavoriteUnit, Optional(Emblem))
FIELDS(RoomItemPositionForMyset, room_item_id, direction, x, y)
FIELDS(RoomFloorLayoutForMyset, Optional(floor), Optional(wall), Optional(theme))
FIELDS(RoomWholeLayoutForMyset, background_theme, floor_layout)
FIELDS(RoomMysetElement, myset_index, myset_name, myset_update_time, myset_layout)
FIELDS(RoomSetting, ExtensionRoomStorageCost, ExtensionRoomStorageNum, MaxRoomStorageNum, Optional(ShorteningTime),
       Optional(UseJewel))
FIELDS(RoomLikeHistoryReceiveParam, TotalLike, TotalBeLiked, TodayLikeCount, TodayBeLikedCount, LikeHistory,
       UnreadCount, BeLikedHistory, Optional(RewardList))

void RoomLikeHistoryData::InitializeByAPI(const RoomLikeHistoryReceiveParam& response)
{
    DailyDoLikeCount = response.TodayLikeCount;
    DailyBeLikedCount = response.TodayBeLikedCount;
    TotalDoLike = response.TotalLike;
    TotalBeLiked = response.TotalBeLiked;
    UnreadCount = response.UnreadCount;
    DoLikeHistory = response.LikeHistory;
    BeLikedHistoryList = response.BeLikedHistory;
    for (int i = 0; i < BeLikedHistoryList.Count(); i++)
        BeLikedHistoryList[i].FlagRead = i >= UnreadCount;
    if (!response.RewardList.IsEmpty())
        RewardList = response.RewardList;
}
