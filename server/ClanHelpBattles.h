// Battles that members of a clan show in its chat.
#pragma once

#include "outgame/clan/chat/ClanChatRequests.h"
#include "server/Api.h"

namespace ShownBattles {

void Check(const std::string& text, int viewerId);   // refused unless all can read it, and it is his own
void CatchUp(Visit& visit, int clanId, const List<int>& people);   // now and then they show one, too
ClanDamageReportReceiveParam Report(Visit& visit, const ClanDamageReportPostParam& request);   // as he has told it

}
