// What can be told of missions without the player.
#pragma once

#include "player/Notification.h"

enum class eRizuzuzSpecialPurpose : int;
namespace SortDefine {
enum class eSortFilterType : int;
}
struct MasterMissionDataWrapper;

// The levels that an item of the room can reach once a mission is done
struct MissionRoomLevelUpInfo {
    int RoomItemId = 0, MinLevel = 0, MaxLevel = 0;
    bool operator==(const MissionRoomLevelUpInfo&) const = default;
};

namespace MissionUtility {

// News of any answer: each goes to the missions of its group.
void AddMissionNoticeInfo(const List<MissionNotice>& missionNoticeList);

constexpr int GetMissionRewardTypeHederId(int rewardId) { return rewardId / 10000000; }
int SearchEmblemIdFromRewardId(int rewardId);   // 0: there is none among the rewards
List<MissionRoomLevelUpInfo> ListUpMissionRoomLevelUpInfo(int missionId);

SortDefine::eSortFilterType ConversionSortType(int systemId);   // under which emblem missions are filtered
eRizuzuzSpecialPurpose GetRizuzuzSpecialPurpose(int missionCondition);
bool IsPercentProgress(const MasterMissionDataWrapper& missionData);

}
