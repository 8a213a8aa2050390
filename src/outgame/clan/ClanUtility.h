// Rules of clans that many features share.
#pragma once

#include "data/ClanRecords.h"
#include "engine/base/Callback.h"

namespace TimeUtil {
struct TimeLeftParam;
}

namespace ClanUtility {

// Why a request about a clan was refused. The player has read it when a screen hears of it.
enum eNetWorkErrorCode : int {
    RC_JOINED_CLAN_ALREADY = 3200,
    RC_CLAN_NOT_EXISTS = 3202,
    RC_CLAN_MEMBER_NUM_LIMIT = 3213,
    RC_CLAN_JOIN_REQUEST_REJECT_ALREADY = 3221,
    RC_CLAN_JOIN_REQUEST_CANCEL_ALREADY = 3222,
    RC_CLAN_BATTLE_SUPPORT_SETTING_ERROR = 3223,
};
void OnErrorClanApiRequest(int resultCode);      // for every request about a clan: it may be gone
Action<int> ShowingNews(Action<> updateView);    // for those of its officers: another one may have been faster
void ChangeViewHomeAndDeleteData();
void DeleteClanData();                    // the player has left it, or it is gone
void UpdataClanInfo(Action<> onFinish, Action<int> onRefused = nullptr);   // asks how his own clan stands now

// The profile of another player, which is asked for only once. `onRemove` as in Dialogs::OpenUserProfile.
void OpenOtherUserProfile(int viewerId, Action<> onRemove = nullptr);

bool CheckClanLeaveTime();   // he may join or found one, as some time has passed since he left his last
void OpenAvailableTimeNotice(bool isOrganize);   // when he may
const char* GetRoleIconSpriteName(eClanRole role);

// His own request for equipment
bool CanRequestDonation();   // there is none that still runs
bool ExistRequestResult();   // the clan has answered it
void ClearEquipRequestData();
enum class eEquipRequestState : int { OK, NOT_JOIN, NEVER_HAD, LIMIT_REQUEST, CAN_NOT_REQUEST };
eEquipRequestState GetRequestState(int equipId);   // whether he may ask for this now
void OpenCanNotRequestNotice(eEquipRequestState requestState);

std::string GetLimitString(const TimeUtil::TimeLeftParam& left);   // of what its members ask for

int CountFreeSupportPlaces();   // where the player could lend the clan another unit now

// The gold that the units have earned so far that the player lends to his clan
bool IsSupportGoldNoticeable();   // it is so much that he is told
int64_t CalcSupportGetTotalGold();
int64_t CalcSupportGetGold(int position);   // an eClanSupportMemberType
int64_t GetClanBattleDispatchTime(int64_t startTime, int64_t now);   // those for clan battles earn only while one runs
std::string GetClanBattleDispatchTimeText(int64_t startTime, int64_t now);

}
