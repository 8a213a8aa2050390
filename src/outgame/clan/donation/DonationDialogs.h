// What clans ask and tell about equipment that the members give each other. ClanDonation.h leads through them.
#pragma once

#include "engine/base/Callback.h"

struct ClanChatData;
struct EquipGetRequestReceiveParam;

namespace Dialogs {

void OpenDonationRequestConfirm(int equipmentId, int itemNum, Action<> okCallback, Action<> cancelCallback = nullptr);
void OpenDonationCondition(const EquipGetRequestReceiveParam& answer, Action<> okCallback);   // of his own request
// The callback gets the name of the equipment, how many he gives, and how many he has.
void OpenDonationConfirm(const ClanChatData& row, Action<const std::string&, int, int> setCallback);

}
