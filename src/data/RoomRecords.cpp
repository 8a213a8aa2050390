/*
 * Lists the members that make up the records of rooms, their items and their owners, for layouts
 * in use as well as saved ones.
 */
#include "data/RoomRecords.h"

#include "data/DeckRecords.h"
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"

// RoomTheme serves both kinds of layout, so its numbers are serial ids in one and item ids in the
// other. DeckListForClient is not among the fields of RoomUserInfo, because the visitor's side
// sets it.
FIELDS(RoomItemPosition, serialId, direction, x, y)
FIELDS(RoomTheme, Optional(floorTheme), Optional(wallTheme), Optional(backgroundTheme))
FIELDS(RoomFloorLayout, Optional(floor), Optional(wall), Optional(theme))
FIELDS(RoomWholeLayout, backgroundTheme, floorLayout)
FIELDS(RoomUserItem, SerialId, RoomItemId, RoomItemLevel, Optional(LevelUpEndTime), Optional(ItemBaseTime),
       Optional(ItemCount))
FIELDS(RoomUserInfo, ViewerId, Name, Optional(Comment), TeamLevel, Optional(TodayLikeFlag), Optional(LikeTime),
       Optional(FlagRead), Optional(TotalLiked), Optional(LikeReward), FavoriteUnit, Optional(Emblem))
FIELDS(RoomItemPositionForMyset, roomItemId, direction, x, y)
FIELDS(RoomFloorLayoutForMyset, Optional(floor), Optional(wall), Optional(theme))
FIELDS(RoomWholeLayoutForMyset, backgroundTheme, floorLayout)
FIELDS(RoomMysetElement, mysetIndex, mysetName, mysetUpdateTime, mysetLayout)
FIELDS(RoomSetting, ExtensionRoomStorageCost, ExtensionRoomStorageNum, MaxRoomStorageNum, Optional(ShorteningTime),
       Optional(UseJewel))
