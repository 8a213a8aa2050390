// What the player may ask his clan for, and give. He has one request at a time, which stays open for some hours.
#pragma once

#include "engine/base/Fields.h"

struct ClanChatData;

namespace ClanDefine {

// How his own one stands: whether it is over, and whether he has fetched what the others gave
NAMED_ENUM(eEquipRequestState, NONE, NOT_RECEIVE_END_TIME, NOT_RECEIVE_DONATE_MAX_NOT_END_TIME,
           NOT_RECEIVE_NOT_DONATE_MAX_NOT_END_TIME, RECEIVED_NOT_DONATE_MAX_NOT_END_TIME,
           RECEIVED_DONATE_MAX_NOT_END_TIME, RECEIVED_END_TIME, NOT_ECEIVED /* there was none */,
           END_REQUEST /* he has seen how it ended */)

}

namespace ClanUtility {

ClanDefine::eEquipRequestState GetSelfEquipResuestStatus();
bool IsSelfRequestMaxDonation();              // all pieces are there
void SetupEquipRequestData(int equipmentId);   // the server has taken his request

int64_t EndOfRequest(int64_t requestTime);
bool JudgeFinishRequest(const ClanChatData& row);
bool CanDonate(int viewerId, int equipmentId, int userDonationNum);   // to this player, after so many to his request
int CorrectDonationNum(const ClanChatData& row);                      // the most that he can give now

}
