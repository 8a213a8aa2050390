// Rules of clans that many features share.
#pragma once

#include "data/ClanRecords.h"
#include "engine/base/Callback.h"

namespace ClanUtility {

void OnErrorClanApiRequest(int resultCode);   // for every request about a clan: it may be gone
void ChangeViewHomeAndDeleteData();
void DeleteClanData();                    // the player has left it, or it is gone
void UpdataClanInfo(Action<> onFinish);   // asks how his own clan stands now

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

int CountFreeSupportPlaces();   // where the player could lend the clan another unit now

// The gold that the units have earned so far that the player lends to his clan
bool IsSupportGoldNoticeable();   // it is so much that he is told
int64_t CalcSupportGetTotalGold();
int64_t CalcSupportGetGold(int position);   // an eClanSupportMemberType
int64_t CalcSupportGetGold(int power, int dispatchCount, int64_t seconds, const ClanSetting& setting);
int64_t GetClanBattleDispatchTime(int64_t startTime, int64_t now);   // those for clan battles earn only while one runs

}
