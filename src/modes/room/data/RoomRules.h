// What kinds of items there are, what they cost and what time of day it is in the room. What other features ask of it
// stands in rules/RoomUtil.h.
#pragma once

#include "modes/room/data/RoomItemData.h"
#include "rules/RoomUtil.h"

enum class eBGMKey : int;

namespace Master {
struct RoomEffectRewardGet;
}

namespace RoomUtil {

bool IsOtherRoom();   // another player's is shown
bool IsTouchItem(RoomDefine::eItemType itemType);   // it stands or hangs somewhere
bool IsTransparentItem(int id);
bool IsThemeItem(eRoomItemCategory category);
bool IsDefaultThema(int itemId);
eRoomItemFunc MasterToFuncType(const Master::RoomItem& roomItem);
bool CheckIsEffectEvent(const std::string& eventName);
bool IsValidCueAndCueSheetName(const std::string& name);

// The item, or what stands in for it during a season; null when there is no such item
Ref<const Master::RoomItem> GetRoomItemConsiderationChangeItem(int roomItemId);
Ref<const Master::RoomItem> GetDataConsiderationChangeItem(int roomItemId, int64_t checkTime);

// What an item makes at its level; null when it makes nothing
Ref<const Master::RoomEffectRewardGet> SearchEffectRewardGet(const RoomItemSetData& setData);

std::string ParseTime(int seconds);   // how long something takes
int CalcShortCutJewelCost(int64_t remainTime);

// Furniture that the player has won and wasn't told about: by dungeons, and by floors of the tower
Dictionary<int, List<int>> GetDungeonRewardItem();
Dictionary<int, List<int>> GetTowerRewardItem();

RoomDefine::eTimeZone GetTimeZone();
RoomDefine::eTimeZone GetTimeZone(int hour);
eRoomCharaVoiceTimeZone CalcCharaVoiceTimeZone();
eRoomCharaVoiceTimeZone CalcCharaVoiceTimeZone(int hour);

eBGMKey GetCurrentFloorBGMKey();   // of the floor on the screen

// The story with which a floor opens: -1 when there is none, or, for the second, none to tell now
int SearchPlayStoryIdByFloor(eRoomFloor floor);
int SearchEnablePlayStoryIdByFloor(eRoomFloor floor);

}
