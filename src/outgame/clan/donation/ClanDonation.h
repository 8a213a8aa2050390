// The ways through the dialogs in which the player asks his clan for equipment, fetches it and gives some.
#pragma once

#include "engine/base/Callback.h"

struct ClanChatData;

namespace ClanDonation {

void AskForAny(Action<> onChanged);                  // the player chooses; the callback comes when he has asked
void AskFor(int equipmentId, Action<> onChanged);    // if he confirms
void AskForOrFetch(int equipmentId, Action<> onChanged);   // what he asked for before comes first
// What the others have given; it is his then. A message of 0 is his latest one. Without any he can ask anew.
void ShowResult(int messageId, Action<> askAnew, Action<> onClosed);
void Give(const ClanChatData& row, Action<int> onGiven);   // so many

}
